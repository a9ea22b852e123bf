#pragma once

#include "remote/network.h"
#include "remote/responder.h"

#include <QVariant>

namespace mj {

struct HTTPResultLVO {
    /// The body as text, or what a caller made of it.
    QVariant result;
    QVariant requestData;
    /// An earlier send of the same request may have had its effect, without our hearing of it.
    bool mayHaveActedBefore = false;
};

struct HTTPFaultLVO {
    QString faultMessage;
    QVariant requestData;
    bool mayHaveActedBefore = false;
};

using HTTPResponder = ResponderOf<HTTPResultLVO, HTTPFaultLVO>;

/// One plain HTTP request:
///
///     HTTPService service({this, &LoginMediator::onSession, &LoginMediator::onFault});
///     service.url = address;
///     service.method = "GET";
///     service.load();
///
/// An error's page is a fault, unless it explains itself in JSON.
class HTTPService
{
public:
    explicit HTTPService(HTTPResponder responder = {})
        : m_responder(std::move(responder))
    {
    }
    void load() const;

    QString url;
    QString method = "POST";
    /// None: named values go as a form.
    QString contentType;
    /// A text or bytes to send as they are, or a map of named values.
    QVariant data;
    /// Comes back with the outcome.
    QVariant requestData;

private:
    void hear(const Network::Answer& answer) const;

    HTTPResponder m_responder;
};

}
