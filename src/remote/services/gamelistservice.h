#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The lists of tables. Every answer is a list of OnlineGameDTO.
class GameListService : public FluorineService
{
public:
    explicit GameListService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "GameList", std::move(responder), std::move(context))
    {
    }

    /// The GameMode, and whether a list on the screen is only brought up to date.
    Operation<Key, int, GameTypeId, RoomId, bool> getGames{this, "GetGames"};
    Operation<Key> getMyGames{this, "GetMyGames"};
    /// For who may have sat down without hearing of it.
    Operation<Key> findSeat{this, "GetMyGames", Patient};
    /// For who has just left one.
    Operation<Key> lookForSeats{this, "GetMyGames", Urgent};
    Operation<Key, int, GameTypeId, RoomId> GetWaitingGames{this, "GetWaitingGames"};
    /// The server is not told which games are meant.
    void GetGameForStreaming(bool = false) const { call("GetGameForStreaming", Reads); }
    Operation<> GetGameForStreamingPreset{this, "GetGameForStreamingDebug"};
};

}
