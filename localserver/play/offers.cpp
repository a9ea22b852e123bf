/*
 * Works out what a seat may do, from the board alone and without changing it. onOwnTurn and onSlot
 * make the lists of offers, and wanted strips those that the player has switched off. The other
 * functions say which tiles an offer would use, or whether a single tile may be discarded or set
 * aside. An empty list of tiles means that the move is not possible, and the lists of offers are
 * built on that.
 */
#include "localserver/play/offers.h"

#include "localserver/play/teller.h"
#include "localserver/rules/shapes.h"
#include "settings/vocabulary/enum.h"

namespace mj::server::Offers {

namespace {

bool isFuriten(const Board& board, const Hand& hand)
{
    if (!board.variant.isJapanese()) return false;
    const TileList waits = Shapes::waits(board.variant, hand.tiles);
    // One thrown kind among the waits is enough to bar a win on every other wait as well.
    return hand.hasMissedWin ||
           std::any_of(waits.begin(), waits.end(), [&](int kind) { return hand.thrown.contains(kind); });
}

bool isKongPossible(const Board& board)
{
    // Each Japanese kong turns an indicator.
    return board.wall.left() > 0 && (!board.variant.isJapanese() || board.kongs + 1 < Wall::MostIndicators);
}

bool mayAbandon(const Board& board, const Hand& hand)
{
    const auto hasMelds = [](const Hand& any) { return !any.melds.isEmpty(); };
    // A draw can be declared before the seat's first discard, as long as nobody at the table has a
    // meld, and with nine orphans or more.
    return hand.thrown.isEmpty() && std::none_of(board.hands.begin(), board.hands.end(), hasMelds) &&
           Shapes::orphans(hand.tiles) >= 9;
}

/// The claimed tile is the lowest, the middle or the highest one: place 0, 1 or 2.
TileList tilesForChow(const Board& board, int seat, int place)
{
    const int kind = kindOf(board.slot);
    if (!board.variant.hasChows() || seat != board.after(board.mover) || !isSuited(kind)) return {};
    TileList tiles;
    // For a claimed 5, place 0 looks for 6 and 7, place 1 for 4 and 6, and place 2 for 3 and 4.
    // The test of the suit stops a run from reaching into the next one, as with an 8 in place 0.
    for (int other = kind - place; other < kind - place + 3; ++other)
        if (other != kind && suitOf(other) == suitOf(kind))
            tiles += board.hands[seat].ofGroup(other).mid(0, 1);
    return tiles.size() == 2 ? tiles : TileList();
}

/// Those that stand for the tile already come first, and those that stand for another last.
TileList jokersFor(const Hand& hand, Tile t)
{
    TileList jokers = hand.tiles;
    jokers.removeIf(std::not_fn(isJoker));
    // The sort is stable, so jokers of equal order stay as they lie in the hand.
    const auto order = [=](Tile joker) {
        return joker == tile::Defined + t ? 0 : joker == tile::Joker ? 1 : 2;
    };
    std::stable_sort(jokers.begin(), jokers.end(), [&](Tile a, Tile b) { return order(a) < order(b); });
    return jokers;
}

}

QStringList onOwnTurn(const Board& board, int seat)
{
    const Hand& hand = board.hands[seat];
    QStringList offers;
    // After a claim there is nothing but a discard to make, and a declared riichi still waits for
    // its discard.
    if (!hand.hasDrawn || hand.riichi == Hand::Riichi::Declared) return offers;
    if (!kongKinds(board, seat).isEmpty()) offers.append(Say::KONG_SELF);
    if (Scorer::score(board.variant, board.winOf(seat))) offers.append(Say::MAHJONG_SELF);
    if (!board.variant.isJapanese() || hand.riichi != Hand::Riichi::No) return offers;
    // The wall must hold at least one more tile for each seat.
    if (isAllConcealed(hand.melds) && board.wall.left() >= board.variant.seats &&
        !riichiDiscards(board, seat).isEmpty())
        offers.append(Say::READY);
    if (mayAbandon(board, hand)) offers.append(Say::USER_DECLARE_DRAW);
    return offers;
}

QStringList onSlot(const Board& board, int seat)
{
    QStringList offers;
    // A joker in the slot can neither be claimed nor won on.
    if (isJoker(board.slot)) return offers;
    for (const Name claim :
         {Say::CHOW_1, Say::CHOW_2, Say::CHOW_3, Say::PUNG, Say::KONG, Say::QIUNT, Say::SEXTET})
        if (!tilesFor(board, seat, claim).isEmpty()) offers.append(claim);
    // For a tile from a kong or a north, tilesFor gives nothing, so a win is the one offer that
    // can remain.
    if (Scorer::score(board.variant, board.winOf(seat)) && !isFuriten(board, board.hands[seat]))
        offers.append(Say::MAHJONG);
    return offers;
}

QStringList wanted(QStringList offers, int autoPass)
{
    using namespace Enum::AutoMoveOption;
    static constexpr std::pair<int, Name> options[] = {{IGNORE_CHOW, Say::CHOW},
                                                       {IGNORE_PUNG, Say::PUNG},
                                                       {IGNORE_KONG, Say::KONG},
                                                       {IGNORE_QUINT, Say::QIUNT},
                                                       {IGNORE_SEXTET, Say::SEXTET}};
    for (const auto& option : options)
        if (autoPass & (option.first | CONCEALED_HAND))
            offers.removeIf([&](const QString& offer) { return offer.startsWith(option.second.str()); });
    return offers;
}

TileList tilesFor(const Board& board, int seat, const QString& claim)
{
    const Hand& hand = board.hands[seat];
    // Melds are made from plain discards alone, not once the wall is empty, and not after riichi.
    if (board.slotUse != Board::SlotUse::Discard || board.wall.left() == 0 || hand.riichi != Hand::Riichi::No)
        return {};
    // The last character of the claim gives the place, so the names of the chows must go on ending
    // in 1, 2 and 3.
    if (claim == Say::CHOW_1 || claim == Say::CHOW_2 || claim == Say::CHOW_3)
        return tilesForChow(board, seat, claim.back().digitValue() - 1);

    const bool isKong = claim == Say::KONG || claim == Say::KONG_1;
    const int needed = claim == Say::PUNG     ? 2
                       : isKong               ? 3
                       : claim == Say::QIUNT  ? 4
                       : claim == Say::SEXTET ? 5
                                              : 0;
    if (isKong && !isKongPossible(board)) return {};
    if (isFlower(board.slot) && !board.variant.isAmerican()) return {};
    TileList tiles = hand.ofGroup(groupOf(board.slot));
    // Holds back one own dragon so that a joker takes its place: with two white dragons and two
    // plain jokers, KONG uses both dragons and one joker, KONG_1 one dragon and both jokers.
    if (claim == Say::KONG_1) {
        if (board.slot != tile::WhiteDragon || tiles.isEmpty()) return {};
        tiles.removeLast();
    }
    // Real tiles come before jokers, so first() spends a joker only where real ones run out. An
    // unknown claim needs 0 tiles and yields an empty list.
    tiles += jokersFor(hand, board.slot);
    // One tile must be left to discard.
    return tiles.size() >= needed && hand.tiles.size() > needed ? tiles.first(needed) : TileList();
}

TileList kongKinds(const Board& board, int seat)
{
    const Hand& hand = board.hands[seat];
    TileList kinds;
    if (board.variant.isAmerican() || !isKongPossible(board)) return kinds;
    // A laid set grows by the fourth tile from the hand; below, four equal concealed tiles make a
    // kong of their own. The test on kinds keeps a kind from being listed once for each of its
    // four tiles.
    for (const Meld& meld : hand.melds)
        if (!meld.isRun() && !hand.ofGroup(meld.kind()).isEmpty()) kinds.append(meld.kind());
    for (const Tile t : hand.tiles)
        if (!isFlower(t) && !kinds.contains(kindOf(t)) && hand.ofGroup(kindOf(t)).size() == 4)
            kinds.append(kindOf(t));
    if (hand.riichi == Hand::Riichi::No) return kinds;

    // After riichi only with the drawn tile, and only if the hand waits for the same tiles afterwards.
    kinds.removeIf([&](int kind) {
        // Compares the waits without the whole kong to those before the draw. If they differ in
        // any kind, the kong is ruled out.
        return kind != kindOf(hand.drawn()) ||
               Shapes::waits(board.variant, hand.without(hand.ofGroup(kind))) !=
                   Shapes::waits(board.variant, hand.without({hand.drawn()}));
    });
    return kinds;
}

TileList riichiDiscards(const Board& board, int seat)
{
    const Hand& hand = board.hands[seat];
    // A hand that misses more than one tile cannot wait after a discard, so the search through its
    // tiles is spared.
    if (Shapes::missing(board.variant, hand.tiles) > 1) return {};
    TileList tiles = hand.tiles;
    tiles.removeIf([&](Tile t) { return Shapes::waits(board.variant, hand.without({t})).isEmpty(); });
    return tiles;
}

// Takes the place as find gives it, so -1 for a missing tile is simply refused. Once riichi is
// paid, the last tile must go; while it is declared, the hand must still wait after the discard.
bool mayDiscard(const Board& board, int seat, qsizetype index)
{
    const Hand& hand = board.hands[seat];
    if (index < 0) return false;
    if (hand.riichi == Hand::Riichi::Paid) return index == hand.tiles.size() - 1;
    return hand.riichi == Hand::Riichi::No ||
           !Shapes::waits(board.variant, hand.without({hand.tiles[index]})).isEmpty();
}

bool maySetAside(const Board& board, int seat, qsizetype index)
{
    const Hand& hand = board.hands[seat];
    if (index < 0 || board.wall.left() == 0) return false;
    if (board.variant.family == Family::Official) return isFlower(hand.tiles[index]);
    // A north leaves the hand like a discard and obeys the same rule: after a paid riichi it must
    // be the last tile.
    return board.variant.setsNorthsAside() && hand.tiles[index] == tile::NorthWind && hand.hasDrawn &&
           hand.riichi != Hand::Riichi::Declared && mayDiscard(board, seat, index);
}

// Lists the jokers in melds of all seats, the own ones included, for which this seat holds the
// real tile. Entries go by seat from East on, and a joker that occurs twice is listed twice.
QList<Redemption> redemptions(const Board& board, int seat)
{
    QList<Redemption> found;
    for (int owner = East; owner < board.variant.seats; ++owner) {
        const QList<Meld>& melds = board.hands[owner].melds;
        for (qsizetype meld = 0; meld < melds.size(); ++meld)
            for (const Tile t : melds[meld].laid)
                if (isJoker(t) && !board.hands[seat].ofGroup(groupOf(t)).isEmpty())
                    found.append({owner, meld, t});
    }
    return found;
}

}
