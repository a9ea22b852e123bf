#pragma once

#include <QString>

namespace mj {

class GameProxy;
class ITableView;
class SpaceMobileFlex;

/// Who sits where, with how many points, and whose turn it is: on the screen's panels and on the table.
class SeatPanels
{
public:
    /// Without a table only the screen shows them.
    static void showPlayers(const GameProxy& game, ITableView& view, SpaceMobileFlex* table);
    static void showPoints(const GameProxy& game, ITableView& view);

    /// Turns the table's arrow and the panel to a player, unless they point at him there already.
    void pointAt(int playerId, const QString& side, ITableView& view, SpaceMobileFlex& table);

private:
    int m_pointedPlayer = 0;
    QString m_pointedSide;
};

}
