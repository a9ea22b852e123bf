#pragma once

#include "remote/record.h"

namespace mj {

/// How many items of a kind the player owns.
class GameItemUserDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id)
    FIELD(QString, Name)
    FIELD(int, Count)
};

}
