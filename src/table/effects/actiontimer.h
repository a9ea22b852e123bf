#pragma once

#include "table/effects/particles.h"

namespace mj {

/// The sparkling bar under the action menu: it shrinks toward its origin as the time for a decision runs out.
class ActionTimer : public Particles
{
public:
    /// Else the bar is never seen.
    static inline bool flexible = false;

    ActionTimer() { visible = false; }

    /// Its full length, along X; only a negative one shows anything.
    double barWidth = 100;
    /// The part of the time that is left.
    double progress() const { return m_progress; }
    void setProgress(double progress) { m_progress = std::clamp(progress, 0.0, 1.0); }

    void runTimer(int seconds, int elapsed = 0);
    void stopTimer();

protected:
    void drawAt(EffectCanvas& canvas, double age, Scatter random) const override;

private:
    double m_progress = std::numeric_limits<double>::quiet_NaN();
    Scheduler::Id m_end = 0;
};

}
