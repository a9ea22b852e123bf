/*
 * Plays whole games through the server's calls: finding a table, sitting down, the run of deals,
 * time-outs, leaving, fees and tournaments. The fixture's id names the table its helpers address,
 * so tests reassign it whenever the player moves on, and use server.call with an explicit id to
 * reach another table. Orders have to be given before the deal they shape begins, and step lets
 * the given milliseconds pass on the server. Tests then compare the messages heard, the lobby and
 * the accounts.
 */
#include "sitting.h"

#include "localserver/strange.h"
#include "remote/records/gameindexdto.h"
#include "settings/vocabulary/states.h"

using namespace mj;
using namespace mj::server;
using namespace Enum::GameType;

class Game : public Sitting
{
};

TEST_F(Game, ANewcomerPlaysEveryVariantFromTheListToPlayAgain)
{
    for (const int type : {HK, TW, EC, WS, CO, AM, RCR, JM, SM}) {
        SCOPED_TRACE(type);
        server.order("computers=keen&company=700");
        id = server.world().lobby.tables(Enum::GameMode::Fun, type).first()->id();
        call(ann, "Join");
        ASSERT_TRUE(server.until([&] { return table().freeSeats() == 0; }, 3000));
        startWhenFull();
        ASSERT_TRUE(playToTheEnd());
        EXPECT_THAT(heard(), EndsWith("66 50; 27; 23; "));
        // A lobby table with RoundsCount 0 is over after a single deal.
        EXPECT_EQ(match().dealNumber(), 1);
        EXPECT_EQ(ask<DealSnapshotDTO>(ann, "DealSnapshot", {1})->PtsDescr.size(), board().variant.seats);

        // Replay is asked of the finished table, since the argument is evaluated before exchange
        // overwrites id. From here on the helpers address the new table, whose record points back
        // to the old one.
        const int old = std::exchange(id, ask<GameIndexDTO>(ann, "Replay")->GameId);
        EXPECT_EQ(ask<OnlineGameDTO>(ann, "Join")->ReplayGameId, old);
        // Only the new table counts as hers; the finished one no longer holds her.
        EXPECT_EQ(server.world().lobby.tablesOf(ann).size(), 1);
        call(ann, "Leave");
        // The table for one deal is to be had again.
        const OnlineGameDTO& open = server.world().lobby.tables(Enum::GameMode::Fun, type).last()->game();
        EXPECT_EQ(open.StateId, States::Game::EMPTY);
        EXPECT_EQ(open.RoundsCount, 0);
    }
}

TEST_F(Game, TheWindsMoveOnUnlessTheDealerWins)
{
    // The first deal is won by the dealer. The eight orders that follow serve deals 2 to 9, which
    // end after one move without a winner, so the deal passes on each time.
    start(EC, "east=" + waiting + "&draws=41", {{"RoundsCount", 2}});
    for (int deal = 0; deal < 8; ++deal)
        server.order("length=1");
    move("mahjong_self");
    heard();
    // For 14 seconds after the win nothing is told; the next deal comes only later.
    step(14000);
    EXPECT_EQ(heard(), "");
    QString winds;
    for (int deal = 2; deal <= 9; ++deal) {
        ASSERT_TRUE(playUntil([&] { return match().dealNumber() == deal; }));
        winds += windLetter(board().roundWind) + windLetter(server.seatOf(id, ann.id())) + ' ';
    }
    // Each pair is the round wind and Ann's seat. Deal 2 is again "ee" because she won as dealer;
    // then she moves through north, west and south, and the round wind turns south when she is
    // east once more. Two rounds of four deals plus the repeated one make nine.
    EXPECT_EQ(winds, "ee en ew es se sn sw ss ");
    ASSERT_TRUE(playToTheEnd());
    EXPECT_EQ(match().dealNumber(), 9);
    EXPECT_THAT(heard(), HasSubstr("26 6; 24; "));
    EXPECT_EQ(ask<DealSnapshotDTO>(ann, "DealSnapshot", {1})->StateId, Enum::DealState::MAHJONG_SELF);
    EXPECT_EQ(error(ann, "DealSnapshot", {10}), Refusal::NotNow);
}

