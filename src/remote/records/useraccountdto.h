#pragma once

#include "remote/record.h"
#include "remote/records/rewardpointsbonusdto.h"
#include "remote/records/rewardpointsdto.h"
#include "remote/records/tournamentseatsdto.h"

namespace mj {

/// Balances, membership and counters of a user.
class UserAccountDTO : public Record
{
    Q_OBJECT
    FIELD(bool, IsCash)
    FIELD(double, Maw, qQNaN())
    FIELD(QDateTime, MemEndDate)
    FIELD(int, MemId)
    FIELD(QDateTime, MemStartDate)
    FIELD(double, MoneyAmt, qQNaN())
    FIELD(int, UserId)
    FIELD(int, Coins)
    FIELD(int, Chips)
    FIELD(int, ChipsReloadSec)
    FIELD(int, ChipsReloadCount)
    FIELD(int, PlayedGames)
    FIELD(int, PlayedGamesWithoutEmail)
    FIELD(std::shared_ptr<mj::RewardPointsDTO>, RewardPts)
    FIELD(std::shared_ptr<mj::RewardPointsBonusDTO>, RewardPtsBonus)
    FIELD(std::shared_ptr<mj::TournamentSeatsDTO>, TournamentSeats)
};

}
