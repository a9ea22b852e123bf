/*
 * Drives the whole client through notifications, the navigation bar, the back key and popups, then
 * checks which screen, popup or panel results. Every client test starts with startToLogin(); those
 * that need an account call signIn() and wait for isSignedIn before they go on. change() sends a
 * screen request, screen() reads the name that the navigation mediator holds, and activeView()
 * gives the object really shown, so the two can be compared. Transitions take simulated time,
 * which pass() and until() let go by. TestPopup keeps its record in a static list that its
 * registration clears.
 */
#include "runningclient.h"

#include "account/cashier/cashiermobile.h"
#include "chat/contacts/friendsandchatbasemediator.h"
#include "chat/contacts/playeractions.h"
#include "chat/panel/friendsandchatui.h"
#include "controls/popups/popupregistry.h"
#include "lobby/entrance/lobby.h"
#include "lobby/entrance/navigationbar.h"
#include "lobby/gameslist/gameslist.h"
#include "lobby/tournaments/tableinfopopup.h"
#include "models/requests/notenoughvo.h"
#include "models/requests/popuprequests.h"
#include "session/chat/chatproxy.h"
#include "session/social/friendsmanager.h"
#include "session/social/onlineplayersmanager.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;
namespace NAVIGATION = MConst::NAVIGATION;
namespace Screens = MEnum::Screen;

namespace {

// The name held by the navigation mediator changes before notify returns, which is why callers may
// compare screen() on the next line. The view itself may follow later and has to be waited for.
void change(const QString& screen, const QVariant& data = {})
{
    Notifier::notify(NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{screen, data});
}

/// A popup that notes what it is given.
class TestPopup : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"test.popup"};
    // Static because the popup is made by the registry and a test has no instance to ask. Both the
    // constructor and the callback for a popup already open append here, so the size counts
    // creations and repeated requests together.
    static inline QVariantList given;

    TestPopup(const QString& name, const QVariant& params)
        : Mediator(name)
    {
        given.append(params);
    }
    static void add(const QString& name)
    {
        // Registering again starts a new count, so a test can use the same name for a second part
        // without seeing the values of the first.
        given.clear();
        // The first callback makes the mediator when none is open. The second gets the parameters
        // of a request that finds it open.
        PopupRegistry::add({name,
                            [name](View*, const QVariant& params) -> std::shared_ptr<Mediator> {
                                return std::make_shared<TestPopup>(name, params);
                            },
                            [](Mediator&, const QVariant& params) { given.append(params); }});
    }
};

}

using Navigation = RunningClient;

TEST_F(Navigation, ShowsOneScreenAtATime)
{
    startToLogin();
    auto& facade = Notifier::facade();
    const QString loginMediator = "net.kelstrom.game.mobile.view.mediator.LoginMediator";
    // A QPointer turns null when its object is deleted, so it tells a view that is merely hidden
    // from one that is gone.
    const QPointer<QObject> first = application->navigator()->activeView();

    change(Screens::LOGIN);
    // Asking for the screen already shown still makes a new view, so the pointer has to change
    // although the name does not.
    ASSERT_TRUE(until([&] { return application->navigator()->activeView() != first; }));
    pass(1000);
    pass(0);
    EXPECT_FALSE(first) << "the screen that was left is still there";
    EXPECT_TRUE(facade.hasMediator(loginMediator));

    // A request without a screen takes the mediator away but leaves the last name in place, hence
    // LOGIN is still reported.
    Notifier::notify(NAVIGATION::CHANGE_SCREEN, {});
    EXPECT_FALSE(facade.hasMediator(loginMediator));
    EXPECT_EQ(screen(), Screens::LOGIN.str());

    // With no screen open the unknown name is simply kept as the current one. Over an open lobby,
    // as in the next test, the lobby's name has to be back after 50 ms.
    change("Mobile.Screen.Nowhere");
    EXPECT_EQ(screen(), "Mobile.Screen.Nowhere");
    change(Screens::GAME);
    EXPECT_EQ(screen(), Screens::GAME.str());
    // After a name without a screen and a GAME request, an ordinary request must still lead to a
    // login that can be used.
    change(Screens::LOGIN);
    EXPECT_TRUE(until([this] { return login(); }));
}

