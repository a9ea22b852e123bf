/*
 * Checks GameProxy in two parts: the table it keeps in memory, and the calls it sends to a fake
 * server. The tests on the table seat players directly and read back the lists and the
 * notifications. The tests on calls set an answer or a number of broken connections, make the
 * call, step the clock so that the answer arrives, and then compare what was sent with what was
 * heard. Much of it turns on the visit: an answer counts for the stay at a table during which it
 * was asked for, and a seat that may have been given without the player's knowledge is handed
 * back.
 */
#include "models/game/dealsnapshotmodel.h"
#include "models/game/gamesnapshotmodel.h"
#include "models/requests/answers.h"
#include "models/requests/playgamevo.h"
#include "models/requests/qelerrormessage.h"
#include "models/social/onlineusermodel.h"
#include "session/atserver.h"
#include "settings/vocabulary/enum.h"

using namespace mj;

namespace GAME = NotifConst::MODEL::GAME;
namespace ERRORS = NotifConst::ERRORS;

namespace {

// The drawn side and the real side start out equal. rotatePlayers() later changes the drawn one,
// which is what drawn() reads.
GameUserPtr somebody(int id, const QString& side = "", bool isHiddenBot = false)
{
    const auto user = std::make_shared<GameUserInfoModel>();
    user->setUserId(id);
    user->setUserName(QString("user%1").arg(id));
    user->setLocation(side);
    user->setRealside(side);
    user->setIsHiddenBot(isHiddenBot);
    return user;
}

class Table : public AtServer
{
protected:
    Heard heard{{GAME::JOINED_USERS_LIST_UPD, GAME::JOINED_PLAYERS_LIST_UPD}};

    /// Seats one player at each of the sides, with ids from 1 on.
    void seat(const QString& sides)
    {
        game->clearForNewGame();
        for (const QChar side : sides)
            game->addPlayer(somebody(game->playersCount() + 1, side));
        heard.take();
    }
    /// Where the players are drawn, in the order in which they were seated.
    QString drawn() const
    {
        QString sides;
        for (const auto& player : game->players())
            sides += player->location();
        return sides;
    }
};

}

// Emptying the seats touches the list of players alone: user 9 stays known at the table and the
// list of users isn't announced. Compare removePlayer(), which takes the person out of both lists.
TEST_F(Table, EmptiesItsSeatsWithoutSendingAnybodyAwayAndTellsWhoseMoveItIs)
{
    game->addUser(somebody(9));
    game->addPlayer(game->getUserByID(9));
    heard.take();
    game->removeAllPlayers();
    EXPECT_EQ(heard.take(), "JOINED_PLAYERS_LIST_UPD");
    EXPECT_TRUE(game->players().isEmpty() && game->getUserByID(9));

    Heard moves({GAME::GAME_CHANGE_MOVE_SIDE});
    game->setSideMoveNow("w");
    game->setHiddenReportSended(true);
    game->clearForNewGame();
    // The side is announced with its value, and clearing for a new game must not follow it with an
    // empty one, as the body looked at here would then differ from "w".
    EXPECT_EQ(moves.body(GAME::GAME_CHANGE_MOVE_SIDE), "w");
    EXPECT_EQ(game->sideMoveNow(), "w") << "it outlasts the game";
    EXPECT_FALSE(game->hiddenReportSended());
}

TEST_F(Table, TurnsUntilTheAnchorSitsAtTheSouth)
{
    // Meant for the last row, whose anchor 9 sits nowhere. The failure is caught inside the proxy
    // and the seats stay as they were.
    expectCaught("there is no player with id = 9");
    // The players are taken in the order e, s, w, n, beginning with the anchor, and drawn at s, e,
    // n, w. For "eswn" and anchor 2: player 2 goes to s, 3 to e, 4 to n and 1 to w, which read by
    // id is "wsen". An empty side still uses up its place: in "esw" with anchor 3 nobody is drawn
    // at e, player 1 comes to n and 2 to w, hence "nws".
    struct {
        const char *seated, *drawn;
        int anchor;
    } const cases[] = {
        {"eswn", "senw", 1},
        {"eswn", "wsen", 2},
        {"eswn", "nwse", 3},
        {"eswn", "enws", 4},
        // Three players, and a game for two where one side stays empty.
        {"esw", "sen", 1},
        {"esw", "wse", 2},
        {"esw", "nws", 3},
        {"ew", "sn", 1},
        {"eswn", "eswn", 9},
    };
    for (const auto& c : cases) {
        seat(c.seated);
        game->rotatePlayers(c.anchor);
        EXPECT_EQ(drawn(), c.drawn) << c.seated << " for " << c.anchor;
    }
    // It turns from the sides as they are.
    seat("eswn");
    // The first turn gives "wsen". In the second, player 2 is at s already, yet the next side w
    // now belongs to player 1, who goes to e, while 3 goes to w. So a repeated call is not without
    // effect, and turning twice for anchor 2 restores the start.
    game->rotatePlayers(2);
    game->rotatePlayers(2);
    EXPECT_EQ(drawn(), "eswn");
}

