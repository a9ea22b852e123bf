/*
 * Follows a player's seats through joins, leaves, lost answers and signing out, and checks what
 * the server is asked and what he is told. The fake server holds the truth in its list of his
 * tables, while game->seats holds what the client believes; a list that is fetched brings the two
 * together. What matters is when a Leave is sent, when it is held back, and when a popup calls him
 * to a game that runs without him. Loops reuse one fixture, so many rounds end with an empty list
 * and a long step to let old wishes run out.
 */
#include "models/requests/popuprequests.h"
#include "remote/records/tournamenttakeseatinfodto.h"
#include "session/atserver.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"

using namespace mj;

namespace ERRORS = NotifConst::ERRORS;
namespace GAME = NotifConst::MODEL::GAME;
namespace TOUR = NotifConst::MODEL::TOURNAMENT;
using NotifConst::COMMAND::SHOW_POPUP;

namespace {

// Sets up two ways to a seat: Game.Join leads to the ordinary table 5, Tournament.TakeSeat to
// table 8 of tournament 3. Both succeed unless a test breaks them.
class SeatsOfAPlayer : public AtServer
{
protected:
    SeatsOfAPlayer()
    {
        Notifier::facade().addProxy(tours);
        answer("Game.Join", FakeServer::result(table(5)));
        place->Game = inTournament(States::Game::WAITING);
        place->Tournament = std::make_shared<TournamentDTO>();
        answer("Tournament.TakeSeat", FakeServer::result(place));
    }
    static std::shared_ptr<OnlineGameDTO> inTournament(int state)
    {
        const auto game = table(8, 10, state);
        game->TourId = 3;
        return game;
    }
    // Changes only what the server will answer. The client learns of it with the next list it
    // fetches, so a test can let the two differ on purpose.
    void sits(const QList<std::shared_ptr<OnlineGameDTO>>& mine)
    {
        answer("GameList.GetMyGames", FakeServer::result(mine));
    }

    const std::shared_ptr<TournamentTakeSeatInfoDTO> place = std::make_shared<TournamentTakeSeatInfoDTO>();
    const std::shared_ptr<TournamentProxy> tours = std::make_shared<TournamentProxy>();
    Heard heard{{GAME::JOIN_GAME_SUCCESS, TOUR::TOUR_TAKE_SEAT_SUCCESS, TOUR::TOUR_TAKE_SEAT_FAILED,
                 ERRORS::ERROR_ESTABLISHING_CONNECTION, SHOW_POPUP}};
};

}

TEST_F(SeatsOfAPlayer, AnOldWishThrowsHimOutOfNoTableWhereHeIsAgain)
{
    for (const int lost : {0, 1}) {
        game->join(7, 5);
        step();
        server.keepSilent("Game.TakeSeat", lost);
        game->takeSeat(7, 5);
        game->endVisit();
        // A leave sent by endVisit() itself is not counted. What counts is that none follows in
        // the minute after his return, whether the seat's answer came (0) or was lost (1).
        server.forgetCalls();
        game->join(7, 5);
        step(60000);
        EXPECT_EQ(server.count("Game.Leave"), 0) << lost;
    }
}

TEST_F(SeatsOfAPlayer, ALostAnswerIsLookedAfterBeforeAnythingIsSaid)
{
    const struct {
        const char* call;
        std::shared_ptr<OnlineGameDTO> table;
        std::function<void()> sitDown;
        const char *found, *notFound;
        int leaves;
    } cases[] = {
        {"Game.Join", table(5), [&] { game->join(7, 5); }, "JOIN_GAME_SUCCESS", "ErrorEstablishingConnection",
         1},
        {"Tournament.TakeSeat", inTournament(States::Game::WAITING), [&] { tours->TakeSeat(7, 3, 8); },
         "TOUR_TAKE_SEAT_SUCCESS", "TOUR_TAKE_SEAT_FAILED ErrorEstablishingConnection", 0},
    };
    for (const auto& c : cases)
        for (const bool hasSeat : {true, false}) {
            SCOPED_TRACE(c.call);
            // Without the seat the list shows another table instead of being empty, so it is the
            // missing table that decides and not a missing list.
            sits({hasSeat ? c.table : table(4)});
            server.forgetCalls();
            server.breakOff(c.call);
            c.sitDown();
            EXPECT_TRUE(game->isJoining());
            step();
            EXPECT_EQ(heard.take(), hasSeat ? c.found : c.notFound);
            // If the list shows his seat, the broken call is repeated to get its answer, which
            // makes two. Otherwise it stays at one and the failure is told.
            EXPECT_EQ(server.count(c.call), hasSeat ? 2 : 1);
            // A join that seems to have failed is followed by a Leave, in case it reached the
            // server after all. A place in a tournament is not given back that way.
            EXPECT_EQ(server.count("Game.Leave"), hasSeat ? 0 : c.leaves);
            game->whereabouts.goAway();
        }

    // The poll may know before the answer.
    game->join(7, 5);
    step();
    heard.take();
    server.breakOff("Game.TakeSeat");
    game->takeSeat(7, 5);
    // The poll has made him a player before the request for the seat breaks off, so there is
    // nothing left to complain about.
    game->whereabouts.become(Enum::GameUserStatus::PLAYER);
    step();
    EXPECT_TRUE(heard.body(ERRORS::ERROR_ESTABLISHING_CONNECTION).call.complaint.isNull());
}

