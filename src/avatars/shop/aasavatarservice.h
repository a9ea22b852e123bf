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
    Operation<Text, int> rpcDeleteUserAvatarImage{this, "DeleteUserAvatarImage", Changes};

    // The shop's catalogue
    Operation<> rpcGetPropertiesOfElements{this, "GetPropertiesOfElements"};
    Operation<Text> rpcGetElementsFree{this, "GetElementsFree"};
    Operation<Text, uint> rpcGetCategories{this, "GetCategories"};
    Operation<Text, int> rpcGetParentPathCategory{this, "GetParentPathCategory"};
    Operation<Text, int> rpcGetElementsWithAttributes{this, "GetElementsWithAttributes"};
    Operation<Text, int> rpcGetComposedXml{this, "GetComposedXml"};

    // Ready-made avatars
    Operation<Text, int> rpcGetDefaultCharacter{this, "GetDefaultCharacters"};
    Operation<Text, Bytes, int, Text> rpcCreateDefaultCharacter{this, "CreateDefaultCharacter", Changes};
    Operation<Text, int> rpcDeleteDefaultCharacter{this, "DeleteDefaultCharacter", Changes};
};

}
