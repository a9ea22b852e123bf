/*
 * Calls a SOAP operation in two requests, the second sent from the callback of the first: it
 * fetches the service's description, takes namespace, address and action from it, and posts an
 * envelope made with them. If either request fails or the description cannot be read, the
 * responder gets a fault. Otherwise it gets a result, for which the answer is searched only for an
 * error.
 */
#include "remote/basicwebservice.h"

#include "remote/network.h"
#include "settings/config/coresettings.h"

#include <QUrl>
#include <QXmlStreamReader>
#include <QXmlStreamWriter>

namespace mj {

namespace {

constexpr Name SoapDescription{u"http://schemas.xmlsoap.org/wsdl/soap/"};
constexpr Name SoapEnvelope{u"http://schemas.xmlsoap.org/soap/envelope/"};

struct Description {
    QString space;
    QString address;
    QString action;
};

Description read(const QByteArray& wsdl, const QString& operation)
{
    Description description;
    QXmlStreamReader xml(wsdl);
    QString current;
    while (!xml.atEnd()) {
        if (xml.readNext() != QXmlStreamReader::StartElement) continue;
        // Elements called operation come in two kinds. The plain one has the name and is
        // remembered in current; the SOAP one inside it has the action, which is taken only while
        // current is the operation asked for.
        const bool isSoap = xml.namespaceUri() == QStringView(SoapDescription);
        if (xml.name() == u"definitions")
            description.space = xml.attributes().value("targetNamespace").toString();
        else if (xml.name() == u"operation" && !isSoap)
            current = xml.attributes().value("name").toString();
        else if (xml.name() == u"operation" && current == operation)
            description.action = xml.attributes().value("soapAction").toString();
        else if (xml.name() == u"address" && isSoap)
            description.address =
                CoreSettings::getUrl444(xml.attributes().value("location").toString(), true);
    }
    // A parse error also makes atEnd() true, so the loop ends and the error shows only here.
    if (xml.hasError()) throw Failure("the service's description cannot be read");
    // What was not found stays empty, and of several addresses the last one counts.
    return description;
}

/// The error in an answer, when there is one.
std::shared_ptr<ServerResponseDTO> envelopeOf(const QByteArray& answer)
{
    const auto envelope = std::make_shared<ServerResponseDTO>();
    QXmlStreamReader xml(answer);
    bool isInError = false;
    while (!xml.atEnd()) {
        xml.readNext();
        // Set at the start tag and cleared at the end tag. Tokens between them have other names or
        // none, so the flag holds.
        if (xml.name() == u"Error") isInError = xml.isStartElement();
        if (isInError && xml.isCharacters() && !xml.isWhitespace() && !envelope->Error)
            envelope->Error = ErrorResultDTO::standIn(xml.text().toString());
        if (!isInError || !xml.isStartElement() || (xml.name() != u"Id" && xml.name() != u"Message"))
            continue;
        // Id and Message may come in either order; whichever is first makes the object and the
        // other adds to it.
        if (!envelope->Error) envelope->Error = std::make_shared<ErrorResultDTO>();
        if (xml.name() == u"Id")
            envelope->Error->Id = xml.readElementText().toUInt();
        else
            envelope->Error->Message = xml.readElementText();
    }
    // Without an Error element, Error stays null.
    return envelope;
}

}

void BasicWebService::call(const QString& operation, const Arguments& arguments) const
{
    // The callbacks hold copies of the responder and do not use this object, which may be gone
    // when they run.
    const auto fail = [responder = m_responder](const QString& why) { responder.fault({why, {}}); };
    Network::sendSecure("GET", QNetworkRequest(QUrl(m_descriptionAddress)), {},
                        [=, responder = m_responder](const Network::Answer& wsdl) {
                            if (!wsdl.error.isNull()) return fail(wsdl.error);
                            Description service;
                            try {
                                service = read(wsdl.body, operation);
                            } catch (const Failure& failure) {
                                return fail(failure.message());
                            }
                            QByteArray envelope;
                            QXmlStreamWriter xml(&envelope);
                            xml.writeStartDocument();
                            // Declared before the first element, so that Envelope and Body both
                            // get the prefix soap instead of a generated one.
                            xml.writeNamespace(SoapEnvelope, "soap");
                            xml.writeStartElement(SoapEnvelope, "Envelope");
                            xml.writeStartElement(SoapEnvelope, "Body");
                            xml.writeStartElement(operation);
                            // Coming after the start of the operation, this applies to that
                            // element, and what arguments() writes inside inherits it.
                            xml.writeDefaultNamespace(service.space);
                            arguments(xml);
                            // Closes all elements still open, so arguments() must close only its
                            // own.
                            xml.writeEndDocument();

                            QNetworkRequest post{QUrl(service.address)};
                            post.setHeader(QNetworkRequest::ContentTypeHeader, "text/xml; charset=utf-8");
                            post.setRawHeader("SOAPAction", '"' + service.action.toUtf8() + '"');
                            Network::sendSecure("POST", post, envelope, [=](const Network::Answer& answer) {
                                if (!answer.error.isNull()) return fail(answer.error);
                                responder.result(SResult(envelopeOf(answer.body)));
                            });
                        });
}

}
