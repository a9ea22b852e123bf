#pragma once

#include "base/eventdispatcher.h"
#include "base/scheduler.h"

#include <optional>

namespace mj {

/// Keeps lists of one kind fresh. It asks for them one after the other, first for those that have never come.
/// One that doesn't come is asked for again when the others have had their turn.
class Refresher : public EventDispatcher
{
public:
    using Lists = QList<uint>;
    /// Asks for a list by its id.
    using Call = std::function<void(uint list)>;

    void runUpdating(const Lists& lists, Call call);
    void stopUpdating();

    /// Somebody waits for this list: it comes next.
    void hurry(uint list);
    void onFailed(uint list);
    /// The list has come, or is done without for once.
    void onUpdated(uint list);
    /// The list has come, and isn't due again for so long.
    void rest(uint list, double ms);

protected:
    struct Pace {
        /// The age at which a list is due, in milliseconds.
        double period;
        /// How long it rests then, in seconds.
        double pause;
        /// How long it waits for an answer, in seconds.
        double patience = 60;
    };

    explicit Refresher(Pace pace)
        : m_pace(pace)
    {
    }

    /// A list with a period of its own.
    void add(uint list, double period) { m_rows.append({list, period}); }
    void removeAll() { m_rows.clear(); }
    /// After one or more calls there is nothing left to ask for.
    virtual void allFresh() {}

private:
    struct Row {
        uint list;
        double period;
        double dueAt = 0;
    };

    Row* find(uint list);
    void askNext();

    const Pace m_pace;
    QList<Row> m_rows;
    Call m_call;
    std::optional<uint> m_awaited;
    Scheduler::Id m_nextCheck = 0;
};

}
