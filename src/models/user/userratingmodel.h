#pragma once

#include "models/user/typeratingmodel.h"
#include "remote/records/userratingdto.h"

namespace mj {

/// A player's ratings, one for each game type that he has played.
class UserRatingModel : public Model<UserRatingDTO>
{
    Q_OBJECT
    READS(int, userID, UserId)

public:
    explicit UserRatingModel(std::shared_ptr<UserRatingDTO> dto = nullptr);

    const QList<std::shared_ptr<TypeRatingModel>>& ratings() const { return m_ratings; }
    /// Never null: a game type without a rating has an empty one.
    std::shared_ptr<TypeRatingModel> getValueByType(int gameType) const;

private:
    QList<std::shared_ptr<TypeRatingModel>> m_ratings;
};

}
