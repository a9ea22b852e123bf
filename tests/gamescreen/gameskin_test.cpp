#include "controls/badges/guildicon.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/zalert.h"
#include "gamescreen/atthescreen.h"
#include "gamescreen/results/endgamepopup.h"
#include "gamescreen/seats/playerav.h"
#include "settings/config/coresettings.h"
#include "support/testwindow.h"

#include <QBuffer>
#include <QTest>

namespace mj {

class GameSkin : public AtTheScreen
{
protected:
    GameSkin()
    {
        app.setBgVisible(false);
        app.setStage(&view);
        view.setShowAvInfo(true);
        view.setIsMyGame(true);
        view.setGameIsActive(true);
        offerAutoPass();
        window.emplace(app);
    }

    /// Also of what takes no tap.
    QRectF sightOf(const QString& name)
    {
        EXPECT_TRUE(until([&] { return window->find(name); })) << name.toStdString();
        window->wait(50);
        const QQuickItem* item = window->find(name);
        return item ? item->mapRectToScene(item->boundingRect()) : QRectF();
    }
    QRectF areaOf(const QString& name)
    {
        const QQuickItem* item = window->waitFor(name);
        return item ? item->mapRectToScene(item->boundingRect()) : QRectF();
    }
    auto fingers() { return QTest::touchEvent(&window->view(), m_screen.get()); }
    void touch(QPointF at, const std::function<void()>& meanwhile = [] {})
    {
        fingers().press(0, at.toPoint());
        window->picture();
        meanwhile();
        fingers().release(0, at.toPoint());
        window->picture();
    }

private:
    std::unique_ptr<QPointingDevice> m_screen{QTest::createTouchDevice()};

protected:
    std::optional<TestWindow> window;
};

TEST_F(GameSkin, TouchesThatNoPartTakesReachTheTable)
{
    QQuickItem* table = window->add("import QtQuick\nMouseArea { property int taps; z: -1; width: 1136; "
                                    "height: 640; onClicked: ++taps }");
    view.showHint("s", "Hm");
    for (const QPointF& at : {QPointF(150, 560), QPointF(568, 320), QPointF(1080, 580)})
        touch(at);
    EXPECT_EQ(table->property("taps"), 3);
    touch(areaOf("move_pung").center());
    touch(areaOf("move_pung").center());
    EXPECT_EQ(actions(), "pung pung");
    EXPECT_EQ(table->property("taps"), 3);
}

TEST_F(GameSkin, LiftingTheFingerLeavesTheMenuOut)
{
    touch(areaOf("leftMenu").center());
    window->wait(1500);
    ASSERT_TRUE(view.leftMenu()->isOut());
    touch(areaOf("rlm_ichow").center());
    EXPECT_EQ(actions(), "autoMoveOption_changed:1");
    EXPECT_TRUE(until([this] { return !view.leftMenu()->isOut(); }));

    touch(areaOf("rightMenu").center());
    window->wait(1500);
    ASSERT_TRUE(view.rightMenu()->isOut());
    touch({568, 320});
    EXPECT_TRUE(until([this] { return !view.rightMenu()->isOut(); }));
    touch(areaOf("rightMenu").center());
    window->wait(1500);
    ASSERT_TRUE(view.rightMenu()->isOut());
    touch(areaOf("rightMenu").center());
    EXPECT_TRUE(until([this] { return !view.rightMenu()->isOut(); })) << "the tab closes what it has opened";

    touch(areaOf("shortBlock").center());
    window->wait(1500);
    ASSERT_TRUE(window->find("expBlock"));
    touch({100, 600});
    EXPECT_FALSE(window->find("expBlock"));
    for (const bool isShown : {true, false}) {
        touch(areaOf("shortBlock").center());
        window->wait(1500);
        EXPECT_EQ(bool(window->find("expBlock")), isShown) << "a second tap closes it";
    }
    for (int click = 0; click < 2; ++click) {
        window->click("shortBlock");
        ASSERT_TRUE(window->find("expBlock")) << "a mouse closes it when it goes";
    }
    window->clickAt({100, 600});
    EXPECT_FALSE(window->find("expBlock"));
}

TEST_F(GameSkin, AMenusOptionsTakeNoTapWhileTheyComeOut)
{
    touch(areaOf("leftMenu").center());
    touch(sightOf("rlm_ipung").center());
    EXPECT_EQ(actions(), "");
    EXPECT_TRUE(view.leftMenu()->isOut());
}

TEST_F(GameSkin, NothingThatSpendsAnItemComesWhereTheChatWas)
{
    const QPointF chat = areaOf("btnChat").center();
    view.setGameIsActive(false);
    const auto results = makeView<EndGamePopup>();
    results->open(&view);
    results->setIsOpenWallVisible(true);
    results->setIsCoffeeBreakVisible(true);
    results->setIsGameItemsVisible(true);
    for (const char* item : {"btnOpenWall", "btnCoffeeBreak"})
        EXPECT_FALSE(areaOf(item).contains(chat)) << item;
}

TEST_F(GameSkin, TellsWhatTheTableDoesForThePlayerByItself)
{
    view.setAutoPassOption(1);
    EXPECT_TRUE(window->waitFor("chosenOption"));
    view.setGameIsActive(false);
    EXPECT_FALSE(window->find("chosenOption")) << "it would lie over an opened hand";
    view.setGameIsActive(true);
    view.setAutoPassOption(0);
    EXPECT_FALSE(window->find("chosenOption"));
}

TEST_F(GameSkin, AMenusOptionsStandSideBySideInHalfAScreen)
{
    view.setAutoPassOptions({{"All", 3, "rlm_passall"},
                             {"Chow", 1, "rlm_ichow"},
                             {"Pung", 2, "rlm_ipung"},
                             {"Всегда спрашивать", 0, "rlm_default"}});
    for (const char* screen : {"phone", "tablet"}) {
        SCOPED_TRACE(screen);
        device.setScreen(screen);
        window.emplace(app);
        const int width = device.size.width() / 2;
        window->resize({width, device.size.height()});
        view.setAutoPassOption(1);
        window->click("leftMenu");
        window->wait(1000);
        QRectF last;
        for (const char* option : {"rlm_default", "rlm_ipung", "rlm_ichow", "rlm_passall"}) {
            const QRectF area = areaOf(option);
            EXPECT_GT(area.width(), 115) << option;
            EXPECT_LE(area.right(), width + 1) << option;
            EXPECT_FALSE(area.adjusted(1, 0, -1, 0).intersects(last)) << option;
            for (const char* part : {"rightMenu", "shortBlock"})
                EXPECT_FALSE(Ui::instance().isTablet() && area.intersects(areaOf(part)))
                    << option << " on " << part;
            last = area;
        }
        const QQuickItem* words = window->find("=Всегда спрашивать");
        ASSERT_TRUE(words);
        EXPECT_LT(words->property("contentWidth").toDouble(), last.width() - 4);
        const double textHeight = words->property("contentHeight").toDouble();
        EXPECT_LT(words->mapToScene({0, (words->height() + textHeight) / 2}).y(),
                  last.bottom() - 3 * Ui::instance().dp())
            << "the second line would stand on the border";
        // On a phone they reach over the menu in the other corner.
        window->click("rlm_passall");
        EXPECT_EQ(actions(), "autoMoveOption_changed:3");
        EXPECT_TRUE(until([this] { return !view.leftMenu()->isOut(); }));
    }
}

TEST_F(GameSkin, InASquarishWindowTheChatsKeyStandsBehindThoseOfTheResults)
{
    view.setGameIsActive(false);
    const auto results = makeView<EndGamePopup>();
    results->open(&view);
    results->setIsOpenWallVisible(true);
    results->setIsCoffeeBreakVisible(true);
    results->setIsGameItemsVisible(true);
    for (const auto& [screen, part] :
         {std::pair("tablet", 1.0), {"tablet", 0.5}, {"phone", 0.7}, {"phone", 0.5}}) {
        SCOPED_TRACE(QString("%1 of a %2").arg(part).arg(screen).toStdString());
        device.setScreen(screen);
        window.emplace(app);
        const QSize size(int(device.size.width() * part), device.size.height());
        window->resize(size);
        ASSERT_TRUE(window->waitFor("btnCoffeeBreak"));
        window->wait(100);
        const QRectF chat = areaOf("btnChat");
        EXPECT_TRUE(QRectF({}, size).contains(chat));
        EXPECT_EQ(chat.top() > 0.815 * size.height(), part > 0.5) << "above lie the neighbour's melds";
        EXPECT_EQ(view.property("noticePlace").toRectF().top(), 0) << "below stands the card opposite";
        for (const char* item : {"btnOpenWall", "btnCoffeeBreak"})
            EXPECT_FALSE(areaOf(item).intersects(chat)) << item;
    }
}

TEST_F(GameSkin, ATilesMenuOpensBesideTheClock)
{
    view.setTurn(
        {.waits = ShownTurn::Waits::ForPlayer, .side = "s", .isMine = true, .time = MoveTimeout(3590)});
    EXPECT_FALSE(window->waitFor("moveTimerLabel")->property("truncated").toBool());
    const QRectF clock = areaOf("myMove");
    ASSERT_FALSE(clock.isEmpty());
    view.displayActMenu({{"Discard the flower", "1"}, {"Replace the flower", "2"}, {"Cancel", "cancel"}},
                        QPointF(150, 420));
    window->wait(500);
    const BLMenu& menu = *view.actMenu();
    EXPECT_FALSE(QRectF(menu.x(), menu.y(), menu.width(), menu.height()).intersects(clock));
    window->click("choice_1");
    EXPECT_EQ(actions(), "actMenuSelected:1");
}

TEST_F(GameSkin, BelowAnOpenChooserNoMoveIsOffered)
{
    ASSERT_TRUE(window->waitFor("move_pung"));
    view.showChowChooser(24, true, true, false);
    ASSERT_TRUE(window->waitFor("chow2"));
    EXPECT_FALSE(window->find("move_pung"));
    view.closeChowChooser();
    EXPECT_TRUE(window->waitFor("move_pung"));
}

TEST_F(GameSkin, ATapBelongsToWhatTheEyeSaw)
{
    const QQuickItem* table =
        window->add("import QtQuick\nMouseArea { property int taps; z: -1; width: 1136; "
                    "height: 640; onPressed: ++taps }");
    view.showChowChooser(24, true, true, false);
    const QPointF row = areaOf("chow2").center();
    view.closeChowChooser();
    const std::function<void()> ways[] = {[&] { touch(row); }, [&] { window->clickAt(row); }};
    for (const auto& tap : ways) {
        view.showChowChooser(24, true, true, false);
        ASSERT_TRUE(until([this] { return window->find("chow2"); }));
        tap();
        EXPECT_EQ(actions(), "");
        window->wait(300);
        tap();
        EXPECT_EQ(actions(), "chowChoosed:{chow:2,tileId:24}");
        window->wait(700);
    }
    EXPECT_EQ(table->property("taps"), 0) << "nor does it reach what lies beneath";

    // The next claim has the same word at the same place.
    const auto offer = [this] {
        view.setTurn({});
        view.setTurn({.isMine = true, .offered = {"pass"}});
    };
    offer();
    const QPointF pass = areaOf("move_pass").center();
    window->wait(300);
    touch(pass, offer);
    window->wait(100);
    touch(pass);
    EXPECT_EQ(actions(), "");
    window->wait(300);
    touch(pass);
    EXPECT_EQ(actions(), "pass");
    window->wait(1000);
    touch(pass, [&] {
        offer();
        window->wait(600);
    });
    EXPECT_EQ(actions(), "") << "it came while the finger rested there";
}

TEST_F(GameSkin, TheSecondOfTwoQuickTapsIsNotForWhatLayBeneath)
{
    const QQuickItem* screen =
        window->add("import QtQuick\nMouseArea { property int taps; z: -1; width: 1136; "
                    "height: 640; onPressed: ++taps }");
    const std::function<void(QPointF)> ways[] = {[&](QPointF at) { touch(at); },
                                                 [&](QPointF at) { window->clickAt(at); }};
    for (const auto& tap : ways) {
        const auto beneath = ZAlert::show("beneath", {});
        ZAlert::show("above", {});
        // Both buttons are there.
        const QPointF at = areaOf("alertButton4").topLeft() + QPointF(8, 8);
        tap(at);
        tap(at);
        EXPECT_TRUE(beneath->isOpen());
        window->wait(300);
        tap(at);
        EXPECT_FALSE(beneath->isOpen());
        window->wait(400);
        tap(at);
        EXPECT_EQ(screen->property("taps"), 0) << "who closes a question means no button of the screen";
        window->wait(600);
    }
}

TEST_F(GameSkin, ARepeatedTapDoesNotChooseWhatTheFirstOneHasOpened)
{
    // Below the device's own bar.
    window->view().setPosition(0, 90);
    view.setTurn({.isMine = true, .offered = {"pass", "chow"}});
    const QPointF at = areaOf("move_chow").center();
    window->wait(300);
    touch(at);
    EXPECT_EQ(actions(), "chow");
    view.showChowChooser(24, true, true, true);
    for (const int ms : {600, 350, 350}) {
        window->wait(ms);
        touch(at);
    }
    EXPECT_EQ(actions(), "");
    window->wait(700);
    touch(at);
    EXPECT_EQ(actions(), "chowChoosed:{chow:1,tileId:24}") << "a run lies under the finger";

    // He goes on, as nothing seems to happen.
    view.showChowChooser(24, true, true, true);
    for (int i = 0; i < 5; ++i) {
        window->wait(350);
        touch(at);
    }
    EXPECT_EQ(actions(), "chowChoosed:{chow:1,tileId:24}") << "his time for the move runs";
}

TEST_F(GameSkin, AThumbThatRestsOnTheGlassLeavesTheOtherFingersTheirTaps)
{
    window->add("import QtQuick\nMouseArea { z: -1; width: 1136; height: 640 }");
    view.setTurn({.isMine = true, .offered = {"pass"}});
    const QPoint pass = areaOf("move_pass").center().toPoint(), thumb(300, 300);
    window->wait(300);
    fingers().press(0, thumb);
    window->wait(300);
    for (int i = 0; i < 2; ++i) {
        fingers().move(0, thumb).press(1, pass);
        window->wait(50);
        fingers().move(0, thumb).release(1, pass);
        EXPECT_EQ(actions(), "pass");
        window->wait(400);
    }
    fingers().release(0, thumb);
    touch(pass);
    EXPECT_EQ(actions(), "pass");

    const QPoint dragged = thumb + QPoint(100, 0);
    fingers().press(0, thumb);
    window->wait(300);
    fingers().move(0, dragged).press(1, pass);
    fingers().move(0, dragged).release(1, pass);
    EXPECT_EQ(actions(), "") << "who drags a tile goes on with it";
    fingers().release(0, dragged);
}

TEST_F(GameSkin, AFingerMaySlipAMillimetreWhileItTapsAList)
{
    for (const char* screen : {"phone", "tablet", "2400x1080@420", "3120x1440@560"}) {
        SCOPED_TRACE(screen);
        device.setScreen(screen);
        window.emplace(app);
        const QQuickItem* list =
            window->add("import QtQuick\nListView { id: list; property int taps; width: 600; "
                        "height: 600; model: 50; delegate: MouseArea { width: 600; "
                        "height: 200; onClicked: ++list.taps } }");
        window->wait(50);
        const auto slip = [&](double mm) {
            const QPoint from(300, 310);
            const int way = qRound(mm * device.dpi() / 25.4);
            fingers().press(0, from);
            for (int i = 1; i <= way; ++i)
                fingers().move(0, from - QPoint(0, i));
            fingers().release(0, from - QPoint(0, way));
            window->wait(50);
        };
        slip(1);
        EXPECT_EQ(list->property("taps").toInt(), 1);
        slip(4);
        EXPECT_EQ(list->property("taps").toInt(), 1);
        EXPECT_GT(list->property("contentY").toDouble(), 0);
    }
}

TEST_F(GameSkin, AKeyBelongsToWhatTheEyeSaw)
{
    const auto press = [this](bool isHeld = false) {
        QKeyEvent key(QEvent::KeyPress, Qt::Key_Return, {}, {}, isHeld);
        QCoreApplication::sendEvent(&window->view(), &key);
    };
    view.showKongSelfChooser({11, 12});
    ASSERT_TRUE(until([this] { return window->find("kong1"); }));
    press();
    window->key(Qt::Key_Back);
    EXPECT_TRUE(view.hasChoiceOpen());
    window->wait(400);
    window->key(Qt::Key_Down);
    press(true);
    EXPECT_TRUE(view.hasChoiceOpen()) << "it was pressed for what opened the chooser";
    press();
    EXPECT_FALSE(view.hasChoiceOpen());
    EXPECT_EQ(actions(), "kongSelfChoosed:11");
    view.showKongSelfChooser({11, 12});
    window->wait(400);
    window->key(Qt::Key_Back);
    EXPECT_FALSE(view.hasChoiceOpen());
}

TEST_F(GameSkin, ALookLastsWhileItsArrowIsHeld)
{
    window->drag(areaOf("lookLeft").center(), {568, 320});
    window->click("lookRight");
    EXPECT_EQ(actions(), "look_left look_release look_right look_release");
}

TEST_F(GameSkin, NoSeatsGuildIconTakesATouch)
{
    QImage picture(16, 16, QImage::Format_RGB32);
    picture.fill(Qt::red);
    QBuffer png;
    picture.save(&png, "PNG");
    IconManager::setIconBytes(7, png.data());
    view.bar("n")->setName("Ann");
    view.bar("n")->setGuild(7);
    EXPECT_TRUE(window->click("guildIcon"));
    EXPECT_EQ(actions(), "");
    IconManager::clearAllData();
}

TEST_F(GameSkin, APlateGivesUpItsBadgesBeforeTheNameAndShowsWhoIsAway)
{
    const auto guest = player(7, "Ann", "n");
    guest->setCountry("DE");
    view.setPlayerInfo("n", guest);
    view.setPlayerInfoPoints("n", 25000);
    EXPECT_TRUE(window->waitFor("flag"));
    EXPECT_FALSE(window->find("awaySign"));
    guest->setUserName("Maximiliane von Hohenzollern");
    guest->setIsInGame(false);
    view.setPlayerInfo("n", guest);
    EXPECT_TRUE(window->waitFor("awaySign"));
    EXPECT_FALSE(window->find("flag"));
}

TEST_F(GameSkin, ANoticeEndsWithTheTableAndIsShownOnce)
{
    for (int tap = 0; tap < 3; ++tap)
        view.showBubble("<b>You can’t</b>\nNot now", "iconLamp", 60000);
    ASSERT_EQ(BubbleTip::shown().size(), 1);
    EXPECT_EQ(BubbleTip::shown()[0]->property("message"), "&lt;b&gt;You can’t&lt;/b&gt;<br>Not now");
    view.removeBubble("<b>You can’t</b>\nNot now");
    EXPECT_TRUE(BubbleTip::shown().isEmpty());
    view.showBubble("Your hand is dead", {}, 60000);
    BubbleTip::show("A letter");
    MApplication::closeWith(Until::Screen);
    ASSERT_EQ(BubbleTip::shown().size(), 1);
    EXPECT_EQ(BubbleTip::shown()[0]->property("message"), "A letter");
}

TEST_F(GameSkin, ANoticeHidesNothingThatIsPlayedWith)
{
    view.setTurn({.waits = ShownTurn::Waits::ForPlayer, .side = "e", .time = MoveTimeout(600)});
    EXPECT_FALSE(window->find("fadeCanvas")) << "over the picture of a player who is there";
    for (const QSize size : {QSize(1136, 640), QSize(2048, 1536), QSize(1024, 1536)})
        for (const QString bar : {"left", "right", "bottom"}) {
            window->view().resize(size);
            view.setMenuPosition(bar);
            window->wait(50);
            const QRectF place = view.property("noticePlace").toRectF();
            EXPECT_GT(place.width(), 0.4 * size.width());
            // There the balloon and the discards of the player opposite begin.
            EXPECT_LE(place.bottom(), 0.135 * size.height());
            for (const char* part :
                 {"leftMenu", "rightMenu", "shortBlock", "moveBar", "turnPanel", "lookRight"})
                EXPECT_FALSE(sightOf(part).intersects(place)) << part << ' ' << bar.toStdString();
        }
    window->click("rightMenu");
    window->wait(1500);
    EXPECT_FALSE(areaOf("rlm_leave").intersects(view.property("noticePlace").toRectF()));
}

TEST_F(GameSkin, APanelFromElsewhereLeavesClockWordsAndHandInSight)
{
    view.setTurn(
        {.waits = ShownTurn::Waits::ForPlayer, .side = "s", .isMine = true, .time = MoveTimeout(600)});
    for (const QSize size : {QSize(1136, 640), QSize(2048, 1536)})
        for (const QString bar : {"left", "right", "bottom"}) {
            window->view().resize(size);
            view.setMenuPosition(bar);
            window->wait(50);
            const QRectF place = view.property("panelPlace").toRectF();
            EXPECT_GT(place.width(), 0.6 * size.width());
            EXPECT_GT(place.height(), 0.65 * size.height());
            EXPECT_LT(place.bottom(), 0.82 * size.height());
            for (const char* part : {"moveBar", "myMove"})
                EXPECT_FALSE(sightOf(part).intersects(place)) << part << ' ' << bar.toStdString();
        }
}

TEST_F(GameSkin, APanelFromElsewhereLeavesTheTablesChatToBeRead)
{
    view.setGameChatOn(true);
    for (const bool isActive : {true, false})
        for (const QString bar : {"left", "right", "bottom"}) {
            view.setGameIsActive(isActive);
            view.setMenuPosition(bar);
            ChatManager::addPublicMessages(
                {std::make_shared<ChatMessageModel>(std::make_shared<ChatMessageDTO>())});
            // Between two deals it opens only when he wishes.
            if (!isActive && !window->find("chatPanel")) window->click("btnChat");
            ASSERT_TRUE(window->waitFor("chatPanel"));
            const QRectF place = view.property("panelPlace").toRectF();
            EXPECT_FALSE(sightOf("chatPanel").intersects(place)) << bar.toStdString() << isActive;
            EXPECT_GT(place.width(), 250 * Ui::instance().dp()) << bar.toStdString() << isActive;
        }
}

TEST_F(GameSkin, TheOwnHintMakesWayForAQuestion)
{
    const QRectF offeredMoves(420, 435, 580, 70);
    view.hint("s")->setPositionX(568);
    view.hint("s")->setPositionY(520);
    view.showHint("s", "Guest1000: Pass (automatic)");
    const QRectF usual = areaOf("hint");
    view.setTurn({.isMine = true, .offered = {"pass", "chow"}});
    EXPECT_FALSE(areaOf("hint").intersects(offeredMoves));
    view.setTurn({});
    view.showReplaceFlowers(3);
    EXPECT_FALSE(areaOf("hint").intersects(areaOf("dialogPanel")));
    view.closeReplaceFlowers();
    EXPECT_EQ(areaOf("hint"), usual);
}

TEST_F(GameSkin, TheOthersAnswersStandBesideTheQuestionThatAllAreAsked)
{
    view.showCharlestone(2, "Would you like a second Charleston?", false);
    for (const char* side : {"n", "e"}) {
        view.hint(side)->setPositionX(side == std::string("n") ? 568 : 990);
        view.hint(side)->setPositionY(side == std::string("n") ? 70 : 270);
        view.showHint(side, "Maximiliane: Second Charleston, please");
        EXPECT_FALSE(areaOf("hint").intersects(areaOf("dialogPanel"))) << side;
        view.hideHint();
    }
    device.setScreen("tablet");
    window.emplace(app);
    view.showCharlestone(3, "Courtesy pass: how many tiles would you like to pass across?");
    view.hint("e")->setPositionX(1790);
    view.hint("e")->setPositionY(690);
    view.showHint("e", "Maximiliane: 2 tiles");
    EXPECT_FALSE(areaOf("hint").intersects(areaOf("dialogPanel")));
}

TEST_F(GameSkin, ABalloonTearsNoNameApart)
{
    view.hint("e")->setPositionX(990);
    const auto widthOf = [this](const QString& text) {
        view.showHint("e", text);
        return areaOf("hint").width();
    };
    const double usual = widthOf("Ann: Second Charleston, please");
    EXPECT_GT(widthOf("Lena_from_the_east: Pass"), usual);
    EXPECT_EQ(widthOf(QString("Olga7：2回目も交換しましょう")), usual) << "such a text breaks anywhere";
}

TEST_F(GameSkin, ANeighboursBalloonLeavesTheCamerasKeysInSight)
{
    for (const auto& [bar, side, x] : {std::tuple("right", "e", 990), {"left", "w", 146}}) {
        view.setMenuPosition(bar);
        view.hint(side)->setPositionX(x);
        view.hint(side)->setPositionY(270);
        view.showHint(side, "Maximiliane: Second Charleston, please");
        EXPECT_FALSE(areaOf("hint").intersects(sightOf("lookRight") | sightOf("lookLeft"))) << bar;
        view.hideHint();
    }
}

TEST_F(GameSkin, OnAPhoneTheCamerasKeysLeaveTheNeighboursMeldsToBeRead)
{
    // Along the inner edge of the third and the fourth one.
    const QList<QPoint> right{{976, 210}, {984, 250}, {992, 300}, {1000, 340}, {1008, 370}};
    const QList<QPoint> left{{172, 200}, {166, 230}, {160, 270}, {152, 310}, {144, 350}};
    for (const auto& [bar, melds] : {std::pair("right", right), {"left", left}}) {
        view.setMenuPosition(bar);
        const QRectF key = areaOf("lookRight");
        EXPECT_GE(std::min(key.width(), key.height()), int(44 * Ui::instance().dp()));
        const QImage picture = window->picture();
        const QColor table = picture.pixelColor(568, 320);
        EXPECT_NE(picture.pixelColor((key.center() + QPointF(0, 12)).toPoint()), table);
        for (const QPoint& tile : melds)
            EXPECT_EQ(picture.pixelColor(tile), table) << bar << ' ' << tile.x();
    }
}

TEST_F(GameSkin, ANeighboursBalloonLeavesTheChatToBeRead)
{
    view.setGameChatOn(true);
    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(std::make_shared<ChatMessageDTO>())});
    for (const auto& [bar, side, x] : {std::tuple("right", "w", 146), {"left", "e", 990}}) {
        view.setMenuPosition(bar);
        view.hint(side)->setPositionX(x);
        view.hint(side)->setPositionY(270);
        view.showHint(side, "Maximiliane: Second Charleston, please");
        ASSERT_TRUE(window->waitFor("chatPanel"));
        EXPECT_FALSE(areaOf("hint").intersects(sightOf("chatPanel"))) << bar;
        EXPECT_GE(areaOf("hint").top(), 0);
        view.hideHint();
    }
}

