#pragma once

#include "localserver/play/board.h"

/// What the rules allow a seat to do.
namespace mj::server::Offers {

/// Beside discarding.
QStringList onOwnTurn(const Board& board, int seat);
/// On the tile in the slot, beside passing.
QStringList onSlot(const Board& board, int seat);
/// What is left of them when the player has asked to be spared some: Enum::AutoMoveOption.
QStringList wanted(QStringList offers, int autoPass);

/// His own tiles that join the one in the slot by that claim; empty when he cannot make it.
TileList tilesFor(const Board& board, int seat, const QString& claim);
/// The kinds of which he can make a kong on his turn.
TileList kongKinds(const Board& board, int seat);
/// The tiles whose discard leaves his hand waiting.
TileList riichiDiscards(const Board& board, int seat);
bool mayDiscard(const Board& board, int seat, qsizetype index);
/// A flower or a north, for a replacement.
bool maySetAside(const Board& board, int seat, qsizetype index);

struct Redemption {
    int owner;
    qsizetype meld;
    Tile joker;
};
/// The jokers in melds for which he holds the real tile.
QList<Redemption> redemptions(const Board& board, int seat);

}
