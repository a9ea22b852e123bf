#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// Items that the player can buy and use.
class GameItemService : public FluorineService
{
public:
    explicit GameItemService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "GameItem", std::move(responder), std::move(context))
    {
    }

    Operation<Key> MyItems{this, "MyItems"}; // [GameItemUserDTO]
    Operation<Key> GetAll{this, "GetAll"};   // [GameItemDTO]
    /// Arguments after the key: the item's id and the pack's id.
    Operation<Key, int, int> Buy{this, "Buy", Changes};
    /// The last argument is the item's id.
    Operation<Key, RoomId, GameId, int> ApplyItem{this, "ApplyItem", Changes}; // {Wall}
};

}
