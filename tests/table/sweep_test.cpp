/*
 * Plays a deal far enough that tiles lie in hands, discards, slot and wall, and then checks how
 * the table is emptied. wallMoveFromTable() starts the sweep, Scheduler::advance() lets the time
 * pass, and the listener counts each "wallMovedFromTable" in reports. Whatever ends a sweep on a
 * table still in use, a single report has to follow; leaving the game brings none. expectCleared()
 * checks the state that must be reached, and the last test drives TilePhysics alone.
 */
#include "settings/vocabulary/events.h"
#include "support/fakeplatform.h"
#include "table/furniture/tilephysics.h"
#include "table/space/spacemobileflex.h"
#include "table/tablefixture.h"

namespace mj {

/// The end of a deal: tiles in the hands, on the discards and in the wall.
class SweepTest : public TableTest
{
protected:
    // Twenty rounds draw 80 of the 136 tiles. From round 13 on each player also throws what he has
    // just drawn, so the hands stay at 13. Of the 28 thrown tiles 27 reach the discards and the
    // last stays in the slot; 56 are left in the wall.
    SweepTest()
    {
        table.setIsShown(true);
        table.wallCreate(17);
        table.wallMoveToTable();
        table.wallSetStartPoint(0);
        for (int round = 0; round < 20; ++round)
            for (const Name& side : {Player::SOUTH, Player::EAST, Player::NORTH, Player::WEST}) {
                table.from_wall_to_concealed(side, 11 + round % 9);
                if (round < 13) continue;
                // The slot is emptied before the next throw fills it.
                if (const GameTile* slot = table.retrieveDiscardSlotTile(true))
                    table.from_slot_to_discards(slot->fullId());
                table.from_concealed_to_slot(side, 11 + round % 9);
            }
        Scheduler::advance(3000);
        table.listen<ActionEvent>(ActionEvent::ACTION, &table, [this](ActionEvent& event) {
            if (event.action() == "wallMovedFromTable") ++reports;
        });
    }

    int tilesAbove() const
    {
        return countTiles(table.wall.allTiles(),
                          [](const GameTile* tile) { return tile->tile3D.position().y > 0; });
    }
    /// Until the report, 20 s at most.
    double sweepMs()
    {
        const double start = Scheduler::now();
        table.wallMoveFromTable();
        while (!reports && Scheduler::now() - start < 20000)
            Scheduler::advance(Scheduler::FrameMs);
        return Scheduler::now() - start;
    }
    void expectCleared()
    {
        EXPECT_EQ(tilesAbove(), 0);
        // Waits long enough for a belated second report to be counted.
        Scheduler::advance(20000);
        EXPECT_EQ(reports, 1);
        EXPECT_EQ(table.middle.position.y, 0);
        EXPECT_EQ(table.tilesCounter.position.y, 0);
        EXPECT_FALSE(table.wallIsShown());
    }

