/*
 * Ties the schedule to GuildsManager: its LIST_UPDATED marks a game type as served, and a list
 * counts as present once the manager holds a ranking.
 */
#include "session/social/guildsmanagerupdater.h"

#include "session/social/guildsmanager.h"

namespace mj {

GuildsManagerUpdater::GuildsManagerUpdater()
    : GameTypesUpdater({UPDATE_REQUEST, UPDATE_INTERVAL, CHECK_INTERVAL})
{
    GuildsManager::instance().listen<GuildsManagerEvent>(
        GuildsManagerEvent::LIST_UPDATED, this,
        [this](GuildsManagerEvent& event) { onUpdated(event.gameTypeId); });
}

bool GuildsManagerUpdater::hasList(uint gameTypeId) const
{
    return GuildsManager::instance().hasGuilds(gameTypeId);
}

}
