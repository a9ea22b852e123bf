/*
 * Signs the player in and out and holds his session key and user data. Calls pass through the
 * heard() overloads, which end in outcome(), where the handler names for error reports are
 * settled. After a login the key is stored, and getInfo() fetches the data that takeUserInfo()
 * merges into m_playerInfo. Several getInfo() calls may be out at once and settings may be saved
 * meanwhile, so counters taken at sending decide which parts of an answer are still fresh.
 */
#include "session/user/userproxy.h"

#include "base/log.h"
#include "models/requests/answers.h"
#include "remote/records/loginmodeldto.h"
#include "remote/services/authenticationservice.h"
#include "remote/services/friendservice.h"
#include "remote/services/userservice.h"
#include "session/user/logcategory.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace USER = NotifConst::MODEL::USER;

}

UserProxy::UserProxy(const QString& name)
    : BaseProxy(name)
    , m_sessionKey(CoreSettings::sid.isNull() ? "" : CoreSettings::sid)
{
    partnerSettings().init();
}

int UserProxy::lang() const
{
    return Enum::Language::ENGLISH;
}

int UserProxy::pid() const
{
    return CoreSettings::partnerId();
}

Responder UserProxy::heard(const QString& operation, OnAnswer valid, OnFailure failed,
                           const QString& beforeFault, OnAnswer arrived)
{
    CallSite site = CallSite::of(NAME, operation);
    site.beforeFault = beforeFault;
    return heard(site, std::move(valid), std::move(failed), std::move(arrived));
}

Responder UserProxy::heard(CallSite site, OnAnswer valid, OnFailure failed, OnAnswer arrived)
{
    // The operation is read back from the site, because the last overload needs it in case the
    // site has to be filled in.
    const QString operation = site.call.operation;
    return heard(operation, {site, std::move(valid), std::move(failed), std::move(arrived)});
}

Responder UserProxy::heard(const QString& operation, CallOutcome outcome)
{
    return heardBy(this, UserProxy::outcome(operation, std::move(outcome)));
}

CallOutcome UserProxy::outcome(const QString& operation, CallOutcome outcome)
{
    CallSite& site = outcome.site;
    // A site without a name for refusals is replaced whole by the usual one for the operation,
    // along with whatever else was set in it.
    if (site.refused.isNull()) site = CallSite::of(NAME, operation);
    // The reports of the server's errors name the handler in brackets: "UserProxy[onGetInfoResultHandler]".
    site.refused = NAME + QString("[") + site.refused.section('.', -1) + "]";
    return outcome;
}

void UserProxy::showTrace(const QString& text) const
{
    Log::debug(Category, "showTrace(): {0}", {text});
}

void UserProxy::logCall(const QString& operation, const QVariantList& arguments) const
{
    QStringList texts;
    for (const QVariant& argument : arguments)
        texts += StringUtil::text(argument);
    showTrace("SEND: " + operation + ": " + texts.join('|'));
}

void UserProxy::saveDebugInfo(const QString& text)
{
    m_debugInfo = text;
    Log::debug(Category, "SaveDebug info: len={0}", {text.size()});
}

// With onFailed the caller handles a failure alone: neither LOGIN_FAILED nor a report is sent. It
// gets false for a fault and true when the call was refused or an exception was caught.
void UserProxy::login(const QString& userName, const QString& password, int appType,
                      const std::function<void(bool isHeard)>& onFailed)
{
    const auto request = std::make_shared<SendLVO>();
    request->userName = userName;
    request->userPass = password;
    request->type = QString::number(appType);
    Log::debug(Category, "login(): name={0}, app={1}", {userName, appType});

    const auto valid = [this](const SResult& answer) {
        const auto login = required(answer.record<LoginModelDTO>());
        Log::info(Category, "LOGIN RESULT! isValid=true, userId={0}", {login->UserId});
        // Stored before the notification, so that a listener which starts the next call already
        // has the new key.
        m_sessionKey = login->SessionKey;
        notify(USER::LOGIN_SUCCESS, answer.data);
    };
    // Taken by value, unlike in the other handlers, because the complaint is changed before the
    // report.
    const auto failed = [onFailed](CallFailure failure) {
        const bool isFault = failure.kind == CallFailure::Fault;
        if (isFault) Log::warn(Category, "login(): {0}", {failure.message});
        if (failure.kind == CallFailure::Refused) Log::info(Category, "LOGIN RESULT! isValid=false");
        if (onFailed) return onFailed(!isFault);
        notify(USER::LOGIN_FAILED, isFault ? failure.message : QString());
        // That there is no server is told by the login screen.
        if (!isFault) failure.call.complaint = "Failed.SignIn";
        failure.report();
    };
    AuthenticationService(heard("login", valid, failed), request).login(userName, password, appType);
}

