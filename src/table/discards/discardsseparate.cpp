/*
 * Lays the discards of each seat out in rows of six and then disturbs them a little. neatlyInRow()
 * works out an exact place in the seat's own terms, along the row and away from the centre, and
 * its last step turns that into table coordinates for the side. getTilePositionByIndex() hands
 * this place, a random variation of it and the neat places around it to throwLoosely().
 */
#include "table/discards/discardsseparate.h"

namespace mj {

/// From the middle of a side to the first tile's outer edge, and from the centre to the first row.
static constexpr double RowStart = 90;
static constexpr double FirstRow = 100;

static bool liesSideways(int state)
{
    return state == GTile::STATES::MELDED_FROM_LEFT;
}

/// Behind what lies before it in its row.
static TilePosition neatlyInRow(const QString& side, const TileRow& tiles, int index, int state,
                                double shiftAlong, double shiftAcross)
{
    // Capped at the third row, which so runs on past six tiles: index 20 gives row 2 and has the
    // eight places 12 to 19 before it.
    const int row = std::min(index / DiscardsSeparate::COLUMN_COUNT, 2);
    double along = shiftAlong;
    for (int before = row * DiscardsSeparate::COLUMN_COUNT; before < index; ++before)
        along += before < tiles.size() && liesSideways(tiles[before]->state()) ? Tile3D::HEIGHT_SPACE
                                                                               : Tile3D::WIDTH_SPACE;
    // The position is the tile's middle, so a tile on its side, being longer along the row, moves
    // on by half the difference.
    if (liesSideways(state)) along += (Tile3D::HEIGHT - Tile3D::WIDTH) / 2;

    const double SCALE = Discards::SCALE;
    along = along * SCALE - RowStart + Tile3D::WIDTH * SCALE / 2;
    const double away =
        FirstRow + Tile3D::HEIGHT * SCALE / 2 + (row * Tile3D::HEIGHT_SPACE + shiftAcross) * SCALE;
    const auto lie = [&](double x, double z, double yaw) {
        return TilePosition{.x = x,
                            .y = Tile3D::DEPTH * SCALE / 2,
                            .z = z,
                            .yRotation = yaw + (liesSideways(state) ? -90 : 0),
                            .scale = SCALE};
    };
    if (Enum::Side::WEST == side) return lie(-away, -along, 90);
    if (Enum::Side::NORTH == side) return lie(-along, away, 180);
    if (Enum::Side::EAST == side) return lie(away, along, -90);
    return lie(along, -away, 0);
}

TilePosition DiscardsSeparate::getTilePositionByIndex(const QString& side, int index, int state,
                                                      double shiftAlong, double shiftAcross)
{
    const TileRow tiles = getTilesBySide(side);
    // As far as the row behind the last.
    const int places = std::max(index, int(tiles.size())) + COLUMN_COUNT + 1;
    // The neat places of the others, empty ones counted as upright. With 8 tiles and index 8 they
    // run from 0 to 14, and 14 lies straight behind.
    QList<TilePosition> kept;
    for (int other = 0; other < places; ++other)
        if (other != index)
            kept << neatlyInRow(side, tiles, other, other < tiles.size() ? tiles[other]->state() : 0, 0, 0);

    const TilePosition neatly = neatlyInRow(side, tiles, index, state, shiftAlong, shiftAcross);
    // A function and not a value, so that each call draws a new offset and turn around the same
    // neat place.
    const auto thrown = [&] {
        TilePosition place = neatly;
        place.z += random(3);
        place.yRotation += random(5);
        return place;
    };
    return throwLoosely(thrown, neatly, kept);
}

std::pair<double, double> DiscardsSeparate::slotShift(const QString& side) const
{
    // The signs are those that along and away have for x and z in neatlyInRow().
    const bool west = Enum::Side::WEST == side;
    const bool north = Enum::Side::NORTH == side;
    const bool east = Enum::Side::EAST == side;
    return {west || north ? -5 : 5, north || east ? 5 : -5};
}

}
