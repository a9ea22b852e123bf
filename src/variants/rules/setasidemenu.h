#pragma once

#include "play/controller/itableview.h"

namespace mj {

class ActionEvent;

/// The menu over a tapped flower or north wind: discard it, or set it aside for another tile.
namespace SetAsideMenu {

/// The tile is "flower" or "wind", as the labels' keys call it.
QList<ActMenuItem> items(const QString& tile);
/// The move that an action of the screen asks for: put_tile, the replacing move given, or none.
QString chosenMove(const ActionEvent& event, const QString& replacingMove);

}

}
