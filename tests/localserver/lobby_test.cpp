/*
 * Drives the lobby of a test server through its remote calls, from listing tables to starting,
 * leaving and replaying a game, and checks the orders that tests send it. Most steps go through
 * call() with a session from signUp(), while some look straight into server.world() to compare.
 * The tests about time stop the clock first and move it by hand, so that tables and residents
 * change just when told to. The last test throws odd arguments at the whole set of services.
 */
#include "call.h"
#include "support/gameserver.h"

#include "base/scheduler.h"
#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "models/game/onlinegamemodel.h"
#include "remote/records/gameindexdto.h"
#include "remote/records/gamemessagesdto.h"
#include "remote/records/onlineuserdto.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/states.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

// Reduces messages to their types, so that a sequence can be compared in one go without the texts.
QList<int> types(const RecordList<GameMessageDTO>& messages)
{
    QList<int> types;
    for (const auto& message : messages)
        types.append(message->Type);
    return types;
}

}

TEST(LocalServer, ListsTablesOfEveryTypeInEveryState)
{
    // Under the manual clock no table changes state by itself between the calls, and the counts
    // below belong to one moment.
    Scheduler::useManualClock();
    TestServer server;
    const QString session = server.signUp("Ann");
    const auto games = [&](int mode, int type) {
        return call("GameList.GetGames", {session, mode, type, 0, false}).answer.records<OnlineGameDTO>();
    };
    using namespace Enum::GameType;
    // Each type of game is tested by itself, so a state that occurs in one type can't hide its
    // lack in another.
    for (const int type : {HK, CO, AM, AS, RCR, EC, WS, TW, JM, SM}) {
        QSet<int> states;
        int joinable = 0;
        for (const auto& game : games(Enum::GameMode::Fun, type)) {
            EXPECT_EQ(game->GameTypeId, type);
            states.insert(game->StateId);
            // The model turns a record into the client's view of it. Its yes or no is added up as
            // one or nought.
            joinable += OnlineGameModel(game).isJoin();
        }
        using namespace States::Game;
        // Equality works both ways: a state that no table is in fails the test, and so does one
        // that isn't named here.
        EXPECT_EQ(states,
                  (QSet<int>{EMPTY, WAITING, READYTOSTART, PLAYING, PAUSED, STOPPED, COMPLETED, STORED}))
            << type;
        EXPECT_GE(joinable, 3) << type;
        EXPECT_FALSE(games(Enum::GameMode::Cash, type).isEmpty());
        EXPECT_FALSE(games(Enum::GameMode::School, type).isEmpty());
    }
    // Type 0 asks for tables of all types, so the list must be longer than that of HK alone.
    EXPECT_GT(games(Enum::GameMode::Fun, 0).size(), games(Enum::GameMode::Fun, HK).size());
}

TEST(LocalServer, SeatsChangeWithTime)
{
    Scheduler::useManualClock();
    TestServer server;
    server::User& ann = server.world().users.add("Ann", "secret", Enum::Gender::Female);
    // One entry for a table, such as its state, a colon and its free seats. A change in either, or
    // in the number of tables, makes the pictures differ.
    const auto picture = [&] {
        QStringList seats;
        for (const auto* table : server.world().lobby.tables(Enum::GameMode::Fun, 0))
            seats.append(QString::number(table->game().StateId) + ':' + QString::number(table->freeSeats()));
        return seats;
    };
    const QStringList before = picture();
    Scheduler::advance(30000);
    EXPECT_NE(picture(), before);
    // Clients tell of each move of a friend.
    const auto whereabouts = [&] {
        // The statuses are compared by position further down, so the residents must come in the
        // same order at each call.
        QStringList all;
        for (const server::User* user : server.world().users.residents())
            all.append(user->status);
        return all;
    };
    qsizetype moves = 0, minutes = 0;
    // Thirty steps of a minute, each compared with the one before. A resident who moves twice
    // within a minute counts once, and one who is back at his old status counts as still.
    for (QStringList last = whereabouts(), now; minutes < 30; ++minutes, last = now) {
        Scheduler::advance(60000);
        now = whereabouts();
        for (qsizetype i = 0; i < last.size(); ++i)
            moves += now[i] != last[i];
    }
    // An average: with 100 residents there are 3000 chances in the half hour, and fewer than 600
    // changes may be seen. Without residents it would be nought by nought, which is less than
    // nothing and fails too.
    EXPECT_LT(double(moves) / double(minutes * whereabouts().size()), 0.2) << "moves of one in a minute";

    // A player who waits gets company, and nobody else starts the game.
    const auto tables = server.world().lobby.tables(Enum::GameMode::Fun, Enum::GameType::HK);
    // More than one free seat is needed, so that one is left for company once Ann has sat down.
    // The test on the state relies on the order of the values, with those of a running game above
    // WAITING.
    const auto open = std::find_if(tables.begin(), tables.end(), [](const server::Table* table) {
        return table->game().StateId <= States::Game::WAITING && table->freeSeats() > 1;
    });
    ASSERT_NE(open, tables.end());
    const server::Table& table = server.world().lobby.join(ann, (*open)->id());
    Scheduler::advance(30000);
    // All seats are taken and still the state is WAITING: the ones who joined her leave the start
    // to her.
    EXPECT_EQ(table.freeSeats(), 0);
    EXPECT_EQ(table.game().StateId, States::Game::WAITING);
}

