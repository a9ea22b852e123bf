/*
 * Carries the news about friends: the request goes from FriendsManager to ManagersMediator, which
 * has the list fetched, and FRIENDS_LIST_UPDATED follows once the new list is in place.
 */
#pragma once

#include "models/social/friendmodel.h"
#include "session/social/userevent.h"

namespace mj {

class FriendsManagerEvent final : public UserEvent<FriendsManagerEvent, FriendModel>
{
public:
    static constexpr Name FRIENDS_LIST_UPDATE_REQUEST{u"FriendsManagerEvent_UpdateRequest"};
    static constexpr Name FRIENDS_LIST_UPDATED{u"FriendsManagerEvent_ListUpdated"};
    static constexpr Name FRIEND_UPDATED{u"FriendsManagerEvent_PlayerUdated"};

    using UserEvent::UserEvent;
    /// Not called friend(), which is a C++ keyword.
    const std::shared_ptr<FriendModel>& friendModel() const { return m_who; }
};

}
