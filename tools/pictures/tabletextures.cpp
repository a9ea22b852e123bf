/*
 * Paints the pictures for the table's centre, its rim and wall, and the dice. In centreBlock the
 * cell helper turns fractions of the picture into pixels, enters the name in a RegionList and
 * returns the rectangle to paint, so the picture and its description come from the same numbers.
 * The board draws its grain and specks from a seeded generator. The shine of the dice is derived
 * from their faces, which keeps the spots of both pictures in the same places.
 */
#include "tabletextures.h"

#include "badges.h"
#include "regionlist.h"

#include <QLinearGradient>
#include <QRadialGradient>
#include <QRandomGenerator>

namespace mj {

static constexpr int side = 1024;
static const QColor lacquer{0x40, 0x20, 0x16}, plate{0x1c, 0x0f, 0x0b}, dim{0x8c, 0x6a, 0x55},
    lit{0xff, 0xc4, 0x5c}, brass{0xd2, 0xa8, 0x58};

// A taken seat has an ivory label, as easy to read as a tile; the dealer's is written in red.
static void paintLabel(QPainter& painter, const QRectF& cell, int wind, bool isLit)
{
    // Both strings follow the order east, south, west, north, and `wind` is the position in them
    // from 0 to 3.
    static const QString signs = "東南西北", initials = "ESWN";
    painter.setPen(Qt::NoPen);
    painter.setBrush(isLit ? ivory : lacquer.darker(125));
    painter.drawRoundedRect(cell.adjusted(1, 1, -1, -1), 16, 16);
    const QColor colour = !isLit ? dim : wind == 0 ? classicInk().red : classicInk().black;
    const qreal w = cell.width(), h = cell.height();
    // The sign takes a square at the left and the letter the rest. In a cell of 204.8 by 95.2
    // pixels the sign ends near 104 and the letter starts near 115.
    painter.fillPath(
        ideograph(signs.mid(wind, 1), {cell.x() + w * 0.07, cell.y() + h * 0.03, h * 0.94, h * 0.94}, 3),
        colour);
    painter.fillPath(index(initials.mid(wind, 1),
                           {cell.x() + w * 0.56, cell.y() + h * 0.15, w * 0.37, h * 0.7}, Qt::AlignHCenter),
                     colour);
}

// Rosewood in a bevelled frame, with brass around the edge and the well. 160 table units a side.
static void paintTop(QPainter& painter, const QRectF& cell)
{
    painter.save();
    painter.translate(cell.center());
    painter.scale(cell.width() / 160, cell.height() / 160);
    const QColor wood{0x86, 0x50, 0x2c};
    // Far, right, near, left: the lamp is on the near side.
    for (int light : {80, 100, 128, 100}) {
        painter.setPen(Qt::NoPen);
        painter.setBrush(wood.lighter(light));
        // One side of the frame, mitred at the corners. It starts 2 units outside the cell, so the
        // cell's edge lies within the wood.
        painter.drawPolygon(QPolygonF{{-82, -82}, {82, -82}, {75.5, -75.5}, {-75.5, -75.5}});
        painter.setPen(QPen(brass.darker(125), 1));
        painter.setBrush(Qt::NoBrush);
        painter.drawPolyline(QPolygonF{{-56, -69}, {-69, -69}, {-69, -56}});
        painter.setBrush(brass.darker(125));
        painter.drawPolygon(QPolygonF{{-52, -57}, {-47, -52}, {-52, -47}, {-57, -52}});
        // The turns add up: each pass draws the same side a quarter further clockwise, and four
        // bring the painter back to where it began.
        painter.rotate(90);
    }
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(brass, 1.3));
    // The brass line covers 74.35 to 75.65 and so hides the inner edge of the wood at 75.5.
    painter.drawRect(QRectF(-75, -75, 150, 150));
    painter.setPen(QPen(brass, 1.6));
    painter.drawEllipse(QPointF(), 31.6, 31.6);
    painter.restore();
}

