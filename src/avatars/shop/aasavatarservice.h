#pragma once

#include "remote/services/avatarservice.h"

namespace mj::aas {

/// The avatars' service as the shop calls it, for the signed-in player.
class AvatarService : public FluorineService
{
public:
    explicit AvatarService(Responder responder = {})
        : FluorineService(mj::AvatarService::Source, std::move(responder))
    {
    }

    Operation<Key, UserId> rpcGetUserCharacters{this, "GetUserCharacters"}; // {UserId, Xml}
    /// The slot's id, all slots, what was bought, the picture, a flag of the server's.
    Operation<Key, int, Text, Text, Bytes, bool> rpcUploadUserAvatar{this, "UploadUserAvatar", Changes};
    Operation<Key, Text, Text> rpcInsertUserAvatars{this, "InsertUserAvatars", Changes};
};

}
