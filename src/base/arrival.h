#pragma once

#include "base/scheduler.h"

#include <limits>

namespace mj {

/// When something came to its place. A tap or a key belongs to what the eye saw, so nothing new takes one
/// before the eye has had the time to see it there.
class Arrival
{
public:
    static constexpr double EyeMs = 300;

    /// It is there now, or will be after so many milliseconds.
    void begin(double ms = 0) { m_end = Scheduler::now() + ms; }
    bool isOver() const { return Scheduler::now() >= m_end; }
    bool isSeen() const { return isPast(EyeMs); }
    bool isPast(double ms) const { return Scheduler::now() >= m_end + ms; }
    bool isBefore(const Arrival& other) const { return m_end < other.m_end; }

private:
    double m_end = -std::numeric_limits<double>::infinity();
};

}