// People are told apart by id, not by pointer. Adding a known user changes nothing and is silent,
// whereas setUser() replaces the record, and adding a known player moves him to the end of the
// players.
TEST_F(Table, KeepsEverybodyOnce)
{
    game->addUser(somebody(1));
    game->addUser(somebody(2, "", true));
    game->addUser(somebody(1));
    // Three calls but two announcements, since the second record with id 1 is turned away.
    EXPECT_EQ(heard.take(), "JOINED_USERS_LIST_UPD JOINED_USERS_LIST_UPD");
    EXPECT_EQ(game->users.size(), 2);
    // The hidden bot counts in the full list and is left out of the one for display. The players
    // have the same pair of lists.
    EXPECT_EQ(game->usersShown().size(), 1);

    // A change of status: the new record takes the place of the old one, at the end.
    const auto again = somebody(1);
    game->setUser(again);
    EXPECT_EQ(game->users.last(), again);
    EXPECT_EQ(game->users.size(), 2);

    // After setUser() the list is user 2, then user 1, so place 0 holds the bot. The players go
    // from [2] to [2, 1], and adding 2 once more makes it [1, 2].
    game->addPlayer(game->users[0]);
    game->addPlayer(again);
    game->addPlayer(game->getUserByID(2));
    EXPECT_EQ(game->players(), QList({again, game->getUserByID(2)}));
    EXPECT_EQ(game->playersCount(), 2);
    EXPECT_EQ(game->playersShown().size(), 1);

    heard.take();
    // Nobody has the id 3, so there is no change and no notification.
    game->removePlayer(3);
    EXPECT_EQ(heard.take(), "");
    game->removePlayer(2);
    EXPECT_EQ(heard.take(), "JOINED_USERS_LIST_UPD JOINED_PLAYERS_LIST_UPD");
    EXPECT_EQ(game->users, QList({again}));
}

// The look-ups differ in what they do when nobody is found. By id and by real side they throw a
// Failure that names the method, while by drawn side a null pointer comes back, which a caller has
// to check.
TEST_F(Table, SaysWhoIsMissing)
{
    seat("es");
    // Gives the text of the Failure, or an empty string when nothing was thrown, so a look-up that
    // unexpectedly succeeds fails the comparison instead of passing unnoticed.
    const auto failureOf = [](auto look) {
        try {
            look();
        } catch (const Failure& failure) {
            return failure.message().toStdString();
        }
        return std::string();
    };
    EXPECT_EQ(failureOf([&] { game->getPlayerByID(5); }),
              "GameProxy: getPlayerByID() -- there is no player with id = 5. Exist only players [2]: "
              "1:user1  |  2:user2  |  ");
    EXPECT_EQ(failureOf([&] { game->getPlayerByRealside("n"); }),
              "GameProxy: getPlayerByRealside() -- there is no player with realside = n");
    EXPECT_EQ(game->getPlayerBySide("n"), nullptr);
    EXPECT_THROW(game->addUser(nullptr), Failure);
    EXPECT_THROW(game->setUser(nullptr), Failure);
}

// There are two depths of forgetting. exitGame() drops the players and the started flag but keeps
// the joined table, the last message id and the player's status. clearJoinedGameData() then drops
// the table and the points as well.
TEST_F(Table, ForgetsAGameButNotTheTable)
{
    joined(5);
    seat("eswn");
    game->setMessageID(17);
    game->setCurrentGameState(20);
    // Not each number is taken over: after 20 a state of 5 is ignored.
    game->setCurrentGameState(5);
    EXPECT_EQ(game->currentGameState(), 20);
    game->setIsStarted(true);
    game->whereabouts.become(2);
    game->setPoints(RecordList<GameUserPointsDTO>::empty());

    game->exitGame();
    EXPECT_EQ(game->playersCount(), 0);
    EXPECT_FALSE(game->isStarted());
    EXPECT_EQ(game->messageID(), 17);
    EXPECT_EQ(game->whereabouts.status(), 2);
    EXPECT_TRUE(game->_joinedGame);
    EXPECT_EQ(game->getDebugInfoPlayers(), "\n\ngameProxy._myStatusInGame=2");

    game->clearJoinedGameData();
    EXPECT_FALSE(game->_joinedGame);
    EXPECT_TRUE(game->points().isNull());
}

namespace {

// The Heard list covers successes, failures and the three general errors together, so comparing
// take() with a string also proves that nothing else from this list was announced, and in which
// order the names came.
class GameCalls : public AtServer
{
protected:
    Heard heard{{GAME::JOIN_GAME_SUCCESS,
                 GAME::JOIN_GAME_FAILED,
                 GAME::WATCH_GAME_SUCCESS,
                 GAME::GET_GAME_STATE_SUCCESS,
                 GAME::OWNER_DROP_SUCCESS,
                 GAME::RET_GET_GAME_SETTINGS,
                 GAME::GET_GAME_SETTINGS_FAILED,
                 GAME::REQUEST_SEAT_SUCCESS,
                 GAME::REQUEST_SEAT_FAILED,
                 GAME::SEAT_HAS_BEEN_TAKEN_SUCCESS,
                 GAME::START_GAME_SUCCESS,
                 GAME::START_GAME_FAILED,
                 GAME::PLAY_AGAIN_SUCCESS,
                 GAME::PLAY_AGAIN_FAILED,
                 GAME::LEAVE_GAME_SUCCESS,
                 GAME::GET_TOTAL_POINTS_SUCCESS,
                 GAME::MAKE_MOVE_SUCCESS,
                 GAME::MAKE_MOVE_FAILED,
                 GAME::GAM_FAILED,
                 GAME::DEAL_SNAPSHOT_SUCCESS,
                 GAME::GAME_SNAPSHOT_SUCCESS,
                 GAME::AUTO_PASS_CHANGED_SUCCESS,
                 GAME::AUTO_PASS_CHANGED_FAILED,
                 GAME::GET_LIST_SUCCESS,
                 GAME::GET_MY_GAMES_SUCCESS,
                 GAME::GET_WAITING_LIST_SUCCESS,
                 GAME::GET_ONLINE_USERS,
                 GAME::GET_INVITE_USERS_SUCCESS,
                 ERRORS::EXCEPTION,
                 ERRORS::ERROR,
                 ERRORS::ERROR_ESTABLISHING_CONNECTION}};

    template <class T>
    static QVariant record()
    {
        // The variant has to hold the common RecordPtr type. A shared pointer to T itself would be
        // stored under another type.
        return QVariant::fromValue<RecordPtr>(std::make_shared<T>());
    }
};

}

