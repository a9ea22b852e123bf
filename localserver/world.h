/*
 * Builds the server's parts, hands the shared ones to those that need them, and lets an order
 * reach announce().
 */
#pragma once

#include "localserver/avatars.h"
#include "localserver/chats.h"
#include "localserver/regulars.h"
#include "localserver/tables/lobby.h"
#include "localserver/tables/tournaments.h"
#include "localserver/users.h"

namespace mj::server {

/// Everything that the server knows.
struct World {
    explicit World(const QString& folder)
        : users(folder + "/accounts.json")
        , avatars(folder + "/avatars")
        , lobby(users, orders)
        , tournaments(lobby, chats)
        , regulars(users, chats, orders)
    {
        // The lambda keeps this, so the object must stay where it was built.
        orders.announce = [this](const QString& what) { announce(what); };
    }

    /// See Orders.
    void announce(const QString& what);

    // Members are built in this order: what a constructor above is given must be declared before
    // its taker.
    Users users;
    Avatars avatars;
    Chats chats;
    Orders orders;
    Lobby lobby;
    Tournaments tournaments;
    Regulars regulars;
};

}
