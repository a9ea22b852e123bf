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
    FIELD(RecordList<JackpotInfoDTO>, JackpotInfo)
    FIELD(RecordList<ParticipantDTO>, Participants)
    FIELD(RecordList<RecentWinnerDTO>, RecentWinner)
};

}
