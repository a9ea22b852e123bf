#pragma once

#include <QColor>
#include <QPainter>
#include <QPainterPath>

#include <functional>

namespace mj {

// The colours of one set of tiles.
struct Ink {
    QColor red, green, blue, black;
};

const Ink& classicInk();
const Ink& japaneseInk();
const Ink& redInk(); // everything red: the marked fives

inline const QColor ivory{0xf7, 0xf0, 0xdc};
inline const QColor felt{0x14, 0x4d, 0x3a};
inline const QColor accent{0xe0, 0x9a, 0x3e};

// An ideograph whose em square fills the box, so strokes keep the place that the type designer gave them.
QPainterPath ideograph(const QString& sign, const QRectF& box, qreal embolden = 0);

// Latin letters and digits, fitted into the box by their outline.
QPainterPath letters(const QString& text, const QRectF& box, Qt::Alignment align = Qt::AlignCenter);

// One letter or digit as high as the box, and narrowed where it would be wider.
QPainterPath index(const QString& sign, const QRectF& box, Qt::Alignment align = Qt::AlignLeft);

// A smooth curve through the points.
QPainterPath through(const QList<QPointF>& points, bool closed = false);

// The outline of a stroke along the path that is as wide as `width(0 to 1)` says.
QPainterPath tapered(const QPainterPath& spine, const std::function<qreal(qreal)>& width);

}
