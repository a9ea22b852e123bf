/*
 * Checks the lobby screen: the player data it shows, the requests its buttons and menu send, and
 * what happens between the wish to quit and the exit. Each test enters the lobby through its
 * mediator and acts on the returned view. Results are read from `heard`, the fake device, the
 * calls that reached the fake server, and the open alerts. Time passes through step(), so the
 * quitting tests can tell an immediate exit from one that waits for an answer.
 */
#include "lobby/entrance.h"
#include "lobby/entrance/lobbymediator.h"

#include "lobby/entrance/lobby.h"
#include "settings/vocabulary/events.h"

using namespace mj;

namespace {

class LobbyTest : public AtEntrance
{
protected:
    Heard heard{{MConst::NAVIGATION::CHANGE_SCREEN, NotifConst::COMMAND::FRIENDS_AND_CHAT,
                 NotifConst::COMMAND::LOGOUT, NotifConst::COMMAND::GAMES::CHECK_GAME_IN_PROGRESS}};
};

TEST_F(LobbyTest, ShowsThePlayerAndLooksForHisGameOnce)
{
    record->Account->Chips = 1234567;
    record->Account->Coins = 8;
    Lobby* lobby = enter<LobbyMediator, Lobby>();
    EXPECT_EQ(heard.take(), "CHECK_GAME_IN_PROGRESS");
    EXPECT_EQ(lobby->menu().user()["name"], "Ann");
    EXPECT_EQ(lobby->menu().chipsText(), "1,234,567");

    // New user data must reach the lobby that is already open, yet must not set off a second look
    // for a running game. Coins stay at 8 because only the chips were changed.
    record->Account->Chips = 5;
    userDataArrive();
    EXPECT_EQ(lobby->chips(), 5);
    EXPECT_EQ(lobby->coins(), 8);
    EXPECT_EQ(heard.take(), "");

    Notifier::facade().dropMediator(LobbyMediator::NAME);
    record->Account->Chips = 3;
    lobby = enter<LobbyMediator, Lobby>();
    EXPECT_EQ(lobby->chips(), 3) << "what a game has cost";
}

TEST_F(LobbyTest, LeadsToEveryScreen)
{
    expectCaught("wrong dataobject");
    Lobby* lobby = enter<LobbyMediator, Lobby>();
    const struct {
        QString action, screen;
        // The default equals the fallback used when reading the request below, so a row without a
        // mode demands that the request carries none.
        int mode = -1;
    } cases[] = {
        {"GamesSchool", MEnum::Screen::GAMES_LIST, 0}, {"GamesFun", MEnum::Screen::GAMES_LIST, 1},
        {"GamesMy", MEnum::Screen::GAMES_LIST, 3},     {"Tournaments", MEnum::Screen::TOURNAMENTS_LIST},
        {"cashier", MEnum::Screen::CASHIER},           {"communityClicked", MEnum::Screen::COMMUNITY},
    };
    for (const auto& c : cases) {
        device.vibrations.clear();
        heard.take();
        lobby->click(c.action);
        const auto request = heard.body(MConst::NAVIGATION::CHANGE_SCREEN);
        EXPECT_EQ(request.name, c.screen);
        EXPECT_EQ(request.data.toMap().value("mode", -1), c.mode) << qPrintable(c.action);
        EXPECT_EQ(device.vibrations, QList{70});
    }
    heard.take();
    lobby->click("friendsAndChats");
    EXPECT_EQ(heard.take(), "FriendsAndChatCommand");

    lobby->click("something else");
    // The last round of the loop left one vibration, friendsAndChats added the second and the
    // unknown action the third. An unknown action thus still vibrates but sends nothing, while a
    // bare click event without an action does not even vibrate.
    EXPECT_EQ(device.vibrations.size(), 3);
    lobby->dispatch(EventExt(EventExt::CLICK));
    EXPECT_EQ(device.vibrations.size(), 3);
    EXPECT_EQ(heard.take(), "");
}

TEST_F(LobbyTest, TheMenuKnowsNoWayToQuitOnApplesDevices)
{
    Lobby* lobby = enter<LobbyMediator, Lobby>();
    // The Apple round comes first because it expects no alert; the question raised in the other
    // round is left open and would still be found.
    for (const bool isApple : {true, false}) {
        device.version = isApple ? "IOS 16" : "AND 13";
        heard.take();
        lobby->menu().submit("Settings");
        EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, MEnum::Screen::SETTINGS.str());
        lobby->menu().submit("LogOff");
        EXPECT_EQ(alerts(), isApple ? "" : "Do you want to quit?");
    }
}

