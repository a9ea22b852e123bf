/*
 * Drives the client from its login form and checks what the player, the secret store and the
 * server end up with. Tests for guests and new players hand a TestServer to use() before
 * startToLogin(); the other client tests rely on the fake server that comes with RunningClient.
 * The usual order is to prepare device and server, start, submit, and let until() wait for an
 * outcome before checking it. Signing out brings the form back, so one test can go through several
 * sign-ins. The last test needs no client and feeds bodies straight to QuickLogin::read().
 */
#include "runningclient.h"

#include "controls/popups/bubbletip.h"
#include "session/chat/chatproxy.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/loginstate.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "shell/applicationmediator.h"
#include "shell/login/guestidentity.h"
#include "shell/login/quicklogin.h"
#include "shell/upkeep/userdatamediator.h"
#include "support/gameserver.h"

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;

namespace {

// The submit helpers work on login(), so the form has to be open: after startToLogin(), or once a
// sign-out or a failure has brought it back.
class SignIn : public RunningClient
{
protected:
    void use(const TestServer& real) { useServer(real.address()); }
    // E-mail and gender are fixed, so two calls with the same name and password repeat the same
    // registration. The tests on lost answers and taken names build on that.
    void submitRegister(const QString& name, const QString& password)
    {
        login()->setCurrentState("register");
        login()->tiName()->setText(name);
        login()->tiPassword()->setText(password);
        login()->tiEmail()->setText("zoe@site.org");
        login()->rgGender()->setText("female");
        login()->submitRegister();
    }
    void submitGuest()
    {
        // Submitting as a guest must raise exactly one alert, and the sign-in goes on after NO.
        // Alerts left from earlier steps would break the count. A failing ASSERT leaves just this
        // helper; the calling test runs on.
        login()->submitGuest();
        ASSERT_EQ(ZAlert::openAlerts().size(), 1);
        ZAlert::openAlerts().first()->buttonPressed(ZAlert::NO);
    }
};

}

TEST_F(SignIn, RemembersTheLoginOnlyWhenAsked)
{
    device.secrets = {{"userName", "Ann"}, {"userPass", "secret"}};
    startToLogin();
    EXPECT_EQ(login()->tiName()->text(), "Ann");
    EXPECT_TRUE(login()->cbSave());
    EXPECT_EQ(server.count("Authentication.Login"), 0) << "nothing is sent before the player says so";

    signIn("Ann", "secret", false);
    ASSERT_TRUE(until(isSignedIn));
    // Signing in without saving has to erase the login stored before, not merely skip writing.
    // Joining both values checks in one go that neither is left.
    EXPECT_EQ(device.secrets.value("userName") + device.secrets.value("userPass"), "");
    EXPECT_EQ(CoreSettings::myUserId, 789u);

    signOut();
    signIn("Ann", "secret", true);
    ASSERT_TRUE(until(isSignedIn));
    EXPECT_EQ(device.secrets.value("userPass"), "secret");
}

TEST_F(SignIn, AStoreThatAnswersLateChangesNothingUnderHisFingers)
{
    device.secrets = {{"userName", "Ann"}, {"userPass", "secret"}};
    // Holds back the store's answer until unlock(), by which time the player has already switched
    // to registering.
    device.isLocked = true;
    startToLogin();
    login()->setCurrentState("register");
    device.unlock();
    // Joins state and name: a late answer that filled in the field would give "registerAnn", one
    // that switched the form back would lose "register".
    EXPECT_EQ(login()->state() + login()->tiName()->text(), "register");
}

