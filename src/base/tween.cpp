/*
 * Hands tweens to the engine that the Scheduler owns and drives, and supplies the slow-motion
 * curve.
 */
#include "base/tween.h"

#include "base/scheduler.h"
#include "base/tweenengine.h"

#include <cmath>

namespace mj {

namespace {

/// Quick at both ends, slow and nearly straight between them.
double slowMotionValue(double t)
{
    // The slope is 0.3 in the middle and 3.8 at both ends; 0, 0.5 and 1 map to themselves.
    constexpr double slow = 0.3;
    const double fromMiddle = 2 * t - 1;
    return 0.5 + 0.5 * (slow * fromMiddle + (1 - slow) * std::pow(fromMiddle, 5));
}

}

void Tween::to(const TweenTarget& target, double seconds, std::vector<TweenValue> values,
               TweenOptions options)
{
    Scheduler& scheduler = Scheduler::instance();
    scheduler.m_tweens->add(target, seconds, std::move(values), std::move(options));
    // An idle scheduler has neither pulse nor timer running; without this the new tween might not
    // be woken.
    scheduler.arm();
}

void Tween::killAll(const void* object)
{
    Scheduler::instance().m_tweens->killAll(object);
}
bool Tween::isRunning(const void* object)
{
    return Scheduler::instance().m_tweens->isRunning(object);
}

QEasingCurve Tween::slowMotion()
{
    QEasingCurve curve;
    curve.setCustomType(slowMotionValue);
    return curve;
}

}
