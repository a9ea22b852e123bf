#pragma once

#include "remote/records/guilddto.h"

namespace mj {

/// Somebody in the room of a table, seated or not.
class GameUserInfoDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, Name)
    FIELD(int, Belt)
    FIELD(int, Gender)
    FIELD(int, StateId)
    FIELD(QString, Side)
    FIELD(bool, IsInGame)
    FIELD(bool, IsOnline)
    FIELD(std::shared_ptr<mj::GuildDTO>, Guild)
    FIELD(double, Rating)
    FIELD(QString, Country)
    FIELD(int, TimeBankSec, -1)
    FIELD(int, Chips)
    FIELD(QString, FacebookUid)
    FIELD(QString, MatchmoveUid)
    FIELD(bool, IsHiddenBot)
};

}
