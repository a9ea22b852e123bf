#pragma once

#include "base/scheduler.h"
#include "remote/basicservice.h"

#include <numeric>

namespace mj {

/// For how long a poll has gone without an answer. Sends that fail at once prove nothing: the session ends
/// only after as long a time as three silent ones take. Time in which the device sleeps doesn't count.
class PollSilence
{
public:
    void begin() { m_seconds.start(); }
    void end()
    {
        m_seconds.stop();
        m_silentMs = 0;
    }
    bool endsTheSession() const
    {
        constexpr const auto& waits = BasicService::UrgentMs;
        // The last second may be just ending.
        return m_silentMs + SecondMs >= std::accumulate(std::begin(waits), std::end(waits), 0.0);
    }

private:
    static constexpr double SecondMs = 1000;

    double m_silentMs = 0;
    QObject m_clock;
    Timer m_seconds{&m_clock, SecondMs, [this] { m_silentMs += SecondMs; }};
};

}
