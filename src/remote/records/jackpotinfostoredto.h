#pragma once

#include "remote/record.h"
#include "remote/records/jackpotinfodto.h"
#include "remote/records/participantdto.h"
#include "remote/records/recentwinnerdto.h"

namespace mj {

/// The jackpots with their participants and recent winners.
class JackpotInfoStoreDTO : public Record
{
    Q_OBJECT
    FIELD(mj::RecordList<mj::JackpotInfoDTO>, JackpotInfo)
    FIELD(mj::RecordList<mj::ParticipantDTO>, Participants)
    FIELD(mj::RecordList<mj::RecentWinnerDTO>, RecentWinner)
};

}