TEST(LocalServer, LeadsFromTheListToTheStart)
{
    // The clock stands still, so the game can't go on between two calls. The last request for
    // messages further down relies on that when it expects none.
    Scheduler::useManualClock();
    TestServer server;
    const QString ann = server.signUp("Ann"), bob = server.signUp("Bob");
    const int annId = server.world().users.find("Ann")->id(), bobId = server.world().users.find("Bob")->id();
    const int room = Enum::GameType::HK;
    // The first table of the list has to be an empty one, since Ann must come to sit in the east
    // and be the only user there.
    const int id = server.world().lobby.tables(Enum::GameMode::Fun, room).first()->id();

    const auto table = call("Game.Join", {ann, room, id}).as<OnlineGameDTO>();
    ASSERT_TRUE(table);
    EXPECT_EQ(table->EastId, annId);
    EXPECT_TRUE(table->IsMyGame);
    // The state is read before anyone else comes. Its LastPeak marks the point from which Ann's
    // messages are asked for later.
    const auto state = call("Game.GetGameState", {ann, room, id, true, 2}).as<GameStateDTO>();
    ASSERT_TRUE(state && state->Settings && state->GameUsers.size() == 1);
    EXPECT_EQ(state->GameUsers[0]->StateId, Enum::GameUserStatus::PLAYER);
    EXPECT_EQ(state->GameId, id);

    // With seats still free the start is refused, and the same call succeeds once Bob and two
    // robots have filled them.
    EXPECT_EQ(call("Game.Start", {ann, room, id}).error(), server::Refusal::NotNow);
    EXPECT_EQ(call("Game.Join", {bob, room, id}).as<OnlineGameDTO>()->SouthId, bobId);
    EXPECT_EQ(call("Game.TakeSeat", {bob, room, id}).answer.result(), "s");
    // Ann already sits at the table, so her name is refused, while the names of robots are taken.
    EXPECT_EQ(call("Game.JoinUser", {ann, room, id, "Ann"}).error(), server::Refusal::NotNow);
    EXPECT_EQ(call("Game.JoinUser", {ann, room, id, "Robot One"}).error(), 0);
    EXPECT_EQ(call("Game.JoinUser", {ann, room, id, "Robot Two"}).error(), 0);
    EXPECT_EQ(call("Game.Start", {ann, room, id}).error(), 0);

    const auto heard = call("Game.Gam", {ann, room, id, state->LastPeak, 1, 0}).as<GameMessagesDTO>();
    ASSERT_TRUE(heard);
    using namespace MoveTypes::ID;
    // Her own arrival lies before LastPeak, so the three pairs of JOIN and TAKE_SEAT belong to Bob
    // and the two robots. Just nine messages are compared, as those of the deal itself follow.
    EXPECT_EQ(types(heard->Game).mid(0, 9), (QList<int>{JOIN, TAKE_SEAT, JOIN, TAKE_SEAT, JOIN, TAKE_SEAT,
                                                        GAME_STATE, START_GAME, NEW_DEAL}));
    EXPECT_EQ(heard->Game[0]->Message, QString("%1|Bob|participant").arg(bobId));
    EXPECT_TRUE(heard->Game[1]->Message.startsWith("s|10|20|"));
    // The number given is that of the last message known, and the answer starts after it. Asking
    // from the newest one therefore brings nothing.
    EXPECT_EQ(
        call("Game.Gam", {ann, room, id, heard->Game.last()->Id, 1, 0}).as<GameMessagesDTO>()->Game.size(),
        0);

    // Both ask for another game and meet again.
    const auto next = call("Game.Replay", {ann, room, id}).as<GameIndexDTO>();
    ASSERT_TRUE(next);
    // The second player to ask must be led to the game made for the first, or the two would wait
    // at different tables.
    EXPECT_EQ(call("Game.Replay", {bob, room, id}).as<GameIndexDTO>()->GameId, next->GameId);
    // Ann leaves the old table before she joins the next one, where she is again the first and
    // sits in the east.
    EXPECT_EQ(call("Game.Leave", {ann, room, id}).error(), 0);
    EXPECT_EQ(call("Game.Join", {ann, room, next->GameId}).as<OnlineGameDTO>()->EastId, annId);
}

