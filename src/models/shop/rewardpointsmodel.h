/*
 * Shows a player's reward points, crown and bonus steps as read from the record, and adds what
 * separates him from the next crown.
 */
#pragma once

#include "models/derived.h"
#include "remote/records/rewardpointsdto.h"

namespace mj {

class RewardPointsModel : public Model<RewardPointsDTO>
{
    Q_OBJECT
    READS(int, amount, Amount)
    READS(int, crown, Crown)
    READS(int, nextCrownPts, NextCrownPts)
    READS(int, totalBonusCoins, TotalBonusCoins)
    READS(double, totalBonusUsd, TotalBonusUsd)
    READS(int, currentMonthAmt, CurrentMonthAmt)
    READS(int, nextStepAmt, NextStepAmt)
    READS(int, nextStepBonusCoins, NextStepBonusCoins)
    READS(double, nextStepBonusUsd, NextStepBonusUsd)
    /// The next crown level, 0 above the highest.
    DERIVES(int, nextCrown)
    DERIVES(int, pointsToNextCrown)

public:
    // Both derived values are set here only; pointsToNextCrown keeps its initial value once the
    // amount reaches nextCrownPts.
    explicit RewardPointsModel(std::shared_ptr<RewardPointsDTO> dto = nullptr);
};

}
