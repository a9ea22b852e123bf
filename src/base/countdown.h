#pragma once

#include "base/scheduler.h"

#include <algorithm>
#include <cmath>

namespace mj {

/// Tells each second how many are left until a moment. That comes no later when the device has slept.
class Countdown
{
public:
    /// Ends with its owner.
    Countdown(QObject* owner, std::function<void(int secondsLeft)> show)
        : m_show(std::move(show))
        , m_timer(owner, 1000, [this] { tick(); })
    {
    }

    /// The first word comes in a second.
    void start(int seconds)
    {
        m_end = Scheduler::now() + 1000.0 * seconds;
        m_timer.restart();
    }
    void stop() { m_timer.stop(); }

private:
    void tick()
    {
        const int left = std::max(0, int(std::lround((m_end - Scheduler::now()) / 1000)));
        if (left == 0) stop();
        m_show(left);
    }

    std::function<void(int)> m_show;
    double m_end = 0;
    Timer m_timer;
};

}
