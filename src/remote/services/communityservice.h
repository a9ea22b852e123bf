/*
 * Makes community queries callable as members, all of them with the default manner, Reads. Each
 * sends its arguments in the order of its template list, so changing that order changes the
 * request itself.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The top players, the marathons, and friends from elsewhere.
class CommunityService : public FluorineService
{
public:
    explicit CommunityService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "Community", std::move(responder), std::move(context))
    {
    }

    /// CommunityInfoStoreDTO
    Operation<Key, PartnerId, GameTypeId, LanguageId> rpcGetCommunityInfo{this, "GetCommunityInfo"};
    // The list goes out as a single argument after the key, not as one argument for each entry.
    Operation<Key, QStringList> getFacebookFriends{this, "GetFacebookFriends"};   // [FbFriendDTO]
    Operation<Key, QStringList> getMatchmoveFriends{this, "GetMatchmoveFriends"}; // [FbFriendDTO]
    Operation<Key, int> getTopReradeVuzeUsers{this, "GetTopReradeVuzeUsers"};     // [FbFriendDTO], so many
    Operation<Key, GameTypeId> GetCurrentMarathonScores{this, "GetCurrentMarathonScores"};       // []
    // GameTypeId and UserId are both int, so the compiler accepts them in the wrong order.
    Operation<Key, GameTypeId, UserId> GetMarathonScoreDetails{this, "GetMarathonScoreDetails"}; // []
};

}