// Every row is run three times: with a valid answer, with a refusal and with a broken connection.
// A new call to the server needs just a new row.
TEST_F(GameCalls, AnnounceHowTheyEnd)
{
    const QVariant list = QVariantList();
    const struct {
        const char* method;
        std::function<void(GameProxy&)> call;
        // Without the session key, which is put in front when the comparison is made.
        QVariantList arguments;
        QVariant result;
        // What is heard in the three rounds, in order. Leaving succeeds in all of them, so a
        // player is not held at a table by a refusal. A refused move brings no general Exception,
        // just its own failure. An empty string marks a call whose success isn't announced by any
        // name in the list.
        const char *valid, *refused, *fault;
    } cases[] = {
        {"Game.Join",
         [](auto& g) { g.join(7, 5); },
         {7, 5},
         record<OnlineGameDTO>(),
         "JOIN_GAME_SUCCESS",
         "Exception JOIN_GAME_FAILED",
         "ErrorEstablishingConnection"},
        {"Game.Watch",
         [](auto& g) { g.watch(7, 5); },
         {7, 5},
         record<OnlineGameDTO>(),
         "WATCH_GAME_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.GetGameState",
         [](auto& g) { g.getGameState(7, 5, true, 2); },
         {7, 5, true, 2},
         record<GameStateDTO>(),
         "GET_GAME_STATE_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.OwnerSeat",
         [](auto& g) { g.ownerSeat(7, 5, 3, "e"); },
         {7, 5, 3, "e"},
         {},
         "OWNER_DROP_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.OwnerDrop",
         [](auto& g) { g.ownerDrop(7, 5, "e"); },
         {7, 5, "e"},
         {},
         "OWNER_DROP_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.GetSettings",
         [](auto& g) { g.getSettings(7, 5); },
         {7, 5},
         record<OnlineGameDTO>(),
         "RET_GET_GAME_SETTINGS",
         "GET_GAME_SETTINGS_FAILED Exception",
         "GET_GAME_SETTINGS_FAILED ErrorEstablishingConnection"},
        {"Game.RequestSeat",
         [](auto& g) { g.requestSeat(7, 5); },
         {7, 5},
         {},
         "REQUEST_SEAT_SUCCESS",
         "REQUEST_SEAT_FAILED Exception",
         "ErrorEstablishingConnection"},
        {"Game.TakeSeat",
         [](auto& g) { g.takeSeat(7, 5); },
         {7, 5},
         "e",
         "SEAT_HAS_BEEN_TAKEN_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.Start",
         [](auto& g) { g.start(7, 5); },
         {7, 5},
         {},
         "START_GAME_SUCCESS",
         "START_GAME_FAILED Exception",
         "ErrorEstablishingConnection"},
        {"Game.Replay",
         [](auto& g) { g.playAgain(7, 5); },
         {7, 5},
         QVariantMap{{"RoomId", 8}, {"GameId", 6}},
         "PLAY_AGAIN_SUCCESS JOIN_GAME_SUCCESS",
         "Exception PLAY_AGAIN_FAILED",
         "ErrorEstablishingConnection"},
        {"Game.Leave",
         [](auto& g) { g.leave(7, 5); },
         {7, 5},
         {},
         "LEAVE_GAME_SUCCESS",
         "LEAVE_GAME_SUCCESS",
         "LEAVE_GAME_SUCCESS ErrorEstablishingConnection"},
        {"Game.GetTotalPoints",
         [](auto& g) { g.GetTotalPoints(7, 5); },
         {7, 5},
         list,
         "GET_TOTAL_POINTS_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.MakeMove",
         [](auto& g) { g.makeMove(7, 5, "put_tile", 11, 3); },
         {7, 5, "put_tile", 11, 3},
         {},
         "MAKE_MOVE_SUCCESS",
         "MAKE_MOVE_FAILED",
         "ErrorEstablishingConnection MAKE_MOVE_FAILED"},
        {"Game.DealSnapshot",
         [](auto& g) { g.dealSnapshot(7, 5, 2); },
         {7, 5, 2},
         record<DealSnapshotDTO>(),
         "DEAL_SNAPSHOT_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.ChangeAutoPassMode",
         [](auto& g) { g.changeAutoPassMode(7, 5, 4); },
         {7, 5, 4},
         {},
         "AUTO_PASS_CHANGED_SUCCESS",
         "AUTO_PASS_CHANGED_FAILED Exception",
         "AUTO_PASS_CHANGED_FAILED ErrorEstablishingConnection"},
        {"Game.JoinUser",
         [](auto& g) { g.joinUser(7, 5, "Bot"); },
         {7, 5, "Bot"},
         {},
         "",
         "Exception",
         "ErrorEstablishingConnection"},
        {"GameList.GetGames",
         [](auto& g) { g.getGames(1, 10, 0, true); },
         {1, 10, 0, true},
         list,
         "GET_LIST_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"GameList.GetMyGames",
         [](auto& g) { g.getMyGames(); },
         {},
         {},
         "GET_MY_GAMES_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"OnlineUser.Invite",
         [](auto& g) { g.GetInviteUsersList(1, true, 2, "x"); },
         {1, true, 2, "x"},
         list,
         "GET_INVITE_USERS_SUCCESS",
         "Exception",
         "ErrorEstablishingConnection"},
        {"Game.GetHelpTips",
         [](auto& g) { g.getHelpTips(); },
         {10},
         list,
         "",
         "Exception",
         "ErrorEstablishingConnection"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.method);
        server.forgetCalls();
        answer(c.method, FakeServer::result(c.result));
        c.call(*game);
        // value(0) gives an empty record if nothing was sent, so the test fails here without
        // reading past the end. The first call is the one of interest, because playAgain() sends a
        // Join after its Replay.
        EXPECT_EQ(server.calls().value(0).name, c.method);
        EXPECT_EQ(server.calls().value(0).arguments, QVariantList({"key"}) + c.arguments);
        step();
        EXPECT_EQ(heard.take(), c.valid);

        answer(c.method, FakeServer::error(1500, "no"));
        c.call(*game);
        step();
        EXPECT_EQ(heard.take(), c.refused);
        // The valid answer has to be put back for later rows too: the Replay row hears
        // JOIN_GAME_SUCCESS because Game.Join still answers as its own row left it.
        answer(c.method, FakeServer::result(c.result));

        // Three breaks use up the tries of a call that is repeated: elsewhere two breaks followed
        // by a good answer still end in success.
        server.breakOff(c.method, 3);
        c.call(*game);
        step();
        EXPECT_EQ(heard.take(), c.fault);
        // Clears any breaks left over, as a call that is not repeated would otherwise pass them on
        // to a later row using the same method.
        server.breakOff(c.method, 0);
    }
}

