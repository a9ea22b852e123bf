/*
 * Drives a whole SpaceMobileFlex through the calls that a game makes and checks hands, melds,
 * discards, wall, camera and touch. The SpaceTest fixture sets up a table with 136 tiles and notes
 * its events; a test then deals with draw(), lets time pass with Scheduler::advance() and reads
 * ids or tile positions. Time stands still between those steps, so each wait decides whether a
 * tile is still moving, has arrived, or has lain long enough to be tapped. Full ids carry marks in
 * their higher digits, as in 1215 for tile 15, and many tests follow what becomes of these marks.
 */
#include "base/failure.h"
#include "controls/frame/ui.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/movetypes.h"
#include "table/cuts.h"
#include "table/seats/declaredmove.h"
#include "table/space/repaint.h"
#include "table/space/spacemobileflex.h"
#include "table/tablefixture.h"
#include "table/tiles/texturepack.h"

namespace mj {

// A table of its own for each test, seen from the south seat, with the wall in place and the hands
// empty.
class SpaceTest : public TableTest
{
protected:
    SpaceTest()
    {
        // Static, so a shape chosen by an earlier test would otherwise remain; the last test in
        // this group changes it.
        TileMesh::geometryType = TileGeometryType::MOBILE_CLASSIC;
        table.wallCreate(17);
        table.wallCreateDiscards(Discards::TYPES::SEPARATE);
        table.setIsShown(true);
        table.setSizeAndPosition(0, 0, 1280, 720);
        table.setTablePositionActive(TablePosition::ZoomX0);
        table.playerViewed("s", true);
        table.wallMoveToTable();
        table.wallSetStartPoint(0);
        // Added after wallMoveToTable(), which reports before it returns; the list therefore
        // starts empty.
        table.listen<ActionEvent>(ActionEvent::ACTION, &table,
                                  [this](ActionEvent& event) { events << event.action(); });
        for (const QString& type :
             {SpaceMobileFlex::TILE_CLICK.str(), SpaceMobileFlex::TILE_DOUBLE_CLICK.str()})
            table.listen<EventExt>(type, &table, [this](EventExt& event) {
                events << event.type();
                touched = event.data().value<GameTile*>();
            });
    }

    // Draws the tiles in the given order and waits a second for them to arrive, since taps and
    // positions depend on it.
    void draw(const QString& side, const QList<int>& fullIds)
    {
        for (int fullId : fullIds)
            table.from_wall_to_concealed(side, fullId);
        Scheduler::advance(1000);
    }
    const Player& seat(const QString& side) { return *table.getPlayerBySide(side); }
    QList<int> hand(const QString& side) { return fullIds(seat(side).concealedArray()); }
    QList<int> melds(const QString& side) { return fullIds(seat(side).meldedArray()); }
    /// Where the finger has to go to touch a tile of the own hand.
    QPointF onScreen(const GameTile* tile)
    {
        const TilePosition& at = tile->tile3D.position();
        return table.project({at.x, at.y + table.container.position.y, at.z});
    }
    // Pressed and released at one point with no time between, so two calls in a row can make a
    // double click.
    void tap(const QPointF& at)
    {
        table.pointerPressed(at);
        table.pointerReleased(at);
    }

