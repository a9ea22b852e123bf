#pragma once

#include "remote/responder.h"

#include <QVariant>

namespace mj {

struct HTTPResultLVO {
    /// The body as text, or what a caller made of it.
    QVariant result;
    QVariant requestData;
};

struct HTTPFaultLVO {
    QString faultMessage;
    QVariant requestData;
};

using HTTPResponder = ResponderOf<HTTPResultLVO, HTTPFaultLVO>;

/// One plain HTTP request:
///
///     HTTPService service({this, &LoginMediator::onSession, &LoginMediator::onFault});
///     service.url = address;
///     service.method = "GET";
///     service.load();
///
/// An answer with a body is a result, whatever its status.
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
    HTTPResponder m_responder;
};

}