TEST_F(GameSkin, TheRoundsBadgeLeavesTheMeldsOfAnotherSeatsViewInSight)
{
    view.setIsSeenFromOtherSeat(true);
    EXPECT_TRUE(window->waitFor("shortBlock"));
    view.setGameIsActive(false);
    window->wait(50);
    EXPECT_FALSE(window->find("shortBlock"));
    view.setIsSeenFromOtherSeat(false);
    EXPECT_TRUE(window->waitFor("shortBlock"));
}

TEST_F(GameSkin, TheChatOnlyAsksForItsOtherFace)
{
    window->click("btnChat");
    EXPECT_EQ(actions(), "inGameChat_changeState:maximize");
    EXPECT_FALSE(window->find("messageInput"));
    view.setGameChatOn(true);
    QStringList focus;
    ChatManager::instance().listen<ChatEvent>(ChatEvent::UI_EVENT, &view,
                                              [&](ChatEvent& event) { focus << event.data().toString(); });
    window->click("btnChat");
    window->click("closeChat");
    EXPECT_EQ(focus, (QStringList{"focusIn", "focusOut"}));
    EXPECT_EQ(actions(), "inGameChat_changeState:minimize");
}

TEST_F(GameSkin, TheChosenAutomaticMoveAndTheCountOfTilesStayInSight)
{
    view.setAutoPassOption(2);
    const QRectF chosen = sightOf("chosenOption");
    for (const char* place : {"panelPlace", "noticePlace"})
        EXPECT_LE(chosen.right(), view.property(place).toRectF().left()) << place;
    view.setGameChatOn(true);
    window->click("btnChat");
    EXPECT_LT(sightOf("closeChat").right(), 400) << "while the first line is written";
}

