#pragma once

#include "localserver/rules/variant.h"

#include <array>

class QRandomGenerator;

namespace mj::server {

/// Tiles that a test wants in certain places; chance fills the others.
struct Stacking {
    std::array<TileList, 4> hands;
    /// The first is the dealer's.
    TileList draws;
    TileList replacements;
    TileList indicators;
    TileList hiddenIndicators;
    /// The wall is out after so many draws; 0 for the usual number.
    int length = 0;
};

/// The tiles that nobody has yet. Draws come from its front, replacements from its end.
class Wall
{
public:
    struct Block {
        int seat;
        int size;
    };
    /// Who takes how many tiles at the beginning, one after the other.
    static QList<Block> blocks(const Variant& variant);

    /// Throws a Failure for a stacking with a tile that the game does not have.
    Wall(const Variant& variant, bool withFlowers, QRandomGenerator& chance,
         const Stacking* stacking = nullptr);

    Tile draw() { return m_tiles.takeFirst(); }
    Tile drawFromEnd() { return m_tiles.takeLast(); }
    /// How many can still be drawn: the dead wall is not counted.
    int left() const { return std::max(0, int(m_tiles.size()) - m_dead); }
    const TileList& tiles() const { return m_tiles; }

    /// Indicators stay in the dead wall when they are turned.
    TileList indicators(int count) const { return m_indicators.first(count); }
    TileList hiddenIndicators(int count) const { return m_hiddenIndicators.first(count); }
    static constexpr int MostIndicators = 5;

private:
    void stack(const Variant& variant, const Stacking& stacking);
    int indicatorPlace(const Variant& variant, int number) const;

    TileList m_tiles;
    TileList m_indicators;
    TileList m_hiddenIndicators;
    int m_dead;
};

}
