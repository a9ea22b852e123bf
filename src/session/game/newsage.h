#pragma once

#include "models/game/gamemessagemodel.h"

#include <QHash>

#include <optional>

namespace mj {

/// How old the table's messages were when they came: after a gap in the line, or a sleep of the device, the
/// time for a move has long begun. The server's clock and this one may differ, by as much as the freshest
/// message of all tables so far has told.
class NewsAge
{
public:
    /// One answer of the poll.
    void hear(const ModelList<GameMessageModel>& news);
    /// 0 when the server doesn't say when it wrote the message. It was never written before the poll before
    /// left, so that a clock which is set meanwhile does little harm.
    double msOf(const GameMessageModel& message) const
    {
        return message.postTime().isValid() ? m_ages.value(message.id()) : 0;
    }

private:
    std::optional<double> m_clocksApart;
    std::optional<double> m_lastAsked;
    /// By the messages' ids.
    QHash<int, double> m_ages;
};

}
