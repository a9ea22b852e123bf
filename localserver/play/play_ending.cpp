/*
 * Closes a deal by a declared win, by abandonment or, at times, through a dead-hand call. Each way
 * prepares an Outcome and hands it to end(), which stores it and then lets showHands() and
 * tellPoints() read it, so nothing may be shown or paid before end() has run. The tile in the slot
 * has to find its place first: it goes to a winner's hand or is dropped.
 */
#include "localserver/play/play.h"

#include "localserver/refusal.h"
#include "localserver/rules/groups.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

void Play::declareWin(const QList<int>& seats)
{
    QList<int> winners = seats;
    // A claim below the minimum falls away silently while another one holds: with a minimum of 8,
    // sums of 6 and 10 leave the second seat alone as winner.
    winners.removeIf([this](int seat) {
        return Scorer::sum(Scorer::score(m_board.variant, m_board.winOf(seat)).value()) <
               m_board.rules.minimum;
    });
    const bool isSelfDrawn = !m_board.slot;
    // With no valid claim left, the first claimant alone is named for the false win, so the caller
    // must pass at least one seat.
    if (winners.isEmpty()) {
        const Outcome outcome = Outcome::ofFalseWin(m_board, seats.first());
        const Name word = isSelfDrawn ? MoveTypes::WRONG_MOVE::MAHJONG_SELF : MoveTypes::WRONG_MOVE::MAHJONG;
        m_tell.all(Msg::MAKE_MOVE, seats.first(), word);
        m_tell.all(Msg::WRONG_MOVE, seats.first(), word);
        if (!isSelfDrawn) dropSlotTile();
        return end(outcome);
    }

    // Reckoned while the winning tile still lies in the slot; the lines below move it.
    const Outcome outcome = Outcome::ofWin(m_board, winners);
    if (!isSelfDrawn) {
        // There is only one tile: a second winner shows his hand without it.
        Hand& hand = m_board.hands[winners.first()];
        hand.tiles.append(std::exchange(m_board.slot, 0));
        // The lit tile must be the last of the hand: showHands() cuts it off there.
        hand.isLit = true;
        m_tell.all(Msg::FROM_SLOT_TO_CONCEALED, winners.first(), hand.drawn() + tile::Lit);
    }
    for (const int seat : winners)
        m_tell.all(Msg::MAKE_MOVE, seat, isSelfDrawn ? Say::MAHJONG_SELF : Say::MAHJONG);
    end(outcome);
    if (!m_board.variant.isJapanese()) return;

    const auto isRiichi = [this](int seat) { return m_board.hands[seat].riichi == Hand::Riichi::Paid; };
    // One hidden indicator, and another for each kong: two kongs turn three.
    if (std::any_of(winners.begin(), winners.end(), isRiichi))
        m_tell.tiles(Msg::URA_DORA, Nobody, m_board.wall.hiddenIndicators(1 + m_board.kongs));
    // A false win returns before this point and so leaves the bets on the board.
    m_board.bets = 0;
    m_tell.all(Msg::SHOW_BETS_COUNTER, Nobody, 0);
}

void Play::abandon(const Outcome& outcome)
{
    if (m_board.slot) dropSlotTile();
    m_tell.all(Msg::NULL_ROUND);
    end(outcome);
}

