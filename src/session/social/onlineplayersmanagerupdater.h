/*
 * Runs the refresher for a single list, whose id is Everybody, and counts any PLAYERS_LIST_UPDATED
 * from the manager as its arrival.
 */
#pragma once

#include "session/social/onlineplayersmanager.h"
#include "session/social/refresher.h"

namespace mj {

/// Keeps the one list of online players fresh.
class OnlinePlayersManagerUpdater final : public Refresher, public SharedInstance<OnlinePlayersManagerUpdater>
{
public:
    // In milliseconds, while CHECK_INTERVAL is in seconds.
    static constexpr double UPDATE_INTERVAL = 20000;
    static constexpr int CHECK_INTERVAL = 6;
    static constexpr uint Everybody = 0;

    static OnlinePlayersManagerUpdater& instance() { return getInstance(); }
    OnlinePlayersManagerUpdater()
        : Refresher({UPDATE_INTERVAL, CHECK_INTERVAL})
    {
        // A list that came unasked also puts off the next request.
        OnlinePlayersManager::instance().listen(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, this,
                                                [this](Event&) { onUpdated(Everybody); });
    }
};

}