TEST_F(Navigation, AnUnknownScreenLeavesTheCurrentOneUsable)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // Gives null while another view is active, so the same lambda serves as the condition to wait
    // for and as the way to reach the lobby.
    const auto lobby = [this] { return qobject_cast<Lobby*>(application->navigator()->activeView()); };
    ASSERT_TRUE(until(lobby));
    const QPointer<Lobby> shown = lobby();
    change("Mobile.Screen.Nowhere");
    pass(50);
    EXPECT_EQ(screen(), Screens::LOBBY.str());
    // Comparing with the stored pointer proves that the lobby was kept, not built anew. The click
    // after it proves that it still reacts.
    ASSERT_EQ(lobby(), shown);
    shown->click("Settings");
    EXPECT_EQ(screen(), Screens::SETTINGS.str());
}

TEST_F(Navigation, AScreenThatIsAskedForTwiceAtOnceCanBeUsed)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    pass(500);
    // No time passes between the two requests, so the second arrives before the first has had any
    // time to finish.
    change(Screens::LOBBY);
    change(Screens::LOBBY);
    pass(20);
    auto* lobby = qobject_cast<Lobby*>(application->navigator()->activeView());
    ASSERT_TRUE(lobby);
    lobby->click("GamesFun");
    EXPECT_EQ(screen(), Screens::GAMES_LIST.str());
}

TEST_F(Navigation, OnlyOneEditionHasALobby)
{
    startToLogin();
    change(Screens::LOBBY);
    EXPECT_EQ(screen(), Screens::LOBBY.str());
    // The mode travels as the data of the request. It is given here although nobody has signed in.
    change(Screens::GAMES_LIST, QVariantMap{{"mode", Enum::GameMode::School}});
    EXPECT_EQ(screen(), Screens::GAMES_LIST.str());

    // The new path has to be set before signOut(), since it is the start-up following the logout
    // that reads it.
    device.config = device.dataDir() + "/config/home-screen.xml";
    signOut();
    for (const Name wanted : {Screens::LOBBY, Screens::GAMES_LIST}) {
        // Going back to the login gives the second round a meaning: HOME would otherwise still be
        // current from the first one.
        change(Screens::LOGIN);
        change(wanted);
        EXPECT_EQ(screen(), Screens::HOME.str());
    }
}

TEST_F(Navigation, TheBarMarksWhereThePlayerIs)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    const auto* bar = qobject_cast<NavigationBar*>(application->navArea());
    EXPECT_EQ(bar->current(), Screens::LOBBY.str());
    Notifier::notify(NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{Screens::GAMES_LIST});
    // The bar's entry is the screen name with the mode as a suffix. No mode was sent, and the list
    // then opens on "_fun".
    ASSERT_TRUE(until([&] { return bar->current() == Screens::GAMES_LIST + QString("_fun"); }));
    // Switching the mode inside the list sends no screen request from here, yet the bar has to
    // follow at once.
    qobject_cast<GamesList*>(application->navigator()->activeView())->switchMode(Enum::GameMode::School);
    EXPECT_EQ(bar->current(), Screens::GAMES_LIST + QString("_school"));
}

TEST_F(Navigation, AnotherLanguageMakesTheOpenScreenAgain)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    const auto list = [&] { return qobject_cast<GamesList*>(application->navigator()->activeView()); };
    // The two rounds need different languages: after the first the client already speaks French,
    // and the same answer again would give no reason to rebuild the list.
    for (const int mode : {Enum::GameMode::School, Enum::GameMode::MyGames}) {
        change(Screens::GAMES_LIST, QVariantMap{{"mode", mode}});
        ASSERT_TRUE(until([&] { return list() && list()->selectedMode() == mode; }));
        const QPointer<GamesList> before = list();

        // It was chosen on another device.
        user->Settings->LanguageId =
            mode == Enum::GameMode::School ? Enum::Language::FRENCH : Enum::Language::SPANISH;
        // The fake server answers with the shared user record, so this request brings the language
        // set just above into the client.
        Notifier::facade().getProxy<UserProxy>()->getInfo("key of Ann");
        EXPECT_TRUE(until([&] { return list() && list() != before; }));
        // The rebuilt list must open on the mode that the old one showed, otherwise a change of
        // language would throw the player back to another tab.
        EXPECT_EQ(list()->selectedMode(), mode);
    }
}