void Play::callDead(int caller, int target)
{
    // Nobody is ruled out first, since the target then serves as an index into the hands.
    if (target == Nobody || target == caller || m_board.hands[target].isDead)
        throw Refusal(Refusal::NotNow, "This hand cannot be called dead.");
    // Melds alone decide: if they fit some pattern, the call fails, whatever the concealed tiles
    // are.
    const QList<const Groups::Pattern*> fitting = Groups::fitting(m_board.hands[target].melds);
    const QString callerId = QString::number(m_tell.userAt(caller));
    m_tell.all(Msg::DEADHAND_CALL, caller);
    if (fitting.isEmpty())
        m_tell.all(Msg::DEADHAND_YES, target, callerId);
    else
        m_tell.all(Msg::DEADHAND_NO, target, callerId + '|' + fitting.last()->name);

    // A wrong call kills the caller's own hand.
    const int dead = fitting.isEmpty() ? target : caller;
    Hand& hand = m_board.hands[dead];
    hand.isDead = true;
    // Withdrawn before settle() below, so that a dead hand's claim no longer counts there.
    m_claims.remove(dead);
    m_tell.all(Msg::START_SHOW_TILE);
    if (!hand.tiles.isEmpty()) m_tell.tiles(Msg::SHOW_TILE, dead, TileList(hand.tiles.size(), tile::Closed));
    m_tell.all(Msg::END_SHOW_TILE);
    hand.isAwaited = false;

    // The deal goes on with two live hands. Otherwise the claim window is settled, or the turn
    // passes if the dead hand had it; in other cases play simply continues.
    if (std::count_if(m_board.hands.begin(), m_board.hands.end(),
                      [](const Hand& any) { return !any.isDead; }) < 2)
        abandon(Outcome::ofAbandon(m_board, {9108, 0, "Only one hand is left"}));
    else if (m_board.phase == Board::Phase::Window)
        settle();
    else if (m_board.mover == dead)
        passTurn();
}

void Play::end(const Outcome& outcome)
{
    m_outcome = outcome;
    m_board.phase = Board::Phase::Over;
    m_board.state = outcome.state;
    for (int seat = East; seat < m_board.variant.seats; ++seat) {
        m_board.hands[seat].isAwaited = false;
        unlock(seat);
    }
    if (m_board.variant.isTerse()) tellPoints();
    showHands();
    if (!m_board.variant.isTerse()) tellPoints();
}

void Play::showHands()
{
    const Variant& variant = m_board.variant;
    const bool showsAll = !m_board.rules.showsWinnerOnly && !variant.isJapanese();
    const bool isFalse = m_board.state == Enum::DealState::WRONG_MAHJONG ||
                         m_board.state == Enum::DealState::WRONG_MAHJONG_SELF;
    m_tell.all(Msg::START_SHOW_TILE);
    for (int seat = East; seat < variant.seats; ++seat) {
        const Hand& hand = m_board.hands[seat];
        const bool isOpen = m_outcome->rows[seat].isOpen;
        // A lit tile stays out of the sorting and is put in front: of 14 tiles, 13 are sorted.
        TileList tiles = hand.tiles.first(hand.tiles.size() - hand.isLit);
        std::sort(tiles.begin(), tiles.end(),
                  [](Tile a, Tile b) { return std::pair(kindOf(a), a) < std::pair(kindOf(b), b); });
        if (hand.isLit) tiles.prepend(hand.drawn() + tile::Lit);
        // In a false win the open hands carry the wrong mark on every tile, which also replaces
        // the lit one.
        for (Tile& t : tiles)
            if (isFalse && isOpen) t = pieceOf(t) + tile::Wrong;
        if ((isOpen || showsAll) && !hand.isDead && !tiles.isEmpty())
            m_tell.tiles(Msg::SHOW_TILE, seat, tiles);

        TileList laid;
        // Terse variants repeat just the concealed kongs that they hid during play.
        for (const Meld& meld : hand.melds)
            if (!variant.isTerse() || (meld.isConcealed && variant.hidesKongs)) laid += meld.laid;
        if (!variant.isTerse()) laid += hand.aside;
        if (!laid.isEmpty()) m_tell.tiles(Msg::SHOW_TILE_MELDED, seat, laid);
    }
    m_tell.all(Msg::END_SHOW_TILE);
}

void Play::tellPoints() const
{
    for (int seat = East; seat < m_board.variant.seats; ++seat)
        m_tell.all(Msg::CHANGE_USER_POINTS, seat, m_outcome->rows[seat].change);
}

}
