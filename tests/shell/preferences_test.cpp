/*
 * Changes a player's settings on the settings screen and checks them where they take effect:
 * texts, sounds, profile, invitations, the list of games and the table. choose() makes the
 * changes, a way out of the screen saves them, and expectChoicesShow() looks at the results,
 * either as chosen or as a new player has them. restartBoth() logs out, restarts the server and
 * resets the client's static state, so that what shows afterwards must have been stored. Sound
 * output, table and tile styles are shared by the whole process, which is why they are reset by
 * hand.
 */
#include "account/cashier/cashiermobile.h"
#include "account/login/login.h"
#include "account/settings/settings.h"
#include "bus/applicationfacade.h"
#include "lobby/entrance/lobby.h"
#include "lobby/gameslist/gameslist.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/popuprequests.h"
#include "play/controller/qelgamemediator.h"
#include "session/user/userproxy.h"
#include "settings/pictures/tablebackgroundsset.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/mobileapp.h"
#include "shell/rooms.h"
#include "shell/startupcommand.h"
#include "support/fixture.h"
#include "support/steppedserver.h"
#include "table/space/spacemobileflex.h"

using namespace mj;

namespace {

/// The whole client against the local server: what is chosen on the settings screen shows where it matters,
/// and still does when both have been started anew.
class Preferences : public Fixture
{
protected:
    // The account and the sound output are set up before the client starts, so the start-up
    // already finds both.
    Preferences()
    {
        registerRooms();
        AudioManager::setOutput(std::make_unique<Ear>(m_sounds));
        server.signUp("Ann").account().MemId = Enum::Membership::VipYearly;
        m_application = std::make_unique<MobileApp>();
        Notifier::facade().bindCommand<StartupCommand>(ApplicationFacade::STARTUP);
        m_application->start();
    }
    // The output refers to m_sounds, so it is taken away before the members are destroyed.
    ~Preferences() override { AudioManager::setOutput(nullptr); }

    // Throws because the callers return references: a failed ASSERT can only leave a function that
    // returns nothing, and going on would dereference a null view.
    template <class Test>
    static void await(Test isSo)
    {
        if (!until(isSo, {.speed = 20})) throw Failure("waited in vain");
    }
    // The reference holds only as long as this screen is shown. After a change of screen it has to
    // be fetched again.
    template <class V>
    V& shown()
    {
        const auto view = [this] { return qobject_cast<V*>(m_application->navigator()->activeView()); };
        await(view);
        return *view();
    }
    template <class V>
    V& goTo(const QString& screen)
    {
        Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{screen});
        return shown<V>();
    }
    void signIn()
    {
        Login& login = shown<Login>();
        // The login view becomes active before it takes input, so the open panel is waited for as
        // well.
        await([&] { return login.isPanelOpen() && !login.isProcessing(); });
        login.tiName()->setText("Ann");
        login.tiPassword()->setText("secret");
        login.submitLogin();
        shown<Lobby>();
    }
    /// Whatever the client still holds of the player's choices is overwritten by those of a new player.
    void restartBoth()
    {
        Notifier::notify(NotifConst::COMMAND::LOGOUT);
        server.restart();
        AudioManager::isSound = AudioManager::isVoiceChat = AudioManager::isTileComb = true;
        AudioManager::isTileName = false;
        TileZ::tileStyle = Enum::TileStyle::CLASSIC;
        TileZ::tileTheme = Enum::TileTheme::WOOD;
        // The table outlives the restart. An empty background makes sure that the picture found
        // later has been loaded again.
        table().setBackground({});
        TableBackgroundsSet::instance().loadBg("none", nullptr);
        // Under another name the stores are read from their files again.
        device.storage += "/.";
        signIn();
    }

