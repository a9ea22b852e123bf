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
    /// Does nothing while a sweep is running.
    void start();
    /// Ends the sweep at once and reports its end, for a new wall that cannot wait.
    void endNow();
    /// Ends the sweep at once without reporting it.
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
    /// The call that ends a sweep which takes too long; 0 when none is pending.
    Scheduler::Id m_limit = 0;
};

}