// The message id says how far a table's messages have been read. If the 99 of table 4 were kept,
// table 5 would seem to be read up to there, so joining and watching both set it back to 0.
TEST_F(GameCalls, JoiningTakesTheNewTableAndItsMessagesFromTheStart)
{
    joined(4);
    game->setMessageID(99);
    answer("Game.Join", FakeServer::result(table(5)));
    game->join(7, 5);
    step();
    EXPECT_EQ(game->_joinedGame->gameID(), 5);
    EXPECT_EQ(game->messageID(), 0);

    // The last table's messages are no measure for one that he watches either.
    game->setMessageID(12);
    answer("Game.Watch", FakeServer::result(table(6)));
    game->watch(7, 6);
    step();
    EXPECT_EQ(game->_joinedGame->gameID(), 6);
    EXPECT_EQ(game->messageID(), 0);
}

// A failed join must leave the present table as it was: the same table, the same people and the
// same visit, so that answers still under way for it stay valid.
TEST_F(GameCalls, WhoIsNotLetInStaysWhereHeIs)
{
    const struct {
        QVariant answer;
        const char* heard;
        // Counted over both rows, since the calls are not forgotten in between. A clear refusal
        // means there is no seat to return, so 0. An empty result can't be read and leaves that
        // open, so one Leave is sent.
        int leaves;
    } cases[] = {{FakeServer::error(1500), "Exception JOIN_GAME_FAILED", 0},
                 {FakeServer::result(QVariant()), "Error JOIN_GAME_FAILED", 1}};
    for (const auto& c : cases) {
        joined(6);
        const Visit visit = game->visit();
        game->addUser(somebody(3));
        answer("Game.Join", c.answer);
        game->join(7, 5);
        step();
        EXPECT_EQ(heard.take(), c.heard);
        EXPECT_EQ(server.count("Game.Leave"), c.leaves) << "he may have a seat without knowing";
        EXPECT_EQ(game->_joinedGame->gameID(), 6);
        EXPECT_TRUE(game->getUserByID(3));
        EXPECT_FALSE(visit.expired());
    }
}

// A seat is given back if the game hasn't begun, whether the player goes to another table or just
// ends his visit. It is kept once the game is started, in state 30 or in a tournament, and a
// spectator has none to return. A joined player whose status is still unknown is treated as having
// one.
TEST_F(GameCalls, WhoGoesBeforeTheGameGivesHisSeatBack)
{
    using namespace Enum::GameUserStatus;
    const auto goOn = [this](int gameId) {
        answer("Game.Join", FakeServer::result(table(gameId)));
        game->join(7, gameId);
        step();
    };
    const struct {
        const char* call;
        int state, tourId, status; ///< -1 for one that the server hasn't told
        bool isStarted, leaves;
    } cases[] = {
        {"Game.Join", 20, 0, -1, false, true},          {"Game.Join", 20, 0, PLAYER, false, true},
        {"Game.Join", 20, 0, PARTICIPANT, false, true}, {"Game.Join", 20, 0, PLAYER, true, false},
        {"Game.Join", 30, 0, -1, false, false},         {"Game.Join", 20, 8, PLAYER, false, false},
        {"Game.Watch", 20, 0, SPECTATOR, false, false}, {"Game.Watch", 20, 0, PLAYER, false, true},
    };
    for (const auto& c : cases)
        for (const bool isToAnotherTable : {false, true}) {
            SCOPED_TRACE(int(&c - cases));
            const auto first = table(5, 10, c.state);
            first->TourId = c.tourId;
            answer(c.call, FakeServer::result(first));
            answer("GameList.GetMyGames", FakeServer::result(QList{first}));
            // The QString makes this a comparison of text. Between two plain character pointers it
            // would compare addresses.
            c.call == QString("Game.Join") ? game->join(7, 5) : game->watch(7, 5);
            step();
            // The last table has left nothing behind.
            EXPECT_FALSE(game->whereabouts.hasSeat());
            // With -1 the join's own uncertainty is left in place. In the first row that is enough
            // for a Leave, although hasSeat() was false just above.
            if (c.status >= 0) game->whereabouts.become(c.status);
            if (c.isStarted) game->setIsStarted(true);
            // The same for all rows, so the 30 of the fifth row reaches the proxy through the
            // table's record and not through this call.
            game->setCurrentGameState(20);
            server.forgetCalls();
            isToAnotherTable ? goOn(6) : game->endVisit();
            step();
            EXPECT_EQ(server.count("Game.Leave"), c.leaves);
            // Ends the round's last visit as one to a started game, which as the fourth row shows
            // is no reason to give back a seat.
            game->setIsStarted(true);
            game->endVisit();
        }

    goOn(5);
    server.forgetCalls();
    // Joining the table where he already is replaces the visit but must not send a Leave, which
    // would cost him the seat just confirmed.
    goOn(5);
    EXPECT_EQ(server.count("Game.Leave"), 0) << "he is there again";
    game->leave(7, 5);
    step();
    EXPECT_EQ(server.count("Game.Leave"), 1);
}

