/*
 * Moves a piece up or down by a tween of its Y that asks for a repaint at each update.
 */
#include "table/furniture/liftable.h"

#include "base/tween.h"
#include "table/space/repaint.h"

namespace mj {

void Liftable::lift(double height, double duration, QEasingCurve::Type ease, double delay)
{
    Tween::to({&m_tweenOwner, this}, duration, {{&position.y, height}},
              {.ease = ease, .delay = delay, .onUpdate = [] { Repaint::request(); }});
}

}
