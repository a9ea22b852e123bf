/*
 * Checks what the client does between its start and the first signed-in moments: splash and login,
 * the choice of language, a missing configuration, missing tiles, web pages and system clicks.
 * Most tests prepare the device, the configuration path or the user record first, because the
 * start-up reads them, and then call start() or startToLogin(). A second start-up is reached
 * through signOut(). The tile textures are static and survive from test to test, so the tests
 * about them clear them first. LogHistory is tested alone, without a client.
 */
#include "runningclient.h"

#include "models/requests/popuprequests.h"
#include "session/user/loginstate.h"
#include "settings/config/configenum.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/events.h"
#include "shell/applicationmediator.h"
#include "shell/loghistory.h"
#include "table/tiles/texturepack.h"

#include <QScopeGuard>

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;
namespace SYSTEM = NotifConst::SYSTEM;

using StartUp = RunningClient;

TEST_F(StartUp, ShowsTheSplashThenTheLogin)
{
    start();
    EXPECT_TRUE(device.isAwake && device.isInBackground);
    EXPECT_TRUE(application->splashVisible());
    ASSERT_TRUE(until([this] { return login(); }));
    EXPECT_EQ(screen(), MEnum::Screen::LOGIN.str());
    // The number comes from the server's answer to Echo.ClientVersion, so it also proves that this
    // call was made and handled.
    EXPECT_EQ(login()->mobileVersion(), "v2.4.7 r5292");
    EXPECT_TRUE(alerts().isEmpty());
    // The login can be used behind the splash, which stays for its minimum time however quick the
    // start was.
    pass(MobileApp::MinimumSplashMs);
    EXPECT_FALSE(application->splashVisible());
    EXPECT_EQ(server.count("Authentication.Login"), 0);
}

TEST_F(StartUp, SpeaksALanguageOfTheEdition)
{
    const int japanese = Enum::Language::JAPANESE, spanish = Enum::Language::SPANISH;
    // Counts the notifications that follow a wish for a language: 2 when the language really
    // changes, 0 when the client stays with the one it speaks.
    const auto choose = [](int language) {
        Heard heard({COMMAND::REFRESH_DATA, SYSTEM::LANGUAGE_CHANGED});
        Notifier::notify(SYSTEM::CHANGE_LANG, language);
        return heard.all().size();
    };
    device.config = device.dataDir() + "/config/no-english.xml"; // 80|30|50
    startToLogin();
    EXPECT_EQ(CoreSettings::lang(), japanese);
    // A language that is not offered is replaced by the first of the edition. That is Japanese,
    // spoken already, so nothing is announced.
    EXPECT_EQ(choose(spanish), 0) << "not offered, and the first one is spoken already";
    EXPECT_EQ(choose(Enum::Language::FRENCH), 2);
    EXPECT_EQ(Res::locale(), "fr_FR");

    user->Settings->LanguageId = spanish;
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // French was spoken until the sign-in, so falling back to the edition's first language is a
    // real change here.
    EXPECT_EQ(CoreSettings::lang(), japanese) << "the profile's is not offered: the edition's first";
}

TEST_F(StartUp, SpeaksTheDevicesLanguageThenTheOneUsedLast)
{
    device.language = "fr";
    startToLogin();
    EXPECT_EQ(Res::locale(), "fr_FR");
    Notifier::notify(SYSTEM::CHANGE_LANG, Enum::Language::RUSSIAN);
    // The device still says French. The language used last has to win over it at the next
    // start-up.
    signOut();
    EXPECT_EQ(Res::locale(), "ru_RU");
    EXPECT_EQ(CoreSettings::lang(), Enum::Language::RUSSIAN);
    CoreSettings::setLang(Enum::Language::CHINESE_TRAD); // not offered
    signOut();
    // A remembered language that the edition lacks is not replaced by the device's French but by
    // English.
    EXPECT_EQ(CoreSettings::lang(), Enum::Language::ENGLISH);
}

TEST_F(StartUp, TellsANewAccountWhatItsPlayerSpeaks)
{
    // Keeps what the client sends, so that later answers to User.GetInfo return it, as a real
    // account would.
    server.on("User.UpdateSettings", [this](const QVariantList& arguments) {
        user->Settings = recordOf<UserSettingsDTO>(arguments.value(1));
        return FakeServer::result(true);
    });
    device.language = "fr";
    startToLogin();
    // For a new account the client's language goes to the profile. For an existing one the
    // profile's language goes to the client, as the second half of this test shows.
    LoginState::getInstance().isNewAccount = true;
    Notifier::facade().getProxy<UserProxy>()->getInfo("key");
    ASSERT_TRUE(until(isSignedIn));
    EXPECT_EQ(Res::locale(), "fr_FR");
    EXPECT_EQ(user->Settings->LanguageId, Enum::Language::FRENCH);

    user->Settings->LanguageId = Enum::Language::SPANISH; // as chosen in the settings
    Notifier::facade().getProxy<UserProxy>()->getInfo("key");
    EXPECT_TRUE(until([] { return Res::locale() == "es_ES"; }));
}

