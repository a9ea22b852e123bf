#pragma once

#include "localserver/play/play.h"

namespace mj::server {

/// Chooses the move of a seat that is awaited. It looks at its own hand and at what everybody sees.
class Computer
{
public:
    enum class Style {
        Keen,
        /// Claims whatever it can.
        Careless,
        /// Draws and discards, and agrees to every pass of the Charleston.
        Passive
    };

    Computer(const Play& play, int seat, Style style = Style::Keen);
    Move choose() const;

private:
    Move onTurn() const;
    Move onSlot() const;
    Move inCharleston() const;
    Move discard() const;
    std::optional<Move> americanMove() const;

    bool isOffered(Name move) const { return m_hand.offers.contains(move.str()); }
    bool canWin() const;
    int missing(const TileList& tiles, const QList<Meld>& melds) const;
    bool staysWorthWinning(const QList<Meld>& melds) const;
    int worth(Tile t, const TileList& tiles) const;
    int unseen(int kind) const;
    bool isSafe(Tile t) const;

    const Play& m_play;
    const Board& m_board;
    const Hand& m_hand;
    int m_seat;
    Style m_style;
};

}
