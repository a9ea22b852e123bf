/*
 * Decides where a tile enters a row of melds, which tile of a kong lies on top and how much of the
 * row each takes. The functions that find a place only return the index and leave the insertion to
 * the caller, though the two join functions also write the tile's group. markKong comes after the
 * insertion, and width reads the isKong that was set on the way.
 */
#include "table/seats/meldedrow.h"

#include "table/seats/seatsizes.h"

#include <array>

namespace mj::MeldedRow {

namespace STATES = GTile::STATES;

int endOfGroup(const TileRow& row, int group)
{
    GameTile* last = lastTile(row, [group](const GameTile* tile) { return tile->group == group; });
    return last ? int(row.indexOf(last)) + 1 : 0;
}

// Take a pung at 3 to 5. If the tile at 4 was claimed from the center, the result is 4: the
// claimed tile moves on to 5 and is stacked. Otherwise the result is 5 and the new tile itself is
// stacked. Both ways the stacked tile is the third of four, as in markKong.
int joinPromotedKong(const TileRow& row, GameTile* tile, bool plainMode)
{
    const auto same = [tile](const GameTile* other) { return other->id() == tile->id(); };
    GameTile* claimed = firstTile(row, [&](const GameTile* other) {
        return same(other) && other->state() == STATES::MELDED_FROM_CENTER;
    });
    if (claimed) {
        if (!plainMode) claimed->isKong = true;
        tile->group = claimed->group;
        return int(row.indexOf(claimed));
    }
    for (int i = 0; i + 2 < row.size(); ++i) {
        if (!std::all_of(row.begin() + i, row.begin() + i + 3, same)) continue;
        if (!plainMode) tile->isKong = true;
        tile->group = row[i]->group;
        return i + 2;
    }
    return -1;
}

int joinClaimedTile(const TileRow& row, GameTile* tile)
{
    GameTile* claimed = firstTile(row, [tile](const GameTile* other) {
        // A range test, so it depends on the order of the STATES constants.
        return other->id() == tile->id() && other->state() >= STATES::MELDED_FROM_LEFT &&
               other->state() <= STATES::MELDED_FROM_RIGHT;
    });
    if (!claimed) return -1;
    tile->group = claimed->group;
    return int(row.indexOf(claimed)) + 1;
}

void markKong(const TileRow& row, int last)
{
    using Pattern = std::array<int, 4>;
    // A kong that is closed at both ends stays flat: stacked, one of its faces would hide the other.
    static constexpr Pattern kongs[] = {
        {STATES::MELDED_FROM_LEFT, STATES::NORMAL, STATES::NORMAL, STATES::NORMAL},
        {STATES::NORMAL, STATES::NORMAL, STATES::MELDED_FROM_CENTER, STATES::NORMAL},
        {STATES::NORMAL, STATES::NORMAL, STATES::NORMAL, STATES::MELDED_FROM_RIGHT},
        {STATES::NORMAL, STATES::TURNED_BACK, STATES::TURNED_BACK, STATES::NORMAL},
        {STATES::TURNED_BACK, STATES::TURNED_BACK, STATES::TURNED_BACK, STATES::TURNED_BACK},
    };
    // With last = 6 the tiles 3 to 6 are compared and tile 5 is stacked.
    if (last < 3) return;
    Pattern states;
    for (int i = 0; i < 4; ++i) {
        const GameTile* tile = row[last - 3 + i];
        if (tile->group != row[last]->group || tile->id() != row[last]->id()) return;
        states[i] = tile->state();
    }
    if (std::find(std::begin(kongs), std::end(kongs), states) != std::end(kongs))
        row[last - 1]->isKong = true;
}

double width(const GameTile* tile)
{
    const double scale = SeatSizes::SCALE();
    switch (tile->state()) {
    case STATES::MELDED_FROM_LEFT:
    case STATES::MELDED_FROM_RIGHT:
        // isKong is not asked here, since no pattern in markKong has a sideways tile third.
        return Tile3D::HEIGHT_SPACE * scale;
    case STATES::MELDED_FROM_CENTER:
        return tile->isKong ? 0 : Tile3D::HEIGHT * scale + Tile3D::SPACE;
    case STATES::MELDED_SANMA:
        return 0;
    default:
        return tile->isKong ? 0 : Tile3D::WIDTH_SPACE * scale;
    }
}

}
