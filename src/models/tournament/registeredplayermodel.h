#pragma once

#include "models/model.h"
#include "remote/records/registeredplayerdto.h"

namespace mj {

/// A player registered for an official tournament.
class RegisteredPlayerModel : public Model<RegisteredPlayerDTO>
{
    Q_OBJECT
    READS(int, UserId, UserId)
    READS(QString, UserName, UserName)
    READS(QDateTime, RegDate, RegDate)
    HOLDS(bool, IsWaiting, setIsWaiting)

public:
    using Model::Model;
};

}
