#pragma once

#include <QStringList>

namespace mj::stores {

/// The friends whose notices are turned off.
class FNotifications
{
public:
    /// Their ids in decimal.
    static QStringList nt();
    static bool isTurnedOff(uint userId);
    static void setTurnedOff(uint userId, bool off);
};

}