    SpaceMobileFlex table;
    QStringList events;
    // Turns null if the tile is deleted, where a plain pointer would dangle.
    QPointer<GameTile> touched;
};

TEST_F(SpaceTest, ADiscardIsClaimedIntoAMeld)
{
    draw("e", {1, 1, 201});
    draw("s", {14, 16, 22});
    // The counter has two digits: 136 - 6 = 130 is shown as 30.
    EXPECT_EQ(table.tilesCounter.tens() * 10 + table.tilesCounter.units(), (136 - 6) % 100);

    // East's tiles are known here only as 1, so 1215 matches none of them and one of them takes on
    // its identity. Of the marks, 1000 stays and 200 is dropped.
    GameTile* slot = table.from_concealed_to_slot("e", 1215);
    ASSERT_TRUE(slot);
    EXPECT_EQ(slot->fullId(), 1015) << "the red five stays, the mark of the draw goes";
    EXPECT_EQ(table.retrieveDiscardSlotTile(true), slot);
    EXPECT_EQ(seat("e").concealedCount(), 2);
    EXPECT_EQ(table.availableChows("s", 15), 2);

    table.startMeldedGroup("s");
    table.from_slot_to_melded("s", 1515, -1, MoveTypes::GAME::CHOW);
    table.from_concealed_to_melded("s", 14);
    table.from_concealed_to_melded("s", 16);
    table.endMeldedGroup("s");
    // 1515 keeps the 1000 of the red five and gains the 500 it was claimed with. The meld is in
    // the order of the calls, not sorted.
    EXPECT_EQ(melds("s"), (QList<int>{1515, 14, 16}));
    EXPECT_EQ(hand("s"), QList<int>{22});
    // The claim took the tile from the slot before it could reach the discards.
    EXPECT_EQ(table.retrieveDiscardSlotTile(true), nullptr);
    EXPECT_TRUE(table.getDiscardTileIds().isEmpty());
}

TEST_F(SpaceTest, TilesFindTheirWayByTheirIds)
{
    // A highlighted tile is found for a claim and keeps the direction of the meld.
    draw("s", {212, 15, 15});
    // The hand holds 212 and the order says 512: the tile is found by its id 12, loses the 200 and
    // takes on the 500.
    table.from_concealed_to_melded("s", 512);
    EXPECT_EQ(melds("s"), QList<int>{512});
    table.from_concealed_to_melded_hidden("s", 15);
    draw("s", {215});
    table.from_concealed_to_melded_hidden("s", 215);
    // Laid down hidden, 15 keeps its id, while 215 exchanges its 200 for 100.
    EXPECT_EQ(melds("s").last(2), (QList<int>{15, 115}));
    EXPECT_EQ(hand("s"), QList<int>{15});

    // All marks from the melds vanish on the way back: 512 becomes 12 and 115 becomes 15.
    table.from_melded_to_condealed_all("s");
    EXPECT_TRUE(melds("s").isEmpty());
    QList<int> ids = hand("s");
    std::sort(ids.begin(), ids.end());
    EXPECT_EQ(ids, (QList<int>{12, 15, 15, 15}));

    table.from_wall_to_melded("w", 261, -1, false, true);
    EXPECT_EQ(fullIds(seat("w").flowersArray()), QList<int>{61});
    table.from_wall_to_slot("n", 31);
    // The slot holds 31, but the order names 32; the tile goes on under the ordered id.
    table.from_slot_to_discards(32);
    table.from_wall_to_discards("e", 415);
    // 415 arrives among the discards as 81.
    EXPECT_EQ(table.getDiscardTileIds(), (QList<int>{32, 81}));
    table.from_slot_to_concealed("s", 32);
    EXPECT_EQ(hand("s").size(), 4) << "nothing lies in the slot";
    // Neither a side that does not exist nor a tile that the hand lacks changes anything.
    table.from_concealed_to_melded("x", 15);
    table.from_concealed_to_flower("s", 61);
    EXPECT_EQ(hand("s").size(), 4);
}

TEST_F(SpaceTest, ThrowsTheVeryTileThatThePlayerTapped)
{
    draw("s", {15, 15, 16});
    // Two tiles are equal here, so the id alone could not tell which one was tapped. The pointer
    // comparison below can.
    GameTile* tapped = seat("s").concealedArray()[0];
    tapped->setPrepareToThrow(true);
    Scheduler::advance(1000);
    const TilePosition thrown = tapped->tile3D.position();
    EXPECT_EQ(table.from_concealed_to_slot("s", 15), tapped);
    EXPECT_FALSE(tapped->needYMult);
    Scheduler::advance(1000);
    // The tile had already gone to its place when it was prepared, and the order must not shift it
    // sideways again.
    EXPECT_EQ(tapped->tile3D.position().x, thrown.x);

    GameTile* other = seat("s").concealedArray()[0];
    other->setPrepareToThrow(true);
    // The remaining 15 was prepared, but 16 is ordered: the order wins and 15 gives up its
    // preparation.
    EXPECT_EQ(table.from_concealed_to_slot("s", 16)->id(), 16) << "the server decided otherwise";
    EXPECT_FALSE(other->prepareToThrow());
    EXPECT_EQ(hand("s"), QList<int>{15});
}

TEST_F(SpaceTest, ALockTouchesTheStateOnly)
{
    // The lock replaces the hundreds digit by 8 and leaves the higher ones: 1015 becomes 1815, and
    // 10225 becomes 10825.
    draw("s", {15, 1015, 10225});
    for (int fullId : {15, 1015, 10225})
        table.lockTile("s", fullId);
    EXPECT_EQ(hand("s"), (QList<int>{815, 1815, 10825}));
    // A locked tile is found by its unlocked id as well as by its locked one: 1015 frees 1815, and
    // 815 frees 15. 99 is not held and is passed over.
    table.unlockTile("s", 1015);
    table.unlockTile("s", 815);
    table.unlockTile("s", 99);
    EXPECT_EQ(hand("s"), (QList<int>{15, 1015, 10825}));
}

TEST_F(SpaceTest, ShowsTheHandsAtTheEnd)
{
    draw("n", {1, 1, 1});
    table.showTileConcealed("n", 15);
    // The same id twice has to turn over two tiles, not the same one again. With 331 all three
    // unknown tiles have become known.
    table.showTileConcealed("n", 15);
    table.showTileConcealed("n", 331);
    QList<int> ids = hand("n");
    std::sort(ids.begin(), ids.end());
    EXPECT_EQ(ids, (QList<int>{15, 15, 331}));
    for (const GameTile* tile : seat("n").concealedArray())
        EXPECT_TRUE(tile->isShown());
    table.hideTileConcealed("n", 331);
    // Hiding takes away the 300 but keeps the identity.
    EXPECT_TRUE(hand("n").contains(31));
}

TEST_F(SpaceTest, AnEmptyWallIsToldOnlyByADrawIntoAHand)
{
    for (int i = 0; i < 136; ++i)
        table.from_wall_to_discards("s", 15);
    // With the wall empty, these two draws do nothing. A draw into a hand throws a Failure
    // instead, whose message ends with the arguments of the call.
    table.from_wall_to_slot("s", 16);
    table.from_wall_to_melded("s", 16);
    EXPECT_EQ(table.getDiscardTileIds().size(), 136);
    EXPECT_FALSE(seat("s").hasMeldeds());
    try {
        table.from_wall_to_concealed("s", 16, true);
        FAIL() << "drew out of an empty wall";
    } catch (const Failure& failure) {
        EXPECT_TRUE(failure.message().endsWith("playerSide=s, tileId=16, tileFromEndOfTheWall=true"));
    }
}

TEST_F(SpaceTest, EachDealBeginsWithAWholeWall)
{
    // The second round shows that the first has left nothing behind.
    for (int deal = 0; deal < 2; ++deal) {
        draw("s", {15, 16});
        draw("w", {1, 1});
        table.from_concealed_to_slot("s", 15);
        table.ready("w");
        // Told twice, a seat still gets one bar.
        table.ready("w");
        EXPECT_EQ(table.readyBars().size(), 1u);
        table.clearForNewDeal();
        table.readyClearAll();
        EXPECT_TRUE(table.wallIsShown());
        events.clear();
        table.wallMoveFromTable();
        Scheduler::advance(3000);
        EXPECT_EQ(events, QStringList{"wallMovedFromTable"});
        EXPECT_FALSE(table.wallIsShown());
        table.wallMoveToTable();
        // No time passes between the call and this check.
        EXPECT_EQ(events.last(), "wallMovedToTable") << "heard before the call returns";
        table.wallSetStartPoint(0);
        Scheduler::advance(2000);
        EXPECT_EQ(table.wallSlots.position.y, 0);
        for (const GameTile* tile : table.wall.allTiles())
            ASSERT_GT(tile->tile3D.position().y, 0) << tile->toString().toStdString();
    }
    draw("s", {15});
    // Leaves the game in the middle of the sweep. The events are cleared only after clearOnExit(),
    // so the ten seconds show what would still come later.
    table.wallMoveFromTable();
    table.clearOnExit();
    events.clear();
    Scheduler::advance(10000);
    EXPECT_TRUE(events.isEmpty()) << "nothing is left of a game that was left";
    EXPECT_EQ(seat("s").concealedCount(), 0);
    table.wallCreate(19);
    // Eight tiles for each unit of the argument: 19 * 8 = 152, as 17 * 8 = 136 before.
    EXPECT_EQ(table.wall.allTiles().size(), 152);
}

TEST_F(SpaceTest, ATapIsToldADragOrders)
{
    draw("s", {11, 12, 13, 14});
    // A copy, so row[1] remains tile 12 after the hand has been put in another order.
    const TileRow row = seat("s").concealedArray();
    tap(onScreen(row[1]));
    EXPECT_EQ(touched, row[1]);
    tap(onScreen(row[1]));
    tap(onScreen(row[1]));
    // Three taps give three clicks, and only one pair among them counts as a double click.
    EXPECT_EQ(events,
              (QStringList{"tileMouseClick", "tileMouseClick", "tileMouseDoubleClick", "tileMouseClick"}));
    Scheduler::advance(1000);

    table.dragNdropEnabled = true;
    events.clear();
    // Takes the way in table units. The scale is the number of pixels that 100 units cover at the
    // depth of the own hand. The finger stays down, so the caller decides between release and
    // cancel.
    const auto drag = [&](const GameTile* tile, double units) {
        const QPointF from = onScreen(tile);
        const double scale = table.project({100, 0, -310}).x() - table.project({0, 0, -310}).x();
        const QPointF to = from + QPointF(units / 100 * scale, 0);
        table.pointerPressed(from);
        table.pointerMoved(to);
        return to;
    };
    // Five units are little enough to remain a tap, even where dragging is allowed.
    table.pointerReleased(drag(row[1], 5));
    EXPECT_EQ(events, QStringList{"tileMouseClick"});
    EXPECT_EQ(hand("s"), (QList<int>{11, 12, 13, 14}));

    Scheduler::advance(1000);
    events.clear();
    // Places are 36.8 apart, so 75 units are about two of them: 12 passes 13 and 14.
    table.pointerReleased(drag(row[1], 75));
    EXPECT_TRUE(events.isEmpty());
    EXPECT_EQ(hand("s"), (QList<int>{11, 13, 14, 12}));
    Scheduler::advance(1000);
    EXPECT_NEAR(row[1]->tile3D.position().x - row[0]->tile3D.position().x, 3 * 36.8, 1e-6)
        << "lies in its new place";

    drag(row[0], 2);
    table.pointerCancelled();
    EXPECT_TRUE(events.isEmpty());
    EXPECT_FALSE(row[0]->isDragging());

    drag(row[0], 2);
    // The game throws the tile while it is under the finger. The move that follows must not pull
    // it back from its way to the slot.
    table.from_concealed_to_slot("s", 11);
    table.pointerMoved({640, 360});
    Scheduler::advance(1000);
    EXPECT_NEAR(row[0]->tile3D.position().x, -74.82, 3) << "thrown for the player while he held it";
}

TEST_F(SpaceTest, ATileOfTheOwnHandIsAFingerHigh)
{
    table.setSizeAndPosition(0, 0, 1136, 640);
    draw("s", {11, 12, 13, 14});
    const TileRow& row = seat("s").concealedArray();
    // besides is the place one step to the left of the row, the second tile mirrored about the
    // first; no height there may hit a tile of the hand.
    const double finger = 44 * Ui::instance().dp(), besides = 2 * onScreen(row[0]).x() - onScreen(row[1]).x();
    for (const GameTile* tile : row) {
        const double x = onScreen(tile).x();
        QList<int> taken;
        for (int y = 0; y < 640; ++y) {
            events.clear();
            if (table.takesTap({x, double(y)})) tap({x, double(y)});
            if (!events.isEmpty() && touched == tile) taken << y;
            EXPECT_FALSE(row.contains(table.tileAt({besides, double(y)}))) << y;
        }
        ASSERT_FALSE(taken.isEmpty());
        // First to last height gives the extent, and the count of heights taken gives the same
        // number only if none in between is refused.
        EXPECT_NEAR(taken.last() - taken.first(), finger, 2);
        EXPECT_NEAR(double(taken.size()), finger, 2) << "without a gap";
    }
}

TEST_F(SpaceTest, OnlyWhatTheEyeHasSeenLieThereIsThrown)
{
    draw("s", {11, 12, 13, 14});
    const GameTile* old = seat("s").concealedArray()[2];
    table.from_wall_to_concealed("s", 216);
    // 100 ms after the draw no tile of the hand takes a tap, not even one that has not moved. At
    // 420 ms they do.
    Scheduler::advance(100);
    tap(onScreen(old));
    EXPECT_TRUE(events.isEmpty()) << "the drawn tile is still on its way";
    Scheduler::advance(320);
    const GameTile* drawn = table.caretTile();
    EXPECT_TRUE(table.takesTap(onScreen(old)));
    tap(onScreen(old));
    EXPECT_EQ(touched, old);
    EXPECT_TRUE(table.takesTap(onScreen(drawn))) << "its face was read on its way";

    // Frees the place of the drawn tile for the next one. There the wait is longer, since a finger
    // may still be meant for the tile before it: 420 ms are too few, 720 ms are enough.
    table.from_concealed_to_melded("s", 11, MoveTypes::GAME::KONG);
    table.from_concealed_to_melded("s", 216, MoveTypes::GAME::KONG);
    table.from_wall_to_concealed("s", 216);
    Scheduler::advance(420);
    drawn = table.caretTile();
    EXPECT_FALSE(table.takesTap(onScreen(drawn))) << "another has just lain there";
    Scheduler::advance(300);
    EXPECT_TRUE(table.takesTap(onScreen(drawn)));

    // 13 closes up after 12 has left and counts as unseen in its new place: refused at 700 ms,
    // taken at 1700 ms.
    table.from_concealed_to_slot("s", 12);
    Scheduler::advance(700);
    EXPECT_FALSE(table.takesTap(onScreen(old))) << "pushed to another place";
    Scheduler::advance(1000);
    EXPECT_TRUE(table.takesTap(onScreen(old)));

    table.removeHilight("s");
    events.clear();
    // Pressed before the draw and released after it. Such a press throws nothing; a new one at the
    // same point does.
    table.pointerPressed(onScreen(old));
    draw("s", {217});
    table.pointerReleased(onScreen(old));
    EXPECT_TRUE(events.isEmpty()) << "the finger has rested there since the others' turns";
    tap(onScreen(old));
    EXPECT_EQ(touched, old);
}

TEST_F(SpaceTest, ARowThatMakesOrClosesAGapTakesEachTapForTheTileThatTheEyeSaw)
{
    // Places + 1 points are sampled between the first and the last tile, about two to a tile.
    // EyeMs is how far back the eye is taken to be, ten samples of StepMs.
    constexpr int Places = 25, StepMs = 30, EyeMs = 300;
    draw("s", {11, 12, 13, 14, 15, 16, 17, 18, 19, 21, 22, 23, 24});
    Scheduler::advance(2000);
    const TileRow& row = seat("s").concealedArray();
    const QPointF first = onScreen(row.first()), last = onScreen(row.last());
    // The tile under each point at this moment, null or a tile from elsewhere included.
    const auto underAll = [&] {
        TileRow found;
        for (int i = 0; i <= Places; ++i)
            found << table.tileAt(first + (last - first) * i / Places);
        return found;
    };
    const auto meld = [&](const QList<int>& fullIds) {
        for (const int fullId : fullIds)
            table.from_concealed_to_melded("s", fullId, {}, true);
    };
    // Sorted before any time passes, so the drawn tile heads straight for its place inside the row
    // and the others make room. The order goes by id() and ignores the mark of the draw.
    const auto sortIn = [&](int fullId) {
        table.from_wall_to_concealed("s", fullId);
        table.sortConcealedTiles("s", [](const GameTile* a, const GameTile* b) { return a->id() < b->id(); });
    };
    // Melding one tile, melding two at separate places, and sorting one in, each with the longest
    // time that a point may stay deaf.
    const std::pair<QList<int>, int> changes[] = {{{13}, 400}, {{15, 21}, 550}, {{}, 400}};
    for (const auto& [melded, mostMs] : changes) {
        melded.isEmpty() ? sortIn(214) : meld(melded);
        const GameTile* drawn = table.caretTile();
        QList<TileRow> seen;
        QList<int> deafMs(Places + 1);
        for (int ms = 0; ms < 1300; ms += StepMs) {
            Scheduler::advance(StepMs);
            seen << underAll();
            // Also ensures enough history: the first step checked is 420 ms, where seen has 15
            // entries and the index is 15 - 1 - 10 = 4.
            if (ms < 400) continue;
            const TileRow& before = seen[seen.size() - 1 - EyeMs / StepMs];
            for (int i = 0; i <= Places; ++i) {
                GameTile* now = seen.last()[i];
                if (now == drawn || !row.contains(now)) continue;
                const bool isTaken = table.takesTap(first + (last - first) * i / Places);
                if (!isTaken) deafMs[i] += StepMs;
                // A tile that has not settled may take the tap only if it was at this point 300 ms
                // ago too. Otherwise the player would throw one that he has not seen there.
                if (isTaken && !now->tile3D.arrival.isSeen()) {
                    ASSERT_EQ(now, before[i]) << ms << " ms, place " << i;
                }
            }
        }
        EXPECT_LE(*std::ranges::max_element(deafMs), mostMs);
    }
}

TEST_F(SpaceTest, ARowClosesAfterAClaimWhenItsPlayerHasThrown)
{
    draw("s", {11, 12, 13, 14, 15, 16, 17, 18});
    // Waits, then gives each tile's distance from the first in places of 36.8. A gap shows as a
    // jump in the numbers, as in "0 1 4".
    const auto places = [this](int ms) {
        Scheduler::advance(ms);
        QStringList all;
        for (const GameTile* tile : seat("s").concealedArray()) {
            const double way = tile->tile3D.position().x - seat("s").concealedArray()[0]->tile3D.position().x;
            all << QString::number(way / 36.8, 'g', 3);
        }
        return all.join(' ').toStdString();
    };
    const auto lay = [this](const QList<int>& fullIds) {
        for (const int fullId : fullIds)
            table.from_concealed_to_melded("s", fullId, MoveTypes::GAME::CHOW);
    };
    lay({13, 14});
    // The two places of 13 and 14 stay free for as long as nothing is thrown; three seconds do not
    // close them.
    EXPECT_EQ(places(3000), "0 1 4 5 6 7");
    table.from_concealed_to_slot("s", 17);
    EXPECT_EQ(places(1000), "0 1 2 3 4");
    lay({15, 16});
    // A draw closes the gap as well: 11, 12, 18 and 19 stand in a row within 450 ms.
    table.from_wall_to_concealed("s", 219);
    EXPECT_EQ(places(450), "0 1 2 3") << "the drawn tile lies beside the others";
    lay({12});
    table.dragNdropEnabled = true;
    EXPECT_EQ(places(1000), "0 2 3");
    const GameTile* last = seat("s").concealedArray()[2];
    const QPointF from = onScreen(last), to = onScreen(seat("s").concealedArray()[0]);
    table.pointerPressed(from);
    // Ordering by hand also closes it. The drawn tile goes to the front, and three tiles stand
    // without the gap.
    table.pointerMoved(to);
    table.pointerReleased(to);
    EXPECT_EQ(places(1000), "0 1 2");
    EXPECT_EQ(seat("s").concealedArray()[0], last);
}

TEST_F(SpaceTest, MeldsLeaveARowOfSixteenItsPlaceUntilItsPlayerHasThrownAfterAClaim)
{
    // Static, and large enough that sixteen tiles and the melds compete for room.
    Player::setSCALE(1.42);
    const auto& melded = seat("s").meldedArray();
    // In the second hand he always throws the only tile behind the gap.
    for (const QList<int>& dealt : {QList{11, 11, 12, 12, 13, 13, 14, 14, 15, 15, 16, 17, 18, 19, 21, 22},
                                    {21, 15, 15, 16, 14, 14, 17, 13, 13, 18, 12, 12, 19, 11, 11, 22}}) {
        table.clearForNewDeal();
        table.wallMoveToTable();
        table.wallSetStartPoint(0);
        draw("s", dealt);
        draw("e", {11, 12, 13, 14, 15});
        // Each round takes two tiles for the claim and one for the throw, so after five rounds 16
        // - 15 = 1 tile is left.
        for (int kind = 11; kind <= 15; ++kind) {
            table.from_concealed_to_slot("e", kind);
            table.from_concealed_to_melded("s", kind, MoveTypes::GAME::PUNG, true);
            table.from_slot_to_melded("s", 700 + kind, -1, MoveTypes::GAME::PUNG, -1, true);
            table.from_concealed_to_melded("s", kind, MoveTypes::GAME::PUNG, true);
            // 250, 700 and 2700 ms after the claim: the tiles that stay must take a tap
            // throughout, because the player has to throw next.
            for (const int ms : {250, 450, 2000}) {
                Scheduler::advance(ms);
                for (const GameTile* held : seat("s").concealedArray())
                    EXPECT_TRUE(table.takesTap(onScreen(held))) << kind;
            }
            for (const GameTile* held : seat("s").concealedArray())
                for (const GameTile* laid : melded)
                    EXPECT_FALSE(cut(held->tile3D.position(), laid->tile3D.position())) << kind;
            table.from_concealed_to_slot("s", seat("s").concealedArray().last()->fullId());
            Scheduler::advance(2000);
            // After the throw there is room, and the melds have the full scale.
            EXPECT_EQ(melded[0]->tile3D.position().scale, 1.42) << kind;
        }
    }
}

TEST_F(SpaceTest, AClaimedSextetLiesBesideTheRowThatItHasLeft)
{
    Player::setSCALE(1.6);
    // Five of the six tiles are in the hand and the sixth comes from east, so the meld takes in
    // one tile more than the row gives up.
    draw("s", {11, 11, 11, 11, 11, 21, 22, 23, 24, 25, 26, 27, 28});
    draw("e", {11});
    table.from_concealed_to_slot("e", 11);
    table.from_slot_to_melded("s", 11, -1, MoveTypes::GAME::SEXTET, -1, true);
    for (int i = 0; i < 5; ++i)
        table.from_concealed_to_melded("s", 11, MoveTypes::GAME::SEXTET, true);
    Scheduler::advance(2000);
    const GameTile* last = seat("s").concealedArray().last();
    for (const GameTile* laid : seat("s").meldedArray())
        EXPECT_FALSE(cut(last->tile3D.position(), laid->tile3D.position()));
}

TEST_F(SpaceTest, NoTileIsThrownThatSweepsPastUnderTheFinger)
{
    draw("s", {11, 12, 13, 14, 15, 16, 17, 18, 19, 21, 22, 23, 24});
    const TileRow row = seat("s").concealedArray();
    // Measured at rest and reused during the turn: the finger stays where the tile was, while the
    // picture moves.
    QList<QPointF> places;
    for (const GameTile* tile : row)
        places << onScreen(tile);
    for (const char* direction : {"left", "right"}) {
        table.rotateTableQView(direction);
        Scheduler::advance(1000);
        table.rotateTable(0);
        for (int ms = 0; ms < 640; ms += 20) {
            for (int i = 0; i < row.size(); ++i) {
                // Set beforehand to the tile that belongs here. A refused tap leaves it as it is,
                // so the check fails only when a tap reaches another tile of the row.
                touched = row[i];
                if (table.takesTap(places[i])) tap(places[i]);
                ASSERT_TRUE(touched == row[i] || !row.contains(touched)) << direction << ' ' << ms;
            }
            Scheduler::advance(20);
        }
        for (const QPointF& place : places)
            EXPECT_TRUE(table.takesTap(place)) << "the turn is over";
    }

    table.gameActions.setActionTypes({{MoveTypes::GAME::PASS, "Pass", 0}});
    table.gameActions.showActionButtons({MoveTypes::GAME::PASS});
    const QPointF pass = table.wordArea(MoveTypes::GAME::PASS).center();
    Scheduler::advance(400);
    EXPECT_TRUE(table.takesTap(pass));
    // The word is taken before the turn begins and refused as soon as it does, though no time has
    // passed.
    table.rotateTable(0);
    EXPECT_FALSE(table.takesTap(pass));
}

TEST_F(SpaceTest, NothingIsThrownBeforeTheEyeHasSeenTheWinThatIsOffered)
{
    draw("s", {11, 12, 13, 14});
    const GameTile* old = seat("s").concealedArray()[1];
    table.gameActions.setActionTypes({{MoveTypes::GAME::MAHJONG, "Mahjong", 0}});
    table.from_wall_to_concealed("s", 216);
    tap(onScreen(old));
    EXPECT_TRUE(events.isEmpty()) << "the drawn tile has not even set out";
    Scheduler::advance(100);
    // The offer starts a wait of its own. 500 ms after the draw the tap is refused, where 420 ms
    // suffice without an offer; at 900 ms it is taken.
    table.gameActions.showActionButtons({MoveTypes::GAME::MAHJONG});
    Scheduler::advance(400);
    EXPECT_FALSE(table.takesTap(onScreen(old)));
    Scheduler::advance(400);
    EXPECT_TRUE(table.takesTap(onScreen(old)));
}

TEST_F(SpaceTest, AFingerThatSlipsOverATilesEdgeStillTapsIt)
{
    draw("s", {11, 12, 13, 14});
    Scheduler::advance(2000);
    const GameTile* tile = seat("s").concealedArray()[1];
    // Halfway between the centres of 12 and 13. The finger goes down just before this edge and up
    // just behind it, over the neighbour, and the tile first touched counts.
    const QPointF edge = (onScreen(tile) + onScreen(seat("s").concealedArray()[2])) / 2;
    const QPointF slip(2 * Ui::instance().dp(), 0);
    table.pointerPressed(edge - slip);
    table.pointerReleased(edge + slip);
    EXPECT_EQ(touched, tile);
}

TEST_F(SpaceTest, ATapEndsWhereItBegan)
{
    draw("s", {11, 12, 13, 14, 15, 16});
    Scheduler::advance(2000);
    const double point = Ui::instance().dp();
    const QPointF from = onScreen(seat("s").concealedArray()[1]);
    const QPointF neighbour = onScreen(seat("s").concealedArray()[2]);
    // way lists where the finger goes after the press at from, ending with the release. ordered is
    // the hand expected where dragging is allowed; otherwise it stays as dealt.
    struct Case {
        const char* name;
        QList<QPointF> way;
        int taps;
        QList<int> ordered;
    };
    const QList<int> dealt = hand("s");
    const Case cases[] = {
        {"still", {from}, 1, dealt},
        {"a trembling finger", {from + QPointF(3, 3) * point, from - QPointF(3, 4) * point}, 1, dealt},
        {"a hurried finger", {from + QPointF(1, -10) * point}, 1, dealt},
        {"along the hand", {neighbour}, 0, {11, 13, 12, 14, 15, 16}},
        {"onto the felt", {from - QPointF(0, 60), from - QPointF(0, 300)}, 0, dealt},
        {"away and back", {from - QPointF(0, 300), from}, 0, dealt},
    };
    // The number of taps has to be the same with and without dragging. Going away and coming back
    // is no tap either, although press and release are at one point.
    for (const bool mayBeOrdered : {false, true})
        for (const Case& c : cases) {
            table.dragNdropEnabled = mayBeOrdered;
            events.clear();
            table.pointerPressed(from);
            for (const QPointF& at : c.way)
                table.pointerMoved(at);
            table.pointerReleased(c.way.last());
            EXPECT_EQ(events.size(), c.taps) << c.name;
            EXPECT_EQ(hand("s"), mayBeOrdered ? c.ordered : dealt) << c.name;
            // Puts the hand back in order and lets it come to rest. Otherwise the next case would
            // begin with the swapped tiles, and from would be over another one.
            table.sortConcealedTiles("s");
            Scheduler::advance(2000);
        }
}

TEST_F(SpaceTest, ADraggedTileIsSeenBeforeItsNeighbours)
{
    table.dragNdropEnabled = true;
    draw("s", {11, 12, 13, 14, 15, 16});
    Scheduler::advance(2000);
    GameTile* held = seat("s").concealedArray()[2];
    const QPointF from = onScreen(held);
    const QPointF next = onScreen(seat("s").concealedArray()[3]);
    table.pointerPressed(from);
    // In steps of one place, from between two neighbours to right over the second one.
    for (const double way : {0.5, 1.0, 1.5, 2.0}) {
        table.pointerMoved(from + (next - from) * way);
        Scheduler::advance(1000);
        const TilePosition& at = held->tile3D.position();
        // Points just inside the four corners of the face, 0.45 of the size from the middle where
        // 0.5 is the edge. They are turned and scaled like the tile and must all hit it, so no
        // neighbour covers a corner.
        for (const double x : {-0.45, 0.45})
            for (const double y : {-0.45, 0.45}) {
                const Point3D corner = Rotation::of(at.xRotation, at.yRotation, at.zRotation) *
                                       Point3D{x * Tile3D::WIDTH, y * Tile3D::HEIGHT, -Tile3D::DEPTH / 2} *
                                       at.scale;
                const Point3D seen = Point3D{at.x, at.y, at.z} + corner + table.container.position;
                EXPECT_EQ(table.tileAt(table.project(seen)), held) << way << ' ' << x << ' ' << y;
            }
    }
}

TEST_F(SpaceTest, TurnsToASeatAndBackToTheSameView)
{
    Scheduler::advance(2000);
    const Point3D home = table.camera.position();
    const auto expectAt = [&](const Point3D& point) {
        const Point3D way = table.camera.position() - point;
        EXPECT_LT(std::sqrt(dot(way, way)), 0.5);
    };
    // The home view turned about the vertical axis in quarter turns. This works because home has x
    // = 0: at 90 its z becomes x, and at 180 z changes its sign.
    const std::pair<int, Point3D> seats[] = {
        {90, {home.z, home.y, 0}}, {180, {0, home.y, -home.z}}, {270, {-home.z, home.y, 0}}, {0, home}};
    for (const auto& [angle, place] : seats) {
        table.rotateTable(angle);
        Scheduler::advance(3000);
        expectAt(place);
        // Breaks off a look aside after 200 ms and asks for the same seat again. The camera must
        // return to the exact place and not to where it was interrupted.
        table.rotateTableQView("left");
        Scheduler::advance(200);
        table.rotateTable(angle, true);
        Scheduler::advance(6000);
        expectAt(place);
    }
    draw("s", {215});
    table.rotateTable(180);
    Scheduler::advance(500);
    EXPECT_LT(table.controller->tiltAngle(), -25) << "passes over the tile just drawn";
    Scheduler::advance(3000);
    table.demoModeTurnOn();
    Scheduler::advance(2000);
    table.demoModeTurnOff();
    Scheduler::advance(3000);
    // The demo began at the seat at 180, but its end leads to the south view.
    expectAt(home);
}

TEST_F(SpaceTest, FitsTheBoardWhenTheViewGetsItsSize)
{
    SpaceMobileFlex late;
    // Without a size there is nothing to fit yet. Width and height come one by one, and the result
    // must equal that of a table sized before its position was set.
    late.setSizeAndPosition(0, 0, 0, 0);
    late.setTablePositionActive("unknown");
    EXPECT_EQ(late.tablePositionActive(), TablePosition::ZoomX0.str());
    late.setWidth(1280);
    late.setHeight(720);
    EXPECT_EQ(late.controller->distance(), table.controller->distance());
    EXPECT_EQ(late.controller->lookAtPosition().y, table.controller->lookAtPosition().y);

    SpaceMobileFlex entered;
    entered.setSizeAndPosition(0, 0, 1280, 720);
    // The turn is under way when the position is chosen, and its end must not bring the old
    // distance back.
    entered.rotateTable(0);
    entered.setTablePositionActive(TablePosition::ZoomX0);
    Scheduler::advance(1000);
    EXPECT_EQ(entered.controller->distance(), table.controller->distance())
        << "the turn at the entry ends at the old place";

    table.controller->setDistance(-1000);
    table.setTablePositionActive(TablePosition::ZoomX0);
    EXPECT_EQ(table.controller->distance(), -1000) << "the same name changes nothing";
}

TEST_F(SpaceTest, TheMenuStandsBeforeTheViewedSeat)
{
    table.playerViewed("w", true);
    EXPECT_EQ(table.gameActions.position.x, -280);
    EXPECT_EQ(table.gameActions.rotationY, 90);
    EXPECT_EQ(table.actionTimer.position.x, -278);
    EXPECT_TRUE(seat("w").isViewed());
    EXPECT_FALSE(seat("s").isViewed());
    table.gameActions.dispatch(ActionEvent("actionClicked", "actionMenuClick", "pung"));
    // Only "actionMenuClick" is passed on to the table's listeners; the other name stops here.
    table.gameActions.dispatch(ActionEvent("actionClicked", "other"));
    EXPECT_EQ(events, QStringList{"actionMenuClick"});
}

TEST_F(SpaceTest, OneTileThatTwoHaveWonOnLiesInTheHandThatIsLookedAt)
{
    draw("w", {11, 12, 213});
    draw("n", {11, 12});
    draw("e", {45, 45});
    // Both hands won on one tile, and there is a single 213 on the table, so it has to change
    // hands with the view.
    for (const char* winner : {"w", "n"})
        table.displayMjSelfTileEffect(winner);
    const auto hands = [this] { return std::tuple(hand("w"), hand("n"), hand("e")); };
    const QList<int> whole{11, 12, 213}, rest{11, 12}, loser{45, 45};
    // Looking at a winner brings him the tile. Looking at the loser, east, moves nothing, so it
    // stays with north, who was viewed before. The order of the cases matters for this.
    for (const auto& [side, w, n] : {std::tuple("n", rest, whole), {"e", rest, whole}, {"w", whole, rest}}) {
        table.playerViewed(side, true);
        EXPECT_EQ(hands(), std::tuple(w, n, loser)) << side;
    }
}

TEST_F(SpaceTest, KeepsAnAreaOfTheSameKind)
{
    // Compared by address: the same kind keeps the area, another kind replaces it.
    const auto* first = PlayerLayout::discards;
    table.wallCreateDiscards(Discards::TYPES::SEPARATE);
    EXPECT_EQ(PlayerLayout::discards, first);
    table.wallCreateDiscards(Discards::TYPES::COMMON);
    EXPECT_NE(PlayerLayout::discards, first);
    EXPECT_EQ(Discards::SCALE, 1.3);
}

TEST_F(SpaceTest, CallsMovesInTheWordsOfTheGame)
{
    Res::getInstance().setLoadedLang("en_US");
    // With the first flag alone the Japanese words come from the loaded language, as in "chi";
    // with the second they are written in Japanese whatever language is loaded.
    const DeclaredMove::Rules western, japanese{true, false, false}, inJapanese{true, true, false},
        onlyTheLanguage{false, true, false}, american{false, false, true};
    const std::tuple<Name, DeclaredMove::Rules, QString, unsigned> cases[] = {
        {MoveTypes::GAME::KONG_SELF_PROMOTED, western, "kong", 0xD053FF},
        {MoveTypes::GAME::CHOW, japanese, "chi", 0xAAFF31},
        {MoveTypes::GAME::MAHJONG_SELF, japanese, "tsumo", 0xFF1818},
        {MoveTypes::GAME::MAHJONG_SELF, american, "mahjong_am", 0xFF1818},
        {MoveTypes::GAME::PASS, onlyTheLanguage, "pass", 0xE8E8E8}};
    for (const auto& [move, rules, key, color] : cases) {
        const auto declared = DeclaredMove::of(move, rules);
        EXPECT_EQ(declared.text, Res::getValue("Enum.GameMove." + key));
        EXPECT_EQ(declared.color, color);
    }
    EXPECT_EQ(DeclaredMove::of("mahjong", inJapanese).text, "ロン");
    EXPECT_EQ(DeclaredMove::of("ready", onlyTheLanguage).text, "立直");
    // A move that is not known gets an empty text and raises nothing.
    EXPECT_TRUE(DeclaredMove::of("chow1", western).text.isEmpty());
}

TEST_F(SpaceTest, TheCharlestonChoiceKeepsItsMarks)
{
    draw("s", {11, 1015, 22, 233});
    for (int index : {1, 3})
        seat("s").concealedArray()[index]->setChoosedForCharlestone(true);
    // Full ids in the order of the hand, marks included: 233 and not 33.
    EXPECT_EQ(table.getChoosedForCharlestone_IDs(), (QList<int>{1015, 233}));
}

TEST_F(SpaceTest, ATileGoesBackToWhereItWasDrawn)
{
    table.wallFill({21, 22});
    for (const bool atEnd : {false, true}) {
        // Both ends of the wall at once, since a draw moves one of them or the other.
        const auto pointers = [this] {
            return QList{table.wallGetCurrentPos(), table.wallGetDWallStartPoint()};
        };
        const QList<int> before = pointers();
        table.from_wall_to_concealed("s", 221, atEnd);
        const GameTile* drawn = table.getHilightedTile("s");
        EXPECT_NE(pointers(), before);
        table.from_concealed_to_wall("s", 221, atEnd);
        EXPECT_EQ(pointers(), before);
        // The mark of the draw, 200, is gone, and it is the same tile object at the end it came
        // from.
        EXPECT_EQ(drawn->fullId(), 21);
        EXPECT_EQ(table.wallGetTileLinkByIndex(atEnd ? 1 : -1), drawn);
    }
    table.wallSetTileAt(135, table.wallGetTileLinkByIndex(134));
    EXPECT_EQ(table.wallGetTile()->fullId(), 22);
}

TEST_F(SpaceTest, AnswersWhatLiesOnIt)
{
    draw("s", {15, 15, 81, 415, 61});
    // 415 is not counted as a 15. It is a joker together with 81, which makes two and two.
    EXPECT_EQ(table.southTileIdCount(15), 2);
    EXPECT_EQ(table.southJokerCount(), 2);
    EXPECT_EQ(table.southFlowersConcealedCount(), 1);
    EXPECT_FALSE(table.isMeldedOnTable() || table.tileDragRequested());
    table.from_wall_to_melded("n", 433);
    table.from_wall_to_discards("e", 12);
    EXPECT_TRUE(table.isMeldedOnTable());
    EXPECT_EQ(table.discardsCount(), 1);
    // Melds are searched, hands are not: 433 lies with north, while 415 is still held by south.
    EXPECT_EQ(fullIds(table.wall.getJokersForRedeem()), QList{433}) << "not the one in the hand";
}

TEST_F(SpaceTest, TheOpenModeTurnsHandsAndWallFaceUp)
{
    draw("s", {15});
    Scheduler::advance(1000);
    for (const bool opened : {true, false}) {
        table.setMode(opened);
        Scheduler::advance(2000);
        // Rounded, because the turn may end a fraction beside 90.
        const auto isFaceUp = [](const GameTile* tile) {
            return qRound(tile->tile3D.position().xRotation) == 90;
        };
        // allTiles() includes the one already drawn into the hand, hence 136 and not 135.
        EXPECT_EQ(countTiles(table.wall.allTiles(), isFaceUp), opened ? 136 : 0);
    }
}

TEST_F(SpaceTest, AMarkThatIsTakenBackReachesNoNewTile)
{
    const TileEffect dragon{41, TileEffect::EffectTypes::EFFECT_1};
    // Set for all and withdrawn for east before any 41 is drawn, so the table must remember both
    // for tiles still to come.
    table.addTileEffect(dragon);
    table.remTileEffect(dragon, "e");
    draw("s", {41});
    draw("e", {41});
    EXPECT_TRUE(seat("s").concealedArray()[0]->tileEffect());
    EXPECT_FALSE(seat("e").concealedArray()[0]->tileEffect());

    // Takes away any request already pending, so that the next take() answers for forcedRender()
    // alone.
    Repaint::take();
    table.forcedRender();
    EXPECT_TRUE(Repaint::take());
}

TEST_F(SpaceTest, TheCentreBlockRisesAndSettlesWithoutTheReadyBars)
{
    table.ready("s");
    table.middle.open(0.5, 0.2);
    // At 150 ms the block has yet to move; at 750 ms it stands at its full height of 60. The ready
    // bar beside it stays down all the while.
    Scheduler::advance(150);
    EXPECT_EQ(table.middle.position.y, 0);
    Scheduler::advance(600);
    EXPECT_EQ(table.middle.position.y, 60);
    EXPECT_EQ(table.readyBars().at("s").position.y, 0);
    table.middle.close();
    Scheduler::advance(1100);
    EXPECT_EQ(table.middle.position.y, 0);
}

TEST_F(SpaceTest, AnInterruptedLookComesBackTheShortWay)
{
    for (const char* direction : {"left", "right"})
        for (double held : {20, 100, 250, 390, 600}) {
            table.rotateTableQView(direction);
            Scheduler::advance(held);
            table.rotateTable(0);
            double farthest = 0;
            for (int frame = 0; frame < 150; ++frame) {
                Scheduler::advance(1000.0 / 60);
                // The remainder maps an angle to -180 to 180, so 350 counts as 10. Going back the
                // long way would pass 180 and exceed the 75.
                farthest = std::max(farthest, std::abs(std::remainder(table.controller->panAngle(), 360)));
            }
            EXPECT_LE(farthest, 75) << direction << ' ' << held;
        }
}

TEST_F(SpaceTest, AResizeDuringATurnEndsAtTheNewFit)
{
    table.setSizeAndPosition(0, 0, 1024, 768);
    const double fitted = table.controller->distance();
    table.setSizeAndPosition(0, 0, 1280, 720);
    // If both sizes had the same distance, the checks below would hold without any new fit.
    ASSERT_NE(table.controller->distance(), fitted);

    table.rotateTable(90);
    Scheduler::advance(200);
    // 200 ms into the turn: its end must use the distance of the new size and still reach 90
    // degrees.
    table.setSizeAndPosition(0, 0, 1024, 768);
    Scheduler::advance(2000);
    EXPECT_NEAR(table.controller->distance(), fitted, 1e-6);
    EXPECT_NEAR(table.controller->panAngle(), 90, 1e-6);

    table.setSizeAndPosition(0, 0, 1280, 720);
    table.rotateTableQView("right");
    Scheduler::advance(1000);
    table.setSizeAndPosition(0, 0, 1024, 768);
    // The resize leaves the distance of the look alone. The new fit takes effect on the way back.
    EXPECT_EQ(table.controller->distance(), -1500) << "a look aside is held";
    table.rotateTable(0);
    Scheduler::advance(1000);
    EXPECT_NEAR(table.controller->distance(), fitted, 1e-6);
}

TEST_F(SpaceTest, AHiddenTableIsNotTurnedByHand)
{
    table.pointerPressed({100, 100}, true);
    // Hiding the table ends the turn that the press has begun, so the move after it finds nothing
    // to turn.
    table.setIsShown(false);
    table.pointerMoved({200, 100});
    EXPECT_EQ(table.controller->panAngle(), 0);
}

TEST_F(SpaceTest, AFingerDoesNotStopAThrownTile)
{
    table.dragNdropEnabled = true;
    draw("s", {11, 12, 13});
    Scheduler::advance(3000);
    GameTile* thrown = seat("s").concealedArray()[1];
    thrown->setPrepareToThrow(true);
    // The tile is still flying, and the check below makes sure that the finger really meets it
    // there.
    Scheduler::advance(60);
    ASSERT_EQ(table.tileAt(onScreen(thrown)), thrown);
    table.pointerPressed(onScreen(thrown));
    table.from_concealed_to_slot("s", 12);
    table.pointerReleased(onScreen(thrown));
    Scheduler::advance(1000);
    EXPECT_EQ(thrown->tile3D.position().xRotation, 90);
    // Flat on the table: the centre is half the depth high, times the scale of the discards. A
    // flight stopped by the finger would end higher or tilted.
    EXPECT_NEAR(thrown->tile3D.position().y, Tile3D::DEPTH * Discards::SCALE / 2, 1e-6);
}

TEST_F(SpaceTest, AClaimedTileFliesOverTheWall)
{
    // The tiles of a meld come at once, or one after the other.
    for (double pause : {0, 20, 60}) {
        table.clearForNewDeal();
        draw("s", {12, 13});
        table.from_wall_to_slot("w", 11);
        Scheduler::advance(1000);
        const GameTile* claimed = table.retrieveDiscardSlotTile(true);
        table.startMeldedGroup("s");
        table.from_slot_to_melded("s", 511);
        for (int id : {12, 13}) {
            // With 0 no time passes between the calls. With 20 and 60 the claimed tile is already
            // flying when the meld grows and its target moves, and it must keep its height over
            // the wall.
            Scheduler::advance(pause);
            table.from_concealed_to_melded("s", id);
        }
        double highest = 0;
        for (int frame = 0; frame < 40; ++frame) {
            Scheduler::advance(1000.0 / 60);
            highest = std::max(highest, claimed->tile3D.position().y);
        }
        EXPECT_GT(highest, 88) << pause;
    }
}

TEST_F(SpaceTest, ATileWithoutAPictureStillArrives)
{
    TexturePack::initTextures();
    draw("s", {11, 47});
    EXPECT_EQ(hand("s"), (QList<int>{11, 47}));
    const TileMesh& unknown = seat("s").concealedArray()[1]->tile3D;
    // 47 has no picture of its own, so it shows the one called "NA"; the draw itself goes through.
    EXPECT_EQ(unknown.faceArea(), TexturePack::fAtlas.part("NA"));
}

TEST_F(SpaceTest, NothingGoesOnAfterTheExit)
{
    TexturePack::initTextures();
    Scheduler::advance(3000);
    table.demoModeTurnOn();
    table.rollDices(2, 5);
    Scheduler::advance(100);
    table.clearOnExit();
    EXPECT_TRUE(table.tilesCounter.visible);
    // Taken with the dice still rolling; any later step of theirs would make the lists differ.
    const QList<MeshData> atExit = table.furniture();
    Scheduler::advance(2500);
    EXPECT_EQ(table.furniture(), atExit) << "the dice lie still";
    EXPECT_EQ(table.controller->panAngle(), 0);
    // Empties the pending request; in the next five seconds nothing may ask for another picture.
    Repaint::take();
    Scheduler::advance(5000);
    EXPECT_FALSE(Repaint::take());
}

TEST_F(SpaceTest, FourFlatKongsLeaveRoomForThePair)
{
    for (int group = 0; group < 4; ++group)
        for (int state : {500, 0, 0, 0})
            table.from_wall_to_melded("s", state + 11 + group, group, true);
    draw("s", {33, 233});
    const TilePosition& drawn = seat("s").concealedArray().last()->tile3D.position();
    const TilePosition& first = seat("s").meldedArray().first()->tile3D.position();
    const TilePosition& last = seat("s").meldedArray().last()->tile3D.position();
    // Lying crosswise, the first tile extends by half its height along x, the last upright one by
    // half its width.
    EXPECT_GT(first.x - Tile3D::HEIGHT * first.scale / 2, drawn.x + Player::TW2);
    EXPECT_NEAR(last.x + Tile3D::WIDTH * last.scale / 2, 350, 2);
}

TEST_F(SpaceTest, ThePlayerSeesTheFacesOfHisFlowersAndOfAConcealedKong)
{
    table.setSizeAndPosition(0, 0, 1136, 640);
    int group = 0;
    // Once the backs are the outer tiles and once the inner ones; the loop below skips those
    // turned back.
    for (const QList<int>& kong : {QList{131, 31, 31, 131}, QList{32, 132, 132, 32}}) {
        for (int fullId : kong)
            table.from_wall_to_melded("s", fullId, group);
        ++group;
    }
    for (int flower : {61, 62})
        table.from_wall_to_melded("s", flower, -1, false, true);
    draw("s", {11, 12, 13, 14, 15, 16, 17});
    Scheduler::advance(3000);
    for (GameTile* tile : seat("s").meldedArray() + seat("s").flowersArray()) {
        if (tile->state() == GTile::STATES::TURNED_BACK) continue;
        const TilePosition& at = tile->tile3D.position();
        // A point well down the face.
        const Point3D face = Rotation::of(at.xRotation, at.yRotation, at.zRotation) *
                             Point3D{0, -Tile3D::HEIGHT / 5, -Tile3D::DEPTH / 2} * at.scale;
        // The ray through this point must meet the tile itself first. If the own hand stood in
        // front of it, another tile would be returned.
        EXPECT_EQ(table.tileAt(table.project(table.container.position + Point3D{at.x, at.y, at.z} + face)),
                  tile)
            << tile->fullId();
    }
}

TEST_F(SpaceTest, TheUpperTileOfTheOwnConcealedKongLiesFaceUp)
{
    for (const auto& [side, id, faces] : {std::tuple("s", 139, 1), {"e", 139, 0}, {"n", 101, 0}}) {
        for (int i = 0; i < 4; ++i)
            table.from_wall_to_melded(side, id, 1);
        Scheduler::advance(2000);
        int facesUp = 0;
        for (const GameTile* tile : seat(side).meldedArray()) {
            const TilePosition& at = tile->tile3D.position();
            // The face points along -z in the tile's own axes, so after the turn a positive y
            // means that it looks up.
            const Point3D face = Rotation::of(at.xRotation, at.yRotation, at.zRotation) * Point3D{0, 0, -1};
            facesUp += face.y > 0;
            // A lower tile has its centre at half its depth and one on top of it at one and a
            // half, so one depth separates the two.
            EXPECT_EQ(tile->isKong, at.y > Tile3D::DEPTH * at.scale) << "the upper one";
            EXPECT_TRUE(face.y <= 0 || tile->isKong);
        }
        EXPECT_EQ(facesUp, faces) << side;
    }
}

TEST_F(SpaceTest, NoFlowerCutsThroughAnythingWhenTheWallIsOpen)
{
    for (const int shape : {TileGeometryType::MOBILE_CLASSIC, TileGeometryType::MOBILE_JAPANESE}) {
        // Set before wallCreate(), so that the new tiles and their places follow this shape.
        TileMesh::geometryType = shape;
        table.wallCreate(18);
        table.wallMoveToTable();
        table.wallSetStartPoint(36);
        for (const char* side : {"s", "w", "n", "e"}) {
            draw(side, {11, 12, 13, 14, 15, 16, 17, 18, 19});
            for (const int flower : {61, 62, 63, 64})
                table.from_wall_to_melded(side, flower, -1, false, true);
        }
        // 18 * 8 = 144 tiles less 36 in the hands and 16 flowers leave 92, enough for the 80 that
        // are opened.
        table.wallOpen(QList<int>(80, 21));
        for (const auto& [viewed, areOpen] : {std::pair("s", false), {"s", true}, {"e", true}}) {
            for (const char* side : {"s", "w", "n", "e"})
                for (int id = 11; areOpen && id <= 19; ++id)
                    table.showTileConcealed(side, id);
            table.playerViewed(viewed, areOpen);
            Scheduler::advance(2000);
            EXPECT_EQ(std::ranges::count_if(table.wall.allTiles(),
                                            [](const GameTile* tile) {
                                                return tile->id() == 21 &&
                                                       tile->tile3D.position().xRotation == 90;
                                            }),
                      80)
                << "the wall lies open";
            // North's flowers change places with his hand: at the smaller z while the hands are
            // closed, no longer so when they lie open.
            EXPECT_EQ(seat("n").flowersArray()[0]->tile3D.position().z <
                          seat("n").concealedArray()[0]->tile3D.position().z,
                      !areOpen)
                << "a closed hand would hide them";
            // Each flower is held against every tile of the set, hands and other flowers included,
            // leaving out only itself.
            for (const char* side : {"s", "w", "n", "e"})
                for (const GameTile* flower : seat(side).flowersArray())
                    for (const GameTile* tile : table.wall.allTiles())
                        EXPECT_FALSE(flower != tile &&
                                     cut(flower->tile3D.position(), tile->tile3D.position()))
                            << shape << ' ' << side << flower->id() << " and "
                            << qPrintable(tile->toString());
        }
    }
}

}