TEST_F(SeatsOfAPlayer, APaidPlaceIsHisAlsoIfTheAnswerDoesNotShowIt)
{
    sits({inTournament(States::Game::WAITING)});
    server.on("Tournament.TakeSeat", [this](const QVariantList&) {
        // The first answer is empty and makes onTakeSeat throw. As the list shows the place to be
        // his, the call is repeated and then brings it.
        return server.count("Tournament.TakeSeat") > 1 ? FakeServer::result(place)
                                                       : FakeServer::result(QVariant());
    });
    expectCaught("onTakeSeat");
    tours->TakeSeat(7, 3, 8);
    step();
    EXPECT_EQ(heard.take(), "TOUR_TAKE_SEAT_SUCCESS");
}

TEST_F(SeatsOfAPlayer, TheWayBackIsAskedForAgainWithinSeconds)
{
    server.keepSilent("Game.Join", 1);
    game->join(7, 5, true);
    step(4500);
    EXPECT_EQ(heard.take(), "JOIN_GAME_SUCCESS");

    // The fetched list shows the tournament's game as his and running, so this TakeSeat is a way
    // back as well. Its lost answer has to be made up for within the same 4.5 seconds.
    sits({inTournament(States::Game::PLAYING)});
    game->getMyGames();
    step();
    server.keepSilent("Tournament.TakeSeat", 1);
    tours->TakeSeat(7, 3, 8);
    step(4500);
    EXPECT_EQ(heard.take(), "TOUR_TAKE_SEAT_SUCCESS");
}

TEST_F(SeatsOfAPlayer, APlaceInATournamentIsKeptAndHeIsCalledWhenItsGameRuns)
{
    const auto looks = [&](double ms) {
        server.forgetCalls();
        step(ms);
        return server.count("GameList.GetMyGames");
    };
    EXPECT_EQ(looks(60000), 0) << "he has no seat";
    sits({inTournament(States::Game::WAITING)});
    tours->TakeSeat(7, 3, 8);
    EXPECT_EQ(looks(60000), 0) << "its waiting room tells him";
    heard.take();

    game->endVisit();
    // Outside the waiting room his tables are looked through every five seconds, which makes four
    // looks in twenty. A tournament that still waits is neither left nor announced.
    EXPECT_EQ(looks(20000), 4);
    EXPECT_EQ(server.count("Tournament.Leave"), 0);
    EXPECT_EQ(heard.take(), "");
    // At another table, too. A game may stand still at once, as he isn't there.
    game->join(7, 5);
    step();
    heard.take();
    sits({table(5), inTournament(States::Game::PAUSED)});
    step(5000);
    EXPECT_EQ(heard.body(SHOW_POPUP).params.value<SendLVOPtr>()->gameId, 8);
    EXPECT_EQ(heard.take(), "SHOW_POPUP");
    // After the call no seat is left that he would have to be told about, so the looking ends.
    EXPECT_EQ(looks(60000), 0);
    EXPECT_EQ(heard.take(), "") << "he is called once";
}

