/*
 * Sends a bug report as the operation "Send" of a web service, with each text first stripped of
 * characters that XML cannot hold.
 */
#include "remote/bugreportwebservice.h"

#include "settings/config/coresettings.h"

#include <QXmlStreamWriter>

namespace mj {

namespace {

/// XML has no way to say the other control characters.
QString sayable(QString text)
{
    // A 0x0B goes, while tab, line feed and carriage return stay. The halves of surrogate pairs
    // lie below 0xfffe, so emoji survive.
    text.removeIf(
        [](QChar c) { return (c < ' ' && c != '\t' && c != '\n' && c != '\r') || c >= QChar(0xfffe); });
    return text;
}

}

BugReportWebService::BugReportWebService(Responder responder)
    : BasicWebService(CoreSettings::getConfigPageUrl(ConfigEnum::pages::BugReportHidden, true),
                      std::move(responder))
{
}

void BugReportWebService::Send(const QString& sessionKey, const QString& message, const QString& trace) const
{
    call("Send", [=](QXmlStreamWriter& xml) {
        xml.writeTextElement("sessionKey", sayable(sessionKey));
        xml.writeTextElement("message", sayable(message));
        xml.writeStartElement("flashTrace");
        xml.writeCDATA(sayable(trace));
        xml.writeEndElement();
    });
}

}