TEST_F(Game, EndsWithTheDealInWhichItsTimeRunsOut)
{
    start(EC, "east=" + waiting + "&draws=41", {{"RoundsCount", 4}, {"PlayTimeSec", 20}});
    // The 20 seconds run out in the middle of the deal. It may still be finished, but the dealer's
    // win brings no further deal although four rounds were agreed.
    step(21000);
    move("mahjong_self");
    EXPECT_TRUE(match().isOver());
}

TEST_F(Game, ComputersWaitUntilTheDiceAreShown)
{
    // Ann sits north, so a computer has the first move. Her ChangeAutoPassMode call also tells the
    // server that the dice have been shown.
    for (const bool tellsSo : {true, false}) {
        id = server.openTable(EC);
        server.order("pace=1000&intro=3000&seat=n");
        call(ann, "Join");
        server.until([&] { return table().freeSeats() == 0; });
        call(ann, "Start");
        step(6000);
        if (tellsSo) call(ann, "ChangeAutoPassMode", {0});
        // With the call, the first move falls between 4.5 and 5.5 seconds after it, that is 10.5
        // to 11.5 seconds after the start. Without it the computers hold back for 20.5 to 21.5
        // seconds.
        step(tellsSo ? 4500 : 14500);
        EXPECT_TRUE(board().isFirstMove());
        step(1000);
        EXPECT_FALSE(board().isFirstMove());
    }
}

TEST_F(Game, TimeOutsUseTheBankThenWarnThenKick)
{
    // East draws the first of each four tiles, so Ann gets 42 in her first four turns when nobody
    // claims.
    start(EC, "east=" + junk + "&draws=42 43 43 43 42 54 54 54 42 19 19 19 42 29 29 29 43",
          {{"TimeLimit", 5}});
    heard();
    step(67500);
    EXPECT_EQ(heard(), "");
    // She still moves in time after 67.5 seconds, but what remains to her is then told as 5|5.
    move("put_tile", 242);
    EXPECT_THAT(heard(), HasSubstr("e:70 5|5; "));

    ASSERT_TRUE(isAsked());
    heard();
    step(13000);
    EXPECT_EQ(heard(), "");
    // Somewhere between 13 and 14 seconds the rest is gone: 0|0 is told and the drawn 42 is
    // discarded for her. This first time-out carries no warning.
    step(1000);
    EXPECT_THAT(heard(), AllOf(StartsWith("e:70 0|0; e:8 242; "), HasSubstr("e:1 put_tile; "),
                               Not(HasSubstr("Kick"))));
    // With nothing left in the bank the next time-out comes within 9 seconds and warns; the kick
    // follows within 18 more. After it a computer plays on, her own moves are refused and the deal
    // still reaches its end.
    step(9000);
    EXPECT_THAT(heard(), HasSubstr("e:56 KickWarning; "));
    step(18000);
    EXPECT_THAT(heard(), HasSubstr("e:56 Kick; e:31 auto; "));
    EXPECT_EQ(move("put_tile", 11), Refusal::NotNow);
    EXPECT_TRUE(dealEnds());
}

TEST_F(Game, PracticeHasNoLimitsAndNoSpectators)
{
    id = server.world().lobby.tables(Enum::GameMode::School, HK).first()->id();
    // The id is taken from the answer to Join, because the table she gets need not be the one she
    // asked for.
    id = ask<OnlineGameDTO>(ann, "Join")->GameId;
    startWhenFull();
    EXPECT_THAT(heard(), EndsWith("e:33; "));
    // More than three minutes without a move bring no message, hence no time-out.
    step(200000);
    EXPECT_EQ(heard(), "");
    EXPECT_EQ(error(server.signUp("Bob"), "Watch"), Refusal::NotNow);
}