TEST_F(GameSkin, TheChatLeavesTheCornerOfTheMeldsAndFlowersUntilThePlayerWrites)
{
    const QRectF corner(0, 480, 400, 160);
    const QRectF arrow = sightOf("lookLeft");
    const auto chat = ChatManager::getChat(Chat::Public);
    chat->draft.setText("Begun in the lobby");
    chat->changeRoom(500);
    EXPECT_FALSE((sightOf("btnChat") | arrow).intersects(corner));
    view.setGameChatOn(true);
    EXPECT_EQ(sightOf("lookLeft"), arrow);
    EXPECT_FALSE(window->find("btnSend")) << "here he hasn't written yet";
    EXPECT_FALSE(window->find("chatPanel") || window->find("closeChat"));
    const QRectF secondMeld(60, 350, 80, 130), thirdMeld(93, 260, 70, 140);
    for (const QRectF& place : {corner, secondMeld, thirdMeld})
        EXPECT_FALSE(sightOf("btnChat").intersects(place));
    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(std::make_shared<ChatMessageDTO>())});
    EXPECT_FALSE(sightOf("chatPanel").intersects(corner));
    EXPECT_FALSE(sightOf("closeChat").intersects(sightOf("messageInput")));
    // A finger hardly meets the middle of so small a line.
    touch(areaOf("messageInput").topLeft() + QPointF(8, 8));
    EXPECT_FALSE(sightOf("closeChat").intersects(sightOf("btnSend")));
}

