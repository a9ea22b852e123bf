#pragma once

#include "remote/record.h"

namespace mj {

/// The guild of a player; a positive id names one.
class GuildDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(QString, Name)
};

}
