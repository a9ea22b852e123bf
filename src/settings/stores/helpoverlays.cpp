/*
 * Finds the overlay flag of a game type through that type's record, and empties both stores so
 * that each flag reads true again.
 */
#include "settings/stores/helpoverlays.h"

#include "base/failure.h"
#include "settings/vocabulary/gametypes.h"

namespace mj::stores {

Setting<bool> HelpOverlays::gameType(int code)
{
    const Name key = GameTypeInfo::of(code).helpOverlay;
    if (key == u"") throw Failure("No help overlay for the game type " + QString::number(code));
    return {desktop, key, true};
}

void HelpOverlays::clearAll()
{
    LocalStore(mobile).clear();
    LocalStore(desktop).clear();
}

}
