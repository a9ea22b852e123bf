/*
 * Paints the grounds that lie behind the game: those of the table, that of the app and the splash
 * picture. canvas() makes an opaque image and hands its painter to a function, which lays layers
 * from back to front: a cloth, boards, waves or mountains first, and often a vignette last. The
 * painters count from the origin and take their main lengths from the area, so a ground scales
 * with its size, though the hairs of the cloth keep theirs in pixels. Cloth and wood draw on fixed
 * seeds and come out the same each time.
 */
#include "backgrounds.h"

#include "tileback.h"
#include "tileface.h"

#include <QLinearGradient>
#include <QRadialGradient>
#include <QRandomGenerator>

#include <cmath>

namespace mj {

// The nap of the cloth: faint light and dark hairs, drawn once and laid side by side.
static void nap(QPainter& painter, const QRectF& area, int strength)
{
    // The patch needs alpha, so that the glow below shows through between the hairs. A new QImage
    // holds undefined pixels and has to be cleared first.
    QImage patch(256, 256, QImage::Format_ARGB32_Premultiplied);
    patch.fill(Qt::transparent);
    QPainter hairs(&patch);
    QRandomGenerator random(7);
    for (int i = 0; i < 9000; ++i) {
        const QPointF at(random.bounded(256), random.bounded(256));
        // Half a turn is enough, since a line looks the same from either end.
        const qreal angle = random.generateDouble() * M_PI;
        // Black gets twice the alpha of white: cloth() passes 5, which makes 5 for white and 10
        // for black, out of 255.
        hairs.setPen(i % 2 ? QColor(255, 255, 255, strength) : QColor(0, 0, 0, strength * 2));
        hairs.drawLine(at, at + QPointF(std::cos(angle), std::sin(angle)) * 3);
    }
    hairs.end();
    // The image becomes a texture brush that repeats every 256 pixels. The painter on the patch
    // must have ended before the patch is used.
    painter.fillRect(area, patch);
}

// The light sits a little above the middle: at 1600 by 900 its centre is (800, 342) and its radius
// 1056. Beyond the radius the gradient goes on in the edge colour, so the whole area is covered.
// appGround() also uses this as a mask.
static void glow(QPainter& painter, const QRectF& area, QColor centre, QColor edge)
{
    QRadialGradient light(area.center() - QPointF(0, area.height() * 0.12), area.width() * 0.66);
    light.setColorAt(0, centre);
    light.setColorAt(1, edge);
    painter.fillRect(area, light);
}

static void cloth(QPainter& painter, const QRectF& area, QColor centre, QColor edge)
{
    glow(painter, area, centre, edge);
    nap(painter, area, 5);
}

// Lays boards from left to right, each with its own shade, a bright left edge and a dark seam at
// the right. The width must be above zero, or the loop would not advance.
static void boards(QPainter& painter, const QRectF& area, QColor light, QColor dark, qreal width,
                   bool jointed = false)
{
    QRandomGenerator random(3);
    for (qreal x = 0; x < area.width(); x += width) {
        const QRectF board(x, 0, width, area.height());
        QLinearGradient fill(board.topLeft(), board.topRight());
        const QColor shade = light.darker(100 + random.bounded(16));
        fill.setColorAt(0, shade.lighter(108));
        fill.setColorAt(0.1, shade);
        fill.setColorAt(0.96, shade.darker(106));
        fill.setColorAt(1, dark);
        painter.fillRect(board, fill);
        painter.save();
        // Grain may bend across the edge of its board, so it is clipped. The restore below lifts
        // the clip, which would otherwise hide the next board.
        painter.setClipRect(board);
        for (int i = 0; i < width / 5; ++i) {
            const qreal at = x + random.generateDouble() * width,
                        bend = (random.generateDouble() - 0.5) * width * 0.3;
            QPainterPath line(QPointF(at, 0));
            line.cubicTo(at + bend, area.height() * 0.3, at - bend, area.height() * 0.6, at + bend,
                         area.height());
            painter.strokePath(line,
                               QPen(QColor(dark.red(), dark.green(), dark.blue(), 30 + random.bounded(60)),
                                    1 + random.generateDouble() * 1.5));
        }
        painter.restore();
        if (!jointed) continue;
        // The first joint lies in the upper 40 percent, and the next ones follow 30 to 50 percent
        // of the height apart, so joints of neighbouring boards rarely line up.
        for (qreal y = random.bounded(int(area.height() * 0.4)); y < area.height();
             y += area.height() * (0.3 + 0.2 * random.generateDouble())) {
            painter.fillRect(QRectF(x, y, width, width * 0.07), dark);
            painter.fillRect(QRectF(x, y + width * 0.07, width, width * 0.06), light.lighter(125));
        }
    }
}

// Rows of overlapping arcs, the old pattern of quiet waves.
static void waves(QPainter& painter, const QRectF& area, qreal radius, QColor line, QColor fill)
{
    painter.setPen(QPen(line, radius * 0.045));
    // Rows lie half a radius apart and odd rows are shifted by one radius. Each row covers the
    // lower part of those before it, which leaves only arcs. The rows run on past the bottom edge,
    // so the arcs there are covered like the others.
    for (int row = 0; row * radius / 2 < area.height() + radius * 2; ++row)
        for (qreal x = row % 2 ? radius : 0; x < area.width() + radius; x += radius * 2)
            for (qreal part : {1.0, 0.72, 0.44}) {
                // Only the outermost circle is filled, to hide what lies behind; the inner two are
                // mere lines.
                painter.setBrush(part == 1.0 ? QBrush(fill) : Qt::NoBrush);
                painter.drawEllipse(QPointF(x, row * radius / 2), radius * part, radius * part);
            }
}

static void mountains(QPainter& painter, const QRectF& area)
{
    QLinearGradient sky(area.topLeft(), area.bottomLeft());
    sky.setColorAt(0, QColor(0x18, 0x24, 0x40));
    sky.setColorAt(0.55, QColor(0x6a, 0x4c, 0x5e));
    sky.setColorAt(0.75, QColor(0xb8, 0x74, 0x56));
    painter.fillRect(area, sky);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0xf4, 0xd2, 0xa0, 210));
    painter.drawEllipse(QPointF(area.width() * 0.72, area.height() * 0.34), area.height() * 0.07,
                        area.height() * 0.07);
    // Ridges go from far to near, with bases from 42 to 90 percent of the height, so nearer ones
    // cover the feet of farther ones. The ridge number changes wavelength and phase, which keeps
    // the outlines from running parallel.
    for (int ridge = 0; ridge < 5; ++ridge) {
        const qreal base = area.height() * (0.42 + ridge * 0.12);
        QPainterPath shape(QPointF(0, area.height()));
        for (qreal x = 0; x <= area.width() + 8; x += 8) {
            const qreal t = x / area.width() * 2 * M_PI;
            shape.lineTo(x, base + area.height() * (0.05 * std::sin(t * (1.3 + ridge * 0.4) + ridge * 2.1) +
                                                    0.025 * std::sin(t * 3.7 + ridge * 5) +
                                                    0.008 * std::sin(t * 11 + ridge)));
        }
        shape.lineTo(area.width() + 8, area.height());
        // Runs from 0 for the farthest ridge to 1 for the nearest, and the colour darkens with it
        // from (92, 84, 108) to (18, 32, 44).
        const qreal near = ridge / 4.0;
        painter.setBrush(QColor(int(0x5c - near * 0x4a), int(0x54 - near * 0x34), int(0x6c - near * 0x40)));
        painter.drawPath(shape);
    }
}

