/*
 * Splits the promotion's rate text into its dollar and point parts.
 */
#include "models/shop/userpromotioninfomodel.h"

#include "remote/fieldtype.h"

namespace mj {

UserPromotionInfoModel::UserPromotionInfoModel(std::shared_ptr<UserPromotionInfoDTO> dto)
    : Model(std::move(dto))
{
    if (!m_dto || m_dto->Rate.isEmpty()) return;
    // "5|100" gives 5 dollars for 100 points; "5" alone leaves the points NaN.
    const QStringList parts = m_dto->Rate.split('|');
    m_rateUSD = wire::toReal(parts[0]);
    m_ratePoints = parts.size() > 1 ? wire::toReal(parts[1]) : qQNaN();
}

}