static void paintArrow(QPainter& painter, const QRectF& cell, bool isLit)
{
    painter.setPen(Qt::NoPen);
    painter.setBrush(isLit ? lit : lacquer.darker(140));
    painter.drawRoundedRect(cell.adjusted(1, 1, -1, -1), 7, 7);
    if (!isLit) return;
    // The middle points outwards, to the player whose turn it is.
    const QPointF c = cell.center();
    painter.setBrush(QColor(0xff, 0xf0, 0xc8));
    painter.drawPolygon(
        QPolygonF{{c.x() - 22, cell.top() + 2}, {c.x() + 22, cell.top() + 2}, {c.x(), cell.bottom()}});
}

QImage centreBlock(QByteArray& regions)
{
    QImage image(side, side, QImage::Format_ARGB32);
    image.fill(lacquer);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    RegionList list("middle.png");
    // Entering a cell and painting it are separate: whatever is painted beyond the returned
    // rectangle is not part of the region. Positions may be fractions of a pixel, as 0.02 gives
    // 20.48.
    auto cell = [&](const QString& name, qreal u, qreal v, qreal width, qreal height) {
        const QRectF area(u * side, v * side, width * side, height * side);
        list.add(name, area);
        return area;
    };

    // This name hides the function letters inside this function, which is why the digits below
    // call mj::letters.
    static const QString letters = "eswn";
    for (int wind = 0; wind < 4; ++wind) {
        // Rows are 0.115 apart and 0.093 high, so the north label ends at 0.978, still within the
        // picture. The unlit and lit labels of a wind share a row.
        const qreal v = 0.54 + wind * 0.115;
        const QString name = "wind_" + letters.mid(wind, 1);
        paintLabel(painter, cell(name, 0.02, v, 0.2, 0.093), wind, false);
        paintLabel(painter, cell(name + "_lit", 0.25, v, 0.2, 0.093), wind, true);
    }
    paintArrow(painter, cell("arrow", 0.56, 0.54, 0.26, 0.016), false);
    paintArrow(painter, cell("arrow_lit", 0.56, 0.6, 0.26, 0.016), true);

    for (int digit = 0; digit < 10; ++digit) {
        const QRectF area = cell("digit_" + QString::number(digit), 0.93, 0.02 + digit * 0.09, 0.05, 0.07);
        // The plate reaches 10 pixels past the cell so that smoothing at its edge finds the same
        // colour. Digits are 0.02 or 20.48 pixels apart, so neighbouring plates just fail to meet.
        painter.fillRect(area.adjusted(-10, -10, 10, 10), plate);
        painter.fillPath(mj::letters(QString::number(digit), area.adjusted(3, 4, -3, -4)), lit);
    }

    // The block's own surface, the counter's disc and the ready bar.
    paintTop(painter, cell("top", 0.02, 0.02, 0.48, 0.48));
    const QRectF disc = cell("disc", 0.56, 0.02, 0.3, 0.3);
    painter.setPen(Qt::NoPen);
    painter.setBrush(plate);
    painter.drawRect(disc.adjusted(-4, -4, 4, 4));
    painter.setPen(QPen(brass, 8));
    // The pen is 8 wide and its line lies 3 inside the cell, so the brass runs from 1 pixel
    // outside to 7 inside.
    painter.drawEllipse(disc.adjusted(3, 3, -3, -3));
    const QRectF well = cell("well", 0.56, 0.38, 0.2, 0.1);
    painter.fillRect(well.adjusted(-4, -4, 4, 4), felt.lighter(115));
    const QRectF rack = cell("rack", 0.79, 0.38, 0.11, 0.1);
    // Beyond its two ends the gradient keeps the end colours, which also fills the margin of 4
    // pixels above and below.
    QLinearGradient wood(rack.topLeft(), rack.bottomLeft());
    wood.setStops({{0, QColor(0x8a, 0x52, 0x2c)}, {1, QColor(0x68, 0x3a, 0x1e)}});
    painter.fillRect(rack.adjusted(-4, -4, 4, 4), wood);
    const QRectF bar = cell("bar", 0.47, 0.94, 0.51, 0.035);
    painter.fillRect(bar.adjusted(-4, -4, 4, 4), QColor(0xfb, 0xf6, 0xe8));
    painter.setPen(Qt::NoPen);
    painter.setBrush(classicInk().red);
    painter.drawEllipse(bar.center(), 11, 11);
    painter.end();
    // Taking the text closes the XML document, so it has to follow the last cell.
    regions = list.text();
    return image;
}

