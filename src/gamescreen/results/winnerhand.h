#pragma once

#include "models/game/pointcombination.h"
#include "play/controller/viewfields.h"

namespace mj {

/// The combinations for which the hand in view has scored.
class WinnerHandDetails : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(int, gameTypeId, setGameTypeId)
    /// Each a list of maps: {label, points}.
    HOLDS(QVariantList, combBefore, setCombBefore)
    HOLDS(QVariantList, combAdditional, setCombAdditional)
    HOLDS(QVariantList, combDescriptive, setCombDescriptive)

public:
    using View::View;
    void setCombinations(const QList<PointCombination>& before, const QList<PointCombination>& additional,
                         const QList<PointCombination>& descriptive);

Q_SIGNALS:
    void changed();

private:
    QVariantList rowsOf(const QList<PointCombination>& combinations) const;
};

/// What the hand in view is worth, and what it has brought its player.
class WinnerHandValue : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(int, fun, setFun)
    HOLDS(int, points, setPoints)
    /// With its sign.
    Q_PROPERTY(QString pointsText READ pointsText NOTIFY changed)
    HOLDS(bool, hasFans, setHasFans, true)
    /// Without combinations, as after a draw, the hand has no value to show.
    HOLDS(bool, hasCombinations, setHasCombinations)
    /// Nobody has won the deal.
    HOLDS(bool, isDraw, setIsDraw)

public:
    using View::View;
    void setCombinations(const QList<PointCombination>& before);
    QString pointsText() const;

Q_SIGNALS:
    void changed();
};

}
