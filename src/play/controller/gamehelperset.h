#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"

#include <QMap>

#include <optional>

namespace mj {

/// For each kind of tile in the game: how many there are, how many lie open and how many the player sees in
/// hands. It belongs to the one game controller that runs.
class GameHelperSet
{
public:
    GameHelperSet() = delete;

    /// Raised by dispatcher() after every change.
    static constexpr Name TILES_UPDATED{u"GameHelperTilesUpdated"};

    struct Tile {
        /// The kind; 0 for an empty cell.
        int id = 0;
        /// The cell of the helper's grid: 50 × row + column.
        int pos = 0;
        int count = 0;
        /// Discarded, melded or set aside.
        int disc = 0;
        /// In concealed hands.
        int used = 0;
        /// A second cell of the same kind, -1 for none.
        int pos2 = -1;
    };

    /// The three suits and the honours four times each, and the eight flowers once.
    static QList<Tile> commonSet(bool withFlowers);

    static const QMap<int, Tile>& tiles() { return s_tiles; }
    static EventDispatcher& dispatcher();

    /// Takes another set; of two records of one kind the later counts.
    static void parseArray(const QList<Tile>& records);
    /// With `flowersAsOne` every flower answers for all eight, as in American sets.
    static std::optional<Tile> getTile(int kind, bool flowersAsOne = false);
    static void update(const QList<int>& visibleKinds, const QList<int>& heldKinds);
    static void clear() { parseArray({}); }

private:
    static QMap<int, Tile> s_tiles;
};

}
