#pragma once

#include "table/tiles/geometry.h"

namespace mj {

/// The shapes that all tiles share: in table units around the origin, ready for the stage: right-handed, the
/// face toward +z.
class GeometryPack
{
public:
    GeometryPack() = delete;

    /// At the start, before the first tile is made.
    static void init();

    static inline Geometry tileClassicFace;
    static inline Geometry tileClassicBody;
    static inline Geometry tileJMFace;
    static inline Geometry tileJMBody;
};

}
