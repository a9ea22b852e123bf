#include "session/social/refresher.h"

#include <algorithm>

namespace mj {

void Refresher::runUpdating(const Lists& lists, Call call)
{
    for (const uint list : lists)
        if (!find(list)) add(list, m_pace.period);
    m_call = std::move(call);
    check();
}

void Refresher::stopUpdating()
{
    m_call = {};
    Scheduler::cancel(m_nextCheck);
}

void Refresher::onUpdated(uint list)
{
    if (Row* row = find(list)) row->dueAt = Scheduler::now() + row->period;
    if (m_call) check();
}

Refresher::Row* Refresher::find(uint list)
{
    const auto found = std::ranges::find(m_rows, list, &Row::list);
    return found == m_rows.end() ? nullptr : &*found;
}

void Refresher::check()
{
    const auto next = std::ranges::min_element(m_rows, {}, &Row::dueAt);
    const bool isDue = next != m_rows.end() && (!next->dueAt || next->dueAt < Scheduler::now());
    Scheduler::cancel(m_nextCheck);
    m_nextCheck =
        Scheduler::after(this, 1000 * (isDue ? m_pace.patience : m_pace.pause), [this] { check(); });

    const bool wasUpdating = std::exchange(m_updating, isDue);
    if (isDue)
        m_call(next->list);
    else if (wasUpdating)
        allFresh();
}

}
