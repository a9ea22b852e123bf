#pragma once

#include "models/game/dealsnapshotmodel.h"
#include "models/game/endgamedto.h"
#include "models/game/gamedatalvo.h"

namespace mj {

class GameProxy;

/// The results of a deal at the joined table, with a row for each seat wind that `sidesVisibility` shows.
/// Its `players` are left to the caller. Throws for a row whose user isn't seated or has no total.
std::shared_ptr<EndGameDTO> resultSetOf(const DealSnapshotModel& snapshot, const GameDataLVO& gameData,
                                        const GameProxy& table, const QVariantMap& sidesVisibility);

}
