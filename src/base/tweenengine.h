#pragma once

#include "base/tween.h"

namespace mj {

/// Runs the tweens, one update a frame. Only Scheduler and Tween know it.
class TweenEngine
{
public:
    TweenEngine();
    ~TweenEngine();

    void add(const TweenTarget& target, double seconds, std::vector<TweenValue> values, TweenOptions options);
    void killAll(const void* object);
    bool isRunning(const void* object) const;
    /// The earliest start of a tween, in the past while one moves; never (infinite) without tweens.
    double wakeAt() const;
    void update(double now);

private:
    struct Running;
    void begin(Running& tween);
    void takeOver(const Running& from);

    std::vector<std::shared_ptr<Running>> m_tweens;
};

}
