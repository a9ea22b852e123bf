#pragma once

#include "session/social/gametypesupdater.h"
#include "settings/sharedinstance.h"

namespace mj {

/// Keeps the lists of the best players fresh. Raises TopPlayersManagerEvent::LIST_UPDATED for all game types
/// together when a round of requests is over.
class TopPlayersManagerUpdater final : public GameTypesUpdater,
                                       public SharedInstance<TopPlayersManagerUpdater>
{
public:
    static constexpr Name UPDATE_REQUEST{u"TopPlayersManagerUpdater_UpdateRequest"};
    static constexpr double UPDATE_INTERVAL = 10 * 60 * 1000;
    static constexpr int CHECK_INTERVAL = 120;

    static TopPlayersManagerUpdater& instance() { return getInstance(); }
    TopPlayersManagerUpdater();

protected:
    bool hasList(uint gameTypeId) const override;
    void allFresh() override;
};

}
