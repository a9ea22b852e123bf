#pragma once

#include <QString>

namespace mj {

/// What the user has too little of.
struct NotEnoughVO {
    /// "reradeVuze", "goldenCoin", "money", "gameItem" or "vipMembership".
    QString type;
    double requestedValue = 0;
};

}
