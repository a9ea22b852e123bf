/*
 * Turns scored combinations into rows of label and points for the details, and into a sum for the
 * value of the hand. The rows are built during the call with the game type held at that moment, so
 * gameTypeId has to be set before the combinations. The two views share no state, and each needs
 * its own call.
 */
#include "gamescreen/results/winnerhand.h"

#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"

namespace mj {

void WinnerHandDetails::setCombinations(const QList<PointCombination>& before,
                                        const QList<PointCombination>& additional,
                                        const QList<PointCombination>& descriptive)
{
    setCombBefore(rowsOf(before));
    // They are points, which the values of the hand above them would seem to add up with.
    QVariantList apart = rowsOf(additional);
    for (QVariant& one : apart) {
        const QVariantMap row = one.toMap();
        const QString points = row["points"].toString();
        // The points move into the label and leave their own column empty. A row without points
        // stays as it is.
        if (!points.isEmpty())
            one =
                QVariantMap{{"label", Res::labelled(row["label"].toString(), points)}, {"points", QString()}};
    }
    setCombAdditional(apart);
    setCombDescriptive(rowsOf(descriptive));
}

QVariantList WinnerHandDetails::rowsOf(const QList<PointCombination>& combinations) const
{
    QVariantList rows;
    for (const PointCombination& one : combinations) {
        QString label;
        // A name for the game type wins over the common one: type 3 with id 12 asks for
        // "Game.Combinations.r3_id12" first and for "Game.Combinations.id12" only if that gives
        // nothing.
        for (const QString& rules : {QString("r%1_").arg(m_gameTypeId), QString()})
            if (label.isEmpty() || label == Res::UNDEF)
                label = Res::getValue("Game.Combinations." + rules + "id" + QString::number(one.Id));
        // With neither name, the combination's own description stands in. 0 points give an empty
        // text, not "0".
        rows << QVariantMap{
            {"label", label == Res::UNDEF ? one.Descr : label},
            {"points", one.Pnt ? FormattersLib::chipsFormatter().format(one.Pnt) : QString()}};
    }
    return rows;
}

void WinnerHandValue::setCombinations(const QList<PointCombination>& before)
{
    int sum = 0;
    for (const PointCombination& one : before)
        sum += one.Pnt;
    setFun(sum);
    setHasCombinations(!before.isEmpty());
}

QString WinnerHandValue::pointsText() const
{
    return (m_points > 0 ? "+" : "") + FormattersLib::chipsFormatter().format(m_points);
}

}
