#pragma once

#include "base/scheduler.h"
#include "session/social/iupdatable.h"
#include "settings/sharedinstance.h"

#include <optional>

namespace mj {

/// Keeps lists fresh, one after the other: while one is asked for, the others wait.
class ManagerUpdater final : public EventDispatcher, public SharedInstance<ManagerUpdater>
{
public:
    /// How often it looks what is due, in seconds.
    static constexpr int CHECK_INTERVAL = 6;
    /// After so many seconds without an answer a list is asked for again.
    static constexpr int GiveUpAfter = 90;

    static ManagerUpdater& instance() { return getInstance(); }

    void addManager(IUpdatable& manager, double periodMs);
    void removeAllManagers();
    void runUpdating() { check(false); }
    void stopUpdating();

private:
    struct UManager {
        IUpdatable* manager;
        double period_ms;
        std::optional<double> lastUpdated;
    };

    /// A forced check gives up the list that is being waited for.
    void check(bool forced);
    UManager* due();
    void checkIn(double seconds, bool forced);
    void onUpdated(const IUpdatable& manager);

    QList<UManager> m_managers;
    bool m_wait4timeout = false;
    Scheduler::Id m_nextCheck = 0;
};

}
