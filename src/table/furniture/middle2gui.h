#pragma once

#include "settings/enum.h"
#include "table/core/repaint.h"
#include "table/core/tableobject.h"

#include <QHash>

namespace mj {

/// The block in the middle of the table: the lid of its opening, with the dice, the winds of the seats and
/// the arrow of the turn.
class Middle2GUI : public TableObject
{
public:
    struct WindLabel {
        QString wind;
        bool isLit = false;
    };

    /// At most one arrow is lit.
    void changeMoveIndicator(const QString& side, bool on = false)
    {
        m_litArrow = on ? side : QString();
        Repaint::request();
    }
    const QString& litArrow() const { return m_litArrow; }

    void changeSideIndicator(const QString& seatSide, const QString& windSide, bool taken = false)
    {
        if (!m_winds.contains(seatSide) || !m_winds.contains(windSide)) return;
        m_winds[seatSide] = {windSide, taken};
        Repaint::request();
    }
    WindLabel windLabel(const QString& seatSide) const { return m_winds.value(seatSide); }

    void rollDices(int, int) {}

private:
    QString m_litArrow;
    QHash<QString, WindLabel> m_winds{{Enum::Side::SOUTH, {Enum::Side::SOUTH}},
                                      {Enum::Side::WEST, {Enum::Side::WEST}},
                                      {Enum::Side::NORTH, {Enum::Side::NORTH}},
                                      {Enum::Side::EAST, {Enum::Side::EAST}}};
};

}
