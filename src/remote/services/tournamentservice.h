#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// One tournament.
class TournamentService : public FluorineService
{
public:
    explicit TournamentService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "Tournament", std::move(responder), std::move(context))
    {
    }

    Operation<Key, RoomId, TourId, GameId> Leave{this, "Leave", Changes | Urgent};
    Operation<Key, RoomId, TourId, GameId> TakeSeat{this, "TakeSeat", Changes}; // TournamentTakeSeatInfoDTO
    /// For who has it already.
    Operation<Key, RoomId, TourId, GameId> returnToSeat{this, "TakeSeat", Urgent};
    Operation<Key, RoomId, TourId, int> GetGames{this, "GetGames"}; // TGamesInfoStoreDTO, of that round
    Operation<Key, RoomId, TourId> GetSettings{this, "GetSettings", Urgent}; // TournamentDTO
    /// An official tournament, made of several, has an id of its own.
    Operation<Key, TourId> GetOfficialSettings{this, "GetOfficialSettings"}; // TournamentDTO
    Operation<Key, TourId> OfficialRegister{this, "OfficialRegister", Changes};
    Operation<Key, TourId> OfficialUnregister{this, "OfficialUnregister", Changes};
};

}
