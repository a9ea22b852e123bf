/*
 * Finds the word or board under a pointer and turns presses, moves and releases into hovering and
 * taps. areasOf() projects the sprites that have a target to the screen, and the handlers search
 * those areas. A tap needs press and release on the same target.
 */
#include "table/effects/effectpicker.h"

#include "controls/frame/ui.h"

#include <QPolygonF>

namespace mj {

Touchable* EffectPicker::targetAt(const Areas& areas, const QPointF& at)
{
    // All visible outlines are tried before any widened one, so the margin of one word never takes
    // a finger from its neighbour's plate.
    for (const auto rect : {&Area::seen, &Area::reach})
        for (const Area& area : areas)
            if ((area.*rect).contains(at)) return area.target;
    return nullptr;
}

EffectPicker::Areas EffectPicker::areasOf(const EffectCanvas& canvas,
                                          const std::function<QPointF(const Point3D&)>& project)
{
    const double finger = FingerPoints * Ui::instance().dp();
    Areas areas;
    for (const Sprite& sprite : canvas.sprites()) {
        if (!sprite.target) continue;
        QPolygonF corners;
        for (const double x : {-1, 1})
            for (const double y : {-1, 1})
                corners << project(sprite.centre + sprite.right * x + sprite.up * y);
        const QRectF seen = corners.boundingRect();
        // If a finger measures 40 and the sprite 20 by 20, it gains 10 on either side, 15 above
        // and 5 below. Larger sprites gain nothing.
        const double wider = std::max(finger - seen.width(), 0.0) / 2;
        const double higher = std::max(finger - seen.height(), 0.0);
        // Mostly upward: below lies the player's hand.
        areas.prepend({sprite.target, seen, seen.adjusted(-wider, -higher * 0.75, wider, higher * 0.25)});
    }
    return areas;
}

void EffectPicker::hover(Touchable* target)
{
    auto* before = dynamic_cast<Touchable*>(m_over.data());
    if (before == target) return;
    // Stored before the calls below, so the state is already current while they run.
    m_over = dynamic_cast<QObject*>(target);
    if (before) before->pointerOver(false);
    if (target) target->pointerOver(true);
}

bool EffectPicker::pressed(const Areas& areas, const QPointF& at)
{
    hover(targetAt(areas, at));
    m_pressed = m_over;
    m_isDown = m_pressed;
    return m_isDown;
}

bool EffectPicker::moved(const Areas& areas, const QPointF& at)
{
    hover(targetAt(areas, at));
    return m_isDown || m_over;
}

bool EffectPicker::released(const Areas& areas, const QPointF& at)
{
    const bool wasDown = m_isDown;
    Touchable* target = targetAt(areas, at);
    const bool isTap = target && target == dynamic_cast<Touchable*>(m_pressed.data());
    // Everything is reset before the tap, whose handler may change what is on the table.
    cancel();
    if (isTap) target->tap();
    // Tells whether the press began on a target, even if the release missed it.
    return wasDown;
}

void EffectPicker::cancel()
{
    hover(nullptr);
    m_pressed = nullptr;
    m_isDown = false;
}

}
