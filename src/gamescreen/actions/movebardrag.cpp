#include "gamescreen/actions/movebardrag.h"

#include "settings/device/screencore.h"

namespace mj {

namespace {

constexpr double LongPressMs = 640;
/// Of the three docks, along and across their edges.
constexpr double DockLength = 256;
constexpr double DockDepth = 64;

QString dockAt(QPointF at, QSizeF area)
{
    if (at.x() > area.width() - DockLength && at.y() > area.height() - DockDepth) return "bottom";
    if (at.y() >= DockLength) return {};
    return at.x() > area.width() - DockDepth ? "right" : at.x() < DockDepth ? "left" : "";
}

}

void MoveBarDrag::pressed()
{
    cancel();
    // On a square screen the bar can stand at the bottom edge only.
    if (ScreenCore::isSquareScreen()) return;
    m_start = Scheduler::after(this, LongPressMs, [this] { setIsDragging(true); });
}

void MoveBarDrag::cancel()
{
    Scheduler::cancel(std::exchange(m_start, 0));
    setIsDragging(false);
}

void MoveBarDrag::released(QPointF at, QSizeF area)
{
    if (m_isDragging) Q_EMIT dropped(dockAt(at, area));
    cancel();
}

}
