/*
 * Turns a side and an index into the coordinates of a tile in the wall, from shared sizes that
 * follow the scale and the measures in Tile3D.
 */
#include "table/wall/wallsizes.h"

#include "settings/vocabulary/enum.h"
#include "table/tiles/tile3d.h"

namespace mj {

void WallSizes::setSCALE(double scale)
{
    s_scale = scale;
    updateDimensions();
}

void WallSizes::updateDimensions()
{
    startH = 220 - Tile3D::WIDTH / 2;
    TH = Tile3D::HEIGHT * s_scale;
    TD = Tile3D::DEPTH * s_scale;
    pitch = Tile3D::WIDTH_SPACE * s_scale;
}

// Index 5 is the upper tile of the third stack, at a height of 1.5 TD. The signs make the stacks
// run on counter-clockwise from side to side; an unknown side counts as south.
TilePosition WallSizes::place(const QString& side, int index, double outward)
{
    const int stack = index / 2;
    const double along = startH - stack * pitch;
    const double across = startV + outward;
    TilePosition at{.y = TD * (index % 2) + TD / 2, .scale = s_scale};
    const auto stand = [&at](double x, double z, double yaw) {
        at.x = x;
        at.z = z;
        at.yRotation = yaw;
        return at;
    };
    if (Enum::Side::WEST == side) return stand(-across, along, 90);
    if (Enum::Side::EAST == side) return stand(across, -along, -90);
    if (Enum::Side::NORTH == side) return stand(along, across, 180);
    return stand(-along, -across, 0);
}

TilePosition WallSizes::hiddenPlace(const QString& side, int index)
{
    TilePosition at = place(side, index, 70);
    at.y -= 50;
    return at;
}

}