// A plain spectator goes without a Leave. Here the answer to his request is lost, so the server
// may have seated him all the same. The proxy remembers the request, sends nothing while he stays,
// and returns the seat when the visit ends.
TEST_F(GameCalls, ASpectatorWhoHasAskedForASeatKeepsNoneWhenHeGoes)
{
    const std::pair<const char*, void (GameProxy::*)(int, int)> ways[] = {
        {"Game.RequestSeat", &GameProxy::requestSeat}, {"Game.TakeSeat", &GameProxy::takeSeat}};
    for (const auto& [call, ask] : ways) {
        answer("Game.Watch", FakeServer::result(table(5)));
        game->watch(7, 5);
        step();
        game->whereabouts.become(Enum::GameUserStatus::SPECTATOR);
        server.forgetCalls();
        server.breakOff(call);
        (*game.*ask)(7, 5);
        step();
        EXPECT_EQ(server.count("Game.Leave"), 0);
        game->endVisit();
        step();
        EXPECT_EQ(server.count("Game.Leave"), 1) << call << " may have been heard";
    }
}

// An unanswered Leave is normally sent again until it is heard. Coming back to the same table must
// stop that, as a repeat arriving after the new Join would take away the new seat. Even after
// 60000 the count stays at the one Leave sent before the return.
TEST_F(GameCalls, NobodyIsThrownOutOfATableToWhichHeHasComeBack)
{
    answer("Game.Join", FakeServer::result(table(5)));
    game->join(7, 5);
    step();
    server.keepSilent("Game.Leave", 2);
    game->endVisit();
    step(1000);
    game->join(7, 5);
    step(60000);
    EXPECT_EQ(server.count("Game.Leave"), 1);
    EXPECT_EQ(game->whereabouts.place(), Whereabouts::OnTheWay);
}

// The Join is answered first, so table 5 is the current one when the answer about table 4 arrives.
// Announcing LEAVE_GAME_SUCCESS then would look like the end of the visit to table 5, so it is
// swallowed.
TEST_F(GameCalls, ALateAnswerToLeavingDoesNotEndTheNextTable)
{
    joined(4);
    answer("Game.Join", FakeServer::result(table(5)));
    answer("Game.Leave", FakeServer::result(QVariant(true)));
    // The server answers in this order.
    game->join(7, 5);
    game->leave(7, 4);
    step();
    EXPECT_EQ(server.count("Game.Leave"), 1);
    EXPECT_EQ(heard.take(), "JOIN_GAME_SUCCESS");
}

// Two tries are lost and the third brings the new ids. The Join has to use room 8 and game 6 from
// that answer, not the 7 and 5 that were asked with.
TEST_F(GameCalls, PlayingAgainJoinsTheNewTable)
{
    answer("Game.Replay", FakeServer::result(QVariantMap{{"RoomId", 8}, {"GameId", 6}}));
    answer("Game.Join", FakeServer::result(table(6)));
    server.breakOff("Game.Replay", 2);
    game->playAgain(7, 5);
    step();
    EXPECT_EQ(heard.take(), "PLAY_AGAIN_SUCCESS JOIN_GAME_SUCCESS");
    EXPECT_EQ(server.calls().last().arguments, QVariantList({"key", 8, 6}));
}

// The same refusal means different things. As the first answer it is a plain failure. After a lost
// try, the earlier request may have been carried out and the old table closed because of it, so
// instead of a failure a wish to play is sent out with the old table's name.
TEST_F(GameCalls, TheNextTableIsFoundByItsNameWhenTheOldOneHasGone)
{
    const auto finished = table(5);
    finished->Name = "Jade Garden";
    game->beginVisit(std::make_shared<OnlineGameModel>(finished));
    answer("Game.Replay", FakeServer::error(1500, "no such table"));
    Heard wishes{{NotifConst::COMMAND::GAMES::PLAY_A_GAME}};
    game->playAgain(7, 5);
    step();
    EXPECT_EQ(heard.take(), "Exception PLAY_AGAIN_FAILED");
    server.breakOff("Game.Replay");
    game->playAgain(7, 5);
    step();
    EXPECT_EQ(heard.take(), "");
    EXPECT_EQ(wishes.body(NotifConst::COMMAND::GAMES::PLAY_A_GAME).playAgain.name, "Jade Garden");
}

// When all three tries of Replay are lost, the player's own tables are asked for to see whether a
// seat was given anyway. Passed over are the finished table 5, the tournament table 9 and table 8
// in state 40, which leaves table 6 to be joined.
TEST_F(GameCalls, ASeatForTheNextGameIsTakenUpWhenItsAnswerWasLost)
{
    const auto tournaments = table(9);
    tournaments->TourId = 3;
    const auto sits = [&](const QList<std::shared_ptr<OnlineGameDTO>>& mine) {
        answer("GameList.GetMyGames", FakeServer::result(mine));
        server.breakOff("Game.Replay", 3);
        game->playAgain(7, 5);
        step();
        return heard.take();
    };
    const auto finished = table(5);
    answer("Game.Join", FakeServer::result(table(6)));
    EXPECT_EQ(sits({finished, tournaments, table(8, 10, 40), table(6)}),
              "PLAY_AGAIN_SUCCESS JOIN_GAME_SUCCESS");
    // Kept in a variable because both ends of the search below have to belong to the same list.
    const auto calls = server.calls();
    const auto join =
        std::find_if(calls.rbegin(), calls.rend(), [](const auto& call) { return call.name == "Game.Join"; });
    EXPECT_EQ(join->arguments, QVariantList({"key", 7, 6}));
    EXPECT_EQ(sits({finished, tournaments}), "ErrorEstablishingConnection");
    server.breakOff("GameList.GetMyGames");
    // The list of tables is broken off as well, and still a single error is heard, not one for
    // each of the two calls.
    EXPECT_EQ(sits({}), "ErrorEstablishingConnection");
}