TEST_F(StartUp, AChoiceOfLanguageHoldsUntilItIsSavedAndIsSentAgain)
{
    server.breakOff("User.UpdateSettings");
    server.on("User.UpdateSettings", [this](const QVariantList& arguments) {
        user->Settings = recordOf<UserSettingsDTO>(arguments.value(1));
        return FakeServer::result(true);
    });
    // The account has rules that the edition lacks: their correction is on its way first.
    user->Settings->RatingId = 4711;
    device.language = "fr";
    startToLogin();
    LoginState::getInstance().isNewAccount = true;
    const auto users = Notifier::facade().getProxy<UserProxy>();
    users->getInfo("key");
    ASSERT_TRUE(until(isSignedIn));
    // Until the save has gone through, the answers still carry the language from before. None of
    // the three may switch the client back.
    for (int i = 0; i < 3; ++i) {
        users->getInfo("key");
        pass(0);
        pass(0);
        EXPECT_EQ(Res::locale(), "fr_FR") << "after answer " << i;
    }
    EXPECT_EQ(user->Settings->LanguageId, Enum::Language::FRENCH);
}

TEST_F(StartUp, WithoutAConfigurationThePlayerCanTryAgain)
{
    const QString good = std::exchange(device.config, "/nowhere.xml");
    start();
    ASSERT_TRUE(until([] { return !ZAlert::openAlerts().isEmpty(); }));
    EXPECT_EQ(alerts(), QStringList("|" + Res::getValue("Lobby.Dialog.NoConfiguration.Text")));
    EXPECT_EQ(screen(), MEnum::Screen::LOGIN.str());

    device.config = good;
    // Pressing the button starts the client again, so signOut() can wait for the new login with
    // this in place of a logout.
    signOut([] { ZAlert::openAlerts().first()->buttonPressed(ZAlert::OK); });
    EXPECT_TRUE(alerts().isEmpty());
    // The start-up that failed had no edition to read, so a value here shows that the partner
    // settings were read after the good file had been found.
    EXPECT_TRUE(PartnerSettings::getInstance().gameTypesMax) << "the edition was read too early";
}

TEST_F(StartUp, ARefusedConfigurationCountsAsNone)
{
    const QTemporaryDir folder;
    QFile file(device.config = folder.filePath("config.xml"));
    ASSERT_TRUE(file.open(QIODevice::WriteOnly));
    file.write("<config><pid>1</pid></config>");
    file.close();
    // The file exists and is well formed but lacks what the client needs. Both errors are
    // expected, and the player sees the same alert as without any file.
    expectCaught("AMF channel is not configured");
    expectCaught("no ids for a list of choices");
    start();
    ASSERT_TRUE(until([] { return !ZAlert::openAlerts().isEmpty(); }));
    EXPECT_EQ(alerts(), QStringList("|" + Res::getValue("Lobby.Dialog.NoConfiguration.Text")));
}

TEST_F(StartUp, ASystemClickNeedsNoUserData)
{
    startToLogin();
    Heard heard({NotifConst::COMMAND::CASHIER_SHOW});
    // Nobody has signed in, so there is no user record to consult. The click must lead to the
    // cashier all the same.
    application->dispatch(EventExt(EventExt::SYS_CLICK,
                                   QVariantMap{{"type", QString(Enum::SysClickType::SUBSCR_OR_MNG_CLICK)}}));
    EXPECT_TRUE(heard.has(NotifConst::COMMAND::CASHIER_SHOW));
}

TEST_F(StartUp, SignsInWithoutTilesAndTellsOfThem)
{
    // An earlier test's tiles may still be on their way.
    TexturePack::initTextures();
    const QByteArray data = qgetenv("MAHJONG_DATA");
    // A guard, because a failed ASSERT leaves the test early and the changed variable would then
    // reach all later tests.
    const auto restore = qScopeGuard([&] { qputenv("MAHJONG_DATA", data); });
    const QTemporaryDir onlyTexts;
    // Only the texts are linked into the folder: the tiles are missing, while the alert about them
    // can still be worded.
    ASSERT_TRUE(QFile::link(data + "/texts", onlyTexts.filePath("texts")));
    qputenv("MAHJONG_DATA", onlyTexts.path().toUtf8());
    // Textures loaded by an earlier test would hide the missing file.
    TexturePack::fAtlas = {};
    TexturePack::atfTexture = {};
    expectCaught("tiles.obj");

    startToLogin();
    ASSERT_TRUE(until([] { return !ZAlert::openAlerts().isEmpty(); }));
    EXPECT_EQ(alerts(), QStringList("|" + Res::getValue("Lobby.Dialog.NoTiles.Text")));
}

