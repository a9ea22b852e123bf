#pragma once

#include "localserver/rules/variant.h"

/// Hands of sets and a pair. The tiles given are the concealed ones: their number tells how many sets are
/// still to be made.
namespace mj::server::Shapes {

/// How many tiles have to come before the hand wins: 0 for a complete one, 1 for one that waits.
int missing(const Variant& variant, const TileList& tiles);
/// The kinds that complete the hand.
TileList waits(const Variant& variant, const TileList& tiles);

bool isSevenPairs(const TileList& tiles);
/// How many different terminals and honours there are.
int orphans(const TileList& tiles);

struct Set {
    /// Of a run the lowest.
    int kind = 0;
    bool isRun = false;
    bool isOpen = false;
    bool operator==(const Set&) const = default;
};
struct Reading {
    int pair = 0;
    QList<Set> sets = {};
};
/// All ways to see the tiles as sets and a pair.
QList<Reading> readings(const TileList& tiles);

}
