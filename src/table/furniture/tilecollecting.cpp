/*
 * Clears the tiles of a deal off the table and then calls m_onEnd. start() chooses between a
 * physics sweep and vanish(), which also takes over when the sweep fails. During a sweep frame()
 * runs until no tile is above the table or the time limit is reached; then arrangeHiddenTiles()
 * closes the table in timed steps. Both ways lead to endNow(), while stop() ends without a report.
 */
#include "table/furniture/tilecollecting.h"

#include "base/log.h"
#include "settings/device/mobilecore.h"
#include "table/furniture/tilephysics.h"
#include "table/space/spacemobileflex.h"

namespace mj {

/// Without a sweep the tiles of a deal stay this long for all to see.
static constexpr double LastLookMs = 7000;
static constexpr double VanishedMs = 400;
/// Most sweeps are over after one second.
static constexpr double ShoveMs = 3000;
/// A tile that hangs somewhere must not hold up the game.
static constexpr double LongestSweepMs = 10000;

TileCollecting::TileCollecting(SpaceMobileFlex& table, std::function<void()> onEnd)
    : m_table(table)
    , m_onEnd(std::move(onEnd))
{
}

TileCollecting::~TileCollecting() = default;

void TileCollecting::start()
{
    if (std::exchange(m_isRunning, true)) return;
    if (MobileCore::os() == "IOS")
        Scheduler::after(this, LastLookMs, [this] { vanish(); });
    else if (!guarded("TileCollecting", "start", [this] { sweep(); }))
        vanish();
}

void TileCollecting::sweep()
{
    const TileRow& tiles = m_table.wall.allTiles();
    // The physics sets the tiles' positions at every step, and a tween still running would move
    // them against it.
    for (GameTile* tile : tiles)
        tile->tile3D.stopAllTweens();
    m_physics = std::make_unique<TilePhysics>(tiles);
    m_table.wallOpenTable();
    m_frames = Scheduler::everyFrame(this, [this] {
        if (!guarded("TileCollecting", "frame", [this] { frame(); })) vanish();
    });
    Scheduler::after(this, ShoveMs, [this] {
        // If the last tile fell after 2500 ms, the physics is gone at 2800 ms, but this call still
        // comes at 3000.
        if (m_physics) m_physics->shove();
    });
    m_limit = Scheduler::after(this, LongestSweepMs, [this] { arrangeHiddenTiles(); });
}

void TileCollecting::frame()
{
    // Until then they would fall through the centre block.
    const bool isOpen = m_table.middle.position.y > SeatSizes::TH || !m_limit;
    // A limit of 0 means that the table is closing. The tiles then go on falling until
    // stopPhysics(), however low the block already is.
    if (m_table.isShown() && isOpen) m_physics->step();
    // Testing the limit also keeps the closing from being started again in each later frame.
    if (m_limit && !m_physics->pull()) arrangeHiddenTiles();
}

void TileCollecting::arrangeHiddenTiles()
{
    Scheduler::cancel(std::exchange(m_limit, 0));
    m_table.wallCloseTable(0.7, 0.2);
    // The physics has to stop before the tiles are moved away, or its next step would put them
    // back where they were falling.
    Scheduler::after(this, 300, [this] { stopPhysics(); });
    Scheduler::after(this, 800, [this] { m_table.wall.moveFromTableFast(); });
    Scheduler::after(this, 1000, [this] { endNow(); });
}

void TileCollecting::vanish()
{
    // Comes first: it drops the calls of a failed sweep, and after the new call below it would
    // cancel that one too.
    Scheduler::cancelAll(this);
    stopPhysics();
    m_table.wallCloseTable(0.7, 0.2);
    Scheduler::after(this, VanishedMs, [this] { endNow(); });
    m_table.wall.moveFromTableFast();
}

void TileCollecting::endNow()
{
    if (!m_isRunning) return;
    // The flag is cleared before the report, so that m_onEnd can start the next run.
    stop();
    m_onEnd();
}

void TileCollecting::stop()
{
    m_isRunning = false;
    Scheduler::cancelAll(this);
    stopPhysics();
    m_table.wallCloseTable(0.5, 0);
}

void TileCollecting::stopPhysics()
{
    Scheduler::cancel(std::exchange(m_frames, 0));
    m_physics.reset();
}

}