TEST_F(Navigation, TheBarAsksForScreens)
{
    startToLogin();
    auto* bar = qobject_cast<NavigationBar*>(application->navArea());
    ASSERT_TRUE(bar);
    Notifier::notify(COMMAND::GAMES::EXIT_GAME, {});
    EXPECT_EQ(bar->state(), "lobby");

    Heard heard({NAVIGATION::CHANGE_SCREEN});
    // Turns what the bar asked for into one string: the screen name followed by the mode, if there
    // is one. An empty string means that no request was made. Taking what was heard lets the next
    // choice begin with an empty record.
    const auto choose = [&](const QString& data) {
        bar->pass_click({{"label", "?"}, {"data", data}});
        if (heard.all().isEmpty()) return QString();
        const auto request = heard.body(NAVIGATION::CHANGE_SCREEN);
        heard.take();
        return QString(request.name + request.data.toMap()["mode"].toString());
    };
    EXPECT_EQ(choose(Screens::COMMUNITY), Screens::COMMUNITY.str());
    // The bar turns its suffix into a number: "_school" is sent as mode 0 and "_fun" as mode 1,
    // each with the plain screen name.
    EXPECT_EQ(choose(Screens::GAMES_LIST + QString("_school")), Screens::GAMES_LIST + QString("0"));
    EXPECT_EQ(choose(Screens::GAMES_LIST + QString("_fun")), Screens::GAMES_LIST + QString("1"));
    EXPECT_EQ(choose(Screens::GAME), QString());
}

TEST_F(Navigation, TheBackKeyTakesWhatLiesOnTopAndThenLeavesTheScreen)
{
    startToLogin();
    ZAlert::show("wrong password");
    // The alert lies on top, so the key closes it and goes no further: the client must not exit.
    application->backKeyPressed();
    EXPECT_TRUE(alerts().isEmpty());
    EXPECT_FALSE(device.hasExited) << "over an error";

    signIn();
    ASSERT_TRUE(until(isSignedIn));
    for (const Name& from : {Screens::SETTINGS, Screens::CASHIER, Screens::VIEW_TIPS, Screens::COMMUNITY,
                             Screens::TOURNAMENTS_LIST, Screens::GAMES_LIST}) {
        change(from);
        // The screen gets time to finish opening before the key is pressed, and the lobby gets the
        // same before the next request.
        pass(500);
        application->backKeyPressed();
        EXPECT_EQ(screen(), Screens::LOBBY.str()) << qPrintable(from.str());
        pass(500);
    }

    Notifier::notify(COMMAND::FRIENDS_AND_CHAT, "show");
    // Three presses in a row are traced here: the first hides the contacts, the second brings up
    // one alert asking to quit, and the third only closes that alert, so the client runs on.
    application->backKeyPressed();
    EXPECT_FALSE(Notifier::facade().getMediator<FriendsAndChatBaseMediator>()->isShownUI());
    EXPECT_TRUE(alerts().isEmpty()) << "it doesn't ask to quit over the chat";
    application->backKeyPressed();
    EXPECT_EQ(alerts().size(), 1);
    application->backKeyPressed();
    EXPECT_TRUE(alerts().isEmpty());
    EXPECT_FALSE(device.hasExited);
}

TEST_F(Navigation, TheContactsEndWithTheScreenThatTheyCover)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    const auto contacts = Notifier::facade().getMediator<FriendsAndChatBaseMediator>();
    contacts->showUI();
    // The view is added directly, without a change of screen, so it is the added view itself that
    // has to close the contacts.
    Notifier::notify(NAVIGATION::ADD_VIEW, viewFactory<ViewExt>()); // as a table does
    EXPECT_FALSE(contacts->isShownUI());
}