// One change is under way at a time, and of those made meanwhile the newest waits. Modes 1, 2 and
// 4 give two broken tries and two successes, four calls in all. Mode 2 is overtaken by 4 and gets
// no success of its own.
TEST_F(GameCalls, TheLastWordOnPassingStands)
{
    joined(5);
    server.breakOff("Game.ChangeAutoPassMode", 2);
    for (const int mode : {1, 2, 4})
        game->changeAutoPassMode(7, 5, mode);
    step();
    step();
    EXPECT_EQ(server.count("Game.ChangeAutoPassMode"), 4);
    EXPECT_EQ(server.calls().last().arguments, QVariantList({"key", 7, 5, 4}));
    EXPECT_EQ(heard.body(GAME::AUTO_PASS_CHANGED_SUCCESS), 4);
    EXPECT_EQ(heard.take(), "AUTO_PASS_CHANGED_SUCCESS AUTO_PASS_CHANGED_SUCCESS");

    // The breaks are set from within the answer, so they hit what comes after it: mode 2 is
    // accepted, then the three tries for mode 1 are lost. The last success heard must therefore
    // still be 2.
    server.on("Game.ChangeAutoPassMode", [this](const QVariantList&) {
        server.breakOff("Game.ChangeAutoPassMode", 3);
        return FakeServer::result(QVariant());
    });
    for (const int mode : {2, 1})
        game->changeAutoPassMode(7, 5, mode);
    step();
    step();
    EXPECT_EQ(heard.body(GAME::AUTO_PASS_CHANGED_SUCCESS), 2) << "the server passes by that";
    EXPECT_TRUE(heard.has(GAME::AUTO_PASS_CHANGED_FAILED));

    // This change is left unanswered on purpose. The one for table 6 has to go out at once,
    // without a step of the clock, and not queue behind it.
    game->changeAutoPassMode(7, 5, 1);
    joined(6);
    game->changeAutoPassMode(7, 6, 2);
    EXPECT_EQ(server.calls().last().arguments, QVariantList({"key", 7, 6, 2}))
        << "another table's is no hindrance";
}

// The repeats must carry the same turn and tile as the first try, or the server would take them
// for other moves. However many tries it takes, the result is announced once, together with the
// move that was requested.
TEST_F(GameCalls, AMoveIsRepeatedAsItWas)
{
    server.breakOff("Game.MakeMove", 2);
    game->makeMove_clone(7, 5, "chow1", 21, 9);
    step();
    ASSERT_EQ(server.count("Game.MakeMove"), 3);
    // makeMove_clone() differs from makeMove() in the key it sends: "-key" in place of "key".
    for (const auto& call : server.calls())
        EXPECT_EQ(call.arguments, QVariantList({"-key", 7, 5, "chow1", 21, 9}));
    EXPECT_EQ(heard.all().size(), 1);
    const auto requested = heard.body(GAME::MAKE_MOVE_SUCCESS).requested;
    ASSERT_TRUE(requested);
    EXPECT_EQ(requested->move, "chow1");
    EXPECT_EQ(requested->turn, 9);

    // A refusal says why; a move that was not delivered has no reason.
    answer("Game.MakeMove", FakeServer::error(518, "no"));
    game->makeMove(7, 5, "put_tile", 21, 9);
    step();
    // Whoever hears MAKE_MOVE_FAILED has to check error before using it: it is set after a
    // refusal, here with 518, and null when all three tries were lost.
    const auto error = heard.body(GAME::MAKE_MOVE_FAILED).error;
    EXPECT_EQ(error->id(), 518u);
    server.breakOff("Game.MakeMove", 3);
    game->makeMove(7, 5, "put_tile", 21, 9);
    step();
    EXPECT_FALSE(heard.body(GAME::MAKE_MOVE_FAILED).error);
}

// With the code 999 the general Exception is left out and START_GAME_FAILED comes alone, while
// 1500 brings both.
TEST_F(GameCalls, ARefusedStartMayBeSilent)
{
    answer("Game.Start", FakeServer::error(999));
    game->start(7, 5);
    step();
    EXPECT_EQ(heard.take(), "START_GAME_FAILED");
}

// The second answer holds two numbers where records are expected. It is reported as an Error, and
// the one record from the first answer stays in place.
TEST_F(GameCalls, TotalsThatCannotBeReadLeaveTheOldOnes)
{
    answer("Game.GetTotalPoints", FakeServer::result(QList{std::make_shared<GameUserPointsDTO>()}));
    game->GetTotalPoints(7, 5);
    step();
    answer("Game.GetTotalPoints", FakeServer::result(QVariant(QVariantList{5, 6})));
    game->GetTotalPoints(7, 5);
    step();
    EXPECT_EQ(heard.take(), "GET_TOTAL_POINTS_SUCCESS Error");
    ASSERT_EQ(game->points().size(), 1);
    EXPECT_TRUE(game->points()[0]);
}

// What decides is the table that was asked about. The answer describes table 5 both times, but
// when asked for as table 6 it is announced without its users or its state being taken over.
TEST_F(GameCalls, OnlyTheStateOfTheJoinedTableCounts)
{
    const auto state = std::make_shared<GameStateDTO>();
    state->StateId = 30;
    state->Settings = table(5);
    const auto user = std::make_shared<GameUserInfoDTO>();
    user->UserId = 3;
    state->GameUsers = {user};
    answer("Game.GetGameState", FakeServer::result(state));

    joined(5);
    game->getGameState(7, 6, true, 2);
    step();
    EXPECT_TRUE(game->users.isEmpty());
    EXPECT_EQ(game->currentGameState(), 0);
    game->getGameState(7, 5, true, 2);
    step();
    EXPECT_EQ(game->users.size(), 1);
    EXPECT_EQ(game->currentGameState(), 30);
    EXPECT_EQ(heard.take(), "GET_GAME_STATE_SUCCESS GET_GAME_STATE_SUCCESS");

    // Who is known already stays.
    user->UserId = 4;
    game->getGameState(7, 5, true, 3);
    step();
    // Looks at the first place of the list: user 3, who came with the earlier state, has kept it.
    EXPECT_EQ(game->users[0]->userId(), 3);
}

