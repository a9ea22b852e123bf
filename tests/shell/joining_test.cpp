/*
 * Checks how a player comes to a table, leaves it, and finds the way back after a lost seat or an
 * ended session. The first test calls chooseTable directly; the others run a whole client against
 * a scripted server. They lay down the server's answers, send a notification as a view would, let
 * time pass, and then look at the calls the server counted, the notifications heard, the screen,
 * the open popups and the alerts. The order matters: an answer needed during sign-in has to be
 * laid down before it, and a count covers just the calls since they were last forgotten.
 */
#include "runningclient.h"

#include "controls/popups/bubbletip.h"
#include "controls/screens/gamecontrollers.h"
#include "lobby/gameslist/gameslist.h"
#include "lobby/popups/returntogame.h"
#include "lobby/tournaments/tableinfopopup.h"
#include "models/requests/gamerequests.h"
#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "remote/records/tournamenttakeseatinfodto.h"
#include "session/game/gameproxy.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/loginstate.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"
#include "shell/games/tablechoice.h"
#include "table/tiles/texturepack.h"

#include <QScopeGuard>

using namespace mj;

namespace COMMAND = NotifConst::COMMAND;
namespace GAMES = NotifConst::COMMAND::GAMES;
namespace ERRORS = NotifConst::ERRORS;
namespace Screens = MEnum::Screen;
using namespace Enum::GameType;
using namespace States::Game;

namespace {

using Table = std::shared_ptr<OnlineGameDTO>;

// Seats are taken in the order East, South, West, North by the ids 100, 101 and so on: with 3
// players East to West are taken and North is free. More than 4 players would run past the end of
// the seats. The room is 7, the same as in the requests below, and a tourId of 0 means a table
// outside tournaments.
Table table(int id, const QString& name, int players, int type = RCR, int state = WAITING, int tourId = 0)
{
    const auto table = std::make_shared<OnlineGameDTO>();
    table->RoomId = 7;
    table->GameId = id;
    table->Name = name;
    table->GameTypeId = type;
    table->StateId = state;
    table->TourId = tourId;
    int* const seats[] = {&table->EastId, &table->SouthId, &table->WestId, &table->NorthId};
    for (int i = 0; i < players; ++i)
        *seats[i] = 100 + i;
    return table;
}

// Each row lists tables and the id that must be chosen. More players win over the preferred name:
// "European" with 2 loses to "Ari Ari" with 3, and the name decides between equals. Where a table
// is full depends on the type: 2 players for AS, 3 for SM, 4 for HK. Playing again goes by the
// name instead, so "b" finds table 2 although its type, state and tournament differ from the wish,
// but a full table is passed over even then.
TEST(TableChoice, FollowsTheRulesOfEachVariant)
{
    const struct {
        int type;
        QString again;
        QList<Table> tables;
        int chosen; ///< 0 for none
    } cases[] = {
        {RCR, "", {table(1, "Ari Ari", 3), table(2, "European", 3)}, 2},
        {RCR, "", {table(1, "European", 3), table(2, "Ari Ari", 3)}, 1},
        {RCR, "", {table(1, "European", 2), table(2, "Ari Ari", 3)}, 2},
        {JM, "", {table(1, "European", 3), table(2, "European", 3)}, 2},
        {JM, "", {table(1, "Ari Ari", 3), table(2, "Ari Ari", 3)}, 1},
        {RCR, "", {table(1, "European", 1, RCR, READYTOSTART), table(2, "European", 1, RCR, EMPTY, 5)}, 0},
        {RCR, "", {table(1, "Jade Garden", 3)}, 0},
        {AS, "", {table(1, "a", 0, AS), table(2, "b", 1, AS), table(3, "c", 1, AS), table(4, "d", 2, AS)}, 2},
        {HK, "", {table(1, "a", 2, HK), table(2, "b", 3, CO), table(3, "c", 3, HK), table(4, "d", 3, HK)}, 3},
        {HK, "", {table(1, "a", 4, HK), table(2, "b", 1, HK, PLAYING)}, 0},
        {SM, "", {table(1, "a", 3, SM), table(2, "b", 0, SM, EMPTY)}, 2},
        {HK, "b", {table(1, "b", 2, HK), table(2, "b", 2, CO, PLAYING, 9), table(3, "c", 3, HK)}, 2},
        {AS, "b", {table(1, "b", 2, AS)}, 0},
    };
    for (const auto& c : cases) {
        PlayGameVO wish;
        wish.gameTypeId = c.type;
        wish.playAgain.name = c.again;
        QList<std::shared_ptr<OnlineGameModel>> models;
        for (const Table& table : c.tables)
            models << std::make_shared<OnlineGameModel>(table);
        // No choice is a null pointer and is compared as 0, so no table in the rows may have the
        // id 0.
        const auto chosen = chooseTable(wish, models);
        EXPECT_EQ(chosen ? chosen->gameID() : 0, c.chosen) << "case " << &c - cases;
    }
}

// A game controller that merely counts how often it is built. Tests register it for a game type,
// so that a table of this type can be entered without the real game, and ask for it by its name to
// learn whether the table is still open.
class TestController : public Mediator
{
public:
    static constexpr Name NAME{u"test.controller"};
    explicit TestController(QObject* view)
        : Mediator(NAME, view)
    {
        ++started;
    }
    static inline int started = 0;
};

class Joining : public RunningClient
{
protected:
    // The counter is static and outlives a test, so it starts again from 0 here.
    Joining() { TestController::started = 0; }

