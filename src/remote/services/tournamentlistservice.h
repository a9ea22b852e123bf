/*
 * Reads lists of tournaments, their rounds and their registered players, all with the default
 * manner. The responder has no default here, so a service cannot be made without stating who gets
 * the answer.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The lists of tournaments.
class TournamentListService : public FluorineService
{
public:
    explicit TournamentListService(Responder responder, SendLVOPtr context = {})
        : FluorineService(GameServer + "TournamentList", std::move(responder), std::move(context))
    {
    }

    // The int is a category, not a tournament id, though the compiler would accept either.
    Operation<Key, int> GetPlaying{this, "GetPlaying"}; // [TournamentDTO], of that category
    Operation<Key, TourId> GetOfficialTourRounds{this, "GetOfficialTourRounds"}; // [TournamentDTO]
    Operation<Key> MyTournaments{this, "MyTournaments"};                         // [TournamentDTO]
    /// [RegisteredPlayerDTO]
    Operation<Key, TourId> GetOfficialRegisteredPlayers{this, "GetOfficialRegisteredPlayers"};
};

}
