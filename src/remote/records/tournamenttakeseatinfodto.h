#pragma once

#include "remote/record.h"
#include "remote/records/onlinegamedto.h"
#include "remote/records/tournamentdto.h"

namespace mj {

/// The answer to taking a seat at a tournament table. Official is there only for a round of an official one.
class TournamentTakeSeatInfoDTO : public Record
{
    Q_OBJECT
    FIELD(std::shared_ptr<mj::OnlineGameDTO>, Game)
    FIELD(std::shared_ptr<mj::TournamentDTO>, Tournament)
    FIELD(std::shared_ptr<mj::TournamentDTO>, Official)
};

}
