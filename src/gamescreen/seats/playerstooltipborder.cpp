/*
 * Draws a rounded balloon with an optional pointer, its shadow and a dark fill with a light strip
 * on top. All shapes are laid out in points, and the painter's scale turns them into pixels.
 * borderMetrics() tells the content how much room to leave, and has to be kept in step with the
 * shapes of balloon().
 */
#include "gamescreen/seats/playerstooltipborder.h"

#include <QPainter>
#include <QPainterPath>

namespace mj {

namespace {

constexpr double PointerLength = 8;

// Any style but the three tested gives the form for "tipBelow", with the pointer on top. Without a
// pointer the body keeps its place, so the content does not shift.
QPainterPath balloon(const QString& style, bool isAtSeat, double w, double h)
{
    const double p = PointerLength;
    const double middle = (h - 2) / 2;
    QRectF body(0, p, w, h - p);
    QPolygonF pointer({{7, p}, {12, 0}, {17, p}});
    if (style == "tipLeft") {
        body = {0, 0, w - p, h - 2};
        pointer = QPolygonF({{w - p, middle - 5}, {w, middle}, {w - p, middle + 5}});
    } else if (style == "tipRight") {
        body = {p, 0, w - p, h};
        pointer = QPolygonF({{p, 7}, {0, 13}, {p, 19}});
    } else if (style == "tipAbove") {
        body = {0, 0, w, h - p};
        pointer = QPolygonF({{7, h - p}, {12, h}, {17, h - p}});
    }
    const double radius = style == "tipLeft" ? 8 : 4;
    QPainterPath shape, tip;
    shape.addRoundedRect(body, radius, radius);
    if (isAtSeat) tip.addPolygon(pointer);
    // United into one outline, so that no line runs between the body and its pointer.
    return shape.united(tip);
}

}

PlayersToolTipBorder::PlayersToolTipBorder(QQuickItem* parent)
    : QQuickPaintedItem(parent)
{
    setAntialiasing(true);
    for (const auto changed : {&PlayersToolTipBorder::lookChanged, &PlayersToolTipBorder::pointerChanged})
        connect(this, changed, this, [this] { update(); });
}

QList<double> PlayersToolTipBorder::borderMetrics() const
{
    // The side with the pointer gets the most room: "tipRight" at 2 pixels to a point gives 30, 2,
    // 6, 6.
    return {(m_borderStyle == "tipRight" ? 15 : 3) * m_unit, (m_borderStyle == "tipBelow" ? 10 : 1) * m_unit,
            (m_borderStyle == "tipLeft" ? 15 : 3) * m_unit, (m_borderStyle == "tipAbove" ? 10 : 3) * m_unit};
}

void PlayersToolTipBorder::paint(QPainter* painter)
{
    // The outline and the shadow need room inside the item.
    const double w = width() / m_unit - 1, h = height() / m_unit - 3;
    // An item of 200 by 100 at unit 1 leaves 199 by 97. With the shift by 0.5 the outline, 1 wide,
    // ends at 200 and 98, and the shadow, 2 lower, at 99.5.
    const QPainterPath shape = balloon(m_borderStyle, m_isAtSeat, w, h);
    painter->scale(m_unit, m_unit);
    painter->translate(0.5, 0.5);
    painter->fillPath(shape.translated(0, 2), QColor::fromRgbF(0, 0, 0, 0.4f));

    // What lies beneath must not be read through it.
    QLinearGradient fill(0, 0, 0, h);
    // The two middle stops lie so close that they make an edge: at a height of 97 the light strip
    // ends between 4.6 and 4.9.
    fill.setStops({{0, QColor::fromRgbF(1, 1, 1, 0.6f)},
                   {12 / 255.0, QColor::fromRgbF(1, 1, 1, 0.6f)},
                   {13 / 255.0, QColor::fromRgbF(0.2f, 0.2f, 0.2f, 0.96f)},
                   {1, QColor::fromRgbF(0, 0, 0, 0.96f)}});
    painter->setBrush(fill);
    painter->setPen(QPen(QColor::fromRgbF(0, 0, 0, 0.8f), 1));
    painter->drawPath(shape);
}

}