TEST_F(SignIn, CanBeTriedAgainWhateverFails)
{
    startToLogin();
    const std::pair<const char*, std::function<void()>> failures[] = {
        {"wrong password", [this] { signIn("Ann", "wrong"); }},
        {"no server",
         [this] {
             server.breakOff("Authentication.Login");
             signIn();
         }},
        {"no user data",
         [this] {
             server.breakOff("User.GetInfo");
             signIn();
         }},
        {"user data refused",
         [this] {
             server.on("User.GetInfo", [](const QVariantList&) { return FakeServer::error(565); });
             signIn();
         }},
    };
    for (const auto& [name, fail] : failures) {
        fail();
        // The form has to be gone as soon as the attempt starts, and must come back once it has
        // failed; the next case submits through it again.
        EXPECT_FALSE(login()) << name << ": the form must not be sent twice";
        EXPECT_TRUE(until([this] { return login(); })) << name;
        EXPECT_FALSE(isSignedIn()) << name;
    }
    // Replaces the refusal with 565 from the last case, so that the final attempt can succeed.
    server.on("User.GetInfo", [this](const QVariantList&) { return FakeServer::result(RecordPtr(user)); });
    signIn();
    EXPECT_TRUE(until(isSignedIn));
}

TEST_F(SignIn, ALateAnswerSignsNobodyIn)
{
    startToLogin();
    signIn();
    // Waits for the moment when the login has been accepted and the user data requested. Signing
    // out right then leaves an answer under way, and the pass that follows gives it time to
    // arrive.
    ASSERT_TRUE(until([this] { return server.count("User.GetInfo") == 1; }));
    signOut();
    pass(1000);
    EXPECT_FALSE(isSignedIn());
    EXPECT_EQ(Notifier::facade().getProxy<UserProxy>()->sessionKey(), "");
}

TEST_F(SignIn, ThreeRoundsLeaveNothingBehind)
{
    startToLogin();
    // The table's view comes once, and stays.
    ASSERT_TRUE(until([this] { return application->stage(); }));
    // QPointer doesn't own its object and turns null when that is destroyed, so the list can watch
    // objects without keeping them alive.
    QList<QPointer<QObject>> old;
    int children = 0;
    for (int round = 0; round < 3; ++round) {
        signIn();
        ASSERT_TRUE(until(isSignedIn));
        pass(1000);
        auto& facade = Notifier::facade();
        old << facade.getProxy(UserProxy::NAME).get() << facade.getProxy(GameProxy::NAME).get()
            << facade.getProxy(ChatProxy::NAME).get() << facade.getProxy(TournamentProxy::NAME).get()
            << facade.getMediator(UserDataMediator::NAME).get() << application->navArea()
            << application->navigator()->activeView();

        signOut();
        pass(1000);
        pass(0);
        // The list keeps growing by seven objects a round, so the last round checks all 21 again.
        // The class name is read just when a check fails, that is, while the object still exists.
        for (const auto& object : old)
            EXPECT_FALSE(object) << "round " << round << ": " << object->metaObject()->className();

        const int now = int(application->findChildren<QObject*>().size());
        // The first round compares the count with itself and so merely sets the baseline, since
        // some objects may be created once and stay. Rounds two and three must match the round
        // before.
        EXPECT_EQ(now, round ? children : now) << "round " << round;
        children = now;
    }
    server.forgetCalls();
    // One interval must bring exactly one ping; a timer surviving from an earlier round would add
    // its own.
    pass(UserDataMediator::PING_TIMER);
    pass(100);
    EXPECT_EQ(server.count("Echo.ClientVersion"), 1);
}

TEST_F(SignIn, TellsTheServerOnceOfAGameTypeThatTheEditionLacks)
{
    user->Settings->RatingId = 12345;
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // Lets the client run on in 20 small steps, so that a repeated report would show up in the
    // count.
    for (int i = 0; i < 20; ++i)
        pass(10);
    EXPECT_EQ(server.count("User.UpdateSettings"), 1);
    EXPECT_EQ(Notifier::facade().getProxy<UserProxy>()->playerInfo()->settings()->ratingID(), 10);
}

