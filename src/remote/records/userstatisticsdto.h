#pragma once

#include "remote/record.h"

namespace mj {

/// Games and earnings of the last days.
class UserStatisticsDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(int, Last7dGmLost)
    FIELD(int, Last7dGmWon)
    FIELD(int, Last7dGmDraw)
    FIELD(int, LastMonthGmLost)
    FIELD(int, LastMonthGmWon)
    FIELD(int, LastMonthGmDraw)
    FIELD(int, TodayGmLost)
    FIELD(int, TodayGmWon)
    FIELD(int, TodayGmDraw)
    FIELD(double, TodayMoneyEarn, qQNaN())
    FIELD(double, Last7dMoneyEarn, qQNaN())
    FIELD(int, TodayChipEarn)
    FIELD(int, Last7dChipEarn)
};

}
