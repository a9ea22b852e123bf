#include "tabletextures.h"

#include "badges.h"
#include "regionlist.h"

#include <QLinearGradient>
#include <QRadialGradient>
#include <QRandomGenerator>

namespace mj {

static constexpr int side = 1024;
static const QColor lacquer{0x15, 0x2c, 0x26}, plate{0x0d, 0x1d, 0x19}, dim{0x5e, 0x7a, 0x6e},
    lit{0xff, 0xb8, 0x4a};

// Switching a mark adds a fixed step to its v, so unlit and lit cells stand exactly that far apart.
static constexpr qreal litWind = 0.8, litEast = 0.9, litArrow = 0.1, digitPitch = 0.078125;

static void paintLabel(QPainter& painter, const QRectF& cell, int wind, bool isLit)
{
    static const QString signs = "東南西北", initials = "ESWN";
    painter.fillRect(cell.adjusted(-4, -4, 4, 4), lacquer);
    painter.setPen(QPen(isLit ? accent : QColor(0x2c, 0x4a, 0x40), 1.6));
    painter.setBrush(isLit ? QColor(0x3a, 0x22, 0x08) : plate);
    painter.drawRoundedRect(cell.adjusted(1.5, 1.5, -1.5, -1.5), 9, 9);
    const QColor colour = isLit ? lit : dim;
    const qreal w = cell.width(), h = cell.height();
    painter.fillPath(
        ideograph(signs.mid(wind, 1), {cell.x() + w * 0.07, cell.y() + h * 0.12, w * 0.58, h * 0.76}, 1),
        colour);
    painter.fillPath(
        letters(initials.mid(wind, 1), {cell.x() + w * 0.66, cell.y() + h * 0.3, w * 0.24, h * 0.4}), colour);
}

static void paintArrow(QPainter& painter, const QRectF& cell, bool isLit)
{
    painter.fillRect(cell.adjusted(-3, -3, 3, 3), lacquer);
    painter.setPen(Qt::NoPen);
    painter.setBrush(isLit ? lit : QColor(0x2a, 0x48, 0x3d));
    painter.drawRoundedRect(cell.adjusted(2, 3, -2, -3), 4, 4);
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
    auto cell = [&](const QString& name, qreal u, qreal v, qreal width, qreal height) {
        const QRectF area(u * side, v * side, width * side, height * side);
        list.add(name, area);
        return area;
    };

    static const QString letters = "eswn";
    for (int wind = 0; wind < 4; ++wind) {
        const qreal u = 0.02 + wind * 0.065, v = 0.03;
        const QString name = "wind_" + letters.mid(wind, 1);
        paintLabel(painter, cell(name, u, v, 0.05, 0.05), wind, false);
        paintLabel(painter, cell(name + "_lit", u, v + (wind == 0 ? litEast : litWind), 0.05, 0.05), wind,
                   true);
    }
    paintArrow(painter, cell("arrow", 0.02, 0.2, 0.26, 0.014), false);
    paintArrow(painter, cell("arrow_lit", 0.02, 0.2 + litArrow, 0.26, 0.014), true);

    for (int digit = 0; digit < 10; ++digit) {
        const QRectF area =
            cell("digit_" + QString::number(digit), 0.93, 0.01 + digit * digitPitch, 0.05, 0.07);
        painter.fillRect(area.adjusted(-4, -4, 4, 4), plate);
        painter.fillPath(mj::letters(QString::number(digit), area.adjusted(6, 9, -6, -9)), lit);
    }

    // The block's own surface, the counter's disc and the ready bar.
    cell("top", 0.32, 0.02, 0.2, 0.2);
    const QRectF disc = cell("disc", 0.56, 0.02, 0.3, 0.3);
    painter.setPen(Qt::NoPen);
    painter.setBrush(plate);
    painter.drawRect(disc.adjusted(-4, -4, 4, 4));
    painter.setPen(QPen(accent.darker(130), 5));
    painter.drawEllipse(disc.adjusted(5, 5, -5, -5));
    const QRectF well = cell("well", 0.32, 0.26, 0.2, 0.1);
    painter.fillRect(well.adjusted(-4, -4, 4, 4), plate.darker(140));
    const QRectF bar = cell("bar", 0.32, 0.4, 0.54, 0.035);
    painter.fillRect(bar.adjusted(-4, -4, 4, 4), QColor(0xfb, 0xf6, 0xe8));
    painter.setPen(Qt::NoPen);
    painter.setBrush(classicInk().red);
    painter.drawEllipse(bar.center(), 11, 11);
    painter.end();
    regions = list.text();
    return image;
}

QImage board()
{
    QImage image(side, side, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    const QRectF wood(0, 0, side, side * 0.75), wall(0, side * 0.75, side, side * 0.25);
    QLinearGradient fill(wood.topLeft(), wood.bottomLeft());
    fill.setColorAt(0, QColor(0x6e, 0x40, 0x24));
    fill.setColorAt(0.5, QColor(0x82, 0x4e, 0x2c));
    fill.setColorAt(1, QColor(0x5c, 0x34, 0x1c));
    painter.fillRect(wood, fill);
    QRandomGenerator random(11);
    painter.save();
    painter.setClipRect(wood);
    for (int i = 0; i < 260; ++i) {
        const qreal y = random.generateDouble() * wood.height(), bend = (random.generateDouble() - 0.5) * 30;
        QPainterPath line(QPointF(0, y));
        line.cubicTo(side * 0.3, y + bend, side * 0.7, y - bend, side, y);
        const int dark = random.bounded(4);
        painter.strokePath(line, QPen(dark ? QColor(0x2c, 0x14, 0x08, 20 + random.bounded(50))
                                           : QColor(0xc8, 0x8a, 0x54, 30),
                                      0.8 + random.generateDouble() * 2));
    }
    painter.restore();
    painter.fillRect(wall, QColor(0x0f, 0x40, 0x2f));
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
        painter.resetTransform();
        painter.translate(i % 3 * 128, i / 3 * 128);
        painter.scale(1.28, 1.28);
        paintSpots(painter, i + 1);
    }
    return image;
}

QImage diceShine()
{
    QImage image = diceFaces().convertToFormat(QImage::Format_Grayscale8);
    for (int y = 0; y < image.height(); ++y) {
        uchar* line = image.scanLine(y);
        for (int x = 0; x < image.width(); ++x)
            line[x] = line[x] > 160 ? 220 : 60;
    }
    return image;
}

}