QImage board()
{
    QImage image(side, side, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    // The two areas cover all 1024 rows, 768 of wood and 256 of wall, so the image needs no fill
    // beforehand.
    const QRectF wood(0, 0, side, side * 0.75), wall(0, side * 0.75, side, side * 0.25);
    QLinearGradient fill(wood.topLeft(), wood.bottomLeft());
    fill.setColorAt(0, QColor(0x6e, 0x40, 0x24));
    fill.setColorAt(0.5, QColor(0x82, 0x4e, 0x2c));
    fill.setColorAt(1, QColor(0x5c, 0x34, 0x1c));
    painter.fillRect(wood, fill);
    // A fixed seed repeats the same sequence on every run. An extra draw anywhere shifts all the
    // grain and specks after it.
    QRandomGenerator random(11);
    painter.save();
    // Lines near the lower edge would otherwise run into the wall. The restore must come before
    // the wall is filled, or the clip would hide it.
    painter.setClipRect(wood);
    for (int i = 0; i < 260; ++i) {
        const qreal y = random.generateDouble() * wood.height(), bend = (random.generateDouble() - 0.5) * 30;
        QPainterPath line(QPointF(0, y));
        // Both ends lie at the same height and have the same slope, bend over 0.3 of the side, so
        // the grain joins smoothly where the wood repeats.
        line.cubicTo(side * 0.3, y + bend, side * 0.7, y - bend, side, y);
        // One value in four is zero and gives a light line; the others give dark ones with an
        // alpha from 20 to 69.
        const int dark = random.bounded(4);
        painter.strokePath(line, QPen(dark ? QColor(0x2c, 0x14, 0x08, 20 + random.bounded(50))
                                           : QColor(0xc8, 0x8a, 0x54, 30),
                                      0.8 + random.generateDouble() * 2));
    }
    painter.restore();
    painter.fillRect(wall, QColor(0x0f, 0x40, 0x2f));
    // Light and dark specks take turns, and each is a stroke of at most 2 pixels either way.
    for (int i = 0; i < 16000; ++i) {
        const QPointF at(random.bounded(side), wall.top() + random.bounded(int(wall.height())));
        painter.setPen(i % 2 ? QColor(255, 255, 255, 9) : QColor(0, 0, 0, 22));
        painter.drawLine(at, at + QPointF(random.bounded(5) - 2, random.bounded(5) - 2));
    }
    return image;
}

QImage diceFaces()
{
    QImage image(384, 256, QImage::Format_RGB32);
    image.fill(QColor(0xfd, 0xf8, 0xea));
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    for (int i = 0; i < 6; ++i) {
        // Without the reset, the shift and scale of the faces before would add up. Face 5, with i
        // = 4, starts at 128, 128.
        painter.resetTransform();
        painter.translate(i % 3 * 128, i / 3 * 128);
        // Gives each face a square of 100 units on its 128 pixels.
        painter.scale(1.28, 1.28);
        // A darker edge keeps the sides apart.
        painter.setPen(QPen(QColor(0xb8, 0xa6, 0x80), 7));
        painter.setBrush(Qt::NoBrush);
        painter.drawRoundedRect(QRectF(1, 1, 98, 98), 10, 10);
        paintSpots(painter, i + 1);
    }
    return image;
}

QImage diceShine()
{
    // Reduces the faces to two greys: whatever is brighter than 160 becomes 220, the rest 60.
    // Smoothed pixels at the rim of a spot fall to one side or the other.
    QImage image = diceFaces().convertToFormat(QImage::Format_Grayscale8);
    for (int y = 0; y < image.height(); ++y) {
        uchar* line = image.scanLine(y);
        for (int x = 0; x < image.width(); ++x)
            line[x] = line[x] > 160 ? 220 : 60;
    }
    return image;
}

}
