#pragma once

#include "base/scheduler.h"
#include "remote/basicservice.h"

#include <numeric>
#include <optional>

namespace mj {

/// Since when a poll has gone without an answer. Sends that fail at once prove nothing: the session ends only
/// after as long a time as three silent ones take.
class PollSilence
{
public:
    void begin()
    {
        if (!m_since) m_since = Scheduler::now();
    }
    void end() { m_since = {}; }
    bool endsTheSession() const
    {
        constexpr const auto& waits = BasicService::UrgentMs;
        return m_since &&
               Scheduler::now() - *m_since >= std::accumulate(std::begin(waits), std::end(waits), 0.0);
    }

private:
    std::optional<double> m_since;
};

}
