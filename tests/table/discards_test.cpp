/*
 * Checks where discards come to lie, in separate rows for each seat and in common rows or rings,
 * and how they are claimed, lifted and kept apart. Two templates replace the random() of an area:
 * one with a fixed value for exact places, one with a value that pushes neighbours together. Tiles
 * get their side and id first, go in through addTile(), and need Scheduler::advance() before their
 * positions are read. Areas remember their tiles, so tests with several deals clear them in
 * between.
 */
#include "settings/config/coresettings.h"
#include "table/cuts.h"
#include "table/discards/discardscommon.h"
#include "table/discards/discardsseparate.h"
#include "table/space/point3d.h"
#include "table/tablefixture.h"

#include <QPolygonF>

namespace mj {

/// Throws each tile exactly where it belongs.
template <class Area>
struct Exact : Area {
    // Returned for whatever range is asked; a test sets another value to get a known deviation.
    double scatter = 0;
    double random(double) const override { return scatter; }
};

/// Throws each tile toward one of its neighbours, however often.
template <class Area>
struct Stubborn : Area {
    double reach = 0;
    int placed = 0;
    TilePosition placeOf(const GameTile* tile) override
    {
        // Counted before the place is sought, so every try for one tile gets the same value and
        // the next tile leans the other way. With a reach of 0.8 and a range of 10 that is 4, then
        // -4.
        ++placed;
        return Area::placeOf(tile);
    }
    double random(double range) const override { return (placed % 2 ? 0.5 : -0.5) * reach * range; }
};

class DiscardsTest : public TableTest
{
protected:
    GameTile* discard(Discards& area, int fullId, const QString& side = "s", int subType = 0)
    {
        // Without "this" the name would mean the new variable itself.
        GameTile* tile = this->tile(fullId);
        tile->side = side;
        tile->changeId(fullId, subType);
        area.addTile(tile);
        return tile;
    }
    // The height isn't compared, as lifted or stacked tiles differ in it.
    static void expectAt(const TilePosition& at, double x, double z, double yaw, const char* what)
    {
        EXPECT_NEAR(at.x, x, 1e-3) << what;
        EXPECT_NEAR(at.z, z, 1e-3) << what;
        EXPECT_NEAR(at.yRotation, yaw, 1e-3) << what;
    }
};

TEST_F(DiscardsTest, EachSeatHasRowsOfSix)
{
    Exact<DiscardsSeparate> area;
    // One place turned by quarters around the middle: south's (-74.82, -118.975) becomes west's
    // (-118.975, 74.82).
    const std::tuple<const char*, double, double, double> firsts[] = {{"s", -74.82, -118.975, 0},
                                                                      {"w", -118.975, 74.82, 90},
                                                                      {"n", 74.82, 118.975, 180},
                                                                      {"e", 118.975, -74.82, -90}};
    for (const auto& [side, x, z, yaw] : firsts)
        expectAt(area.getTilePositionByIndex(side, 0), x, z, yaw, side);

    QList<GameTile*> tiles;
    // The eighth tile has another id and is expected to lie sideways.
    for (int i = 0; i < 14; ++i)
        tiles << discard(area, i == 7 ? 515 : 15);
    discard(area, 16, "w");
    Scheduler::advance(1000);
    const double column = 31.74, row = 39.33, sideways = 39.33;
    const auto expectTile = [&](int i, double along, double away, double yaw) {
        expectAt(tiles[i]->tile3D.position(), -74.82 + along, -118.975 - away, yaw,
                 QByteArray::number(i).constData());
    };
    expectTile(5, 5 * column, 0, 0);
    expectTile(6, 0, row, 0);
    // A sideways tile is longer by 5.5 * 1.38 = 7.59. Its middle moves by half of that, and the
    // next tile starts from the full 39.33 instead of 31.74.
    expectTile(7, column + 5.5 * 1.38 / 2, row, -90);
    expectTile(8, column + sideways, row, 0);
    expectTile(13, column, 2 * row, 0);
    // Half of the scaled depth, so the tile rests on the table.
    EXPECT_NEAR(tiles[13]->tile3D.position().y, 7.59, 1e-9);
    EXPECT_EQ(area.getNextTileIndex("w"), 1);
}

TEST_F(DiscardsTest, CommonRowsLeaveTheCentreFree)
{
    CoreSettings::GAME.randomDiscardsCommon = false;
    Exact<DiscardsCommon> area;
    // Three rows of 14 take the indices 0 to 41. The next five have 8 places each, columns 0 to 3
    // and 10 to 13, up to index 81. From 82 on the rows are full again, so 96 begins row 9.
    const std::tuple<int, int, int> cases[] = {{0, 0, 0},  {41, 13, 2}, {42, 0, 3}, {45, 3, 3}, {46, 10, 3},
                                               {50, 0, 4}, {81, 13, 7}, {82, 0, 8}, {96, 0, 9}};
    for (const auto& [index, column, row] : cases)
        expectAt(area.getTilePositionByIndex("n", index), -189.25 + column * 29.9, 189.25 - row * 37.05, 0,
                 QByteArray::number(index).constData());
}

TEST_F(DiscardsTest, TheRingsFillFromEachSeatsSide)
{
    Exact<DiscardsCommon> area;
    // The first ring has its slots four apart from seat to seat, each seat starting at the middle
    // of its side.
    const std::tuple<const char*, int, double, double> firsts[] = {
        {"s", 12, 0, -110}, {"n", 4, 0, 110}, {"w", 8, -110, 0}, {"e", 0, 110, 0}};
    for (const auto& [side, slot, x, z] : firsts) {
        EXPECT_EQ(area.getNextTileIndex(side), slot);
        expectAt(area.getTilePositionByIndex(side, slot), x, z, 0, side);
    }
    // The ring is a rounded square with x^4 + z^4 = 110^4, which gives 92.5 for both at the
    // corner; a circle would come in to 77.8.
    const double corner = 110 / std::pow(2, 0.25);
    expectAt(area.getTilePositionByIndex("s", 10), -corner, -corner, -225,
             "turned, so as to leave the centre free");

    // The deviation moves the first choice from slot 0 to 1. Then come 2 and 0, one step away, and
    // 3; the slot beyond 0 is passed over for 4.
    area.scatter = 1;
    QList<int> slots;
    for (int i = 0; i < 5; ++i)
        slots << discard(area, 15, "e")->inHandIndex();
    EXPECT_EQ(slots, (QList<int>{1, 2, 0, 3, 4})) << "nearest first, not across the first slot";
    area.retrieveLastTile();
    EXPECT_EQ(area.getNextTileIndex("e"), 4) << "a claimed tile leaves its slot";
}

TEST_F(DiscardsTest, TheOuterRingLeavesAGapAtTheBreakOfTheWall)
{
    Exact<DiscardsCommon> area;
    area.setWallStart(17, 17);
    const QList<QString> sides{"s", "e", "n", "w"};
    QSet<int> used;
    // The count is a total, so each call goes on from the tiles already there.
    const auto fill = [&](int count) {
        while (area.count() < count)
            used << discard(area, 15, sides[area.count() % 4])->inHandIndex();
    };
    const auto freeOf = [&](int from, int to) {
        QList<int> free;
        for (int slot = from; slot < to; ++slot)
            if (!used.contains(slot)) free << slot;
        return free;
    };
    fill(68);
    EXPECT_TRUE(freeOf(0, 68).isEmpty());
    // The outer ring has 36 slots, 68 to 103. With 24 taken, ten of the free ones must be 86 to
    // 95.
    fill(68 + 24);
    for (int slot = 86; slot < 96; ++slot)
        EXPECT_FALSE(used.contains(slot)) << slot;
    // The gap is used last and shrinks: 32 of 36 leave four slots.
    fill(68 + 32);
    EXPECT_EQ(freeOf(68, 104), (QList<int>{86, 87, 88, 89}));
}

TEST_F(DiscardsTest, NoTileCutsThroughAnother)
{
    const auto outline = [](const GameTile* tile) {
        const TilePosition& at = tile->tile3D.position();
        QPolygonF corners;
        // In order around the tile, or the polygon would cross itself.
        for (const auto& [x, y] : {std::pair(-1, -1), {1, -1}, {1, 1}, {-1, 1}}) {
            const Point3D corner = Rotation::of(at.xRotation, at.yRotation, at.zRotation) *
                                   Point3D{x * Tile3D::WIDTH / 2, y * Tile3D::HEIGHT / 2, 0} * at.scale;
            corners << QPointF(at.x + corner.x, at.z + corner.z);
        }
        return corners;
    };
    const QPolygonF CentreBlock(QRectF(-79.8, -79.8, 159.6, 159.6));
    // The scatter is random here, hence twenty deals. At 20 ms from throw to throw the earlier
    // tiles may still be moving when a place is sought.
    const auto expectApart = [&](Discards& area, int count) {
        for (int deal = 0; deal < 20; ++deal) {
            for (int i = 0; i < count; ++i) {
                discard(area, 15, QList<QString>{"s", "e", "n", "w"}[i % 4]);
                Scheduler::advance(20);
            }
            Scheduler::advance(1000);
            int cuts = 0;
            const TileRow& tiles = area.tilesArray();
            for (int i = 0; i < tiles.size(); ++i)
                for (int k = 0; k < i; ++k) {
                    // The thinner side of the shared piece counts, so edges that merely touch, 30
                    // long but 0.05 wide, are no cut.
                    const QRectF shared = outline(tiles[i]).intersected(outline(tiles[k])).boundingRect();
                    cuts += std::min(shared.width(), shared.height()) > 0.1;
                }
            for (const GameTile* tile : tiles)
                cuts += !outline(tile).intersected(CentreBlock).isEmpty();
            EXPECT_EQ(cuts, 0) << qPrintable(area.type) << " in deal " << deal;
            area.clearForNewDeal();
        }
    };
    DiscardsCommon rings;
    expectApart(rings, 90);
    DiscardsSeparate rows;
    expectApart(rows, 84);
}

TEST_F(DiscardsTest, ATileThatWouldAlwaysFallOnAnotherIsLaidDownNeatly)
{
    const auto expectApart = [&](auto& area, int count) {
        // The sum of the steps stays just below 1, so the last round runs with almost the full
        // reach.
        for (area.reach = 0.1; area.reach < 1; area.reach += 0.1) {
            // Each seat throws a quarter of the tiles in one go, which sets a seat's own
            // neighbours against each other.
            for (int i = 0; i < count; ++i)
                discard(area, 15, QList<QString>{"s", "e", "n", "w"}[i * 4 / count]);
            Scheduler::advance(1000);
            const TileRow& tiles = area.tilesArray();
            int cuts = 0;
            for (int i = 0; i < tiles.size(); ++i)
                for (int k = 0; k < i; ++k)
                    cuts += cut(tiles[i]->tile3D.position(), tiles[k]->tile3D.position());
            EXPECT_EQ(cuts, 0) << qPrintable(area.type) << " with a reach of " << area.reach;
            area.clearForNewDeal();
        }
    };
    Stubborn<DiscardsCommon> rings;
    expectApart(rings, 100);
    Stubborn<DiscardsSeparate> rows;
    expectApart(rows, 80);
}

TEST_F(DiscardsTest, TheSlotTileIsClaimedOrStays)
{
    Exact<DiscardsSeparate> area;
    int updates = 0;
    area.listen<ActionEvent>(ActionEvent::ACTION, &area, [&](ActionEvent& event) {
        EXPECT_EQ(event.action(), "slotTileUpdated");
        ++updates;
    });
    CoreSettings::GAME.effTileTimer = false;
    GameTile* left = discard(area, 415, "s", GTile::SUBTYPE::SLOT);
    Scheduler::advance(400);
    EXPECT_EQ(updates, 1);
    // A tile in the slot lies 5 to the right of its later place and 5 nearer to its player.
    expectAt(left->tile3D.position(), -74.82 + 5, -118.975 - 5, 0, "aside");
    EXPECT_TRUE(area.clearSlotTile());
    EXPECT_FALSE(area.clearSlotTile());
    Scheduler::advance(400);
    expectAt(left->tile3D.position(), -74.82, -118.975, 0, "back in its row");

    GameTile* claimed = discard(area, 16, "n", GTile::SUBTYPE::SLOT);
    // The list shows 81 for the tile made with id 415.
    EXPECT_EQ(area.getTileIdsList(), (QList<int>{81, 16}));
    // With true it only looks: the count stays 2. The next call takes the tile out and makes it a
    // normal one.
    EXPECT_EQ(area.retrieveSlotTile(true), claimed);
    EXPECT_EQ(area.count(), 2);
    EXPECT_EQ(area.retrieveSlotTile(), claimed);
    EXPECT_EQ(claimed->subType(), GTile::SUBTYPE::NORMAL);
    EXPECT_EQ(area.retrieveSlotTile(), nullptr);
    EXPECT_EQ(area.retrieveLastTile(), left);
    EXPECT_EQ(area.retrieveLastTile(), nullptr);
    Scheduler::advance(400);
    // The second tile was claimed before it arrived, and neither that nor clearing the slot sends
    // an update.
    EXPECT_EQ(updates, 1);
}

TEST_F(DiscardsTest, AThrownTileStaysWhereThePlayerPutIt)
{
    Exact<DiscardsCommon> area;
    PlayerLayout::discards = &area;
    PlayerLayout seat(Player::SOUTH);
    deal(seat, {15, 16});
    GameTile* tile = seat.concealedArray()[0];
    area.scatter = 2;
    tile->setPrepareToThrow(true);
    Scheduler::advance(500);
    const TilePosition thrown = tile->tile3D.position();
    // A place sought anew would now differ, so the unmoved tile proves that the first one was
    // kept. Slot 14 is south's 12 plus the earlier deviation of 2.
    area.scatter = -1;
    // The tile leaves the hand before the area takes it over.
    seat.retrieveCTileByUid(tile->uID);
    area.addTile(tile);
    Scheduler::advance(500);
    EXPECT_EQ(tile->inHandIndex(), 14);
    EXPECT_FALSE(tile->prepareToThrow());
    expectAt(tile->tile3D.position(), thrown.x, thrown.z, thrown.yRotation, "unmoved");
}

TEST_F(DiscardsTest, LiftsTilesOfOneId)
{
    Exact<DiscardsSeparate> area;
    const QList<GameTile*> tiles{discard(area, 15), discard(area, 16), discard(area, 15)};
    const auto heights = [&] {
        Scheduler::advance(400);
        QList<bool> lifted;
        // Lying tiles rest at 7.59, far below this mark.
        for (const GameTile* tile : tiles)
            lifted << (tile->tile3D.position().y > 20);
        return lifted;
    };
    area.highlightTileById(15);
    EXPECT_EQ(heights(), (QList<bool>{true, false, true}));
    // A new id also lets the tiles of the former one down.
    area.highlightTileById(16);
    EXPECT_EQ(heights(), (QList<bool>{false, true, false}));
}

}
