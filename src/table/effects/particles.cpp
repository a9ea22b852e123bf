/*
 * Keeps the clock of an effect and asks for frames while it plays. Changes of state end in
 * followState(), which registers or cancels the frame callback.
 */
#include "table/effects/particles.h"

#include "table/space/repaint.h"

namespace mj {

// The points must ascend in x: 0.1 on {0, 0}, {0.2, 1} gives 0.5.
double along(double x, std::initializer_list<std::pair<double, double>> points)
{
    for (auto to = points.begin() + 1; to < points.end(); ++to) {
        const auto from = to - 1;
        if (x >= from->first && x <= to->first)
            return std::lerp(from->second, to->second, (x - from->first) / (to->first - from->first));
    }
    return 0;
}

// A finite run that is over still counts as running; only restart(), or stop() first, plays it
// again.
void Particles::start()
{
    if (!m_isRunning) restart();
}

void Particles::stop()
{
    m_isRunning = false;
    followState();
}

void Particles::restart()
{
    m_isRunning = true;
    m_startedAt = Scheduler::now();
    ++m_runs;
    followState();
}

void Particles::setVisible(bool on)
{
    visible = on;
    followState();
}

void Particles::followState()
{
    // A callback still registered asks for one last repaint, which wipes the finished effect.
    if (isPlaying() || m_frames) Repaint::request();
    if (!isPlaying())
        Scheduler::cancel(std::exchange(m_frames, 0));
    else if (!m_frames)
        m_frames = Scheduler::everyFrame(this, [this] { followState(); });
}

void Particles::draw(EffectCanvas& canvas) const
{
    if (isPlaying()) drawAt(canvas, age(), Scatter(m_runs));
}

}
