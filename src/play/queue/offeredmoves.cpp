/*
 * Reduces the server's move names to one list per hand, with variants merged.
 */
#include "play/queue/offeredmoves.h"

#include "settings/vocabulary/movetypes.h"

namespace mj {

QStringList OfferedMoves::getAvailableMoves(const QStringList& names) const
{
    using namespace MoveTypes::GAME;
    if (autoPass && names == QStringList{PASS}) return {};

    QStringList named = names;
    for (QString& name : named) {
        if (name == CHOW_1 || name == CHOW_2 || name == CHOW_3) name = CHOW;
        if (name == KONG_SELF) name = KONG;
    }
    QStringList moves;
    // The fixed list gives the order and drops repeats and unknown names: CHOW_2, PASS, CHOW_1
    // become PASS, CHOW.
    for (const Name move :
         {PASS, CHOW, PUNG, KONG, QIUNT, SEXTET, MAHJONG, MAHJONG_SELF, READY, USER_DECLARE_DRAW})
        if (named.contains(move.str())) moves << move;
    return moves;
}

}
