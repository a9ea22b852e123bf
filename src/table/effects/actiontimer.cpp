/*
 * Measures the time for a decision as a fraction that falls from 1 to 0 and draws it as a
 * shrinking bar. When flexible, a tween moves the fraction and drawAt() reads it for each frame;
 * else the bar stays hidden and the fraction drops to 0 in one step at the end. Both ways start
 * from stopTimer(), so at most one countdown runs.
 */
#include "table/effects/actiontimer.h"

#include "base/tween.h"

#include <numbers>

namespace mj {

static constexpr int BarSparks = 150;
static constexpr double BarSpread = 500;
static constexpr double BarRadius = 15;
/// The plates of the words would cover a bar that ran through their middle.
static constexpr double BarDrop = 42;
/// The tube is pressed this flat, to stay clear of the player's hand.
static constexpr double BarFlatness = 0.3;

void ActionTimer::runTimer(int seconds, int elapsed)
{
    stopTimer();
    if (seconds <= 0) return;
    // With 20 seconds of which 5 have elapsed it starts at 0.75 and has 15 seconds to run.
    setProgress(1 - double(elapsed) / seconds);
    if (!flexible) {
        // Nobody sees it run, so it needs no frames.
        m_end = Scheduler::after(this, (seconds - elapsed) * 1000.0, [this] { setProgress(0); });
        return;
    }
    setVisible(true);
    start();
    Tween::to(this, seconds - elapsed, {{&m_progress, 0}},
              {.ease = QEasingCurve::Linear, .onComplete = [this] { stopTimer(); }});
}

void ActionTimer::stopTimer()
{
    Tween::killAll(this);
    // The id is set back to 0, so a second stop doesn't cancel the same task again.
    Scheduler::cancel(std::exchange(m_end, 0));
    setVisible(false);
}

void ActionTimer::drawAt(EffectCanvas& canvas, double age, Scatter random) const
{
    // Both are negative, so the maximum caps the length: a width of -800 at 0.75 would give -600
    // and is cut to -500, where the sparks end too.
    const double end = std::max(barWidth * m_progress, -BarSpread);
    if (end > 0) return;
    const Rotation turn = Rotation::aboutY(rotationY);
    const Point3D origin = position - canvas.up() * BarDrop;
    const Point3D tip = origin + turn * Point3D{end, 0, 0};
    // The wider dark streak goes first and leaves an edge around the gold one.
    canvas.streak(Spark::Plain, origin, tip, 5, {.color = 0x1A1206, .opacity = 0.75, .onTop = true});
    canvas.streak(Spark::Plain, origin, tip, 2.6, {.color = Glint::Gold, .onTop = true});
    canvas.facing(Spark::Star, tip, 20, {.color = Glint::Pale, .glow = 0.6, .onTop = true});
    for (int i = 0; i < BarSparks; ++i) {
        const double x = random(0, -BarSpread);
        const Point3D round = Rotation::aboutX(random(0, 360)) * Point3D{0, BarRadius, 0};
        const double time = age + random(0, 3);
        const Point3D sway =
            Point3D{random(-5, 5), random(-5, 5), random(-5, 5)} * std::sin(time / 3 * 2 * std::numbers::pi);
        // Skipped only after all six random numbers are drawn, so a shorter bar doesn't shift the
        // numbers of the sparks that follow.
        if (x < end) continue;
        // Every spark lives for 2 seconds over and over, and is largest, 4 * 1.5 = 6, after 0.8 of
        // them.
        const double size = 4 * along(std::fmod(time, 2) / 2, {{0, 0}, {0.4, 1.5}, {1, 0}});
        canvas.facing(Spark::Star, origin + turn * (Point3D{x, 0, 0} + (round + sway) * BarFlatness), size,
                      {.color = Glint::Pale, .glow = 1, .onTop = true});
    }
}

}
