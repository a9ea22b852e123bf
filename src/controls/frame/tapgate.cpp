#include "controls/frame/tapgate.h"

#include "controls/frame/mapplication.h"

#include <QQuickWindow>

namespace mj {

namespace {

/// Asks the views that the item belongs to: every skin calls its own the host.
template <class Takes>
bool allTake(const QQuickItem* item, Takes takes)
{
    for (; item; item = item->parentItem()) {
        const auto* view = item->property("host").value<View*>();
        if (view && !takes(*view, *item)) return false;
    }
    return true;
}

}

TapGate::TapGate(QQuickItem* parent)
    : QQuickItem(parent)
{
    setFiltersChildMouseEvents(true);
}

bool TapGate::isOpen(QQuickItem* item, const QPointF& at) const
{
    return allTake(item, [&](const View& view, const QQuickItem& skin) {
        // Some skins also listen beside themselves.
        return view.takesTap(at) || !skin.contains(skin.mapFromScene(at));
    });
}

void TapGate::itemChange(ItemChange change, const ItemChangeData& value)
{
    QQuickItem::itemChange(change, value);
    if (change == ItemSceneChange && value.window) value.window->installEventFilter(this);
}

bool TapGate::childMouseEventFilter(QQuickItem* item, QEvent* event)
{
    if (!event->isPointerEvent()) return false;
    auto* pointer = static_cast<QPointerEvent*>(event);
    return (pointer->isBeginEvent() || pointer->isEndEvent()) &&
           !isOpen(item, pointer->point(0).scenePosition());
}

bool TapGate::eventFilter(QObject* /*window*/, QEvent* event)
{
    const bool isPress = event->type() == QEvent::KeyPress;
    if (!window() || (!isPress && event->type() != QEvent::KeyRelease)) return false;
    const auto* key = static_cast<QKeyEvent*>(event);
    // The back key is for what lies on top, and acts when it is let go.
    if (key->key() == Qt::Key_Back || key->key() == Qt::Key_Escape)
        return !isPress && !std::ranges::all_of(MApplication::openPopups(), &View::takesKey);
    const QQuickItem* holder = window()->activeFocusItem();
    if (!isPress || !holder || holder->flags().testFlag(ItemAcceptsInputMethod)) return false;
    // A key that is held was pressed for what was there before.
    return key->isAutoRepeat() ||
           !allTake(holder, [](const View& view, const QQuickItem&) { return view.takesKey(); });
}

}