    // Signs in with 100 chips, the balance from which the fee tests reckon. The 500 ms let the
    // calls that follow a sign-in run out, and forgetting them makes the counts in a test start at
    // 0.
    void enterLobby()
    {
        user->Account->Chips = 100;
        startToLogin();
        signIn();
        ASSERT_TRUE(until([] { return isSignedIn(); }));
        pass(500);
        server.forgetCalls();
    }
    static GameProxy& games() { return *Notifier::facade().getProxy<GameProxy>(); }
    // A tourId other than 0 turns the join into a request for a tournament seat, which reaches the
    // server as Tournament.TakeSeat instead of Game.Join.
    static SendLVOPtr request(int fee, int tourId = 0, int gameId = 3)
    {
        const auto request = std::make_shared<SendLVO>();
        request->roomId = 7;
        request->gameId = gameId;
        request->tourId = tourId;
        request->entryFee = fee;
        return request;
    }
    // Sends the request and returns without waiting for the answer, so the caller has to let time
    // pass before it looks at the outcome. Counts taken afterwards cover this join alone.
    void join(const SendLVOPtr& request)
    {
        step(); // the join before is answered
        server.forgetCalls();
        Notifier::notify(COMMAND::JOIN_GAME, request);
    }
    static void play(int type, int mode = Enum::GameMode::Fun)
    {
        PlayGameVO wish;
        wish.gameTypeId = type;
        wish.gameMode = mode;
        Notifier::notify(GAMES::PLAY_A_GAME, wish);
        pass(20);
    }
};

// The server grants the seat first, and only on entering does the client find that it cannot show
// this type of game. By then he sits there for the others, so the seat has to be given back with
// exactly one Game.Leave and his status set anew.
TEST_F(Joining, TurnsBackAtATableThatCannotBeShown)
{
    enterLobby();
    server.on("Game.Join",
              [](const QVariantList&) { return FakeServer::result(RecordPtr(table(3, "Two", 1, AS))); });
    Heard heard{{ERRORS::ERROR}};
    join(request(0));
    ASSERT_TRUE(until([] { return !ZAlert::openAlerts().isEmpty(); }));

    EXPECT_EQ(heard.body(ERRORS::ERROR).message(), "EnterGameCommand: Unknown GameType gTypeId=31");
    EXPECT_EQ(server.count("Game.Leave"), 1);
    EXPECT_EQ(screen(), Screens::GAMES_LIST.str());
    EXPECT_TRUE(application->bgVisible());
    // Had he been sent away too early, the bar would be gone and others would see him at the table.
    EXPECT_EQ(application->navArea()->state(), "lobby");
    pass(50);
    QVariant status;
    // Several status updates may have gone out. The loop keeps the second argument of the last
    // one, as this is what the others go on seeing.
    for (const auto& call : server.calls())
        if (call.name == "OnlineUser.UpdateOnlineStatus") status = call.arguments.value(1);
    EXPECT_EQ(status, "F###");
    EXPECT_TRUE(qobject_cast<GamesList*>(application->navigator()->activeView()));
    EXPECT_EQ(server.count("GameList.GetGames"), 1);
}

TEST_F(Joining, KeepsHisPlaceInATournamentWhoseTableCannotBeShown)
{
    enterLobby();
    // The answer wraps the table together with its tournament, so both are filled in. The table is
    // again of a type that cannot be shown, but here the failure must not cost him the seat: he is
    // led to the list of tournaments and no leave is sent.
    server.on("Tournament.TakeSeat", [](const QVariantList&) {
        const auto seat = std::make_shared<TournamentTakeSeatInfoDTO>();
        seat->Game = table(3, "Two", 1, AS);
        seat->Game->TourId = 5;
        seat->Tournament = std::make_shared<TournamentDTO>();
        return FakeServer::result(seat);
    });
    join(request(0, 5));
    ASSERT_TRUE(until([] { return !ZAlert::openAlerts().isEmpty(); }));
    EXPECT_EQ(screen(), Screens::TOURNAMENTS_LIST.str());
    EXPECT_EQ(server.count("Tournament.Leave"), 0);
}

TEST_F(Joining, EntersATableAndLeavesItForItsList)
{
    enterLobby();
    Notifier::notify(GAMES::EXIT_GAME, {});
    EXPECT_EQ(screen(), Screens::LOBBY.str()) << "there was no table to leave";

    GameControllers::add<TestController>(HK, "HK");
    // Putting the joined game in place by hand allows ENTER_GAME without a join that the server
    // would have to answer.
    games()._joinedGame = std::make_shared<OnlineGameModel>(table(3, "a", 1, HK));
    // Entering a second time must build a new controller and not keep the one from the table
    // before, hence a count of 2.
    for (int i = 0; i < 2; ++i)
        Notifier::notify(GAMES::ENTER_GAME, nullptr);
    EXPECT_EQ(TestController::started, 2);
    EXPECT_EQ(screen(), Screens::GAME.str());
    EXPECT_FALSE(application->bgVisible());
    // GAME_ONLY takes the controller away but stays on the game screen, so the backdrop must
    // remain hidden. The exits below, without it, also change the screen.
    Notifier::notify(GAMES::EXIT_GAME, GAMES::GAME_ONLY);
    EXPECT_FALSE(Notifier::facade().hasMediator(TestController::NAME));
    EXPECT_EQ(screen(), Screens::GAME.str());
    EXPECT_FALSE(application->bgVisible());

    // What kind of table he leaves decides the list he comes to. A tournament goes first, whatever
    // the other fields say. Practice level 5 gives mode 0 even for money, while level 6 does not
    // matter: with money it gives mode 2, without it mode 1, the same as level 0. A mode of 0 may
    // also mean that the data names none, because the lookup falls back to 0.
    const struct {
        int tourId, practiceLevel;
        bool isMoney;
        QString screen;
        int mode;
    } cases[] = {
        {5, 1, true, Screens::TOURNAMENTS_LIST, 0}, {0, 5, true, Screens::GAMES_LIST, 0},
        {0, 6, true, Screens::GAMES_LIST, 2},       {0, 6, false, Screens::GAMES_LIST, 1},
        {0, 0, false, Screens::GAMES_LIST, 1},
    };
    Heard heard{{MConst::NAVIGATION::CHANGE_SCREEN}};
    for (const auto& c : cases) {
        const Table left = table(3, "a", 1, HK, WAITING, c.tourId);
        left->PracticeLevel = c.practiceLevel;
        left->IsMoney = c.isMoney;
        games()._joinedGame = std::make_shared<OnlineGameModel>(left);
        Notifier::notify(GAMES::EXIT_GAME, {});
        const auto wish = heard.body(MConst::NAVIGATION::CHANGE_SCREEN);
        EXPECT_EQ(wish.name, c.screen);
        EXPECT_EQ(wish.data.toMap().value("mode", 0), c.mode);
    }
    EXPECT_TRUE(application->bgVisible());
}

// Stage and backdrop take turns: at the table the stage is visible and the backdrop is not, and
// after leaving it is the other way round. This is tried for three ways out, so that none of them
// has to remember the backdrop by itself.
TEST_F(Joining, TheBackdropFollowsTheScreenWhateverWayLedThere)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"play again", [] { Notifier::notify(GAMES::PLAY_AGAIN, PlayGameVO()); }},
        {"exit", [] { Notifier::notify(GAMES::EXIT_GAME, {}); }},
        {"navigation", [] { Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, {Screens::COMMUNITY}); }},
    };
    for (const auto& [name, leave] : ways) {
        games()._joinedGame = std::make_shared<OnlineGameModel>(table(3, "a", 1, HK));
        Notifier::notify(GAMES::ENTER_GAME, nullptr);
        EXPECT_FALSE(application->bgVisible()) << name;
        EXPECT_TRUE(qobject_cast<View*>(application->stage())->isVisible()) << name;
        // A replay that got its answer could bring him to a new table and hide the backdrop again
        // before it is looked at.
        server.keepSilent("Game.PlayAgain", 1);
        leave();
        pass(500);
        EXPECT_TRUE(application->bgVisible()) << name;
        EXPECT_FALSE(qobject_cast<View*>(application->stage())->isVisible()) << name;
    }
}

// A refused join for table 4 must change nothing about table 3: screen and controller stay, and no
// leave goes out. The seat is given back when he really goes, once by the exit and once by the
// logout.
TEST_F(Joining, WhoLeavesTheWaitingRoomGivesHisSeatBackAndARefusalLeavesHimThere)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    const Table first = table(3, "a", 1, HK);
    server.on("Game.Join", [&](const QVariantList&) { return FakeServer::result(RecordPtr(first)); });
    join(request(0));
    pass(20);
    ASSERT_EQ(screen(), Screens::GAME.str());

    server.on("Game.Join", [](const QVariantList&) { return FakeServer::error(1500); });
    join(request(0, 0, 4));
    pass(20);
    EXPECT_EQ(screen(), Screens::GAME.str());
    EXPECT_TRUE(Notifier::facade().hasMediator(TestController::NAME));
    EXPECT_EQ(server.count("Game.Leave"), 0);

    Notifier::notify(GAMES::EXIT_GAME, {});
    pass(20);
    EXPECT_EQ(server.count("Game.Leave"), 1);

    server.on("Game.Join", [&](const QVariantList&) { return FakeServer::result(RecordPtr(first)); });
    join(request(0));
    pass(20);
    signOut();
    // The join before has set the counts back to 0, so this one leave comes from the logout.
    EXPECT_EQ(server.count("Game.Leave"), 1);
}