    static SpaceMobileFlex& table() { return SpaceMobileFlex::getInstance(); }
    // The local struct makes the protected member reachable: its using declaration publishes the
    // name, while the pointer formed from it still belongs to SpaceParts and so can be applied to
    // the table.
    static bool discardsLieInRows()
    {
        struct Parts : SpaceParts {
            using SpaceParts::discards;
        };
        return Discards::TYPES::SEPARATE == (table().*&Parts::discards)->type;
    }
    /// Chinese Official rules lay the discards in rows.
    void sitDown(int gameType = Enum::GameType::CO)
    {
        // The table is shared and keeps its last type. Without the reset a second sitting under
        // the same rules would count as finished before it had begun.
        table().gameTypeId = 0;
        Notifier::need<GameProxy>()->join(0, server.openTable(gameType));
        await([&] { return table().gameTypeId == gameType; });
    }
    bool isInvited()
    {
        server::World& world = server.world();
        const server::User& ann = *world.users.find("Ann");
        // The result is dropped on purpose: this call uses up what is already waiting for Ann, so
        // that only the new announcement can fill the second one.
        world.chats.newFor(ann, server::Chats::Lobby, 0);
        world.announce("invitation");
        return !world.chats.newFor(ann, server::Chats::Lobby, 0)->Private.isEmpty();
    }
    // Counts from zero for each call, so sounds played earlier by the client itself do not matter.
    template <class Play>
    bool isHeard(Play play)
    {
        m_sounds = 0;
        play();
        return m_sounds > 0;
    }