void UserProxy::logout(const QString& sessionKey)
{
    Log::debug(Category, "logout(): ");
    // A refusal or a caught exception counts as signed out; just a fault sends LOGOUT_FAILED.
    const auto failed = [](const CallFailure& failure) {
        notify(failure.kind == CallFailure::Fault ? USER::LOGOUT_FAILED : USER::LOGOUT_SUCCESS);
    };
    AuthenticationService(heard("logout", sends(USER::LOGOUT_SUCCESS), failed)).logout(sessionKey);
}

void UserProxy::getInfo(const QString& sessionKey, const QString& complaint)
{
    Log::debug(Category, "getInfo(): ");
    // Both handlers must call settled(), or the balance would go on being awaited.
    const auto settled = awaitBalance();
    const auto failed = [=](const CallFailure& failure) {
        settled();
        failure.report();
        if (failure.kind != CallFailure::Fault) notify(USER::USER_DATA_GET_FAILED);
    };
    // Both counters are captured at sending: asked numbers this request, and saves is compared
    // with m_saves on arrival to tell whether something was saved in between.
    const auto valid = [=, this, asked = ++m_accountsAsked, saves = m_saves](const SResult& answer) {
        takeUserInfo(answer, asked, saves != m_saves);
        settled();
    };
    CallSite site = CallSite::of(NAME, "getInfo");
    site.beforeFault = "\n\n";
    UserService(heard("getInfo", {.site = site, .valid = valid, .failed = failed, .complaint = complaint}))
        .getInfo(sessionKey);
}

void UserProxy::takeUserInfo(const SResult& answer, int asked, bool isOutdated)
{
    const auto info = std::make_shared<UserInfoStoreModel>(required(answer.record<UserInfoStoreDTO>()));
    // Answers may come out of order. If request 2 is answered first, m_accountTaken is 2, and the
    // later answer to request 1 keeps the account already held instead of bringing back an older
    // balance.
    if (m_playerInfo && asked < m_accountTaken)
        info->setAccount(m_playerInfo->account());
    else
        m_accountTaken = asked;
    UserDataDifference difference;
    // Has to be worked out before m_playerInfo is replaced, as it compares the old account with
    // the new. The first answer has nothing to compare with and leaves the difference as it was
    // made.
    if (m_playerInfo && m_playerInfo->account() && info->account())
        difference.balance = balanceDifference(*m_playerInfo->account(), *info->account());
    // The answer was asked for before the last save, so the held profile and settings win; the
    // rest of it is still used.
    if (isOutdated && m_playerInfo) {
        info->setProfile(m_playerInfo->profile());
        info->setSettings(m_playerInfo->settings());
    }
    m_playerInfo = info;

    // The other editions have one look only, whatever the player chose elsewhere.
    if (pid() != Enum::Partner::QUENFALL && info->settings()) info->settings()->setAppStyle(2);
    Log::debug(Category, "getInfo(): partner={0}, edition={1}, ShowAgreement={2}",
               {info->profile() ? info->profile()->PartnerId() : 0, pid(), info->ShowAgreement()});

    notify(NotifConst::COMMAND::USER_DATA_UPDATED, difference);
    notify(USER::USER_DATA_GET_SUCCESS, std::make_shared<OldUserData>());
    // Comes last, when the new data is in place and the listeners have been told.
    if (m_wereSettingsLost) updateSettings(m_sessionKey, m_unsavedSettings);
}

void UserProxy::getUserInfo(int userId)
{
    showTrace(QString("SEND: getUserInfo: userId = %1").arg(userId));
    const auto valid = [](const SResult& answer) {
        notify(USER::USER_INFO_GET_SUCCESS,
               std::make_shared<UserInfoStoreModel>(required(answer.record<UserInfoStoreDTO>())));
    };
    FriendService(heard("getUserInfo", valid)).getInfo(m_sessionKey, userId, lang());
}

}
