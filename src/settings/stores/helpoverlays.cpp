#include "settings/stores/helpoverlays.h"

#include "base/failure.h"

namespace mj::stores {

const Setting<bool>& HelpOverlays::gameType(int code) const
{
    switch (code) {
    case 10:
        return gameType10;
    case 20:
        return gameType20;
    case 30:
        return gameType30;
    case 31:
        return gameType31;
    case 40:
        return gameType40;
    case 50:
        return gameType50;
    case 60:
        return gameType60;
    case 70:
        return gameType70;
    case 80:
        return gameType80;
    case 90:
        return gameType90;
    default:
        throw Failure("No help overlay for the game type " + QString::number(code));
    }
}

void HelpOverlays::clearAll()
{
    LocalStore(mobile).clear();
    LocalStore(desktop).clear();
}

}
