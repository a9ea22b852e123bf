#pragma once

#include "table/tiles/tileposition.h"

#include <QString>

namespace mj {

/// Where the next discard will lie. The discards know; a hand asks them for a tile that it is about to throw.
class DiscardPlaces
{
public:
    virtual ~DiscardPlaces() = default;

    virtual int getNextTileIndex(const QString& side = "s") = 0;
    virtual TilePosition getTilePositionByIndex(const QString& side, int index, int state = 0,
                                                double shiftAlong = 0, double shiftAcross = 0) = 0;
};

}
