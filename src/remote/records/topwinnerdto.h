/*
 * Carries one win for a list of top winners: the player, his guild, the game, the money and the
 * date.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/guilddto.h"

namespace mj {

class TopWinnerDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(QString, UserName)
    FIELD(QString, GameName)
    FIELD(double, WonMoney)
    FIELD(QDateTime, WonDate)
    FIELD(std::shared_ptr<mj::GuildDTO>, Guild)
};

}
