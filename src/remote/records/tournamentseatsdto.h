#pragma once

#include "remote/record.h"

namespace mj {

/// Free seats that the player holds, by tournament series.
class TournamentSeatsDTO : public Record
{
    Q_OBJECT
    FIELD(int, Satellite)
    FIELD(int, Qualifier)
    FIELD(int, Vortiq)
};

}
