/*
 * Registers the leaf controllers with GameControllers, each under the game type and label of its
 * own rules row.
 */
#include "variants/registration.h"

#include "controls/screens/gamecontrollers.h"
#include "variants/leaves.h"

namespace mj {

namespace {

template <class... Leaves>
void addLeaves()
{
    // A leaf whose game type isn't playable stops the build here instead of being registered.
    static_assert((GameTypeInfo::of(Leaves::RULES.gameType).isPlayable && ...));
    (GameControllers::add<Leaves>(Leaves::RULES.gameType, Leaves::RULES.label), ...);
}

}

void registerVariants()
{
    addLeaves<MobileGameMediator_HK, MobileGameMediator_TW, MobileGameMediator_EC, MobileGameMediator_WS,
              MobileGameMediator_CO, MobileGameMediator_AM, MobileGameMediator_RCR, MobileGameMediator_JM,
              MobileGameMediator_SM>();
}

}
