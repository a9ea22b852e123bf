#include "table/discards/discardsseparate.h"

namespace mj {

/// From the middle of a side to the first tile's outer edge, and from the centre to the first row.
static constexpr double RowStart = 90;
static constexpr double FirstRow = 100;

static bool liesSideways(int state)
{
    return state == GTile::STATES::MELDED_FROM_LEFT;
}

TilePosition DiscardsSeparate::getTilePositionByIndex(const QString& side, int index, int state,
                                                      double shiftAlong, double shiftAcross)
{
    const int row = std::min(index / COLUMN_COUNT, 2);
    const int rowStart = row * COLUMN_COUNT;
    double along = shiftAlong;
    for (const GameTile* before : getTilesBySide(side).mid(rowStart, index - rowStart))
        along += liesSideways(before->state()) ? Tile3D::HEIGHT_SPACE : Tile3D::WIDTH_SPACE;
    if (liesSideways(state)) along += (Tile3D::HEIGHT - Tile3D::WIDTH) / 2;

    along = along * SCALE - RowStart + Tile3D::WIDTH * SCALE / 2;
    const double away =
        FirstRow + Tile3D::HEIGHT * SCALE / 2 + (row * Tile3D::HEIGHT_SPACE + shiftAcross) * SCALE;
    const auto lie = [&](double x, double z, double yaw) {
        return throwLoosely([&] {
            return TilePosition{.x = x,
                                .y = Tile3D::DEPTH * SCALE / 2,
                                .z = z + random(3),
                                .yRotation = yaw + (liesSideways(state) ? -90 : 0) + random(5),
                                .scale = SCALE};
        });
    };
    if (Enum::Side::WEST == side) return lie(-away, -along, 90);
    if (Enum::Side::NORTH == side) return lie(-along, away, 180);
    if (Enum::Side::EAST == side) return lie(away, along, -90);
    return lie(along, -away, 0);
}

std::pair<double, double> DiscardsSeparate::slotShift(const QString& side) const
{
    const bool west = Enum::Side::WEST == side;
    const bool north = Enum::Side::NORTH == side;
    const bool east = Enum::Side::EAST == side;
    return {west || north ? -5 : 5, north || east ? 5 : -5};
}

}
