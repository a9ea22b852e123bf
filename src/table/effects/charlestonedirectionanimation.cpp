/*
 * Shows four arrows around the table, fades them in, holds them and fades them out. showArrows()
 * picks the first arrow and starts two tweens, one for the opacity and one for the flight, and
 * draw() repeats that arrow at every quarter turn.
 */
#include "table/effects/charlestonedirectionanimation.h"

#include "base/tween.h"
#include "table/effects/particles.h"
#include "table/space/repaint.h"

namespace mj {

static constexpr double ArrowSide = 50;

void CharlestoneDirectionAnimation::showArrows(const QString& direction)
{
    if (direction == "right") m_arrow = {-1, 0, {-60, 0, -120}};
    if (direction == "left") m_arrow = {1, 90, {-60, 0, -120}};
    // Each crosses the table in a lane of its own.
    if (direction == "opposite") m_arrow = {1, 135, {-38, 0, -170}, {0, 0, 340}};
    m_flown = 0;
    // This one comes first because it overwrites every tween of the object, which would include
    // the flight. Fading in, waiting and fading out take 0.3 + 2 + 0.2 = 2.5 seconds, as long as
    // the flight.
    Tween::to(
        this, 0.3, {{&m_effAlpha, 1}},
        {.overwrite = Overwrite::All, .onUpdate = Repaint::request, .onComplete = [this] { effFadeOut(); }});
    Tween::to(this, 2.5, {{&m_flown, 1}}, {.ease = QEasingCurve::InOutSine, .onUpdate = Repaint::request});
}

void CharlestoneDirectionAnimation::effFadeOut()
{
    Tween::to(this, 0.2, {{&m_effAlpha, 0}}, {.delay = 2, .onUpdate = Repaint::request});
}

void CharlestoneDirectionAnimation::hide()
{
    Tween::killAll(this);
    if (std::exchange(m_effAlpha, 0) > 0) Repaint::request();
}

void CharlestoneDirectionAnimation::draw(EffectCanvas& canvas) const
{
    if (m_effAlpha <= 0) return;
    for (const double round : {0, 90, 180, 270}) {
        // The place turns by the quarter alone; the picture has its own turn on top.
        const Rotation turn = Rotation::aboutY(round + m_arrow.turn);
        canvas.spark(Spark::Arrow, position + Rotation::aboutY(round) * (m_arrow.at + m_arrow.way * m_flown),
                     turn * Point3D{m_arrow.mirror * ArrowSide / 2, 0, 0},
                     turn * Point3D{0, 0, ArrowSide / 2}, {Glint::Gold, m_effAlpha});
    }
}

}
