/*
 * Queries the jackpot, its participants and its winners; nothing here is marked as a change. The
 * constructor takes no request context and passes none to the base.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The jackpot.
class JackpotService : public FluorineService
{
public:
    explicit JackpotService(Responder responder = {})
        : FluorineService(GameServer + "Jackpot", std::move(responder))
    {
    }

    Operation<Key> getRecentWinners{this, "GetRecentWinners"};               // [RecentWinnerDTO]
    Operation<Key, int, int> getParticipants{this, "GetParticipants"};       // [ParticipantDTO]
    // Yields a list and needs only the key, whereas getJackpotInfoFull takes two numbers more and
    // yields a single store record.
    Operation<Key> getJackpotInfo{this, "GetJackpotInfo"};                   // [JackpotInfoDTO]
    Operation<Key, int, int> getJackpotInfoFull{this, "GetJackpotInfoFull"}; // JackpotInfoStoreDTO
    /// The last argument is the tier: JackpotInfoDTO, JackpotInfoStoreDTO
    Operation<Key, GameTypeId, int> getJackpotBasicInfo{this, "GetJackpotBasicInfo"};
    // Takes the same arguments as getJackpotBasicInfo, but its answer must be read as the other
    // record type.
    Operation<Key, GameTypeId, int> getJackpotBasicInfoFull{this, "GetJackpotBasicInfoFull"};
};

}