TEST_F(LobbyTest, AsksOnceBeforeQuitting)
{
    Lobby* lobby = enter<LobbyMediator, Lobby>();
    lobby->backKey();
    lobby->click("LogOff");
    EXPECT_EQ(alerts(), "Do you want to quit?");
    press(ZAlert::NO);
    EXPECT_EQ(alerts(), "");
    EXPECT_FALSE(device.hasExited);

    // An open question must vanish together with the mediator that asked it.
    lobby->backKey();
    Notifier::facade().dropMediator(LobbyMediator::NAME);
    EXPECT_EQ(alerts(), "");

    lobby = enter<LobbyMediator, Lobby>();
    lobby->backKey();
    press(ZAlert::YES);
    EXPECT_TRUE(device.hasExited);
}

TEST_F(LobbyTest, WhoQuitsGivesBackOnlyTheWaitingTableThatHeHasDeclined)
{
    Lobby* lobby = enter<LobbyMediator, Lobby>();
    // The server's answer reads this by reference, so quit() can let a table go from waiting to
    // playing between the first look and the one made on leaving.
    int state = States::Game::WAITING;
    server.on("GameList.GetMyGames",
              [&](const QVariantList&) { return FakeServer::result(QList{table(5, 10, state), table(6)}); });
    server.keepSilent("Game.Join", 1);
    bool isLookLost = false;
    // Lets the game learn its tables while table 5 still waits, then changes the state, slows the
    // server down and quits. The result is "at once" if the exit came before any time had passed,
    // otherwise "left " with the last argument of each Game.Leave call.
    const auto quit = [&](const QSet<int>& declined, int stateByNow, int onTheWayTo = 0) {
        state = States::Game::WAITING;
        game->getMyGames();
        step();
        state = stateByNow;
        LoginState::getInstance().declinedGames = declined;
        server.forgetCalls();
        server.setLatency(700);
        if (isLookLost) server.breakOff("GameList.GetMyGames");
        if (onTheWayTo) game->join(10, onTheWayTo);
        device.hasExited = false;
        lobby->backKey();
        ZAlert::openAlerts().last()->buttonPressed(ZAlert::YES);
        // Has to be read before step(), as any answer takes 700 ms. The 1500 ms that follow leave
        // room for two answers in a row, 1400 ms together.
        const bool isAtOnce = device.hasExited;
        step(1500);
        EXPECT_TRUE(device.hasExited);
        server.setLatency(0);
        QStringList left;
        for (const auto& call : server.calls())
            if (call.name == "Game.Leave") left << call.arguments.last().toString();
        return (isAtOnce ? "at once" : "left " + left.join(' ')).toStdString();
    };
    EXPECT_EQ(quit({}, States::Game::WAITING), "at once") << "he may sit there on another device";
    EXPECT_EQ(quit({5}, States::Game::PLAYING), "left ") << "a computer plays on for him";
    // Table 8 is declined but not among the player's tables, and table 6 is his but not declined,
    // so only 5 is given back.
    EXPECT_EQ(quit({5, 8}, States::Game::WAITING), "left 5");
    EXPECT_EQ(quit({}, States::Game::WAITING, 7), "left 7") << "his joining is still under way";
    isLookLost = true;
    // The list fetched earlier still says that table 5 is waiting, but with the fresh look broken
    // off that is not enough to leave it.
    EXPECT_EQ(quit({5}, States::Game::PLAYING), "left ") << "nobody knows whether the game has begun";
}

