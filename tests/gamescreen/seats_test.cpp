#include "gamescreen/atthescreen.h"

namespace mj {

class Seats : public AtTheScreen
{
protected:
    InGameAvs& panel = *view.igavsPart();
};

TEST_F(Seats, TheOwnMoveBeepsItsLastSecondsAndFourOfTheBank)
{
    view.setTimeBankTotal(10);
    view.displayTimeBankTotal(10);
    view.runTimer(5, true, "s");
    EXPECT_TRUE(panel.callsMe());
    step(1900);
    EXPECT_EQ(panel.secondsLeft(), 4);
    EXPECT_EQ(sounds(), "");
    step(4000);
    EXPECT_EQ(sounds(), "Beep_Timer Beep_Timer Beep_Timer Beep_Timer");
    EXPECT_EQ(panel.timeBank(), 10);
    step(20000);
    EXPECT_EQ(sounds(), "Beep_TB Beep_TB Beep_TB Beep_TB");
    EXPECT_EQ(panel.timeBank(), 6);
    EXPECT_EQ(actions(), "");
}

TEST_F(Seats, OnlyTheOwnMoveRunsOut)
{
    view.setTimeBankTotal(-1);
    view.runTimer(2, false, "w");
    step(10000);
    EXPECT_EQ(actions() + sounds(), "");
    view.runTimer(-5, true, "s");
    step(10000);
    EXPECT_EQ(actions(), "autopasByTimer");
    view.runTimer(2, true, "s");
    view.stopTimer();
    step(10000);
    EXPECT_EQ(actions(), "");
    EXPECT_FALSE(panel.callsMe());
}

TEST_F(Seats, AClaimCallsThePlayerOnlyWhenHeHasAMove)
{
    view.runTimer(10, true);
    EXPECT_FALSE(panel.callsMe());
    view.markOfferedMoves({"pass", "kong_self"});
    EXPECT_TRUE(panel.callsMe());
    QStringList lit;
    for (int i = 0; const auto* button = view.bbMove()->button(i); ++i)
        if (button->isOffered()) lit << button->label();
    EXPECT_EQ(lit, (QStringList{"Pass", "Kong"}));
    view.markOfferedMoves({});
    EXPECT_FALSE(panel.callsMe());
}

TEST_F(Seats, ACoffeeBreakLengthensTheCountdownAndIsNobodysMove)
{
    view.runTimer(20, true, "s");
    view.activateCoffeeBreak(180);
    EXPECT_EQ(panel.secondsLeft(), 200);
    EXPECT_EQ(panel.state(), "longLimit");
    step(20100);
    EXPECT_EQ(panel.state(), "shortLimit");
    EXPECT_TRUE(panel.coffeeBreakLabelVisible());
    step(160000);
    EXPECT_FALSE(panel.coffeeBreakLabelVisible());
    step(60000);
    EXPECT_EQ(actions() + sounds(), "");
}

TEST_F(Seats, AWaitForAPlayerIsNotRestarted)
{
    view.setPlayerInfo("w", player(7, "Ann", "w"));
    view.changeAv("w");
    const GameUserAvatar& ann = *panel.shownAvatar();
    EXPECT_EQ(ann.uName() + ann.uSide(), "AnnE");
    view.wait4r("w", 0);
    EXPECT_FALSE(ann.isAwaited());
    view.wait4r("w", 3);
    step(1100);
    view.wait4r("w", 30);
    step(1000);
    EXPECT_EQ(ann.lblString(), "1");
    step(1000);
    EXPECT_FALSE(ann.isAwaited());
    view.changeAv("x");
    EXPECT_FALSE(panel.shownAvatar());
}

TEST_F(Seats, ABarReportsEachBatchOfChangesOnce)
{
    hearsBars = true;
    view.setPlayerInfo("n", nullptr);
    view.setPlayerInfo("w", player(7, "Ann", "w"));
    view.setPlayerInfoPoints("w", 500);
    EXPECT_EQ(actions(), "");
    step(50);
    EXPECT_EQ(actions(), "barUpdated:w");
    view.setPlayerInfo("w", player(7, "Ann", "w"));
    view.setPlayerInfoPoints("w", 500);
    step(50);
    EXPECT_EQ(actions(), "");

    view.runTimer(2, false, "w");
    step(10000);
    EXPECT_EQ(actions(), "barUpdated:w barUpdated:w barUpdated:w");
    EXPECT_EQ(view.bar("w")->moveSecondsLeftProgress(), 1);
    view.runTimer(0, false, "w");
    step(10000);
    EXPECT_EQ(actions(), "barUpdated:w");
    EXPECT_TRUE(view.bar("w")->isSelected());
    view.runTimer(5);
    EXPECT_FALSE(view.bar("w")->isSelected());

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
    view.hideHint("x");
    EXPECT_FALSE(view.hint("w")->isVisible());
}

TEST_F(Seats, ABarsColoursAreShadesOfTheOneGiven)
{
    PlayerBar& bar = *view.bar("s");
    bar.setLineColor(QColor(0x33CC00));
    EXPECT_EQ(bar.lineColorHi().rgb(), qRgb(0, 0, 0)) << "the present one changes nothing";
    bar.setLineColor({255, 101, 9});
    EXPECT_EQ((QList{bar.lineColorHi(), bar.lineColor(), bar.bgColorHi(), bar.bgColor()}),
              (QList<QColor>{{255, 101, 9}, {204, 80, 7}, {63, 25, 2}, {25, 10, 0}}));
}

}
