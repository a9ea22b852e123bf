#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"
#include "base/scheduler.h"

#include <QMap>

namespace mj {

/// Keeps one list for each game type of the edition fresh. It asks for them one by one, by an ActionEvent on
/// itself with the game type, and repeats itself for as long as the list is missing or old.
class GameTypesUpdater : public EventDispatcher
{
public:
    void runUpdating();
    void stopUpdating() { Scheduler::cancel(std::exchange(m_nextCheck, 0)); }

protected:
    struct Schedule {
        QString request;
        /// The age at which a list is due, in milliseconds.
        double updateInterval;
        /// How long it rests when all lists are fresh, in seconds.
        double checkInterval;
    };

    explicit GameTypesUpdater(Schedule schedule)
        : m_schedule(std::move(schedule))
    {
    }

    virtual bool hasList(uint gameTypeId) const = 0;
    /// After one or more requests every list is fresh again.
    virtual void allFresh() {}
    void onUpdated(uint gameTypeId);

private:
    void check();
    void checkIn(double seconds);

    const Schedule m_schedule;
    QList<uint> m_availableGameTypes;
    QMap<uint, double> m_lastUpdated;
    bool m_updating = false;
    Scheduler::Id m_nextCheck = 0;
};

}
