/*
 * Exposes the balances, membership and counters of an account record for reading, and hands out
 * models for its two reward-point parts. Those models are built in the constructor and have no
 * setter, so new points arrive with a new account model.
 */
#pragma once

#include "models/shop/rewardpointsbonusmodel.h"
#include "models/shop/rewardpointsmodel.h"
#include "remote/records/useraccountdto.h"

namespace mj {

/// The player's balances and membership.
class UserAccountModel : public Model<UserAccountDTO>
{
    Q_OBJECT
    READS(bool, isCash, IsCash)
    READS(double, maw, Maw)
    READS(QDateTime, memEndDate, MemEndDate)
    READS(int, memID, MemId)
    READS(QDateTime, memStartDate, MemStartDate)
    READS(double, moneyAmt, MoneyAmt)
    READS(int, userID, UserId)
    READS(int, coins, Coins)
    READS(int, chips, Chips)
    READS(int, chipsReloadSec, ChipsReloadSec)
    READS(int, chipsReloadCount, ChipsReloadCount)
    READS(int, PlayedGames, PlayedGames)
    READS(int, PlayedGamesWithoutEmail, PlayedGamesWithoutEmail)
    READS(std::shared_ptr<TournamentSeatsDTO>, tournamentSeats, TournamentSeats)

public:
    // Without a record both reward-point models stay null.
    explicit UserAccountModel(std::shared_ptr<UserAccountDTO> dto = nullptr);

    /// Null when the account has none.
    std::shared_ptr<RewardPointsModel> rewardPoints() const { return m_rewardPoints; }
    // Null as well when the record brings no bonus points.
    std::shared_ptr<RewardPointsBonusModel> rewardPointsBonus() const { return m_rewardPointsBonus; }

private:
    std::shared_ptr<RewardPointsModel> m_rewardPoints;
    std::shared_ptr<RewardPointsBonusModel> m_rewardPointsBonus;
};

}
