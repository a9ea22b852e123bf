#pragma once

#include "localserver/rules/meld.h"

/// American hands. There is no card here: a hand is groups of equal tiles of any kinds, in certain sizes.
/// Jokers stand in groups of three and more.
namespace mj::server::Groups {

struct Pattern {
    /// Of its line in the results.
    int id;
    const char* name;
    int points;
    /// Ends in zeros. A pair comes first, as it cannot do with jokers.
    int sizes[7];

    bool isPairs() const { return sizes[6] > 0; }
};

/// The patterns of which these melds can be a part, the dearest first. A hand without any is dead.
QList<const Pattern*> fitting(const QList<Meld>& melds);
/// How many tiles have to come before the hand has the pattern, which fits its melds.
int missing(const Pattern& pattern, const TileList& tiles, const QList<Meld>& melds);
/// For the nearest pattern; Hopeless for a dead hand.
int missing(const TileList& tiles, const QList<Meld>& melds);
constexpr int Hopeless = 99;

}