TEST_F(Game, WaitsForSomebodyWhoHasLostHisLineAndGivesHimTheTableBack)
{
    start(EC, "seat=s&south=15 15 16 17 22 25 28 33 36 39 51 52 53&draws=15",
          {{"WaitForReconnect", true}, {"TimeLimit", 5}});
    ASSERT_TRUE(isAsked());
    heard();
    // Ann is silent for 34 seconds with a limit of 5. Instead of passing for her, the table tells
    // once that it is waiting.
    step(34000);
    EXPECT_EQ(heard(), "55 1000|30; ");

    EXPECT_EQ(server.world().lobby.tablesOf(ann).size(), 1);
    EXPECT_EQ(ask<OnlineGameDTO>(ann, "Join")->SecondsBeforeFirstMove, 0);
    const auto snapshot = ask<GameSnapshotDTO>(ann, "GameSnapshot");
    // No single user is to move: east's discard lies in the slot and waits for claims.
    EXPECT_EQ(snapshot->UserIdMoveNow, 0);
    EXPECT_EQ(snapshot->SideMoveNow, "e");
    EXPECT_EQ(snapshot->PlayersTile.last()->State, "discard_slot");
    // LastPeek marks what the snapshot already covers, so polling from there must bring just the
    // messages told after it and repeat none.
    EXPECT_EQ(table().messagesAfter(snapshot->LastPeek, ann.id()).size(), 4);
    EXPECT_THAT(heard(), EndsWith("n:70 10|10; "));
    // Her claim on the 15 is still open after she comes back.
    EXPECT_EQ(error(ann, "MakeMove", {"pung", 0, 0}), 0);
}

TEST_F(Game, AStrangeServerStillTellsWhatALateCopyOfTheSnapshotCovers)
{
    start(EC);
    const Methods methods = allServices();
    const QString session = server.sessionOf(ann);
    for (quint32 seed = 1; seed <= 8; ++seed) {
        Strange strange(seed);
        // This ask hides the fixture's own and sends the request through Strange, with the
        // session, 0 and the table id put in front as the services expect them.
        const auto ask = [&](const QString& name, const QVariantList& arguments = {}) {
            return strange.call(methods, server.world(), name, QVariantList{session, 0, id} + arguments);
        };
        const int lastId = recordOf<GameSnapshotDTO>(ask("Game.GameSnapshot"))->LastPeek;
        table().tell(Msg::DEAL_TURN, 0, "news");
        // The news is told after the first snapshot and before this one. A client that kept the
        // first must still get it when polling from the older lastId, although a later snapshot
        // has been handed out.
        ask("Game.GameSnapshot");
        bool isTold = false;
        // It may refuse the first poll, and hold messages back for some more.
        for (int polls = 0; polls < 10; ++polls)
            try {
                const auto answer = recordOf<GameMessagesDTO>(ask("Game.Gam", {lastId, 0, 0}));
                for (const auto& message : answer->Game)
                    isTold |= message->Message == "news";
            } catch (const Refusal&) {
                // A refusal is excused at the first poll only; a later one fails the test for that
                // seed.
                EXPECT_EQ(polls, 0) << seed;
            }
        EXPECT_TRUE(isTold) << seed;
    }
}

TEST_F(Game, AComputerPlaysTheSeatOfSomebodyWhoLeft)
{
    User& bob = server.signUp("Bob");
    id = server.openTable(EC, {{"RoundsCount", 1}, {"EntryFee", 100}});
    // A deal of one move ends without a winner, so the second deal begins soon and the winds move
    // on once.
    server.order("length=1");
    call(ann, "Join");
    call(bob, "Join");
    startWhenFull();
    call(ann, "Leave");
    // She is free for other tables at once, but can come back to this one neither as player nor as
    // spectator.
    EXPECT_TRUE(server.world().lobby.tablesOf(ann).isEmpty());
    EXPECT_EQ(error(ann, "Join"), Refusal::NotNow);
    EXPECT_EQ(error(ann, "Watch"), Refusal::NotNow);
    ASSERT_TRUE(playUntil([&] { return match().dealNumber() == 2; }));
    // The points stay under her name while a computer plays her seat.
    EXPECT_EQ(match().totalPoints().first()->UserName, "Ann");
    const auto state = ask<GameStateDTO>(bob, "GetGameState", {true, 2});
    // Ann began as east and Bob as south; after one change of winds they are north and east.
    EXPECT_EQ(state->GameUsers[0]->Side + state->GameUsers[1]->Side, "ne");

    // With the last person the game is gone, and their fees with it.
    call(bob, "Leave");
    EXPECT_EQ(table().match(), nullptr);
    EXPECT_EQ(table().game().StateId, States::Game::EMPTY);
    EXPECT_EQ(ann.account().Chips, 9900);
    EXPECT_EQ(bob.account().Chips, 9900);
}

