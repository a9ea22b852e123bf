#pragma once

#include "base/mathutil.h"
#include "models/game/pointcombination.h"

namespace mj {

/// A player's line of the results panel.
class PlayerGameResultsLVO
{
    Q_GADGET
    VALUE(int, id)
    VALUE(QString, name)
    /// The side of the screen where the line stands.
    VALUE(QString, location)
    /// The game's total and what this deal brought, in whole points.
    Q_PROPERTY(double points READ points WRITE setPoints)
    Q_PROPERTY(double getPoints READ getPoints WRITE setGetPoints)
    Q_PROPERTY(double rating READ rating WRITE setRating)
    VALUE(double, winnings)
    VALUE(double, rakePercent)
    VALUE(bool, isDealWinner)
    VALUE(bool, isGameWinner)
    VALUE(int, dealPlace, -1)
    VALUE(int, gamePlace, -1)
    /// One of Enum::CurrencyTypes.
    VALUE(int, winCurrency)
    VALUE(QList<PointCombination>, combBefore)
    VALUE(QList<PointCombination>, combAdditional)
    VALUE(QList<PointCombination>, combDescriptive)

public:
    double points() const { return m_points; }
    void setPoints(double points) { m_points = toInt(points); }
    double getPoints() const { return m_getPoints; }
    void setGetPoints(double points) { m_getPoints = toInt(points); }
    double rating() const { return m_rating; }
    /// NaN is stored as 0.
    void setRating(double rating) { m_rating = std::isnan(rating) ? 0 : rating; }

    bool operator==(const PlayerGameResultsLVO&) const = default;

private:
    int m_points = 0;
    int m_getPoints = 0;
    double m_rating = 0;
};

}
