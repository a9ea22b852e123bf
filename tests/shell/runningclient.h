/*
 * Runs the complete client in a test, with a scripted server that knows one user. The constructor
 * scripts the answers, start() creates and starts the application, and startToLogin() also waits
 * for a usable login. signIn() only submits the form, so a test goes on to wait for isSignedIn.
 * The server answers from the shared user record, which a test may change at any time to alter the
 * next answer.
 */
#pragma once

#include "account/login/login.h"
#include "bus/applicationfacade.h"
#include "controls/frame/ui.h"
#include "controls/popups/zalert.h"
#include "models/requests/changescreenlvo.h"
#include "remote/records/loginmodeldto.h"
#include "remote/records/userinfostoredto.h"
#include "remote/remotechannel.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/mobileapp.h"
#include "shell/nav/navigationmediator.h"
#include "shell/rooms.h"
#include "shell/startupcommand.h"
#include "support/fakeserver.h"
#include "support/fixture.h"
#include "support/heard.h"

#include <QFile>
#include <gtest/gtest.h>

namespace mj {

/// The whole client without a window, on a device and with a server of the test's own.
class RunningClient : public Fixture
{
protected:
    RunningClient()
    {
        registerRooms();
        // Any name is accepted with the password "secret", and a missing password is refused like
        // a wrong one. The session key is built from the name: signing in as Ann gives "key of
        // Ann".
        server.on("Authentication.Login", [](const QVariantList& arguments) {
            if (arguments.value(1) != "secret") return FakeServer::error(20, "no");
            const auto login = std::make_shared<LoginModelDTO>();
            login->SessionKey = "key of " + arguments.value(0).toString();
            return FakeServer::result(RecordPtr(login));
        });
        // The record is looked up at the time of the call, not copied here, so changes to it, or a
        // replaced Settings object, appear in the next answer.
        server.on("User.GetInfo",
                  [this](const QVariantList&) { return FakeServer::result(RecordPtr(user)); });
        server.on("User.GetAccount",
                  [this](const QVariantList&) { return FakeServer::result(RecordPtr(user->Account)); });
        server.on("Echo.ClientVersion", [](const QVariantList&) { return FakeServer::result("2.4.7"); });
        user->UserId = 789;
        user->Profile = std::make_shared<UserProfileDTO>();
        user->Profile->UserName = "Ann";
        user->Account = std::make_shared<UserAccountDTO>();
        user->Account->MemId = 10;
        user->Settings = std::make_shared<UserSettingsDTO>();
        user->Settings->FlashUI = std::make_shared<FlashUIDTO>();
        user->Settings->LanguageId = 10;
        user->Settings->RatingId = 10;
    }

    /// A real one takes the place of the test's own.
    void useServer(const QString& address)
    {
        // The packaged file is opened before device.config is pointed at the copy, otherwise the
        // copy would be read instead. The written file is complete once this method returns and
        // closes it, so call it before start().
        QFile packaged(device.config);
        ASSERT_TRUE(packaged.open(QIODevice::ReadOnly));
        device.config = device.storage + "/config.xml";
        QFile config(device.config);
        ASSERT_TRUE(config.open(QIODevice::WriteOnly));
        config.write(packaged.readAll().replace("https://localhost:8443/", address.toUtf8()));
        RemoteChannel::setTransport(nullptr);
    }

    void start()
    {
        application = std::make_unique<MobileApp>();
        // The command has to be bound before start(), which sets off the start-up.
        Notifier::facade().bindCommand<StartupCommand>(ApplicationFacade::STARTUP);
        application->start();
    }
    /// Starts the client and waits for a login screen that can be used.
    void startToLogin()
    {
        start();
        ASSERT_TRUE(until([this] { return login(); }));
    }

    /// The login screen when it is shown and can be used.
    Login* login() const
    {
        auto* screen = qobject_cast<Login*>(application->navigator()->activeView());
        return screen && screen->isPanelOpen() && !screen->isProcessing() ? screen : nullptr;
    }
    // Needs a usable login screen. It returns before the server's answer has been handled, and a
    // failed check in here ends only this method, not the calling test.
    void signIn(const QString& name = "Ann", const QString& password = "secret", bool save = false)
    {
        Login* screen = login();
        ASSERT_TRUE(screen);
        screen->tiName()->setText(name);
        screen->tiPassword()->setText(password);
        screen->setCbSave(save);
        screen->submitLogin();
    }
    /// Waits for the login screen of the new start-up.
    void signOut(const std::function<void()>& how = [] { Notifier::notify(NotifConst::COMMAND::LOGOUT); })
    {
        // The client may already be at the login when it signs out, so an equal screen is not
        // enough: another object must appear.
        const QPointer<QObject> before = application->navigator()->activeView();
        how();
        ASSERT_TRUE(until([&] { return login() && login() != before; }));
    }
    static bool isSignedIn() { return Notifier::facade().hasProxy(GameProxyName); }
    static QString screen()
    {
        const auto navigation = Notifier::facade().getMediator<NavigationMediator>();
        // Without a navigation mediator, as after all mediators have been dropped, the name is
        // empty.
        return navigation ? navigation->currentScreen : QString();
    }
    static QStringList alerts()
    {
        QStringList texts;
        // Each alert becomes one string, title and message with a bar between them, so an untitled
        // alert begins with the bar.
        for (const ZAlert* alert : ZAlert::openAlerts())
            texts += alert->title() + '|' + alert->message();
        return texts;
    }

    static constexpr Name GameProxyName{u"net.kelstrom.game.mahjong.model.proxy.GameProxy"};

    FakeServer server;
    const std::shared_ptr<UserInfoStoreDTO> user = std::make_shared<UserInfoStoreDTO>();
    // Declared last and so destroyed first, while the server and the user that it may still ask
    // exist.
    std::unique_ptr<MobileApp> application;
};

}
