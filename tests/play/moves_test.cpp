/*
 * Plays whole scenes at the mahjong table against a fake server and checks which moves are sent,
 * what the screen shows and what the player is told. A test sets up a table, feeds it server
 * messages through arrive() or play(), acts by taps, words, keys or raised view actions, and then
 * compares sent(), offered(), view.story(), the open dialog and the bubbles. What arrive() brings
 * may still wait to be shown, and a tap counts for what is shown, so the order of arrive(),
 * playOut() and step() is part of a case. Reading sent() empties it, so a later check sees just
 * the moves made since. Faults of the line are set on the server before the move they are to hit.
 */
#include "attable.h"

#include "chat/chats/chatmanager.h"
#include "models/game/tiledescrmodel.h"
#include "models/requests/chatrequests.h"
#include "session/tournament/tournamentproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/popups.h"

namespace mj {

namespace {

using namespace NotifConst;
using Moves = AtTable;

TEST_F(Moves, ATapCountsOnceAndOnlyWhenTheTurnIsShown)
{
    dealt();
    // The news that it is his turn is here but not yet shown, so the tap on 11 that follows must
    // send nothing. After playOut() the same tap would be a discard.
    arrive({"102:throws 39", "102:unclaimed 39", "turn 7", "101:draws 219", "101:may "});
    tap(11);
    EXPECT_EQ(sent(), "");
    playOut();
    EXPECT_TRUE(controller->meMustPut());
    EXPECT_EQ(view.turn().side, "s");
    // A tile of another side is no move, so 219 is the first tap that counts and the 11 after it
    // is dropped.
    tap(101, "e");
    tap(219);
    tap(11);
    // The call ends with the turn it is meant for, here the 7 of "turn 7".
    EXPECT_EQ(server.calls().last().arguments.last().toInt(), 7);
    step();
    EXPECT_EQ(view.story(), "") << "he has moved, and nobody knows yet who comes next";
    // The call is answered, but the news of the discard are not in yet. This tap must be dropped
    // too, or the next line would read "put_tile 219, put_tile 11".
    tap(11);
    EXPECT_EQ(sent(), "put_tile 219");
    play({"101:throws 219", "101:unclaimed 19", "turn 8", "101:draws 218"});
    tap(11);
    EXPECT_EQ(sent(), "put_tile 11");
}

TEST_F(Moves, ADiscardFliesOverTheWallAlsoWhenItIsConfirmedOnItsWay)
{
    dealt();
    play({"101:draws 219"});
    // The pointer is taken while the tile is still in the hand. The end of the test compares it
    // with the tile in the slot, so the same object must make the whole way and not be replaced on
    // confirmation.
    const GameTile* thrown = space.getPlayerBySide("s")->getConcealedTileByFullID(11);
    tap(11);
    step(100);
    // The confirmation comes 100 ms after the tap, in the middle of the flight, and must not cut
    // the arc short.
    arrive({"101:throws 11"});
    double highest = 0;
    // 40 frames of 1000/60 ms cover about 667 ms. The greatest height on the way is kept, because
    // the resting place alone would not tell whether the tile went over the wall.
    for (int frame = 0; frame < 40; ++frame) {
        step(1000.0 / 60);
        highest = std::max(highest, thrown->tile3D.position().y);
    }
    EXPECT_GT(highest, 88);
    EXPECT_EQ(space.retrieveDiscardSlotTile(true), thrown);
}

TEST_F(Moves, NoMessageIsPlayedUntilTheMoveIsAnswered)
{
    dealt();
    play({"101:draws 219"});
    tap(219);
    // The discard of 102 has arrived while the answer to 219 is still due. It has to wait in the
    // queue: the move stays with the player until step() brings the answer, and then the slot is
    // next.
    arrive({"102:throws 25"});
    EXPECT_EQ(controller->moveNowType(), "player");
    EXPECT_TRUE(view.awaitsMove()) << "nothing may lead him away before it is made";
    step();
    EXPECT_EQ(controller->moveNowType(), "slot");
    EXPECT_FALSE(view.awaitsMove());
}

TEST_F(Moves, TheGameGoesOnWithTheNewsOfHisMoveHoweverLateItsAnswerIs)
{
    dealt();
    play({"101:draws 219"});
    view.bubbles.clear();
    // Three calls get no answer, so nothing but the news can settle the discard. "101:throws 219"
    // has to do it, or the pass and the next discard would be held up behind it.
    server.keepSilent("Game.MakeMove", 3);
    tap(219);
    play({"101:throws 219", "101:unclaimed 19", "102:throws 25", "101:may pass|pung"});
    EXPECT_EQ(offered(), "pass pung");
    say("pass");
    play({"102:unclaimed 25", "101:draws 218"});
    tap(218);
    EXPECT_EQ(sent(), "put_tile 219, pass 0, put_tile 218") << "of the same turn, as far as the server says";
    play({"101:throws 218"});
    // Long enough for a repeat to fall due if one of the three moves were still taken for
    // unanswered.
    step(50000);
    EXPECT_EQ(sent(), "") << "nothing is repeated";
    EXPECT_TRUE(view.bubbles.isEmpty());
}

TEST_F(Moves, TheGameGoesOnWhenAClaimIsBeatenOrTheNextDealBeginsBeforeTheAnswer)
{
    // 11 and 13 enclose the 12 that 102 throws, so the chow below goes out as chow2, with the
    // claimed tile in the middle of the run.
    dealt("11^13^25^25");
    play({"102:throws 12", "101:may pass|chow"});
    view.bubbles.clear();
    server.keepSilent("Game.MakeMove", 3);
    say("chow");
    EXPECT_EQ(sent(), "chow2 12");
    // 104 takes the tile by a pung and play comes round to 101. That ends the wait for the answer
    // to the chow, so he must be able to discard, and no bubble may blame him for being late.
    play({"104:says pung", "104:lays 12^12", "104:claims 12", "104:throws 41", "104:unclaimed 41", "turn 6",
          "101:draws 33"});
    EXPECT_TRUE(controller->meMustPut());
    EXPECT_TRUE(view.bubbles.isEmpty()) << "it wasn't too late";

    play({"101:throws 33", "END_DEAL"});
    // The call for the next deal goes through the same Game.MakeMove and may stay unanswered as
    // well. There the news "deal 2" settles it.
    server.keepSilent("Game.MakeMove", 3);
    Notifier::notify(NotifConst::GAME::CALL_NEXT_DEAL);
    EXPECT_EQ(sent(), "new_deal 0");
    play({"deal 2"});
    EXPECT_EQ(controller->currentDealNumber(), 2);
}

TEST_F(Moves, TheGameGoesOnWhenTheServerHasThrownForHim)
{
    dealt();
    play({"turn 2", "101:draws 219"});
    server.keepSilent("Game.MakeMove", 3);
    tap(219);
    // Five seconds of silence make the discard go out a second time, for the same turn 2.
    step(5000);
    EXPECT_EQ(sent(), "put_tile 219, put_tile 219");
    // The news show 11 thrown in place of his 219, so his move has failed for good. He is told so,
    // and the tile held ready to be thrown is given back.
    play({"101:throws 11", "101:unclaimed 11", "turn 3", "102:draws 101"});
    const QString tooLate = "Too late: the game has already moved on.";
    EXPECT_EQ(view.bubbles.last(), tooLate);
    EXPECT_FALSE(space.getPlayerBySide("s")->getTilePreparedToThrow());
    step(50000);
    EXPECT_EQ(sent(), "") << "nothing is repeated";

    play({"turn 4", "101:draws 218"});
    // Here the line breaks instead of staying silent. The outcome must be the same: 12 was thrown
    // in place of 218, so the bubble appears again.
    server.breakOff("Game.MakeMove", 3);
    tap(218);
    EXPECT_EQ(sent(), "put_tile 218");
    view.bubbles.clear();
    play({"101:throws 12", "101:unclaimed 12", "turn 5", "102:draws 101"});
    EXPECT_EQ(view.bubbles.last(), tooLate) << "the line has broken, and the news are asked for";
}

TEST_F(Moves, ARefusedDiscardReturnsToTheHandAndMayBeMadeAgain)
{
    dealt();
    play({"101:draws 219", "101:may kong_self|mahjong_self"});
    EXPECT_EQ(offered(), "kong mahjong");
    answer("Game.MakeMove", FakeServer::error(518));
    // The tile is made ready at the tap, before the server has spoken. The refusal arrives with
    // step() and must undo that, keep the offer of kong and mahjong, and leave the turn open for
    // another discard.
    tap(219);
    EXPECT_TRUE(space.getPlayerBySide("s")->getTilePreparedToThrow());
    step();
    EXPECT_FALSE(space.getPlayerBySide("s")->getTilePreparedToThrow());
    EXPECT_EQ(view.bubbles.last(), "You can’t do that with this tile now.");
    EXPECT_EQ(offered(), "kong mahjong") << "nothing has been answered";
    tap(11);
    EXPECT_EQ(sent(), "put_tile 219, put_tile 11");
}

TEST_F(Moves, EveryFailureIsToldButThatOfALatePass)
{
    dealt();
    const struct {
        const char* move;
        uint error;
        const char* then;
        int bubbles;
        // A row without an error code stands for a move that never gets an answer: three calls are
        // broken off. A row with a code gets its answer at once, unless it gives a number of lost
        // calls itself, as the two rows ending in 1 do.
        int lost = error ? 0 : 3;
    } cases[] = {{"pass", 521, "102:unclaimed 25", 0},
                 {"pass", 0, "102:unclaimed 25", 0},
                 {"pung", 521, "102:unclaimed 25", 1},
                 // Another's better claim has beaten his.
                 {"pung", 521, "103:claims 25", 0},
                 {"pung", 521, "102:unclaimed 25", 1, 1},
                 {"pung", 521, "103:claims 25", 0, 1},
                 {"pung", 999, "102:unclaimed 25", 1},
                 {"pung", 0, "102:unclaimed 25", 1}};
    for (const auto& one : cases) {
        play({"102:throws 25", "101:may pass|pung"});
        // Cleared in each round, so that the size below counts the bubbles of this row alone.
        view.bubbles.clear();
        answer("Game.MakeMove", FakeServer::error(one.error));
        server.breakOff("Game.MakeMove", one.lost);
        say(one.move);
        step();
        // The news must be played before counting, since they decide. A pung refused with 521
        // gives one bubble when the tile goes unclaimed, but none when 103 claims it.
        play({one.then});
        EXPECT_EQ(view.bubbles.size(), one.bubbles) << one.move << one.error << one.then;
    }
}

TEST_F(Moves, ARepeatedMoveThatCameTooLateHadBeenHeardBefore)
{
    dealt();
    play({"turn 2", "101:draws 219"});
    // The first call breaks off and the repeated one is refused with 521. The first may well have
    // been taken, so the refusal proves nothing and no bubble may appear before the news are
    // known.
    server.breakOff("Game.MakeMove");
    answer("Game.MakeMove", FakeServer::error(521));
    view.bubbles.clear();
    tap(219);
    step();
    EXPECT_EQ(sent(), "put_tile 219, put_tile 219");
    EXPECT_TRUE(view.bubbles.isEmpty());
}

TEST_F(Moves, ADiscardWhoseAnswerWasLostIsRefusedOnlyWhenTheNewsDontShowIt)
{
    dealt();
    const struct {
        uint error;
        QStringList news;
        const char* story;
        std::string bubble;
    } cases[] = {{518, {"101:throws 219"}, "claim", ""},
                 {521, {"101:throws 219"}, "claim", ""},
                 {0, {"101:throws 219"}, "claim", ""},
                 {518, {}, "move s mine", "You can’t do that with this tile now."},
                 {0, {}, "move s mine", "Your move could not be made. Please try again."},
                 // His time was over.
                 {521, {"101:throws 11"}, "claim", "Too late: the game has already moved on."}};
    // The news outweigh the answer. With 219 in them the discard counts as made, whatever the
    // error was; with no news the turn is his again and he is told why; with 11 in them another
    // tile was thrown and he was too late.
    for (const auto& one : cases) {
        play({"turn 2", "101:draws 219"});
        // The empty entry gives last() something to return while no bubble has come, as Qt's
        // last() must not be called on an empty list.
        view.bubbles = {""};
        answer("Game.MakeMove", FakeServer::error(one.error));
        // With an error code the first call is lost and the repeated one is refused. Without one,
        // three calls are lost and no answer comes at all.
        server.breakOff("Game.MakeMove", one.error ? 1 : 3);
        tap(219);
        step();
        EXPECT_EQ(view.bubbles.last(), "") << "nobody knows yet";
        play(one.news);
        EXPECT_TRUE(view.story().starts_with(one.story)) << one.error << view.story();
        EXPECT_EQ(view.bubbles.last().toStdString(), one.bubble) << one.error;
        play({"101:unclaimed 19"});
    }
}

TEST_F(Moves, ADiscardThatTheNewsTellOfHoldsUpNoneInTheNextTurn)
{
    dealt();
    play({"turn 2", "101:draws 219"});
    server.breakOff("Game.MakeMove");
    answer("Game.MakeMove", FakeServer::error(521));
    // On a slow line a poll is under way when the repeated move is refused.
    game->gamIsInProgress = true;
    // The repeated move is refused while the flag says that a poll is running, so the discard is
    // still unsettled when the flag falls. The news of 219 must settle it then, or the tap in turn
    // 4 would be held up and nothing sent.
    tap(219);
    step();
    EXPECT_EQ(sent(), "put_tile 219, put_tile 219");
    game->gamIsInProgress = false;
    play({"101:throws 219", "101:unclaimed 19", "turn 3", "102:draws 101", "102:throws 25",
          "102:unclaimed 25", "turn 4", "101:draws 218"});
    tap(218);
    EXPECT_EQ(sent(), "put_tile 218");
}

TEST_F(Moves, AMoveWithoutATurnIsRepeatedOnlyWhenTheNewsSayThatItWasNotTaken)
{
    for (const int tile : {11, 11, 12})
        lies(Ann, tile, TileDescrModel::CONCEALED);
    // He comes back into a running game and no "turn" message has told its number. A blind repeat
    // might then count for a later turn, so a lost move waits for the news.
    snapshot->UserIdMoveNow = Ann;
    comeBack();
    step();
    // Read just to empty the list before the moves that matter.
    sent();
    server.breakOff("Game.MakeMove");
    tap(11);
    step();
    EXPECT_EQ(sent(), "put_tile 11");
    tap(12);
    EXPECT_EQ(sent(), "") << "the first may be on the table already";
    // A batch without messages shows that the discard was not taken. Now, and not before, 11 is
    // sent again; the 12 tapped in between is forgotten.
    arrive(messages({}));
    EXPECT_EQ(sent(), "put_tile 11");

    play({"101:throws 11", "101:unclaimed 11", "101:draws 213"});
    server.breakOff("Game.MakeMove");
    tap(11);
    step();
    // This time the news show the discard, so one call remains and no repeat follows.
    arrive({"101:throws 11"});
    playOut();
    EXPECT_EQ(sent(), "put_tile 11");

    play({"101:unclaimed 11", "101:draws 211"});
    server.breakOff("Game.MakeMove");
    tap(211);
    step();
    sent();
    // 12 was thrown in place of 211 and a whole round has passed. Sending 211 again would discard
    // it in his next turn.
    play({"101:throws 12", "101:unclaimed 12", "102:draws 101", "102:throws 25", "102:unclaimed 25",
          "101:draws 214"});
    EXPECT_EQ(sent(), "") << "it was meant for the turn before";
}

TEST_F(Moves, WhoComesIntoARunningTurnMayTryWhatHisTilesAllow)
{
    for (const int tile : {14, 16, 25, 25, 33, 33, 33, 41, 41, 41, 41})
        lies(Ann, tile, TileDescrModel::CONCEALED);
    // A row may lay a tile into the slot, so the tiles are put back from this copy before the next
    // row.
    const auto others = snapshot->PlayersTile;
    const struct {
        int discarder, tile;
        const char *offered, *tries;
    } cases[] = {{Bob, 25, "pass", "pung mahjong"},
                 {Bob, 33, "pass", "pung kong mahjong"},
                 {Dee, 15, "pass", "chow mahjong"},
                 {Bob, 15, "pass", "mahjong"},
                 {Ann, 25, "", ""},
                 {0, 0, "", "kong mahjong_self"}};
    for (const auto& one : cases) {
        snapshot->PlayersTile = others;
        // With a tile in the slot it is nobody's move, and without one it is Ann's.
        snapshot->UserIdMoveNow = one.tile ? 0 : Ann;
        if (one.tile) lies(one.discarder, one.tile, TileDescrModel::SLOT);
        comeBack();
        step();
        EXPECT_EQ(offered(), one.offered) << one.tile;
        // The tries follow from the hand. Two 25 allow a pung, three 33 also a kong, and 14 with
        // 16 a chow of 15, though of Dee's tile and not of Bob's. Her own discard allows nothing,
        // and four 41 allow a kong in her own turn.
        EXPECT_EQ(view.turn().tries.join(' ').toStdString(), one.tries) << one.tile;
        // The controller is dropped so that the next comeBack() starts from the snapshot with a
        // new one.
        Notifier::facade().dropMediator(controller->name());
    }
}

TEST_F(Moves, AWinThatNobodyHasOfferedIsAskedForFirst)
{
    for (const int tile : {25, 25, 12})
        lies(Ann, tile, TileDescrModel::CONCEALED);
    lies(Bob, 25, TileDescrModel::SLOT);
    comeBack();
    step();
    sent();
    // The server has not offered the win, so the word opens a question instead of sending the
    // move. Nothing goes out until it is confirmed.
    view.raise("mahjong");
    EXPECT_EQ(view.dialog, "mahjong");
    view.raise("chow");
    EXPECT_EQ(sent(), "");
    view.raise(GameViewAction::MAHJONG_CONFIRMED);
    EXPECT_EQ(sent(), "mahjong 0");
    // The declared win fails, which leaves the claim open and lets the question be asked a second
    // time.
    answer("Game.MakeMove", FakeServer::error(999));
    step();
    view.raise("mahjong");
    arrive({"102:unclaimed 25"});
    EXPECT_EQ(view.dialog, "") << "it ends with the claim";
    playOut();
    // The confirmation comes after its claim has ended and must not reach the server as a move of
    // the next turn.
    view.raise(GameViewAction::MAHJONG_CONFIRMED);
    play({"103:draws 101", "103:throws 33"});
    EXPECT_EQ(sent() + offered(), "") << "from now on the server says what is on offer";
}

TEST_F(Moves, AWinIsDeclaredByEitherOfItsNames)
{
    dealt();
    // In his own turn both words go out as "mahjong_self 0". On a claim the same "mahjong" is sent
    // as "mahjong 0".
    for (const char* word : {"mahjong", "mahjong_self"}) {
        play({"turn 2", "101:draws 219", "101:may mahjong"});
        view.raise(word);
        EXPECT_EQ(sent(), "mahjong_self 0") << word;
        play({"101:throws 219", "101:unclaimed 19"});
    }
}

TEST_F(Moves, ALockedTileOrALateTapWithoutTimeBankSendsNothing)
{
    dealt();
    play({"101:LOCK_TILE 12", "101:draws 219"});
    tap(812);
    EXPECT_EQ(view.bubbles.last(), "You can’t discard this tile now.");
    // With an empty time bank, 21 seconds go past the 20 that a turn shows, so the tap comes too
    // late. Once the bank is filled again, the same tap on 11 counts.
    play({"101:TIME_BANK 0|0"});
    step(21000);
    tap(11);
    EXPECT_EQ(sent(), "");
    play({"101:TIME_BANK 3|3"});
    tap(11);
    EXPECT_EQ(sent(), "put_tile 11");
}

TEST_F(Moves, ADoubleTapIsNeededWhenThePlayerWantsItSo)
{
    CoreSettings::GAME.discardOnDoubleClick = true;
    dealt();
    play({"101:draws 219"});
    // With the option set, a single tap discards nothing, so 11 must not show up in what is sent.
    tap(11);
    tap(12, "s", SpaceMobileFlex::TILE_DOUBLE_CLICK);
    EXPECT_EQ(sent(), "put_tile 12");
}

TEST_F(Moves, AClaimIsSentInTheFormThatFitsTheHand)
{
    dealt("11^12^17^18^25^25^25^32^34");
    const struct {
        QString tile, offer, word;
        const char* sent;
    } cases[] = {{"13", "chow", "chow", "chow3 13"}, {"16", "chow1", "chow", "chow1 16"},
                 {"33", "chow", "chow", "chow2 33"}, {"29", "chow", "chow", "chow1 0"},
                 {"41", "chow", "chow", ""},         {"25", "pung|kong", "kong", "kong 25"},
                 {"25", "pung", "pung", "pung 0"},   {"25", "pung", "kong", ""},
                 {"25", "pung", "pass", "pass 0"},   {"13", "mahjong", "mahjong", "mahjong 0"},
                 {"25", "quint", "quint", "quint 0"}};
    // The digit after chow is the place of the claimed tile in the run: 13 after 11 and 12 gives
    // chow3, 16 before 17 and 18 gives chow1, 33 between 32 and 34 gives chow2. A kong that was
    // not offered sends nothing, while an offered word without a form of its own, such as quint,
    // goes out as it stands with 0.
    for (const auto& one : cases) {
        play({"104:draws 101", "104:throws " + one.tile, "101:may pass|" + one.offer});
        EXPECT_EQ(view.turn().side, "s");
        say(one.word);
        step();
        EXPECT_EQ(sent(), one.sent) << one.word.toStdString() << one.tile.toStdString();
        play({"104:unclaimed " + one.tile});
        EXPECT_EQ(offered(), "");
    }
}

TEST_F(Moves, WhoHasMadeAClaimWaitsForTheOthers)
{
    dealt();
    for (const char* word : {"pass", "pung"}) {
        play({"102:throws 25", "101:may pass|pung"});
        EXPECT_EQ(view.story(), "claim s mine 20");
        step(500);
        // The light is looked for within 60 units of the tile in x and z; its height is left out.
        const TilePosition& tile = space.retrieveDiscardSlotTile(true)->tile3D.position();
        EXPECT_TRUE(std::ranges::any_of(space.effects(), [&](const Sprite& sprite) {
            return !sprite.target && std::hypot(sprite.centre.x - tile.x, sprite.centre.z - tile.z) < 60;
        })) << "the light at the tile";
        say(word);
        // A second word in the same claim must be dropped. The check after the loop covers both
        // rounds and finds one move for each.
        say("pass");
        step();
        EXPECT_EQ(view.story(), "claim 20") << word;
        EXPECT_EQ(offered(), "");
        play({"102:unclaimed 25"});
    }
    EXPECT_EQ(sent(), "pass 0, pung 0");
}

TEST_F(Moves, TheChowChooserStaysOpenWhileTheClaimLasts)
{
    dealt();
    play({"104:throws 15", "101:may pass|chow"});
    say("chow");
    // The offer is told again while the chooser is open, and that must not close it.
    play({"101:may pass|chow"});
    EXPECT_EQ(view.dialog, "chow 15 111");
    // There are three forms of a chow, so 4 is no choice: nothing is sent, and the choice of 2
    // after it still works.
    view.raise(GameViewAction::CHOW_CHOOSED, QVariantMap{{"tileId", 15}, {"chow", 4}});
    view.raise(GameViewAction::CHOW_CHOOSED, QVariantMap{{"tileId", 15}, {"chow", 2}});
    EXPECT_EQ(sent(), "chow2 15");
}

TEST_F(Moves, AChooserEndsAsSoonAsItsMoveIsKnownToBeOver)
{
    // 13 and 14, 14 and 16, 16 and 17 each make a run with 15, so the player has to choose. The
    // four 11 and four 22 do the same for the kong further down.
    dealt("11^11^11^11^13^14^16^17^22^22^22^22");
    play({"104:throws 15", "101:may pass|chow"});
    say("chow");
    EXPECT_EQ(view.dialog, "chow 15 111");
    // The table has still to show it.
    arrive({"102:says pung", "102:lays 15^15", "102:claims 15"});
    EXPECT_EQ(view.dialog, "");
    playOut();

    play({"102:throws 39", "102:unclaimed 39", "101:draws 41", "101:may kong_self"});
    say("kong");
    EXPECT_EQ(view.dialog, "kong 11 22");
    arrive({"101:throws 41"}); // his time was over
    EXPECT_EQ(view.dialog, "");
}

TEST_F(Moves, AKongOfTheOwnHandIsSentOrChosen)
{
    dealt("11^11^11^22^22^22");
    play({"101:draws 39", "101:may kong_self"});
    // A kong is on offer, but the hand holds just three of each kind, so a bubble tells him and
    // nothing is sent.
    say("kong");
    EXPECT_EQ(view.bubbles.last(), "You do not have Kong Self!\nMake another move.");
    play({"101:draws 11", "101:may kong_self"});
    view.raise("kong_self");
    // The first word has already sent the kong of 11, the single kind with four tiles, so the
    // second must not send it again.
    view.raise("kong");
    EXPECT_EQ(sent(), "kong_self 11");
    play({"101:draws 22", "101:may kong_self"});
    say("kong");
    EXPECT_EQ(view.dialog, "kong 11 22");
    // A tap on a tile while the chooser is open is neither a discard nor a choice. It closes the
    // chooser and sets the tile moving, so that the player sees his tap was noticed.
    tap(22);
    EXPECT_EQ(sent(), "") << "he may mean the kong";
    EXPECT_FALSE(space.getPlayerBySide("s")->getConcealedTileByFullID(22)->tile3D.arrival.isOver());
    EXPECT_EQ(view.dialog, "");
    say("kong");
    view.raise(GameViewAction::KONG_SELF_CHOOSED, 22);
    EXPECT_EQ(sent(), "kong_self 22");
}

TEST_F(Moves, AWrongKongLeavesThePlayerHisTurnWithAllThatWasOnOffer)
{
    dealt("11^11^11^12^13");
    play({"turn 2", "101:draws 211", "101:may kong_self|mahjong_self"});
    say("kong");
    step();
    // The refused kong gives back the turn, the full 20 seconds and both offers, so the 12 can be
    // discarded next. A refused claim, further down, brings back no offer.
    play({"101:WRONG_MOVE wrong_kong"});
    EXPECT_EQ(view.story(), "move s mine 20");
    EXPECT_EQ(offered(), "kong mahjong");
    tap(12);
    EXPECT_EQ(sent(), "kong_self 11, put_tile 12");
    step();
    // Of a claim the play tells what comes next.
    play({"101:throws 12", "101:unclaimed 12", "turn 3", "102:draws 101", "102:throws 25",
          "101:may pass|kong"});
    say("kong");
    step();
    play({"101:WRONG_MOVE wrong_kong"});
    EXPECT_EQ(offered(), "");
}

TEST_F(Moves, KeysDoWhatTheMomentAllows)
{
    dealt();
    const QStringList turn{"turn 2", "101:draws 219", "101:may mahjong_self"};
    const QStringList claim{"turn 3", "102:throws 25", "101:may pass|pung|mahjong"};
    const struct {
        const QStringList& moment;
        Qt::Key key;
        const char* sent;
    } cases[] = {{turn, Qt::Key_M, "mahjong_self 0"},
                 {turn, Qt::Key_Return, "mahjong_self 0"},
                 {turn, Qt::Key_P, ""},
                 {claim, Qt::Key_Space, "pass 0"},
                 {claim, Qt::Key_P, "pung 0"},
                 {claim, Qt::Key_K, ""},
                 {claim, Qt::Key_M, "mahjong 0"},
                 {turn, Qt::Key_Space, "put_tile 219"}};
    // Space depends on the moment: it passes on a claim and throws the drawn 219 in his own turn,
    // even with a win on offer. Return declares that win. P and K do nothing where no pung or kong
    // is offered.
    for (const auto& one : cases) {
        play(one.moment);
        view.press(Qt::Key_Up); // no arrow chooses what nobody sees
        view.press(one.key);
        EXPECT_EQ(sent(), one.sent) << one.key;
    }
    play(turn);
    const auto tell = [](const Name& what) {
        ChatManager::instance().dispatch(ChatEvent(ChatEvent::UI_EVENT, {}, what.str()));
    };
    view.hasKeys = false;
    // One chat gains the focus, loses it, and another gains it at once. The keys may not return to
    // the table until the last FOCUS_OUT.
    for (const Name& what : {ChatEvent::FOCUS_IN, ChatEvent::FOCUS_OUT, ChatEvent::FOCUS_IN})
        tell(what);
    step(20);
    EXPECT_FALSE(view.hasKeys) << "he goes on in another chat";
    tell(ChatEvent::FOCUS_OUT);
    step(20);
    EXPECT_TRUE(view.hasKeys);
    // Keys 300 ms apart still count as typing, so none of the four spaces may throw a tile. After
    // a pause of a second, Space is a move again.
    for (int i = 0; i < 8; ++i) {
        view.press(i % 2 ? Qt::Key_Space : Qt::Key_A);
        step(300);
    }
    EXPECT_EQ(sent(), "") << "he is still typing";
    step(1000);
    view.press(Qt::Key_Space);
    EXPECT_EQ(sent(), "put_tile 219");

    play(turn);
    const auto chat = ChatManager::getChat(Chat::Public);
    chat->dispatchUIEvent(ChatEvent::FOCUS_IN);
    chat->sendMessage("mine!");
    chat->dispatchUIEvent(ChatEvent::FOCUS_OUT);
    for (const Qt::Key letter : {Qt::Key_N, Qt::Key_O, Qt::Key_Space}) {
        step(200);
        view.press(letter);
    }
    EXPECT_EQ(sent(), "") << "he writes on";
    // Together with the steps of 200 ms before it, this shows that a pause of 400 ms is enough
    // once his line has been sent.
    step(400);
    view.press(Qt::Key_Space);
    EXPECT_EQ(sent(), "put_tile 219") << "his line is written";

    play(claim);
    chat->dispatchUIEvent(ChatEvent::FOCUS_IN);
    chat->sendMessage("Wait,");
    step(500);
    chat->dispatchUIEvent(ChatEvent::FOCUS_OUT);
    // Half a second has passed since the message, but the focus was lost just now. P must not
    // claim yet, as it may belong to his next line.
    view.press(Qt::Key_P);
    EXPECT_EQ(sent(), "") << "his claim has taken the keys from the next line";
    step(1000);
    // The claim is offered anew, so that nothing but the option can be the reason why P sends
    // nothing.
    play(claim);
    user->playerInfo()->settings()->setHotKeys(false);
    view.press(Qt::Key_P);
    EXPECT_EQ(sent(), "");
}

TEST_F(Moves, TheSecondHandMovesUnderItsOwnKeyAndSharesTheButtons)
{
    settings->GameTypeId = Enum::GameType::AS;
    settings->EnableAutoPass = false;
    seat(Ann, "Ann", "e");
    seat(Bob, "Bob", "s");
    // A negative id is the second hand of the same player. Its messages begin with "-101" and its
    // moves go out under "-key".
    seat(-Bob, "Bob", "w");
    seat(-Ann, "Ann", "n");
    enter();
    play({"deal 1", "dice 12", "101:draws 11", "102:draws 101", "-101:draws 33", "START_DEAL"});
    EXPECT_EQ(view.story(), "move s mine 56") << "the intro takes its part";
    EXPECT_TRUE(Player::isPellis() && TilesSupport::isPellis && TilesSupport::doubleDackMode());
    // Both hands have an offer, and they share one row of buttons: "pass" and "pung|pass" together
    // give pass and pung, without a second pass.
    play({"102:throws 33", "101:may pass", "-101:may pung|pass"});
    EXPECT_EQ(offered(), "pass pung");
    play({"102:unclaimed 33", "101:draws 212"});
    server.breakOff("Game.MakeMove");
    tap(33, "w");
    EXPECT_FALSE(controller->processMovesPaused());
    EXPECT_EQ(server.calls().last().arguments.first(), "-key");
    EXPECT_EQ(sent(), "put_tile 33");

    step();
    arrive(messages({}));
    // Reading sent() has emptied the calls, so this 1 is the repeat alone, made because the news
    // were empty. It is an ASSERT because the next line needs a call to look at, and the repeat
    // must keep the key of the second hand.
    ASSERT_EQ(server.count("Game.MakeMove"), 1) << "nobody has told of it";
    EXPECT_EQ(server.calls().last().arguments.first(), "-key");

    for (const auto& [side, key] : {std::pair("s", "key"), {"w", "-key"}}) {
        step();
        static_cast<PlainController&>(*controller).callMakeMoveSide(side, "pass");
        EXPECT_EQ(server.calls().last().arguments.first(), key);
    }
}

TEST_F(Moves, BetweenTwoDealsTheScreenTellsWhenTheNextOneBegins)
{
    using enum ShownTurn::Waits;
    dealt();
    play({"102:throws 25"});
    // Messages that come late, after the end of the deal, must neither end the wait for the next
    // one nor change the 15 seconds shown.
    for (const char* told :
         {"END_DEAL", "102:unclaimed 25", "USER_ID_MOVE_NOW 101", "101:FROM_SLOT_TO_CONCEALED 25"}) {
        play({told});
        EXPECT_EQ(view.turn().waits, ForNextDeal) << told;
        EXPECT_EQ(view.turn().time.seconds(), 15) << told;
    }
    play({"deal 2", "dice 123"});
    EXPECT_EQ(view.turn().waits, ForNobody);
    play({"END_DEAL", "END_GAME"});
    EXPECT_EQ(view.turn().waits, ForNobody) << "no deal follows";
}

/// Opens the results as the real popup does.
class ResultsPopup : public Mediator
{
public:
    ResultsPopup()
        : Mediator("ResultsPopup")
    {
        // A bare mediator under the name of the results is enough to count as the open popup, and
        // dropping it counts as closing.
        on(COMMAND::SHOW_END_GAME_POPUP,
           [] { facade().addMediator(std::make_shared<Mediator>(PopupMediators::END_GAME)); });
        on(COMMAND::REMOVE_END_GAME_POPUP, [] { facade().dropMediator(PopupMediators::END_GAME); });
    }
};

TEST_F(Moves, NothingOfTheNewDealLiesOverTheResultsOfTheLast)
{
    dealt();
    Notifier::facade().addMediator(std::make_shared<ResultsPopup>());
    play({"END_DEAL"});
    play({"deal 2"});
    EXPECT_FALSE(view.gameIsActive());
    // The event is sent by hand, as the moment when the wall has left the table. Until then the
    // new deal is known but the game must not count as active, or its controls would lie over the
    // results.
    space.dispatch(ActionEvent(ActionEvent::ACTION, Space::WALL_MOVED_FROM_TABLE));
    EXPECT_TRUE(view.gameIsActive());

    // The new deal is known before the end of this one is played.
    play({"START_DEAL", "END_DEAL", "deal 3"});
    EXPECT_FALSE(view.gameIsActive());
}

TEST_F(Moves, ADealThatEndsBeforeItsStartIsPlayedIsOver)
{
    dealt();
    play({"END_DEAL"});
    // The whole deal comes in one batch, so its end is known before its start is played. Playing
    // START_DEAL must not make the game active again.
    play({"deal 2", "dice 123", "turn 1", "START_DEAL", "END_DEAL"});
    EXPECT_FALSE(view.gameIsActive());
}

TEST_F(Moves, TheAutoPassOptionShownIsTheOneThatTheServerConfirmed)
{
    dealt();
    view.raise(GameViewAction::AUTO_MOVE_OPTION_CHANGED, 2);
    step();
    EXPECT_EQ(view.autoPassOption(), 2);
    // The view already shows the new choice, as it would after a click. When three calls have
    // broken off it has to fall back to 2, the last value confirmed.
    view.setAutoPassOption(4096);
    server.breakOff("Game.ChangeAutoPassMode", 3);
    view.raise(GameViewAction::AUTO_MOVE_OPTION_CHANGED, 4096);
    step();
    EXPECT_EQ(view.autoPassOption(), 2);
    // With the start of a deal the option returns to 0, even though 2 had been confirmed.
    play({"START_DEAL"});
    EXPECT_EQ(view.autoPassOption(), 0);
}

TEST_F(Moves, ASpectatorIsAskedNothingAndLeavesAtOnce)
{
    // Set before the deal, as the seats shown depend on it: a spectator sees Bob at "s", and so
    // the move of 101 appears at "w".
    game->whereabouts.become(Enum::GameUserStatus::SPECTATOR);
    dealt();
    EXPECT_EQ(view.names["s"], "Bob");
    play({"101:draws 219", "101:may mahjong_self"});
    EXPECT_EQ(view.story(), "move w 20") << "he sees whose turn it is";
    tap(101);
    say("mahjong");
    // Both commands are listened for, so the check also proves that a spectator leaves without
    // sending a trace.
    Heard heard({COMMAND::GAMES::EXIT_GAME, COMMAND::UPLOAD_TRACE_INFO});
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(heard.take(), "EXIT_GAME");
    EXPECT_TRUE(server.calls().isEmpty());
}

TEST_F(Moves, APlayerIsAskedBeforeHeLeavesARunningGame)
{
    dealt();
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(view.dialog, "leave Garden");
    EXPECT_EQ(view.costOfLeaving, Res::getValue("Game.Dialog.Leave.LosesSeat"));
    // The fee is read anew at each click, so the same question now names 2,000 as its cost.
    settings->EntryFee = 2000;
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_TRUE(view.costOfLeaving.contains("2,000"));
    EXPECT_EQ(server.count("Game.Leave"), 0);
    // The end of the game has arrived but is not played yet, and the question about the cost must
    // close at once.
    arrive({"END_DEAL", "END_GAME"});
    EXPECT_EQ(view.dialog, "") << "it costs nothing any more";
    settings->TourId = 3;
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(view.dialog, "leave Garden") << "the end is still to be shown, and the next round is still his";
    EXPECT_EQ(view.costOfLeaving, "");
    step(3000);
    EXPECT_EQ(view.dialog, "") << "the results have opened";
    // Once he has seen the end, leaving needs no question and the exit follows directly.
    game->whereabouts.seeEnd();
    Heard heard({COMMAND::GAMES::EXIT_GAME});
    Notifier::notify(MEDIATOR::LEAVE_GAME_CLICK);
    step();
    EXPECT_EQ(heard.take(), "EXIT_GAME");
}

TEST_F(Moves, WhoLeavesATournamentsWaitingRoomIsAskedAndGivesUpHisSeat)
{
    Notifier::facade().addProxy(std::make_shared<TournamentProxy>());
    open();
    settings->TourId = 3;
    Heard heard({COMMAND::GAMES::EXIT_GAME});
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    // The two spaces are meant: the table has no name yet, so the gap between the words stays
    // empty.
    EXPECT_EQ(view.dialog, "leave  tournament");
    EXPECT_EQ(view.costOfLeaving, "Leave the waiting room? You may lose your seat and your entry fee.");
    EXPECT_EQ(server.count("Tournament.Leave"), 0);
    EXPECT_EQ(heard.take(), "");
    view.raise(GameViewAction::LEAVE_TOUR_GAME);
    step();
    EXPECT_EQ(server.count("Tournament.Leave"), 1);
    EXPECT_EQ(heard.take(), "EXIT_GAME");
    server.forgetCalls();
    // A minute without a request for his games shows that nobody goes on waiting for the seat he
    // gave up.
    step(60000);
    EXPECT_EQ(server.count("GameList.GetMyGames"), 0) << "the seat isn't kept for him";
}

TEST_F(Moves, ATournamentHasSeatedHimBeforeTheTableTellsIt)
{
    open();
    settings->TourId = 3;
    // He has joined, but the table has told nothing about itself, so he is asked the question
    // without a name. When the game is playing, the question names the table and the seat he would
    // lose.
    game->whereabouts.join(game->_joinedGame);
    Heard heard({COMMAND::GAMES::EXIT_GAME});
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(view.dialog, "leave  tournament");

    game->whereabouts.followGame(States::Game::PLAYING);
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(heard.take(), "") << "the round goes on without him";
    EXPECT_EQ(view.dialog, "leave Garden tournament");
    EXPECT_EQ(view.costOfLeaving, Res::getValue("Game.Dialog.Leave.LosesSeat"));
}

TEST_F(Moves, TheQuestionOfTheWaitingRoomIsGoneWhenTheGameStarts)
{
    open();
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(view.dialog, "leave Garden");
    EXPECT_EQ(view.costOfLeaving, "");
    // The question promised that leaving costs nothing. That no longer holds once the game has
    // started, so it must close.
    enter();
    EXPECT_EQ(view.dialog, "");
}

TEST_F(Moves, WhoHasAskedForTheStartHearsWhatLeavingCosts)
{
    open();
    settings->EntryFee = 2000;
    // A start that the server has accepted counts as a running game at once, so the fee is named
    // before any news come. After a failed start, leaving is free again.
    answer("Game.Start", FakeServer::result(QVariant()));
    game->start(7, 5);
    step();
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_TRUE(view.costOfLeaving.contains("2,000")) << "the news of the start may be on their way";

    answer("Game.Start", FakeServer::error(999));
    game->start(7, 5);
    step();
    view.raise(GameViewAction::LEAVE_GAME_CLICK);
    EXPECT_EQ(view.costOfLeaving, "");
}

TEST_F(Moves, AScreenThatIsSetUpTwiceIsHeardOnce)
{
    open();
    // A second set-up must not add a second listener, or one change of the option would make two
    // calls.
    static_cast<PlainController&>(*controller).initUI();
    view.raise(GameViewAction::AUTO_MOVE_OPTION_CHANGED, 2);
    EXPECT_EQ(server.count("Game.ChangeAutoPassMode"), 1);
    dealt();
    play({"102:throws 25", "101:may pass|pung"});
    say("pung");
    EXPECT_EQ(sent(), "pung 0");
}

TEST_F(Moves, NothingOfTheControllerIsLeftWhenItIsDropped)
{
    dealt();
    play({"102:throws 25", "101:may pass|pung", "dice 123"});
    // The controller is dropped at its busiest: a claim is open, the intro is running and a
    // message is still to be played. Nothing of this may live on.
    arrive({"102:unclaimed 25"});
    Heard heard({MEDIATOR::JOIN_CHAT, MEDIATOR::INTRO_FINISHED, GAM::STOP});
    Notifier::facade().dropMediator(controller->name());
    EXPECT_EQ(heard.body(MEDIATOR::JOIN_CHAT).chatId, 1);
    EXPECT_TRUE(heard.has(GAM::STOP));
    EXPECT_EQ(server.count("User.UpdateSystemInfo"), 1);
    EXPECT_TRUE(!view.table && !space.isShown() && view.names.isEmpty() && view.turn().offered.isEmpty());
    EXPECT_FALSE(view.hasListener(ActionEvent::ACTION) || space.hasListener(SpaceMobileFlex::TILE_CLICK));
    // Time enough for a timer left behind to end the intro. INTRO_FINISHED must not be heard any
    // more.
    step(10000);
    EXPECT_FALSE(heard.has(MEDIATOR::INTRO_FINISHED));
}

TEST_F(Moves, AHoveringPointerIsToldTheTileAndThePlayer)
{
    dealt();
    tap(41, "s", "tileMouseOver");
    // The first letter is left out so that the test holds for a capital and a small one.
    EXPECT_TRUE(view.pointerTip().contains("ragon")) << view.pointerTip().toStdString();
    // The tile is named at any time, but the hand cursor promises that a tap will do something, so
    // it has to wait for his turn.
    EXPECT_FALSE(view.hasHandCursor()) << "it is nobody's move";
    play({"101:draws 212"});
    tap(41, "s", "tileMouseOver");
    EXPECT_TRUE(view.hasHandCursor());
    tap(41, "s", "tileMouseOut");
    EXPECT_FALSE(view.hasHandCursor());
    EXPECT_EQ(view.pointerTip(), "");
    space.dispatch(EventExt("playerInfo_mouseOver", "n"));
    EXPECT_EQ(view.pointerTip(), "Cid");
    space.dispatch(EventExt("playerInfo_mouseOut"));
    EXPECT_EQ(view.pointerTip(), "");
}

TEST_F(Moves, TheTableIsSetUpForThePlayerFromTheFirstDeal)
{
    // A value that no dealt table should leave behind, so that the match below proves the style
    // was taken from the player's settings.
    TileFaceHint::tileStyle = -1;
    dealt();
    EXPECT_TRUE(space.getPlayerBySide("s")->isViewed()) << "his tiles lean toward him";
    EXPECT_EQ(TileFaceHint::tileStyle, user->playerInfo()->settings()->tileStyle());
}

}

}
