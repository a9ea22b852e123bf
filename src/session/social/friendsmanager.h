/*
 * Holds the friends in one shared instance that is cache, event source and refreshable list at
 * once. ManagerUpdater can therefore schedule it as an IUpdatable, while ManagersMediator answers
 * its requests and fills it through setFriendsList().
 */
#pragma once

#include "session/social/friendsmanagerevent.h"
#include "session/social/iupdatable.h"
#include "session/social/usercache.h"

namespace mj {

/// The player's friends.
class FriendsManager final : public UserCache<FriendsManager, FriendModel>, public IUpdatable
{
public:
    static const ModelList<FriendModel>& friends() { return instance().m_users; }
    const ModelList<FriendModel>& friendsList() const { return m_users; }
    void setFriendsList(const ModelList<FriendModel>& list);

    void requestUpdate() override;
    EventDispatcher& dispatcher() override { return *this; }

protected:
    void tellChanged() override;
    friend UserCache;
};

}
