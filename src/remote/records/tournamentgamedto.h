#pragma once

#include "remote/record.h"

namespace mj {

/// One table of a tournament round.
class TournamentGameDTO : public Record
{
    Q_OBJECT
    FIELD(int, RoomId)
    FIELD(int, GameId)
    FIELD(QString, GameName)
    FIELD(int, GameStateId)
    FIELD(int, PlayersCount)
    FIELD(bool, IsMyGame)
    FIELD(int, TourId)
};

}
