/*
 * Carries one guild member's score, ownership and online state; UserId and Score start at -1, not
 * at 0.
 */
#pragma once

#include "remote/record.h"

namespace mj {

class GuildMemberDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId, -1)
    FIELD(QString, UserName)
    FIELD(int, Score, -1)
    FIELD(bool, IsOwner)
    FIELD(bool, IsOnline)
    FIELD(QDateTime, ScoreLastUpdated)
    FIELD(int, SecondsLeft)
    FIELD(int, SecondsToResetTimer)
    FIELD(int, TodayPlayedSec)
};

}