TEST_F(Game, AccountsAreBookedOnceAndKept)
{
    start(HK, "east=" + waiting + "&draws=41", {{"EntryFee", 100}});
    move("mahjong_self");
    // The repeated win must not be booked again; the sums below allow for one only.
    move("mahjong_self");
    // Four fees make 400. The winner is told 285, which is 400 less her own 100 and less 15, and
    // another 10 come with message 75.
    EXPECT_THAT(heard(),
                AllOf(HasSubstr("e:76 "), HasSubstr("e:49 15"),
                      HasSubstr("e:73 285|5; e:75 1|10; s:73 -100|5; "), EndsWith("66 50; 27; 23; ")));
    step(60000);
    // Now east wins by order and Ann loses as south. The stake is money, and as the game is not
    // rated no message 76 may appear.
    start(HK, "seat=s&east=" + waiting + "&draws=41&move=e mahjong_self",
          {{"EntryFee", 1.5}, {"IsMoney", true}, {"IsRated", false}});
    ASSERT_TRUE(dealEnds());
    EXPECT_THAT(heard(), AllOf(HasSubstr("e:72 4.28|5; s:72 -1.5|5; "), Not(HasSubstr(":76 "))));
    call(ann, "Leave");

    // A second Users reads the same file, as a restarted server would, so this checks what was
    // written and not what is in memory.
    Users restarted(server.folder() + "/accounts.json");
    const User& again = *restarted.find("Ann");
    // 10000 + 285 + 10; the second game took 1.5 of money and left the chips alone.
    EXPECT_EQ(again.account().Chips, 10295);
    EXPECT_EQ(again.account().MoneyAmt, 23.5);
    EXPECT_EQ(again.account().PlayedGames, 2);
    EXPECT_GT(again.info->Rating->getRating(HK)->Rating, 1500);
}

TEST_F(Game, ItemsServeBetweenDeals)
{
    const auto use = [&](int item) { return server.call(ann, "GameItem.ApplyItem", {0, id, item}); };
    const auto refusal = [&](int item) { return errorOf([&] { use(item); }); };
    start(EC, "east=" + waiting + "&draws=41&replacements=52 53", {{"RoundsCount", 1}});
    EXPECT_EQ(refusal(Enum::GameItem::OPEN_WALL), Refusal::NotNow);
    move("mahjong_self");
    ann.items[Enum::GameItem::OPEN_WALL] = 1;
    const QString wall = use(Enum::GameItem::OPEN_WALL).toMap()["Wall"].toString();
    // The scripted replacements head the list. Of 136 tiles, 52 were dealt and 1 drawn, which
    // leaves 83, each with its separator.
    EXPECT_TRUE(wall.startsWith("52|53|"));
    EXPECT_EQ(wall.count('|'), 136 - 53);
    // She had just one of these, and it is spent.
    EXPECT_EQ(refusal(Enum::GameItem::OPEN_WALL), Refusal::NotNow);

    use(Enum::GameItem::COFFEE_BREAK);
    // This refusal has another cause: two breaks are left, but one is already running. The count
    // stays at 2, so a refused use costs nothing.
    EXPECT_EQ(refusal(Enum::GameItem::COFFEE_BREAK), Refusal::NotNow);
    EXPECT_EQ(ann.items[Enum::GameItem::COFFEE_BREAK], 2);
    EXPECT_TRUE(ask<DealSnapshotDTO>(ann, "DealSnapshot", {1})->CoffeeBreak);
    // The break stretches the pause before the next deal to about three minutes: after 179 seconds
    // it has not begun, after 181 it has.
    step(179000);
    EXPECT_THAT(heard(), EndsWith("27; e:74; "));
    step(2000);
    EXPECT_EQ(match().dealNumber(), 2);
}

