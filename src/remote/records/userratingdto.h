#pragma once

#include "remote/record.h"
#include "remote/records/typeratingdto.h"

namespace mj {

/// A user's ratings, one for each game type played.
class UserRatingDTO : public Record
{
    Q_OBJECT
    FIELD(int, UserId)
    FIELD(mj::RecordList<mj::TypeRatingDTO>, Ratings)

public:
    /// Never null: a game type without a rating has an empty one.
    std::shared_ptr<TypeRatingDTO> getRating(int type) const
    {
        for (const auto& rating : Ratings)
            if (rating && rating->Type == type) return rating;
        return std::make_shared<TypeRatingDTO>();
    }
};

}
