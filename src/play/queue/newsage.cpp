/*
 * Estimates a message's age by taking the smallest difference between arrival and post time as the
 * offset of the two clocks.
 */
#include "play/queue/newsage.h"

#include "base/clock.h"
#include "remote/remotechannel.h"

namespace mj {

void NewsAge::hear(const MessageQueue::Messages& news)
{
    const double now = Scheduler::now();
    // The first answer has no poll before it, so the gap, and with it every age, is 0.
    m_gapMs = now - std::exchange(m_lastAsked, now - RemoteChannel::pollMs()).value_or(now);
    m_heardAt = double(Clock::dateTime().toMSecsSinceEpoch());
    for (const auto& message : news) {
        if (!message->postTime().isValid()) continue;
        const double apart = m_heardAt - timeOf(*message);
        m_clocksApart = std::min(apart, m_clocksApart.value_or(apart));
    }
}

double NewsAge::msOf(const GameMessageModel& message) const
{
    if (!message.postTime().isValid() || !m_clocksApart) return 0;
    return qBound(0.0, m_heardAt - timeOf(message) - *m_clocksApart, m_gapMs);
}

}
