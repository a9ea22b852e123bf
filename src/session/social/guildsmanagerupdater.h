/*
 * Sets the pace for refreshing the guild rankings and learns from GuildsManager when one has come.
 * The request itself is handed over by ManagersMediator when it starts the schedule.
 */
#pragma once

#include "session/social/guildsmanager.h"
#include "session/social/refresher.h"

namespace mj {

/// Keeps the rankings of guilds fresh, by their game types.
class GuildsManagerUpdater final : public Refresher, public SharedInstance<GuildsManagerUpdater>
{
public:
    // In milliseconds: 9 * 60 * 1000 = 540000, or nine minutes.
    static constexpr double UPDATE_INTERVAL = 9 * 60 * 1000;
    static constexpr int CHECK_INTERVAL = 45;

    static GuildsManagerUpdater& instance() { return getInstance(); }
    GuildsManagerUpdater()
        : Refresher({UPDATE_INTERVAL, CHECK_INTERVAL})
    {
        GuildsManager::instance().listen<GuildsManagerEvent>(
            GuildsManagerEvent::LIST_UPDATED, this,
            [this](GuildsManagerEvent& event) { onUpdated(event.gameTypeId); });
    }
};

}