TEST_F(SeatsOfAPlayer, ACallToATournamentThatWasLostWithAPollIsMadeUpForOnce)
{
    inChat(1, 0);
    const std::function<void()> polls[] = {
        [&] { chat->requestChatMessages(); },
        // He leaves the table before the poll is given up, and the lobby asks for his tables.
        [&] {
            joined(5);
            game->gam(7, 5);
            game->endVisit();
            game->getMyGames();
        },
    };
    const auto round = inTournament(States::Game::WAITING);
    // The list holds the tournament's table while the given number of polls gets no answer. The
    // result is what he was told by the end of it.
    const auto callsAfter = [&](const std::function<void()>& poll, int lost = 1) {
        sits({round, table(4)});
        server.keepSilent("Chat.Cgm", lost);
        server.keepSilent("Game.Gam", lost);
        poll();
        for (const double ms : {4000, 5000})
            step(ms);
        return heard.take();
    };
    sits({table(4), round});
    game->getMyGames();
    step();
    // As the lobby does.
    game->seats.markOffered(game->seats.forgottenSeat()->gameID());
    for (const int lost : {0, 1})
        EXPECT_EQ(callsAfter(polls[1], lost), "") << "he had that seat when he signed in";
    for (const auto& poll : polls) {
        // A new number makes it a seat that he hasn't been told of. With the old one, the earlier
        // rounds would keep the call back.
        ++round->GameId;
        EXPECT_EQ(callsAfter(poll, 0), "") << "the usual call may come yet";
        EXPECT_FALSE(game->seats.forgottenSeat());
        EXPECT_EQ(callsAfter(poll), "SHOW_POPUP");
        // The same seat and another lost poll: having called him once is enough, whether he came
        // or not.
        EXPECT_EQ(callsAfter(poll), "") << "he may have declined";
        EXPECT_FALSE(game->seats.callOnce(round->GameId)) << "the usual call comes late";

        ++round->GameId;
        EXPECT_EQ(callsAfter(poll), "SHOW_POPUP");
        game->seats.goTo(7, round->GameId);
        EXPECT_TRUE(game->seats.callOnce(round->GameId)) << "he has been there since";

        ++round->GameId;
        // callOnce() asks and notes at the same time. It is true for the first call to this game,
        // and from then on the lost poll has nothing to make up for.
        EXPECT_TRUE(game->seats.callOnce(round->GameId));
        EXPECT_EQ(callsAfter(poll), "") << "the usual call has come";
    }
    ++round->GameId;
    round->StateId = States::Game::STOPPED;
    EXPECT_EQ(callsAfter(polls[0]), "") << "it is over";
    round->StateId = States::Game::WAITING;

    round->GameId = 8;
    tours->TakeSeat(7, 3, 8);
    step();
    // All three attempts to leave fail, so the server still counts him in. The seat has to stay
    // known, or he would miss the game when it begins.
    server.breakOff("Tournament.Leave", 3);
    tours->Leave(7, 3, 8);
    step();
    game->getMyGames();
    step();
    EXPECT_TRUE(game->seats.has(8)) << "nobody has heard that he goes";
    heard.take();
    sits({inTournament(States::Game::PLAYING)});
    step(6000);
    EXPECT_EQ(heard.take(), "SHOW_POPUP");
    tours->TakeSeat(7, 3, 8);
    step();
    // The difference from the round before is that he leaves during the game. The same three
    // failures follow, but now he isn't called.
    game->whereabouts.followGame(States::Game::PLAYING);
    server.breakOff("Tournament.Leave", 3);
    tours->Leave(7, 3, 8);
    step();
    heard.take();
    step(6000);
    EXPECT_EQ(heard.take(), "") << "who gives up a game isn't called back to it";
    sits({});
    heard.take();
    EXPECT_EQ(callsAfter(polls[0]), "") << "he has left";
}

TEST_F(SeatsOfAPlayer, WhoHasDeclinedACallIsNotCalledAgainWhenTheGameBegins)
{
    game->seats.markOffered(8);
    // Having been offered the seat doesn't keep back the call when the game goes from waiting to
    // playing. The first round brings that call; the second repeats the same lists and has to stay
    // silent.
    for (const char* heardNow : {"SHOW_POPUP", ""}) {
        sits({inTournament(States::Game::WAITING)});
        game->getMyGames();
        step();
        sits({inTournament(States::Game::PLAYING)});
        step(6000);
        EXPECT_EQ(heard.take(), heardNow);
    }
}