TEST_F(SignIn, AGuestAndANewPlayerComeInBySignedRequests)
{
    TestServer real;
    use(real);
    device.language = "fr";
    startToLogin();
    device.interfaces.clear();
    submitGuest();
    ASSERT_TRUE(until(isSignedIn));
    EXPECT_TRUE(LoginState::getInstance().isGuest);
    EXPECT_EQ(Res::locale(), "fr_FR") << "whatever the new account says";
    const QString identity = guestIdentity();
    EXPECT_EQ(identity.size(), 17);
    const QString guestLog = Notifier::facade().getMediator<ApplicationMediator>()->getLogHistory();
    signOut();

    // The name has a letter outside ASCII, and the password is full of characters with a meaning
    // in URLs and form data. If one were encoded wrongly, the server would hold another password
    // and the direct signIn() below would throw.
    const QString name = "Zoë-1", password = "50%+#'~\"&password=x";
    submitRegister(name, password);
    ASSERT_TRUE(until(isSignedIn)) << alerts().join('\n').toStdString();
    EXPECT_FALSE(LoginState::getInstance().isGuest);
    EXPECT_EQ(Res::locale(), "fr_FR");
    EXPECT_NO_THROW(real.world().users.signIn(name, password));
    EXPECT_EQ(device.secrets.value("userPass"), "") << "he hasn't asked for it";
    EXPECT_EQ(guestIdentity(), identity) << "the guest's account stays his";
    const QString newPlayerLog = Notifier::facade().getMediator<ApplicationMediator>()->getLogHistory();
    signOut();

    submitRegister(name, password);
    ASSERT_TRUE(until([] { return !alerts().isEmpty(); })) << "the name is taken";
    EXPECT_TRUE(alerts().first().startsWith("Créer un compte|Erreur\u00a0: "))
        << alerts().first().toStdString();
    EXPECT_TRUE(login());

    // Both logs were fetched before signing out. "password=x" is the tail of the password itself,
    // and "%26" is an encoded "&", so the password would be noticed in raw and in encoded form.
    for (const QString& secret : {identity, QString("password=x"), QString("sig="), QString("%26")})
        EXPECT_FALSE((guestLog + newPlayerLog).contains(secret)) << secret.toStdString();
}

TEST_F(SignIn, AGuestStaysHimselfInEveryNetwork)
{
    TestServer real;
    use(real);
    startToLogin();
    const QList<Platform::NetworkInterface> none, home{{"wlan0", "0A:1B:2C:3D:4E:5F"}},
        away{{"wlan0", "12:34:56:78:9A:BC"}};
    // One series begins with a network address and the other without, as the guest's identity must
    // hold whichever he starts from.
    for (const auto& networks : {QList{home, away, none}, QList{none, home, none}}) {
        // Clearing the stored identity makes each series begin as a new guest.
        CoreSettings::GAME.guestIdentity = "";
        Notifier::notify(NotifConst::SYSTEM::CHANGE_LANG, Enum::Language::FRENCH);
        QSet<int> players;
        for (const auto& network : networks) {
            device.interfaces = network;
            submitGuest();
            ASSERT_TRUE(until(isSignedIn));
            const int player = int(Notifier::facade().getProxy<UserProxy>()->playerInfo()->userID());
            players << player;
            EXPECT_EQ(Res::locale(), "fr_FR") << "as he has begun, whoever has played here since";
            // The account must have stored French before he signs out. The client is then switched
            // to Russian, so the next round sees French again just if signing in restores it.
            ASSERT_TRUE(until([&] {
                return real.world().users.find(player)->info->Settings->LanguageId == Enum::Language::FRENCH;
            }));
            signOut();
            Notifier::notify(NotifConst::SYSTEM::CHANGE_LANG, Enum::Language::RUSSIAN);
        }
        // A set drops duplicates: three sign-ins to the same account leave one id, a second
        // account would make it two.
        EXPECT_EQ(players.size(), 1);
    }
}

