#pragma once

#include "session/social/gametypesupdater.h"
#include "settings/sharedinstance.h"

namespace mj {

/// Keeps the rankings of guilds fresh.
class GuildsManagerUpdater final : public GameTypesUpdater, public SharedInstance<GuildsManagerUpdater>
{
public:
    static constexpr Name UPDATE_REQUEST{u"GuildsManagerUpdater_UpdateRequest"};
    static constexpr double UPDATE_INTERVAL = 9 * 60 * 1000;
    static constexpr int CHECK_INTERVAL = 45;

    static GuildsManagerUpdater& instance() { return getInstance(); }
    GuildsManagerUpdater();

protected:
    bool hasList(uint gameTypeId) const override;
};

}