// A snapshot also sets how far the messages have been read, here to 40. Two lost tries are made
// good in silence. After the third the table can't be shown any more, so GAM_FAILED comes before
// the connection error, which carries the complaint for a lost table.
TEST_F(GameCalls, ASnapshotIsAskedForAgainBeforeTheTableIsLeft)
{
    joined(5);
    const auto snapshot = std::make_shared<GameSnapshotDTO>();
    snapshot->LastPeek = 40;
    answer("Game.GameSnapshot", FakeServer::result(snapshot));
    server.breakOff("Game.GameSnapshot", 2);
    game->gameSnapshot(7, 5);
    step();
    EXPECT_EQ(game->messageID(), 40);
    EXPECT_EQ(heard.take(), "GAME_SNAPSHOT_SUCCESS");

    server.breakOff("Game.GameSnapshot", 3);
    game->gameSnapshot(7, 5);
    step();
    EXPECT_EQ(heard.body(ERRORS::ERROR_ESTABLISHING_CONNECTION).call.complaint, "Failed.Table");
    EXPECT_EQ(heard.take(), "GAM_FAILED ErrorEstablishingConnection");

    // One that comes after the player has gone to another table is of no use there.
    game->gameSnapshot(7, 5);
    joined(6);
    // The 3 stands for what was read at table 6. If the late snapshot of table 5 were taken over,
    // it would become 40 and messages would be missed.
    game->setMessageID(3);
    step();
    EXPECT_EQ(game->messageID(), 3);
    EXPECT_EQ(heard.take(), "");
}

// A string in place of the state record is as bad as no answer at all: both end in GAM_FAILED,
// followed by the error that tells them apart.
TEST_F(GameCalls, ATableWhoseStateCannotBeHadIsLeft)
{
    joined(5);
    answer("Game.GetGameState", FakeServer::result(QVariant("no state")));
    game->getGameState(7, 5, true, 2);
    step();
    EXPECT_EQ(heard.body(ERRORS::ERROR).call().complaint, "Failed.Table");
    EXPECT_EQ(heard.take(), "GAM_FAILED Error");

    server.breakOff("Game.GetGameState", 3);
    game->getGameState(7, 5, true, 2);
    step();
    EXPECT_EQ(heard.take(), "GAM_FAILED ErrorEstablishingConnection");
}

// Every call is made at table 5 and its failure arrives at table 6, once as a refusal and once
// after three lost tries. Neither may be heard, since a listener would put it down to the new
// table.
TEST_F(GameCalls, NothingThatWasAskedAtALeftTableReachesTheNextOne)
{
    // The two results of ApplyItem are missing from the fixture's list, so they need a Heard of
    // their own.
    Heard items({NotifConst::MODEL::USER::APPLY_ITEM_SUCCESS, NotifConst::MODEL::USER::APPLY_ITEM_FAILED});
    const std::pair<const char*, std::function<void()>> calls[] = {
        {"Game.MakeMove", [&] { game->makeMove(7, 5, "pass", 0, 3); }},
        {"Game.MakeMove", [&] { game->makeMove_clone(7, 5, "pass", 0, 3); }},
        {"Game.GetGameState", [&] { game->getGameState(7, 5, true, 2); }},
        {"Game.GameSnapshot", [&] { game->gameSnapshot(7, 5); }},
        {"Game.DealSnapshot", [&] { game->dealSnapshot(7, 5, 1); }},
        {"Game.GetTotalPoints", [&] { game->GetTotalPoints(7, 5); }},
        {"Game.OwnerSeat", [&] { game->ownerSeat(7, 5, 3, "e"); }},
        {"Game.OwnerDrop", [&] { game->ownerDrop(7, 5, "e"); }},
        {"Game.RequestSeat", [&] { game->requestSeat(7, 5); }},
        {"Game.Start", [&] { game->start(7, 5); }},
        {"Game.ReplaceFlowers", [&] { game->replaceFlowers(7, 5, 2); }},
        {"Game.ChangeAutoPassMode", [&] { game->changeAutoPassMode(7, 5, 4); }},
        {"GameItem.ApplyItem", [&] { user->ApplyItem(7, 5, Enum::GameItem::OPEN_WALL); }},
    };
    for (const auto& [method, call] : calls) {
        SCOPED_TRACE(method);
        server.on(method, [](const QVariantList&) { return FakeServer::error(1500); });
        for (const int broken : {0, 3}) {
            server.breakOff(method, broken);
            joined(5);
            call();
            joined(6);
            step();
            EXPECT_EQ(heard.take() + items.take(), "");
        }
    }
}

// Covers the ways of getting a seat unknowingly: a Join whose answer is lost, and a request for a
// seat whose outcome comes after the player has moved on. In both cases a Leave goes out for that
// table, with nothing announced.
TEST_F(GameCalls, ASeatThatHeDoesNotComeToKnowOfIsGivenBack)
{
    // Lists the games for which a Leave was sent and then forgets all calls, so each check covers
    // what happened since the one before. The game's id is the third argument, after the key and
    // the room.
    const auto left = [&] {
        QList<int> games;
        for (const auto& call : server.calls())
            if (call.name == "Game.Leave") games << call.arguments.value(2).toInt();
        server.forgetCalls();
        return games;
    };
    server.breakOff("Game.Join");
    game->join(7, 5);
    step();
    EXPECT_EQ(left(), QList({5}));
    // His own seat stays his.
    server.breakOff("Game.Join");
    // The third argument says that he had this seat before. A Leave after the lost answer would
    // give away a seat that he did not just receive.
    game->join(7, 5, true);
    step();
    EXPECT_EQ(left(), QList<int>());
    // The server has answered: there is none.
    answer("Game.Join", FakeServer::error(1500));
    game->join(7, 5);
    step();
    EXPECT_EQ(left(), QList<int>());

    for (const int broken : {0, 1}) {
        joined(5);
        server.breakOff("Game.TakeSeat", broken);
        game->takeSeat(7, 5);
        joined(6);
        // Drops what the two changes of table may have announced, so the comparison below concerns
        // the late outcome of TakeSeat.
        heard.take();
        step();
        EXPECT_EQ(left(), QList({5}));
        EXPECT_EQ(heard.take(), "");
    }
}

