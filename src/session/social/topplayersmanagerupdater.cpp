/*
 * Links the updates to TopPlayersManager: its new lists count as answers, and its contents tell
 * which game types already have one.
 */
#include "session/social/topplayersmanagerupdater.h"

#include "session/social/topplayersmanager.h"

namespace mj {

TopPlayersManagerUpdater::TopPlayersManagerUpdater()
    : GameTypesUpdater({UPDATE_REQUEST, UPDATE_INTERVAL, CHECK_INTERVAL})
{
    TopPlayersManager::instance().listen<TopPlayersManagerEvent>(
        TopPlayersManagerEvent::LIST_UPDATED, this,
        [this](TopPlayersManagerEvent& event) { onUpdated(event.gameTypeId); });
}

bool TopPlayersManagerUpdater::hasList(uint gameTypeId) const
{
    return TopPlayersManager::instance().hasTop(gameTypeId);
}

void TopPlayersManagerUpdater::allFresh()
{
    // Raised on the updater itself, without a game type, so the listener above, which is on the
    // manager, doesn't get it.
    dispatch(TopPlayersManagerEvent(TopPlayersManagerEvent::LIST_UPDATED));
}

}
