#pragma once

#include "remote/record.h"

namespace mj {

/// One jackpot tier of a game type.
class JackpotInfoDTO : public Record
{
    Q_OBJECT
    FIELD(int, GameTypeId)
    FIELD(int, TierId)
    FIELD(double, Prize, qQNaN())
    FIELD(int, SecLeft)
    FIELD(double, TopScore, qQNaN())
    FIELD(double, UserScore, qQNaN())
};

}
