/*
 * Drives the game screen's view through the fixture's view, app and device and checks what a
 * player would see or send. Time passes in step(), counted in milliseconds, so a test lets the
 * view work before it looks at states, labels or positions. The view's answers are gathered as
 * text by actions(), and reading them empties the list, so each expectation covers what happened
 * since the last reading. Settings, the window size, the clock and other shared objects outlive a
 * view, so the order in which a test changes them matters.
 */
#include "controls/frame/ui.h"
#include "gamescreen/atthescreen.h"
#include "gamescreen/dialogs/chowchooserpopup.h"
#include "gamescreen/dialogs/kongchooserpopup.h"
#include "gamescreen/dialogs/leavegameconfirmationpopup.h"
#include "gamescreen/dialogs/replaceflowers.h"
#include "settings/config/coresettings.h"
#include "table/space/spacemobileflex.h"

namespace mj {

using GameView = AtTheScreen;

TEST_F(GameView, TheActionBarStandsWhereItWasLeftUnlessTheScreenIsSquare)
{
    for (const auto& [stored, state] :
         {std::pair("left", "leftMenu"), {"bottom", "bottomMenu"}, {"up", "rightMenu"}}) {
        // The setting is stored before the view is made, and each position is checked on a fresh
        // view.
        CoreSettings::GAME.moveBarPosition = stored;
        EXPECT_EQ(QelGameView().state(), state);
    }
    // The last pass of the loop leaves "up" stored, which is why the wide window gives
    // "rightMenu". At 568 by 640 the window is narrower than it is high, and the bar goes to the
    // bottom whatever is stored.
    QelGameView divided;
    Ui::instance().setWindowSize({568, 640});
    EXPECT_EQ(divided.state(), "bottomMenu");
    Ui::instance().setWindowSize({1136, 640});
    EXPECT_EQ(divided.state(), "rightMenu");
    device.setScreen("tablet");
    Ui::instance().setWindowSize({});
    EXPECT_EQ(QelGameView().state(), "bottomMenu");
    Ui::instance().setWindowSize({1024, 1536});
    EXPECT_EQ(QelGameView().state(), "bottomMenu") << "half of a tablet";
}

TEST_F(GameView, TheTableShowsEvenIfTheSizeWasFinalBeforeItCame)
{
    SpaceMobileFlex& table = SpaceMobileFlex::getInstance();
    View scene;
    table.setView(&scene);
    // The size is settled before the listener and the table exist, so the RESIZE heard later can
    // come only from the table's arrival.
    view.resized(800, 600);
    QVariantMap size;
    view.listen<EventExt>(EventExt::RESIZE, &view, [&](EventExt& event) { size = event.data().toMap(); });
    view.addGameTable(&table);
    EXPECT_FALSE(scene.isVisible());
    step(20);
    EXPECT_TRUE(scene.isVisible());
    EXPECT_EQ(size, (QVariantMap{{"w", 800}, {"h", 600}, {"gcw", 800}, {"gch", 600}}));
    view.removeGameTable();
    view.resized(900, 600);
    EXPECT_FALSE(scene.isVisible());
}

TEST_F(GameView, AQuestionThatWasOpenWhenHeLeftHidesNoWordsOfTheNextGame)
{
    SpaceMobileFlex table;
    table.setSizeAndPosition(0, 0, 800, 600);
    table.gameActions.setActionTypes({{"pass", "Pass", 0}});
    // The button's area is asked for, since an empty area means that nothing of it is to be seen
    // on the table.
    const auto isShown = [&] { return !table.areaOf(table.gameActions.button("pass")).isEmpty(); };
    view.addGameTable(&table);
    table.gameActions.showActionButtons({"pass"});
    EXPECT_TRUE(isShown());
    // The flag is static, so it is put back at once; otherwise later tests would run their timers
    // with it.
    ActionTimer::flexible = true;
    table.runTimer(10);
    ActionTimer::flexible = false;
    view.showMahjongQuestion();
    EXPECT_FALSE(isShown());
    EXPECT_TRUE(table.effects().isEmpty()) << "the line of his time belongs to the words";
    view.removeGameTable();
    // The question is never answered. A second view takes over the same table, and the buttons
    // hidden by the first must be there again.
    QelGameView next{&app};
    next.addGameTable(&table);
    EXPECT_TRUE(isShown());
    next.removeGameTable();
}

TEST_F(GameView, HintsAreAnchoredOnlyWhileThereIsATable)
{
    SpaceMobileFlex table;
    table.setSizeAndPosition(0, 0, 800, 600);
    table.setTablePositionActive(TablePosition::ZoomX0);
    step(1000);
    view.placePlayerHints(1, 2, 3);
    EXPECT_EQ(view.hint("e")->positionX(), 0);
    view.addGameTable(&table);
    view.placePlayerHints(1, 2, 3);
    EXPECT_GT(view.hint("e")->positionX(), 500);
    // East and west mirror each other about the middle of a table 800 wide: with one at 700 the
    // other has to be at 100, give or take 1.
    EXPECT_NEAR(view.hint("e")->positionX() + view.hint("w")->positionX(), 800, 1);
    EXPECT_GT(view.hint("s")->positionY(), view.hint("n")->positionY());
    view.showHint("s", "Pung");
    EXPECT_TRUE(view.hint("s")->isVisible());
    view.hideHint();
    table.gameResults.showPlayerBox("s");
    view.showHint("s", "Coffee break");
    EXPECT_FALSE(view.hint("s")->isVisible()) << "it would hide the results";

    for (const auto& [side, angle] : {std::pair("w", 90), {"n", 180}, {"e", 270}}) {
        table.rotateTable(angle);
        // The turn is given three seconds to end before the positions are worked out again.
        step(3000);
        view.updatePlayerHintsPositions();
        EXPECT_EQ(view.hint(side)->styleName(), "tipAbove") << "his hand is seen from behind";
        EXPECT_GT(view.hint(side)->positionY(), 400);
    }
    view.removeGameTable();
}

TEST_F(GameView, AnswersBecomeActionsAndClosingIsNoAnswer)
{
    // Waits a second before reading, so that an answer sent with a delay is caught, and an
    // unwanted one too.
    const auto answered = [this] {
        step(1000);
        return actions();
    };
    auto& kongs = *view.findChild<KongChooserPopup*>();
    view.showKongSelfChooser({11, 12});
    // The choice is an index into the offered tiles: 1 out of 11 and 12 sends tile 12. The custom
    // chooser sends the key of its entry, 81, and not the tiles under it.
    kongs.choose(1);
    EXPECT_EQ(answered(), "kongSelfChoosed:12");
    view.showKongCustomChooser({{81, {11, 11, 11, 81}}});
    kongs.choose(0);
    EXPECT_EQ(answered(), "kongCustomChoosed:81");
    view.showKongSelfChooser({11});
    kongs.close(true, QVariantMap{{"action", "close"}});
    EXPECT_EQ(answered(), "");

    view.showChowChooser(15, true, true, false);
    // The return value tells whether there was a chooser to close, so the second call gives false.
    EXPECT_TRUE(view.closeChowChooser());
    EXPECT_FALSE(view.closeChowChooser());
    EXPECT_EQ(answered(), "");
    view.showChowChooser(15, true, true, false);
    view.findChild<ChowChooserPopup*>()->choose(2);
    EXPECT_EQ(answered(), "chowChoosed:{chow:2,tileId:15}");
    view.showReplaceFlowers(2);
    view.findChild<ReplaceFlowers*>()->choose(0);
    EXPECT_EQ(answered(), "replaceFlowers:{action:replaceFlowers,value:0}");

    // The back key accounts for "leaveGameClick" and the confirmation for "leaveTourGame"; both
    // are read together at the end.
    view.backKey();
    view.showLeaveConfirmation("Cup", true);
    EXPECT_TRUE(view.findChild<LeaveGameConfirmationPopup*>()->isModal());
    view.findChild<LeaveGameConfirmationPopup*>()->confirm();
    EXPECT_EQ(answered(), "leaveGameClick leaveTourGame");
}

TEST_F(GameView, TheActionMenuStandsOverThePointerAndInsideTheScreen)
{
    BLMenu& menu = *view.actMenu();
    const auto place = [&](QPointF pointer, std::optional<QPointF> at = {}) {
        view.pointerPressed(pointer.x(), pointer.y());
        view.displayActMenu({{"Cancel", "cancel"}}, at);
        // The menu gets its size after it is displayed, and its place must follow. For a pointer
        // at 500, 400 half of the width 201 is taken off, 399.5 rounded to 400, and the whole
        // height, 400 - 120 = 280.
        menu.resized(201, 120);
        return QPointF(menu.x(), menu.y());
    };
    EXPECT_EQ(place({500, 400}), QPointF(400, 280));
    EXPECT_EQ(place({}, QPointF(300, 500)), QPointF(300, 423.2));
    // Centred over the pointer it would reach past the right edge and above the top. It is pushed
    // back to 935, where its right side is at 935 + 201 = 1136, and to 0.
    EXPECT_EQ(place({1130, 50}), QPointF(935, 0));
    menu.choose(0);
    view.removeActMenu();
    EXPECT_EQ(actions(), "actMenuSelected:cancel");
}

TEST_F(GameView, MinimumPointsHaveTheirFans)
{
    // Both ends of the ranges are probed: 17 to 32 points give "7,8,9", 9 to 16 give "4,5,6", 5 to
    // 8 give "3", and 3 and 4 give "2".
    for (const auto& [points, fans] : {std::pair(33, "10+"),
                                       {32, "7,8,9"},
                                       {17, "7,8,9"},
                                       {16, "4,5,6"},
                                       {9, "4,5,6"},
                                       {8, "3"},
                                       {5, "3"},
                                       {4, "2"},
                                       {3, "2"},
                                       {2, "1"},
                                       {1, "0"}}) {
        view.setMinPts(points, true);
        EXPECT_EQ(view.minPtsFans(), fans) << points;
    }
}

TEST_F(GameView, ASecondStartCountdownReplacesTheFirst)
{
    view.setStartGameTimer(9);
    step(500);
    view.setStartGameTimer(3);
    // This is 1400 ms after the first countdown began, when it would have shown a number, but only
    // 900 ms into the second. The empty text proves that the first has ended.
    step(900);
    EXPECT_EQ(view.startGameTimer_SecondsRemain(), "");
    step(1200);
    EXPECT_EQ(view.startGameTimer_SecondsRemain(), "Game starts in: 2");
    // Far more time passes than the countdown has left, and it stops at 0 instead of going below.
    step(9000);
    EXPECT_EQ(view.startGameTimer_SecondsRemain(), "Game starts in: 0");
}

TEST_F(GameView, TheJackpotIsAskedForOnceInFifteenSeconds)
{
    view.setIsMoney(true);
    step(20000);
    EXPECT_EQ(actions(), "");
    view.setCashMode(10);
    view.setGameTypeID(20);
    step(20);
    EXPECT_EQ(actions(), "updateJackpotInfo:{gameTypeId:10,tierId:2}");
    EXPECT_EQ(view.iginfoPart()->state(), "normal_hasJackpot");
    // Another game type is asked for at once, without waiting for the fifteen seconds to end. Type
    // 20 was asked for as 10, but 40 goes out as it is.
    view.setGameTypeID(40);
    step(20);
    GSButtonBar types;
    view.iginfoPart()->setBbJackpotTypes(&types);
    types.setDataProvider({QVariantMap{{"data", 0}}, QVariantMap{{"data", 70}}});
    // The entry whose data is 0 sends nothing; the one with 70 is reported. The 16 seconds after
    // it, with a new deal number in them, bring just one more request.
    types.tapped(0);
    step(20);
    types.tapped(1);
    view.setDealNum(2);
    step(16000);
    EXPECT_EQ(actions(), "updateJackpotInfo:{gameTypeId:40,tierId:2} "
                         "jackpotGameTypeChanged:{gameTypeId:70,tierId:2} "
                         "updateJackpotInfo:{gameTypeId:40,tierId:2}");
    view.leaveStage();
    step(60000);
    EXPECT_EQ(actions(), "");
}

TEST_F(GameView, NumbersTheDealsOfARiichiRoundByTheirDealers)
{
    const InGameInfo& info = *view.iginfoPart();
    view.setDealNum(7);
    EXPECT_EQ(info.numberInRound(), 7);
    view.setIsJMRules(true);
    view.setGameTypeID(Enum::GameType::RCR);
    view.setJM_DealerChanged(5);
    EXPECT_EQ(info.numberInRound(), 0) << "a snapshot counts the deals";
    view.setIsDealerKnown(true);
    // Four dealers make a wind, so after five changes the number is 5 mod 4 + 1 = 2.
    EXPECT_EQ(info.numberInRound(), 2) << "the fifth dealer was the first of the next wind";
}

TEST_F(GameView, PlayTimeGoesOnWhileItsClockIsStopped)
{
    InGameInfo& info = *view.iginfoPart();
    view.startGameTimer(120, 600);
    step(1100);
    EXPECT_EQ(info.gameTimeLabel(), "0:01:59");
    // One whole second of the 120 has gone, so 119 are left and 600 - 119 = 481 have been played.
    EXPECT_DOUBLE_EQ(info.gameProgress(), 481.0 / 600);
    view.stopGameTimer();
    step(30000);
    EXPECT_EQ(info.gameTimeLabel(), "0:01:59");
    info.startGameTimer();
    // The device's clock may be set meanwhile.
    const QDateTime later = Clock::dateTime().addSecs(1000);
    Clock::setSource([=] { return later; });
    step(1100);
    Clock::setSource({});
    // 1.1 + 30 + 1.1 seconds have passed since the start, 32 whole ones, and 120 - 32 = 88 is
    // 1:28. Neither the stop nor the clock set 1000 seconds ahead counts.
    EXPECT_EQ(info.gameTimeLabel(), "0:01:28");
    view.startGameTimer(0, 0);
    step(1100);
    // A total of 0 must give no progress rather than a division by zero.
    EXPECT_EQ(info.gameProgress(), 0);
}

TEST_F(GameView, TheAutoPassMenuFollowsTheServer)
{
    offerAutoPass();
    DMenu& menu = *view.leftMenu();
    // Option 0 is already in force, so choosing it neither sends nor sounds. Option 2 changes the
    // icon at once, and the server's 0 puts it back.
    menu.choose(0);
    EXPECT_EQ(actions() + sounds(), "");
    menu.choose(2);
    EXPECT_EQ(actions() + ' ' + sounds(), "autoMoveOption_changed:2 ClickK");
    EXPECT_EQ(menu.icon(), "rlm_ipung");
    view.setAutoPassOption(0); // refused
    EXPECT_EQ(menu.icon(), "rlm_default");
}

TEST_F(GameView, TheChatMakesRoomForTheResultsUntilItIsAskedFor)
{
    view.setGameChatOn(true);
    view.setGameIsActive(true);
    view.setGameIsActive(false);
    EXPECT_EQ(view.chat()->state(), "compact");
    // Once the player has enlarged the chat, later ends and starts of games leave it as it is.
    view.chat()->maximize();
    EXPECT_EQ(view.chat()->state(), "complete");
    view.setGameIsActive(true);
    view.setGameIsActive(false);
    view.setGameIsActive(true);
    EXPECT_EQ(view.chat()->state(), "complete");
}

TEST_F(GameView, APinnedMenuStaysOut)
{
    view.setRightMenu_openMode(true);
    view.setLeftMenu_grayedOut(true);
    EXPECT_EQ(actions(), "setting_R_openMode_changed:true setting_L_grayedOut_changed:true");
    DMenu& menu = *view.rightMenu();
    menu.choose(0);
    menu.choose(0);
    EXPECT_EQ(actions(), "sort sort");
    view.setRightMenu_openMode(false);
    step(2000);
    // Unpinning alone doesn't pull the menu in: after two seconds it is still fully out, and it
    // takes hideMenu() to close it.
    EXPECT_EQ(menu.cLayout()->step, 1);
    menu.hideMenu();
    step(800);
    EXPECT_FALSE(menu.isOut());
}

TEST(DMLayout, GrowsOutOfItsEdge)
{
    DMLayout layout;
    layout.direction = "Up";
    layout.step = 0.5;
    // Halfway out, each item has gone half of its way from the edge at 200: the first towards 100
    // gives 150, the second towards 140 gives 170.
    EXPECT_EQ(layout.arrange({{40, 40}, {40, 60}}, {40, 200}), (QList<QPointF>{{0, 150}, {0, 170}}));
    layout.direction = "Left";
    layout.step = 1;
    layout.gap = 5;
    // The row is 50 + 5 + 70 = 125 long and ends at the edge, so it begins at 300 - 125 = 175, and
    // the second item at 175 + 50 + 5 = 230.
    EXPECT_EQ(layout.arrange({{50, 10}, {70, 20}}, {300, 20}), (QList<QPointF>{{175, 0}, {230, 0}}));
    EXPECT_EQ(layout.measure({{50, 10}, {70, 20}}), QSizeF(125, 20));
}

}
