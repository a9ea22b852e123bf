/*
 * Hands hand-made turns to the game screen and checks what the player would see and hear. A turn
 * goes to the view by turn() for an ordinary move or by setTurn() for claims, breaks and waits;
 * step() then moves the clock by milliseconds, and the panel, bars and buttons are read. sounds()
 * and actions() give what has gathered since they were last read, so a read in between takes
 * entries away from a later one.
 */
#include "gamescreen/atthescreen.h"
#include "support/testwindow.h"

namespace mj {

using Waits = ShownTurn::Waits;

class Seats : public AtTheScreen
{
protected:
    // A turn is the viewer's own only for side "s". A time bank of -1 means that none was told,
    // the same value the panel gives when it shows no bank.
    void turn(const QString& side, int seconds, int timeBank = -1)
    {
        view.setTurn({.waits = Waits::ForPlayer,
                      .side = side,
                      .isMine = side == "s",
                      .time = MoveTimeout(seconds),
                      .timeBank = timeBank});
    }

    InGameAvs& panel = *view.igavsPart();
};

TEST_F(Seats, TheOwnMoveBeepsItsLastSecondsAndThoseOfTheBank)
{
    turn("s", 5, 10);
    EXPECT_TRUE(panel.callsMe());
    step(1900);
    // 3.1 seconds are left, and a started second counts as a whole one, so 4 is shown.
    EXPECT_EQ(panel.secondsLeft(), 4);
    EXPECT_EQ(sounds(), "");
    step(4000);
    EXPECT_EQ(sounds(), "Beep_Timer Beep_Timer Beep_Timer Beep_Timer");
    // After 5.9 seconds the bank has lost 0.9, and 9.1 is shown as 10. Four seconds later 5.1 is
    // left, shown as 6.
    EXPECT_EQ(panel.timeBank(), 10);
    step(4000);
    EXPECT_EQ(sounds(), "Beep_TB Beep_TB Beep_TB Beep_TB");
    EXPECT_EQ(panel.timeBank(), 6);
    EXPECT_EQ(actions(), "");
    step(20000);
    EXPECT_EQ(panel.timeBank(), 0);
    EXPECT_EQ(actions(), "autopasByTimer");
}

TEST_F(Seats, ABankIsNotPromisedWhileNobodyKnowsWhetherItRunsOut)
{
    // No time is given for the move here, so the bank stays hidden although it is set.
    view.setTurn({.waits = Waits::ForPlayer, .side = "s", .isMine = true, .timeBank = 10});
    EXPECT_EQ(panel.timeBank(), -1);
    EXPECT_EQ(sounds(), "");
    turn("s", 5, 10);
    EXPECT_EQ(panel.timeBank(), 10);
}

TEST_F(Seats, OnlyTheOwnMoveRunsOut)
{
    turn("w", 2);
    step(10000);
    EXPECT_EQ(actions() + sounds(), "");
    turn("s", 0);
    step(10000);
    EXPECT_EQ(actions(), "autopasByTimer");
    turn("s", 2);
    // An empty turn calls off the running countdown, so these two seconds end in no pass.
    view.setTurn({});
    step(10000);
    EXPECT_EQ(actions(), "");
    EXPECT_FALSE(panel.callsMe() || panel.isShown());
}

TEST_F(Seats, AClaimShowsAFaceOnlyToWhoCanMakeIt)
{
    view.setTurn({.waits = Waits::ForClaims, .time = MoveTimeout(10)});
    EXPECT_FALSE(panel.callsMe() || panel.shownAvatar());
    EXPECT_EQ(panel.wordsKey(), "Game.View.OthersClaim");
    view.setTurn({.waits = Waits::ForClaims, .side = "s", .isMine = true, .offered = {"pass", "kong_self"}});
    EXPECT_TRUE(panel.callsMe() && panel.shownAvatar());
    EXPECT_EQ(panel.wordsKey(), "Game.View.YourClaim");
    EXPECT_EQ(panel.secondsLeft(), -1) << "nobody has told how much time is left";
    QStringList lit;
    // button(i) gives null past the last button, which ends the loop.
    for (int i = 0; const auto* button = view.bbMove()->button(i); ++i)
        if (button->isOffered()) lit << button->label();
    EXPECT_EQ(lit, (QStringList{"Pass", "Kong"}));
    view.setTurn({.waits = Waits::ForClaims, .side = "s", .isMine = true, .tries = {"mahjong"}});
    EXPECT_TRUE(view.bbMove()->button(5)->mayBeTried() && !view.bbMove()->button(5)->isOffered());
    view.setTurn({.waits = Waits::ForClaims, .side = "s", .isMine = true, .offered = {"mahjong_self"}});
    EXPECT_FALSE(view.bbMove()->button(5)->isOffered()) << "the tile is the player's own";
    EXPECT_TRUE(view.bbMove()->button(4)->isOffered());
    // Most rules have one name for both wins.
    view.setTurn({.waits = ShownTurn::Waits::ForPlayer, .offered = {"mahjong"}});
    // Plain "mahjong" goes by what is awaited: it lights button 4 on a move and button 5 on a
    // claim.
    EXPECT_TRUE(view.bbMove()->button(4)->isOffered());
    EXPECT_FALSE(view.bbMove()->button(5)->isOffered());
    view.setTurn({.waits = ShownTurn::Waits::ForClaims, .offered = {"mahjong"}});
    EXPECT_TRUE(view.bbMove()->button(5)->isOffered());
}

TEST_F(Seats, ACoffeeBreakHasItsOwnTimeAndTheFaceOfWhoTakesIt)
{
    view.setPlayerInfo("w", player(7, "Ann", "w"));
    view.setTurn({.waits = Waits::ForBreak, .side = "w", .time = MoveTimeout(180)});
    EXPECT_EQ(panel.secondsLeft(), 180);
    EXPECT_EQ(panel.shownAvatar()->uName(), "Ann");
    EXPECT_FALSE(view.bar("w")->isSelected());
    // 180 minus 170.1 leaves 9.9, shown as 10. The next ten seconds pass the end, where the panel
    // hides and nothing is sent.
    step(170100);
    EXPECT_EQ(panel.secondsLeft(), 10);
    step(10000);
    EXPECT_FALSE(panel.isShown());
    EXPECT_EQ(actions() + sounds(), "");
}

TEST_F(Seats, TheTimeUntilTheNextDealIsNobodysMove)
{
    view.setTurn({.waits = Waits::ForNextDeal, .time = MoveTimeout(15)});
    EXPECT_EQ(panel.wordsKey(), "Enum.GameMove.new_deal");
    EXPECT_EQ(panel.secondsLeft(), 15);
    step(15100);
    EXPECT_FALSE(panel.isShown());
    EXPECT_EQ(actions() + sounds(), "");
}

TEST_F(Seats, AnAwaitedPlayerIsUnderSnowUntilTheWaitIsOver)
{
    view.setPlayerInfo("w", player(7, "Ann", "w"));
    view.setTurn({.waits = Waits::ForReturn, .side = "w", .time = MoveTimeout(3)});
    EXPECT_EQ(panel.shownAvatar()->uName() + panel.shownAvatar()->uSide(), "AnnE");
    // 1.9 of the three seconds remain, shown as 2. The wait has a counter of its own, so
    // secondsLeft() stays at -1.
    step(1100);
    EXPECT_EQ(panel.secondsAwaited(), 2);
    EXPECT_EQ(panel.secondsLeft(), -1);
    step(2000);
    EXPECT_EQ(panel.secondsAwaited(), 0);
}

TEST_F(Seats, ABarReportsEachBatchOfChangesOnce)
{
    hearsBars = true;
    view.setPlayerInfo("n", nullptr);
    view.setPlayerInfo("w", player(7, "Ann", "w"));
    // Two changes in one batch make one report; the north seat was empty before, so clearing it
    // makes none.
    view.setPlayerInfoPoints("w", 500);
    EXPECT_EQ(actions(), "");
    step(50);
    EXPECT_EQ(actions(), "barUpdated:w");
    view.setPlayerInfo("w", player(7, "Ann", "w"));
    view.setPlayerInfoPoints("w", 500);
    step(50);
    EXPECT_EQ(actions(), "");

    // A move of two seconds makes three reports, a move of none makes one.
    turn("w", 2);
    step(10000);
    EXPECT_EQ(actions(), "barUpdated:w barUpdated:w barUpdated:w");
    EXPECT_EQ(view.bar("w")->moveSecondsLeftProgress(), 1);
    turn("w", 0);
    step(10000);
    EXPECT_EQ(actions(), "barUpdated:w");
    EXPECT_TRUE(view.bar("w")->isSelected());
    turn("n", 5);
    EXPECT_FALSE(view.bar("w")->isSelected());

    // Losing the selection and losing the player fall into one batch, hence the single report
    // below.
    view.setPlayerInfo("w", nullptr);
    step(50);
    EXPECT_EQ(actions(), "barUpdated:w");
    EXPECT_FALSE(view.bar("w")->isVisible());
}

TEST_F(Seats, HintsHideOneByOneOrAllAtOnce)
{
    for (const char* side : {"s", "w", "x"})
        view.showHint(side, "Hm");
    view.hideHint("s");
    EXPECT_FALSE(view.hint("s")->isVisible());
    EXPECT_TRUE(view.hint("w")->isVisible());
    // With "x" in place of a side, the hints still open go together.
    view.hideHint("x");
    EXPECT_FALSE(view.hint("w")->isVisible());
}

TEST_F(Seats, TheOwnMeldsLeaveThePointsOnThePlateInSight)
{
    view.setPlayerInfo("s", player(7, "Guest1001", "s"));
    view.setPlayerInfoPoints("s", -1256);
    const TestWindow window(*view.bar("s"), {768, 72});
    ASSERT_TRUE(until([&] { return window.find("=-1,256"); }));
    ASSERT_TRUE(window.find("nameText"));
    EXPECT_LT(window.find("=-1,256")->x(), window.find("nameText")->x());
}

TEST_F(Seats, ABarsColoursAreShadesOfTheOneGiven)
{
    PlayerBar& bar = *view.bar("s");
    bar.setLineColor(QColor(0x33CC00));
    EXPECT_EQ(bar.lineColorHi().rgb(), qRgb(0, 0, 0)) << "the present one changes nothing";
    bar.setLineColor({255, 101, 9});
    // The given colour becomes the bright line; the others are 80, 25 and 10 percent of it, cut to
    // whole numbers: 101 gives 80, 25 and 10.
    EXPECT_EQ((QList{bar.lineColorHi(), bar.lineColor(), bar.bgColorHi(), bar.bgColor()}),
              (QList<QColor>{{255, 101, 9}, {204, 80, 7}, {63, 25, 2}, {25, 10, 0}}));
}

}