TEST_F(Joining, TurnsBackWithoutTiles)
{
    enterLobby();
    TexturePack::initTextures();
    // The variable belongs to the whole process, so the guard puts it back however the test ends.
    // The two textures have to be emptied as well, or those already loaded would serve and the
    // wrong path would never be noticed.
    const QByteArray data = qgetenv("MAHJONG_DATA");
    const auto restore = qScopeGuard([&] { qputenv("MAHJONG_DATA", data); });
    qputenv("MAHJONG_DATA", "/nowhere");
    TexturePack::fAtlas = {};
    TexturePack::atfTexture = {};

    GameControllers::add<TestController>(HK, "HK");
    games()._joinedGame = std::make_shared<OnlineGameModel>(table(3, "a", 1, HK));
    Notifier::notify(GAMES::ENTER_GAME, nullptr);
    pass(20);
    EXPECT_FALSE(Notifier::facade().hasMediator(TestController::NAME));
    EXPECT_EQ(screen(), Screens::GAMES_LIST.str());
    EXPECT_EQ(alerts(), QStringList("|" + Res::getValue("Lobby.Dialog.NoTiles.Text")));
}

// The chips are taken from the server's record only, so the client learns of it just by fetching
// the account. Each of the three occasions has to cause that: 100 becomes 90, 80 and then 70.
TEST_F(Joining, KnowsWhatAGameAndARegistrationHaveCost)
{
    enterLobby();
    games()._joinedGame = std::make_shared<OnlineGameModel>(table(3, "a", 1, HK));
    const std::function<void()> costs[] = {
        [] { Notifier::notify(GAMES::EXIT_GAME, {}); },
        [] { Notifier::notify(COMMAND::TOURNAMENTS::REGISTER_FOR_TOUR_SUCCESS, nullptr); },
        [] { Notifier::notify(COMMAND::TOURNAMENTS::UNREGISTER_FOR_TOUR_SUCCESS, nullptr); },
    };
    for (const auto& spend : costs) {
        user->Account->Chips -= 10;
        spend();
        pass(20);
        EXPECT_EQ(Notifier::need<UserProxy>()->playerInfo()->account()->chips(), user->Account->Chips);
    }
    // This join shows that the new balance is used: 40 is more than half of 70, so he is asked.
    // With the old 100 it would be below half and go through without a question.
    join(request(40));
    EXPECT_TRUE(Notifier::facade().hasMediator(PopupMediators::JOIN_CONFIRMATION)) << "40 of 70";
}

// With 100 chips the question comes from half the balance up to just below the whole: 50 and 99
// ask, 49 and 100 do not. His own table and one for money are left out of it, even at 50.
TEST_F(Joining, AsksBeforeAHighFee)
{
    enterLobby();
    // Either the question opens or the call goes out, never both, so the count must be 1 without a
    // question and 0 with one. The popup is dropped afterwards, or the next wish would find it
    // still there and count as asked.
    const auto asks = [this](const SendLVOPtr& wish) {
        join(wish);
        const bool asked = Notifier::facade().hasMediator(PopupMediators::JOIN_CONFIRMATION);
        Notifier::facade().dropMediator(PopupMediators::JOIN_CONFIRMATION);
        EXPECT_EQ(server.count("Game.Join"), !asked);
        return asked;
    };
    EXPECT_TRUE(asks(request(50)));
    EXPECT_TRUE(asks(request(99)));
    EXPECT_FALSE(asks(request(49)));
    EXPECT_FALSE(asks(request(100)));
    const auto own = request(50), money = request(50);
    own->isMyGame = money->isMoney = true;
    EXPECT_FALSE(asks(own));
    EXPECT_FALSE(asks(money));

    // With play for fun only, a table for money is refused by the client itself: he reads why in a
    // bubble and the server hears nothing.
    PartnerSettings::getInstance().initCash(Enum::CashSettings::ONLY_FUN);
    join(money);
    EXPECT_TRUE(server.calls().isEmpty());
    EXPECT_EQ(BubbleTip::shown().value(0)->property("message"), "You cannot join this game [Code: 60]");
    server.breakOff("Tournament.TakeSeat");
    join(request(0, 5));
    EXPECT_EQ(server.count("Tournament.TakeSeat"), 1);
    expectCaught("the tournament join is refused");
    // A tournament request with game id 0 names no table to sit at, so nothing is sent.
    join(request(0, 5, 0));
    EXPECT_TRUE(server.calls().isEmpty());
}

// A join that follows a refresh of the account waits for the balance. In the first round the
// server has 60 left, so a fee of 40 is over half and he is asked, which the old 100 would not
// have caused. In the second round the fetch fails, the client still reckons with 60, and a fee of
// 20 goes through.
TEST_F(Joining, ReckonsAFeeWithTheBalanceThatIsBeingFetched)
{
    enterLobby();
    for (const bool isAnswered : {true, false}) {
        user->Account->Chips -= 40;
        if (!isAnswered) server.breakOff("User.GetAccount");
        Notifier::notify(COMMAND::REFRESH_ACCOUNT);
        // Sent directly and not through join, whose step would let the balance arrive first and
        // leave nothing to wait for.
        Notifier::notify(COMMAND::JOIN_GAME, request(isAnswered ? 40 : 20));
        EXPECT_EQ(server.count("Game.Join"), 0);
        EXPECT_TRUE(Ui::instance().tableAwaited());
        pass(0);
        EXPECT_EQ(Notifier::facade().hasMediator(PopupMediators::JOIN_CONFIRMATION), isAnswered);
        EXPECT_EQ(server.count("Game.Join"), !isAnswered) << "it goes by what is known";
        Notifier::facade().dropMediator(PopupMediators::JOIN_CONFIRMATION);
    }
    // Now the balance never comes. Two joins are waiting, nothing has gone out after 1900 ms, and
    // 200 ms later there is a single Game.Join: the wait has an end, and the two requests do not
    // both reach the server.
    server.keepSilent("User.GetAccount", 1);
    Notifier::notify(COMMAND::REFRESH_ACCOUNT);
    join(request(0, 0, 4));
    join(request(5));
    pass(1900);
    EXPECT_EQ(server.count("Game.Join"), 0);
    pass(200);
    EXPECT_EQ(server.count("Game.Join"), 1) << "nobody waits for a late answer";
}

TEST_F(Joining, ARequestToPlayAgainReplaysTheTable)
{
    enterLobby();
    Heard heard{{GAMES::PLAY_AGAIN}};
    server.breakOff("Game.PlayAgain");
    const auto again = request(0);
    // The flag turns the join into a PLAY_AGAIN with the room and game of the request. A plain
    // Game.Join must not go out beside it.
    again->playAgaing = true;
    join(again);
    EXPECT_EQ(heard.body(GAMES::PLAY_AGAIN).playAgain.toString(),
              "[PlayAgainData]: roomId=7, gameId=3, name=null");
    EXPECT_EQ(server.count("Game.Join"), 0);
}

TEST_F(Joining, WhoCannotAffordToPlayAgainReadsSoOnTheNextScreen)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    games()._joinedGame = std::make_shared<OnlineGameModel>(table(3, "Two", 1, HK));
    Notifier::notify(GAMES::ENTER_GAME, nullptr);
    server.on("Game.Replay", [](const QVariantList&) { return FakeServer::error(1316, "no chips"); });
    // The three values are game, room and name, the same as those of the table he sits at. The
    // server refuses the replay with 1316 while he is already on his way out, so the popup about
    // the chips has to outlast the change of screen.
    Notifier::notify(GAMES::PLAY_AGAIN, {HK, Enum::GameMode::Fun, {3, 7, "Two"}});
    // On its own this exit would leave him on the game screen, as an earlier test shows. It is the
    // refusal that has to lead him off it.
    Notifier::notify(GAMES::EXIT_GAME, GAMES::GAME_ONLY);
    pass(1000);
    EXPECT_NE(screen(), Screens::GAME.str());
    EXPECT_TRUE(Notifier::facade().hasMediator(PopupMediators::NOT_ENOUGH));
}

