/*
 * Handles a tile in the slot, from the moment it leaves the mover's hand until somebody takes it
 * or nobody does. The window asks each living opponent who has a say, and settle runs after the
 * opening and after each answer until the result is certain. A win ends the deal; otherwise
 * closeWindow does the Japanese bookkeeping, and the tile is melded or leaves the slot according
 * to its use. The slot must stay full until then, because offers, wins and missed wins are judged
 * from it.
 */
#include "localserver/play/play.h"

#include "localserver/play/offers.h"
#include "localserver/refusal.h"
#include "localserver/rules/shapes.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

namespace {

// The order matters: settle compares these values to find who takes the tile.
enum Strength { NoClaim, ChowClaim, GroupClaim, WinClaim };

Strength strengthOf(const QString& claim)
{
    // An empty claim is a seat that has not answered; it counts like a pass until it does.
    if (claim.isEmpty() || claim == Say::PASS) return NoClaim;
    return claim == Say::MAHJONG ? WinClaim : claim.startsWith(Say::CHOW.str()) ? ChowClaim : GroupClaim;
}

}

void Play::putInSlot(qsizetype index, Board::SlotUse use)
{
    const Tile name = mover().takeAt(index);
    mover().isAwaited = false;
    m_board.slot = pieceOf(name);
    m_board.slotUse = use;
    m_tell.all(Msg::FROM_CONCEALED_TO_SLOT, m_board.mover, name);
}

void Play::openWindow()
{
    m_board.phase = Board::Phase::Window;
    ++m_board.question;
    m_claims.clear();
    for (const int seat : m_board.others(m_board.mover)) {
        const Hand& hand = m_board.hands[seat];
        if (hand.isDead) continue;
        const QStringList possible = Offers::onSlot(m_board, seat);
        const QStringList offers = Offers::wanted(possible, hand.autoPass);
        const bool skipsJoker = isJoker(m_board.slot) && hand.autoPass & Enum::AutoMoveOption::IGNORE_JOKER;
        // Without automatic passing even a player with nothing to claim has to pass on a discard,
        // so the wait does not give away who could claim it.
        const bool mustAnswer =
            !m_board.rules.autoPass && m_board.slotUse == Board::SlotUse::Discard && !skipsJoker;
        if (offers.isEmpty() && !possible.isEmpty())
            m_tell.only(Msg::AUTO_SAID, seat, Say::PASS);
        else if (!offers.isEmpty() || mustAnswer)
            ask(seat, QStringList{Say::PASS} + offers);
    }
    // Needed even if nobody was asked, as no answer would then come to close the window.
    settle();
}

void Play::answer(int seat, const Move& move)
{
    Hand& hand = m_board.hands[seat];
    // The second kind of kong is not listed by itself: it is accepted when a kong is on offer and
    // the hand has the tiles for it.
    const bool isOffered =
        move.name == Say::KONG_1
            ? hand.offers.contains(Say::KONG.str()) && !Offers::tilesFor(m_board, seat, move.name).isEmpty()
            : hand.offers.contains(move.name);
    if (!isOffered) throw Refusal(Refusal::NotNow, "This claim is not on offer.");
    hand.isAwaited = false;
    m_claims[seat] = move.name;
    settle();
}

/// Closes the window as soon as no answer that is still out could change who gets the tile.
void Play::settle()
{
    const QList<int> seats = m_board.others(m_board.mover);
    const auto strength = [this](int seat) { return strengthOf(m_claims.value(seat)); };
    // The first of the strongest is the nearest.
    const auto best =
        std::max_element(seats.begin(), seats.end(), [&](int a, int b) { return strength(a) < strength(b); });
    const Strength strongest = strength(*best);
    const bool allMayWin = strongest == WinClaim && m_board.variant.isJapanese();

    for (auto seat = seats.begin(); seat != seats.end(); ++seat) {
        const Hand& hand = m_board.hands[*seat];
        if (!hand.isAwaited) continue;
        // Offers are listed from the weakest to the strongest.
        const Strength his = strengthOf(hand.offers.last());
        // Waits while nobody has claimed, or while an open offer is stronger than the best claim,
        // or equal and nearer to the mover. After a pung is claimed, a seat that could only chow
        // is not waited for, but one that could win is. In Japanese play every possible winner is
        // waited for.
        if (strongest == NoClaim || his > strongest || (his == strongest && (seat < best || allMayWin)))
            return;
    }
    for (Hand& hand : m_board.hands)
        hand.isAwaited = false;
    if (strongest == WinClaim) {
        QList<int> winners = seats;
        // Removing from the list keeps the order of play, so the first winner, who gets the bets,
        // is the nearest one.
        winners.removeIf([&](int seat) { return allMayWin ? strength(seat) != WinClaim : seat != *best; });
        return declareWin(winners);
    }
    closeWindow();
    if (strongest == NoClaim)
        leaveSlot();
    else
        meld(*best, m_claims[*best]);
}

