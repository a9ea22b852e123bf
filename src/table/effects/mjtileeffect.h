#pragma once

#include "table/space/tableobject.h"

namespace mj {

/// Plays at the tile that wins a deal. Nothing is shown yet.
class MjTileEffect : public TableObject
{
public:
    void play() {}
};

}
