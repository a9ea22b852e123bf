/*
 * Picks a move by counting how many tiles a hand still misses and weighing what a discard or a
 * claim does to that number. choose sorts the cases by phase and style; the branches for a turn
 * and for a claim look for a win before anything else. Nothing here changes the board: the result
 * is a Move, and what is permitted comes largely from the seat's offers and the tests in Offers.
 */
#include "localserver/play/computer.h"

#include "localserver/play/offers.h"
#include "localserver/rules/groups.h"
#include "localserver/rules/shapes.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

/// With more tiles missing, not dealing into a riichi matters more than the own hand.
static constexpr int MostMissingToFight = 2;
/// With fewer tiles missing, a second Charleston would break more than it brings.
static constexpr int LeastMissingToPassOn = 4;

Computer::Computer(const Play& play, int seat, Style style)
    : m_play(play)
    , m_board(play.board())
    , m_hand(m_board.hands[seat])
    , m_seat(seat)
    , m_style(style)
{
}

Move Computer::choose() const
{
    const bool isCharleston = m_board.phase == Board::Phase::Charleston;
    if (m_style == Style::Passive && isCharleston && Charleston::isQuestion(m_board.state))
        return Charleston::answer(Charleston::PassSize);
    if (m_style == Style::Passive || m_board.phase == Board::Phase::Flowers) return m_play.idleMove(m_seat);
    return isCharleston ? inCharleston() : m_board.phase == Board::Phase::Window ? onSlot() : onTurn();
}

Move Computer::onTurn() const
{
    if (isOffered(Say::MAHJONG_SELF) && canWin()) return {Say::MAHJONG_SELF};
    if (const std::optional<Move> move = americanMove()) return *move;
    // From eleven orphans on, the hand is played for them: it neither asks for a draw nor gives up
    // its norths.
    const bool isForOrphans = m_board.variant.isJapanese() && Shapes::orphans(m_hand.tiles) > 10;
    if (isOffered(Say::USER_DECLARE_DRAW) && !isForOrphans) return {Say::USER_DECLARE_DRAW};

    const int now = missing(m_hand.tiles, m_hand.melds);
    for (qsizetype index = 0; index < m_hand.tiles.size(); ++index) {
        if (!Offers::maySetAside(m_board, m_seat, index)) continue;
        if (isFlower(m_hand.tiles[index])) return {Say::REPLACE_FLOWER, m_hand.asItLies(index)};
        // Three norths or more are worth keeping as a set.
        if (!isForOrphans && m_hand.tiles.count(m_hand.tiles[index]) < 3)
            return {Say::REPLACE_WIND, m_hand.asItLies(index)};
    }
    // A kong must cost nothing: without its tiles the hand may miss no more than it does now.
    if (isOffered(Say::KONG_SELF))
        for (const int kind : Offers::kongKinds(m_board, m_seat))
            if (missing(m_hand.without(m_hand.ofGroup(kind)), m_hand.melds) <= now)
                return {Say::KONG_SELF, kind};
    if (isOffered(Say::READY)) return {Say::READY, tile::RiichiStick};
    return discard();
}

std::optional<Move> Computer::americanMove() const
{
    if (!m_board.variant.isAmerican()) return {};
    const QList<Offers::Redemption> jokers = Offers::redemptions(m_board, m_seat);
    if (!jokers.isEmpty()) return Move{Say::REDEEM_JOKER, jokers.first().joker};
    for (const int other : m_board.others(m_seat)) {
        const Hand& hand = m_board.hands[other];
        // A hand is called dead when Groups finds nothing that its melds fit.
        if (m_style == Style::Keen && !hand.isDead && Groups::fitting(hand.melds).isEmpty())
            return Move{Say::DEAD_HAND, m_play.teller().userAt(other)};
    }
    return {};
}

// Ranks the permitted discards and takes the smallest rank. The fields decide from left to right:
// keep jokers, avoid danger, miss few tiles, lose little, and on a tie take the lower index. At
// least one tile must be permitted, or value() throws.
Move Computer::discard() const
{
    const bool isAfraid =
        m_board.variant.isJapanese() && missing(m_hand.tiles, m_hand.melds) > MostMissingToFight;
    // The least comes first.
    std::optional<std::tuple<bool, bool, int, int, qsizetype>> best;
    for (qsizetype index = 0; index < m_hand.tiles.size(); ++index) {
        if (!Offers::mayDiscard(m_board, m_seat, index)) continue;
        const Tile t = m_hand.tiles[index];
        const TileList rest = m_hand.without({t});
        const int left = missing(rest, m_hand.melds);
        int loss = worth(t, rest);
        // One tile from winning, the chance to get that tile replaces its worth: two waits with 4
        // and 3 tiles unseen give a loss of -7, which beats -4 for a single wait.
        if (left == 1 && !m_board.variant.isAmerican()) {
            loss = 0;
            for (const int kind : Shapes::waits(m_board.variant, rest))
                loss -= unseen(kind);
        }
        const std::tuple rank(isJoker(t), isAfraid && !isSafe(t), left, loss, index);
        if (!best || rank < *best) best = rank;
    }
    return {Say::PUT_TILE, m_hand.asItLies(std::get<4>(best.value()))};
}

