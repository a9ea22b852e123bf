#pragma once

#include "base/scheduler.h"

#include <QCoreApplication>
#include <QElapsedTimer>
#include <QThread>

namespace mj {

struct Patience {
    /// Real time after which until() gives up. Only a failing test waits that long.
    int ms = 20000;
    /// How many times faster than the wall's a clock in the test's hands may run.
    double speed = 1;
};

/// Delivers what the event loop holds, and deletes what was to be deleted later.
inline void deliverEvents()
{
    QCoreApplication::processEvents(QEventLoop::AllEvents, 5);
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
}

/// Lets the application live until the condition holds; false when it never does. A clock in the test's hands
/// moves on frame by frame and makes up for no stall, so a busy machine doesn't look like a silent server.
template <class Condition>
[[nodiscard]] bool until(Condition holds, Patience patience = {})
{
    QElapsedTimer waited, sinceFrame;
    waited.start();
    sinceFrame.start();
    for (bool isFirst = true; !holds(); isFirst = false) {
        if (waited.hasExpired(patience.ms)) return false;
        if (!isFirst) QThread::msleep(1);
        deliverEvents();
        if (!Scheduler::isManual()) continue;
        const bool isFrameDue = double(sinceFrame.elapsed()) * patience.speed >= Scheduler::FrameMs;
        if (isFrameDue) sinceFrame.restart();
        Scheduler::advance(isFrameDue ? Scheduler::FrameMs : 0);
    }
    return true;
}

}
