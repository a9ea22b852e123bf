#pragma once

#include "remote/record.h"

namespace mj {

/// What reward points can be exchanged for.
class RewardPointsBonusDTO : public Record
{
    Q_OBJECT
    FIELD(int, BonusId)
    FIELD(int, PointsAmt)
    FIELD(double, UsdAmt, qQNaN())
    FIELD(double, UsdBonusPc, qQNaN())
    FIELD(double, UsdBonusAmt, qQNaN())
    FIELD(int, CoinAmt)
    FIELD(double, CoinBonusPc, qQNaN())
    FIELD(int, CoinBonusAmt)
};

}
