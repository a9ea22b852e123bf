/*
 * Carries rating, belt and rank for one game type, which is the key that UserRatingDTO::getRating
 * searches by.
 */
#pragma once

#include "remote/record.h"

namespace mj {

/// The rating in one game type.
class TypeRatingDTO : public Record
{
    Q_OBJECT
    FIELD(int, Type)
    FIELD(double, Rating)
    FIELD(int, Belt)
    FIELD(int, Rank)

public:
    // With all four arguments left out this is the default constructor, which getRating uses for
    // its empty rating; that one therefore has Type 0, not the type asked for.
    explicit TypeRatingDTO(int type = 0, double rating = 0, int belt = 0, int rank = 0)
        : Type(type)
        , Rating(rating)
        , Belt(belt)
        , Rank(rank)
    {
    }
};

}