TEST_F(LobbyTest, WhoQuitsWhileTheLineIsCutHasHisSettingsSavedIfItSoonComesBack)
{
    Lobby* lobby = enter<LobbyMediator, Lobby>();
    // Both rounds quit with a settings call still unsent. If the line is back after 500 ms, the
    // call goes out and the exit follows by 1500 ms. If it stays cut, the app is still there at
    // 1500 ms but gone at 3000 ms, so a dead line cannot hold the player for long.
    for (const bool comesBack : {true, false}) {
        server.forgetCalls();
        server.cutTheLine();
        user->updateSettings("key", std::make_shared<UserSettingsModel>(std::make_shared<UserSettingsDTO>()));
        device.hasExited = false;
        lobby->backKey();
        press(ZAlert::YES);
        step(500);
        EXPECT_FALSE(device.hasExited);
        server.cutTheLine(!comesBack);
        step(1000);
        EXPECT_EQ(server.count("User.UpdateSettings"), comesBack);
        EXPECT_EQ(device.hasExited, comesBack);
        step(1500);
        EXPECT_TRUE(device.hasExited);
    }
}

TEST_F(LobbyTest, AsksGuestsWhoPlayToRegister)
{
    const std::string prompt = "You are a guest - please register";
    // One win and one draw make two games, too few for the prompt. The loss added below makes
    // three, which is enough, though only for a guest.
    record->Statistics->LastMonthGmWon = 1;
    record->Statistics->LastMonthGmDraw = 1;
    LoginState::getInstance().isGuest = true;
    enter<LobbyMediator, Lobby>();
    EXPECT_EQ(server.count("User.GetInfo"), 2);
    Notifier::notify(NotifConst::COMMAND::GAMES::NO_GAME_IN_PROGRESS);
    EXPECT_EQ(alerts(), "");

    record->Statistics->LastMonthGmLost = 1;
    LoginState::getInstance().isGuest = false;
    userDataArrive();
    EXPECT_EQ(alerts(), "");
    LoginState::getInstance().isGuest = true;
    userDataArrive();
    userDataArrive();
    EXPECT_EQ(alerts(), prompt);
    press(ZAlert::NO);
    userDataArrive();
    EXPECT_EQ(alerts(), "") << "once a visit";

    // Not over the way back to a game that runs.
    user->wasAskedToRegister = false;
    Notifier::facade().dropMediator(LobbyMediator::NAME);
    enter<LobbyMediator, Lobby>();
    userDataArrive();
    EXPECT_EQ(alerts(), "");
    // Holding this object keeps the wish for a table alive; setting it to null further down ends
    // it. The notice that no game is in progress arrives meanwhile and is not repeated, so the
    // lobby has to remember it for the later prompt.
    Wish nextGame = game->wishForTable();
    Notifier::notify(NotifConst::COMMAND::GAMES::NO_GAME_IN_PROGRESS);
    EXPECT_EQ(alerts(), "") << "nor while a table is awaited";
    nextGame = nullptr;
    ZAlert::show("No table.");
    userDataArrive();
    EXPECT_EQ(alerts(), "No table.") << "nor over another notice";
    press(ZAlert::OK);
    userDataArrive();
    EXPECT_EQ(alerts(), prompt);
    // The first yes only leads to a second question. The wish to register is set, and the logout
    // sent, after that one is answered with yes too.
    press(ZAlert::YES);
    // Drops what entering the lobby has sent, so that the logout is found alone.
    heard.take();
    EXPECT_FALSE(LoginState::getInstance().wantsToRegister);
    press(ZAlert::YES);
    EXPECT_TRUE(LoginState::getInstance().wantsToRegister);
    EXPECT_EQ(heard.take(), "LOGOUT");
}

TEST_F(LobbyTest, HasEverythingWithinReach)
{
    checkWays<LobbyMediator, Lobby>({{"GamesSchool", MEnum::Screen::GAMES_LIST},
                                     {"Tournaments", MEnum::Screen::TOURNAMENTS_LIST},
                                     {"cashier", MEnum::Screen::CASHIER},
                                     {"menuSettings", MEnum::Screen::SETTINGS},
                                     {"menuTips", MEnum::Screen::VIEW_TIPS}},
                                    [](const WindowDriver& driver) {
                                        EXPECT_TRUE(driver.click("menuQuit"));
                                        EXPECT_EQ(alerts(), "Do you want to quit?");
                                    });
}

}
