#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// Who is online, and how the player shows there.
class OnlineUserService : public FluorineService
{
public:
    explicit OnlineUserService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "OnlineUser", std::move(responder), std::move(context))
    {
    }

    Operation<Key, int> getAll{this, "GetAll"}; // [OnlineUserDTO], of one tab or (-1) of all
    Operation<Key, Text> find{this, "Find"};    // [OnlineUserDTO]
    Operation<Key, Text> UpdateOnlineStatus{this, "UpdateOnlineStatus", Changes | Patient};
    Operation<Key, int, bool, int, Text> invite{this, "Invite"}; // []
    Operation<Key> getPS{this, "GetPs"};                         // [PlayerServiceDTO]
    /// Arguments after the key: the bonus's id, the table, the player's answer.
    Operation<Key, int, RoomId, GameId, Text> UserOfferChoice{this, "UserOfferChoice", Changes};
};

}