TEST_F(Game, ARunningTableOfTheLobbyCanBeWatched)
{
    for (const Table* running : server.world().lobby.tables(Enum::GameMode::Fun, RCR))
        if (running->game().StateId == States::Game::PLAYING) id = running->id();
    server.order("pace=1000");
    call(ann, "Watch");
    const auto snapshot = ask<GameSnapshotDTO>(ann, "GameSnapshot");
    EXPECT_EQ(snapshot->PlayersTile.size(), 53 + 1);
    // A spectator sees hidden tiles as kind 1, and that number must go with "concealed" and with
    // no other state.
    for (const auto& entry : snapshot->PlayersTile)
        EXPECT_EQ(kindOf(entry->TileId) == 1, entry->State == "concealed");
    step(8000);
    EXPECT_THAT(heard(), AllOf(HasSubstr("s:14 101; s:8 "), Not(HasSubstr(":90"))));

    // Spectators leave without a word.
    step(11000);
    EXPECT_EQ(error(ann, "Gam", {0, 0, 0}), Refusal::NotNow);
    EXPECT_EQ(table().match(), nullptr);
    EXPECT_EQ(table().game().StateId, States::Game::PLAYING);
}

TEST_F(Game, TheHostGivesTheSeats)
{
    User& bob = server.signUp("Bob");
    id = server.openTable(HK, {{"HostSeat", true}});
    call(ann, "Join");
    call(bob, "Join");
    step(5000);
    EXPECT_THAT(heard(), HasSubstr("|participant; 32 1; "));
    // Ann, Bob and one guest who came unasked are present, but only Ann, the host, has a seat;
    // hence three are free.
    ASSERT_EQ(table().residents().size(), 3);
    EXPECT_EQ(table().freeSeats(), 3);
    EXPECT_EQ(error(bob, "TakeSeat"), Refusal::NotNow);
    EXPECT_EQ(error(bob, "OwnerSeat", {bob.id(), "w"}), Refusal::NotNow);

    call(ann, "OwnerSeat", {bob.id(), "w"});
    EXPECT_EQ(table().game().WestId, bob.id());
    // Being dropped removes Bob from the table altogether, so even his polling is refused.
    call(ann, "OwnerDrop", {"w"});
    EXPECT_THAT(heard(), EndsWith("31 owner; "));
    EXPECT_EQ(error(bob, "Gam", {0, 0, 0}), Refusal::NotNow);
    User& cid = server.signUp("Cid");
    call(cid, "Join");
    call(cid, "RequestSeat");
    EXPECT_FALSE(table().isSeated(cid)) << "the owner has not said yes";
    call(cid, "Leave");
    // The host seats the rest without naming a side.
    for (const User* guest : table().residents())
        call(ann, "OwnerSeat", {guest->id(), ""});
    EXPECT_EQ(error(ann, "Start"), 0);
    EXPECT_EQ(error(ann, "Start"), Refusal::NotNow);
}