static void vignette(QPainter& painter, const QRectF& area)
{
    // Nothing is darkened within 55 percent of the radius: at a width of 1600 the radius is 992
    // and the shade starts about 546 from the centre.
    QRadialGradient shade(area.center(), area.width() * 0.62);
    shade.setColorAt(0.55, QColor(0, 0, 0, 0));
    shade.setColorAt(1, QColor(0, 0, 0, 110));
    painter.fillRect(area, shade);
}

// The image has no alpha and starts with undefined pixels, so paint must cover all of it.
static QImage canvas(QSize size, const std::function<void(QPainter&, const QRectF&)>& paint)
{
    QImage image(size, QImage::Format_RGB32);
    QPainter painter(&image);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    paint(painter, QRectF(QPointF(), size));
    return image;
}

QImage tableGround(int number, QSize size)
{
    return canvas(size, [number](QPainter& painter, const QRectF& area) {
        // Lengths are given for a width of 1600: boards of 200 units make eight across at any
        // size.
        const qreal unit = area.width() / 1600;
        switch (number) {
        case 0:
            // The cloths return at once and get no vignette, since their glow already darkens the
            // edge.
            return cloth(painter, area, {0x1c, 0x64, 0x4a}, {0x0b, 0x33, 0x26});
        case 1:
            return cloth(painter, area, {0x24, 0x4a, 0x78}, {0x0d, 0x1e, 0x3a});
        case 2:
            return cloth(painter, area, {0x78, 0x2c, 0x38}, {0x36, 0x0e, 0x18});
        case 3:
            boards(painter, area, {0x6a, 0x40, 0x26}, {0x2c, 0x17, 0x0c}, 200 * unit);
            break;
        case 4:
            boards(painter, area, {0x8e, 0x70, 0x38}, {0x40, 0x2c, 0x10}, 64 * unit, true);
            break;
        case 5:
            waves(painter, area, 90 * unit, {0x3c, 0x6a, 0x74}, {0x17, 0x38, 0x44});
            break;
        default:
            mountains(painter, area);
        }
        vignette(painter, area);
    });
}

