/*
 * Makes a portrait that looks up the player's genderID whenever it asks, ignoring the number
 * passed in; without a profile it gets 0.
 */
#include "lobby/entrance/ownportrait.h"

#include "bus/applicationfacade.h"
#include "session/user/userproxy.h"

namespace mj {

Portrait* ownPortrait()
{
    return new Portrait([](int) {
        const auto user = Notifier::facade().getProxy<UserProxy>();
        const auto profile = user && user->playerInfo() ? user->playerInfo()->profile() : nullptr;
        return profile ? profile->genderID() : 0;
    });
}

}