TEST_F(Game, TwoPeopleFindSeatsAtOneTableAndMeetAgain)
{
    User& bob = server.signUp("Bob");
    const int other = id = server.openTable(HK);
    call(bob, "Join");
    for (const Table* listed : server.world().lobby.tables(Enum::GameMode::Fun, HK))
        if (listed->game().Name == "Bring a Friend") id = listed->id();
    server.order("table=RoundsCount:0");
    call(ann, "Join");
    step(20000);
    // The computers fill this table up to one seat, which stays free for the friend.
    EXPECT_EQ(table().freeSeats(), 1);
    call(bob, "Join");
    EXPECT_TRUE(server.table(other).isSeated(bob)) << "he hasn't left it";
    // The fixture's call would address id, the table where he has just sat down, so the old one is
    // named outright.
    server.call(bob, "Game.Leave", {0, other});
    startWhenFull();
    ASSERT_TRUE(playToTheEnd());

    // Unlike in the first test, id stays on the old table, because Bob's Replay must be asked
    // there too. Both get the same next table, and with the second request the old one is gone.
    const int old = id, next = ask<GameIndexDTO>(ann, "Replay")->GameId;
    server.call(ann, "Game.Join", {0, next});
    step(20000);
    EXPECT_EQ(server.table(next).freeSeats(), 1);
    EXPECT_EQ(ask<GameIndexDTO>(bob, "Replay")->GameId, next);
    EXPECT_EQ(errorOf([&] { server.table(old); }), Refusal::Unknown);
}

TEST_F(Game, TheWinnerOfATournamentTableGoesOnToTheNextRound)
{
    Tournaments& tournaments = server.world().tournaments;
    const int tour = tournaments.ofTab(Enum::Tournament::Tab::SitnGo, ann).first()->TourId;
    for (const int round : {1, 2}) {
        const auto game = tournaments.tables(tour, round, ann)->Games.value(0);
        ASSERT_TRUE(game);
        // In round 1 she has no table until she sits down at one; in round 2 her place is already
        // fixed by the win.
        EXPECT_EQ(game->IsMyGame, round == 2);
        id = game->GameId;
        // RoundsCount must be 0 before she sits down, so that one won deal decides the table.
        server.table(id).change({{"RoundsCount", 0}});
        server.order("seat=e&east=" + waiting + "&draws=41");
        server.call(ann, "Tournament.TakeSeat", {0, tour, id});
        ASSERT_TRUE(isAsked());
        move("mahjong_self");
        server.call(ann, "Tournament.Leave", {0, tour, id});
    }
    const auto record = tournaments.tournament(tour, ann);
    EXPECT_EQ(record->StateId, Enum::Tournament::State::COMPLETED);
    ASSERT_EQ(record->Winners.size(), 4);
    EXPECT_TRUE(record->Winners[0]->IsWinner && record->Winners[0]->UserId == ann.id());
    // Sixteen players pay 200 each and the winner gets half: 10000 - 200 + 1600 = 11400.
    EXPECT_EQ(ann.account().Chips, 10000 - 200 + 16 * 200 / 2);
}

TEST_F(Game, ATournamentBeginsWithAllItsPlayersAndGoesOnWithoutWhoIsOut)
{
    Tournaments& tournaments = server.world().tournaments;
    const auto listed = tournaments.ofTab(Enum::Tournament::Tab::SitnGo, ann).first();
    // The record is fetched anew each time, since listed keeps the state from before she sat down.
    const auto now = [&] { return tournaments.tournament(listed->TourId, ann); };
    EXPECT_EQ(listed->PlayersCount, 9);
    id = tournaments.tables(listed->TourId, 1, ann)->Games.value(1)->GameId;
    table().change({{"RoundsCount", 0}});
    server.order("company=1000&seat=s&east=" + waiting + "&draws=41&move=e mahjong_self");
    const auto sit = [&] { server.call(ann, "Tournament.TakeSeat", {0, listed->TourId, id}); };
    sit();
    // Her arrival fills the tournament at once, but it stays in preparation until the match at her
    // table exists.
    EXPECT_EQ(now()->PlayersCount, listed->TotalPlayers);
    EXPECT_EQ(now()->StateId, Enum::Tournament::State::PREPARING);
    ASSERT_TRUE(server.until([&] { return table().match(); }));
    EXPECT_EQ(now()->StateId, Enum::Tournament::State::PLAYING);
    ASSERT_TRUE(dealEnds());
    server.order("computers=keen");
    // East wins the only deal, so Ann is out, and the result reaches her as a private message from
    // the server.
    step(16000);
    const auto told = server.world().chats.newFor(ann, 0, 0)->Private;
    ASSERT_EQ(told.size(), 1);
    EXPECT_THAT(told[0]->Message.toStdString(), StartsWith("sysInf#$#Tea House Table: "));
    server.call(ann, "Tournament.Leave", {0, listed->TourId, id});
    EXPECT_EQ(errorOf(sit), Refusal::NotNow) << "he pays for a second seat";
    // The other tables have an hour to play to the end without her.
    ASSERT_TRUE(server.until([&] { return now()->StateId == Enum::Tournament::State::COMPLETED; }, 3600000));
    EXPECT_EQ(now()->Winners.size(), 4);
    EXPECT_EQ(ann.account().Chips, 10000 - 200);
}

