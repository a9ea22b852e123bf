/*
 * Reads another player's data through three keyed calls. The constructor takes no request context,
 * so none is passed to the base.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The data of another player.
class FriendService : public FluorineService
{
public:
    explicit FriendService(Responder responder = {})
        : FluorineService(GameServer + "Friend", std::move(responder))
    {
    }

    Operation<Key, Text> getProfile{this, "GetProfile"};
    // Takes a number where getProfile takes a text, so the two cannot share one argument.
    Operation<Key, int> getRating{this, "GetRating"};
    Operation<Key, UserId, LanguageId> getInfo{this, "GetInfo"}; // UserInfoStoreDTO
};

}
