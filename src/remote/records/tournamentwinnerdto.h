#pragma once

#include "remote/record.h"

namespace mj {

/// A result line of a tournament.
class TournamentWinnerDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, UserName)
    FIELD(bool, IsWinner)
    FIELD(int, Points)
};

}
