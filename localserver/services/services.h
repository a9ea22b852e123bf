/*
 * Names one registering function for each group of services and gathers what they register into a
 * single Methods table.
 */
#pragma once

#include "localserver/methods.h"

namespace mj::server {

/// What clients call, each group of services in a file of its own.
void addAccountServices(Methods& methods);
void addShopServices(Methods& methods);
void addPeopleServices(Methods& methods);
void addGuildServices(Methods& methods);
void addChatServices(Methods& methods);
void addAvatarServices(Methods& methods);
void addTableServices(Methods& methods);
void addTournamentServices(Methods& methods);

inline Methods allServices()
{
    Methods methods;
    // Runs each function once over the same table; a group left out of this list has no calls in
    // the result.
    for (const auto add : {addAccountServices, addShopServices, addPeopleServices, addGuildServices,
                           addChatServices, addAvatarServices, addTableServices, addTournamentServices})
        add(methods);
    return methods;
}

}
