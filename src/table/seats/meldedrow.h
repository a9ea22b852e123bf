#pragma once

#include "table/tiles/tilerow.h"

/// How the tiles of a melded row stand together. One tile of a kong (isKong) lies on top of the others.
namespace mj::MeldedRow {

/// Behind the last tile of the group; a new group begins the row.
int endOfGroup(const TileRow& row, int group);
/// Where the fourth tile of a promoted kong goes, -1 without its pung.
int joinPromotedKong(const TileRow& row, GameTile* tile, bool plainMode);
/// Behind the claimed tile of the same id, -1 without one.
int joinClaimedTile(const TileRow& row, GameTile* tile);
/// Stacks the four tiles that end at last, if they are a kong.
void markKong(const TileRow& row, int last);
/// How much of the row a tile takes.
double width(const GameTile* tile);

}
