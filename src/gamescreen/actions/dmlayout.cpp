/*
 * Computes the size of a line of items and the place of each while it slides out. The caller
 * passes the measured size back to arrange as the group.
 */
#include "gamescreen/actions/dmlayout.h"

namespace mj {

QSizeF DMLayout::measure(const QList<QSizeF>& items) const
{
    // Three items of 40 by 40 with a gap of 10 take 3 * 40 + 2 * 10 = 140 along the line and 40
    // across.
    double along = items.isEmpty() ? 0 : double(items.size() - 1) * gap;
    double across = 0;
    for (const QSizeF& item : items) {
        along += isVertical() ? item.height() : item.width();
        across = std::max(across, isVertical() ? item.width() : item.height());
    }
    return isVertical() ? QSizeF(across, along) : QSizeF(along, across);
}

QList<QPointF> DMLayout::arrange(const QList<QSizeF>& items, const QSizeF& group) const
{
    QList<QPointF> places(items.size());
    double offset = 0;
    // For those three going LEFT, the x values from last to first are 100, 50 and 0 at step 1, and
    // 140 for all at step 0.
    for (qsizetype i = items.size() - 1; i >= 0; --i) {
        const double end = offset + (isVertical() ? items[i].height() : items[i].width());
        if (direction == DM::Direction::UP)
            places[i] = {0, group.height() - end * step};
        else if (direction == DM::Direction::DOWN)
            places[i] = {group.width() - items[i].width(), offset * step};
        else if (direction == DM::Direction::LEFT)
            places[i] = {group.width() - end * step, 0};
        else
            places[i] = {offset * step, 0};
        offset = end + gap;
    }
    return places;
}

QVariantList DMLayout::places() const
{
    const QList<QPointF> points = arrange(items(), size());
    return {points.begin(), points.end()};
}

}
