#pragma once

#include "remote/record.h"

namespace mj {

/// A player registered for an official tournament.
class RegisteredPlayerDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, UserName)
    FIELD(QDateTime, RegDate)
};

}
