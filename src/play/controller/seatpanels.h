#pragma once

namespace mj {

class GameProxy;
class ITableView;
class SpaceMobileFlex;

/// Who sits where, and with how many points: on the screen's panels and on the table.
namespace SeatPanels {

/// Without a table only the screen shows them.
void showPlayers(const GameProxy& game, ITableView& view, SpaceMobileFlex* table);
void showPoints(const GameProxy& game, ITableView& view);

}

}