TEST_F(SeatsOfAPlayer, ASeatThatWaitsElsewhereIsGivenBackWhenHeTakesAnother)
{
    // Only table 4 may be given back when he sits down at 5: at table 6 the game is running, and
    // table 8 belongs to a tournament.
    sits({table(4), table(6, 10, States::Game::PLAYING), inTournament(States::Game::WAITING)});
    for (const bool isLookLost : {false, true}) {
        game->getMyGames();
        step();
        server.forgetCalls();
        // When all three attempts of the look fail, nothing is decided on old knowledge. The leave
        // comes with the next look, about five seconds later.
        if (isLookLost) server.breakOff("GameList.GetMyGames", 3);
        game->join(7, 5);
        step();
        step(isLookLost ? 5000 : 0);
        ASSERT_EQ(server.count("Game.Leave"), 1);
        EXPECT_EQ(server.calls().last().arguments, QVariantList({"key", 7, 4}));
    }

    game->getMyGames();
    step();
    server.forgetCalls();
    server.breakOff("GameList.GetMyGames", 3);
    game->join(7, 5);
    step();
    // This list is asked for by the lobby and not by the keeper, but it serves as well. The leave
    // has to go out once and not again for the keeper's own look.
    game->getMyGames();
    step(6000);
    EXPECT_EQ(server.count("Game.Leave"), 1) << "the lobby's list has come meanwhile";
}

TEST_F(SeatsOfAPlayer, WhoGoesWhileASeatIsAskedForKeepsNone)
{
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"by the door", [&] { game->leave(7, 5); }},
        {"to the lobby", [&] { game->endVisit(); }},
        {"signing out",
         [&] {
             game->endVisit();
             game->seats.giveUpAll();
         }},
    };
    for (const auto& [name, go] : ways) {
        game->join(7, 5);
        step();
        game->takeSeat(7, 5);
        // The request for the seat is still on its way when he goes, so just forgetting it would
        // leave him seated.
        server.forgetCalls();
        go();
        step();
        // At least one, because a wish to go may be sent more than once.
        EXPECT_GE(server.count("Game.Leave"), 1) << name;
        // Lets everything that is still pending from this way run out before the next one is
        // tried.
        step(60000);
    }

    // The wish to go may have overtaken the other one.
    game->join(7, 5);
    step();
    game->takeSeat(7, 5);
    server.forgetCalls();
    server.keepSilent("Game.Leave", 1);
    game->leave(7, 5);
    step();
    EXPECT_EQ(server.count("Game.Leave"), 2);
}

TEST_F(SeatsOfAPlayer, HisTablesAreLookedThroughBeforeASeatIsGivenUp)
{
    const struct {
        QList<std::shared_ptr<OnlineGameDTO>> mine;
        // A list without the table doesn't spare the leave; a running game does. In that case he
        // is called back instead.
        int leaves;
    } cases[] = {{{table(5)}, 1}, {{}, 1}, {{table(5, 10, States::Game::PLAYING)}, 0}};
    for (const auto& c : cases) {
        sits({});
        game->join(7, 5);
        step();
        game->getMyGames();
        server.forgetCalls();
        heard.take();
        game->endVisit();
        sits(c.mine);
        step();
        EXPECT_EQ(server.count("Game.Leave"), c.leaves) << c.mine.size();
        EXPECT_EQ(heard.take(), c.leaves ? "" : "SHOW_POPUP") << "another player has just started it";
        sits({});
        step(60000);
    }

    // It begins while he is on the way to another table.
    for (const int lost : {0, 1}) {
        answer("Game.Join", FakeServer::result(RecordPtr(table(5))));
        game->join(7, 5);
        step();
        answer("Game.Join", FakeServer::result(RecordPtr(table(6))));
        // With 1 the join of table 6 breaks off too, and the list has to confirm that seat as
        // well. The call to table 5 must not get lost over it.
        server.breakOff("Game.Join", lost);
        game->join(7, 6);
        game->setIsStarted(true);
        sits({table(5, 10, States::Game::PLAYING), table(6)});
        heard.take();
        step(6000);
        EXPECT_EQ(heard.take(), "JOIN_GAME_SUCCESS SHOW_POPUP") << lost;
    }
}

