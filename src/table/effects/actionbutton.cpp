/*
 * Draws one word of the menu as a plate whose opacity also decides whether it answers: setActive()
 * lights or dims it, and a tap or a pointer over it counts only above an opacity of 0.5.
 */
#include "table/effects/actionbutton.h"

#include "base/tween.h"
#include "settings/vocabulary/events.h"
#include "table/space/repaint.h"

namespace mj {

ActionButton::ActionButton(const QString& type, const QString& label, unsigned color)
    : TexturedText(label.isEmpty() ? "M" : label.toUpper(), color, Ground::Plate)
    , type(type)
{
    visible = false;
    scale = defaultScaleFactor;
    alpha = m_defaultAlpha;
}

void ActionButton::setActive(bool on)
{
    visible = on || !flexible;
    if (std::exchange(m_active, on) != on) alpha = on ? 1 : m_defaultAlpha;
}

void ActionButton::setIsOver(bool on)
{
    // Repeated calls with the same value must not start the tween over.
    if (std::exchange(m_isOver, on) == on) return;
    Tween::to(this, on ? 0.3 : 0.25,
              {{&scale, on ? 0.35 : defaultScaleFactor}, {&position.y, on ? 1.0 : 0.0}},
              {.overwrite = Overwrite::All, .onUpdate = Repaint::request});
}

void ActionButton::tap()
{
    if (isLit()) dispatch(ActionEvent(ActionEvent::ACTION, MENU_CLICK, type));
}

}
