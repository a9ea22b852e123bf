/*
 * Works out the shared tile sizes, row starts and poses from the dimensions in Tile3D, the scale
 * and the switches, so that all seats read the same values.
 */
#include "table/seats/seatsizes.h"

#include "table/tiles/tile3d.h"

#include <utility>

namespace mj {

void SeatSizes::setSCALE(double scale)
{
    s_scale = scale;
    updateDimensions();
}

void SeatSizes::setHasSupports(bool on)
{
    // Racks change none of the lengths below, so the poses alone are rebuilt, and just when the
    // switch really flips.
    if (std::exchange(s_hasSupports, on) != on) s_poses = TilePoses::build();
}

void SeatSizes::setIsPellis(bool on)
{
    if (std::exchange(s_isPellis, on) != on) updateDimensions();
}

void SeatSizes::updateDimensions()
{
    TW = Tile3D::WIDTH * s_scale;
    TH = Tile3D::HEIGHT * s_scale;
    TD = Tile3D::DEPTH * s_scale;
    TS = Tile3D::SPACE * s_scale;
    TW2 = TW / 2;
    TH2 = TH / 2;
    TD2 = TD / 2;
    TS2 = TS / 2;
    TWH2 = (TH - TW) / 2;

    FW = Tile3D::WIDTH * SCALE_FLOWER;
    FH = Tile3D::HEIGHT * SCALE_FLOWER;
    FD = Tile3D::DEPTH * SCALE_FLOWER;
    FS = Tile3D::SPACE * SCALE_FLOWER;
    FW2 = FW / 2;
    FH2 = FH / 2;
    FD2 = FD / 2;
    FS2 = FS / 2;

    // With s_isPellis on, the row begins 70 units nearer the edge.
    startX = -Tile3D::BOARD_H / 2 + (s_isPellis ? 50 : 120);
    startZ = -Tile3D::BOARD_W / 2 + 90;
    startXflowers = startX + 2 * FW;
    startZflowers = startZ + TH + TS;
    s_poses = TilePoses::build();
}

}
