/*
 * Sends the calls that accompany a session: signs of life, connection statistics, online status,
 * system info, avatar element properties, messages, the agreement and bug reports. The methods set
 * up handlers for the outcomes, pass them to a responder and start the service call, so results
 * arrive later, mostly as notifications. Two calls can start themselves again: the online status,
 * where a newer status goes before a resend of the old one, and the element properties, which are
 * asked for again after a growing pause.
 */
#include "base/log.h"
#include "base/mathutil.h"
#include "remote/bugreportwebservice.h"
#include "remote/records/usermessagedto.h"
#include "remote/services/avatarservice.h"
#include "remote/services/echoservice.h"
#include "remote/services/onlineuserservice.h"
#include "remote/services/userservice.h"
#include "session/user/logcategory.h"
#include "session/user/remember.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace USER = NotifConst::MODEL::USER;

/// What the player waits for on a screen: its own notification is the last word when there was an answer.
OnFailure sendsAround(const QString& handler, const Topic<>& topic)
{
    return [=](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault) return sendsFirst(topic)(failure);
        // Reached only without a fault, which sendsFirst() has dealt with above. Reporting goes
        // before the notification; swapping the two would let the report follow what the screen
        // does on the topic.
        failure.report();
        if (failure.kind == CallFailure::Refused) Log::warn(Category, handler + "(): is not valid");
        Notifier::notify(topic);
    };
}

}

void UserProxy::ping()
{
    const auto valid = [](const SResult& answer) { notify(USER::PING_SUCCESS, answer.result().toString()); };
    // An answer that says no is a sign of life too.
    const auto failed = [](const CallFailure& failure) {
        // Only a fault counts as a failed ping. Other failures send PING_SUCCESS with an empty
        // value in place of the answer's text, and all of them are reported.
        if (failure.kind == CallFailure::Fault)
            notify(USER::PING_FAILED);
        else
            notify(USER::PING_SUCCESS, {});
        failure.report();
    };
    EchoService(heard("ping", valid, failed)).ping();
}

void UserProxy::ServerTime()
{
    const auto valid = [](const SResult& answer) { notify(USER::SERVER_TIME_SUCCESS, answer.result()); };
    EchoService(heard("ServerTime", valid)).ServerTime();
}

void UserProxy::EchoDate(const QDateTime& date)
{
    EchoService(heard("EchoDate")).EchoDate(date);
}

void UserProxy::StatConnectionSpeed(const QString& kind, double min, double average, double max,
                                    double failed)
{
    // Converted once, so that the trace and the service get the same whole numbers.
    const int values[] = {toInt(min), toInt(average), toInt(max), toInt(failed)};
    showTrace(QString("SEND STATS: %1 | %2 | %3 | %4 | %5")
                  .arg(kind)
                  .arg(values[0])
                  .arg(values[1])
                  .arg(values[2])
                  .arg(values[3]));
    // Statistics are a side matter: a fault is reported, and any other failure passes without a
    // word.
    const auto reportFault = [](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault) failure.report();
    };
    UserService(heard("StatConnectionSpeed", {}, reportFault))
        .StatConnectionSpeed(m_sessionKey, kind, values[0], values[1], values[2], values[3]);
}

void UserProxy::UpdateOnlineStatus(const QString& status, int requestAttempt)
{
    // The key is "status" whatever the status is, so requests for two different statuses meet
    // under one wish. The lambda repeats this status as a new request with the default attempt
    // number, not with the number of this call.
    const Wish wish = m_wishes.makeNewest("status", [=, this] { UpdateOnlineStatus(status); });
    if (!wish) return;
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->onlineStatus = status;
    const auto valid = [this](const SResult&) {
        showTrace("UpdateStatus success");
        m_wishes.sendNewer("status");
    };
    // A newer status comes first. When sendNewer() returns true, this failure is neither resent
    // nor reported, since resending would bring back a status the user has already left. Otherwise
    // it is resent if the failure allows it, and only a fault that may not be resent is reported.
    const auto failed = [this](const CallFailure& failure) {
        if (m_wishes.sendNewer("status")) return;
        if (failure.mayResend())
            UpdateOnlineStatusReRequest(*failure.request);
        else if (failure.kind == CallFailure::Fault)
            failure.report();
    };
    reporting(NAME + QString(".UpdateOnlineStatus"), [&] {
        OnlineUserService(heard("UpdateOnlineStatus", {.valid = valid, .failed = failed, .wish = wish}),
                          request)
            .UpdateOnlineStatus(m_sessionKey, status);
    });
}

