#pragma once

#include "table/tiles/gametile.h"

namespace mj {

/// Reports tiles whose drag the server leaves without an answer.
class DragWatch
{
public:
    using Report = std::function<void(GameTile*)>;

    DragWatch(QObject* owner, Report report)
        : m_owner(owner)
        , m_report(std::move(report))
    {
    }

    /// Its time starts anew when it is on the watch already.
    void add(GameTile* tile);
    void remove(GameTile* tile);

private:
    struct Entry {
        QPointer<GameTile> tile;
        double since;
    };
    void check();

    QObject* m_owner;
    Report m_report;
    QList<Entry> m_entries;
    Scheduler::Id m_next = 0;
};

}
