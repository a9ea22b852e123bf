/*
 * Plays on a whole table as a player would: points on the screen are found by projecting tiles,
 * words and boards, and then tapped or hovered over. What the table and its results send in answer
 * is gathered in heard, as text. Most tests call the table's pointer methods directly; those with
 * a GatedTable click in a real window, where the time between taps counts too. The table is a
 * single shared instance, so the fixture builds a game on it and clears it again afterwards.
 */
#include "controls/badges/playerbelt.h"
#include "controls/frame/mapplication.h"
#include "support/testwindow.h"
#include "table/space/spacemobileflex.h"
#include "table/stage/tablestage.h"
#include "table/stage/tableview.h"
#include "table/tablefixture.h"
#include "table/tiles/geometrypack.h"

namespace mj {

/// The table in an application's window, where taps pass its gate.
class GatedTable
{
    // The order of the members matters. The window is built last, from what withTable() prepares
    // in the other two, and is destroyed first, while the view and the application it shows still
    // exist.
    MApplication m_app;
    std::unique_ptr<TableView> m_view;

    MApplication& withTable()
    {
        m_view = std::make_unique<TableView>(&m_app);
        m_app.setStage(m_view.get());
        m_app.setBgVisible(false);
        return m_app;
    }

public:
    const TestWindow window{withTable()};
};

class WordsAndBoardsTest : public TableTest
{
protected:
    WordsAndBoardsTest()
    {
        GeometryPack::init();
        TableView::registerTypes();
        table.wallCreate(17);
        table.setIsShown(true);
        table.setSizeAndPosition(0, 0, 1136, 640);
        table.setTablePositionActive(TablePosition::ZoomX0);
        table.playerViewed("s", true);
        table.wallMoveToTable();
        table.wallSetStartPoint(0);
        // Fourteen equal tiles, so in a test the tile under a point does not matter, only that it
        // is a tile.
        for (int i = 0; i < 14; ++i)
            table.from_wall_to_concealed("s", 11);
        // The deal has come to rest before anybody listens, so nothing from it lands in heard.
        Scheduler::advance(3000);
        for (EventDispatcher* source : std::initializer_list<EventDispatcher*>{&table, &results})
            source->listen<ActionEvent>(ActionEvent::ACTION, &m_listener, [this](ActionEvent& event) {
                // An action without data leaves a space at the end, which trimmed() takes off:
                // "viewHand w", but plain "playAgain".
                heard << (event.action() + " " + event.data().toString()).trimmed();
            });
        table.listen(SpaceMobileFlex::TILE_CLICK, &m_listener, [this](Event&) { heard << "tile"; });
    }
    ~WordsAndBoardsTest() override
    {
        // The flags are static and the table is shared, so both would carry over into the next
        // test. The boards are cleared one by one, as they keep their pictures.
        ActionMenu::flexible = ActionButton::flexible = false;
        table.setIsShown(false);
        table.clearOnExit();
        for (BdMesh* board : results.boards())
            board->clear();
    }

    // Sets the kind of row before the words are made, so menu and buttons agree on it. All four
    // words are made each time; moves says which of them can be chosen.
    void offer(bool flexible, const QStringList& moves)
    {
        ActionMenu::flexible = ActionButton::flexible = flexible;
        menu.setActionTypes({{"pass", "pass", 0xFFFFFF},
                             {"chow", "", 0xFFFFFF},
                             {"pung", "ポン", 0xFF0000},
                             {"ready", "Риичи", 0}});
        menu.showActionButtons(moves);
    }
    // Presses at one point and lifts at another, which may lie on a different word. Returns what
    // was heard since heard was last emptied and leaves it empty, so each call can be judged
    // alone.
    QString tap(const QPointF& down, const QPointF& up)
    {
        table.pointerPressed(down);
        table.pointerMoved(up);
        table.pointerReleased(up);
        return std::exchange(heard, {}).join(", ");
    }
    QString tap(const QPointF& at) { return tap(at, at); }
    static QImage plain(int width, int height)
    {
        QImage picture(width, height, QImage::Format_RGB32);
        picture.fill(Qt::white);
        return picture;
    }

