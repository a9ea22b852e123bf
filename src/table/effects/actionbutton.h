#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"
#include "table/effects/texturedtext.h"
#include "table/space/tableobject.h"

namespace mj {

/// One word of the action menu. Tapped while it is lit, it raises the action MENU_CLICK with its move.
class ActionButton final : public EventDispatcher, public TexturedText, public TableObject, public Touchable
{
public:
    static constexpr Name MENU_CLICK{u"actionMenuClick"};
    static constexpr double defaultScaleFactor = 0.3;
    /// A word whose move can't be made is hidden; else it is dimmed.
    static inline bool flexible = false;

    ActionButton(const QString& type, const QString& label, unsigned color = 0);

    /// Its move.
    const QString type;
    bool active() const { return m_active; }
    void setActive(bool on);
    /// It swells and lifts.
    bool isOver() const { return m_isOver; }
    void setIsOver(bool on);

    void pointerOver(bool over) override { setIsOver(over && isLit()); }
    void tap() override;

private:
    bool isLit() const { return alpha > 0.5; }

    const double m_defaultAlpha = flexible ? 0 : 0.2;
    bool m_active = false;
    bool m_isOver = false;
};

}
