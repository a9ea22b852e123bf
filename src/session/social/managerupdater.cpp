/*
 * Polls a set of managers one at a time. A check picks one that has never updated or whose data is
 * older than its own period, asks it for an update and then waits for its MANAGER_UPDATED event.
 * That event, or the longer timeout if it doesn't come, forces the next check. Every path goes
 * through the single timer in m_nextCheck.
 */
#include "session/social/managerupdater.h"

#include <algorithm>

namespace mj {

void ManagerUpdater::addManager(IUpdatable& manager, double periodMs)
{
    m_managers.append({&manager, periodMs, {}});
    manager.dispatcher().listen(IUpdatable::MANAGER_UPDATED, this,
                                [this, &manager](Event&) { onUpdated(manager); });
}

void ManagerUpdater::removeAllManagers()
{
    for (const UManager& entry : m_managers)
        entry.manager->dispatcher().unlisten(this);
    m_managers.clear();
}

void ManagerUpdater::stopUpdating()
{
    Scheduler::cancel(std::exchange(m_nextCheck, 0));
    m_wait4timeout = false;
}

void ManagerUpdater::checkIn(double seconds, bool forced)
{
    Scheduler::cancel(m_nextCheck);
    m_nextCheck = Scheduler::after(this, seconds * 1000, [=, this] { check(forced); });
}

ManagerUpdater::UManager* ManagerUpdater::due()
{
    const auto first = [this](auto matches) {
        const auto found = std::find_if(m_managers.begin(), m_managers.end(), matches);
        return found == m_managers.end() ? nullptr : &*found;
    };
    const double now = Scheduler::now();
    // Managers that have never updated go before stale ones, in the order of adding.
    if (UManager* never = first([](const UManager& entry) { return !entry.lastUpdated; })) return never;
    return first([=](const UManager& entry) { return now - *entry.lastUpdated > entry.period_ms; });
}

void ManagerUpdater::check(bool forced)
{
    if (!forced && m_wait4timeout) return;
    UManager* list = due();
    m_wait4timeout = list;
    checkIn(list ? GiveUpAfter : CHECK_INTERVAL, list);
    // Comes after the timer is set: an answer inside this call re-enters check(), and its newer
    // timer must be the one that stays.
    if (list) list->manager->requestUpdate();
}

void ManagerUpdater::onUpdated(const IUpdatable& manager)
{
    for (UManager& entry : m_managers)
        if (entry.manager == &manager) entry.lastUpdated = Scheduler::now();
    // Forced, because the flag from the request is still set.
    check(true);
}

}
