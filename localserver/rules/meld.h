#pragma once

#include "localserver/rules/tiles.h"

#include <algorithm>

namespace mj::server {

/// Tiles that lie on the table together.
struct Meld {
    /// From left to right, with their marks.
    TileList laid;
    bool isConcealed = false;

    int size() const { return int(laid.size()); }
    bool isRun() const { return groupOf(laid[0]) != groupOf(laid[1]); }
    /// Of a run the lowest.
    int kind() const { return std::min({groupOf(laid[0]), groupOf(laid[1]), groupOf(laid[2])}); }
};

inline bool isAllConcealed(const QList<Meld>& melds)
{
    return std::all_of(melds.begin(), melds.end(), [](const Meld& meld) { return meld.isConcealed; });
}

}
