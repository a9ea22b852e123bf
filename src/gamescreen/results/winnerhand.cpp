#include "gamescreen/results/winnerhand.h"

#include "settings/texts/res.h"

namespace mj {

void WinnerHandDetails::setCombinations(const QList<PointCombination>& before,
                                        const QList<PointCombination>& additional,
                                        const QList<PointCombination>& descriptive)
{
    setCombBefore(rowsOf(before));
    setCombAdditional(rowsOf(additional));
    setCombDescriptive(rowsOf(descriptive));
}

QVariantList WinnerHandDetails::rowsOf(const QList<PointCombination>& combinations) const
{
    QVariantList rows;
    for (const PointCombination& one : combinations) {
        QString label =
            Res::getValue("Game.Combinations.r" + QString("%1_id%2").arg(m_gameTypeId).arg(one.Id));
        if (label == Res::UNDEF) label = one.Descr + " (" + QString::number(one.Id) + ')';
        rows << QVariantMap{{"label", label}, {"points", one.Pnt}};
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

}
