#include "shell/login/loginmediator.h"

#include "account/login/login.h"
#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/zalert.h"
#include "lobby/entrance/deviceinfo.h"
#include "remote/httpservice.h"
#include "session/user/userproxy.h"
#include "settings/device/mobilecore.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"
#include "settings/stores/localstorage.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/mconst.h"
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
    const auto proxy = Notifier::facade().getProxy<UserProxy>();
    if (!proxy) throw Failure("there is no user proxy");
    return *proxy;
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
    : Mediator(NAME)
{
    notify(MConst::NAVIGATION::ADD_VIEW, QVariant::fromValue(viewFactory<Login>()));
}

QStringList LoginMediator::interests() const
{
    return {
        MConst::NAVIGATION::VIEW_ADDED, USER::LOGIN_SUCCESS,        USER::LOGIN_FAILED,
        USER::USER_DATA_GET_SUCCESS,    USER::USER_DATA_GET_FAILED, ERRORS::ERROR_ESTABLISHING_CONNECTION};
}

void LoginMediator::onNotification(Notification& notification)
{
    const QString& name = notification.name();
    if (name == MConst::NAVIGATION::VIEW_ADDED) {
        if (auto* view = qobject_cast<Login*>(notification.body<QObject*>())) onViewAdded(view);
    } else if (name == USER::LOGIN_SUCCESS) {
        onLoggedIn(notification);
    } else if (name == USER::LOGIN_FAILED) {
        setBusy(false);
        if (m_gui) m_gui->showLogin();
        // A refusal is told by the error log; a server that doesn't answer has nobody else to tell of it.
        if (!notification.body().toString().isEmpty()) BubbleTip::show(Res::getValue("Lobby.Login.NoServer"));
    } else if (name == USER::USER_DATA_GET_SUCCESS) {
        notify(NotifConst::COMMAND::LOGGED);
    } else if (name == USER::USER_DATA_GET_FAILED || notification.body().toString().contains(".onGetInfo")) {
        // No answer at all is only told as a lost connection.
        onUserDataFailed();
    }
}

void LoginMediator::onDropped()
{
    if (m_gui) m_gui->unlisten(this);
    m_gui = nullptr;
}

void LoginMediator::onViewAdded(Login* view)
{
    m_gui = view;
    view->listen<EventExt>(EventExt::CLICK, this, [this](EventExt& event) {
        const QVariantMap click = event.data().toMap();
        onAction(click["action"].toString(), click["data"]);
    });
    view->setMobileVersion(QString("v") + Build::VERSION + " r" + Build::REVISION);
    view->showLogin();
    if (std::exchange(MobileCore::wantsToRegister, false)) return view->setCurrentState("register");
    fillIn();
}

/// The store may have to ask the player before it answers; what he has typed meanwhile stays.
void LoginMediator::fillIn()
{
    LocalStorage::getString("userName", this, [this](const QString& name) {
        LocalStorage::getString("userPass", this, [this, name](const QString& password) {
            if (!m_gui || name.isEmpty() || password.isEmpty()) return;
            if (m_gui->tiName()->text().isEmpty() && m_gui->tiPassword()->text().isEmpty())
                m_gui->showLogin(LoginLVO{name, password, true, {}, {}});
        });
    });
}

void LoginMediator::onAction(const QString& action, const QVariant& data)
{
    MobileCore::Vibration::vibrate(MobileCore::Vibration::VIBRATE_SHORT);
    if (action == "submitLogin")
        login(data.value<LoginLVO>());
    else if (action == "submitGuest")
        isIOS() ? loginAsGuest("female") : m_gui->chooseGenderGuest();
    else if (action == "submitGuestGender")
        loginAsGuest(data.toString());
    else if (action == "submitRegister")
        registerUser(data.value<LoginLVO>());
    else if (action == "close")
        Platform::instance().exit();
}

// With an account

void LoginMediator::login(const LoginLVO& form)
{
    setBusy(true);
    m_saveLogin = form.saveLogin;
    user().login(form.name, form.password, appType());
}

void LoginMediator::onLoggedIn(Notification& notification)
{
    const auto request = notification.body<SendLVOPtr>();
    if (!m_saveLogin)
        remember("", "");
    else if (request)
        remember(request->userName, request->userPass);
    enter(user().sessionKey(), false);
}

// As a guest

void LoginMediator::loginAsGuest(const QString& gender)
{
    showTrace("SEND: loginAsGuest: gender=" + gender);
    setBusy(true);
    const auto failed = [this](const HTTPFaultLVO& fault) {
        onGuestFailed(fault.faultMessage);
        BubbleTip::show(Res::getValue("Lobby.Login.NoServer"));
    };
    ask({{"uid", guestIdentity()}, {"gender", gender}}, {this, &LoginMediator::onGuestAnswer, failed});
}

void LoginMediator::onGuestAnswer(const HTTPResultLVO& answer)
{
    if (m_gui) m_gui->finishProcessing(true);
    try {
        const auto session = QuickLogin::read(answer.result.toString());
        if (session && !session->sessionId.isEmpty()) return enter(session->sessionId, true);
        if (session && session->isError) {
            BubbleTip::show(session->error.toHtmlEscaped());
            ZAlert::show(session->error);
        }
        onGuestFailed(session ? session->error : "no session");
    } catch (const std::exception& e) {
        onGuestFailed(e.what());
    }
}

void LoginMediator::onGuestFailed(const QString& reason)
{
    showTrace("Login as guest failed: " + reason);
    setBusy(false);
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
    const auto failed = [this](const HTTPFaultLVO& fault) { onRegistrationFailed(fault.faultMessage); };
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
    if (m_gui) m_gui->finishProcessing(true);
    try {
        const auto session = QuickLogin::read(answer.result.toString());
        if (session && session->isError) return onRegistrationFailed("Error: " + session->error);
        // Without a session there is nobody to go on with.
        if (!session || session->sessionId.isEmpty()) return onRegistrationFailed("Error: creating account.");
        const auto form = answer.requestData.value<LoginLVO>();
        remember(form.name, form.saveLogin ? form.password : "");
        enter(session->sessionId, false);
    } catch (const std::exception& e) {
        onRegistrationFailed(QString("ERROR: ") + e.what());
    }
}

void LoginMediator::onRegistrationFailed(const QString& reason)
{
    showTrace("FAILED: registerUser: " + reason);
    setBusy(false);
    ZAlert::show(reason, "Create new account");
}

// With a session

void LoginMediator::enter(const QString& sessionId, bool asGuest)
{
    MobileCore::loggedAsGuest = asGuest;
    user().setSessionKey(sessionId);
    user().getInfo(sessionId);
}

void LoginMediator::onUserDataFailed()
{
    setBusy(false);
    BubbleTip::show(Res::getValue("UI.Words.LoadFailed"));
}

void LoginMediator::setBusy(bool busy)
{
    if (!m_gui) return;
    busy ? m_gui->startProcessing() : m_gui->finishProcessing(false);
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
