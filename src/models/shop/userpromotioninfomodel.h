#pragma once

#include "models/derived.h"
#include "remote/records/userpromotioninfodto.h"

namespace mj {

/// A promotion that the player takes part in.
class UserPromotionInfoModel : public Model<UserPromotionInfoDTO>
{
    Q_OBJECT
    READS(int, userId, UserId)
    READS(QString, bonus, Bonus)
    READS(bool, status, Status)
    READS(int, currentPoints, CurrentPoints)
    READS(QDateTime, startOn, StartOn)
    READS(QDateTime, endOn, EndOn)
    READS(double, eligibleBonusMoney, EligibleBonusMoney)
    READS(double, bonusReleased, BonusReleased)
    READS(double, bonusEarned, BonusEarned)
    READS(double, nextRelease, NextRelease)
    READS(int, increment, Increment)
    /// The rate is this many dollars for that many points; NaN where the server sent none.
    DERIVES(double, rateUSD)
    DERIVES(double, ratePoints)

public:
    explicit UserPromotionInfoModel(std::shared_ptr<UserPromotionInfoDTO> dto = nullptr);
};

}
