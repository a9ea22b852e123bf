/*
 * Exposes a player's games won, lost and drawn for today, the last seven days and the last month,
 * and his money and chips earned today and in the last seven days. The figures come from the
 * record; nothing is added up here.
 */
#pragma once

#include "models/model.h"
#include "remote/records/userstatisticsdto.h"

namespace mj {

class UserStatisticsModel : public Model<UserStatisticsDTO>
{
    Q_OBJECT
    QML_ELEMENT
    READS(int, userID, UserId)
    READS(int, last7dGmLost, Last7dGmLost)
    READS(int, last7dGmWon, Last7dGmWon)
    READS(int, last7dGmDraw, Last7dGmDraw)
    READS(int, lastMonthGmLost, LastMonthGmLost)
    READS(int, lastMonthGmDraw, LastMonthGmDraw)
    READS(int, lastMonthGmWon, LastMonthGmWon)
    READS(int, todayGmLost, TodayGmLost)
    READS(int, todayGmDraw, TodayGmDraw)
    READS(int, todayGmWon, TodayGmWon)
    READS(double, todayMoneyEarn, TodayMoneyEarn)
    READS(double, last7dMoneyEarn, Last7dMoneyEarn)
    READS(int, todayChipEarn, TodayChipEarn)
    READS(int, last7dChipEarn, Last7dChipEarn)

public:
    using Model::Model;
};

}