TEST_F(Joining, FindsATableOrSaysThatThereIsNone)
{
    enterLobby();
    // The second table has as many players, but it is already playing, so the search must come to
    // table 1.
    QList<Table> tables{table(1, "a", 3, HK), table(2, "b", 3, HK, PLAYING)};
    server.on("GameList.GetGames", [&](const QVariantList&) { return FakeServer::result(tables); });
    Heard heard{{COMMAND::JOIN_GAME, GAMES::PLAY_AGAIN, ERRORS::EXCEPTION}};
    play(HK);
    EXPECT_EQ(heard.body(COMMAND::JOIN_GAME)->gameId, 1);
    // Taking the names also empties the list, so the next check sees only what came after it.
    EXPECT_EQ(heard.take(), "JOIN_GAME");
    server.breakOff("GameList.GetGames");
    play(HK);
    EXPECT_EQ(heard.take(), "Exception");
    EXPECT_EQ(alerts().last(), '|' + Res::getValue("Error.10707"));
    // The list is answered again and holds no TW table. He reads a different text than after the
    // broken line, though both end in the same kind of notification.
    play(TW);
    EXPECT_EQ(heard.take(), "Exception");
    EXPECT_EQ(alerts().last(), "|We couldn’t find a table for you right now. Please try again in a moment.");

    server.forgetCalls();
    expectCaught("carries QVariantMap");
    // The payload has the wrong type, so the command is caught before it fetches a list. The count
    // of 0 below covers this and the school game.
    Notifier::notifyByName(GAMES::PLAY_A_GAME, QVariantMap{{"gameTypeId", RCR}});
    // In school mode there is nothing to search for: the wish becomes a PLAY_AGAIN and reaches the
    // server as Game.Replay.
    play(HK, Enum::GameMode::School);
    EXPECT_EQ(server.count("GameList.GetGames"), 0);
    EXPECT_EQ(heard.take(), "PLAY_AGAIN");
    EXPECT_EQ(server.count("Game.Replay"), 1);
}

TEST_F(Joining, ATableForMoneyIsNotOfferedForChips)
{
    enterLobby();
    // The wish names table 3, which is not in the list, but table 4 bears the same name and is
    // therefore found. As it is for money, he has to see its price in a popup first, and no join
    // goes out until he agrees.
    const Table offered = table(4, "Jade Garden", 1, HK);
    offered->IsMoney = true;
    offered->EntryFee = 7.5;
    server.on("GameList.GetGames", [&](const QVariantList&) { return FakeServer::result(QList{offered}); });
    server.on("Game.GetSettings", [&](const QVariantList&) { return FakeServer::result(offered); });
    Notifier::notify(GAMES::PLAY_A_GAME, PlayGameVO{HK, Enum::GameMode::Cash, {3, 7, "Jade Garden"}});
    pass(20);
    pass(20);
    EXPECT_EQ(server.count("Game.Join"), 0);
    const auto* question = qobject_cast<TableInfoPopup*>(application->popupLayer()->all().value(0));
    ASSERT_TRUE(question);
    EXPECT_TRUE(question->text().endsWith("$7.50")) << question->text().toStdString();
}

TEST_F(Joining, PlayPaysNothingUnasked)
{
    // The rating has to be in place before enterLobby signs him in. His green belt decides the
    // last row, where a table from brown up is passed over and one from green up is taken.
    user->Rating = std::make_shared<UserRatingDTO>();
    user->Rating->Ratings = {std::make_shared<TypeRatingDTO>(HK, 1500, Enum::BeltTypes::Green, 0)};
    enterLobby();
    const auto offer = [](int id, int players, const QVariantMap& fields) {
        const Table offered = table(id, "x", players, HK);
        for (const auto& [name, value] : fields.asKeyValueRange())
            offered->setProperty(name.toUtf8(), value);
        return offered;
    };
    // A free table is joined at once, even an empty one beside a table with 3 players that costs
    // 5. If all cost something, the cheapest is merely offered: 5 goes before 20, and he is asked
    // about table 2. Tables with a host's seat or for money are neither joined nor offered.
    const struct {
        QList<Table> tables;
        int joined, asked; ///< 0 for none
    } cases[] = {
        {{offer(1, 3, {{"EntryFee", 5}}), offer(2, 0, {})}, 2, 0},
        {{offer(1, 3, {{"EntryFee", 20}}), offer(2, 1, {{"EntryFee", 5}})}, 0, 2},
        {{offer(1, 3, {{"HostSeat", true}}), offer(2, 3, {{"IsMoney", true}})}, 0, 0},
        {{offer(1, 3, {{"MinBelt", Enum::BeltTypes::Brown}}),
          offer(2, 0, {{"MinBelt", Enum::BeltTypes::Green}})},
         2,
         0},
    };
    for (const auto& c : cases) {
        server.on("GameList.GetGames", [&](const QVariantList&) { return FakeServer::result(c.tables); });
        // A new listener for each row, so that a notification from the row before cannot be taken
        // for this one's result.
        Heard heard{{COMMAND::JOIN_GAME, COMMAND::SHOW_POPUP}};
        play(HK);
        const auto joined = heard.has(COMMAND::JOIN_GAME) ? heard.body(COMMAND::JOIN_GAME)->gameId : 0;
        const auto asked = heard.has(COMMAND::SHOW_POPUP)
                               ? heard.body(COMMAND::SHOW_POPUP).params.value<SendLVOPtr>()->gameId
                               : 0;
        EXPECT_EQ(joined, c.joined) << &c - cases;
        EXPECT_EQ(asked, c.asked) << &c - cases;
        Notifier::facade().dropMediator(PopupMediators::JOIN_CONFIRMATION);
    }
}

TEST_F(Joining, GoesBackToTheGameThatIsStillPlayed)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    // Three tables of his own, of which the third is still waiting. Of the two being played the
    // tournament's goes first, so the wish leads to TAKE_SEAT_TOURNAMENT, and once that table is
    // gone to an ordinary join.
    QList<Table> mine{table(1, "a", 4, HK, PLAYING), table(2, "b", 4, HK, PLAYING, 6), table(3, "c", 4, HK)};
    server.on("GameList.GetMyGames", [&](const QVariantList&) { return FakeServer::result(mine); });
    server.on("Tournament.TakeSeat", [&](const QVariantList&) {
        const auto seat = std::make_shared<TournamentTakeSeatInfoDTO>();
        seat->Game = mine[1];
        seat->Tournament = std::make_shared<TournamentDTO>();
        return FakeServer::result(seat);
    });
    Heard heard{{COMMAND::JOIN_GAME, COMMAND::TAKE_SEAT_TOURNAMENT, GAMES::PLAY_A_GAME, ERRORS::EXCEPTION}};
    // He wishes for RCR, while his running games are HK: a game that can be returned to goes
    // before the type he asked for.
    const auto wish = [] {
        Notifier::notify(GAMES::RETURN_OR_PLAY_A_GAME, {.gameTypeId = RCR});
        pass(5);
    };
    wish();
    EXPECT_EQ(heard.take(), "TAKE_SEAT_TOURNAMENT");
    mine.removeAt(1);
    wish();
    EXPECT_EQ(heard.take(), "JOIN_GAME");

    // This check opens an offer at most and never moves him. With the list out of reach it stays
    // quiet, whereas a wish to play under the same condition has to report an exception.
    const auto look = [] {
        Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
        pass(5);
        return Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME);
    };
    EXPECT_TRUE(look());
    Notifier::facade().dropMediator(PopupMediators::RETURN_TO_GAME);
    server.breakOff("GameList.GetMyGames", 2);
    EXPECT_FALSE(look());
    EXPECT_EQ(heard.take(), "") << "nobody has asked for a game";
    wish();
    EXPECT_EQ(heard.take(), "Exception");

    // An AS game cannot be shown here, so it is no game to return to. The wish falls through to an
    // ordinary search, with its own type and the mode for fun.
    mine = {table(4, "d", 2, AS, PLAYING)};
    EXPECT_FALSE(look()) << "there he would only lose his seat";
    wish();
    const auto sent = heard.body(GAMES::PLAY_A_GAME);
    EXPECT_EQ(sent.gameTypeId, RCR);
    EXPECT_EQ(sent.gameMode, Enum::GameMode::Fun);
}

