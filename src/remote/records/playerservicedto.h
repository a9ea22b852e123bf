#pragma once

#include "remote/record.h"

namespace mj {

/// A contact of the player service.
class PlayerServiceDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, UserName)
    FIELD(QString, Languages)
    FIELD(QString, PS)
};

}
