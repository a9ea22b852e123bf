#pragma once

#include <QList>

/// What the Japanese variants work out from tiles' kinds alone.
namespace mj::JapaneseTiles {

/// The kind that an indicator makes dora: the next of its suit, dragons or winds, in a ring.
int doraOf(int indicator);

/// A chow must not just swap the claimed tile for one of the hand. With four tiles left the client says so:
enum class Kuikae {
    Free,
    /// The hand's own tile of the claimed kind may not be discarded after the chow.
    LockTwin,
    /// Neither of the two tiles that would be left could be discarded.
    Refuse
};
/// The chows are the mask of Space::availableChows().
Kuikae kuikae(const QList<int>& hand, int claimed, int chows);

}