TEST_F(Game, ATournamentGoesOnWithoutWhoLeavesItsTable)
{
    Tournaments& tournaments = server.world().tournaments;
    const int tour = tournaments.ofTab(Enum::Tournament::Tab::SitnGo, ann).first()->TourId;
    id = tournaments.tables(tour, 1, ann)->Games.value(0)->GameId;
    server.order("company=1000");
    const auto sit = [&] { server.call(ann, "Tournament.TakeSeat", {0, tour, id}); };
    sit();
    ASSERT_TRUE(server.until([&] { return table().match(); }));
    // Here she leaves in the middle of the match instead of losing it. Her seat must not hold up
    // the later rounds, and her fee of 200 is not returned.
    server.call(ann, "Tournament.Leave", {0, tour, id});
    step(1000);
    EXPECT_EQ(errorOf(sit), Refusal::NotNow) << "he pays for a second seat";
    EXPECT_TRUE(server.until(
        [&] { return tournaments.tournament(tour, ann)->StateId == Enum::Tournament::State::COMPLETED; },
        7200000));
    EXPECT_EQ(ann.account().Chips, 10000 - 200);
}

TEST_F(Game, AnOfficialTournamentCallsItsPlayersFromRoundToRound)
{
    constexpr int cup = 57;
    Tournaments& tournaments = server.world().tournaments;
    // Registering costs 100 coins once: the second call changes nothing, withdrawing gives the 100
    // back, and the last call pays again.
    for (const auto& [method, coins] : {std::pair("OfficialRegister", 400),
                                        {"OfficialRegister", 400},
                                        {"OfficialUnregister", 500},
                                        {"OfficialRegister", 400}}) {
        server.call(ann, QString("Tournament.") + method, {cup});
        EXPECT_EQ(ann.account().Coins, coins) << method;
    }
    for (const int round : {1, 2, 3}) {
        step(75000);
        const auto told = server.world().chats.newFor(ann, 0, 0)->Private;
        ASSERT_EQ(told.size(), 1) << round;
        // The part after "#$#" is split at "@$@"; field 1 is the tournament and field 2 the table
        // to sit down at.
        const QStringList ids = told[0]->Message.section("#$#", 1).split("@$@");
        EXPECT_EQ(tournaments.official(cup, ann)->CurrentRound, round);
        EXPECT_EQ(tournaments.official(cup, ann)->StateId, Enum::Tournament::State::PLAYING);
        id = ids.value(2).toInt();
        table().change({{"RoundsCount", 0}});
        server.order("east=" + waiting + "&draws=41");
        const QVariantList seat{0, ids.value(1).toInt(), id};
        // The seat is kept for the player who was called, so somebody else is refused. A new name
        // is signed up in each round.
        EXPECT_EQ(errorOf([&] {
                      server.call(server.signUp("Bob" + QString::number(round)), "Tournament.TakeSeat", seat);
                  }),
                  Refusal::NotNow);
        server.call(ann, "Tournament.TakeSeat", seat);
        ASSERT_TRUE(isAsked());
        move("mahjong_self");
    }
    EXPECT_EQ(tournaments.official(cup, ann)->StateId, Enum::Tournament::State::COMPLETED);
    // Three rounds at tables of four bring 64 players down to 16, 4 and 1. The winner gets half of
    // 64 x 100, so 400 + 3200 = 3600.
    EXPECT_EQ(ann.account().Coins, 400 + 64 * 100 / 2);
}
