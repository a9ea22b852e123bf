/*
 * Turns the board at the end of a deal into a row of points, patterns and remarks for each seat.
 * Payments go through pay, which writes both sides, so they cancel out across the table. A tile in
 * the slot means that the mover gave it and pays alone, an empty slot that the winner drew it and
 * the others all pay. An empty wall is first settled as an abandoned deal, and Japanese rules then
 * add payments between waiting and other hands.
 */
#include "localserver/play/outcome.h"

#include "localserver/rules/shapes.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

/// Japanese: what each repeat adds to a win on a discard, and what passes for each other player when the wall
/// is out and only some hands wait.
static constexpr int RepeatPoints = 300, WaitingPoints = 1000;

Outcome::Outcome(const Board& board, int state)
    : state(state)
    , rows(board.variant.seats)
{
}

bool Outcome::isWon() const
{
    return state == Enum::DealState::MAHJONG || state == Enum::DealState::MAHJONG_SELF;
}

void Outcome::pay(int from, int to, int points)
{
    rows[from].change -= points;
    rows[to].change += points;
}

void Outcome::payForWin(const Board& board, int winner)
{
    Row& row = rows[winner];
    row.isWinner = row.isOpen = true;
    row.patterns = Scorer::score(board.variant, board.winOf(winner)).value();
    const int value = Scorer::value(board.variant, Scorer::sum(row.patterns));
    if (board.repeats) row.remarks.append({9101, board.repeats, "Repeats"});

    for (const int payer : board.slot ? QList<int>{board.mover} : board.others(winner)) {
        if (!board.variant.isJapanese()) {
            pay(payer, winner, value);
            continue;
        }
        // In quarters of the value: a dealer gets and gives more.
        const int quarters =
            board.slot ? (winner == East ? 6 : 4) : (winner == East || payer == East ? 2 : 1);
        // Rounds up to whole hundreds. If a non-dealer draws his own win worth 2600, the dealer
        // owes 2600 * 2 / 4 = 1300, and another player 650, which becomes (650 + 99) / 100 = 7
        // hundreds.
        const int hundreds = (value * quarters / 4 + 99) / 100;
        pay(payer, winner, 100 * hundreds + board.repeats * RepeatPoints / (board.slot ? 1 : 3));
    }
}

Outcome Outcome::ofWin(const Board& board, const QList<int>& winners)
{
    Outcome outcome(board, board.slot ? Enum::DealState::MAHJONG : Enum::DealState::MAHJONG_SELF);
    for (const int winner : winners)
        outcome.payForWin(board, winner);
    if (board.slot) outcome.rows[board.mover].remarks.append({9100, 0, "Discarded the winning tile"});
    if (board.bets) {
        Row& first = outcome.rows[winners.first()];
        // No row is charged for this: the bets left their owners' points in Play::closeWindow. So
        // with bets on the table the changes no longer add up to zero.
        first.change += board.bets * RiichiBet;
        first.additions.append({9102, board.bets * RiichiBet, "Riichi bets"});
    }
    outcome.dealerStays = winners.contains(East);
    return outcome;
}

Outcome Outcome::ofFalseWin(const Board& board, int seat)
{
    Outcome outcome(board, board.slot ? Enum::DealState::WRONG_MAHJONG : Enum::DealState::WRONG_MAHJONG_SELF);
    for (const int other : board.others(seat)) {
        outcome.pay(seat, other, Scorer::value(board.variant, board.rules.minimum));
        outcome.rows[other].isWinner = true;
    }
    Row& row = outcome.rows[seat];
    row.isOpen = true;
    row.patterns = Scorer::score(board.variant, board.winOf(seat)).value();
    // Read after the loop, when the change holds the whole loss to all the others.
    row.additions.append({9103, row.change, "Mahjong with too few points"});
    return outcome;
}

Outcome Outcome::ofEmptyWall(const Board& board)
{
    Outcome outcome = ofAbandon(board, {9105, 0, "The wall is out"});
    if (!board.variant.isJapanese()) return outcome;
    QList<int> waiting, others;
    for (int seat = East; seat < board.variant.seats; ++seat)
        (Shapes::waits(board.variant, board.hands[seat].tiles).isEmpty() ? others : waiting).append(seat);
    // With four seats 3000 points change hands: one waiting hand gets 3000 / (1 * 3) = 1000 from
    // each other, two get 3000 / (2 * 2) = 750 from each of two. If all or none wait, the inner
    // loop never runs, so the division by zero is not reached.
    for (const int seat : waiting) {
        for (const int payer : others)
            outcome.pay(payer, seat,
                        WaitingPoints * (board.variant.seats - 1) / int(waiting.size() * others.size()));
        Row& row = outcome.rows[seat];
        row.isOpen = true;
        row.additions.append({9104, row.change, "Waiting hand"});
    }
    outcome.dealerStays = waiting.contains(East);
    return outcome;
}

Outcome Outcome::ofAbandon(const Board& board, const ScoreLine& why)
{
    Outcome outcome(board, Enum::DealState::DEAD_WALL);
    for (Row& row : outcome.rows) {
        row.isWinner = true;
        row.remarks.append(why);
    }
    outcome.dealerStays = board.variant.isJapanese();
    return outcome;
}

}
