#include "base/scheduler.h"

#include "base/held.h"
#include "base/log.h"
#include "base/moveout.h"
#include "base/tweenengine.h"

#include <QAbstractAnimation>
#include <QCoreApplication>
#include <QElapsedTimer>
#include <QTimer>

#include <algorithm>
#include <cmath>
#include <ctime>
#include <limits>

namespace mj {

namespace {
// After a long stall (a sleeping device) the frames of the gap are not made up for.
constexpr int MaxStepsPerFrame = 15;
constexpr double Never = std::numeric_limits<double>::infinity();
constexpr double ManualStart = 1000;
}

struct Scheduler::Task {
    Id id;
    QPointer<QObject> owner;
    Work work;
    double due;
    double interval; ///< 0: runs once
    int left;        ///< 0: no limit
    bool dead = false;

    bool alive() const { return !dead && owner; }
};

/// Ticks with the screen while frames are wanted: Qt Quick drives all animations by its own render loop.
class Scheduler::Pulse : public QAbstractAnimation
{
public:
    explicit Pulse(Scheduler& scheduler)
        : m_scheduler(scheduler)
    {
    }
    int duration() const override { return -1; }

protected:
    void updateCurrentTime(int ms) override
    {
        // Whoever starts an animation, this or another one, may be ticked at once: no frame runs on his
        // stack. The start itself is no tick of the screen's.
        if (ms > 0) QMetaObject::invokeMethod(&m_scheduler, &Scheduler::tick, Qt::QueuedConnection);
    }

private:
    Scheduler& m_scheduler;
};

Scheduler& Scheduler::instance()
{
    // Never destroyed: owners may cancel their calls while the program ends.
    static auto* scheduler = new Scheduler;
    return *scheduler;
}

Scheduler::Scheduler()
    : m_pulse(std::make_unique<Pulse>(*this))
    , m_tweens(std::make_unique<TweenEngine>())
    , m_timer(new QTimer(this))
{
    m_timer->setSingleShot(true);
    m_timer->setTimerType(Qt::PreciseTimer);
    connect(m_timer, &QTimer::timeout, this, [this] {
        const double now = realTime();
        while (auto task = takeDue(now))
            run(task);
        arm();
    });
}

Scheduler::~Scheduler() = default;

double Scheduler::realTime() const
{
#ifdef Q_OS_LINUX
    // Qt's own clock stands still while a phone sleeps; the server's goes on.
    const auto sinceBoot = [] {
        timespec time{};
        clock_gettime(CLOCK_BOOTTIME, &time);
        return 1e3 * double(time.tv_sec) + double(time.tv_nsec) / 1e6;
    };
    static const double start = sinceBoot();
    return sinceBoot() - start;
#else
    static const QElapsedTimer clock = [] {
        QElapsedTimer timer;
        timer.start();
        return timer;
    }();
    return double(clock.nsecsElapsed()) / 1e6;
#endif
}

Scheduler::Id Scheduler::add(Kind kind, QObject* owner, double ms, Work work, int count, bool repeating)
{
    Q_ASSERT(owner);
    ms = std::max(0.0, ms);
    // A repeating call without a pause would never let time pass.
    auto task = std::make_shared<Task>(
        Task{++m_lastId, owner, std::move(work), now() + ms, repeating ? std::max(1.0, ms) : 0, count});
    auto& list = kind == Kind::Timed ? m_timed : kind == Kind::NextFrame ? m_nextFrame : m_everyFrame;
    list.push_back(task);
    arm();
    return task->id;
}

Scheduler::Id Scheduler::after(QObject* owner, double ms, Work work)
{
    return instance().add(Kind::Timed, owner, ms, std::move(work), 1, false);
}

Scheduler::Id Scheduler::nextFrame(QObject* owner, Work work)
{
    return instance().add(Kind::NextFrame, owner, 0, std::move(work), 1, false);
}

Scheduler::Id Scheduler::every(QObject* owner, double ms, Work work, int count)
{
    return instance().add(Kind::Timed, owner, ms, std::move(work), count, true);
}

Scheduler::Id Scheduler::everyFrame(QObject* owner, Work step)
{
    return instance().add(Kind::EveryFrame, owner, 0, std::move(step), 0, false);
}

template <class Test>
void Scheduler::end(Test test)
{
    std::vector<std::shared_ptr<Task>> gone;
    for (auto* list : {&m_timed, &m_nextFrame, &m_everyFrame})
        moveOut(*list, gone, [&](const auto& task) { return test(*task) && (task->dead = true); });
}

void Scheduler::cancel(Id id)
{
    if (!id) return;
    instance().end([=](const Task& task) { return task.id == id; });
}

void Scheduler::cancelAll(QObject* owner)
{
    instance().end([=](const Task& task) { return task.owner == owner; });
}

bool Scheduler::isPending(Id id)
{
    Scheduler& self = instance();
    for (auto* list : {&self.m_timed, &self.m_nextFrame, &self.m_everyFrame})
        for (const auto& task : *list)
            if (task->id == id) return task->alive();
    return false;
}

void Scheduler::run(const std::shared_ptr<Task>& task)
{
    if (!task->alive()) return;
    const auto held = Held::owner(task->owner);
    guarded(task->owner->metaObject()->className(), "scheduled call", task->work);
}

/// Hands out the next call due, in the order of time and then of making; a repeating one is entered anew
/// first, so that it may cancel itself while it runs.
std::shared_ptr<Scheduler::Task> Scheduler::takeDue(double until)
{
    end([](const Task& task) { return !task.owner; });
    const auto next = std::min_element(m_timed.begin(), m_timed.end(),
                                       [](const auto& a, const auto& b) { return a->due < b->due; });
    if (next == m_timed.end() || (*next)->due > until) return nullptr;
    auto task = *next;
    m_timed.erase(next);
    if (m_manual) m_time = std::max(m_time, task->due);
    if (task->interval > 0 && (task->left == 0 || --task->left > 0)) {
        task->due += task->interval;
        // A late timer does not run in a burst.
        if (task->due < now()) task->due = now() + task->interval;
        m_timed.push_back(task);
    }
    return task;
}

void Scheduler::tick()
{
    if (m_pulse->state() != QAbstractAnimation::Running) return;
    const double now = realTime();
    // The small allowance keeps a 60 Hz screen, whose ticks jitter, at one step a tick.
    const int steps = int((now - m_lastFrame) / FrameMs + 0.25);
    if (steps < 1) return;
    m_lastFrame = steps > MaxStepsPerFrame ? now : m_lastFrame + steps * FrameMs;
    frame(std::min(steps, MaxStepsPerFrame));
    arm();
}

void Scheduler::frame(int steps)
{
    end([](const Task& task) { return !task.owner; });
    for (int i = 0; i < steps; ++i) {
        const auto tasks = m_everyFrame;
        for (const auto& task : tasks)
            run(task);
    }
    m_tweens->update(now());
    const auto tasks = std::exchange(m_nextFrame, {});
    for (const auto& task : tasks)
        run(task);
}

bool Scheduler::wantsFrames() const
{
    const auto alive = [](const auto& task) { return task->alive(); };
    return std::any_of(m_nextFrame.begin(), m_nextFrame.end(), alive) ||
           std::any_of(m_everyFrame.begin(), m_everyFrame.end(), alive) || m_tweens->wakeAt() <= now();
}

double Scheduler::nextDue() const
{
    double due = Never;
    for (const auto& task : m_timed)
        if (task->alive()) due = std::min(due, task->due);
    return due;
}

void Scheduler::arm()
{
    if (m_manual) return;
    if (wantsFrames()) {
        if (m_pulse->state() != QAbstractAnimation::Running) {
            // The next tick is a frame.
            m_lastFrame = realTime() - FrameMs;
            m_pulse->start();
        }
    } else {
        m_pulse->stop();
    }
    const double tweensWake = m_tweens->wakeAt();
    const double due = std::min(nextDue(), tweensWake > now() ? tweensWake : Never);
    if (due == Never)
        m_timer->stop();
    else
        m_timer->start(int(std::clamp(std::ceil(due - realTime()), 0.0, 1e9)));
}

void Scheduler::useManualClock()
{
    Scheduler& self = instance();
    // Rounding decides between a call and a frame of one moment: a run that begins here is to be repeatable.
    const bool isIdle = self.nextDue() == Never && self.m_tweens->wakeAt() == Never;
    self.m_time = isIdle && !self.m_manual ? ManualStart : now();
    self.m_manual = true;
    self.m_nextManualFrame = self.m_time + FrameMs;
    self.m_pulse->stop();
    self.m_timer->stop();
}

void Scheduler::useRealClock()
{
    instance().m_manual = false;
    instance().arm();
}

void Scheduler::forget()
{
    instance().end([](const Task&) { return true; });
    instance().m_tweens = std::make_unique<TweenEngine>();
    useRealClock();
}

void Scheduler::sleep(double ms)
{
    Q_ASSERT(instance().m_manual);
    instance().m_time += ms;
    instance().m_nextManualFrame += ms;
}

void Scheduler::advance(double ms)
{
    Scheduler& self = instance();
    Q_ASSERT(self.m_manual);
    // Sums of frame lengths must not miss the moment that was asked for.
    const double end = self.m_time + ms, until = end + 1e-6;
    for (;;) {
        const double due = self.nextDue();
        if (due > until && self.m_nextManualFrame > until) break;
        if (due <= self.m_nextManualFrame) {
            if (auto task = self.takeDue(until)) self.run(task);
        } else {
            self.m_time = self.m_nextManualFrame;
            self.m_nextManualFrame += FrameMs;
            self.frame(1);
        }
    }
    self.m_time = std::max(self.m_time, end);
}

}