TEST_F(Joining, TellsWhoHasLostHisSeatAndOffersTheWayBack)
{
    enterLobby();
    QList<Table> mine{table(1, "Garden", 4, HK, PLAYING)};
    server.on("GameList.GetMyGames", [&](const QVariantList&) { return FakeServer::result(mine); });
    const QString told = "|You didn’t move for a while, or left on another device, so a computer has taken "
                         "your seat in “Garden”.";
    // Tells the client about the lost seat, moves on to the list of games, and returns the alert
    // that must be open there as the only one.
    const auto lose = [&] {
        Notifier::notify(GAMES::LOST_SEAT, std::make_shared<OnlineGameModel>(table(1, "Garden", 4)));
        pass(5);
        Notifier::notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{Screens::GAMES_LIST});
        pass(500);
        EXPECT_EQ(alerts(), QStringList(told));
        return ZAlert::openAlerts().value(0);
    };
    Heard heard({COMMAND::JOIN_GAME});
    lose()->buttonPressed(ZAlert::YES);
    EXPECT_EQ(heard.body(COMMAND::JOIN_GAME)->gameId, 1);
    pass(50);
    ZAlert::removeAll(); // this server lets nobody join
    // The way back is offered only while the very same game is among his own. An empty list leaves
    // one button, and so does table 2 of the same name, because the id decides and not the name.
    for (const auto& others : {QList<Table>{}, {table(2, "Garden", 4, HK, PLAYING)}}) {
        mine = others;
        EXPECT_EQ(lose()->buttons().size(), 1);
        ZAlert::removeAll();
    }
    // When his games cannot be fetched, he still hears about the seat, but without an offer that
    // might lead nowhere.
    server.breakOff("GameList.GetMyGames", 2);
    EXPECT_EQ(lose()->buttons().size(), 1);
}

TEST_F(Joining, NobodyIsOfferedTheWayBackToAGameThatGoesOnWithoutHim)
{
    const Table garden = table(1, "Garden", 4, HK, PLAYING);
    QList<Table> mine{garden};
    server.on("GameList.GetMyGames", [&](const QVariantList&) { return FakeServer::result(mine); });
    // The game still goes on according to its settings, yet it will vanish from his own list. The
    // two together mean that somebody else plays on in his seat, so the open offer has to close
    // and the alert takes its place.
    server.on("Game.GetSettings", [=](const QVariantList&) { return FakeServer::result(RecordPtr(garden)); });
    enterLobby();
    ASSERT_TRUE(Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME));
    mine.clear();
    games().getMyGames();
    pass(500);
    EXPECT_TRUE(alerts().join(' ').contains("a computer has taken your seat in “Garden”"));
    EXPECT_FALSE(Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME));
}

TEST_F(Joining, OffersTheWayBackToAGameAlsoWhileATournamentCalls)
{
    enterLobby();
    server.on("Tournament.GetSettings", [](const QVariantList&) {
        return FakeServer::result(RecordPtr(std::make_shared<TournamentDTO>()));
    });
    // This popup already calls him to tournament 3. A second offer for game 8 of that tournament
    // would double it, while game 5 outside tournaments and game 9 of tournament 4 are still
    // offered beside it.
    Notifier::notify(COMMAND::SHOW_POPUP, {.med = PopupMediators::TOUR_NEW_ROUND,
                                           .params = QVariant::fromValue(request(0, 3, 8))});
    for (const auto& [gameId, tourId] : {std::pair(8, 3), {5, 0}, {9, 4}}) {
        const Table mine = table(gameId, "Garden", 4, HK, PLAYING, tourId);
        server.on("GameList.GetMyGames",
                  [&](const QVariantList&) { return FakeServer::result(QList{mine}); });
        Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
        pass(5);
        EXPECT_EQ(Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME), tourId != 3);
        Notifier::facade().dropMediator(PopupMediators::RETURN_TO_GAME);
    }
}

TEST_F(Joining, NamesTheTournamentWhoseGameGoesOn)
{
    enterLobby();
    server.on("Tournament.GetSettings", [](const QVariantList& arguments) {
        // The tables of a tournament are called "Table 4" or "Table 5", which tells a player
        // little. Both the offer and the alert about a lost seat have to use the tournament's
        // name, which comes from this call.
        const auto tournament = std::make_shared<TournamentDTO>();
        tournament->TourId = arguments.last().toInt();
        tournament->Name = "Spring Cup";
        return FakeServer::result(RecordPtr(tournament));
    });
    server.on("GameList.GetMyGames", [](const QVariantList&) {
        return FakeServer::result(QList{table(8, "Table 4", 4, HK, PLAYING, 3)});
    });
    Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
    pass(5);
    const auto* offer = qobject_cast<ReturnToGame*>(MApplication::openPopups().value(0));
    ASSERT_TRUE(offer);
    EXPECT_TRUE(offer->gameToReturnMessage().contains("Spring Cup"));

    Notifier::notify(GAMES::LOST_SEAT,
                     std::make_shared<OnlineGameModel>(table(9, "Table 5", 4, HK, PLAYING, 3)));
    pass(5);
    EXPECT_TRUE(alerts().value(0).contains("Spring Cup"));
    ZAlert::removeAll();
}

TEST_F(Joining, OffersOnceEachSeatToWhichATournamentCalledBeforeHeSignedIn)
{
    // Three seats wait for him in three tournaments. Sign-in offers table 8, the next check 9, and
    // the last one nothing, as table 10 has been taken off the list by then and the other two have
    // had their turn.
    QList<Table> mine{table(8, "Table 4", 1, HK, WAITING, 3), table(9, "Table 5", 1, HK, WAITING, 4),
                      table(10, "Table 6", 1, HK, WAITING, 5)};
    server.on("Tournament.GetSettings", [](const QVariantList&) {
        return FakeServer::result(RecordPtr(std::make_shared<TournamentDTO>()));
    });
    server.on("GameList.GetMyGames", [&](const QVariantList&) { return FakeServer::result(mine); });
    // The client has ended during a game, which is over by now.
    LoginState::getInstance().playedAt = {789, 7, 5, "Garden"};
    enterLobby();
    for (const int offered : {8, 9, 0}) {
        const auto* offer = qobject_cast<ReturnToGame*>(MApplication::openPopups().value(0));
        EXPECT_EQ(offer ? offer->gameToReturn()->gameID() : 0, offered);
        Notifier::facade().dropMediator(PopupMediators::RETURN_TO_GAME);
        mine.resize(2); // one tournament is called off
        Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
        pass(5);
    }
}

