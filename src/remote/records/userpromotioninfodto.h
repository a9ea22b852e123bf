#pragma once

#include "remote/record.h"

namespace mj {

/// A promotion that the player takes part in. Rate is "dollars|points".
class UserPromotionInfoDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, Bonus)
    FIELD(bool, Status)
    FIELD(int, CurrentPoints)
    FIELD(QDateTime, StartOn)
    FIELD(QDateTime, EndOn)
    FIELD(double, EligibleBonusMoney, qQNaN())
    FIELD(double, BonusReleased, qQNaN())
    FIELD(double, BonusEarned, qQNaN())
    FIELD(double, NextRelease, qQNaN())
    FIELD(int, Increment)
    FIELD(QString, Rate)
};

}
