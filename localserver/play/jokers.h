#pragma once

#include "localserver/play/board.h"
#include "localserver/play/teller.h"

namespace mj::server {

/// What is done with jokers in the American game. A definition is only a label: every joker stays wild.
/// A move that cannot be made throws a Refusal.
class Jokers
{
public:
    Jokers(Board& board, const Teller& tell)
        : m_board(board)
        , m_tell(tell)
    {
    }

    void define(int seat, int kind);
    /// Gives the place of the joker in the hand.
    qsizetype undefine(int seat, Tile joker);
    /// Exchanges a joker in anybody's meld for the real tile.
    void redeem(int seat, Tile joker);
    /// Makes the jokers among some tiles of the hand stand for a kind, and gives the tiles as they are then.
    TileList standIn(int seat, TileList tiles, int kind);

private:
    Board& m_board;
    const Teller& m_tell;
};

}
