#pragma once

#include "table/space/point3d.h"

namespace mj {

/// Something that lies on the table, in the table's frame. The stage draws it.
struct TableObject {
    Point3D position;
    /// Degrees, about X and then about Y.
    double rotationX = 0;
    double rotationY = 0;
    double scale = 1;
    bool visible = true;
};

}
