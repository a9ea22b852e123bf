/*
 * Works out the messages' ages from their write times, taking the smallest difference seen between
 * the clocks as their offset.
 */
#include "session/game/newsage.h"

#include "base/clock.h"
#include "base/scheduler.h"
#include "remote/remotechannel.h"

namespace mj {

void NewsAge::hear(const ModelList<GameMessageModel>& news)
{
    const double now = Scheduler::now();
    // The first answer has a gap of 0, so its messages all count as new.
    const double gapMs = now - std::exchange(m_lastAsked, now - RemoteChannel::pollMs()).value_or(now);
    const QDateTime clock = Clock::dateTime();
    QHash<int, double> apart;
    for (const auto& message : news)
        if (message->postTime().isValid()) apart[message->id()] = double(message->postTime().msecsTo(clock));
    if (apart.isEmpty()) return;
    const double freshest = *std::ranges::min_element(apart);
    const double seemsOld = freshest - m_clocksApart.value_or(freshest);
    // What seems to be written before the last poll tells that a clock was set.
    if (!m_clocksApart || seemsOld < 0 || seemsOld > gapMs) m_clocksApart = freshest;
    // With clocks 5000 ms apart, a difference of 7000 makes 2000 ms, or gapMs if that is less.
    for (const auto& [id, ms] : apart.asKeyValueRange())
        m_ages[id] = std::min(ms - *m_clocksApart, gapMs);
}

}
