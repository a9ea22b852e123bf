/*
 * Ties each manager to a refresher row by using its index in m_managers as the list id. Managers
 * are added first, each with its own period, and runUpdating() then turns a due id back into a
 * requestUpdate() call.
 */
#pragma once

#include "session/social/iupdatable.h"
#include "session/social/refresher.h"
#include "settings/sharedinstance.h"

namespace mj {

/// Keeps the lists that belong to the user fresh.
class ManagerUpdater final : public Refresher, public SharedInstance<ManagerUpdater>
{
public:
    static constexpr int CHECK_INTERVAL = 6;

    static ManagerUpdater& instance() { return getInstance(); }
    ManagerUpdater()
        : Refresher({.period = 0, .pause = CHECK_INTERVAL, .patience = 90})
    {
    }

    void addManager(IUpdatable& manager, double periodMs)
    {
        // The size before the append is the new index: 0 for the first manager, 1 for the second.
        const uint list = uint(m_managers.size());
        add(list, periodMs);
        m_managers.append(&manager);
        manager.dispatcher().listen(IUpdatable::MANAGER_UPDATED, this,
                                    [=, this](Event&) { onUpdated(list); });
    }
    void removeAllManagers()
    {
        for (IUpdatable* manager : std::exchange(m_managers, {}))
            manager->dispatcher().unlisten(this);
        // Rows must go with the managers, or their ids would index an empty list.
        removeAll();
    }
    void runUpdating()
    {
        Refresher::runUpdating({}, [this](uint list) { m_managers[list]->requestUpdate(); });
    }

private:
    QList<IUpdatable*> m_managers;
};

}
