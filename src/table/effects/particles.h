#pragma once

#include "base/scheduler.h"
#include "table/effects/effectcanvas.h"
#include "table/space/tableobject.h"

#include <initializer_list>
#include <limits>
#include <random>

namespace mj {

/// The light of the effects.
namespace Glint {
inline constexpr unsigned Gold = 0xFFC24A;
inline constexpr unsigned Amber = 0xFF9A2E;
inline constexpr unsigned Pale = 0xFFF0C8;
}

/// The chance in an effect: the same seed gives the same numbers, so a particle needs no memory.
class Scatter
{
public:
    explicit Scatter(unsigned seed)
        : m_numbers(seed * 2654435761u + 1)
    {
    }
    /// From low up to high.
    double operator()(double low, double high)
    {
        return low + (high - low) * double(m_numbers() - 1) / std::minstd_rand::max();
    }

private:
    std::minstd_rand m_numbers;
};

/// The value on the straight lines through points {x, value}, in the order of x; 0 outside them.
double along(double x, std::initializer_list<std::pair<double, double>> points);

/// An effect whose look follows from the time since its start. It asks for frames only while it is visible
/// and has something to show.
class Particles : public QObject, public TableObject
{
public:
    void start();
    void stop();
    void restart();
    /// Was started and not stopped, though its run may be over.
    bool isRunning() const { return m_isRunning; }
    /// There is something to see.
    bool isPlaying() const { return m_isRunning && visible && age() < m_seconds; }
    void draw(EffectCanvas& canvas) const;

protected:
    static constexpr double Endless = std::numeric_limits<double>::infinity();

    /// How long a run lasts.
    explicit Particles(double seconds = Endless)
        : m_seconds(seconds)
    {
    }
    void setVisible(bool on);
    /// The age is in seconds.
    virtual void drawAt(EffectCanvas& canvas, double age, Scatter random) const = 0;

private:
    double age() const { return (Scheduler::now() - m_startedAt) / 1000; }
    void followState();

    const double m_seconds;
    bool m_isRunning = false;
    double m_startedAt = 0;
    unsigned m_runs = 0;
    Scheduler::Id m_frames = 0;
};

}
