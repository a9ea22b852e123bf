#include "session/game/newsage.h"

#include "base/clock.h"
#include "base/scheduler.h"
#include "remote/remotechannel.h"

namespace mj {

void NewsAge::hear(const ModelList<GameMessageModel>& news)
{
    const double now = Scheduler::now();
    const double gapMs = now - std::exchange(m_lastAsked, now - RemoteChannel::pollMs()).value_or(now);
    const QDateTime clock = Clock::dateTime();
    const auto apart = [&](const auto& message) { return double(message->postTime().msecsTo(clock)); };
    for (const auto& message : news)
        if (message->postTime().isValid())
            m_clocksApart = std::min(apart(message), m_clocksApart.value_or(apart(message)));
    for (const auto& message : news)
        if (message->postTime().isValid())
            m_written[message->id()] = now - std::min(apart(message) - *m_clocksApart, gapMs);
}

double NewsAge::msOf(const GameMessageModel& message) const
{
    const double now = Scheduler::now();
    return message.postTime().isValid() ? now - m_written.value(message.id(), now) : 0;
}

}
