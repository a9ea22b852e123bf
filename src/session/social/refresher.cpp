/*
 * Asks for one list at a time, the row with the smallest dueAt first. An answer, a failure or the
 * end of the patience leads back to askNext(), which owns the only timer.
 */
#include "session/social/refresher.h"

#include <algorithm>

namespace mj {

void Refresher::runUpdating(const Lists& lists, Call call)
{
    // Known rows keep their due times over a restart.
    for (const uint list : lists)
        if (!find(list)) add(list, m_pace.period);
    m_call = std::move(call);
    askNext();
}

void Refresher::stopUpdating()
{
    m_call = {};
    Scheduler::cancel(m_nextCheck);
    // Its answer was not received, so it is due at once in the next run.
    if (Row* row = m_awaited ? find(*m_awaited) : nullptr) row->dueAt = 0;
    m_awaited.reset();
}

void Refresher::hurry(uint list)
{
    Row* row = find(list);
    if (!row || !m_call || m_awaited == list) return;
    // Sorts before the 0 of lists that have never come.
    row->dueAt = -1;
    askNext();
}

void Refresher::onUpdated(uint list)
{
    if (Row* row = find(list)) row->dueAt = Scheduler::now() + row->period;
    // While another list is awaited, only the due time changes.
    if (m_call && m_awaited.value_or(list) == list) askNext();
}

void Refresher::onFailed(uint list)
{
    if (m_call && m_awaited == list) askNext();
}

void Refresher::rest(uint list, double ms)
{
    if (Row* row = find(list)) row->dueAt = std::max(row->dueAt, Scheduler::now() + ms);
}

Refresher::Row* Refresher::find(uint list)
{
    const auto found = std::ranges::find(m_rows, list, &Row::list);
    return found == m_rows.end() ? nullptr : &*found;
}

void Refresher::askNext()
{
    const bool hasAsked = std::exchange(m_awaited, {}).has_value();
    const auto next = std::ranges::min_element(m_rows, {}, &Row::dueAt);
    const bool isDue = next != m_rows.end() && next->dueAt <= Scheduler::now();
    const double wait = 1000 * (isDue ? m_pace.patience : m_pace.pause);
    Scheduler::cancel(m_nextCheck);
    m_nextCheck = Scheduler::after(this, wait, [this] { askNext(); });
    if (!isDue) {
        // Only at the end of a round, not at every idle check.
        if (hasAsked) allFresh();
        return;
    }
    // Puts an unanswered list behind the others that are due; set before the call, which may bring
    // the answer at once.
    next->dueAt = Scheduler::now() + wait;
    m_awaited = next->list;
    m_call(next->list);
}

}
