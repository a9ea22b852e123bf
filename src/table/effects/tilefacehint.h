#pragma once

#include "table/space/tableobject.h"
#include "table/tiles/gametile.h"

namespace mj {

/// The enlarged face of a tile, above it. Nothing is shown yet.
class TileFaceHint : public TableObject
{
public:
    bool isShown = false;
    /// Beside the hand of a side, or above the "slot".
    void showTile(const TileData&, const QString&) {}
};

}
