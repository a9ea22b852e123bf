#pragma once

#include "play/queue/messagequeue.h"

namespace mj {

/// How old the table's messages are when they arrive: after a gap in the line, or a sleep of the device, the
/// time for a move has long begun. The server's clock and this one may differ, by as much as the freshest
/// message so far has told.
class NewsAge
{
public:
    /// One answer of the poll.
    void hear(const MessageQueue::Messages& news);
    /// 0 when the server doesn't say when it wrote the message. Never more than the time since the poll
    /// before left, so that a clock which is set meanwhile does little harm.
    double msOf(const GameMessageModel& message) const;

private:
    static double timeOf(const GameMessageModel& message)
    {
        return double(message.postTime().toMSecsSinceEpoch());
    }

    std::optional<double> m_clocksApart;
    /// The time of day at the last answer, and how long before it the poll before had left.
    double m_heardAt = 0;
    double m_gapMs = 0;
    std::optional<double> m_lastAsked;
};

}
