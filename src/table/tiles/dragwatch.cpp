/*
 * Keeps tiles with the time they were added and looks through them every 2.5 seconds while there
 * are any.
 */
#include "table/tiles/dragwatch.h"

namespace mj {

static constexpr double CheckMs = 2500;
static constexpr qint64 OutdatedMs = 10000;

void DragWatch::add(GameTile* tile)
{
    remove(tile);
    m_entries << Entry{tile, Scheduler::now()};
    check();
}

void DragWatch::remove(GameTile* tile)
{
    m_entries.removeIf([&](const Entry& entry) { return entry.tile == tile; });
}

void DragWatch::check()
{
    Scheduler::cancel(std::exchange(m_next, 0));
    m_entries.removeIf([](const Entry& entry) { return !entry.tile; });
    if (m_entries.isEmpty()) return;
    m_next = Scheduler::after(m_owner, CheckMs, [this] { check(); });
    // A report may change the list, so a copy is walked; a reported tile stays on until it is
    // removed.
    for (const Entry& entry : QList(m_entries))
        if (entry.tile && qRound64(Scheduler::now() - entry.since) > OutdatedMs) m_report(entry.tile);
}

}
