#pragma once

namespace mj {

/// Where and how a tile lies, in the table's frame: turned about the fixed X, then Y, then Z axis, in
/// degrees.
struct TilePosition {
    double x = 0;
    double y = 0;
    double z = 0;
    double xRotation = 0;
    double yRotation = 0;
    double zRotation = 0;
    double scale = 1;
    /// The place in the discards, -1 for none.
    int positionIndex = -1;
};

}