Move Computer::onSlot() const
{
    if (isOffered(Say::MAHJONG) && canWin()) return {Say::MAHJONG};
    Move best{Say::PASS};
    // Passing is the mark to beat: a claim must lower the number of missing tiles, and a later
    // claim must do better than the best so far. A kong that brings a tile may also tie.
    int least = missing(m_hand.tiles, m_hand.melds);
    for (const QString& claim : m_hand.offers) {
        const TileList own = Offers::tilesFor(m_board, m_seat, claim);
        // An offer that takes nothing from the hand, such as a win below the minimum, ends here.
        if (own.isEmpty()) continue;
        if (m_style == Style::Careless) return {claim};
        // The meld is made up of copies of the claimed tile. A chow would pass for a set that way,
        // so it is judged by the melds already there.
        const QList<Meld> melds = m_hand.melds + QList<Meld>{{TileList(own.size() + 1, m_board.slot)}};
        const bool isChow = claim.startsWith(Say::CHOW.str());
        if (!staysWorthWinning(isChow ? m_hand.melds : melds)) continue;
        // A kong brings a replacement; it is not worth opening a hand for.
        const bool bringsTile =
            claim == Say::KONG && !m_board.variant.isAmerican() && !isAllConcealed(m_hand.melds);
        const int left = missing(m_hand.without(own), melds);
        // A complete hand that may not win would only have to be broken up again.
        if (left > 0 && (left < least || (bringsTile && left == least))) {
            best = {claim};
            least = left;
        }
    }
    return best;
}

Move Computer::inCharleston() const
{
    // Tiles named earlier in this pass still lie in the hand and must not be named again.
    TileList spare = m_hand.without(m_hand.chosen);
    spare.removeIf(isJoker);
    const auto isSingle = [this](Tile t) { return m_hand.ofGroup(groupOf(t)).size() == 1; };
    if (m_board.state == Enum::DealState::WAIT_FOR_CHARLESTONE_2)
        return Charleston::answer(missing(m_hand.tiles, {}) < LeastMissingToPassOn ? 0
                                                                                   : Charleston::PassSize);
    if (m_board.state == Enum::DealState::WAIT_FOR_CHARLESTONE_3)
        return Charleston::answer(
            std::min(Charleston::PassSize, int(std::count_if(spare.begin(), spare.end(), isSingle))));

    // If even the least useful tile has a partner, a blind tile goes instead where the step allows
    // it.
    const Tile worst = *std::min_element(spare.begin(), spare.end(),
                                         [&](Tile a, Tile b) { return worth(a, spare) < worth(b, spare); });
    return {Say::PUT_TILE,
            !isSingle(worst) && Charleston::allowsBlindTiles(m_board.state) ? tile::Blind : worst};
}

// Offers puts a win up whatever its points, so the table's minimum is checked here. The callers
// test the offer first, because value() throws when there is no score.
bool Computer::canWin() const
{
    return Scorer::sum(Scorer::score(m_board.variant, m_board.winOf(m_seat)).value()) >=
           m_board.rules.minimum;
}

// The American count needs the melds too; the other one takes the concealed tiles alone.
int Computer::missing(const TileList& tiles, const QList<Meld>& melds) const
{
    return m_board.variant.isAmerican() ? Groups::missing(tiles, melds)
                                        : Shapes::missing(m_board.variant, tiles);
}

/// Where a plain hand cannot win, only honours that count are a reason to open one.
bool Computer::staysWorthWinning(const QList<Meld>& melds) const
{
    if (m_board.variant.isAmerican() || (m_board.rules.minimum == 0 && !m_board.variant.isJapanese()))
        return true;
    return std::any_of(melds.begin(), melds.end(), [this](const Meld& meld) {
        // Seats count from East, so EastWind plus the seat is the seat's own wind.
        const int kind = meld.kind();
        return isDragon(kind) || kind == tile::EastWind + m_seat ||
               kind == tile::EastWind + m_board.roundWind;
    });
}

/// How well a tile goes with some others, and how likely it is to find company.
int Computer::worth(Tile t, const TileList& tiles) const
{
    const bool makesRuns = isSuited(t) && !m_board.variant.isAmerican();
    // Where runs count, a lone simple tile that is not red and has no copy in sight gets 3 unseen
    // + 5 = 8. A neighbour adds 7, a tile two steps away 4 and a twin 10.
    int worth = unseen(groupOf(t)) + (makesRuns ? 3 + 2 * isSimple(t) : 0) + (t > tile::Red ? 2 : 0);
    for (const Tile other : tiles) {
        if (isJoker(other)) continue;
        const int gap = std::abs(groupOf(other) - groupOf(t));
        if (gap == 0)
            worth += 10;
        else if (makesRuns && suitOf(other) == suitOf(t) && gap <= 2)
            worth += gap == 1 ? 7 : 4;
    }
    return worth;
}

// Counts down from 8 flowers, or 4 tiles of another kind, by what this seat sees. A joker in a
// meld does not count as the tile it stands for, and concealed melds are left out.
int Computer::unseen(int kind) const
{
    int count = (isFlower(kind) ? 8 : 4) - int(m_hand.ofGroup(kind).size());
    for (const Board::Discard& discard : m_board.discards)
        count -= groupOf(discard.tile) == kind;
    for (const Hand& hand : m_board.hands)
        for (const Meld& meld : hand.melds)
            for (const Tile t : meld.laid)
                count -= !meld.isConcealed && !isJoker(t) && groupOf(t) == kind;
    return count;
}

bool Computer::isSafe(Tile t) const
{
    const QList<int> others = m_board.others(m_seat);
    // A seat that has thrown a kind cannot win on a discard of it while it waits for it, as
    // isFuriten in Offers has it. Seats without riichi are not feared.
    return std::all_of(others.begin(), others.end(), [&](int seat) {
        const Hand& hand = m_board.hands[seat];
        return hand.riichi == Hand::Riichi::No || hand.thrown.contains(kindOf(t));
    });
}

}
