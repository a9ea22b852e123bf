/*
 * Looks through a list of tiles for the first or last that passes a test, counts those that pass,
 * or reads their ids. The lists hold bare pointers and no null is checked for, so a list with
 * empty places can't go through the joker and id helpers.
 */
#pragma once

#include "settings/vocabulary/tiles.h"
#include "table/tiles/gametile.h"

#include <algorithm>

namespace mj {

/// Tiles in their order, owned by the wall.
using TileRow = QList<GameTile*>;

template <class Test>
GameTile* firstTile(const TileRow& row, Test test)
{
    const auto found = std::find_if(row.begin(), row.end(), test);
    return found == row.end() ? nullptr : *found;
}

// Searches from the back, so of several matches the one nearest the end wins; null when none
// passes.
template <class Test>
GameTile* lastTile(const TileRow& row, Test test)
{
    const auto found = std::find_if(row.rbegin(), row.rend(), test);
    return found == row.rend() ? nullptr : *found;
}

template <class Test>
int countTiles(const TileRow& row, Test test)
{
    return int(std::count_if(row.begin(), row.end(), test));
}

inline bool isDefinedJoker(const GameTile* tile)
{
    return tile->state() == GTile::STATES::DEFINED_JOKER;
}
inline bool isJoker(const GameTile* tile)
{
    return tile->id() == Tiles::JOKER || isDefinedJoker(tile);
}

/// A joker counts as one whatever it stands for.
inline QList<int> tileIds(const TileRow& row)
{
    QList<int> ids;
    for (const GameTile* tile : row)
        ids << (isDefinedJoker(tile) ? Tiles::JOKER : tile->id());
    return ids;
}

}
