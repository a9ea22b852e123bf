/*
 * Carries a user's reward points, crown and the bonuses reached and next in line; UserAccountDTO
 * holds it by shared pointer.
 */
#pragma once

#include "remote/record.h"

namespace mj {

class RewardPointsDTO : public Record
{
    Q_OBJECT
    FIELD(int, Amount)
    FIELD(int, Crown)
    FIELD(int, NextCrownPts)
    FIELD(int, TotalBonusCoins)
    FIELD(double, TotalBonusUsd)
    FIELD(int, CurrentMonthAmt)
    FIELD(int, NextStepAmt)
    FIELD(int, NextStepBonusCoins)
    FIELD(double, NextStepBonusUsd)
};

}