TEST_F(SeatsOfAPlayer, AGameThatBeginsWhileAnswersAreLostCallsHim)
{
    const std::pair<const char*, std::function<void()>> ways[] = {
        {"joining",
         [this] {
             server.breakOff("Game.Join");
             // The looks after the broken join fail as well. Until a list arrives nobody knows
             // whether the game runs, so no Leave may be sent on suspicion.
             server.breakOff("GameList.GetMyGames", 4);
             game->join(7, 5);
         }},
        {"leaving",
         [this] {
             game->join(7, 5);
             step();
             server.keepSilent("GameList.GetMyGames", 1);
             game->endVisit();
             game->getMyGames();
         }},
    };
    for (const auto& [name, act] : ways) {
        SCOPED_TRACE(name);
        sits({table(5, 10, States::Game::PLAYING)});
        server.forgetCalls();
        act();
        step(10000);
        EXPECT_EQ(server.count("Game.Leave"), 0);
        EXPECT_TRUE(heard.has(SHOW_POPUP));
        heard.take();
        sits({});
        step(60000);
    }
}

TEST_F(SeatsOfAPlayer, AnOlderListDoesNotDecideOnTheSeatThatHeLeaves)
{
    game->join(7, 5);
    step();
    game->seats.doubt(4);
    server.setLatency(500);
    // After this step a look is on its way, but with 500 ms of latency its answer comes only after
    // he has gone.
    step(SeatKeeper::LookMs);
    int lists = 0;
    server.on("GameList.GetMyGames", [&](const QVariantList&) {
        // The first list still shows the table waiting, later ones show the game running. Trusting
        // the first would give up a seat in a running game.
        const int state = lists++ ? States::Game::PLAYING : States::Game::WAITING;
        return FakeServer::result(QList{table(5, 10, state)});
    });
    heard.take();
    game->endVisit();
    step(2000);
    EXPECT_EQ(server.count("Game.Leave"), 0) << "the game has begun";
    EXPECT_EQ(heard.take(), "SHOW_POPUP");
}

TEST_F(SeatsOfAPlayer, WhoQuitsDuringALookWaitsForTheNextOne)
{
    sits({table(5)});
    game->getMyGames();
    step();
    server.setLatency(500);
    step(SeatKeeper::LookMs + 100);
    // Stays at -1 if the callback never runs. A 1 shows that it ran after the Leave had been sent,
    // so whoever waits for it can rely on that.
    int leaves = -1;
    game->seats.quit({5}, [&] { leaves = server.count("Game.Leave"); });
    step(2000);
    EXPECT_EQ(leaves, 1);
}

TEST_F(SeatsOfAPlayer, WhoMayNotLeaveTheWaitingRoomIsCalledWhenItsGameBegins)
{
    answer("Game.Leave", FakeServer::error(500, "not now"));
    for (const bool isByTheDoor : {true, false}) {
        sits({table(5)});
        game->join(7, 5);
        step();
        isByTheDoor ? game->leave(7, 5) : game->endVisit();
        // Both ways out are refused, so he keeps a seat in a room that he no longer sees. The
        // keeper must go on looking, or the start would pass him by.
        step(6000);
        heard.take();
        sits({table(5, 10, States::Game::PLAYING)});
        step(6000);
        EXPECT_EQ(heard.take(), "SHOW_POPUP") << isByTheDoor;
    }
}

TEST_F(SeatsOfAPlayer, ATableThatHeIsLeavingIsNoneOfHisUntilHeComesBack)
{
    user->partnerSettings().gameTypesMax = std::make_shared<GameTypesBasicCollection>("10");
    const Heard lists{{GAME::GET_MY_GAMES_SUCCESS}};
    const auto told = [&] {
        game->getMyGames();
        step();
        QList<int> ids;
        for (const auto& mine : lists.body(GAME::GET_MY_GAMES_SUCCESS))
            ids << mine->gameID();
        return ids;
    };
    sits({table(4, 10, States::Game::PLAYING), table(5)});
    game->join(7, 5);
    step();
    server.keepSilent("Game.Leave", 1);
    game->leave(7, 5);
    // The server's list still holds table 5, as his leave is unanswered. It is filtered out, so
    // that he isn't shown a table he has just left.
    EXPECT_EQ(told(), QList{4});
    step(5000);
    EXPECT_GE(server.count("Game.Leave"), 2);
    EXPECT_EQ(told(), QList{4}) << "the list may be older than his leave";
    EXPECT_FALSE(game->seats.has(5));

    game->join(7, 5);
    step();
    // Joining again ends the filter at once, although the server's list hasn't changed in all this
    // time.
    EXPECT_EQ(told(), QList({4, 5}));
    server.breakOff("Game.Leave", 3);
    game->leave(7, 5);
    step();
    server.forgetCalls();
    step(6000);
    // After three broken attempts a later look still finds him at the table, and the leave is sent
    // once more.
    EXPECT_EQ(server.count("Game.Leave"), 1) << "nobody has heard that he goes";

    sits({});
    step(6000);
    server.breakOff("Game.Join");
    game->join(7, 5);
    step();
    server.forgetCalls();
    // The join had failed and was given up, but now the list shows him seated. He didn't stay for
    // it, so the seat is returned.
    sits({table(5)});
    step(6000);
    EXPECT_EQ(server.count("Game.Leave"), 1) << "his joining came after all";
    sits({});
    step(60000);
    // With the table gone from the list, the leave isn't repeated for the whole minute.
    EXPECT_EQ(server.count("Game.Leave"), 1);

    sits({table(5, 10, States::Game::PLAYING)});
    game->join(7, 5);
    step();
    server.keepSilent("Game.Leave", 1);
    game->leave(7, 5);
    EXPECT_EQ(told(), QList<int>()) << "he is just leaving it";
    // A running game is hidden only while he is leaving it. After twenty seconds the seat that is
    // still his shows up again and he can return to it.
    step(20000);
    EXPECT_EQ(told(), QList{5}) << "a computer keeps his seat for him";
}