    SpaceMobileFlex table;
    int reports = 0;
};

TEST_F(SweepTest, AllTilesFallThroughTheOpening)
{
    ASSERT_EQ(tilesAbove(), 136);
    table.wallMoveFromTable();
    // A second order during the sweep must not lead to a second report.
    table.wallMoveFromTable();
    QSet<const GameTile*> fallen;
    int beside = 0;
    int frames = 0;
    for (; tilesAbove() && frames < 180; ++frames) {
        Scheduler::advance(Scheduler::FrameMs);
        for (const GameTile* tile : table.wall.allTiles()) {
            const TilePosition& at = tile->tile3D.position();
            // Below the board.
            if (at.y > -25 || fallen.contains(tile)) continue;
            fallen << tile;
            // Adds 1 for a tile outside the square opening: the larger of the two distances
            // decides.
            beside += std::max(std::abs(at.x), std::abs(at.z)) > TableANE::Opening;
            EXPECT_GT(table.middle.position.y, SeatSizes::TH) << "through the closed block";
        }
    }
    EXPECT_LT(frames, 180);
    // Not all 136, as the loop ends when no tile is above 0, and those still between 0 and -25
    // have not been noted.
    EXPECT_GT(fallen.size(), 100);
    // A few are knocked aside under the board within one frame.
    EXPECT_LT(beside, 10);
    EXPECT_EQ(reports, 0);
    Scheduler::advance(1100);
    expectCleared();
}

TEST_F(SweepTest, EveryEndIsReportedOnce)
{
    expectCaught("a tile is nowhere");
    // NaN compares false with everything, so tilesAbove() does not count this tile, and no waiting
    // for it to fall could end.
    const auto breakTile = [this] {
        table.wall.allTiles()[5]->tile3D.setPosition({.x = std::numeric_limits<double>::quiet_NaN()});
    };
    // Each case has its own expected duration. Removing the wall comes last because the reset
    // after a case does not call wallCreate().
    const struct {
        const char* name;
        std::function<void()> prepare;
        double seconds;
    } cases[] = {
        {"a tile that is nowhere", breakTile, 0.4},
        {"a device without sweeps", [this] { device.version = "IOS 16"; }, 7.4},
        {"a table that nobody sees", [this] { table.setIsShown(false); }, 11},
        {"no tiles", [this] { table.wall.remove(); }, 1},
    };
    for (const auto& [name, prepare, seconds] : cases) {
        SCOPED_TRACE(name);
        reports = 0;
        prepare();
        EXPECT_NEAR(sweepMs() / 1000, seconds, 0.05);
        expectCleared();
        device.version = "AND 13";
        table.setIsShown(true);
        table.wallMoveToTable();
        Scheduler::advance(3000);
    }
}

TEST_F(SweepTest, ANewWallEndsTheSweep)
{
    table.wallMoveFromTable();
    Scheduler::advance(700);
    table.wallMoveToTable();
    // The report comes within the call, 700 ms into the sweep, and the 12 s that follow must not
    // add another.
    EXPECT_EQ(reports, 1) << "somebody waits for it";
    Scheduler::advance(12000);
    EXPECT_EQ(tilesAbove(), 136);
    EXPECT_EQ(reports, 1);
    EXPECT_EQ(table.middle.position.y, 0);

    table.wallMoveFromTable();
    Scheduler::advance(700);
    table.clearOnExit();
    Scheduler::advance(12000);
    // Still the one from the first sweep: the second was cut off by clearOnExit() and stays
    // silent.
    EXPECT_EQ(reports, 1) << "the game was left";
    EXPECT_EQ(table.middle.position.y, 0);
}

TEST_F(SweepTest, NoFingerHoldsATileBack)
{
    table.dragNdropEnabled = true;
    table.setSizeAndPosition(0, 0, 1280, 720);
    table.setTablePositionActive(TablePosition::ZoomX0);
    Scheduler::advance(4000);
    const GameTile* held = table.getPlayerBySide("s")->concealedArray()[6];
    const TilePosition& at = held->tile3D.position();
    const QPointF finger = table.project({at.x, at.y + table.container.position.y, at.z});
    table.pointerPressed(finger);
    table.pointerMoved(finger + QPointF(50, 0));
    ASSERT_TRUE(held->isDragging());
    table.wallMoveFromTable();
    // The finger is still down, and its next move must not seize the tile again.
    table.pointerMoved(finger + QPointF(100, 0));
    EXPECT_FALSE(held->isDragging());
    // Now and then one tile takes longer than the others.
    sweepMs();
    expectCleared();
}

TEST_F(SweepTest, BarsShoveInWhatThePullLeaves)
{
    // Stepped by hand, without the table's sweep or its clock, so that the pull and the bars can
    // be told apart.
    TilePhysics physics(table.wall.allTiles());
    for (int i = 0; i < 60; ++i)
        physics.step();
    EXPECT_GT(tilesAbove(), 130) << "they lie on the table";
    physics.shove();
    for (int i = 0; i < 180; ++i)
        physics.step();
    // One may be squeezed past a bar; the pull gets it.
    EXPECT_LT(tilesAbove(), 4);
}

}
