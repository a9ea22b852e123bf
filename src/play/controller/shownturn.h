#pragma once

#include "play/queue/movetimeout.h"

#include <QStringList>

namespace mj {

/// The turn as the screen tells it: the panel, the name plates, the arrow, the words and the keys all show
/// this.
struct ShownTurn {
    enum class Waits {
        ForNobody,
        ForPlayer,
        /// For those who may claim a discard; only they know it.
        ForClaims,
        /// For all, who choose the tiles of a pass.
        ForAll,
        /// For a player who has lost the connection.
        ForReturn,
        ForBreak,
        /// Between two deals.
        ForNextDeal
    };

    Waits waits = Waits::ForNobody;
    /// The seat of the player who is waited for; empty when nobody can tell.
    QString side = {};
    /// It is the local player.
    bool isMine = false;
    /// His move is under way.
    bool isSending = false;
    /// What he may declare.
    QStringList offered = {};
    /// What else he may try by the keys while nobody has told him what is on offer.
    QStringList tries = {};
    MoveTimeout time = {};
    /// Goes on when the time is over; -1 for none.
    int timeBank = -1;

    bool operator==(const ShownTurn&) const = default;
};

}
