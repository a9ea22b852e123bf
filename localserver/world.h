#pragma once

#include "localserver/chats.h"
#include "localserver/users.h"

namespace mj::server {

/// Everything that the server knows.
struct World {
    explicit World(const QString& folder)
        : users(folder + "/accounts.json")
    {
    }

    Users users;
    Chats chats;
};

}