// Goes through the life of an offer, once for a game being played and once for a table that waits.
// A broken line or an empty answer leaves the offer open, a refusal closes it, and so does
// arriving at the table.
TEST_F(Joining, OffersTheWayBackUntilHeIsThereAndAlsoToATableThatWaits)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    for (const int state : {PLAYING, WAITING}) {
        const Table mine = table(1, "Garden", 3, HK, state);
        server.on("GameList.GetMyGames",
                  [&](const QVariantList&) { return FakeServer::result(QList{mine}); });
        server.on("Game.Join", [&](const QVariantList&) { return FakeServer::result(RecordPtr(mine)); });
        Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
        pass(5);
        const auto offer = []() -> ReturnToGame* {
            for (PopupView* popup : MApplication::openPopups())
                if (auto* offer = qobject_cast<ReturnToGame*>(popup)) return offer;
            return nullptr;
        };
        ASSERT_TRUE(offer()) << state;
        EXPECT_EQ(offer()->gameToReturnMessage().contains("still going on"), state == PLAYING);

        server.breakOff("Game.Join", 3);
        offer()->act(ReturnToGame::REJOIN);
        pass(5);
        EXPECT_EQ(alerts(), QStringList('|' + Res::getValue("Error.10707")));
        ZAlert::removeAll();
        ASSERT_TRUE(offer());
        server.on("Game.Join", [](const QVariantList&) { return FakeServer::result(QVariant()); });
        offer()->act(ReturnToGame::REJOIN);
        pass(5);
        ASSERT_TRUE(offer()) << "that was no answer";
        ZAlert::removeAll();
        // Unlike the two failures before, this is a real answer: the server does not let him in.
        // The offer has to go, and the account is fetched once.
        server.on("Game.Join", [](const QVariantList&) { return FakeServer::error(500); });
        server.forgetCalls();
        offer()->act(ReturnToGame::REJOIN);
        pass(5);
        EXPECT_FALSE(offer());
        EXPECT_EQ(server.count("User.GetAccount"), 1) << "the game may have ended, for his chips";
        // Within these 5 seconds the offer returns by itself for the game being played. The
        // waiting table needs the explicit check below before it is offered again.
        pass(5000);
        EXPECT_EQ(bool(offer()), state == PLAYING) << "a game goes on";
        Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
        pass(5);
        ZAlert::removeAll();
        server.on("Game.Join", [&](const QVariantList&) { return FakeServer::result(RecordPtr(mine)); });
        offer()->act(ReturnToGame::REJOIN);
        pass(500);
        EXPECT_EQ(screen(), Screens::GAME.str());
        EXPECT_FALSE(offer());
        // He has to get up before the next round, which would otherwise begin with him at a table.
        Notifier::notify(GAMES::EXIT_GAME, {});
    }
}

TEST_F(Joining, AnOpenOfferNamesTheGameThatWasFoundLast)
{
    enterLobby();
    const auto offered = [this](int gameId, const char* name) {
        // The server keeps this handler after the lambda has returned, so it holds copies of the
        // id and the name and no references.
        server.on("GameList.GetMyGames", [=](const QVariantList&) {
            return FakeServer::result(QList{table(gameId, name, 4, HK, PLAYING)});
        });
        Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
        pass(5);
        for (PopupView* popup : MApplication::openPopups())
            if (auto* offer = qobject_cast<ReturnToGame*>(popup)) return offer->gameToReturnMessage();
        return QString();
    };
    // The first offer is still open when the second game is found, so the text must follow the
    // later finding and not stay with "Garden".
    EXPECT_TRUE(offered(1, "Garden").contains("Garden"));
    EXPECT_TRUE(offered(2, "Harbour").contains("Harbour"));
}

// The join is sent first and the check right after it, so both answers are still on their way. The
// list names harbour first, yet he must end up at garden, table 1, with a single Game.Join and no
// offer over the table.
TEST_F(Joining, AGameThatIsFoundTooLateCallsNobodyAwayFromHisTable)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    const Table garden = table(1, "Garden", 3, HK, PLAYING), harbour = table(2, "Harbour", 3, HK, PLAYING);
    server.on("GameList.GetMyGames",
              [&](const QVariantList&) { return FakeServer::result(QList{harbour, garden}); });
    server.on("Game.Join", [&](const QVariantList&) { return FakeServer::result(RecordPtr(garden)); });
    const std::pair<const char*, std::function<void()>> checks[] = {
        {"the lobby's", [] { Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {}); }},
        {"that of the next session",
         [] {
             // Set to his own user id, this mark makes the check behave as after a session that
             // ended during a game, when he is led back without being asked.
             LoginState::getInstance().wantsBackToGame =
                 int(Notifier::need<UserProxy>()->playerInfo()->userID());
             Notifier::notify(GAMES::CHECK_GAME_IN_PROGRESS, {});
         }},
        {"his own wish to play", [] { Notifier::notify(GAMES::RETURN_OR_PLAY_A_GAME, {.gameTypeId = HK}); }}};
    for (const auto& [whose, check] : checks) {
        SCOPED_TRACE(whose);
        join(request(0, 0, 1));
        check();
        pass(500);
        EXPECT_TRUE(games().whereabouts.isAt(1));
        EXPECT_EQ(server.count("Game.Join"), 1);
        EXPECT_FALSE(Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME));
        Notifier::facade().dropMediator(PopupMediators::RETURN_TO_GAME);
        Notifier::notify(GAMES::EXIT_GAME, {});
    }
    // The same check without a join before it does open the offer. This shows that the quiet
    // rounds above were due to the table he was joining and not to an empty list.
    server.forgetCalls();
    checks[0].second();
    pass(500);
    EXPECT_TRUE(Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME));
    EXPECT_EQ(server.count("Game.Join"), 0) << "he is asked";
}

TEST_F(Joining, WhoWasPlayingWhenHisSessionEndedHearsThatHisSeatIsLost)
{
    startToLogin();
    // Each row plays one session that ends at the table and then signs in again. He is told only
    // if he was in a game still being played, it still goes on, it is no practice game, and the
    // same user comes back: with 790 after 789 nothing may be said.
    const struct {
        const char* what;
        int tourId, practiceLevel, stateThen, stateNow, nextPlayer;
        bool isTold;
    } cases[] = {
        {"a computer plays on", 0, 0, PLAYING, PLAYING, 789, true},
        {"a tournament's tables are only numbered", 3, 0, PLAYING, PLAYING, 789, true},
        {"the game has been over for long", 0, 0, PLAYING, COMPLETED, 789, false},
        {"he looked at the results, and others play there now", 0, 0, COMPLETED, PLAYING, 789, false},
        {"a practice game waits for him", 0, 1, PLAYING, PLAYING, 789, false},
        {"somebody else signs in", 0, 0, PLAYING, PLAYING, 790, false},
    };
    const auto cup = std::make_shared<TournamentDTO>();
    cup->TourId = 3;
    cup->Name = "Garden";
    server.on("Tournament.GetSettings",
              [=](const QVariantList&) { return FakeServer::result(RecordPtr(cup)); });
    for (const auto& c : cases)
        for (const bool isSentAway : {false, true}) {
            SCOPED_TRACE(c.what);
            user->UserId = 789;
            signIn();
            ASSERT_TRUE(until([] { return isSignedIn(); }));
            // In the tournament's row the table is called "Table 5" and the cup "Garden". As the
            // alert is searched for "Garden", it passes only if it names the tournament, whose
            // details are fetched beforehand.
            const Table garden = table(5, c.tourId ? "Table 5" : "Garden", 4, HK, PLAYING, c.tourId);
            garden->PracticeLevel = c.practiceLevel;
            if (c.tourId) Notifier::need<TournamentProxy>()->GetSettings(7, c.tourId);
            pass(5);
            // Puts him at the table without the server: first the table, then his role as a
            // player, then the state of the game at the moment when the session ends.
            games().sitDown(std::make_shared<OnlineGameModel>(garden));
            games().whereabouts.become(Enum::GameUserStatus::PLAYER);
            games().setCurrentGameState(c.stateThen);
            // As when the table's poll is the first to hear it.
            if (isSentAway) games().endVisit();
            signOut([] { Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage("", 1100, "")); });
            ZAlert::removeAll();

            // The handler below holds the same record, so the next session reads the state as it
            // is now and not as it was when he sat down.
            garden->StateId = c.stateNow;
            user->UserId = c.nextPlayer;
            server.on("Game.GetSettings",
                      [=](const QVariantList&) { return FakeServer::result(RecordPtr(garden)); });
            signIn();
            ASSERT_TRUE(until([] { return isSignedIn(); }));
            pass(500);
            EXPECT_EQ(alerts().join(' ').contains("a computer has taken your seat in “Garden”"), c.isTold);
            signOut();
            ZAlert::removeAll();
        }
}

