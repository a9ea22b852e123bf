/*
 * Reads the friend list through getAll and edits it through add and remove. The members hold a
 * pointer to their service and cannot be copied, so neither can the service.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The player's friends.
class FriendListService : public FluorineService
{
public:
    explicit FriendListService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "FriendList", std::move(responder), std::move(context))
    {
    }

    Operation<Key> getAll{this, "GetAll"}; // [FriendDTO]
    Operation<Key, uint> add{this, "AddFriend", Changes};
    Operation<Key, uint> remove{this, "RemoveFriend", Changes};
};

}
