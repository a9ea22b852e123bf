#pragma once

#include "session/social/refresher.h"
#include "session/social/topplayersmanager.h"

namespace mj {

/// Keeps the lists of the best players fresh, by their game types. Raises
/// TopPlayersManagerEvent::LIST_UPDATED for all of them together when a round of requests is over.
class TopPlayersManagerUpdater final : public Refresher, public SharedInstance<TopPlayersManagerUpdater>
{
public:
    static constexpr double UPDATE_INTERVAL = 10 * 60 * 1000;
    static constexpr int CHECK_INTERVAL = 120;

    static TopPlayersManagerUpdater& instance() { return getInstance(); }
    TopPlayersManagerUpdater()
        : Refresher({UPDATE_INTERVAL, CHECK_INTERVAL})
    {
        TopPlayersManager::instance().listen<TopPlayersManagerEvent>(
            TopPlayersManagerEvent::LIST_UPDATED, this,
            [this](TopPlayersManagerEvent& event) { onUpdated(event.gameTypeId); });
    }

protected:
    void allFresh() override { dispatch(TopPlayersManagerEvent(TopPlayersManagerEvent::LIST_UPDATED)); }
};

}
