#pragma once

#include "models/game/onlinegamemodel.h"
#include "models/requests/playgamevo.h"

namespace mj {

/// The table to which a wish to play leads; none when none of them fits.
std::shared_ptr<OnlineGameModel> chooseTable(const PlayGameVO& wish,
                                             const QList<std::shared_ptr<OnlineGameModel>>& tables);

}
