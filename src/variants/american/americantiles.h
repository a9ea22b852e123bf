#pragma once

#include "play/controller/gamehelperset.h"
#include "play/controller/itableview.h"

/// What the American variant works out from tiles' kinds alone.
namespace mj::AmericanTiles {

/// A hand lies as flowers, suits, dragons, the winds as they spell NEWS, and jokers.
int sortKey(int kind);

/// The two ways to make a kong of a claimed white dragon; none when the hand leaves no choice.
QList<KongOption> whiteDragonKongs(int whiteDragons, int jokers);

QList<GameHelperSet::Tile> helperSet();

}
