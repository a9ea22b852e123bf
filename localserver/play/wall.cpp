#include "localserver/play/wall.h"

#include "base/failure.h"

#include <QRandomGenerator>

#include <algorithm>

namespace mj::server {

QList<Wall::Block> Wall::blocks(const Variant& variant)
{
    QList<Block> blocks;
    const int most = variant.isTerse() ? variant.handSize() : 4;
    for (int left = variant.handSize(); left > 0; left -= most)
        for (int seat = East; seat < variant.seats; ++seat)
            blocks.append({seat, std::min(most, left)});
    return blocks;
}

Wall::Wall(const Variant& variant, bool withFlowers, QRandomGenerator& chance, const Stacking* stacking)
    : m_tiles(variant.tiles(withFlowers))
    , m_dead(variant.deadWall)
{
    // Not std::shuffle(): a seed is to give the same wall with every library.
    for (int i = int(m_tiles.size()) - 1; i > 0; --i)
        m_tiles.swapItemsAt(i, chance.bounded(i + 1));
    if (stacking) stack(variant, *stacking);
    for (int i = 0; variant.isJapanese() && i < MostIndicators; ++i) {
        m_indicators.append(m_tiles[indicatorPlace(variant, i)]);
        m_hiddenIndicators.append(m_tiles[indicatorPlace(variant, i) - 1]);
    }
    if (stacking && stacking->length)
        m_dead =
            std::max(m_dead, int(m_tiles.size()) - variant.seats * variant.handSize() - stacking->length);
}

/// They lie behind the replacements for four kongs, and for four norths. The dead wall moves inwards with
/// each replacement, so it holds an indicator by the time that one is turned.
int Wall::indicatorPlace(const Variant& variant, int number) const
{
    return int(m_tiles.size()) - 1 - (variant.setsNorthsAside() ? 8 : 4) - 2 * number;
}

void Wall::stack(const Variant& variant, const Stacking& stacking)
{
    TileList stacked(m_tiles.size(), 0), rest = m_tiles;
    const auto put = [&](const TileList& tiles, int place, int step) {
        for (const Tile t : tiles) {
            const Tile piece = rest.contains(t) ? t : t + tile::Red;
            if (stacked.value(place, t) != 0 || !rest.removeOne(piece))
                throw Failure(QString("The wall cannot be stacked with another %1").arg(t));
            stacked[place] = piece;
            place += step;
        }
    };
    int place = 0;
    std::array<TileList, 4> hands = stacking.hands;
    for (const Block& block : blocks(variant)) {
        TileList& hand = hands[size_t(block.seat)];
        put(hand.mid(0, block.size), place, 1);
        hand = hand.mid(block.size);
        place += block.size;
    }
    if (std::any_of(hands.begin(), hands.end(), [](const TileList& hand) { return !hand.isEmpty(); }))
        throw Failure("A stacked hand has too many tiles");
    put(stacking.draws, place, 1);
    put(stacking.replacements, int(stacked.size()) - 1, -1);
    put(stacking.indicators, indicatorPlace(variant, 0), -2);
    put(stacking.hiddenIndicators, indicatorPlace(variant, 0) - 1, -2);

    // Flowers that nobody asked for would shift what follows them: they come late, and not from the end.
    if (variant.allowsFlowers) {
        const auto flowers = std::stable_partition(rest.begin(), rest.end(), std::not_fn(isFlower));
        std::rotate(flowers - std::min<qsizetype>(flowers - rest.begin(), 12), flowers, rest.end());
    }
    for (Tile& t : stacked)
        if (!t) t = rest.takeFirst();
    m_tiles = stacked;
}

}