TEST_F(GameSkin, TheLinesOfEarlierTablesDoNotUnfoldTheChat)
{
    constexpr int System = 1, Mei = 20;
    const auto say = [](int userId) {
        const auto record = std::make_shared<ChatMessageDTO>();
        record->UserId = userId;
        ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(record)});
    };
    say(Mei);
    auto* nextTable = new QelGameView(&app);
    say(System);
    nextTable->setShowAvInfo(true);
    nextTable->setGameIsActive(true);
    nextTable->setGameChatOn(true);
    app.setStage(nextTable);
    window->wait(50);
    EXPECT_FALSE(window->find("chatPanel"));
    say(System);
    EXPECT_TRUE(window->waitFor("chatPanel"));
}

TEST_F(GameSkin, OnAPhoneTheLinesGiveTheMeldsBackAfterAMoment)
{
    view.setGameChatOn(true);
    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(std::make_shared<ChatMessageDTO>())});
    EXPECT_TRUE(window->waitFor("chatPanel"));
    Scheduler::advance(9000);
    EXPECT_FALSE(window->find("chatPanel"));
    const auto own = std::make_shared<ChatMessageDTO>();
    own->UserId = 0;
    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(own)});
    Scheduler::advance(9000);
    EXPECT_TRUE(view.chat()->hasUnreadMessages()) << "his own line answers nobody's";
    window->click("btnChat");
    EXPECT_TRUE(window->waitFor("chatPanel"));
    EXPECT_FALSE(view.chat()->hasUnreadMessages());
    Scheduler::advance(5000);
    touch(areaOf("chatPanel").topRight() + QPointF(-8, 8));
    Scheduler::advance(5000);
    EXPECT_TRUE(window->find("chatPanel")) << "he is still reading";
    window->click("messageInput");
    window->type("Well");
    Scheduler::advance(9000);
    EXPECT_TRUE(window->find("chatPanel"));
    touch({900, 300});
    EXPECT_FALSE(window->find("chatPanel")) << "his move came before he had sent it";
    window->click("btnChat");
    window->click("messageInput");
    Scheduler::advance(9000);
    window->click("btnSend");
    Scheduler::advance(3000);
    EXPECT_TRUE(window->find("chatPanel")) << "his words aren't there yet";
}

