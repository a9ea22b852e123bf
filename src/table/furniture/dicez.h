#pragma once

#include "table/furniture/meshdata.h"

#include <array>

namespace mj {

/// Two dice that tumble to given values.
class DiceZ : public QObject
{
    Q_OBJECT
public:
    /// As large as the well has room for.
    static constexpr double DICE_SIZE = 20;
    /// How far each lies from the middle.
    static constexpr double RRADIUS = 15;
    /// Four whole turns.
    static constexpr double DICE_ROT = 1440;

    /// A value that no die has turns it back to its first pose.
    void rollDices(int a, int b);
    void stop();

    QList<MeshData> meshes(const Point3D& place) const;

private:
    struct Die {
        Point3D position;
        Rotation::Vector degrees;
    };

    void setDie(Die& die, int value);

    std::array<Die, 2> m_dice{Die{{-RRADIUS, 0, 0}, {0, 45, 0}}, Die{{RRADIUS, 0, 0}, {0, -45, 0}}};
    /// The rotation of both dice together about the vertical axis.
    double m_spin = 0;
};

}
