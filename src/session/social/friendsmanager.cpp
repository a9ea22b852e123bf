/*
 * Stores each new list of friends and tells two audiences, those who follow any updatable list and
 * those who follow friends.
 */
#include "session/social/friendsmanager.h"

#include "base/log.h"

namespace mj {

void FriendsManager::setFriendsList(const ModelList<FriendModel>& list)
{
    Log::debug("FriendsManager", "friendsList(): new length = {0}", {list.isNull() ? -1 : list.size()});
    // The list is replaced before either event goes out, so listeners already read the new
    // friends.
    m_users = ModelList<FriendModel>(QList(list));
    dispatch(Event(MANAGER_UPDATED));
    tellChanged();
}

void FriendsManager::requestUpdate()
{
    Log::debug("FriendsManager", "requestUpdate(): ");
    // Only an event: ManagersMediator hears it and asks UserProxy.
    dispatch(FriendsManagerEvent(FriendsManagerEvent::FRIENDS_LIST_UPDATE_REQUEST));
}

void FriendsManager::tellChanged()
{
    dispatch(FriendsManagerEvent(FriendsManagerEvent::FRIENDS_LIST_UPDATED));
}

}