TEST_F(SeatsOfAPlayer, WhoDoesNotGetBackToHisPlaceIsCalledAllTheSame)
{
    sits({inTournament(States::Game::WAITING)});
    game->getMyGames();
    step();
    server.keepSilent("Tournament.TakeSeat", 3);
    tours->TakeSeat(7, 3, 8);
    // By now all three attempts have gone unanswered. The place was known from the list before, so
    // giving up the call must not mean giving up the seat.
    step(6000);
    sits({inTournament(States::Game::PLAYING)});
    step(60000);
    EXPECT_EQ(heard.body(ERRORS::ERROR_ESTABLISHING_CONNECTION).call.complaint, "Error.10707")
        << "the seat is his";
    EXPECT_NE(heard.take().find("SHOW_POPUP"), std::string::npos);
}

TEST_F(SeatsOfAPlayer, WhoMayHavePaidForAPlaceWithoutAnAnswerIsCalledIfHeHas)
{
    for (const bool hasPaid : {false, true}) {
        server.breakOff("Tournament.TakeSeat");
        // The look that should clear up the lost answer breaks off too, so the failure has to be
        // told without knowing whether he has the place.
        server.breakOff("GameList.GetMyGames");
        tours->TakeSeat(7, 3, 8);
        step();
        EXPECT_EQ(heard.take(), "TOUR_TAKE_SEAT_FAILED ErrorEstablishingConnection");
        if (hasPaid) sits({inTournament(States::Game::PLAYING)});
        // The next look settles it: a running game on the list calls him, and without one he hears
        // nothing more.
        step(5000);
        EXPECT_EQ(heard.take(), hasPaid ? "SHOW_POPUP" : "");
    }
}

TEST_F(SeatsOfAPlayer, WhoSignsOutWaitsAtNoTable)
{
    game->join(7, 5);
    step();
    sits({table(5)});
    game->endVisit(true);
    step(6000);
    server.forgetCalls();
    game->endVisit();
    game->seats.giveUpAll();
    // No step lies between giving up and this check, so the leave has to go out at once instead of
    // waiting for a look.
    EXPECT_EQ(server.count("Game.Leave"), 1);

    // But a computer goes on with a game until he is back.
    game->join(7, 5);
    game->getMyGames();
    step();
    game->setCurrentGameState(States::Game::PLAYING);
    server.forgetCalls();
    game->endVisit();
    game->seats.giveUpAll();
    EXPECT_EQ(server.count("Game.Leave"), 0);
}

TEST_F(SeatsOfAPlayer, AGameThatHasBegunMeanwhileIsNotGivenUp)
{
    for (const bool isLookLost : {false, true}) {
        sits({table(4)});
        game->getMyGames();
        step();
        // The client last saw table 4 waiting, but its game has begun since. Before a seat is
        // returned the list has to be fresh, even if it takes several looks to get one.
        sits({table(4, 10, States::Game::PLAYING)});
        server.forgetCalls();
        if (isLookLost) server.breakOff("GameList.GetMyGames", 3);
        game->join(7, 5);
        step(6000);
        EXPECT_EQ(server.count("Game.Leave"), 0) << isLookLost;
    }
}

