/*
 * Checks the scheduler and the tweens built on it. Most tests move a clock by hand with advance(),
 * so times are exact and nothing really waits; a few switch to the real clock and wait with
 * until(). Calls belong to an owner object and end with it. As in a log, each call adds a letter,
 * and the resulting string shows what ran and in what order.
 */
#include "base/scheduler.h"
#include "base/tween.h"
#include "support/fixture.h"

#include <QCoreApplication>
#include <QQmlComponent>
#include <QQmlEngine>
#include <gtest/gtest.h>

#include <thread>

using namespace mj;

namespace {

class SchedulerTest : public Fixture
{
protected:
    QObject owner;
    std::string log;
    Scheduler::Work note(char c)
    {
        return [this, c] { log += c; };
    }
};

TEST_F(SchedulerTest, CallsRunInTheOrderOfTimeAndThenOfMaking)
{
    Scheduler::after(&owner, 30, note('c'));
    Scheduler::after(&owner, 10, note('a'));
    Scheduler::after(&owner, 10, note('b'));
    // After 29 ms the call due at 30 has not run, and one more millisecond brings it: a call runs
    // when its time is reached, not when it is passed.
    Scheduler::advance(29);
    EXPECT_EQ(log, "ab");
    Scheduler::advance(1);
    EXPECT_EQ(log, "abc");
}

TEST_F(SchedulerTest, NothingRunsForADeadOwnerOrAfterItsCancellation)
{
    auto mortal = std::make_unique<QObject>();
    Scheduler::after(mortal.get(), 5, note('x'));
    Scheduler::every(mortal.get(), 5, note('x'));
    Scheduler::nextFrame(mortal.get(), note('x'));
    const auto id = Scheduler::after(&owner, 5, note('y'));
    // One that cancels a later one of the same moment.
    Scheduler::after(&owner, 4, [&] { Scheduler::cancel(id); });
    // The owner dies before any time has passed, so none of the three calls made for it may run.
    mortal.reset();
    Scheduler::advance(100);
    EXPECT_EQ(log, "");
}

TEST_F(SchedulerTest, ARepeatingCallMayEndItself)
{
    // Declared ahead of the call, because the handler refers to it and every() returns the value
    // only afterwards.
    Scheduler::Id id = 0;
    int runs = 0;
    id = Scheduler::every(&owner, 10, [&] {
        if (++runs == 3) Scheduler::cancel(id);
    });
    Scheduler::advance(1000);
    EXPECT_EQ(runs, 3);

    runs = 0;
    // The last argument limits the number of runs: 1000 ms would have room for 100.
    Scheduler::every(&owner, 10, [&] { ++runs; }, 5);
    Scheduler::advance(1000);
    EXPECT_EQ(runs, 5);
}

TEST_F(SchedulerTest, AFailingCallDoesNotKeepTheNextOneBack)
{
    expectCaught("scheduled call: no");
    Scheduler::after(&owner, 1, [] { throw std::runtime_error("no"); });
    Scheduler::after(&owner, 1, note('a'));
    Scheduler::advance(1);
    EXPECT_EQ(log, "a");
}

TEST_F(SchedulerTest, FramesStepSixtyTimesASecond)
{
    int steps = 0;
    Scheduler::everyFrame(&owner, [&] { ++steps; });
    Scheduler::advance(1000);
    // A frame lasts 16.67 ms, which is no whole number. With steps of 16 ms there would be 62 in a
    // second, with 17 ms only 58, so the fractions must not be lost.
    EXPECT_EQ(steps, 60);
}

TEST_F(SchedulerTest, WhatADeadOwnersCallsHoldIsLetGo)
{
    const auto held = std::make_shared<int>();
    {
        QObject mortal;
        Scheduler::everyFrame(&mortal, [held] {});
        Scheduler::every(&mortal, 5, [held] {});
        Scheduler::nextFrame(&mortal, [held] {});
    }
    Scheduler::advance(50);
    // The owner's death must free the handlers too, not merely keep them from running. The one
    // reference left is the test's own.
    EXPECT_EQ(held.use_count(), 1);
}

// What a call holds may have calls of its own, which it ends as it goes.
TEST_F(SchedulerTest, ACancelledCallMayCancelOthersOnItsWayOut)
{
    struct Holder : QObject {
        ~Holder() override { Scheduler::cancelAll(this); }
    };
    QList<Scheduler::Id> ids;
    for (int i = 0; i < 8; ++i) {
        const auto holder = std::make_shared<Holder>();
        Scheduler::after(holder.get(), 5, note('x'));
        // This handler alone keeps the holder alive after the round. Cancelling it destroys the
        // holder, which cancels its own call from inside the first cancel(). Both kinds of removal
        // then meet in the same list.
        ids.append(Scheduler::after(&owner, 10, [holder] {}));
        Scheduler::after(&owner, 20, note(char('a' + i)));
    }
    Scheduler::cancel(ids.takeFirst());
    Scheduler::cancel(ids.takeLast());
    // Stops just before the calls x are due at 5. Those of the six remaining holders must be
    // withdrawn now, while the letters due at 20 stay.
    Scheduler::advance(4);
    for (const Scheduler::Id id : ids)
        Scheduler::cancel(id);
    Scheduler::advance(20);
    EXPECT_EQ(log, "abcdefgh");
}

TEST_F(SchedulerTest, StartingATimerThatRunsChangesNothing)
{
    int runs = 0;
    Timer timer(&owner, 100, [&] { ++runs; });
    timer.start();
    Scheduler::advance(60);
    // The second start comes after 60 ms and must not begin the count anew: the timer is due at
    // 100, not at 160.
    timer.start();
    Scheduler::advance(40);
    EXPECT_EQ(runs, 1);
    timer.stop();
    Scheduler::advance(500);
    EXPECT_EQ(runs, 1);
    EXPECT_FALSE(timer.running());
}

TEST_F(SchedulerTest, TheRealClockRunsCallsToo)
{
    // From here on time passes by itself, and until() has to let the event loop run for the calls
    // to come.
    Scheduler::useRealClock();
    bool called = false, framed = false;
    Scheduler::after(&owner, 1, [&] { called = true; });
    Scheduler::nextFrame(&owner, [&] { framed = true; });
    EXPECT_TRUE(until([&] { return called && framed; }));
}

// An animation of QML that starts while others of QML pause ticks all that run, at once.
TEST_F(SchedulerTest, NoFrameRunsInsideACaller)
{
    Scheduler::useRealClock();
    QQmlEngine engine;
    QQmlComponent component(&engine);
    component.setData(R"(import QtQuick
        Item {
            property alias starts: other.running
            PauseAnimation { running: true; duration: 100000 }
            NumberAnimation on x { id: other; running: false; duration: 100000; to: 10 }
        })",
                      {});
    const std::unique_ptr<QObject> item(component.create());
    ASSERT_TRUE(item);
    int frames = 0;
    Scheduler::everyFrame(&owner, [&] { ++frames; });
    EXPECT_TRUE(until([&] { return frames > 3; }));
    const int before = frames;
    // Sleeping blocks the event loop for longer than two frames, so one is overdue when the
    // property is set. It must wait for the loop and not run inside setProperty().
    std::this_thread::sleep_for(std::chrono::milliseconds(40));
    item->setProperty("starts", true);
    EXPECT_EQ(frames, before);
    EXPECT_TRUE(until([&] { return frames > before; }));
}

