#pragma once

#include "base/name.h"

namespace mj {

/// Who has to act, as the newest message says. The table shows that message only when its turn comes.
struct MoveNow {
    /// The player's discard waits for claims.
    static constexpr Name SLOT{u"slot"};
    /// It is the player's turn.
    static constexpr Name PLAYER{u"player"};
    /// Nobody is asked for anything.
    static constexpr Name DISABLE{u"disable"};

    /// The message from which it holds; with 0 it holds at once.
    int peek = 0;
    QString type = {};
    int playerId = 0;
    int tileId = 0;

    bool isTurnOf(int userId) const { return type == PLAYER && playerId == userId; }
    bool isClaimableBy(int userId) const { return type == SLOT && playerId != userId; }
};

}