TEST_F(SignIn, ANewPlayerWhoseAnswerIsLostIsNotToldThatHisNameIsTaken)
{
    TestServer real;
    use(real);
    startToLogin();
    real.fault("QuickLogin/Mobile.aspx", "drop");
    // The registration's answer is dropped, yet he must end up signed in without submitting again.
    submitRegister("Zoe", "secret");
    ASSERT_TRUE(until(isSignedIn)) << alerts().join('\n').toStdString();
    signOut();

    // Also if the line is gone for so long that he has to try again himself.
    real.fault("QuickLogin/Mobile.aspx", "drop");
    // With the login dropped as well, the first attempt ends in an alert. Repeating it with the
    // same name and password must then let him in.
    real.fault("Authentication.Login", "drop");
    submitRegister("Eve", "secret");
    ASSERT_TRUE(until([] { return !alerts().isEmpty(); }));
    ZAlert::removeAll();
    submitRegister("Eve", "secret");
    ASSERT_TRUE(until(isSignedIn)) << alerts().join('\n').toStdString();
    signOut();

    // Another's name stays another's.
    real.fault("QuickLogin/Mobile.aspx", "drop");
    // Zoe exists with a different password, so this attempt must fail. As its answer was lost too,
    // the alert speaks of the server and not of a taken name.
    submitRegister("Zoe", "other");
    ASSERT_TRUE(until([] { return !alerts().isEmpty(); }));
    EXPECT_EQ(alerts(), QStringList("Create new account|" + Res::getValue("Lobby.Login.NoServer")));
    ASSERT_TRUE(login());
}

TEST_F(SignIn, SaysSomethingWhateverTheServerAnswers)
{
    TestServer real;
    use(real);
    startToLogin();
    const QString noServer = Res::getValue("Lobby.Login.NoServer");
    for (const char* page : {"error", "garbage"}) {
        SCOPED_TRACE(page);
        real.fault("QuickLogin/Mobile.aspx", page);
        submitGuest();
        ASSERT_TRUE(until([] { return !BubbleTip::shown().isEmpty(); }));
        EXPECT_EQ(BubbleTip::shown().first()->property("message"), noServer);
        // Taps the bubble away, or the next page's wait could be met by this old one. A guest's
        // failure shows in a bubble, a registration's in an alert.
        BubbleTip::shown().first()->tapped();

        real.fault("QuickLogin/Mobile.aspx", page);
        submitRegister("Zoe", "secret");
        ASSERT_TRUE(until([] { return !alerts().isEmpty(); }));
        EXPECT_EQ(alerts(), QStringList("Create new account|" + noServer));
        ZAlert::removeAll();
    }
    // Errors for which there is no text.
    for (const int error : {4711, 501}) {
        real.fault("Authentication.Login", "error", 1, error);
        signIn();
        ASSERT_TRUE(until([] { return !alerts().isEmpty(); }));
        // Alerts read as title, bar, text; this one has no title, and the general text stands in
        // for the unknown number.
        EXPECT_EQ(alerts(), QStringList('|' + Res::getValue("Failed.SignIn")));
        ZAlert::removeAll();
    }
}

TEST(QuickLogin, ReadsOnlyASessionAsOne)
{
    // Folds each outcome into one string. An error's text follows "!", so an empty session id with
    // the error "taken" becomes "!taken".
    const auto read = [](const QString& body) {
        try {
            const auto answer = QuickLogin::read(body);
            if (!answer) return QString("no object");
            return answer->sessionId + (answer->isError ? "!" + answer->error : QString());
        } catch (const Failure&) {
            return QString("unreadable");
        }
    };
    // "null" and "[]" are valid JSON but no object, so they give an empty answer, whereas an empty
    // body, markup or a second object after the first must throw. "{}" is an object without a
    // session id, and not an error.
    const std::pair<const char*, const char*> cases[] = {
        {R"({"sessionId": "abc", "isError": false})", "abc"},
        {R"({"isError": true, "error": "taken"})", "!taken"},
        {"{}", ""},
        {"null", "no object"},
        {"[]", "no object"},
        {"", "unreadable"},
        {"<html>", "unreadable"},
        {"{} {}", "unreadable"},
    };
    for (const auto& [body, expected] : cases)
        EXPECT_EQ(read(body), expected) << body;
}