QImage appGround(QSize size)
{
    // Waves so faint that text stays easy to read, and fainter still in the middle.
    QImage pattern = canvas(size, [](QPainter& painter, const QRectF& area) {
                         waves(painter, area, area.width() / 18, ivory, {0x0f, 0x40, 0x30});
                     }).convertToFormat(QImage::Format_ARGB32_Premultiplied);
    QPainter mask(&pattern);
    // Keeps the pattern's colours but multiplies its alpha by that of the glow: 4 of 255 in the
    // middle, 30 at the edge. The conversion above gave it the alpha channel this needs.
    mask.setCompositionMode(QPainter::CompositionMode_DestinationIn);
    glow(mask, pattern.rect(), QColor(0, 0, 0, 4), QColor(0, 0, 0, 30));
    mask.end();
    return canvas(size, [&](QPainter& painter, const QRectF& area) {
        cloth(painter, area, {0x1b, 0x5c, 0x45}, {0x0a, 0x2e, 0x23});
        painter.drawImage(0, 0, pattern);
        vignette(painter, area);
    });
}

QImage splash(QSize size)
{
    return canvas(size, [](QPainter& painter, const QRectF& area) {
        cloth(painter, area, {0x1f, 0x6c, 0x50}, {0x0a, 0x2e, 0x23});
        vignette(painter, area);
        const int kinds[] = {11, 42, 31, 41, 51};
        // A tile is 36 percent of the picture's height: 288 by 360 at a height of 1000. The middle
        // one then reaches from 320 to 680, as the pivot is at 1340 and its top 1020 above that.
        const QSize tile = QSize(400, 500) * (area.height() * 0.36 / 500);
        // A fan of five tiles about a point far below them.
        painter.translate(area.center().x(), area.height() * 1.34);
        for (int i = 0; i < 5; ++i) {
            painter.save();
            painter.rotate((i - 2) * 13.2);
            painter.translate(-tile.width() / 2.0, -area.height() * 1.02);
            painter.setPen(Qt::NoPen);
            // Eight faint rectangles, the largest first, add up to a soft shadow: about 25 percent
            // black where all overlap, and less towards the rim. It is shifted 4 to the right and
            // 14 down.
            for (int blur = 8; blur > 0; --blur) {
                painter.setBrush(QColor(0, 0, 0, 9));
                painter.drawRoundedRect(
                    QRectF(QPointF(-blur + 4, -blur + 14), QSizeF(tile) + QSizeF(2 * blur, 2 * blur)), 30,
                    30);
            }
            painter.drawImage(0, 0, tileBackground(tile));
            painter.drawImage(0, 0, TileFace{FaceStyle::Classic, kinds[i]}.picture(tile));
            painter.restore();
        }
    });
}

}
