/*
 * Fills the seat panels and the name plates in two passes: first each seat is cleared and given a
 * wind, then the shown players are written over that. Points are matched to players by user id.
 */
#include "play/controller/seatpanels.h"

#include "play/controller/itableview.h"
#include "session/game/gameproxy.h"
#include "table/space/spacemobileflex.h"

namespace mj {

void SeatPanels::showPlayers(const GameProxy& game, ITableView& view, SpaceMobileFlex* table)
{
    if (game.playersCount() == 4) view.setPlayers(game.players());
    QString free = "sewn";
    for (const auto& player : game.players())
        free.remove(player->realside());
    for (const QString side : {"s", "e", "w", "n"}) {
        view.setPlayerInfo(side, nullptr);
        // An empty seat has the wind that nobody else has.
        const auto player = game.getPlayerBySide(side);
        QString wind = player ? player->realside() : "";
        // With e and w taken, free is "sn". An empty west seat gets "s", the first one left, and
        // an empty north seat then keeps its own "n".
        if (wind.isEmpty()) wind = free.contains(side) ? side : free.left(1);
        free.remove(wind);
        if (table) table->displayPlayerName(side, "", wind);
    }
    for (const auto& player : game.playersShown()) {
        const QString side = player->location();
        view.setPlayerInfo(side, player);
        // The plate keeps its empty name and wind from the first pass if the table has nobody on
        // this side.
        if (!table || !table->getPlayerBySide(side)) continue;
        if (player->realside().isEmpty() || player->userName().isEmpty()) continue;
        table->displayPlayerName(side, player->userName() + " [" + player->realside() + ']',
                                 player->realside());
    }
}

void SeatPanels::showPoints(const GameProxy& game, ITableView& view)
{
    // The totals outlive their table: until the first answer they may be those of the last one.
    for (const auto& total : game.points())
        for (const auto& player : game.players()) {
            if (!total || player->userId() != total->UserId) continue;
            view.setPlayerInfoPoints(player->location(), total->Points);
        }
}

}
