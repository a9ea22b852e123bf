/*
 * Adds the bonus to the base amount in dollars and in coins, then values the coin total in
 * dollars.
 */
#include "models/shop/rewardpointsbonusmodel.h"

#include "settings/vocabulary/enum.h"

namespace mj {

RewardPointsBonusModel::RewardPointsBonusModel(std::shared_ptr<RewardPointsBonusDTO> dto)
    : Model(std::move(dto))
{
    if (!m_dto) return;
    m_totalAmtUSD = m_dto->UsdAmt + m_dto->UsdBonusAmt;
    // Unsigned addition wraps on overflow, where a signed one would be undefined.
    m_totalAmtCoins = int(uint(m_dto->CoinAmt) + uint(m_dto->CoinBonusAmt));
    m_totalCoinsInUSD = m_totalAmtCoins * Enum::ExchangeRate::COIN_TO_USD;
}

}
