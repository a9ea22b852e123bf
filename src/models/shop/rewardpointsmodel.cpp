/*
 * Derives the next crown and the points still missing for it.
 */
#include "models/shop/rewardpointsmodel.h"

#include "models/clampedsum.h"
#include "settings/vocabulary/enum.h"

namespace mj {

RewardPointsModel::RewardPointsModel(std::shared_ptr<RewardPointsDTO> dto)
    : Model(std::move(dto))
{
    if (crown() >= 0 && crown() < Enum::Crown::DIAMAND) m_nextCrown = crown() + 1;
    // With 420 points of 500 needed, 80 are missing; widening to qint64 first keeps the negation
    // from overflowing.
    if (nextCrownPts() > amount()) m_pointsToNextCrown = clampedSum(nextCrownPts(), -qint64(amount()));
}

}
