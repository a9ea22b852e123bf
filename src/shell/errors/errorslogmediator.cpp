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

QStringList ErrorsLogMediator::interests() const
{
    return {ERRORS::ERROR,      ERRORS::EXCEPTION, ERRORS::ERROR_ESTABLISHING_CONNECTION,
            ERRORS::DISCONNECT, ERRORS::TRACE,     ERRORS::CLEAR_TRACE};
}

void ErrorsLogMediator::onNotification(Notification& notification)
{
    const QString& name = notification.name();
    const bool isRecord = notification.body().canConvert<QelErrorMessage>();
    if (name == ERRORS::ERROR) {
        if (isRecord) onError(notification.body<QelErrorMessage>());
    } else if (name == ERRORS::EXCEPTION) {
        if (isRecord) onException(notification.body<QelErrorMessage>());
    } else if (name == ERRORS::ERROR_ESTABLISHING_CONNECTION) {
        onTrace("ERROR ESTEBLISHING CONNECTION! --- " + notification.body().toString());
    } else if (name == ERRORS::DISCONNECT) {
        onDisconnect();
    } else if (name == ERRORS::TRACE) {
        onTrace(notification.body().toString());
    } else {
        clearClipboardHandler();
    }
}

void ErrorsLogMediator::onDropped()
{
    m_trace.clear();
}

QString ErrorsLogMediator::getDebugInfo() const
{
    return QStringList(m_trace.begin(), m_trace.end()).join("\r\n");
}

void ErrorsLogMediator::onDisconnect()
{
    onTrace("### ### ###  DISCONNECT! ### ### ###  -- GAM or CGAM 3 requests failed!");
    notify(NotifConst::COMMAND::LOGOUT);
}

void ErrorsLogMediator::onTrace(const QString& text)
{
    if (m_trace.size() == MaxEntries) m_trace.pop_front();
    const QDateTime now = Clock::dateTime();
    m_trace.push_back(FormattersLib::traceDateFormatter().format(now) + QString::number(now.time().msec()) +
                      " | " + text);
}

void ErrorsLogMediator::onError(const QelErrorMessage& error)
{
    onTrace(entry(error, "#ff6600", "ERROR"));
}

void ErrorsLogMediator::onException(const QelErrorMessage& error)
{
    onTrace(entry(error, "#ff0000", "EXCEPTION"));
    processError(error.id(), error.message());
}

void ErrorsLogMediator::clearClipboardHandler()
{
    m_trace.clear();
    onTrace("--- trace cleared ---");
}

QString ErrorsLogMediator::getErrorById(double id, const QString& message)
{
    const QString number = StringUtil::text(id);
    const QString text = Res::getValue("Error." + number);
    if (text != Res::UNDEF) return text;
    onTrace("### Unknown Error Code | " + number + "\n\n" + message);
    return {};
}

}
