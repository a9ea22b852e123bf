#pragma once

#include "models/model.h"
#include "remote/records/userseatdto.h"

namespace mj {

/// A player of a running deal and his seat.
class UserSeatModel : public Model<UserSeatDTO>
{
    Q_OBJECT
    READS(int, Id, Id)
    READS(double, Belt, Belt)
    READS(int, Gender, Gender)
    READS(QString, Name, Name)
    READS(double, Rating, Rating)
    READS(QString, Side, Side)

public:
    using Model::Model;
};

}
