/*
 * Paints a corner button as a filled outline with two straight sides and one curved one.
 */
#include "gamescreen/actions/cornertab.h"

#include "settings/device/dm.h"

#include <QPainter>
#include <QPainterPath>

namespace mj {

CornerTab::CornerTab(QQuickItem* parent)
    : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    connect(this, &CornerTab::lookChanged, this, [this] { update(); });
}

void CornerTab::paint(QPainter* painter)
{
    // Only the width counts, so the shape fits a square item.
    const double s = width();
    QPainterPath outline;
    const auto tab = [&](QPointF corner, QPointF from, QPointF to) {
        outline.moveTo(corner);
        outline.lineTo(from);
        // The curve is pulled towards the opposite corner: at TOP_LEFT with a width of 40 it runs
        // from (40, 0) to (0, 40), drawn towards (40, 40).
        outline.cubicTo(from, QPointF(s, s) - corner, to);
        outline.closeSubpath();
    };
    if (m_position == DM::Position::TOP_LEFT) tab({0, 0}, {s, 0}, {0, s});
    if (m_position == DM::Position::TOP_RIGHT) tab({s, 0}, {s, s}, {0, 0});
    if (m_position == DM::Position::BOTTOM_LEFT) tab({0, s}, {0, 0}, {s, s});
    if (m_position == DM::Position::BOTTOM_RIGHT) tab({s, s}, {0, s}, {s, 0});
    painter->fillPath(outline, m_color);
}

}
