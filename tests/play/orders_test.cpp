/*
 * Feeds a table the messages of a game in unusual orders and checks whether the player is asked
 * for a move, left alone or asked anew. play and arrive bring messages, tap and say are the
 * player's own acts, and step lets time pass. What follows is read from view.story(), offered()
 * and sent(). What was read from the story or from sent() doesn't come back at the next reading,
 * so the order of the expectations matters.
 */
#include "attable.h"

namespace mj {

namespace {

/// The messages of a game come in other orders than our own server's.
using Orders = AtTable;

TEST_F(Orders, AWrongMoveOrANewOfferGivesThePlayerHisPartBack)
{
    dealt("11^12^13^25^25");
    play({"turn 2", "101:draws 219", "101:may mahjong_self"});
    say("mahjong");
    step();
    EXPECT_EQ(view.story(), "");
    // The refusal alone gives him his move back, as it is still his turn: no new offer is needed.
    play({"101:says wrong_mahjong_self", "101:WRONG_MOVE wrong_mahjong_self"});
    EXPECT_EQ(view.story(), "move s mine 20");
    tap(11);
    step();
    EXPECT_EQ(sent(), "mahjong_self 0, put_tile 11");

    play({"101:throws 11", "101:unclaimed 11", "turn 3", "102:draws 101", "102:throws 25",
          "101:may pass|pung|mahjong", "103:COFFEE_BREAK"});
    say("mahjong");
    step();
    // A refused claim is different: nothing is offered until the next may, and then just what that
    // one names, here without mahjong.
    play({"101:says wrong_mahjong", "101:WRONG_MOVE wrong_mahjong"});
    EXPECT_EQ(offered(), "") << "others may claim the tile";
    play({"101:may pass|pung"});
    EXPECT_EQ(offered(), "pass pung");
    EXPECT_TRUE(view.story().starts_with("claim s mine")) << view.story();
    say("pung");
    EXPECT_EQ(sent(), "mahjong 0, pung 0");
}

TEST_F(Orders, ANewOfferFollowsAClaimThatWasTriedAfterAReturn)
{
    for (const int tile : {25, 25, 11})
        lies(Ann, tile, "concealed");
    lies(Bob, 25, "discard_slot");
    comeBack();
    step();
    view.raise("pung");
    step();
    play({"101:WRONG_MOVE wrong_pung", "101:may pass|pung"});
    EXPECT_EQ(offered(), "pass pung");
}

TEST_F(Orders, AnOfferThatIsLaterThanAQuickDiscardAsksForNoOther)
{
    dealt();
    play({"turn 2", "101:draws 219"});
    // The tap goes out before the offer is there, so the late offer must neither ask him nor show
    // buttons.
    tap(219);
    step();
    play({"101:may kong_self|mahjong_self"});
    EXPECT_EQ(view.story() + offered(), "");
}

TEST_F(Orders, AnOfferThatWasMadeBeforeTheDiscardAsksForNoOther)
{
    dealt();
    // The empty offer arrives once before the tap and once behind it; either way the tap on 219
    // stands and the later one on 11 isn't sent.
    for (const bool isThere : {true, false}) {
        play({"turn 2", "101:draws 219", "101:may mahjong_self"});
        if (isThere) arrive({"101:may "});
        tap(219);
        if (!isThere) arrive({"101:may "});
        step();
        playOut();
        EXPECT_EQ(view.story(), "") << isThere;
        tap(11);
        EXPECT_EQ(sent(), "put_tile 219") << isThere;
        play({"101:throws 219", "101:unclaimed 19"});
    }
}

TEST_F(Orders, AnOfferEndsWithItsTileAlsoWhenNobodyDrawsFromTheWall)
{
    dealt();
    play({"102:throws 25", "101:may pass|pung", "102:unclaimed 25", "103:FROM_DEADWALL_TO_CONCEALED 101",
          "103:throws 41"});
    EXPECT_EQ(view.story() + offered(), "claim 20");
}

TEST_F(Orders, TheNumberOfTheTurnHoldsAsSoonAsItHasArrived)
{
    dealt();
    // The draw is ahead of the turn's number. Small steps stop as soon as he may put, and the 7
    // behind the draw must already count.
    arrive({"101:draws 219", "turn 7"});
    while (!controller->meMustPut())
        step(10);
    tap(219);
    EXPECT_EQ(server.calls().last().arguments.last().toInt(), 7);
}

TEST_F(Orders, AMoveThatWasRefusedAsTooLateIsAskedForAnew)
{
    dealt();
    // Each of the three words is enough by itself to have him asked again after the refusal.
    for (const char* word : {"turn 2", "101:USER_ID_MOVE_NOW 101", "101:may "}) {
        play({"101:draws 219"});
        answer("Game.MakeMove", FakeServer::error(521));
        tap(219);
        step();
        EXPECT_EQ(view.story(), "") << word;
        tap(11);
        step();
        EXPECT_EQ(sent(), "put_tile 219, put_tile 11") << "he isn't asked, but his tap counts";
        play({word});
        EXPECT_TRUE(view.story().starts_with("move s mine")) << word;
        tap(219);
        step();
        EXPECT_EQ(sent(), "put_tile 219") << word;
        play({"101:throws 219", "101:unclaimed 19"});
    }
}

TEST_F(Orders, WhoeverIsNamedAfterTheStartHasTheTimeThatRuns)
{
    enter();
    play({"deal 1", "dice 123", "101:draws 11^12", "102:draws 101", "103:draws 101", "104:draws 101",
          "START_DEAL"});
    // These five seconds count: being named doesn't begin the time anew, so at most 55 may be
    // left.
    step(5000);
    play({"USER_ID_MOVE_NOW 101"});
    const int left = controller->turn().now().time.secondsLeft();
    EXPECT_TRUE(view.story().starts_with("move s mine")) << view.story();
    EXPECT_TRUE(left > 45 && left <= 55) << left;
}

TEST_F(Orders, ACoffeeBreakLengthensTheTimeAndTakesNoMove)
{
    dealt("11^25^25");
    play({"101:draws 219"});
    // The break adds 180 to the 20 seconds of a move, which makes 200. The claim further down gets
    // its own 20 + 180, not a sum of both breaks.
    play({"102:COFFEE_BREAK"});
    EXPECT_EQ(view.story(), "move s mine 200");
    tap(219);
    step();
    play({"101:throws 219", "101:unclaimed 19", "102:draws 101", "102:throws 25", "101:may pass|pung"});
    play({"103:COFFEE_BREAK"});
    EXPECT_EQ(view.story(), "claim s mine 200");
    say("pung");
    EXPECT_EQ(sent(), "put_tile 219, pung 0");
    step();
    play({"102:unclaimed 25", "END_DEAL", "104:COFFEE_BREAK"});
    EXPECT_EQ(view.story(), "break w 180") << "the next deal waits for him";
}

TEST_F(Orders, ACoffeeBreakInASnapshotTakesNoMove)
{
    lies(Ann, 11, "concealed");
    snapshot->UserIdMoveNow = Ann;
    snapshot->CoffeeBreakSecLeft = 90;
    comeBack();
    step();
    EXPECT_EQ(view.story(), "move s mine");
    tap(11);
    EXPECT_EQ(sent(), "put_tile 11");
}

}

}
