#pragma once

#include "models/game/dealsnapshotmodel.h"
#include "models/game/endgamedto.h"
#include "models/game/gamedatalvo.h"

namespace mj {

class GameProxy;

/// The results of a deal at the joined table, with a row for each of the players. Of whom the snapshot says
/// nothing, the row has what the game itself has told.
std::shared_ptr<EndGameDTO> resultSetOf(const DealSnapshotModel& snapshot, const GameDataLVO& gameData,
                                        const GameProxy& table,
                                        const QList<std::shared_ptr<GameUserInfoModel>>& players);

}