// The player is let go after 4000 even without an answer, while the Leave goes on being sent in
// the background. Two silent calls and the one that is heard make 3. Asking twice brings one
// LEAVE_GAME_SUCCESS, and the late answer adds no second.
TEST_F(GameCalls, LeavingIsNotHeldUpByABadLineAndGoesOnUntilItIsHeard)
{
    joined(5);
    server.keepSilent("Game.Leave", 2);
    game->leave(7, 5);
    game->leave(7, 5);
    step(3900);
    EXPECT_EQ(heard.take(), "");
    step(100);
    EXPECT_EQ(heard.take(), "LEAVE_GAME_SUCCESS");
    step(60000);
    EXPECT_EQ(server.count("Game.Leave"), 3);
    EXPECT_EQ(heard.take(), "");
}

TEST_F(GameCalls, AnswersOfAnEarlierVisitToTheSameTableAreDropped)
{
    joined(5);
    answer("Game.GetGameState", FakeServer::result(std::make_shared<GameStateDTO>()));
    answer("Game.DealSnapshot", FakeServer::result(std::make_shared<DealSnapshotDTO>()));
    answer("Game.GetTotalPoints",
           FakeServer::result(RecordList<GameUserPointsDTO>{std::make_shared<GameUserPointsDTO>()}));
    game->getGameState(7, 5, true, 2);
    game->dealSnapshot(7, 5, 1);
    game->GetTotalPoints(7, 5);
    // Starts a new visit to the very same table. The ids are equal before and after, so comparing
    // them would let the old answers in. It is the visit that has to be compared.
    game->beginVisit(game->_joinedGame);
    step();
    EXPECT_EQ(heard.take(), "");
    EXPECT_TRUE(game->points().isEmpty());
}

// With "10|20" table 2 of type 90 is dropped from both lists. Table 3 is of an allowed type but in
// state 30: it is missing from the general list and kept among the player's own, where he may want
// to return to it.
TEST_F(GameCalls, ListsHoldWhatTheEditionPlays)
{
    user->partnerSettings().gameTypesMax = std::make_shared<GameTypesBasicCollection>("10|20");
    const RecordList<OnlineGameDTO> tables{table(1, 10), table(2, 90), table(3, 20, 30), table(4, 20)};
    answer("GameList.GetGames", FakeServer::result(tables));
    answer("GameList.GetMyGames", FakeServer::result(tables));
    const auto ids = [&](const Topic<ModelList<OnlineGameModel>>& name) {
        QList<int> ids;
        for (const auto& table : heard.body(name))
            ids << table->gameID();
        return ids;
    };
    game->getGames(1, 10, 0);
    game->getMyGames();
    step();
    EXPECT_EQ(ids(GAME::GET_LIST_SUCCESS), QList({1, 4}));
    EXPECT_EQ(ids(GAME::GET_MY_GAMES_SUCCESS), QList({1, 3, 4}));

    RecordList<OnlineUserDTO> users{std::make_shared<OnlineUserDTO>(), std::make_shared<OnlineUserDTO>()};
    // Online users are filtered by the same types: the rating type 30 is not among 10 and 20, so
    // one user of two remains.
    users[0]->DefRatingId = 30;
    users[1]->DefRatingId = 20;
    answer("OnlineUser.GetAll", FakeServer::result(users));
    game->getAll(2);
    step();
    const auto online = heard.body(GAME::GET_ONLINE_USERS);
    ASSERT_EQ(online.size(), 1);
    EXPECT_EQ(online[0]->defRatingType(), 20);
    user->partnerSettings().gameTypesMax = nullptr;
}

// Two lists are under way at once and the notification itself doesn't say which one has come.
// answeredRequest() tells it, but just while the notification is being handled. Afterwards it is
// null, so a listener must read it inside the handler.
TEST_F(GameCalls, AListSaysWhatWasAskedFor)
{
    struct Screen : Mediator {
        explicit Screen(const QString& name)
            : Mediator(name)
        {
            on(GAME::GET_LIST_SUCCESS, [this] { types << need<GameProxy>()->answeredRequest()->gameTypeId; });
        }
        QList<int> types;
    };
    const auto screen = std::make_shared<Screen>("screen");
    Notifier::facade().addMediator(screen);
    game->getGames(1, 10, 0);
    game->getGames(1, 20, 0);
    step();
    EXPECT_EQ(screen->types, QList({10, 20}));
    EXPECT_FALSE(game->answeredRequest());
}

// Creating a table brings back its ids, and the Join with room 8 and game 6 follows without a
// further call from outside.
TEST_F(GameCalls, ANewTableIsJoinedAtOnce)
{
    const auto ids = std::make_shared<GameIndexDTO>();
    ids->RoomId = 8;
    ids->GameId = 6;
    answer("Game.Create", FakeServer::result(ids));
    answer("Game.Join", FakeServer::result(table(6)));
    NewTable tea;
    tea.roomId = 8;
    tea.name = "Tea";
    tea.timeLimit = 15;
    tea.entryFee = 2.5;
    tea.gameTypeId = 20;
    game->create(tea);
    // The server reads these by position, so all twenty count, including those left at their
    // defaults. The time limit 15 is at index 7, the fee 2.5 at 13 and the game type 20 at 17. A
    // field added in the middle would shift those after it.
    EXPECT_EQ(server.calls()[0].arguments,
              QVariantList({"key", 8, "Tea", QVariant(), false, false, false, 15, 0,     false,
                            false, 0, false, 2.5,        0,     false, false, 20, false, false}));
    step();
    EXPECT_EQ(server.calls().last().arguments, QVariantList({"key", 8, 6}));
    EXPECT_EQ(heard.take(), "JOIN_GAME_SUCCESS");
}
