/*
 * Carries the news of who is online. The manager raises the events about single players first and
 * PLAYERS_LIST_UPDATED last, when the whole list is in place.
 */
#pragma once

#include "models/social/onlineusermodel.h"
#include "session/social/userevent.h"

namespace mj {

class OnlinePlayersManagerEvent final : public UserEvent<OnlinePlayersManagerEvent, OnlineUserModel>
{
public:
    static constexpr Name PLAYERS_LIST_UPDATED{u"OnlinePlayersManagerEvent_ListUpdated"};
    static constexpr Name PLAYER_WENT_ONLINE{u"OnlinePlayersManagerEvent_PlayerWentOnline"};
    static constexpr Name PLAYER_WENT_OFFLINE{u"OnlinePlayersManagerEvent_PlayerWentOffline"};
    static constexpr Name PLAYER_UPDATED{u"OnlinePlayersManagerEvent_PlayerUdated"};

    using UserEvent::UserEvent;
    /* PLAYERS_LIST_UPDATED is raised without a player, so its listeners read the list from the
       manager. */
    const std::shared_ptr<OnlineUserModel>& player() const { return m_who; }
};

}