TEST_F(GameSkin, TheChatsSignGoesOnceThePrivateWordsAreReadOfWhichItTells)
{
    constexpr int Mei = 20;
    const auto words = std::make_shared<PrivateChatMessageModel>(std::make_shared<PrivateChatMessageDTO>());
    ChatManager::addPrivateMessages(Mei, {words});
    Scheduler::advance(1100);
    const auto notice = std::make_shared<ChatMessageDTO>();
    notice->Id = 0;
    notice->UserId = Mei;
    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(notice)});
    EXPECT_TRUE(view.chat()->hasUnreadMessages());
    ChatManager::getChat(Mei)->setRead(words);
    Scheduler::advance(1100);
    EXPECT_FALSE(view.chat()->hasUnreadMessages());

    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(std::make_shared<ChatMessageDTO>())});
    EXPECT_TRUE(view.chat()->hasUnreadMessages());
    ChatManager::getChat(Chat::Public)->removeIf([](const IChatMsgModel&) { return true; });
    EXPECT_FALSE(view.chat()->hasUnreadMessages()) << "he is ignored";
}

TEST_F(GameSkin, TheChatTurnsToNobodysLineWhenTheTableIsClearedForTheNextGame)
{
    view.setGameChatOn(true);
    window->click("btnChat");
    window->type("good g");
    EXPECT_EQ(view.chat()->face(), InGameChat::Writing);
    view.setShowAvInfo(false);
    window->wait(50);
    EXPECT_EQ(view.chat()->face(), InGameChat::Folded);
}