    // Covers both cases with one set of checks. What a new player has switched on is compared with
    // EXPECT_NE, because the choice switches it off: a sound is heard when areMade is false and
    // silent when it is true. What is off at first, such as the names of tiles, is compared with
    // EXPECT_EQ.
    void expectChoicesShow(bool areMade)
    {
        const int woman = Enum::Gender::Female;
        EXPECT_EQ(Res::getValue("UI.Words.Settings"), areMade ? "Настройки" : "Settings");
        EXPECT_NE(isHeard([] { AudioManager::playSound(Audio::Sounds::Main::BALOON); }), areMade);
        EXPECT_NE(isHeard([] { AudioManager::playVoice(woman, 102); }), areMade);
        EXPECT_NE(isHeard([] { AudioManager::playTileComb(woman, "pung"); }), areMade);
        EXPECT_EQ(isHeard([] { AudioManager::playTileName(woman, 11); }), areMade);

        const auto player = Notifier::need<UserProxy>()->playerInfo();
        EXPECT_EQ(player->profile()->country(), areMade ? "FR" : "");
        EXPECT_EQ(player->profile()->genderID(), areMade ? Enum::Gender::Male : woman);
        EXPECT_EQ(player->profile()->isShowEmail(), areMade);
        EXPECT_NE(isInvited(), areMade);
        EXPECT_NE(CoreSettings::GAME.randomDiscardsCommon.value(), areMade);
        EXPECT_NE(CoreSettings::Notifications.guildStatus.value(), areMade);
        EXPECT_EQ(goTo<GamesList>(MEnum::Screen::GAMES_LIST).selectedType(),
                  areMade ? Enum::GameType::TW : Enum::GameType::HK);
        const QImage background(device.dataDir() + "/assets/gameBgs/1/bg" + (areMade ? "4.png" : "1.png"));
        // The picture arrives some time after the choice. The file is scaled in the same way and
        // to the size actually shown, so equal pixels mean the same picture: bg4 when chosen,
        // otherwise bg1.
        EXPECT_TRUE(until([&] {
            const QImage& shown = table().background();
            return !shown.isNull() &&
                   shown == background.scaled(shown.size(), Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        }));

        // Style, sorting, dragging and discards are read only after sitting down, when the choices
        // have reached the table. The default rules are ones under which the choice decides how
        // discards lie.
        sitDown();
        EXPECT_EQ(TileZ::tileStyle, areMade ? Enum::TileStyle::JAPANESE : Enum::TileStyle::CLASSIC);
        EXPECT_EQ(TileZ::tileTheme, areMade ? Enum::TileTheme::MARBLE : Enum::TileTheme::WOOD);
        EXPECT_NE(table().autoSortOn, areMade);
        EXPECT_EQ(table().dragNdropEnabled, areMade);
        EXPECT_NE(discardsLieInRows(), areMade);
    }

    void choose()
    {
        Settings& screen = goTo<Settings>(MEnum::Screen::SETTINGS);
        const QVariantMap settings{{"languageID", Enum::Language::RUSSIAN},
                                   {"ratingID", Enum::GameType::TW},
                                   {"tileStyle", Enum::TileStyle::JAPANESE},
                                   {"tileTheme", Enum::TileTheme::MARBLE},
                                   {"isSound", false},
                                   {"isVoiceChat", false},
                                   {"isTileComb", false},
                                   {"isTileName", true},
                                   {"tileAutoSort", false},
                                   {"isDiscardOnTable", true}};
        // The values are set by name. Qt reports no error for a name that is no declared property
        // but stores it as a dynamic one, so a renamed setting would show up only as a failed
        // check later.
        for (const auto& [name, value] : settings.asKeyValueRange())
            screen.property("settingsData").value<QObject*>()->setProperty(qPrintable(name), value);
        auto* profile = screen.property("profileData").value<QObject*>();
        profile->setProperty("country", "FR");
        profile->setProperty("genderID", Enum::Gender::Male);
        screen.showEmail(true);
        screen.selectBackground(TableBackgroundsSet::BG_TYPE::BG_4);
        screen.tickInvitation(0, false);
        screen.setRandomDiscardsCommon(false);
        screen.setGuildStatus(false);
    }
    void leaveTheSettings()
    {
        shown<Settings>().backKey();
        shown<Lobby>();
        // The lobby alone does not mean that the exchange with the server is over, so a call for
        // the profile is awaited too, and a little time after it.
        await([this] { return server.calls().contains("User.GetProfile"); });
        pass(100);
    }

    // Declared before the client and therefore destroyed after it, so the client never outlives
    // its server.
    SteppedServer server;

private:
    struct Ear : SoundOutput {
        explicit Ear(int& count)
            : count(count)
        {
        }
        void play(const QString&, double) override { ++count; }
        int& count;
    };

    int m_sounds = 0;
    std::unique_ptr<MobileApp> m_application;
};

// Fixes the starting point. Without it, the checks after choose() could pass on values that had
// been there all along.
TEST_F(Preferences, ANewPlayerHasNoneOfThem)
{
    signIn();
    expectChoicesShow(false);
}

// Checked twice: the first time the client may still hold the values itself, the second time they
// can only come from storage or the server.
TEST_F(Preferences, TakeEffectAndOutlastARestart)
{
    signIn();
    choose();
    leaveTheSettings();
    expectChoicesShow(true);
    restartBoth();
    expectChoicesShow(true);
}

TEST_F(Preferences, TheScreenAfterTheSettingsIsBuiltInTheChosenLanguage)
{
    signIn();
    choose();
    Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{MEnum::Screen::COMMUNITY});
    // No time is let pass between leaving the settings and this check, so the language must be
    // switched by the client alone.
    EXPECT_EQ(Res::locale(), "ru_RU") << "before the server has heard of it";
}

// The settings screen is still open when restartBoth() logs out, so the logout itself has to send
// what was chosen.
TEST_F(Preferences, AreSavedByALogoutToo)
{
    signIn();
    choose();
    restartBoth();
    expectChoicesShow(true);
}

TEST_F(Preferences, AreNotLostOnTheWayThroughTheCashier)
{
    signIn();
    choose();
    Notifier::notify(NotifConst::COMMAND::CASHIER_SHOW, {});
    shown<CashierMobile>();
    pass(1000);
    // A fresh answer about the account arrives while the choices are on their way and must not put
    // the old values back.
    Notifier::need<UserProxy>()->getAccount();
    pass(100);
    goTo<Lobby>(MEnum::Screen::LOBBY);
    pass(100);
    expectChoicesShow(true);
}

// The same choice that takes the discards out of their rows under Chinese Official rules must have
// no effect under these.
TEST_F(Preferences, JapaneseRulesKeepTheirRowsOfDiscards)
{
    signIn();
    choose();
    leaveTheSettings();
    sitDown(Enum::GameType::RCR);
    EXPECT_TRUE(discardsLieInRows());
}

}
