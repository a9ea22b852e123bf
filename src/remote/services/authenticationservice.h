/*
 * Offers login and logout as callable members that go out with the responder and context given at
 * construction. Only logout sends a session key; login sends its three values separately.
 */
#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// Signing in and out.
class AuthenticationService : public FluorineService
{
public:
    explicit AuthenticationService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "Authentication", std::move(responder), std::move(context))
    {
    }

    Operation<Text, Text, int> login{this, "Login",
                                     Changes}; // LoginModelDTO, for user name, password, LoginAppType
    Operation<Key> logout{this, "Logout", Changes};
};

}
