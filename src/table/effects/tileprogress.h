#pragma once

#include "table/space/tableobject.h"

namespace mj {

/// Shows at the slot tile how long it can still be claimed. Nothing is shown yet.
class TileProgress : public TableObject
{
public:
    enum class Kind { Turbillon, Bubbles };

    explicit TileProgress(Kind kind)
        : kind(kind)
    {
    }

    const Kind kind;
    bool isShown = false;
    void setMoveTimer(int) {}
};

}
