#pragma once

#include "base/name.h"
#include "play/queue/movetimeout.h"

namespace mj {

/// What the game waits for, from one message on.
struct MoveNow {
    /// The player's discard waits for claims.
    static constexpr Name SLOT{u"slot"};
    /// It is the player's turn.
    static constexpr Name PLAYER{u"player"};
    /// Nobody is asked for anything.
    static constexpr Name DISABLE{u"disable"};
    /// The player says how many of his flowers are to be replaced.
    static constexpr Name FLOWERS{u"flowers"};
    /// All choose tiles for a pass, or answer a question.
    static constexpr Name ALL{u"all"};
    /// The player takes a coffee break.
    static constexpr Name BREAK{u"break"};

    /// The message from which it holds; with 0 it holds at once.
    int peek = 0;
    QString type = {};
    int playerId = 0;
    int tileId = 0;
    MoveTimeout time = {};
    /// The server's number of the turn; goes with every move.
    int number = 0;

    bool isTurnOf(int userId) const { return type == PLAYER && playerId == userId; }
    bool isClaimableBy(int userId) const { return type == SLOT && playerId != userId; }
};

}