TEST_F(SeatsOfAPlayer, WhoGoesToTheCashierAtOnceKeepsHisNewSeat)
{
    sits({table(4)});
    game->getMyGames();
    step();
    server.on("GameList.GetMyGames", [this](const QVariantList&) {
        // He goes while the list is being answered, so table 5 is already in it but no longer the
        // table he is at. It must not pass for a forgotten seat that waits elsewhere.
        game->endVisit(true);
        return FakeServer::result(QList{table(4), table(5)});
    });
    server.forgetCalls();
    game->join(7, 5);
    step(100);
    EXPECT_EQ(server.count("Game.Leave"), 0);
}

TEST_F(SeatsOfAPlayer, WhoOnlyWatchesFollowsTheTableBackToItsWaitingRoom)
{
    answer("Game.Watch", FakeServer::result(table(5, 10, States::Game::PLAYING)));
    game->watch(7, 5);
    step();
    game->setCurrentGameState(States::Game::WAITING);
    EXPECT_EQ(game->currentGameState(), States::Game::WAITING);
}

TEST_F(SeatsOfAPlayer, WhoLosesARunningGameWhileHeIsElsewhereIsToldOnce)
{
    Heard losses{{NotifConst::COMMAND::GAMES::LOST_SEAT}};
    const auto leaves = [this] { game->leave(7, 5); };
    const auto leavesUnanswered = [&] {
        // Two leaves get no answer and the next one is refused. He wanted to go, so the missing
        // seat is no news to him.
        server.keepSilent("Game.Leave", 2);
        answer("Game.Leave", FakeServer::error(500, "he has gone"));
        leaves();
    };
    const struct {
        const char* what;
        int stateNow;
        std::function<void()> before;
        bool isTold;
    } cases[] = {
        {"a computer plays on", States::Game::PLAYING, [] {}, true},
        {"two answers are lost", States::Game::PLAYING, [this] { server.breakOff("Game.GetSettings", 2); },
         true},
        {"the game has ended", States::Game::COMPLETED, [] {}, false},
        {"he has left it himself", States::Game::PLAYING, leaves, false},
        {"he has left, but got no answer", States::Game::PLAYING, leavesUnanswered, false},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        answer("Game.Join", FakeServer::result(table(5, 10, States::Game::PLAYING)));
        // Once the seat is missing from his list, the state in this answer tells a lost seat from
        // a finished game: PLAYING means that the others go on without him.
        answer("Game.GetSettings", FakeServer::result(table(5, 10, c.stateNow)));
        game->join(7, 5);
        step();
        c.before();
        game->endVisit();
        sits({table(5, 10, States::Game::PLAYING)});
        game->getMyGames();
        step();
        step(60000);
        sits({});
        for (const bool isFirst : {true, false}) {
            game->getMyGames();
            // One step isn't enough, since asking after the table follows the list and may itself
            // have to be repeated twice.
            for (int answers = 0; answers < 4; ++answers)
                step();
            // The second round fetches the same empty list and must not tell him again.
            EXPECT_EQ(losses.take(), c.isTold && isFirst ? "LOST_SEAT" : "");
        }
    }
}

TEST_F(SeatsOfAPlayer, WhoIsBackBeforeHisLeaveIsRefusedHearsOfALostSeatAllTheSame)
{
    Heard losses{{NotifConst::COMMAND::GAMES::LOST_SEAT}};
    place->Game = inTournament(States::Game::PLAYING);
    answer("Tournament.Leave", FakeServer::error(500, "not now"));
    answer("Game.GetSettings", FakeServer::result(place->Game));
    tours->TakeSeat(7, 3, 8);
    step();
    // The refusal of his leave will take six seconds. He is back after five, so it arrives one
    // second into the new visit and must not mark him as someone who left by himself.
    server.setLatency(6000);
    tours->Leave(7, 3, 8);
    step(5000);
    server.setLatency(0);
    tours->TakeSeat(7, 3, 8);
    step(5000);
    game->endVisit();
    // The first list still holds the game and settles that the seat is his; the second lacks it.
    // The check at the top of each round shows that nothing is told before the seat is really
    // missing.
    for (const auto& mine : {QList{place->Game}, QList<std::shared_ptr<OnlineGameDTO>>()}) {
        EXPECT_EQ(losses.take(), "");
        sits(mine);
        game->getMyGames();
        step();
        step();
    }
    EXPECT_EQ(losses.take(), "LOST_SEAT");
}
