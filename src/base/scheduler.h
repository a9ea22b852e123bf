#pragma once

#include <QObject>
#include <QPointer>

#include <functional>
#include <memory>
#include <vector>

class QTimer;

namespace mj {

class TweenEngine;

/// All time of the client: delayed calls, next-frame calls, repeating calls, frames and (Tween) animations.
/// Every call has an owner and is gone with it. Calls due at one moment run in the order in which they were
/// made. Tests take the clock into their hands with useManualClock() and advance().
class Scheduler : public QObject
{
    Q_OBJECT
public:
    using Work = std::function<void()>;
    using Id = quint64;
    static constexpr double FrameMs = 1000.0 / 60.0;

    static Scheduler& instance();

    /// Milliseconds on a clock that never jumps.
    static double now() { return instance().m_manual ? instance().m_time : instance().realTime(); }

    static Id after(QObject* owner, double ms, Work work);
    static Id nextFrame(QObject* owner, Work work);
    /// Runs every ms milliseconds, count times (0: for ever), until cancelled.
    static Id every(QObject* owner, double ms, Work work, int count = 0);
    /// Runs in fixed steps of 1/60 s, whatever the screen's rate. Keeps the screen drawing while it lasts.
    static Id everyFrame(QObject* owner, Work step);

    static void cancel(Id id);
    static void cancelAll(QObject* owner);
    static bool isPending(Id id);

    static void useManualClock();
    static void useRealClock();
    static bool isManual() { return instance().m_manual; }
    /// For tests, each of which is a run of its own: ends every call and tween, and gives the clock back.
    static void forget();
    /// Lets time pass, running everything that falls due on the way, frames included.
    static void advance(double ms);
    /// Time passes and nothing runs, as when the device sleeps.
    static void sleep(double ms);

private:
    friend class Tween;
    struct Task;
    class Pulse;
    enum class Kind { Timed, NextFrame, EveryFrame };

    Scheduler();
    ~Scheduler() override;
    double realTime() const;
    Id add(Kind kind, QObject* owner, double ms, Work work, int count, bool repeating);
    /// Ends the calls that pass the test.
    template <class Test>
    void end(Test test);
    void run(const std::shared_ptr<Task>& task);
    std::shared_ptr<Task> takeDue(double until);
    void tick();
    void frame(int steps);
    bool wantsFrames() const;
    double nextDue() const;
    void arm();

    std::vector<std::shared_ptr<Task>> m_timed;
    std::vector<std::shared_ptr<Task>> m_nextFrame;
    std::vector<std::shared_ptr<Task>> m_everyFrame;
    std::unique_ptr<Pulse> m_pulse;
    std::unique_ptr<TweenEngine> m_tweens;
    QTimer* m_timer;
    Id m_lastId = 0;
    bool m_manual = false;
    double m_time = 0;
    double m_nextManualFrame = 0;
    double m_lastFrame = 0;
};

/// A timer in the hands of a controller: starting one that runs changes nothing.
class Timer
{
public:
    /// Ends with its owner.
    Timer(QObject* owner, double ms, Scheduler::Work work, int repeatCount = 0)
        : m_owner(owner)
        , m_delay(ms)
        , m_repeatCount(repeatCount)
        , m_work(std::make_shared<Scheduler::Work>(std::move(work)))
    {
    }
    ~Timer() { stop(); }
    Timer(const Timer&) = delete;
    Timer& operator=(const Timer&) = delete;

    void start()
    {
        if (running()) return;
        m_id = Scheduler::every(m_owner, m_delay, [work = m_work] { (*work)(); }, m_repeatCount);
    }
    void stop() { Scheduler::cancel(std::exchange(m_id, 0)); }
    void restart()
    {
        stop();
        start();
    }
    bool running() const { return m_id && Scheduler::isPending(m_id); }
    double delay() const { return m_delay; }
    /// Takes effect at the next start, or at once when the timer runs.
    void setDelay(double ms)
    {
        m_delay = ms;
        if (running()) restart();
    }

private:
    QPointer<QObject> m_owner;
    double m_delay;
    int m_repeatCount;
    std::shared_ptr<Scheduler::Work> m_work;
    Scheduler::Id m_id = 0;
};

}
