/*
 * Carries one participant of the jackpots in JackpotInfoStoreDTO; Score starts as NaN, so an
 * unfilled one can't pass for zero.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/guilddto.h"

namespace mj {

class ParticipantDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, UserName)
    FIELD(double, Score, qQNaN())
    FIELD(std::shared_ptr<mj::GuildDTO>, Guild)
};

}
