#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"
#include "base/scheduler.h"
#include "settings/sharedinstance.h"

#include <optional>

namespace mj {

/// Keeps the list of online players fresh: asks for it by an ActionEvent on itself.
class OnlinePlayersManagerUpdater final : public EventDispatcher,
                                          public SharedInstance<OnlinePlayersManagerUpdater>
{
public:
    static constexpr Name UPDATE_REQUEST{u"OnlinePlayersManagerUpdater_UpdateRequest"};
    static constexpr double UPDATE_INTERVAL = 20000;
    static constexpr int CHECK_INTERVAL = 6;

    static OnlinePlayersManagerUpdater& instance() { return getInstance(); }
    OnlinePlayersManagerUpdater();

    void runUpdating() { check(); }
    void stopUpdating() { Scheduler::cancel(std::exchange(m_nextCheck, 0)); }

private:
    void check();

    std::optional<double> m_lastUpdated;
    Scheduler::Id m_nextCheck = 0;
};

}
