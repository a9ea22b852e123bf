#pragma once

#include "table/camera/camera.h"
#include "table/tiles/tilerow.h"

namespace mj {

/// Finds what a finger touches.
struct TilePicker {
    TilePicker() = delete;

    /// The first visible tile on the way of a ray through the table's frame, null when it meets the board
    /// first.
    static GameTile* tileUnder(const Ray& ray, const TileRow& tiles);
    /// Where the ray meets a horizontal plane; nothing when it never does.
    static std::optional<Point3D> pointOnPlane(const Ray& ray, double y);
};

}