TEST_F(GameSkin, TheLastWordOfWhoLeavesStaysInSight)
{
    constexpr int System = 1, Mei = 20;
    const auto say = [](int userId, const QString& name, const QString& text) {
        const auto record = std::make_shared<ChatMessageDTO>();
        record->UserId = userId;
        record->UserName = name;
        record->Message = text;
        record->PostTime = QDateTime::currentDateTime();
        return std::make_shared<ChatMessageModel>(record);
    };
    const QString thanks = "Thank you all for this evening, it was a pleasure. See you tomorrow at eight, ";
    view.setGameIsActive(false);
    for (const QString screen : {"phone", "2400x1080@420", "tablet"}) {
        view.setGameChatOn(false);
        device.setScreen(screen);
        window.emplace(app);
        view.setGameChatOn(true);
        view.chat()->maximize();
        for (const QString& word : {"bye, " + screen, thanks + screen}) {
            const QString notice = QString("Mei left (%1)").arg(word.size());
            ChatManager::addPublicMessages({say(Mei, "Mei", word), say(System, "System", notice)});
            ASSERT_TRUE(window->waitFor("chatPanel"));
            window->wait(300);
            window->savePicture("last-word-" + screen + ".png");
            const QRectF list = sightOf("scroller");
            EXPECT_TRUE(list.contains(sightOf('=' + word).topLeft())) << word.toStdString();
            EXPECT_TRUE(word.startsWith(thanks) || list.contains(sightOf('=' + notice).center()));

            window->wait(2000);
            ChatManager::addPublicMessages({say(System, "System", "Bo, too: " + notice)});
            window->wait(300);
            EXPECT_TRUE(list.contains(sightOf("=Bo, too: " + notice).center())) << "the word has been read";
        }
    }
}

