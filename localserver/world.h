#pragma once

#include "localserver/avatars.h"
#include "localserver/chats.h"
#include "localserver/lobby.h"
#include "localserver/tournaments.h"
#include "localserver/users.h"

namespace mj::server {

/// Everything that the server knows.
struct World {
    explicit World(const QString& folder)
        : users(folder + "/accounts.json")
        , avatars(folder + "/avatars")
        , lobby(users)
        , tournaments(lobby)
    {
    }

    Users users;
    Avatars avatars;
    Chats chats;
    Lobby lobby;
    Tournaments tournaments;
};

}