class TweenTest : public SchedulerTest
{
protected:
    double x = 0, y = 0;
    // The first object is the owner, with which the tween ends. The second is the key by which
    // tweens are found and overwritten.
    TweenTarget target() { return {&owner, this}; }
};

TEST_F(TweenTest, RunsToItsEndAfterItsDelay)
{
    std::string order;
    Tween::to(target(), 1, {{&x, 10.0}},
              {.ease = QEasingCurve::Linear,
               .delay = 0.5,
               .onStart = [&] { order += 's'; },
               .onComplete = [&] { order += 'c'; }});
    // The delay is 500 ms, so nothing has begun at 450, not even onStart. At 1000 ms half of the
    // second is over and x is near 5. One frame moves it by about 0.17, hence the tolerance. The
    // end value is met exactly.
    Scheduler::advance(450);
    EXPECT_EQ(x, 0);
    EXPECT_EQ(order, "");
    Scheduler::advance(550);
    EXPECT_NEAR(x, 5, 0.2);
    Scheduler::advance(600);
    EXPECT_EQ(x, 10);
    EXPECT_EQ(order, "sc");
    EXPECT_FALSE(Tween::isRunning(this));

    // Nothing else wakes the real clock for it.
    Scheduler::useRealClock();
    Tween::to(target(), 0.01, {{&y, 10.0}}, {.delay = 0.05});
    EXPECT_TRUE(until([&] { return y == 10; }));
}

TEST_F(TweenTest, ANewTweenTakesOverOnlyItsOwnValues)
{
    Tween::to(target(), 1, {{&x, 10.0}, {&y, 10.0}});
    Scheduler::advance(500);
    // The new tween takes x from the running one, which goes on with y to its end.
    Tween::to(target(), 1, {{&x, 0.0}});
    Scheduler::advance(2000);
    EXPECT_EQ(x, 0);
    EXPECT_EQ(y, 10);

    Tween::to(target(), 1, {{&y, 50.0}});
    Scheduler::advance(100);
    // With Overwrite::All, the tween of y ends as well, although the new one names x alone, and y
    // stays where it was.
    Tween::to(target(), 1, {{&x, 7.0}}, {.overwrite = Overwrite::All});
    const double left = y;
    Scheduler::advance(2000);
    EXPECT_EQ(x, 7);
    EXPECT_EQ(y, left);
}

TEST_F(TweenTest, AControlPointBendsTheWay)
{
    // The way leads from 0 to 0 with a control point at 176. Halfway, a quadratic curve gives it
    // the weight 2 * 0.5 * 0.5, so y is 176 / 2 = 88.
    Tween::to(target(), 1, {{&y, 0.0, {176}}}, {.ease = QEasingCurve::Linear});
    Scheduler::advance(500);
    EXPECT_NEAR(y, 88, 1);
    Scheduler::advance(600);
    EXPECT_EQ(y, 0);
}

TEST_F(TweenTest, PropertiesOfADyingObjectAreLeftAlone)
{
    expectCaught("has no property noSuchProperty");
    auto object = std::make_unique<QObject>();
    // An unknown property is reported and its tween ends, instead of failing again at each frame.
    Tween::to(object.get(), 1, {{"noSuchProperty", 1.0}});
    Scheduler::advance(20);
    EXPECT_FALSE(Tween::isRunning(object.get()));
    bool completed = false;
    // The value x outlives the object, but the object is the owner. With its death the tween stops
    // before the first step, and onComplete is not called.
    Tween::to(TweenTarget(object.get(), this), 1, {{&x, 1.0}}, {.onComplete = [&] { completed = true; }});
    object.reset();
    Scheduler::advance(2000);
    EXPECT_FALSE(completed);
    EXPECT_EQ(x, 0);
}

}
