#pragma once

#include "remote/record.h"
#include "remote/records/guilddto.h"

namespace mj {

/// A player online. State is "code#room#game#table name".
class OnlineUserDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId, -1)
    FIELD(QString, UserName)
    FIELD(double, UserRating)
    FIELD(int, UserBelt, -1)
    FIELD(int, DefRatingId, -1)
    FIELD(bool, IsCash)
    FIELD(QString, Country)
    FIELD(QString, State)
    FIELD(QString, Membership)
    FIELD(QString, PS)
    FIELD(std::shared_ptr<mj::GuildDTO>, Guild)
    FIELD(QString, Mood)
};

}
