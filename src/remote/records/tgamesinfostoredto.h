#pragma once

#include "remote/record.h"
#include "remote/records/tournamentgamedto.h"

namespace mj {

/// The tables of one tournament round.
class TGamesInfoStoreDTO : public Record
{
    Q_OBJECT
    FIELD(int, StartSecLeft)
    FIELD(int, StateId)
    FIELD(mj::RecordList<mj::TournamentGameDTO>, Games)
};

}
