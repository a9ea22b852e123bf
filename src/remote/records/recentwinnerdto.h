/*
 * Carries one recent win of JackpotInfoStoreDTO, by user and game type; Amount is NaN until
 * filled.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/guilddto.h"

namespace mj {

class RecentWinnerDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, Name)
    FIELD(int, GameTypeId)
    FIELD(double, Amount, qQNaN())
    FIELD(std::shared_ptr<mj::GuildDTO>, Guild)
};

}
