/*
 * Turns the error notifications into timestamped trace entries and passes them on to hooks that a
 * subclass fills in. Errors, exceptions and failed connections all end in onCallFailed(), but only
 * exceptions go through processError() as well. The entries live in a bounded queue, which
 * getDebugInfo() joins into one text.
 */
#include "shell/errors/errorslogmediator.h"

#include "base/clock.h"
#include "base/stringutil.h"
#include "models/requests/qelerrormessage.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace ERRORS = NotifConst::ERRORS;

namespace {

/// Marked up for a view of the trace.
QString entry(const QelErrorMessage& error, const char* colour, const char* word)
{
    QString text = QString("<font color='%1'><b>%2!</b>   ID: ").arg(colour, word) +
                   StringUtil::text(error.id()) + "\n<b>Message:</b> " + error.message() +
                   "\n<b>Location:</b> " + error.location();
    if (error.details().isValid()) text += "\n<b>Details:</b> " + StringUtil::text(error.details());
    return text + "</font>";
}

}

ErrorsLogMediator::ErrorsLogMediator(const QString& name, QObject* application)
    : Mediator(name, application)
{
    on(ERRORS::ERROR, &ErrorsLogMediator::onError);
    on(ERRORS::EXCEPTION, &ErrorsLogMediator::onException);
    // There is no server id for a connection that failed, so NO_ANSWER stands in for it.
    on(ERRORS::ERROR_ESTABLISHING_CONNECTION, [this](const ConnectionError& error) {
        onTrace("ERROR ESTEBLISHING CONNECTION! --- " + error.location);
        onCallFailed(error.call, QelErrorMessage::ErrorTypes::NO_ANSWER);
    });
    on(ERRORS::DISCONNECT, &ErrorsLogMediator::onDisconnect);
    on(ERRORS::TRACE, &ErrorsLogMediator::onTrace);
    on(ERRORS::CLEAR_TRACE, &ErrorsLogMediator::clearClipboardHandler);
}

void ErrorsLogMediator::onDropped()
{
    m_trace.clear();
}

QString ErrorsLogMediator::getDebugInfo() const
{
    // Entries are parted by CRLF, while the lines inside an error's entry are parted by a bare LF.
    return QStringList(m_trace.begin(), m_trace.end()).join("\r\n");
}

void ErrorsLogMediator::onDisconnect()
{
    // Traced before the logout is sent, so the entry precedes whatever the logout itself adds.
    onTrace("### ### ###  DISCONNECT! ### ### ###  -- GAM or CGAM 3 requests failed!");
    notify(NotifConst::COMMAND::LOGOUT);
}

void ErrorsLogMediator::onTrace(const QString& text)
{
    // Makes room first, so the queue never exceeds MaxEntries: entry 8193 pushes out the first.
    if (m_trace.size() == MaxEntries) m_trace.pop_front();
    const QDateTime now = Clock::dateTime();
    m_trace.push_back(FormattersLib::traceDateFormatter().format(now) + QString::number(now.time().msec()) +
                      " | " + text);
}

void ErrorsLogMediator::onError(const QelErrorMessage& error)
{
    onTrace(entry(error, "#ff6600", "ERROR"));
    onCallFailed(error.call(), error.id());
}

void ErrorsLogMediator::onException(const QelErrorMessage& error)
{
    onTrace(entry(error, "#ff0000", "EXCEPTION"));
    // The server's error is handled before the failed call. MLogMediator counts on both steps: its
    // onCallFailed() keeps quiet about an id that has a text of its own, because processError()
    // deals with it.
    processError(error.id(), error.message());
    onCallFailed(error.call(), error.id());
}

void ErrorsLogMediator::clearClipboardHandler()
{
    m_trace.clear();
    // A cleared trace therefore holds one entry that says when it was cleared.
    onTrace("--- trace cleared ---");
}

QString ErrorsLogMediator::getErrorById(double id, const QString& message)
{
    const QString number = StringUtil::text(id);
    const QString text = Res::getValue("Error." + number);
    if (text != Res::UNDEF) return text;
    onTrace("### Unknown Error Code | " + number + "\n\n" + message);
    // Null, not just empty: MLogMediator tests isNull() to decide whether to show an alert.
    return {};
}

}
