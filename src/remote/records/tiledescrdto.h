#pragma once

#include "remote/record.h"

namespace mj {

/// Where one tile of a running deal lies.
class TileDescrDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(int, TileId)
    FIELD(QString, State)
    FIELD(int, Group)
};

}