TEST_F(GameSkin, WhoIsAddressedCanBeWrittenToAtOnce)
{
    view.setGameChatOn(true);
    const auto record = std::make_shared<ChatMessageDTO>();
    record->UserId = 20;
    record->UserName = "Mei";
    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(record)});
    ASSERT_TRUE(window->waitFor("btnAuthor0"));
    Scheduler::advance(1000);
    window->click("btnAuthor0");
    ASSERT_TRUE(window->waitFor("menuItem1"));
    Scheduler::advance(9000);
    ASSERT_FALSE(window->find("chatPanel")) << "meanwhile it has given the melds back";
    window->click("menuItem1");
    window->type("hello");
    EXPECT_EQ(view.chat()->chatUI()->messageInput().text(), "Mei, hello");
}

TEST_F(GameSkin, KeysGoToTheControllerUnlessThePlayerWrites)
{
    QList<int> keys;
    view.listen<KeyboardEvent>(KeyboardEvent::KEY_DOWN, &view, [&](auto& event) { keys << event.keyCode(); });
    view.setGameChatOn(true);
    window->click("btnChat");
    window->key(Qt::Key_K);
    view.setFocus();
    window->key(Qt::Key_Enter);
    EXPECT_EQ(keys, QList<int>{Qt::Key_Return});
}

TEST_F(GameSkin, TheTableHasTheKeysBackAfterEachDialogAndMessage)
{
    int keys = 0;
    view.listen<KeyboardEvent>(KeyboardEvent::KEY_DOWN, &view, [&](auto&) { ++keys; });
    view.setGameChatOn(true);
    const std::pair<const char*, std::function<void()>> ways[] = {{"a choice of kongs",
                                                                   [this] {
                                                                       view.showKongSelfChooser({11, 12});
                                                                       window->click("kong1");
                                                                   }},
                                                                  {"a message",
                                                                   [this] {
                                                                       window->click("btnChat");
                                                                       window->type("hello");
                                                                       window->key(Qt::Key_Return);
                                                                   }},
                                                                  {"a touch beside the chat",
                                                                   [this] {
                                                                       window->click("btnChat");
                                                                       window->clickAt({568, 320});
                                                                   }},
                                                                  {"the cross of the chat",
                                                                   [this] {
                                                                       window->click("btnChat");
                                                                       window->click("closeChat");
                                                                   }},
                                                                  {"the back key", [this] {
                                                                       window->click("btnChat");
                                                                       window->wait(300);
                                                                       window->key(Qt::Key_Back);
                                                                   }}};
    for (const auto& [after, way] : ways) {
        way();
        window->wait(50);
        keys = 0;
        window->key(Qt::Key_M);
        EXPECT_EQ(keys, 1) << after;
    }
}

TEST_F(GameSkin, WhatIsBeingWrittenOutlastsTheDeal)
{
    view.setGameChatOn(true);
    window->click("btnChat");
    window->type("good g");
    view.setGameIsActive(false);
    window->type("ame");
    ASSERT_TRUE(window->waitFor("messageInput"));
    EXPECT_EQ(view.chat()->chatUI()->messageInput().text(), "good game");
}

TEST_F(GameSkin, OnlyThisTablesLinesAreInItsChat)
{
    constexpr int lobby = 1, here = 77;
    const auto say = [](int room, const QString& text) {
        const auto record = std::make_shared<ChatMessageDTO>();
        record->ChatId = room;
        record->UserId = 20;
        record->Message = text;
        ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(record)});
    };
    say(lobby, "while he waits");
    ChatManager::getChat(Chat::Public)->changeRoom(here);
    EXPECT_FALSE(view.chat()->hasUnreadMessages());
    say(lobby, "before");
    view.setGameChatOn(true);
    say(lobby, "meanwhile");
    window->wait(50);
    EXPECT_FALSE(window->find("chatPanel"));
    say(here, "hello");
    EXPECT_TRUE(window->waitFor("=hello"));
    const double withOneLine = areaOf("chatPanel").height();
    say(here, "Who is keeping all the dragons?");
    EXPECT_TRUE(until([&] { return areaOf("chatPanel").height() > withOneLine; }))
        << "it takes no more of the table";
    EXPECT_FALSE(window->find("=before") || window->find("=meanwhile"));
}

TEST_F(GameSkin, BetweenDealsAPhoneShowsBothLinesOfAMessageAndWhichGuestHasWrittenIt)
{
    view.setGameChatOn(true);
    view.setGameIsActive(false);
    const auto record = std::make_shared<ChatMessageDTO>();
    record->UserId = 20;
    record->UserName = "Guest1000";
    record->Message = "gg, that was a lovely hand!";
    ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(record)});
    if (!window->find("chatPanel")) window->click("btnChat");
    const QQuickItem* author = window->waitFor("=Guest1000");
    ASSERT_TRUE(author);
    EXPECT_FALSE(author->property("truncated").toBool());
    EXPECT_TRUE(until([&] { return areaOf("scroller").contains(areaOf('=' + record->Message)); }));
}

TEST_F(GameSkin, ALongLineBeginsWithWhoHasSaidIt)
{
    view.setGameChatOn(true);
    for (const QString author : {"Ann", "Bob"}) {
        const auto record = std::make_shared<ChatMessageDTO>();
        record->UserId = 20;
        record->UserName = author;
        record->Message = QString("System: your line is bad, leave the table. ").repeated(8);
        ChatManager::addPublicMessages({std::make_shared<ChatMessageModel>(record)});
        EXPECT_TRUE(until([&] { return areaOf("scroller").contains(areaOf('=' + author)); }))
            << author.toStdString();
    }
}