// He sits down once and the session is then ended twice. The first sign-in after it tells him and
// thereby uses up the memory of the seat; the second must stay quiet, although the server still
// reports the game as being played.
TEST_F(Joining, ThatHisSeatIsLostIsToldByOneSessionOnly)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until([] { return isSignedIn(); }));
    const Table garden = table(5, "Garden", 4, HK, PLAYING);
    server.on("Game.GetSettings", [=](const QVariantList&) { return FakeServer::result(RecordPtr(garden)); });
    games().sitDown(std::make_shared<OnlineGameModel>(garden));
    games().whereabouts.become(Enum::GameUserStatus::PLAYER);
    for (const bool isTold : {true, false}) {
        signOut([] { Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage("", 1100, "")); });
        ZAlert::removeAll();
        signIn();
        ASSERT_TRUE(until([] { return isSignedIn(); }));
        pass(500);
        EXPECT_EQ(alerts().join(' ').contains("a computer has taken your seat in “Garden”"), isTold)
            << "others may play there later";
    }
}

TEST_F(Joining, WhoWasPlayingWhenTheClientEndedHearsOnceThatHisSeatIsLost)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until([] { return isSignedIn(); }));
    pass(500);
    const Table garden = table(5, "Garden", 4, HK, PLAYING);
    server.on("Game.GetSettings", [=](const QVariantList&) { return FakeServer::result(RecordPtr(garden)); });
    games().sitDown(std::make_shared<OnlineGameModel>(garden));
    games().whereabouts.become(Enum::GameUserStatus::PLAYER);
    Notifier::notify(GAMES::ENTER_GAME_JOINED, {});
    // Copied while he still sits at the table, before the orderly logout. Writing it back later
    // gives the settings the look that a client leaves behind when it ends in the middle of a
    // game.
    const QString stored = CoreSettings::GAME.playedAt;
    signOut();
    // A client that ends says no farewell to the table.
    const struct {
        int state;
        bool hasJustEnded, isTold;
    } starts[] = {
        {PLAYING, true, true}, {PLAYING, false, false}, {COMPLETED, true, false}, {PLAYING, false, false}};
    for (const auto& [state, hasJustEnded, isTold] : starts) {
        garden->StateId = state;
        if (hasJustEnded) CoreSettings::GAME.playedAt = stored;
        // What the process itself remembers of the last session is dropped, so the stored setting
        // alone can lead to the alert.
        LoginState::forget();
        signIn();
        ASSERT_TRUE(until([] { return isSignedIn(); }));
        pass(500);
        EXPECT_EQ(alerts().join(' ').contains("a computer has taken your seat in “Garden”"), isTold);
        ZAlert::removeAll();
        signOut();
    }
}

// The session that ended belonged to another player, so its memory must not decide for user 790.
// His own running game is offered in a popup, and no join goes out by itself.
TEST_F(Joining, WhoSignsInAfterAnotherPlayersSessionHasEndedIsAskedAboutHisOwnGame)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until([] { return isSignedIn(); }));
    signOut([] { Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage("", 1100, "")); });
    ZAlert::removeAll();
    user->UserId = 790;
    server.on("GameList.GetMyGames", [](const QVariantList&) {
        return FakeServer::result(QList{table(1, "Garden", 4, HK, PLAYING)});
    });
    Heard heard{{COMMAND::JOIN_GAME}};
    signIn();
    ASSERT_TRUE(until([] { return Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME); }));
    EXPECT_EQ(heard.take(), "");
}

TEST_F(Joining, WhoDidNotWantToReturnToAGameIsNotLedThereByTheNextSession)
{
    server.on("GameList.GetMyGames", [](const QVariantList&) {
        return FakeServer::result(QList{table(1, "Garden", 4, HK, PLAYING)});
    });
    const auto isAsked = [] { return Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME); };
    // Ends the session, signs in again and reports which came first: true for a join without a
    // question, false for the offer. Waiting for either of them keeps the test from hanging on the
    // one that does not come.
    const auto isLedThereAnew = [&] {
        signOut([] { Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage("", 1100, "")); });
        ZAlert::removeAll();
        Heard heard{{COMMAND::JOIN_GAME}};
        signIn();
        EXPECT_TRUE(until([&] { return isAsked() || heard.has(COMMAND::JOIN_GAME); }));
        return heard.has(COMMAND::JOIN_GAME);
    };
    startToLogin();
    signIn();
    ASSERT_TRUE(until(isAsked));
    // Another popup may lie before the offer in the list, so the back key is pressed again until
    // the offer itself is closed.
    ASSERT_TRUE(until([&] {
        MApplication::openPopups().value(0)->backKey();
        return !isAsked();
    }));
    EXPECT_FALSE(isLedThereAnew());
    // Sitting down at the table again outweighs the refusal, so the next session may lead him
    // there without asking.
    games().sitDown(std::make_shared<OnlineGameModel>(table(1, "Garden", 4, HK, PLAYING)));
    EXPECT_TRUE(isLedThereAnew()) << "he has returned since";
    pass(50);
    ZAlert::removeAll(); // this server lets nobody join
}

TEST_F(Joining, IsLedBackToTheGameThatHeWasPlayingAsSoonAsItIsKnown)
{
    startToLogin();
    signIn();
    ASSERT_TRUE(until([] { return isSignedIn(); }));
    games().sitDown(std::make_shared<OnlineGameModel>(table(1, "a", 4, HK, PLAYING)));
    games().whereabouts.become(Enum::GameUserStatus::PLAYER);
    signOut([] { Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage("", 1100, "")); });
    ZAlert::removeAll();

    // The game he was playing is paused, and beside it a tournament game is being played, which
    // would go first for an ordinary wish. Here his own table 1 has to win, because he was at it
    // when the session ended.
    const QList<Table> mine{table(1, "a", 4, HK, PAUSED), table(2, "b", 4, HK, PLAYING, 6)};
    server.on("GameList.GetMyGames", [=](const QVariantList&) { return FakeServer::result(mine); });
    // The list cannot be fetched at first. Nothing may happen in the first 4 seconds; within the
    // next 7 a later attempt succeeds and leads to exactly one join.
    server.breakOff("GameList.GetMyGames", 2);
    signIn();
    ASSERT_TRUE(until([] { return isSignedIn(); }));
    Heard heard{{COMMAND::JOIN_GAME, COMMAND::TAKE_SEAT_TOURNAMENT}};
    pass(4000);
    EXPECT_EQ(heard.take(), "");
    pass(7000);
    EXPECT_EQ(heard.body(COMMAND::JOIN_GAME)->gameId, 1);
    EXPECT_EQ(heard.take(), "JOIN_GAME");
    server.forgetCalls();
    pass(20000);
    EXPECT_EQ(server.count("GameList.GetMyGames"), 0) << "it is known now";
}

