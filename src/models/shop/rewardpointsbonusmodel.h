/*
 * Presents one exchange of reward points as dollars or coins, with the bonus on each and the
 * totals. The totals are worked out once, from the record given at construction.
 */
#pragma once

#include "models/derived.h"
#include "remote/records/rewardpointsbonusdto.h"

namespace mj {

/// What reward points can be exchanged for.
class RewardPointsBonusModel : public Model<RewardPointsBonusDTO>
{
    Q_OBJECT
    READS(int, bonusId, BonusId)
    READS(int, pointsAmt, PointsAmt)
    READS(double, usdAmt, UsdAmt)
    READS(double, usdBonusPc, UsdBonusPc)
    READS(double, usdBonusAmt, UsdBonusAmt)
    READS(int, coinAmt, CoinAmt)
    READS(double, coinBonusPc, CoinBonusPc)
    READS(int, coinBonusAmt, CoinBonusAmt)
    DERIVES(double, totalAmtUSD)
    DERIVES(int, totalAmtCoins)
    DERIVES(double, totalCoinsInUSD)

public:
    // Without a record the totals keep their initial values.
    explicit RewardPointsBonusModel(std::shared_ptr<RewardPointsBonusDTO> dto = nullptr);
};

}
