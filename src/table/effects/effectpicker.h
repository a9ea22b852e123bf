#pragma once

#include "table/effects/effectcanvas.h"

#include <QPointer>

namespace mj {

/// Gives the finger to the words and boards that stand over the tiles. What it takes must not reach a tile: a
/// tap on a tile is a move.
class EffectPicker
{
public:
    static constexpr double FingerPoints = 44;

    /// Where something can be touched, in pixels of the view.
    struct Area {
        Touchable* target;
        /// What is seen of it.
        QRectF seen;
        /// The same, grown to the size of a finger.
        QRectF reach;
    };
    /// The nearest first.
    using Areas = QList<Area>;

    static Areas areasOf(const EffectCanvas& canvas, const std::function<QPointF(const Point3D&)>& project);

    /// Null where there is none.
    static Touchable* targetAt(const Areas& areas, const QPointF& at);

    // True when the finger is taken.

    bool pressed(const Areas& areas, const QPointF& at);
    bool moved(const Areas& areas, const QPointF& at);
    /// A tap when it leaves what it came down on.
    bool released(const Areas& areas, const QPointF& at);
    void cancel();
    /// Null for nothing.
    void hover(Touchable* target);

private:
    QPointer<QObject> m_over;
    QPointer<QObject> m_pressed;
    bool m_isDown = false;
};

}
