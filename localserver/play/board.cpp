/*
 * Answers questions about one deal from its raw state: where a tile lies in a hand, who is
 * awaited, which indicators are open and how a hand would look as a win. Tiles are stored without
 * the mark for the light; asItLies adds it on the way out, and find understands it on the way in.
 */
#include "localserver/play/board.h"

#include "settings/vocabulary/enum.h"

#include <QRandomGenerator>

namespace mj::server {

Tile Hand::asItLies(qsizetype index) const
{
    return tiles[index] + (isLit && index == tiles.size() - 1 ? tile::Lit : 0);
}

qsizetype Hand::find(Tile name) const
{
    if (markOf(name) != tile::Lit) return tiles.indexOf(name);
    return isLit && drawn() + tile::Lit == name ? tiles.size() - 1 : -1;
}

Tile Hand::takeAt(qsizetype index)
{
    // The name is read first, because the light that is part of it goes out below.
    const Tile name = asItLies(index);
    tiles.removeAt(index);
    isLit = false;
    return name;
}

TileList Hand::ofGroup(int group) const
{
    TileList found;
    for (const Tile t : tiles)
        if (!isJoker(t) && groupOf(t) == group) found.append(t);
    std::sort(found.begin(), found.end());
    return found;
}

TileList Hand::without(const TileList& some) const
{
    TileList rest = tiles;
    for (const Tile t : some)
        rest.removeOne(t);
    return rest;
}

Board::Board(const Variant& variant, const TableRules& rules, QRandomGenerator& chance,
             const Stacking* stacking)
    : variant(variant)
    , rules(rules)
    , wall(variant, rules.flowers, chance, stacking)
    , hands(variant.seats)
    , state(Enum::DealState::PLAYING)
{
    // The wall gets the generator before the dice do, so swapping the two can change what a given
    // seed yields. The upper end is excluded: dice show 1 to 6.
    for (int i = 0; i < variant.dice; ++i)
        dice += QString::number(chance.bounded(1, 7));
}

QList<int> Board::others(int seat) const
{
    QList<int> seats;
    for (int steps = 1; steps < variant.seats; ++steps)
        seats.append(after(seat, steps));
    return seats;
}

QList<int> Board::awaited() const
{
    QList<int> seats;
    for (int seat = East; seat < variant.seats; ++seat)
        if (hands[seat].isAwaited) seats.append(seat);
    return seats;
}

TileList Board::indicators() const
{
    // One indicator from the start and one more for each kong: after two kongs three are open.
    return wall.indicators(variant.isJapanese() && phase != Phase::Intro ? 1 + kongs : 0);
}

TileList Board::discardsOf(int seat) const
{
    TileList tiles;
    for (const Discard& discard : discards)
        if (discard.seat == seat) tiles.append(discard.tile);
    return tiles;
}

Win Board::winOf(int seat) const
{
    const Hand& hand = hands[seat];
    Win win{hand.tiles, hand.melds, hand.aside, !slot, seat, roundWind};
    if (slot) win.tiles.append(slot);
    win.isRiichi = hand.riichi == Hand::Riichi::Paid;
    win.isOneShot = hand.isOneShot;
    win.isAfterKong = !slot && isAfterKong;
    win.isRobbedKong = slot && slotUse == SlotUse::Kong;
    // A tile drawn after a kong counts as that and not as the last one, even when the wall is
    // empty.
    win.isLastTile = wall.left() == 0 && !win.isAfterKong;
    win.indicators = indicators();
    win.hiddenIndicators = wall.hiddenIndicators(int(win.indicators.size()));
    return win;
}

}
