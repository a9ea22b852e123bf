/*
 * Computes sort keys, kong choices and the layout of the helper's tiles from kinds and counts
 * alone, without changing any state.
 */
#include "variants/american/americantiles.h"

#include "settings/vocabulary/tiles.h"

namespace mj::AmericanTiles {

using namespace Tiles;

// Flowers get 2 to 9, below the suits that start at 11. North, east, west and south get four keys
// from WIND_EAST upward; other kinds keep their own number.
int sortKey(int kind)
{
    static const QList<int> flowers{61, 62, 63, 64, 71, 72, 73, 74};
    static const QList<int> winds{WIND_NORTH, WIND_EAST, WIND_WEST, WIND_SOUTH};
    if (flowers.contains(kind)) return 2 + int(flowers.indexOf(kind));
    if (winds.contains(kind)) return WIND_EAST + int(winds.indexOf(kind));
    return kind;
}

// Two dragons and two jokers in the hand give either two dragons with two jokers or three dragons
// with one, the claimed tile included.
QList<KongOption> whiteDragonKongs(int whiteDragons, int jokers)
{
    if (whiteDragons < 1 || whiteDragons + jokers <= 3) return {};
    const auto kong = [](int real) { return QList<int>(real, DRAGON_WHITE) + QList<int>(4 - real, JOKER); };
    // The claimed tile is one of the four; the first way keeps one of the hand's dragons back.
    const int own = std::min(whiteDragons, 3);
    return {{JOKER, kong(own)}, {DRAGON_WHITE, kong(own + 1)}};
}

QList<GameHelperSet::Tile> helperSet()
{
    QList<GameHelperSet::Tile> tiles;
    const auto add = [&](int firstKind, int kinds, int pos, int step, int pos2, int count) {
        for (int i = 0; i < kinds; ++i)
            tiles.append({.id = firstKind + i, .pos = pos + step * i, .count = count, .pos2 = pos2 + i});
    };
    for (int suit = 0; suit < 3; ++suit)
        add(11 + 10 * suit, 9, 50 * suit, 1, 10 * suit, 4);
    add(WIND_EAST, 4, 150, 1, 30, 4);
    add(DRAGON_GREEN, 3, 154, 1, 35, 4);
    add(0, 1, 157, 1, 34, 4);
    add(JOKER, 1, 158, 1, 38, 8);
    // The step of 50 puts one kind behind the nine tiles of each suit, at 9, 59 and 109, and the
    // last at 159.
    add(FLOWER_, 4, 9, 50, 40, 2);
    return tiles;
}

}
