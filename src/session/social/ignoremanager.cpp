/*
 * Stores each new list of ignored players and passes requests for a fresh one on as events.
 */
#include "session/social/ignoremanager.h"

#include "base/log.h"

namespace mj {

void IgnoreManager::setUsersList(const ModelList<IgnoredModel>& list)
{
    Log::debug("IgnoreManager", "usersList(): ");
    // The new list has to be in place before the two events, whose listeners may read it at once.
    m_users = ModelList<IgnoredModel>(QList(list));
    dispatch(Event(MANAGER_UPDATED));
    tellChanged();
}

void IgnoreManager::requestUpdate()
{
    Log::debug("IgnoreManager", "requestUpdate(): ");
    dispatch(IgnoreManagerEvent(IgnoreManagerEvent::IGNORE_LIST_UPDATE_REQUEST));
}

void IgnoreManager::tellChanged()
{
    dispatch(IgnoreManagerEvent(IgnoreManagerEvent::IGNORE_LIST_UPDATED));
}

}
