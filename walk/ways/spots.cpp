/*
 * Finds the places of a window where a click reaches something that takes it. `collect` walks the
 * item tree and lists the visible rectangles of enabled mouse areas and text inputs, with what is
 * painted later further back in the list. `spotsOf` then tries three points of each rectangle
 * against the entries behind it, and `describe` climbs the parents to name the item. An area
 * covered at all three points yields no spot.
 */
#include "spots.h"

#include <QQuickItem>

namespace {

struct Area {
    const QQuickItem* item;
    QRectF seen;
};

/// From the lowest to the topmost.
void collect(const QQuickItem* item, QRectF clip, QList<Area>& areas)
{
    // An onlooker hears of a touch and hands it on.
    if (!item->isVisible() || !item->isEnabled() || item->objectName() == "onlooker") return;
    // Children inherit the narrowed `clip` only from an item that clips. A container of zero size
    // that doesn't clip is therefore still searched.
    const QRectF seen = item->mapRectToScene({0, 0, item->width(), item->height()}) & clip;
    if (item->clip()) clip = seen;
    if (clip.isEmpty()) return;
    QList<QQuickItem*> children = item->childItems();
    // Stable, because siblings of equal z are painted in their order in `childItems`.
    std::stable_sort(children.begin(), children.end(), [](auto* a, auto* b) { return a->z() < b->z(); });
    const bool takesFingers = item->inherits("QQuickMouseArea") || item->inherits("QQuickTextInput");
    if (takesFingers && item->property("enabled").toBool() && !seen.isEmpty()) areas.append({item, seen});
    for (const QQuickItem* child : children)
        collect(child, clip, areas);
}

Spot describe(const QQuickItem* item)
{
    Spot spot;
    spot.isField = item->inherits("QQuickTextInput");
    for (; item && (spot.view.isEmpty() || spot.name.isEmpty()); item = item->parentItem()) {
        if (spot.name.isEmpty()) spot.name = item->objectName();
        // The indexes run from the item upwards until a name is found: the third child of an
        // unnamed second child of "list" gets "2.1.", and with the view "Lobby" the key
        // "Lobby/list/2.1.".
        if (spot.name.isEmpty() && item->parentItem())
            spot.key += QString::number(item->parentItem()->childItems().indexOf(item)) + '.';
        if (const auto* host = item->property("host").value<QObject*>(); host && spot.view.isEmpty())
            spot.view = QString(host->metaObject()->className()).section(':', -1);
    }
    spot.key = spot.view + '/' + spot.name + '/' + spot.key;
    return spot;
}

}

QList<Spot> spotsOf(const QQuickWindow& window)
{
    const QRectF all(QPointF(), QSizeF(window.size()));
    QList<Area> areas;
    collect(window.contentItem(), all, areas);

    QList<Spot> spots;
    for (auto area = areas.cbegin(); area != areas.cend(); ++area) {
        const QRectF& seen = area->seen;
        for (const QPointF point :
             {seen.center(), seen.topLeft() + QPointF(3, 3), seen.bottomRight() - QPointF(3, 3)}) {
            // Only entries further back can lie on top, hence the start at `area + 1`.
            if (std::any_of(area + 1, areas.cend(),
                            [&](const Area& over) { return over.seen.contains(point); }))
                continue;
            Spot spot = describe(area->item);
            spot.point = point;
            // In a window of 400 by 800 this takes more than 360 in width and more than 640 in
            // height.
            spot.isGround = seen.width() > 0.9 * all.width() && seen.height() > 0.8 * all.height();
            spots.append(spot);
            break;
        }
    }
    return spots;
}
