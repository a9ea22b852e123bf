#pragma once

#include "remote/record.h"

namespace mj {

/// A player of a running deal and his seat.
class UserSeatDTO : public Record
{
    Q_OBJECT
    FIELD(double, Belt)
    FIELD(int, Gender)
    FIELD(int, Id)
    FIELD(QString, Name, "")
    FIELD(double, Rating)
    FIELD(QString, Side, "")
};

}
