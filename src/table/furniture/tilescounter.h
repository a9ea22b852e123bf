#pragma once

#include "table/furniture/liftable.h"
#include "table/furniture/meshdata.h"

namespace mj {

/// A disc over the well of the centre block, with two digits: the tiles left to draw.
class TilesCounter : public Liftable
{
public:
    void showCounter(int count);
    int tens() const { return m_shown / 10; }
    int units() const { return m_shown % 10; }

    /// Without a wall there is nothing to count.
    MeshData mesh(bool hasWall = true) const;

private:
    int m_shown = 34;
    /// A cache: null after a change, rebuilt when it is next needed.
    mutable Shape m_shape;
    mutable bool m_hasDigits = true;
};

}
