/*
 * Holds the colour sets of the tiles and turns text and points into painter paths. Text is first
 * outlined at a large fixed size, then moved and scaled into the box that the caller names, so the
 * result can be filled at any resolution. The two curve functions work together as well: a path
 * made from points can serve as the spine of a stroke of changing width. Nothing here draws or
 * keeps state beyond constant colours.
 */
#include "ink.h"

#include <QFont>
#include <QPainterPathStroker>

#include <functional>

namespace mj {

const Ink& classicInk()
{
    static const Ink ink{{0xc0, 0x21, 0x1c}, {0x12, 0x74, 0x3a}, {0x1c, 0x3c, 0x8c}, {0x16, 0x1c, 0x36}};
    return ink;
}

const Ink& japaneseInk()
{
    static const Ink ink{{0xb8, 0x1a, 0x22}, {0x0c, 0x66, 0x34}, {0x1a, 0x2c, 0x5e}, {0x17, 0x17, 0x1a}};
    return ink;
}

const Ink& redInk()
{
    static const QColor red{0xd8, 0x1e, 0x1e};
    static const Ink ink{red, red, red, red};
    return ink;
}

// At 1000 pixels an em is 1000 units, which the scaling in ideograph divides by. Hinting is off so
// that the outlines aren't bent to a pixel grid they will never be drawn on.
static QFont outlineFont(const QString& family)
{
    QFont font(family);
    font.setPixelSize(1000);
    font.setWeight(QFont::Bold);
    font.setHintingPreference(QFont::PreferNoHinting);
    return font;
}

QPainterPath ideograph(const QString& sign, const QRectF& box, qreal embolden)
{
    QPainterPath path;
    // The baseline lies 880 below the top of the em square, so the square runs from 0 to 1000
    // before it is scaled.
    path.addText(0, 880, outlineFont("Noto Serif CJK JP"), sign);
    // Strokes that overlap within a sign would turn into holes under the default odd-even rule.
    path.setFillRule(Qt::WindingFill);
    QTransform fit;
    fit.translate(box.x(), box.y());
    fit.scale(box.width() / 1000, box.height() / 1000);
    path = fit.map(path);
    if (embolden > 0) {
        QPainterPathStroker stroker;
        // The sign is already at its final size here, so the width counts in the box's units. The
        // stroke straddles the outline: 4 makes the sign grow by 2 on each side.
        stroker.setWidth(embolden);
        stroker.setJoinStyle(Qt::RoundJoin);
        path = path.united(stroker.createStroke(path));
    }
    return path;
}

static QPainterPath outline(const QString& text)
{
    QPainterPath path;
    path.addText(0, 0, outlineFont("Noto Sans"), text);
    path.setFillRule(Qt::WindingFill);
    return path;
}

static QPainterPath placed(const QPainterPath& path, QPointF corner, qreal xScale, qreal yScale)
{
    const QRectF bounds = path.boundingRect();
    // The steps of a QTransform apply in reverse order: the outline's corner goes to the origin
    // first, then it is scaled, then moved to its place.
    QTransform fit;
    fit.translate(corner.x(), corner.y());
    fit.scale(xScale, yScale);
    fit.translate(-bounds.x(), -bounds.y());
    return fit.map(path);
}

QPainterPath letters(const QString& text, const QRectF& box, Qt::Alignment align)
{
    const QPainterPath path = outline(text);
    const QSizeF size = path.boundingRect().size();
    // The smaller ratio keeps the proportions. An outline of 500 by 700 in a box of 18 by 26 is
    // scaled by 0.036 and leaves 0.8 of the height free, split evenly when centred. The text needs
    // a visible outline, since its size is the divisor.
    const qreal scale = qMin(box.width() / size.width(), box.height() / size.height());
    const QSizeF free = box.size() - size * scale;
    const qreal dx = align & Qt::AlignLeft ? 0 : align & Qt::AlignRight ? free.width() : free.width() / 2;
    const qreal dy = align & Qt::AlignTop ? 0 : align & Qt::AlignBottom ? free.height() : free.height() / 2;
    return placed(path, box.topLeft() + QPointF(dx, dy), scale, scale);
}

QPainterPath index(const QString& sign, const QRectF& box, Qt::Alignment align)
{
    const QPainterPath path = outline(sign);
    const QSizeF size = path.boundingRect().size();
    // The height is always filled and only the width gives way: 600 by 700 in a box of 30 by 70 is
    // scaled by 0.05 across and 0.1 down.
    const qreal yScale = box.height() / size.height(), xScale = qMin(yScale, box.width() / size.width());
    const qreal free = box.width() - size.width() * xScale;
    return placed(path, box.topLeft() + QPointF(align & Qt::AlignHCenter ? free / 2 : 0, 0), xScale, yScale);
}

QPainterPath through(const QList<QPointF>& points, bool closed)
{
    const int n = points.size();
    // Gives neighbours beyond the ends: a closed curve wraps round, an open one repeats its end
    // point. The list must not be empty.
    auto at = [&](int i) { return closed ? points[(i + n) % n] : points[qBound(0, i, n - 1)]; };
    QPainterPath path(points.first());
    // Each control point lies a sixth of the way between the neighbours on either side, so pieces
    // meet without a kink. For (0, 0), (6, 0), (12, 6) the first piece has the controls (1, 0) and
    // (4, -1).
    for (int i = 0; i < (closed ? n : n - 1); ++i)
        path.cubicTo(at(i) + (at(i + 1) - at(i - 1)) / 6, at(i + 1) - (at(i + 2) - at(i)) / 6, at(i + 1));
    return path;
}

QPainterPath tapered(const QPainterPath& spine, const std::function<qreal(qreal)>& width)
{
    constexpr int steps = 48;
    QPolygonF outline;
    QPolygonF back;
    for (int i = 0; i <= steps; ++i) {
        const qreal t = qreal(i) / steps;
        // The direction comes from two points 1% to either side, clamped because a path has no
        // points outside 0 to 1.
        const QPointF a = spine.pointAtPercent(qMax(0.0, t - 0.01));
        const QPointF b = spine.pointAtPercent(qMin(1.0, t + 0.01));
        const QLineF along(a, b);
        // Turns the direction by a right angle and gives it half the width. The lower limit avoids
        // dividing by zero where both points coincide.
        const QPointF side = QPointF(-along.dy(), along.dx()) / qMax(along.length(), 1e-6) * width(t) / 2;
        const QPointF centre = spine.pointAtPercent(t);
        outline << centre + side;
        // Prepending reverses the second side, so that joining it to the first goes once round the
        // stroke instead of crossing over.
        back.prepend(centre - side);
    }
    outline += back;
    QPainterPath path;
    path.addPolygon(outline);
    path.closeSubpath();
    path.setFillRule(Qt::WindingFill);
    return path;
}

}
