#pragma once

#include "models/model.h"
#include "remote/records/typeratingdto.h"

namespace mj {

/// The rating in one game type.
class TypeRatingModel : public Model<TypeRatingDTO>
{
    Q_OBJECT
    READS(int, gameType, Type)
    READS(double, rating, Rating)
    READS(int, belt, Belt)
    READS(int, rank, Rank)

public:
    using Model::Model;
};

}