TEST_F(Navigation, APopupOpensOnce)
{
    startToLogin();
    auto& facade = Notifier::facade();
    const PopupRequest body{.med = TestPopup::NAME, .params = 1};
    TestPopup::add(TestPopup::NAME);
    Notifier::notify(COMMAND::SHOW_POPUP, body);
    // The second request finds the popup open and is dropped: 2 reaches neither callback, so the
    // list stays at 1. A request by name behaves differently, see below.
    Notifier::notify(COMMAND::SHOW_POPUP, {.med = TestPopup::NAME, .params = 2});
    EXPECT_EQ(TestPopup::given, QVariantList{1});
    Notifier::notify(COMMAND::REMOVE_POPUP, body);
    EXPECT_FALSE(facade.hasMediator(TestPopup::NAME));

    // By name: over a host, and brought forward when it is open.
    TestPopup::add(TestPopup::NAME);
    // The empty body names no view component to lie over, so nothing is made and the list stays
    // empty.
    Notifier::notify(COMMAND::SHOW_POPUP_BY_NAME, {}, TestPopup::NAME);
    EXPECT_TRUE(TestPopup::given.isEmpty()) << "there is no host";
    const NamedPopupRequest overHost{.viewComponent = application.get()};
    for (int i = 0; i < 2; ++i)
        Notifier::notify(COMMAND::SHOW_POPUP_BY_NAME, overHost, TestPopup::NAME);
    // One entry comes from the constructor in the first round and one from the callback for an
    // open popup in the second. A single popup exists all the time.
    EXPECT_EQ(TestPopup::given.size(), 2);
    Notifier::notify(COMMAND::REMOVE_POPUP_BY_NAME, {}, TestPopup::NAME);
    EXPECT_FALSE(facade.hasMediator(TestPopup::NAME));

    // The expected error has to be announced before the request that raises it.
    expectCaught("there is no popup");
    Notifier::notify(COMMAND::SHOW_POPUP_BY_NAME, {.data = 12}, Popups::GUILD_INFO);
    EXPECT_FALSE(facade.hasMediator(Popups::GUILD_INFO));
}

TEST_F(Navigation, TheCashierOpensInTwoWaysAndAgainAfterEach)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    // Each look lets 500 ms pass first, so an opening or closing cashier has settled before the
    // active view is judged.
    const auto cashier = [this] {
        pass(500);
        return qobject_cast<CashierMobile*>(application->navigator()->activeView());
    };
    const auto show = [&](const char* page) {
        Notifier::notify(COMMAND::CASHIER_SHOW, {.subTab = page});
        // Page 0 stands for no cashier being the active view, so a failed opening shows up as a
        // wrong number, not as a crash.
        return cashier() ? cashier()->selectedPage() : 0;
    };
    const auto leave = [&] {
        ASSERT_TRUE(cashier());
        cashier()->act(CashierMobile::BACK);
        // Looking again also lets the time for closing pass, so the two checks below see the final
        // state.
        EXPECT_FALSE(cashier());
        EXPECT_EQ(screen(), Screens::LOBBY.str());
        EXPECT_FALSE(Notifier::facade().hasMediator(PopupMediators::CASHIER));
    };
    // The second round shows that neither way of opening leaves anything behind that blocks the
    // other.
    for (int round = 0; round < 2; ++round) {
        change(Screens::CASHIER);
        EXPECT_EQ(show("406"), 406) << "an open cashier turns to the page";
        // An empty page name keeps the page that is open: 406 stays 406.
        EXPECT_EQ(show(""), 406);
        leave();

        change(Screens::GAMES_LIST);
        EXPECT_EQ(show("410"), 410);
        EXPECT_EQ(show("406"), 406);
        // Opened by CASHIER_SHOW, the cashier is the active view but not the current screen, so
        // the name of the list remains. Leaving it still ends in the lobby.
        EXPECT_EQ(screen(), Screens::GAMES_LIST.str());
        // The list beneath has lost its view, and its timers go on.
        pass(60000);
        leave();
    }
}

