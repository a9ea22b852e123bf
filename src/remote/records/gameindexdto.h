#pragma once

#include "remote/record.h"

namespace mj {

/// The ids of a new table.
class GameIndexDTO : public Record
{
    Q_OBJECT
    FIELD(int, RoomId)
    FIELD(int, GameId)
};

}
