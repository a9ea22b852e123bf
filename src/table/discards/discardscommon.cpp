/*
 * Lays the discards of all players into one area, either scattered over four rings around the
 * centre or in neat rows. The setting is read at construction and on each new deal, so a deal
 * keeps one layout. With rings, an index is a slot that freeRingSlot() finds near the thrower's
 * side, and placeInRing() drops the tile loosely there. With rows, it is the number of tiles so
 * far, which placeInRows() turns into column and row.
 */
#include "table/discards/discardscommon.h"

#include "base/mathutil.h"
#include "settings/config/coresettings.h"

#include <numbers>

namespace mj {

namespace {

struct Ring {
    double radius;
    int slots;
    int first;
};
/// Their slots count counter-clockwise from the east.
constexpr Ring Rings[] = {{110, 16, 0}, {155, 22, 16}, {200, 30, 38}, {245, 36, 68}};
constexpr int LastRing = std::size(Rings) - 1;
// 68 + 36 = 104. Each `first` is the sum of the slots before it, and ringOf() needs them
// ascending.
constexpr int RingSlots = Rings[LastRing].first + Rings[LastRing].slots;

const Ring& ringOf(int slot)
{
    // Slots past the end stay in the last ring. Slot 40 is below 68 but not below 38, so it
    // belongs to the ring of radius 200.
    int ring = LastRing;
    while (ring > 0 && slot < Rings[ring].first)
        --ring;
    return Rings[ring];
}

/// With its long side along the ring: so no two tiles touch.
TilePosition neatlyInRing(int slot, double shift = 0)
{
    const Ring& ring = ringOf(slot);
    const double angle = 2 * std::numbers::pi * (slot - ring.first) / ring.slots;
    // The fourth powers below push the circle out at its corners: at 45 degrees the divisor is
    // 0.841, so a radius of 110 reaches 131, while on the axes it stays 110.
    const double x = std::cos(angle), z = std::sin(angle);
    // On a square with round corners.
    const double reach = toInt(ring.radius + shift) / std::pow(std::pow(x, 4) + std::pow(z, 4), 0.25);
    return {.x = reach * x,
            .y = Tile3D::DEPTH / 2 * Discards::SCALE,
            .z = reach * z,
            .yRotation = -angle * 180 / std::numbers::pi,
            .scale = Discards::SCALE,
            .positionIndex = slot};
}

constexpr int tilesInRowFull = 14;
constexpr int tilesInRowShort = 8;
constexpr int rowsCountFull = 3;
constexpr int rowsCountShort = 5;
constexpr int fullShortDiff = tilesInRowFull - tilesInRowShort;
/// Half the width of the area.
constexpr double AreaEdge = 225;

}

DiscardsCommon::DiscardsCommon()
    : Discards(TYPES::COMMON, 1.3)
    , m_inRings(CoreSettings::GAME.randomDiscardsCommon)
{
}

void DiscardsCommon::clearForNewDeal()
{
    Discards::clearForNewDeal();
    m_usedIndeces.clear();
    m_inRings = CoreSettings::GAME.randomDiscardsCommon;
}

bool DiscardsCommon::slotCanBeHiddenByMenu() const
{
    const GameTile* tile = slotTile();
    return tile && m_inRings && tile->tile3D.target().z < -170;
}

int DiscardsCommon::getNextTileIndex(const QString& side)
{
    return m_inRings ? freeRingSlot(side) : count();
}

TilePosition DiscardsCommon::getTilePositionByIndex(const QString&, int index, int, double shiftAlong,
                                                    double shiftAcross)
{
    return m_inRings ? placeInRing(index) : placeInRows(index, shiftAlong, shiftAcross);
}

int DiscardsCommon::freeRingSlot(const QString& side) const
{
    // The number of tiles picks the ring: with 16 lying there, the next one opens the second ring.
    const Ring& ring = ringOf(count());
    // Up to 22 % of the ring either way, a little less than the quarter between two sides.
    const int scatter = toInt(random(ring.slots * 0.44));
    const double quarters = Enum::Side::NORTH == side   ? 0.25
                            : Enum::Side::WEST == side  ? 0.5
                            : Enum::Side::SOUTH == side ? 0.75
                                                        : 1;
    int start = toInt(scatter + ring.slots * quarters);
    // East counts as 1 instead of 0, so that a scatter backwards stays positive; forwards, 16 + 2
    // wraps to 2.
    if (quarters == 1) start %= ring.slots;

    // The outer ring leaves a gap at the break of the wall, which narrows when it fills.
    const int gap = &ring == &Rings[LastRing] ? (count() - ring.first > 23 ? 4 : 10) : 0;
    // For a wall start of 0.728 the gap covers slots 26 to 35, and from 92 tiles on only 26 to 29.
    const int gapStart = toInt(m_wallStartValue * ring.slots);
    const auto isFree = [&](int slot) {
        const bool inGap = (slot - gapStart + ring.slots) % ring.slots < gap;
        return slot >= 0 && !inGap && !m_usedIndeces.contains(ring.first + slot);
    };
    // Searches outwards both ways. Backwards the slot turns negative past 0 and isFree() refuses
    // it; forwards it wraps and so reaches the rest.
    for (int offset = 0; offset < ring.slots; ++offset)
        for (int slot : {(start + offset) % ring.slots, (start - offset) % ring.slots})
            if (isFree(slot)) return ring.first + slot;

    // Nothing is free in this ring outside its gap, so the lowest unused slot of all serves.
    int slot = 0;
    while (m_usedIndeces.contains(slot))
        ++slot;
    return slot;
}

TilePosition DiscardsCommon::placeInRing(int slot) const
{
    // The neat places of all other slots stay clear, so that a later tile can still fall back on
    // its own.
    QList<TilePosition> kept;
    for (int other = 0; other < RingSlots; ++other)
        if (other != slot) kept << neatlyInRing(other);
    const auto thrown = [&] {
        TilePosition place = neatlyInRing(slot, random(6));
        place.yRotation = random(360);
        return place;
    };
    return throwLoosely(thrown, neatlyInRing(slot), kept);
}

TilePosition DiscardsCommon::placeInRows(int index, double shiftAlong, double shiftAcross)
{
    // Three full rows, five with a gap for the centre of the table, then full ones again.
    constexpr int full = rowsCountFull * tilesInRowFull;
    constexpr int shorter = rowsCountShort * tilesInRowShort;
    int place = index;
    if (index >= full + shorter) {
        // The five short rows leave 5 * 6 = 30 cells empty, so index 82 becomes 112, the start of
        // row 8.
        place += rowsCountShort * fullShortDiff;
    } else if (index >= full) {
        const int i = index - full;
        // Each short row skips 6 columns after its first 4 tiles. Index 46 has i = 4 and becomes
        // 52, row 3 and column 10; index 50 has i = 8 and becomes 56, row 4 and column 0.
        place += fullShortDiff * (i / tilesInRowShort + (i % tilesInRowShort >= tilesInRowShort / 2));
    }
    const double edge = AreaEdge - Tile3D::HEIGHT * SCALE;
    const int column = place % tilesInRowFull, row = place / tilesInRowFull;
    return {
        .x = -edge + (Tile3D::WIDTH_SPACE * column + shiftAlong) * SCALE,
        .y = Tile3D::DEPTH / 2 * SCALE,
        .z = edge - (Tile3D::HEIGHT_SPACE * row + shiftAcross) * SCALE,
        .scale = SCALE,
        .positionIndex = place,
    };
}

}
