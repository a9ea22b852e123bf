#pragma once

#include "table/effects/effectcanvas.h"
#include "table/space/tableobject.h"

#include <QObject>

namespace mj {

/// Four arrows that tell for a moment where the tiles of a Charleston go.
class CharlestoneDirectionAnimation : public QObject, public TableObject
{
public:
    /// "right", "left" or "opposite"; any other leaves the arrows where they were.
    void showArrows(const QString& direction);
    void hide();
    double effAlpha() const { return m_effAlpha; }
    void draw(EffectCanvas& canvas) const;

private:
    /// The first arrow; each of the others lies a quarter turn further round the table.
    struct Arrow {
        double mirror = 1;
        double turn = 0;
        Point3D at;
        /// How far it flies meanwhile.
        Point3D way = {};
    };

    void effFadeOut();

    Arrow m_arrow;
    double m_effAlpha = 0;
    double m_flown = 0;
};

}