/// Nobody has won on the tile.
void Play::closeWindow()
{
    if (!m_board.variant.isJapanese()) return;
    for (const int seat : m_board.others(m_board.mover)) {
        Hand& hand = m_board.hands[seat];
        // Marked whether he passed, was too late or was never offered the win; his own next
        // discard clears it unless his riichi is paid.
        hand.hasMissedWin |= Shapes::missing(m_board.variant, hand.tiles + TileList{m_board.slot}) == 0;
    }
    // A winning claim returns from settle before this point, so a riichi discard that is won on
    // costs no bet. The one-shot chance is set before any meld, which then takes it away again.
    if (mover().riichi != Hand::Riichi::Declared) return;
    mover().riichi = Hand::Riichi::Paid;
    mover().isOneShot = true;
    ++m_board.bets;
    m_tell.all(Msg::CHANGE_USER_POINTS, m_board.mover, -Outcome::RiichiBet);
}

void Play::leaveSlot()
{
    switch (m_board.slotUse) {
    case Board::SlotUse::Discard:
        dropSlotTile();
        return passTurn();
    case Board::SlotUse::Kong:
        return promote();
    case Board::SlotUse::North:
        // Goes back as the last tile, which is the place handed to setAside.
        mover().tiles.append(std::exchange(m_board.slot, 0));
        m_tell.veiled(Msg::FROM_SLOT_TO_CONCEALED, m_board.mover, {tile::NorthWind});
        return setAside(mover().tiles.size() - 1);
    }
}

void Play::dropSlotTile()
{
    // The debt is settled only when a tile reaches the discards. If the riichi tile is claimed,
    // the next one that stays lies sideways instead.
    const Tile t = std::exchange(m_board.slot, 0) +
                   (std::exchange(mover().owesSidewaysTile, false) ? tile::Sideways : 0);
    m_board.discards.append({m_board.mover, t});
    m_tell.all(Msg::FROM_SLOT_TO_DISCARDS, m_board.mover, t);
}

void Play::meld(int seat, const QString& claim)
{
    const bool isAmerican = m_board.variant.isAmerican();
    // Must be found while the tile is still in the slot. The side below cannot be negative: from
    // mover 3 to seat 0 it is (0 - 3 + 3) % 4 = 0, from the left.
    TileList own = Offers::tilesFor(m_board, seat, claim);
    // By winds, as if there were four of them: 0 from the left, 1 from across, 2 from the right.
    const int side = (seat - m_board.mover + 3) % 4;
    Tile claimed = std::exchange(m_board.slot, 0);
    m_board.mover = seat;
    countTurn();
    m_tell.all(Msg::MAKE_MOVE, seat,
               strengthOf(claim) == ChowClaim ? Say::CHOW.str()
               : claim == Say::KONG_1         ? Say::KONG.str()
                                              : claim);

    qsizetype place = own.size();
    if (isAmerican) {
        own = m_jokers.standIn(seat, own, claimed);
    } else {
        // The place shows who gave the tile. With two tiles of his own it is 0 for the left, 1,
        // the middle, for across, and 2, the end, for the right.
        place = side == 0 ? 0 : side == 1 ? own.size() - 1 : own.size();
        claimed += std::array{tile::FromLeft, tile::FromAcross, tile::FromRight}[size_t(side)];
    }
    if (place > 0) m_tell.tiles(Msg::FROM_CONCEALED_TO_MELDED, seat, own.first(place));
    m_tell.all(Msg::FROM_SLOT_TO_MELDED, seat, claimed);
    if (place < own.size()) m_tell.tiles(Msg::FROM_CONCEALED_TO_MELDED, seat, own.mid(place));

    // Taken out before the claimed tile is inserted, since that one was never in the hand.
    mover().tiles = mover().without(own);
    mover().hasDrawn = false;
    own.insert(place, claimed);
    mover().melds.append({own});
    for (Hand& hand : m_board.hands)
        hand.isOneShot = false;
    // Other claims bring no replacement tile, so the player goes straight on to his move.
    if (claim == Say::KONG && !isAmerican)
        finishKong();
    else
        askMover();
}

void Play::promote()
{
    Tile t = std::exchange(m_board.slot, 0);
    const auto isPung = [=](const Meld& meld) { return !meld.isRun() && meld.kind() == kindOf(t); };
    // Relies on the pung being there, which makeKong checked before the tile went into the slot.
    TileList& laid = std::find_if(mover().melds.begin(), mover().melds.end(), isPung)->laid;
    if (m_board.variant.setsNorthsAside()) {
        // The table for three lays it beside the claimed tile.
        t += tile::Added;
        // The claimed tile is found as the first one with a mark. If it lies at place 1, the added
        // tile goes in at 2.
        laid.insert(std::find_if(laid.begin(), laid.end(), markOf) - laid.begin() + 1, t);
    } else {
        laid.insert(1, t);
    }
    if (!m_board.variant.isTerse()) countTurn();
    m_tell.all(Msg::MAKE_MOVE, m_board.mover, Say::KONG_SELF_PROMOTED);
    m_tell.all(Msg::FROM_SLOT_TO_MELDED, m_board.mover, t);
    finishKong();
}

}
