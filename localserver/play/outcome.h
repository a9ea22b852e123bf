#pragma once

#include "localserver/play/board.h"

namespace mj::server {

/// Who pays whom at the end of a deal, and why.
struct Outcome {
    static constexpr int RiichiBet = 1000;

    /// The winners come in the order of play, with the winning tile still in the slot or drawn.
    static Outcome ofWin(const Board& board, const QList<int>& winners);
    /// A complete hand that counts less than the table asks.
    static Outcome ofFalseWin(const Board& board, int seat);
    static Outcome ofEmptyWall(const Board& board);
    /// Nobody pays.
    static Outcome ofAbandon(const Board& board, const ScoreLine& why);

    struct Row {
        /// Without a riichi bet, which was paid before.
        int change = 0;
        /// After a false win the others are, and in a draw all.
        bool isWinner = false;
        /// His hand has to be shown.
        bool isOpen = false;
        Score patterns;
        Score additions;
        Score remarks;
    };
    /// Enum::DealState
    int state = 0;
    /// By wind.
    QList<Row> rows = {};
    bool dealerStays = false;

    bool isWon() const;

private:
    Outcome(const Board& board, int state);
    void pay(int from, int to, int points);
    void payForWin(const Board& board, int winner);
};

}
