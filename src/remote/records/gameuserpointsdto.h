#pragma once

#include "remote/record.h"

namespace mj {

/// What one player has in a game so far.
class GameUserPointsDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, UserName)
    FIELD(int, Points)
    FIELD(double, Rating)
    FIELD(bool, IsWinner)
    FIELD(int, Place)
};

}
