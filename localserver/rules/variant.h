#pragma once

#include "localserver/rules/tiles.h"
#include "settings/vocabulary/gametypes.h"

namespace mj::server {

using Family = GameTypeInfo::Family;

/// What the patterns of a Chinese hand count, and what their sum is worth.
struct Prices {
    /// No open set; a pung of dragons, of the own or of the round's wind.
    int small = 1;
    int allChows = 1;
    /// All pungs; one suit with honours.
    int medium = 1;
    /// One suit; seven pairs.
    int large = 3;
    int base = 0;
    /// With a limit each point doubles the base; without one it is added.
    int limit = 0;
};

/// The house rules of one game type.
struct Variant {
    /// Null for a type that cannot be played here.
    static const Variant* of(int gameType);

    int gameType = 0;
    Family family = GameTypeInfo::of(gameType).family;
    int seats = GameTypeInfo::of(gameType).seats;
    /// How many a hand needs beside its pair.
    int sets = 4;
    int dice = 4;
    int deadWall = 14;
    /// A table may add eight flowers, which are set aside and replaced.
    bool allowsFlowers = false;
    bool hasSevenPairs = false;
    /// The others do not learn what a concealed kong is made of.
    bool hidesKongs = false;
    Prices prices = {};

    bool isJapanese() const { return family == Family::Japanese; }
    bool isAmerican() const { return family == Family::American; }
    bool hasChows() const { return seats == 4 && !isAmerican(); }
    bool setsNorthsAside() const { return seats == 3; }
    /// Two families have an order of messages of their own: a hand is dealt at once, every draw is a turn,
    /// offers name the discard and each chow, and points come before the hands are shown.
    bool isTerse() const { return family == Family::Official || isJapanese(); }
    int handSize() const { return 3 * sets + 1; }

    TileList tiles(bool withFlowers) const;
};

}