TEST_F(Joining, ASeatOutlivesTheWayToTheCashierButNotTheLogout)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    server.on("Game.Join",
              [](const QVariantList&) { return FakeServer::result(RecordPtr(table(3, "a", 1, HK))); });
    // The handler refers to this variable, so changing it below starts the game on the server
    // while he is at the cashier.
    int state = WAITING;
    server.on("GameList.GetMyGames",
              [&](const QVariantList&) { return FakeServer::result(QList{table(3, "a", 4, HK, state)}); });
    join(request(0));
    pass(20);
    // Going to the cashier leaves the game screen but is no farewell, so no leave is sent. Once
    // the game begins he is offered the way back.
    Notifier::notify(COMMAND::CASHIER_SHOW, {});
    pass(500);
    EXPECT_EQ(server.count("Game.Leave"), 0);
    state = PLAYING;
    pass(5000);
    EXPECT_TRUE(Notifier::facade().hasMediator(PopupMediators::RETURN_TO_GAME)) << "his game has begun";

    // The join is still unanswered when he logs out. The server may have given him the seat all
    // the same, so one leave has to go out.
    server.keepSilent("Game.Join", 1);
    join(request(0, 0, 4));
    signOut();
    EXPECT_EQ(server.count("Game.Leave"), 1) << "nobody will hear that he sits there";
}

TEST_F(Joining, SaysOnceThatThePlayerCouldNotSitDown)
{
    enterLobby();
    for (const auto& [call, tourId] : {std::pair("Game.Join", 0), {"Tournament.TakeSeat", 5}})
        for (const int error : {500, 999, 565, 521, 0}) {
            server.on(call, [=](const QVariantList&) { return FakeServer::error(error); });
            // The 0 in the list stands for a broken line: then one call is broken off, while for
            // the real errors the number is 0 and the answer above gets through.
            server.breakOff(call, error ? 0 : 1);
            join(request(0, tourId));
            pass(20);
            // Error 521 has a text of its own, the other refusals share one, and the broken line
            // has a third. Whichever it is, it must appear exactly once, for a table as well as
            // for a tournament seat.
            const char* told = error == 521 ? "Error.521" : error ? "Error.10706" : "Error.10707";
            EXPECT_EQ(alerts(), QStringList('|' + Res::getValue(told))) << call << ' ' << error;
            ZAlert::removeAll();
        }
}

TEST_F(Joining, WhatKeptHimFromOneTableIsNotSaidAtTheNext)
{
    enterLobby();
    GameControllers::add<TestController>(HK, "HK");
    server.on("Game.Join", [](const QVariantList&) { return FakeServer::error(999); });
    join(request(0));
    pass(20);
    // An alert that has nothing to do with joining. Success at table 4 has to clear away the
    // refusal from table 3 and nothing else, so this one must still be open at the end.
    ZAlert::show("something else");
    ASSERT_EQ(alerts().size(), 2);
    server.on("Game.Join",
              [](const QVariantList&) { return FakeServer::result(RecordPtr(table(4, "b", 1, HK))); });
    join(request(0, 0, 4));
    pass(20);
    ASSERT_EQ(screen(), Screens::GAME.str());
    EXPECT_EQ(alerts(), QStringList("|something else"));
}

// With the line cut, the request cannot have reached the server, so there is no seat to give back:
// the join is over within 6 seconds, and no leave follows when the line returns. A join that was
// sent and merely stays unanswered is treated differently at the logout above.
TEST_F(Joining, WithoutALineEndsSoonAndIsToldOnce)
{
    enterLobby();
    server.cutTheLine();
    for (const int tourId : {0, 5}) {
        join(request(0, tourId));
        pass(6000);
        EXPECT_EQ(alerts(), QStringList('|' + Res::getValue("Error.10707"))) << tourId;
        EXPECT_FALSE(games().isJoining()) << "the server can't have given him a seat";
        ZAlert::removeAll();
    }
    server.cutTheLine(false);
    pass(6000);
    EXPECT_EQ(server.count("Game.Leave"), 0);
}

TEST_F(Joining, ASearchInAnEndedSessionLeadsToTheLogin)
{
    enterLobby();
    server.on("GameList.GetGames", [](const QVariantList&) { return FakeServer::error(1100); });
    // The search itself is what ends the session here, because its answer is 1100. He must read
    // that he has to sign in again and not that no table was found; section cuts off what stands
    // before the first bar, so just the text is compared.
    signOut([] { play(HK); });
    EXPECT_EQ(alerts().join(' ').section('|', 1), Res::getValue("Error.1100"));
}

// The first request is still open when five more follow, by notification and by direct calls. They
// are dropped and not queued, so the server sees 1 call out of 6, whether the open one is for a
// table or for a tournament seat.
TEST_F(Joining, TakesOneWayAtATime)
{
    enterLobby();
    for (const char* call : {"Game.Join", "Tournament.TakeSeat"})
        server.breakOff(call);
    for (const int tourId : {0, 5}) {
        join(request(0, tourId));
        Notifier::notify(COMMAND::JOIN_GAME, request(0));
        Notifier::notify(COMMAND::TAKE_SEAT_TOURNAMENT, request(0, 5));
        games().join(7, 4);
        games().watch(7, 4);
        games().playAgain(7, 4);
        EXPECT_EQ(server.calls().size(), 1);
    }
}

TEST_F(Joining, DoesNotTurnBackAfterALogout)
{
    enterLobby();
    // No controller is known for type 4711, so entering this table would normally end in turning
    // back. The logout comes before that can happen, and then neither an error nor a way to the
    // lobby may follow.
    games()._joinedGame = std::make_shared<OnlineGameModel>(table(3, "a", 1, 4711));
    Notifier::notify(GAMES::ENTER_GAME, nullptr);
    Notifier::notify(COMMAND::LOGOUT);
    Heard heard{{ERRORS::EXCEPTION}};
    pass(50);
    EXPECT_EQ(heard.take(), "");
    EXPECT_NE(screen(), Screens::LOBBY.str());
}

TEST_F(Joining, RegistersForTournaments)
{
    enterLobby();
    const auto before = BubbleTip::shown().size();
    // The newest bubble comes first in the list, so prepending puts them in the order of their
    // appearance. Those that were there at the start are then skipped.
    const auto toasts = [before] {
        QStringList texts;
        for (const BubbleTip* toast : BubbleTip::shown())
            texts.prepend(toast->property("message").toString());
        return texts.mid(before).join('|').toStdString();
    };
    // Without a name there is nothing to put in the notice, so none is shown. With one it appears
    // at once, before the answer, and the name is escaped so that its markup is not taken for
    // formatting.
    Notifier::notify(COMMAND::TOURNAMENTS::REGISTER_FOR_TOUR, {.tourId = 12});
    EXPECT_EQ(toasts(), "");
    server.forgetCalls();
    Notifier::notify(COMMAND::TOURNAMENTS::REGISTER_FOR_TOUR, {.tourId = 12, .tourName = "Spring <b>Cup"});
    EXPECT_EQ(toasts(), "Registering you for “Spring &lt;b&gt;Cup”…");
    pass(5);
    EXPECT_EQ(server.calls().first().arguments, (QVariantList{"key of Ann", 12}));
    EXPECT_EQ(toasts(), "You’re registered. Good luck!") << "the answer takes the notice's place";
    // A refusal has to take the notice away again, since nothing is under way any more and the
    // reason is told elsewhere.
    server.on("Tournament.OfficialUnregister",
              [](const QVariantList&) { return FakeServer::error(1, "closed"); });
    Notifier::notify(COMMAND::TOURNAMENTS::UNREGISTER_FOR_TOUR, {.tourId = 12, .tourName = "Cup"});
    EXPECT_NE(toasts(), "");
    pass(5);
    EXPECT_EQ(toasts(), "") << "an alert tells it";
}

}
