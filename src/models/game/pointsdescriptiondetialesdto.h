/*
 * Holds a deal's points for one player, split into three lists of combinations, the four sides'
 * amounts and the totals; the sums over a list are computed on each call.
 */
#pragma once

#include "models/clampedsum.h"
#include "models/game/pointcombination.h"

namespace mj {

/// How the points of a player in a deal came about.
class PointsDescriptionDetialesDTO : public Observable
{
    Q_OBJECT
    FIELD(int, BfrTblTotal)
    FIELD(int, ToEast)
    FIELD(int, ToSouth)
    FIELD(int, ToWest)
    FIELD(int, ToNorth)
    /// What the player gets.
    FIELD(int, Total)
    FIELD(QList<mj::PointCombination>, BfrTblCmns)
    FIELD(QList<mj::PointCombination>, Additional)
    FIELD(QList<mj::PointCombination>, Descriptive)

public:
    int beforeFans() const { return sum(BfrTblCmns); }
    int wrongMahjongPointsFromAdditional() const { return sum(Additional); }

private:
    // Uses clampedSum because the values come from outside, and a plain int addition that
    // overflows is undefined.
    static int sum(const QList<PointCombination>& combinations)
    {
        int points = 0;
        for (const PointCombination& combination : combinations)
            points = clampedSum(points, combination.Pnt);
        return points;
    }
};

}
