#include "localserver/refusal.h"
#include "localserver/services/services.h"
#include "localserver/world.h"
#include "remote/records/loginmodeldto.h"

namespace mj::server {

/// Signing in, and a player's own data.
void addAccountServices(Methods& methods)
{
    methods.add("Authentication.Login", [](World& world, QString name, QString password, int) {
        const User& user = world.users.signIn(name, password);
        const auto login = std::make_shared<LoginModelDTO>();
        login->UserId = uint(user.id());
        login->SessionKey = world.users.openSession(user);
        return login;
    });
    methods.add("Echo.ClientVersion", [](World&) { return QString("2.4.7"); });

    methods.add("User.GetInfo", [](Caller& me) { return me.user.info; });
}

}
