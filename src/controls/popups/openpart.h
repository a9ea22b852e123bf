#pragma once

#include "controls/frame/mapplication.h"

namespace mj {

/// Something that a skin opens over itself, such as a drop-down. It draws nothing, but has its place among
/// the popups: so the back key closes it in its turn, and a new screen does.
///
///     OpenPart { active: list.open; onOpenChanged: if (!isOpen) list.open = false }
class OpenPart : public mj::PopupView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool active READ isOpen WRITE setActive NOTIFY openChanged)
public:
    using PopupView::PopupView;

    void setActive(bool active)
    {
        // A skin may be drawn without an application.
        if (active && MApplication::instance())
            open(MApplication::instance());
        else
            close();
    }
};

}
