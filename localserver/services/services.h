#pragma once

#include "localserver/methods.h"

namespace mj::server {

/// What clients call, service by service, each in a file of its own.
void addAccountServices(Methods& methods);
void addChatServices(Methods& methods);

inline Methods allServices()
{
    Methods methods;
    for (const auto add : {addAccountServices, addChatServices})
        add(methods);
    return methods;
}

}
