/*
 * Wraps the two reward-point records of an account in models of their own when the account model
 * is built.
 */
#include "models/user/useraccountmodel.h"

namespace mj {

UserAccountModel::UserAccountModel(std::shared_ptr<UserAccountDTO> dto)
    : Model(std::move(dto))
{
    if (m_dto && m_dto->RewardPts) m_rewardPoints = std::make_shared<RewardPointsModel>(m_dto->RewardPts);
    if (m_dto && m_dto->RewardPtsBonus)
        m_rewardPointsBonus = std::make_shared<RewardPointsBonusModel>(m_dto->RewardPtsBonus);
}

}
