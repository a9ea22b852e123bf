/*
 * Keeps one shared table of tile kinds with their counts. parseArray() replaces its records and
 * update() recounts them; both dispatch TILES_UPDATED last, so that listeners see the finished
 * table. commonSet() only builds a list, which takes effect through parseArray().
 */
#include "play/controller/gamehelperset.h"

#include "table/tiles/gametile.h"

namespace mj {

QMap<int, GameHelperSet::Tile> GameHelperSet::s_tiles;

QList<GameHelperSet::Tile> GameHelperSet::commonSet(bool withFlowers)
{
    constexpr int row = 50;
    QList<Tile> set;
    // One row for each suit: suit 1, column 4 is kind 25 in cell 54.
    for (int suit = 0; suit < 3; ++suit)
        for (int column = 0; column < 9; ++column)
            set.append({11 + 10 * suit + column, row * suit + column, 4});
    // The honours take cells 150 to 156, and two empty cells of kind 0 follow.
    int cell = 3 * row;
    for (const int honour : {51, 52, 53, 54, 41, 42, 43, 0, 0})
        set.append({honour, cell++, 4});
    // The flowers stand to the right of the suits: i = 2 puts 63 in cell 109 and 73 in cell 110.
    for (int i = 0; withFlowers && i < 4; ++i)
        set << Tile{61 + i, row * i + 9, 1} << Tile{71 + i, row * i + 10, 1};
    return set;
}

EventDispatcher& GameHelperSet::dispatcher()
{
    static EventDispatcher dispatcher;
    return dispatcher;
}

void GameHelperSet::parseArray(const QList<Tile>& records)
{
    s_tiles.clear();
    for (const Tile& record : records)
        s_tiles[record.id] = record;
    dispatcher().dispatch(Event(TILES_UPDATED));
}

std::optional<GameHelperSet::Tile> GameHelperSet::getTile(int kind, bool flowersAsOne)
{
    if (flowersAsOne && GameTile::isFlower(kind)) {
        Tile flowers{kind, 0, 8};
        for (int flower = 61; flower <= 64; ++flower) {
            flowers.disc += s_tiles.value(flower).disc;
            flowers.used += s_tiles.value(flower).used;
        }
        return flowers;
    }
    if (!s_tiles.contains(kind)) return {};
    return s_tiles.value(kind);
}

void GameHelperSet::update(const QList<int>& visibleKinds, const QList<int>& heldKinds)
{
    for (Tile& tile : s_tiles) {
        // Kind 0 is an empty cell, so zeros in the lists aren't counted for it.
        tile.disc = tile.id ? int(visibleKinds.count(tile.id)) : 0;
        tile.used = tile.id ? int(heldKinds.count(tile.id)) : 0;
    }
    dispatcher().dispatch(Event(TILES_UPDATED));
}

}
