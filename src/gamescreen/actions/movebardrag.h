#pragma once

#include "base/scheduler.h"
#include "play/controller/viewfields.h"

#include <QPointF>
#include <QSizeF>

namespace mj {

/// Carries the action bar to another edge after a long press. It takes a skin with a MoveBarDropArea, which
/// tells it of the finger.
class MoveBarDrag : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(bool, isDragging, setIsDragging)

public:
    using View::View;

    /// The bar was pressed.
    Q_INVOKABLE void pressed();
    /// The finger has left the bar too early, or was lifted beside the drop area.
    Q_INVOKABLE void cancel();
    /// It was lifted at that point of the drop area.
    Q_INVOKABLE void released(QPointF at, QSizeF area);

Q_SIGNALS:
    void changed();
    /// "left", "right" or "bottom"; empty for a place that is none of them.
    void dropped(const QString& position);

private:
    Scheduler::Id m_start = 0;
};

}