TEST(LocalServer, PracticeBeginsAtOnceAndAlone)
{
    Scheduler::useManualClock();
    TestServer server;
    const QString ann = server.signUp("Ann"), bob = server.signUp("Bob");
    const int id = server.world().lobby.tables(Enum::GameMode::School, Enum::GameType::RCR).first()->id();
    // Both join by the same number and each gets a game of his own. The calls that follow must use
    // the GameId of the answer, not the number from the list.
    const auto hers = call("Game.Join", {ann, 40, id}).as<OnlineGameDTO>();
    const auto his = call("Game.Join", {bob, 40, id}).as<OnlineGameDTO>();
    ASSERT_TRUE(hers && his);
    EXPECT_NE(hers->GameId, his->GameId);
    EXPECT_TRUE(hers->SouthId && hers->WestId && hers->NorthId);
    EXPECT_EQ(call("Game.Start", {ann, 40, hers->GameId}).error(), 0);
    EXPECT_EQ(call("Game.Leave", {ann, 40, hers->GameId}).error(), 0);
    // A practice game ends with its player: once she has left, its number is Unknown.
    EXPECT_EQ(call("Game.GetSettings", {ann, 40, hers->GameId}).error(), server::Refusal::Unknown);
}

TEST(LocalServer, TakesOrdersForGamesOverTheWire)
{
    TestServer server;
    const QString control = server.address() + "control?";
    // One request may carry several orders. A null answer means that the server has refused it, as
    // with the weather below.
    EXPECT_FALSE(ask("POST", control + "pace=5&move=s put_tile 15&east=11 12&table=TimeLimit:5,Flowers:false")
                     .isNull());
    const server::Orders& orders = server.world().orders;
    EXPECT_EQ(orders.paceMs, 5);
    // The letter s is turned into seat 1, and the seat called east into hand 0. A move is split
    // into its name and its tile.
    EXPECT_EQ(orders.moves[1], (QList<server::Move>{{"put_tile", 15}}));
    EXPECT_EQ(orders.walls.value(0).hands[0], (QList{11, 12}));
    // The fields are expected as the text that was sent, "5" and "false", without being turned
    // into a number or a truth value.
    EXPECT_EQ(orders.tableFields, (QVariantMap{{"TimeLimit", "5"}, {"Flowers", "false"}}));
    EXPECT_TRUE(ask("POST", control + "weather=fine").isNull());
    EXPECT_FALSE(ask("POST", control + "crowd=3000").isNull());
    // The crowd alone makes 3000, and Ann, who signs up within this very line, comes on top.
    EXPECT_GT(call("OnlineUser.GetAll", {server.signUp("Ann"), -1}).answer.records<OnlineUserDTO>().size(),
              3000);
}

// The same odd value for everything: each call ends in an answer or in an error with a number.
TEST(LocalServer, AnswersAnyArguments)
{
    Scheduler::useManualClock();
    TestServer server;
    server::Users& users = server.world().users;
    const server::User& ann = users.add("Ann", "secret", Enum::Gender::Female);
    const server::Methods methods = server::allServices();
    // Nothing, the largest number and a text that is no number. All calls share one world, so
    // later ones also meet what earlier ones have left behind.
    for (const QVariant& odd : {QVariant(), QVariant(INT_MAX), QVariant("?")})
        for (const QString& signature : methods.names()) {
            // A signature holds a name and the number of its arguments: Game.Join/3 would give the
            // name Game.Join and three copies of the odd value.
            const QString name = signature.section('/', 0, 0);
            QVariantList arguments(signature.section('/', 1).toInt(), odd);
            // One of the calls signs her out.
            if (!arguments.isEmpty()) arguments[0] = users.openSession(ann);
            // A Refusal is a proper answer and is passed over. Another exception is noted with its
            // signature and the loop goes on, so one run shows all the calls that fail.
            try {
                methods.call(server.world(), name, arguments);
            } catch (const server::Refusal&) {
            } catch (const std::exception& e) {
                ADD_FAILURE() << signature.toStdString() << ": " << e.what();
            }
        }
}
