#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The avatars of all players. Needs no session.
class AvatarService : public FluorineService
{
public:
    explicit AvatarService(Responder responder = {})
        : FluorineService(Source, std::move(responder))
    {
    }

    /// How the server knows this service.
    static constexpr auto Source = "Dedarez.EvudUdevov.Ora.ZidezadoRezezoz.Ivaduv";

    Operation<UserId> getUserAvatars{this, "GetUserCharacters", Adorns};           // {UserId, Xml}
    Operation<> getPropertiesOfElements{this, "GetPropertiesOfElements", Patient}; // [{Id, Group}]
};

}
