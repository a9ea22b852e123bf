#include "shell/login/loginmediator.h"

#include "base/log.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/zalert.h"
#include "models/requests/qelerrormessage.h"
#include "remote/httpservice.h"
#include "session/user/loginstate.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/device/deviceinfo.h"
#include "settings/device/mobilecore.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"
#include "settings/stores/localstorage.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/build.h"
#include "shell/login/guestidentity.h"
#include "shell/login/quicklogin.h"

namespace mj {

namespace {

namespace USER = NotifConst::MODEL::USER;
namespace ERRORS = NotifConst::ERRORS;

const QString category = "net.kelstrom.game.mobile.view.mediator.LoginMediator";

bool isIOS()
{
    return DeviceInfo::os() == DeviceInfo::OS::IOS;
}

int appType()
{
    using namespace Enum::LoginAppType;
    if (ScreenCore::isTablet()) return isIOS() ? MOBILE_IOS_TABLET : MOBILE_ANDROID_TABLET;
    return isIOS() ? MOBILE_IOS_PHONE : MOBILE_ANDROID_PHONE;
}

/// The codes that the registration knows.
QString registrationLanguage()
{
    static const QHash<QString, QString> codes{
        {"fr", "fr"}, {"ru", "ru"}, {"es", "spn"}, {"zh-CN", "chs"}, {"zh-TW", "cht"}};
    return codes.value(Platform::instance().systemLanguage(), "eng");
}

UserProxy& user()
{
    return *Notifier::need<UserProxy>();
}

QString noServer()
{
    return Res::getValue("Lobby.Login.NoServer");
}

/// These requests hold an identity or a password, so their addresses are never logged.
void ask(const QuickLogin::Fields& fields, HTTPResponder responder, const QVariant& context = {})
{
    HTTPService service(std::move(responder));
    service.url = QuickLogin::address(fields);
    service.method = "GET";
    service.requestData = context;
    service.load();
}

}

LoginMediator::LoginMediator()
    : ScreenMediator(NAME)
{
    onAction(Login::SUBMIT_LOGIN, [this](const QVariant& form) { login(form.value<LoginLVO>()); });
    onAction(Login::SUBMIT_GUEST,
             [this] { isIOS() ? loginAsGuest("female") : screen()->chooseGenderGuest(); });
    onAction(Login::SUBMIT_GUEST_GENDER, [this](const QVariant& gender) { loginAsGuest(gender.toString()); });
    onAction(Login::SUBMIT_REGISTER, [this](const QVariant& form) { registerUser(form.value<LoginLVO>()); });
    onAction(Login::CLOSE, [] { Platform::instance().exit(); });

    on(USER::LOGIN_SUCCESS, &LoginMediator::onLoggedIn);
    on(USER::LOGIN_FAILED, [this](const QString& fault) {
        setBusy(false);
        if (screen()) screen()->showLogin();
        // The error log tells the player of a refusal, but not of a server that doesn't answer.
        if (!fault.isEmpty()) BubbleTip::show(noServer());
    });
    on(USER::USER_DATA_GET_SUCCESS, [this] {
        if (!m_guest.isEmpty()) CoreSettings::GAME.guestIdentity = m_guest;
        notify(NotifConst::COMMAND::LOGGED);
    });
    on(NotifConst::MODEL::CALL_FAILED, {UserProxy::NAME, "getInfo"}, &LoginMediator::onUserDataFailed);
}

void LoginMediator::onViewAdded(Login& view)
{
    view.listen(EventExt::CLICK, this,
                [](Event&) { MobileCore::Vibration::vibrate(MobileCore::Vibration::VIBRATE_SHORT); });
    view.setMobileVersion(QString("v") + Build::VERSION + " r" + Build::REVISION);
    view.showLogin();
    if (std::exchange(LoginState::getInstance().wantsToRegister, false))
        return view.setCurrentState("register");
    fillIn();
}

/// The store may have to ask the player before it answers: what he has typed or opened meanwhile stays.
void LoginMediator::fillIn()
{
    LocalStorage::getString("userName", this, [this](const QString& name) {
        LocalStorage::getString("userPass", this, [this, name](const QString& password) {
            if (!screen() || screen()->state() == "register" || name.isEmpty() || password.isEmpty()) return;
            if (screen()->tiName()->text().isEmpty() && screen()->tiPassword()->text().isEmpty())
                screen()->showLogin(LoginLVO{name, password, true, {}, {}});
        });
    });
}

// With an account

void LoginMediator::login(const LoginLVO& form)
{
    setBusy(true);
    m_saveLogin = form.saveLogin;
    m_isNew = !form.name.isEmpty() && form.name == m_made.name;
    user().login(form.name, form.password, appType());
}

void LoginMediator::onLoggedIn(const SendLVOPtr& request)
{
    if (!m_saveLogin)
        remember("", "");
    else if (request)
        remember(request->userName, request->userPass);
    enter(user().sessionKey(), m_isNew);
}

// As a guest

void LoginMediator::loginAsGuest(const QString& gender)
{
    showTrace("SEND: loginAsGuest: gender=" + gender);
    setBusy(true);
    const auto failed = [this](const HTTPFaultLVO& fault) { onGuestFailed(fault.faultMessage, noServer()); };
    const QString identity = guestIdentity();
    ask({{"uid", identity}, {"gender", gender}}, {this, &LoginMediator::onGuestAnswer, failed}, identity);
}

void LoginMediator::onGuestAnswer(const HTTPResultLVO& answer)
{
    if (screen()) screen()->finishProcessing(true);
    try {
        const auto session = QuickLogin::read(answer.result.toString());
        const QString known = CoreSettings::GAME.guestIdentity;
        if (session && !session->sessionId.isEmpty())
            return enter(session->sessionId, known.isEmpty(), answer.requestData.toString());
        if (!session || !session->isError) return onGuestFailed("no session", noServer());
        ZAlert::show(session->error);
        onGuestFailed(session->error, session->error.toHtmlEscaped());
    } catch (const std::exception& e) {
        onGuestFailed(e.what(), noServer());
    }
}

void LoginMediator::onGuestFailed(const QString& reason, const QString& words)
{
    showTrace("Login as guest failed: " + reason);
    setBusy(false);
    BubbleTip::show(words);
}

// With a new account

void LoginMediator::registerUser(const LoginLVO& form)
{
    setBusy(true);
    const QString language = registrationLanguage();
    const QString partner = QString::number(user().partnerSettings().subpartnerForRegistration());
    showTrace("SEND: registerUser: uname = " + form.name + "  gender = " + form.gender +
              "  email = " + form.email + "  saveLogin = " + (form.saveLogin ? "true" : "false") +
              "  lang=" + language + "  partnerId=" + partner);
    const auto failed = [this, form](const HTTPFaultLVO& fault) {
        onRegistrationFailed(form, fault.mayHaveActedBefore, fault.faultMessage, noServer());
    };
    ask({{"username", form.name},
         {"password", form.password},
         {"gender", form.gender},
         {"email", form.email},
         {"lang", language},
         {"partnerId", partner}},
        {this, &LoginMediator::onRegistered, failed}, QVariant::fromValue(form));
}

void LoginMediator::onRegistered(const HTTPResultLVO& answer)
{
    if (screen()) screen()->finishProcessing(true);
    const auto form = answer.requestData.value<LoginLVO>();
    const auto failed = [&](const QString& reason, const QString& words) {
        onRegistrationFailed(form, answer.mayHaveActedBefore, reason, words);
    };
    try {
        const auto session = QuickLogin::read(answer.result.toString());
        if (session && session->isError)
            return failed(session->error, StringUtil::replace2(Res::getValue("Lobby.Login.CreateRefused"),
                                                               {{"%%reason%%", session->error}}));
        // Without a session nobody is signed in.
        if (!session || session->sessionId.isEmpty())
            return failed("no session", Res::getValue("Lobby.Login.CreateFailed"));
        remember(form.name, form.saveLogin ? form.password : "");
        m_made = form;
        enter(session->sessionId, true);
    } catch (const std::exception& e) {
        failed(e.what(), noServer());
    }
}

void LoginMediator::onRegistrationFailed(const LoginLVO& form, bool mayBeRegistered, const QString& reason,
                                         const QString& words)
{
    showTrace("FAILED: registerUser: " + reason);
    const auto tell = [=, this](bool isHeard) {
        setBusy(false);
        ZAlert::show(isHeard ? words : noServer(), Res::getValue("Lobby.Login.CreateFailedTitle"));
    };
    if (mayBeRegistered) m_unheard = form;
    if (form.name != m_unheard.name || form.password != m_unheard.password) return tell(true);
    // The account may have been made and only the answer lost, now or at an earlier try: then this signs in.
    m_saveLogin = form.saveLogin;
    m_isNew = true;
    user().login(form.name, form.password, appType(), [tell, self = QPointer(this)](bool isHeard) {
        if (self) tell(isHeard);
    });
}

// With a session

void LoginMediator::enter(const QString& sessionId, bool isNew, const QString& guest)
{
    m_guest = guest;
    LoginState::getInstance().isGuest = !guest.isEmpty();
    LoginState::getInstance().isNewAccount = isNew;
    user().setSessionKey(sessionId);
    user().getInfo(sessionId);
}

void LoginMediator::onUserDataFailed()
{
    setBusy(false);
    // The new account exists: to try again means to sign in.
    if (screen() && !m_made.name.isEmpty()) screen()->showLogin(m_made);
    BubbleTip::show(Res::getValue("UI.Words.LoadFailed"));
}

void LoginMediator::setBusy(bool busy)
{
    if (!screen()) return;
    busy ? screen()->startProcessing() : screen()->finishProcessing(false);
}

void LoginMediator::remember(const QString& name, const QString& password)
{
    LocalStorage::setString("userName", name);
    LocalStorage::setString("userPass", password);
}

void LoginMediator::showTrace(const QString& text) const
{
    Log::debug(category, "showTrace(): {0}", {text});
    notify(ERRORS::TRACE, "LoginMediator: " + text);
}

}