    // The table is the shared instance; menu and results are parts of it, so all three references
    // stay good for the whole test.
    SpaceMobileFlex& table = SpaceMobileFlex::getInstance();
    ActionMenu& menu = table.gameActions;
    GameResults& results = table.gameResults;
    QStringList heard;

private:
    QObject m_listener;
};

TEST_F(WordsAndBoardsTest, AFlexibleRowHoldsTheMovesOfTheMomentInTheirOrder)
{
    // The row follows the order given here, not the order in which the types were set, and a move
    // without a type is passed over.
    offer(true, {"pung", "unknown", "pass"});
    const ActionButton &pung = *menu.button("pung"), &pass = *menu.button("pass");
    EXPECT_EQ(pass.text(), "PASS");
    // An empty label is replaced by "M", while "pass" is shown in capitals.
    EXPECT_EQ(menu.button("chow")->text(), "M");
    EXPECT_NEAR(menu.totalWidth(), (pung.width() + pass.width()) * 0.3 - 1, 1);
    // A word is drawn at a scale of 0.3 about its centre, so width * 0.15 is half of it, and the
    // row's left edge lies at -totalWidth().
    EXPECT_DOUBLE_EQ(pung.position.x - pung.width() * 0.15, -menu.totalWidth());
    // Half of each word lies between the two centres, and 16 more keep them apart.
    EXPECT_NEAR(pass.position.x - pung.position.x, (pung.width() + pass.width()) * 0.15 + 16, 1);
    EXPECT_TRUE(table.wordArea("chow").isEmpty());
    EXPECT_LT(table.wordArea("pung").right(), table.wordArea("pass").left());

    // The point is kept because the word has no area once it is hidden. The second tap may then
    // hit something else, so only the menu's answer is ruled out.
    const QPointF where = table.wordArea("pass").center();
    EXPECT_EQ(tap(where), "actionMenuClick pass");
    menu.showActionButtons({});
    EXPECT_EQ(tap(where).contains("actionMenuClick"), false);
}

TEST_F(WordsAndBoardsTest, AFixedRowDimsTheOtherMoves)
{
    offer(false, {"pung", "pass"});
    // All the words keep their places here, pass, chow, pung from left to right, whatever moves
    // are given and in whatever order.
    EXPECT_LT(table.wordArea("pass").right(), table.wordArea("chow").left());
    EXPECT_LT(table.wordArea("chow").right(), table.wordArea("pung").left());
    // The dimmed word is on the screen, but a tap on it does nothing.
    EXPECT_EQ(tap(table.wordArea("chow").center()), "");
    EXPECT_EQ(tap(table.wordArea("pung").center()), "actionMenuClick pung");
    menu.showActionButtons({"chow"});
    EXPECT_EQ(menu.button("pung")->alpha, 0.2);
    EXPECT_EQ(tap(table.wordArea("chow").center()), "actionMenuClick chow");
}

TEST_F(WordsAndBoardsTest, AWordIsAFingerHighAndLeavesTheHandFree)
{
    offer(true, {"pass"});
    const double x = table.wordArea("pass").center().x();
    int rows = 0;
    // Taps once on each row of pixels down the middle of the word. The rows that answer add up to
    // the height a finger can hit, which has to be 44 dp or more.
    for (int y = 0; y < 640; ++y)
        rows += tap({x, double(y)}) == "actionMenuClick pass";
    EXPECT_GE(rows, int(44 * Ui::instance().dp()));

    offer(false, {"pass"});
    for (const GameTile* tile : table.getPlayerBySide("s")->concealedArray()) {
        const TilePosition& at = tile->tile3D.position();
        // Close below the top edge, which lies at 0.5 of the height above the centre. That is the
        // part of the hand nearest to the words.
        const double top = at.y + Tile3D::HEIGHT * at.scale * 0.45;
        // Tiles are placed within the container, so its position is added before the point is
        // projected.
        EXPECT_EQ(tap(table.project(Point3D{at.x, top, at.z} + table.container.position)), "tile");
    }
}

TEST_F(WordsAndBoardsTest, AFingerOnAWordNeverReachesTheTileUnderIt)
{
    offer(true, {"pung", "pass"});
    const QPointF pung = table.wordArea("pung").center();
    const Ray ray = table.camera.rayThrough(pung, table.viewRect().size());
    // Follows the ray to height 0: from a height of 100 with a direction of -0.5 that takes 200
    // steps. Taking off the container's position turns the point into the tile's own coordinates.
    const Point3D under =
        ray.origin + ray.direction * (-ray.origin.y / ray.direction.y) - table.container.position;
    table.getPlayerBySide("s")->concealedArray().first()->tile3D.setPosition({under.x, under.y, under.z});
    // Without a tile under the word the taps below would prove nothing.
    ASSERT_TRUE(table.tileAt(pung));

    EXPECT_EQ(tap(pung), "actionMenuClick pung");
    EXPECT_EQ(tap(pung, table.wordArea("pass").center()), "") << "the finger slid off";
    table.pointerPressed(pung);
    EXPECT_TRUE(menu.button("pung")->isOver());
    // Taking the words away between press and release must not pass the touch on to the tile. The
    // tap after it shows that the tile could be reached all along.
    menu.setActionTypes({});
    table.pointerReleased(pung);
    EXPECT_TRUE(heard.isEmpty()) << "the word went from under the finger";
    EXPECT_EQ(tap(pung), "tile");
}

TEST_F(WordsAndBoardsTest, KeysChooseAmongTheShownMoves)
{
    offer(true, {"pass", "pung", "ready"});
    menu.showSelection();
    // The moves are counted from the left: pass 0, pung 1, ready 2. The choice starts at pung
    // although ready comes last.
    EXPECT_EQ(menu.selectedIndex(), 1) << "ready is never proposed";
    menu.moveSelection("right");
    EXPECT_TRUE(menu.button("ready")->isOver());
    EXPECT_FALSE(menu.button("pung")->isOver());
    // The choice goes round at both ends: right from 2 leads to 0, and left from 0 to 2.
    menu.moveSelection("right");
    EXPECT_EQ(menu.selectedIndex(), 0);
    menu.moveSelection("left");
    EXPECT_EQ(menu.selectedIndex(), 2);
    menu.hideSelection();
    EXPECT_FALSE(menu.button("ready")->isOver());
}

TEST_F(WordsAndBoardsTest, TheBoardsOfAHandTakeTheSizeOfTheirPicturesAndGoToItsSeat)
{
    results.updateHandDetails(plain(320, 480));
    results.updateHandValue(plain(192, 96));
    // An empty picture changes nothing: the value stays visible and keeps the size of the last
    // real one.
    results.updateHandValue(QImage());
    EXPECT_FALSE(results.handDetails.visible);
    EXPECT_TRUE(results.handValue.visible);
    // A board is half as large as its picture has pixels: 320 by 480 becomes 160 by 240.
    EXPECT_EQ(QSizeF(results.handDetails.width, results.handDetails.height), QSizeF(160, 240));
    EXPECT_EQ(QSizeF(results.handValue.width, results.handValue.height), QSizeF(96, 48));

    // The value stands at the middle of its seat's side, 50 high. The details hang at 160 and 220
    // or 260 off to one side along the same edge.
    const std::tuple<const char*, Point3D, Point3D> places[] = {{"w", {-260, 160, -220}, {-260, 50, 0}},
                                                                {"n", {-220, 160, 260}, {0, 50, 260}},
                                                                {"e", {260, 160, 220}, {260, 50, 0}},
                                                                {"x", {220, 160, -260}, {0, 50, -260}}};
    for (const auto& [side, details, value] : places) {
        results.placeHandDetails(side);
        // Both boards glide to the next seat, so they are compared only after they have arrived.
        Scheduler::advance(1100);
        EXPECT_EQ(results.handDetails.position, details) << side;
        EXPECT_EQ(results.handValue.position, value) << side;
    }
}

TEST_F(WordsAndBoardsTest, TheValueOfAnOpenedHandStandsBetweenItsPlayersCardAndHisFlowers)
{
    table.from_wall_to_melded("s", 61, -1, false, true);
    // Shows each tile of the hand with the id it already has, which opens the hand without
    // changing it.
    for (const GameTile* tile : table.getPlayerBySide("s")->concealedArray())
        table.showTileConcealed("s", tile->fullId());
    results.updateHandValue(plain(324, 76));
    results.showPlayerBox("s");
    // One wide and one nearly square screen, as the camera sees the table differently on each.
    for (const QSize& screen : {QSize(1136, 640), QSize(2048, 1536)}) {
        table.setSizeAndPosition(0, 0, screen.width(), screen.height());
        Scheduler::advance(3000);
        const TilePosition& at = table.getPlayerBySide("s")->flowersArray().first()->tile3D.position();
        // From the centre of the flower to its upper edge: half the height up and half the depth
        // towards one face, turned and scaled as the tile is.
        const Point3D top = Rotation::of(at.xRotation, at.yRotation, at.zRotation) *
                            Point3D{0, Tile3D::HEIGHT / 2, -Tile3D::DEPTH / 2} * at.scale;
        // Screen y grows downwards, so the flower begins below the value's lower edge and the card
        // ends above its upper one.
        EXPECT_GT(table.project(table.container.position + Point3D{at.x, at.y, at.z} + top).y(),
                  table.areaOf(&results.handValue).bottom())
            << screen.width();
        EXPECT_LE(table.areaOf(&results.playerRes_s).bottom(), table.areaOf(&results.handValue).top())
            << screen.width();
    }
}

TEST_F(WordsAndBoardsTest, TheNearestBoardTakesTheTap)
{
    results.showPlayerBox("w");
    results.showPlayerBox("x");
    results.showPlayAgain(plain(160, 78));
    Scheduler::advance(1100);
    const QPointF west = table.areaOf(&results.playerRes_w).center();
    EXPECT_EQ(tap(west), "viewHand w");
    EXPECT_EQ(tap(table.areaOf(&results.playAgain).center()), "playAgain");

    table.pointerMoved(west);
    Scheduler::advance(600);
    // A seat's board fades under the pointer to let the table show through. It comes back when the
    // pointer leaves, and the button to play again does not fade at all.
    EXPECT_DOUBLE_EQ(results.playerRes_w.alpha, 0.16);
    table.pointerMoved(table.areaOf(&results.playAgain).center());
    Scheduler::advance(600);
    EXPECT_EQ(results.playerRes_w.alpha, 1);
    EXPECT_EQ(results.playAgain.alpha, 1);

    // Twice as tall as in the other test, so the details reach over the board of seat e.
    results.updateHandDetails(plain(320, 960));
    results.showHandDetails();
    results.showPlayerBox("e");
    const QRectF both = table.areaOf(&results.playerRes_e) & table.areaOf(&results.handDetails);
    ASSERT_FALSE(both.isEmpty());
    // The details take the tap and send nothing. After removeAll() the same point gives "viewHand
    // e", so they were what stood in the way.
    EXPECT_EQ(tap(both.center()), "") << "the details stand before the seat's board";
    results.removeAll();
    EXPECT_TRUE(results.handDetails.picture().isNull()) << "the next deal would begin with it";
    results.showPlayerBox("e");
    EXPECT_EQ(tap(both.center()), "viewHand e");
}

TEST_F(WordsAndBoardsTest, ATappedBoardDoesNotStayFaded)
{
    TableView view;
    TestWindow window(view, {1136, 640});
    results.showPlayerBox("w");
    ASSERT_TRUE(until([&] { return results.playerRes_w.alpha == 1; }));
    const QPointF at = table.areaOf(&results.playerRes_w).center();
    window.clickAt(at);
    EXPECT_EQ(heard, QStringList{"viewHand w"});

    const auto alphaAfterHover = [&](const QPointF& from) {
        // A hover whose old and new point are equal is no movement, so the board tapped just now
        // stays clear. One pixel of real movement fades it again.
        QHoverEvent hover(QEvent::HoverMove, at, at, from);
        QCoreApplication::sendEvent(window.view().rootObject()->findChild<TableStage*>(), &hover);
        step(600);
        return results.playerRes_w.alpha;
    };
    EXPECT_EQ(alphaAfterHover(at), 1) << "as Qt repeats it with each frame";
    EXPECT_DOUBLE_EQ(alphaAfterHover(at + QPointF(1, 0)), 0.16);
}

TEST_F(WordsAndBoardsTest, ATileThatIsPushedUnderImpatientTapsIsNotThrown)
{
    const GatedTable stage;
    const TestWindow& window = stage.window;
    table.wallCreateDiscards(Discards::TYPES::SEPARATE);
    // The hand has 14 tiles already, so 12 comes to index 14 and 11 behind it. When 12 leaves, its
    // neighbour slides under the point that is being tapped.
    for (const int fullId : {12, 11})
        table.from_wall_to_concealed("s", fullId);
    window.wait(1500);
    const TilePosition& place = table.getPlayerBySide("s")->concealedArray()[14]->tile3D.position();
    const QPointF at = table.project({place.x, place.y + table.container.position.y, place.z});
    heard.clear();
    for (int i = 0; i < 6; ++i) {
        // The first two taps count. The four from here on come 300 ms apart and are all dropped,
        // even the one 1200 ms after the push, because the tapping has not paused.
        if (i == 2) table.from_concealed_to_slot("s", 12);
        window.wait(i < 2 ? 400 : 300);
        window.clickAt(at);
    }
    EXPECT_EQ(heard, QStringList({"tile", "tile"}));
    // 800 ms without a tap are pause enough, and the next one counts.
    window.wait(800);
    window.clickAt(at);
    EXPECT_EQ(heard.size(), 3);
}

TEST_F(WordsAndBoardsTest, ATileThatBeginsToSlideUnderTheFingerIsThrown)
{
    const GatedTable stage;
    // Taken before 12 is added, so row[5] goes on meaning the same tile after the sorting.
    const TileRow row = table.getPlayerBySide("s")->concealedArray();
    table.from_wall_to_concealed("s", 12);
    // The greater id goes first: 12 moves to the front and pushes the others one place along.
    table.sortConcealedTiles("s", [](const GameTile* a, const GameTile* b) { return a->id() > b->id(); });
    table.updateCTilesBySide("s");
    stage.window.wait(20);
    const TilePosition& place = row[5]->tile3D.position();
    const QPointF at = table.project({place.x, place.y + table.container.position.y, place.z});
    heard.clear();
    stage.window.wait(40);
    // Makes sure that the tile is really on its way. The tap counts all the same, because the
    // finger finds the same tile that it aimed at.
    ASSERT_TRUE(row[5]->tile3D.slidLately());
    stage.window.clickAt(at);
    EXPECT_EQ(heard, QStringList{"tile"});
}

TEST_F(WordsAndBoardsTest, ABoardThatComesUnderImpatientTapsTakesNoneOfThem)
{
    const GatedTable stage;
    const TestWindow& window = stage.window;
    // Shown once only to learn where it stands; the taps then begin on the empty place.
    results.showPlayerBox("w");
    window.wait(1000);
    const QPointF at = table.areaOf(&results.playerRes_w).center();
    results.removeAll();
    heard.clear();
    for (int i = 0; i < 5; ++i) {
        // The board comes between the second and third tap. The taps go on every 400 ms, so even
        // the one 1200 ms later is dropped; after a pause of 600 ms the next is taken.
        if (i == 2) results.showPlayerBox("w");
        window.wait(400);
        window.clickAt(at);
    }
    EXPECT_TRUE(heard.isEmpty());
    window.wait(600);
    window.clickAt(at);
    EXPECT_EQ(heard, QStringList{"viewHand w"});
    window.wait(1000);
    // The board is replaced by a new one while the button is down. Press and release meet
    // different boards, so nothing is sent although the place is the same.
    window.clickAt(at, [&] {
        results.removeAll();
        results.showPlayerBox("w");
        window.wait(600);
    });
    EXPECT_EQ(heard.size(), 1) << "another one has come while the finger rested there";
    EXPECT_TRUE(table.takesTap(at));
    // As soon as the table begins to turn no tap is taken there, before any time has passed.
    table.rotateTable(90);
    EXPECT_FALSE(table.takesTap(at)) << "others sweep past under the finger";
}

TEST_F(WordsAndBoardsTest, WhatLiesBetweenTheResultsIsDarkUntilTheyStepAside)
{
    const GatedTable stage;
    table.wallCreateDiscards(Discards::TYPES::SEPARATE);
    table.from_wall_to_discards("s", 12);
    // Counts the different degrees of brightness on the table. Each tile face carries its own in
    // the w of its colour, and the middle of the table adds one. Equal light everywhere gives 1.
    const auto lights = [&] {
        int count = 0;
        auto* drawn = stage.window.view().rootObject()->findChild<TableStage*>();
        // The call also writes the number of entries into count, which has to be known before the
        // buffer is read.
        const QByteArray faces = drawn->tiles()->faces()->instanceBuffer(&count);
        const auto* face = reinterpret_cast<const QQuick3DInstancing::InstanceTableEntry*>(faces.constData());
        QSet<double> all{table.furniture().first().brightness};
        for (int i = 0; i < count; ++i)
            all << face[i].color.w();
        return all.size();
    };
    const auto isDark = [&](bool wanted) {
        // The light changes gradually. Waiting first keeps the state before the change from
        // passing as the answer.
        step(400);
        // The middle, the thrown tile and the hand.
        return until([&] { return lights() == (wanted ? 3 : 1); });
    };
    EXPECT_TRUE(isDark(false));
    results.showPlayerBox("w");
    EXPECT_TRUE(isDark(true));
    // Stepping aside lights the table without taking the results away, so stepping back darkens it
    // again.
    results.stepAside(true);
    EXPECT_TRUE(isDark(false));
    results.stepAside(false);
    EXPECT_TRUE(isDark(true));
    results.removeAll();
    EXPECT_TRUE(isDark(false));
}

TEST_F(WordsAndBoardsTest, ABoardKeepsThePictureOfWhatIsHiddenOrGone)
{
    TableView view;
    TestWindow window(view, {1136, 640});
    // The item is never visible, yet its picture has to be taken.
    QQuickItem* card =
        window.add("import QtQuick\nRectangle { width: 192; height: 96; color: 'red'; visible: false }");
    results.updateHandValue(card);
    // The picture comes some time after the call, so the test waits for it before it changes the
    // item.
    ASSERT_TRUE(until([&] { return !results.handValue.picture().isNull(); }));
    EXPECT_EQ(results.handValue.height, 48);
    // The board shows what was taken earlier, so neither the new colour nor the loss of its parent
    // reaches it.
    card->setProperty("color", QColor(Qt::blue));
    card->setParentItem(nullptr);

    auto belt = makeView<PlayerBelt>();
    belt->setBeltValue(40);
    belt->setVisible(false);
    belt->setOpacity(0);
    results.showPlayAgain(belt.get());
    ASSERT_TRUE(until([&] { return !results.playAgain.picture().isNull(); }));
    // The belt is destroyed while its board still stands. Drawing the window afterwards shows that
    // the board needs only its own picture.
    belt.reset();
    pass(100);
    window.picture();

    const QList<Sprite> boards = table.effects();
    ASSERT_EQ(boards.size(), 2);
    const auto middle = [](const Sprite& board) {
        return board.picture.pixelColor(board.picture.rect().center());
    };
    // The belt was hidden and fully transparent when it was handed over, but its picture is not.
    EXPECT_GT(middle(boards[0]).alpha(), 0) << "the belt";
    EXPECT_EQ(middle(boards[1]), QColor(Qt::red));
}

}
