#pragma once

#include "base/eventdispatcher.h"
#include "base/scheduler.h"

namespace mj {

/// Keeps lists of one kind fresh. It asks for them one after the other, first for those that have never come,
/// and again when no answer comes.
class Refresher : public EventDispatcher
{
public:
    using Lists = QList<uint>;
    /// Asks for a list by its id.
    using Call = std::function<void(uint list)>;

    void runUpdating(const Lists& lists, Call call);
    void stopUpdating();

protected:
    struct Pace {
        /// The age at which a list is due, in milliseconds.
        double period;
        /// How long it rests when all lists are fresh, in seconds.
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
    void onUpdated(uint list);
    /// After one or more calls every list is fresh again.
    virtual void allFresh() {}

private:
    struct Row {
        uint list;
        double period;
        double dueAt = 0;
    };

    Row* find(uint list);
    void check();

    const Pace m_pace;
    QList<Row> m_rows;
    Call m_call;
    bool m_updating = false;
    Scheduler::Id m_nextCheck = 0;
};

}
