#pragma once

#include "remote/basicservice.h"

class QXmlStreamWriter;

namespace mj {

/// A SOAP service that tells in a description how to call it. Only secure addresses are used.
class BasicWebService
{
protected:
    using Arguments = std::function<void(QXmlStreamWriter&)>;

    BasicWebService(QString descriptionAddress, Responder responder)
        : m_descriptionAddress(std::move(descriptionAddress))
        , m_responder(std::move(responder))
    {
    }

    /// Reads the description, then calls the operation. The outcome has no request context.
    void call(const QString& operation, const Arguments& arguments) const;

private:
    QString m_descriptionAddress;
    Responder m_responder;
};

}
