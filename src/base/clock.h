#pragma once

#include <QDateTime>

#include <functional>

namespace mj {

/// The time of day. Spans are measured with Scheduler::now(), which never jumps.
class Clock
{
public:
    static QDateTime dateTime() { return s_source ? s_source() : QDateTime::currentDateTime(); }
    /// For tests; an empty function gives the device's clock back.
    static void setSource(std::function<QDateTime()> source) { s_source = std::move(source); }

private:
    inline static std::function<QDateTime()> s_source;
};

}
