#pragma once

#include "base/scheduler.h"

namespace mj {

class SpaceMobileFlex;
class TilePhysics;

/// Takes the tiles of a deal off the table. The centre block rises, and they fall through the opening under
/// it; where that does not work, they vanish. Either way it tells its end.
class TileCollecting : public QObject
{
    Q_OBJECT
public:
    TileCollecting(SpaceMobileFlex& table, std::function<void()> onEnd);
    ~TileCollecting() override;

    bool isRunning() const { return m_isRunning; }
    /// One that runs goes on.
    void start();
    /// For a new wall that does not wait.
    void endNow();
    /// The same, but nobody is told.
    void stop();

private:
    void sweep();
    void frame();
    void arrangeHiddenTiles();
    void vanish();
    void stopPhysics();

    SpaceMobileFlex& m_table;
    const std::function<void()> m_onEnd;
    bool m_isRunning = false;
    /// Lives as long as tiles fall.
    std::unique_ptr<TilePhysics> m_physics;
    Scheduler::Id m_frames = 0;
    /// The latest end of the sweep; 0 after it.
    Scheduler::Id m_limit = 0;
};

}
