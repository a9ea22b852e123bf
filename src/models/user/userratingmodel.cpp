/*
 * Turns the rating records into models and finds the one for a game type.
 */
#include "models/user/userratingmodel.h"

namespace mj {

UserRatingModel::UserRatingModel(std::shared_ptr<UserRatingDTO> dto)
    : Model(std::move(dto))
{
    if (m_dto) m_ratings = modelsOf<TypeRatingModel>(m_dto->Ratings);
}

std::shared_ptr<TypeRatingModel> UserRatingModel::getValueByType(int gameType) const
{
    // If a type came twice, the first one counts.
    for (const auto& rating : m_ratings)
        if (rating->gameType() == gameType) return rating;
    // A fresh record supplies its default values.
    return std::make_shared<TypeRatingModel>(std::make_shared<TypeRatingDTO>());
}

}