TEST_F(StartUp, MayBeOverBeforeTheTilesAreDecoded)
{
    TexturePack::initTextures();
    TexturePack::fAtlas = {};
    startToLogin();
    // The decoding ends when nobody is left to be told of it. It must still fill the atlas and
    // must not need a mediator.
    Notifier::facade().dropAllMediators();
    TexturePack::initTextures();
    pass(20);
    EXPECT_FALSE(TexturePack::fAtlas.isEmpty());
}

TEST_F(StartUp, OpensWebPages)
{
    startToLogin();
    CoreSettings::Config.Root = "http://site/";
    // The key contains an ampersand on purpose: unescaped it would end the parameter, so it has to
    // appear as a%26b.
    Notifier::facade().getProxy<UserProxy>()->setSessionKey("a&b");
    // Clearing the list first makes value(0) the page opened by this call, or an empty string if
    // none was.
    const auto opened = [this](Name page, const QString& extra = {}) {
        device.opened.clear();
        Notifier::notify(SYSTEM::OPEN_PAGE, page.str(), extra);
        return device.opened.value(0);
    };
    EXPECT_EQ(opened(ConfigEnum::pages::Deposit, "code=Deposit"),
              "https://site/Mahjong-Deposit.aspx?lang=10&sid=a%26b&code=Deposit");
    // The page of news carries no session key and keeps the plain scheme of Root, while pages with
    // the key are switched to https.
    EXPECT_EQ(opened(ConfigEnum::pages::News), "http://site/Mahjong-news.aspx?lang=10");
    EXPECT_TRUE(opened(ConfigEnum::pages::BannerFB).startsWith("https:")) << "it holds the session key";
    EXPECT_EQ(alerts(), QStringList());
    device.hasBrowser = false;
    opened(ConfigEnum::pages::Buy);
    EXPECT_EQ(alerts(), QStringList("|" + Res::getValue("Failed.Page")));
}

TEST_F(StartUp, AnswersSystemClicksOfAnyView)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    Heard heard({COMMAND::CASHIER_SHOW});
    // The event comes from a short-lived view placed on the application, so it has to travel up
    // from there to be answered.
    const auto click = [this](Name type) {
        View view(application.get());
        view.dispatch(EventExt(EventExt::SYS_CLICK, QVariantMap{{"type", type.str()}}, true));
    };
    click(Enum::SysClickType::SUBSCR_OR_MNG_CLICK);
    EXPECT_EQ(heard.body(COMMAND::CASHIER_SHOW).subTab, "405");
    user->Account->MemId = Enum::Membership::VipYearly;
    // With the earlier calls forgotten, a count of 1 can only be the request made next. The short
    // pass() after the wait lets its answer take effect.
    server.forgetCalls();
    Notifier::facade().getProxy<UserProxy>()->getInfo("");
    ASSERT_TRUE(until([this] { return server.count("User.GetInfo") == 1; }));
    pass(10);
    click(Enum::SysClickType::SUBSCR_OR_MNG_CLICK);
    // The total is still the one request from the first click. For the yearly member the second
    // click opened a web page instead.
    EXPECT_EQ(heard.all().size(), 1);
    EXPECT_EQ(device.opened.size(), 1);
}

TEST(LogHistory, KeepsTheNewestLines)
{
    LogHistory history;
    for (int i = 0; i < 1010; ++i)
        history.write(
            {QDateTime(QDate(2024, 3, 9), QTime(7, 5, 3, 4)), LogLevel::Warn, "Here", QString::number(i)});
    const QStringList lines = history.text().split('\n');
    // The numbers 0 to 1009 are written and the text lists the newest first. From 1009 down to 9
    // that makes 1001 lines, so 0 to 8 have been dropped.
    EXPECT_EQ(lines.size(), 1001);
    EXPECT_EQ(lines.first(), "3/9/2024 ► 07:05:03.004 ► [WARN] ► Here ► 1009");
    // The space before the 9 matters: without it a line ending in 19 or 1009 would pass too.
    EXPECT_TRUE(lines.last().endsWith(" 9"));
}
