#pragma once

#include "settings/vocabulary/enum.h"
#include "table/furniture/dicez.h"
#include "table/furniture/liftable.h"

#include <QHash>

namespace mj {

/// The block in the middle of the table: the lid of its opening, with the dice in a well, the winds of the
/// seats and the arrow of the turn.
class Middle2GUI : public Liftable
{
public:
    struct WindLabel {
        QString wind;
        bool isLit = false;
        /// The seat from which the block's picture reads upright.
        QString reader = Enum::Side::WEST;
    };

    Middle2GUI();

    /// At most one arrow is lit; none for what is no side.
    void changeMoveIndicator(const QString& side, bool on = false);

    void changeSideIndicator(const QString& seatSide, const QString& windSide, bool taken = false);

    void rollDices(int a, int b) { m_dice.rollDices(a, b); }
    void stopDices() { m_dice.stop(); }

    /// The block and its dice.
    QList<MeshData> meshes() const;

private:
    void changed();
    Shape build() const;

    DiceZ m_dice;
    QString m_litArrow;
    QHash<QString, WindLabel> m_winds;
    /// A cache: null after a change, rebuilt when it is next needed.
    mutable Shape m_shape;
};

}
