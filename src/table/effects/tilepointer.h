#pragma once

#include "table/space/tableobject.h"
#include "table/tiles/gametile.h"

namespace mj {

/// Points to a slot tile that the action menu may hide. Nothing is shown yet.
class TilePointer : public TableObject
{
public:
    bool isShown = false;
    /// Takes the tile's face.
    void syncTile(const GameTile*) {}
};

}