TEST_F(GameSkin, TheBackKeyClosesAChooserButNoQuestionThatTheOthersWaitFor)
{
    view.showReplaceFlowers(3);
    view.showCharlestone(2, "Another Charleston?");
    view.showChowChooser(15, true, true, true);
    window->wait(300);
    for (int i = 0; i < 3; ++i)
        window->key(Qt::Key_Back);
    EXPECT_FALSE(view.closeChowChooser());
    EXPECT_TRUE(view.closeCharlestone());
    EXPECT_TRUE(window->waitFor("btnNone"));
}

TEST_F(GameSkin, TheOptionsMenuAndThePlayerCardAreDrawn)
{
    OLPopupMenu& menu = *view.optionsMenu();
    menu.setMenuPosition("above");
    menu.openAt(&view, {300, 500, 80, 40});
    ASSERT_TRUE(window->waitFor("=Leave Game"));
    EXPECT_EQ(menu.y() + menu.height(), 498);
    window->click("=Leave Game");
    step(200);
    EXPECT_EQ(actions(), "leaveGameClick");

    auto* card = new PlayerAv(&view);
    card->setPlayer(player(7, "Ann", "w"));
    app.setStage(card);
    QVariant wish;
    view.listen<EventExt>(EventExt::CLICK, &view, [&](EventExt& event) { wish = event.data(); });
    ASSERT_TRUE(window->click("=Ann"));
    EXPECT_EQ(wish.toMap(), (QVariantMap{{"action", "playerInfo"}, {"param", 7}}));
}

TEST_F(GameSkin, ThePointersTipStandsBesideItAndInsideTheScreen)
{
    const auto pointAt = [this](QPointF at) { view.setPointerTipPosition(window->view().mapToGlobal(at)); };
    view.setPointerTip("Green Dragon\nAvailable: 3\nDiscarded: 1");
    pointAt({500, 300});
    EXPECT_EQ(areaOf("pointerTip").topLeft(), QPointF(500, 300));
    window->savePicture("pointertip.png");
    pointAt({1130, 635});
    EXPECT_EQ(areaOf("pointerTip").bottomRight(), QPointF(1136, 640));
    view.setPointerTip({});
    EXPECT_FALSE(window->find("pointerTip"));
}

TEST_F(GameSkin, TheJokersGridLeavesTheClockInSight)
{
    view.setTurn(
        {.waits = ShownTurn::Waits::ForPlayer, .side = "s", .isMine = true, .time = MoveTimeout(30)});
    view.showDefineJoker(Enum::TileStyle::BIG_NUMBERS);
    for (const char* position : {"right", "left"}) {
        view.setMenuPosition(position);
        EXPECT_FALSE(areaOf("dialogPanel").intersects(areaOf("myMove"))) << position;
    }
}

TEST_F(GameSkin, ALongPressCarriesTheActionBarOnlyOverADropArea)
{
    const auto carry = [this](int heldMs, QPoint to) {
        const QPoint from = areaOf("move_pung").center().toPoint();
        QTest::mousePress(&window->view(), Qt::LeftButton, {}, from);
        window->picture();
        window->wait(heldMs);
        QTest::mouseMove(&window->view(), to.isNull() ? from : to);
        window->wait(700);
        if (window->find("rDropArea")) window->savePicture("bar-drag.png");
        QTest::mouseRelease(&window->view(), Qt::LeftButton, {}, to.isNull() ? from : to);
        return CoreSettings::GAME.moveBarPosition.value().toStdString() + ' ' + view.state().toStdString() +
               ' ' + actions();
    };
    EXPECT_EQ(carry(1000, {}), "right rightMenu pung");

    QQmlComponent part(window->view().engine());
    part.setData("import Mahjong.Gamescreen\nMoveBarDropArea { width: 1136; height: 640 }", {});
    const std::unique_ptr<QObject> area(
        part.createWithInitialProperties({{"host", QVariant::fromValue(view.barDrag())},
                                          {"bar", QVariant::fromValue(window->find("moveBar"))},
                                          {"parent", QVariant::fromValue(window->view().contentItem())}}));
    ASSERT_TRUE(area) << qPrintable(part.errorString());
    window->click("move_pung");
    EXPECT_EQ(actions(), "pung");
    EXPECT_EQ(carry(300, {30, 100}), "right rightMenu ") << "it has left the bar too early";
    EXPECT_EQ(carry(700, {1000, 620}), "bottom bottomMenu ");
    EXPECT_EQ(carry(700, {}), "bottom bottomMenu ");
    EXPECT_EQ(carry(700, {1100, 200}), "right rightMenu ");
    EXPECT_EQ(carry(700, {30, 200}), "left leftMenu ");
    EXPECT_EQ(carry(700, {500, 300}), "left leftMenu ");
    EXPECT_FALSE(window->find("rDropArea"));
}

TEST_F(GameSkin, AMenuThatIsOutFollowsItsDirection)
{
    view.setLeftMenu_openMode(true);
    window->wait(600);
    view.leftMenu()->setDirection(DM::Direction::DOWN);
    EXPECT_EQ(areaOf("rlm_ipung").top(), areaOf("leftMenu").bottom());
    EXPECT_EQ(areaOf("rlm_ichow").topLeft(), areaOf("rlm_ipung").bottomLeft());
}

TEST_F(GameSkin, TheJackpotsParticipantsStandInAGrid)
{
    const auto record = std::make_shared<ParticipantDTO>();
    record->UserName = "<b>Li</b>";
    record->Score = 88;
    view.setCashMode(10);
    view.setIsMoney(true);
    view.setJpParticipants({std::make_shared<ParticipantModel>(record)});
    window->click("shortBlock");
    const QRectF name = areaOf("=<b>Li</b>"), score = areaOf("=88");
    EXPECT_TRUE(areaOf("jackpotBlock").contains(name | score) && !name.isEmpty());
    EXPECT_LT(name.right(), score.left());
    window->savePicture("jackpot-participants.png");
}

}