TEST_F(Navigation, ContactsAreShownHiddenAndToggled)
{
    startToLogin();
    // Sent before anybody has signed in. The client has to get over it and sign in normally
    // afterwards.
    Notifier::notify(COMMAND::FRIENDS_AND_CHAT, {});
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    const auto panel = Notifier::facade().getMediator<FriendsAndChatBaseMediator>();
    ASSERT_TRUE(panel);
    // The order matters, as each wish starts from the state left by the one before. An empty wish
    // toggles: hidden becomes shown, "display" leaves it shown, and the next empty one hides it.
    // The final "hide" meets a panel already hidden and must not show it.
    const std::pair<const char*, bool> wishes[] = {{"", true},     {"display", true}, {"", false},
                                                   {"show", true}, {"remove", false}, {"hide", false}};
    for (const auto& [wish, isShown] : wishes) {
        Notifier::notify(COMMAND::FRIENDS_AND_CHAT, wish);
        EXPECT_EQ(panel->isShownUI(), isShown) << wish;
    }
}

TEST_F(Navigation, TheFirstLobbyAlreadyTellsWhatWaitsToBeRead)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    pass(500);
    // The count is set on the proxy alone. The lobby made by the sign-in has to be listening
    // already, without being opened a second time.
    Notifier::need<ChatProxy>()->setUnreadCount(2);
    EXPECT_EQ(qobject_cast<Lobby*>(application->navigator()->activeView())->unreadCount(), 2);
}

TEST_F(Navigation, AFriendsTableIsShownAndCanBeWatched)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isSignedIn));
    pass(500);
    const auto record = std::make_shared<FriendDTO>();
    record->Id = 7;
    record->Name = "Bob";
    FriendsManager::instance().setFriendsList({std::make_shared<FriendModel>(record)});
    const auto online = std::make_shared<OnlineUserDTO>();
    online->UserId = 7;
    // The state carries the room, the game and the name of the table. They match RoomId 5, GameId
    // 17 and the name in the record below, and UserId 7 ties the player to the friend Bob.
    online->State = "P#5#17#East Wind";
    OnlinePlayersManager::instance().setPlayersList({online});
    const auto table = std::make_shared<OnlineGameDTO>();
    table->RoomId = 5;
    table->GameId = 17;
    table->Name = "East Wind";
    table->StateId = States::Game::PLAYING;
    table->Spectators = true;
    server.on("Game.GetSettings", [&](const QVariantList&) { return FakeServer::result(RecordPtr(table)); });

    // Takes the player's way: show the contacts, open the menu of friend 7, choose the entry for
    // the game. Where no menu or no popup has opened, value(0) gives null and so does the cast, so
    // the result is null.
    const auto open = [&]() -> TableInfoPopup* {
        Notifier::notify(COMMAND::FRIENDS_AND_CHAT, "show");
        Notifier::facade().getMediator<FriendsAndChatBaseMediator>()->gui()->menuClicked(7, 0, 0);
        auto* menu = dynamic_cast<FloatingMenu*>(MApplication::openPopups().value(0));
        for (int i = 0; menu && i < menu->items().size(); ++i)
            if (menu->items()[i].data == PlayerActions::GAME_INFO.str()) menu->choose(i);
        step(50);
        return dynamic_cast<TableInfoPopup*>(MApplication::openPopups().value(0));
    };
    TableInfoPopup* popup = open();
    ASSERT_TRUE(popup);
    // The popup is open before its table has been loaded. Letting events run brings the server's
    // answer in.
    pass(0);
    EXPECT_EQ(popup->title(), "East Wind");
    EXPECT_TRUE(popup->isWatch());
    popup->choose(TableInfoPopup::WATCH);
    pass(0);
    EXPECT_EQ(server.count("Game.Watch"), 1);
    EXPECT_FALSE(Notifier::facade().hasMediator(PopupMediators::TABLE_INFO));
    // The last check compares the whole list of alerts, so whatever is open by now must go first.
    ZAlert::removeAll();

    server.breakOff("Game.GetSettings");
    open();
    pass(0);
    EXPECT_FALSE(Notifier::facade().hasMediator(PopupMediators::TABLE_INFO));
    // alerts() puts a bar between title and message, so the leading bar stands for an empty title.
    EXPECT_EQ(alerts(), QStringList('|' + Res::getValue("Failed.Table")));
}

#include "navigation_test.moc"