// Sends the status of the failed request again with the number raised by one. With Resends at 2,
// attempts 0 and 1 would be followed by 1 and 2, and attempt 2 would be the last.
void UserProxy::UpdateOnlineStatusReRequest(const IOnlineStatus& request)
{
    if (request.requestAttempt < Resends)
        UpdateOnlineStatus(request.onlineStatus, request.requestAttempt + 1);
}

// Fills Remember::ElementsProprietes from the server. After a fault it calls itself with twice the
// pause, so a start at 1000 ms waits 1000, then 2000, then 4000, with no upper limit here.
void UserProxy::getPropertiesOfElements(double pauseMs)
{
    const auto arrived = [](const SResult& answer) {
        // An answer that is not a list leaves the earlier elements as they are, whereas an empty
        // list clears them.
        if (answer.result().typeId() != QMetaType::QVariantList) return;
        QList<Remember::Element> elements;
        for (const QVariant& item : answer.result().toList()) {
            const QVariantMap element = item.toMap();
            elements.append({wire::toWhole(element.value("Id")), wire::toWhole(element.value("Group"))});
        }
        // The new list replaces the old one in one step, so asking again does not add the elements
        // twice.
        Remember::ElementsProprietes = elements;
    };
    const auto failed = [=, this](const CallFailure& failure) {
        // Other failures end here, unreported and without another try.
        if (failure.kind != CallFailure::Fault) return;
        failure.report();
        // Without them no avatar is put together rightly, but some server may never have them.
        Scheduler::after(this, pauseMs, [=, this] { getPropertiesOfElements(2 * pauseMs); });
    };
    const CallSite site{{NAME, "getPropertiesOfElements"}, {}, {}, NAME + QString(".onFailGetProp")};
    AvatarService(heardBy(this, {.site = site, .failed = failed, .arrived = arrived}))
        .getPropertiesOfElements();
}

void UserProxy::UpdateSystemInfo(const QString& text, int requestAttempt)
{
    logCall("UpdateSystemInfo", {text});
    const auto valid = [this](const SResult& answer) {
        showTrace("RET: UpdateSystemInfo: " + answer.toString());
    };
    UserService(heard("UpdateSystemInfo", valid, &CallFailure::report, " --- "),
                std::make_shared<SendLVO>(requestAttempt))
        .UpdateSystemInfo(m_sessionKey, text);
}

void UserProxy::getUserMessages()
{
    const auto valid = [](const SResult& answer) {
        const auto messages = recordsIn<UserMessageDTO>(answer);
        // The server's text holds a backslash followed by the letter n where a line should break;
        // these two characters become one real line break. The records are changed in place, so it
        // has to happen before they are handed to the listeners.
        for (const auto& message : messages)
            message->Message.replace("\\n", "\n");
        notify(USER::GET_USER_MESSAGES_SUCCESS, messages);
    };
    UserService(
        heard("getUserMessages", valid, sendsAround("getUserMessagesResult", USER::GET_USER_MESSAGES_FAILED)))
        .GetUserMessages(m_sessionKey);
}

void UserProxy::acceptAgreement()
{
    // Without a wish nothing is sent, and neither of the two agreement notifications goes out from
    // this call.
    const Wish wish = m_wishes.make("agreement");
    if (!wish) return;
    UserService(heard("acceptAgreement",
                      {.valid = sends(USER::USER_ACCEPT_AGREEMENT_SUCCESS),
                       .failed = sendsAround("acceptAgreementResult", USER::USER_ACCEPT_AGREEMENT_FAILED),
                       .wish = wish,
                       .complaint = "Failed.Agreement"}))
        .AcceptAgreement(m_sessionKey, pid());
}

// Uses a plain pair of handlers instead of heard(). Both outcomes end in the debug log, so a bug
// report that fails does not go through CallFailure::report().
void UserProxy::SendBugReport(const QString& message, const QString& trace, int)
{
    showTrace("SEND: SendBugReport: " + message);
    const auto answered = [](const SResult& answer) {
        Log::debug(Category, "SendBugReport(): {0}", {answer.toString()});
    };
    const auto failed = [](const SFault& fault) {
        Log::debug(Category, "SendBugReport(): {0}", {fault.faultString});
    };
    BugReportWebService({this, answered, failed}).Send(m_sessionKey, message, trace);
}

}
