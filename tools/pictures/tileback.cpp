/*
 * Paints the skin of a tile's body for a given theme, and the plain ivory tile for pictures
 * elsewhere. TileBack::picture works in units of 128 by 66: it fills the front with ivory, the
 * back with the theme's material and the side strip with both, meeting at a joint. material lays a
 * gradient and then adds grain, veins or specks from a generator seeded by the theme, so a theme
 * looks the same each time.
 */
#include "tileback.h"

#include <QLinearGradient>
#include <QRandomGenerator>

#include <cmath>

namespace mj {

const QList<int>& TileBack::themes()
{
    static const QList<int> themes{0, 10, 20, 30, 40};
    return themes;
}

// Draws `lines` strands from top to bottom, each an S curve that strays by up to half of `sway`.
// The generator comes by reference, so a second call goes on with fresh numbers rather than
// repeating the first strands.
static void grain(QPainter& painter, const QRectF& area, QColor colour, int lines, qreal sway,
                  QRandomGenerator& random)
{
    painter.setBrush(Qt::NoBrush);
    for (int i = 0; i < lines; ++i) {
        const qreal x = area.left() + area.width() * random.generateDouble();
        const qreal bend = sway * (random.generateDouble() - 0.5);
        QColor shade = colour;
        shade.setAlphaF(0.10 + 0.35 * random.generateDouble());
        painter.setPen(QPen(shade, 0.15 + 0.5 * random.generateDouble()));
        // Starting and ending 2 units outside the area hides the ends of the strands behind the
        // clip.
        QPainterPath line(QPointF(x, area.top() - 2));
        line.cubicTo(x + bend, area.top() + area.height() * 0.3, x - bend, area.top() + area.height() * 0.7,
                     x + bend / 2, area.bottom() + 2);
        painter.drawPath(line);
    }
}

static void material(QPainter& painter, int theme, const QRectF& area)
{
    QRandomGenerator random(theme + 1);
    // Clip, pen and brush are all undone at the end. Without that, the specks' brush would fill
    // the stitched rectangle that picture draws on leather.
    painter.save();
    painter.setClipRect(area);
    auto ground = [&](QColor light, QColor dark) {
        QLinearGradient fill(area.topLeft(), area.bottomRight());
        fill.setColorAt(0, light);
        fill.setColorAt(1, dark);
        painter.fillRect(area, fill);
    };
    switch (theme) {
    case 0: // wood
        ground({0xb5, 0x74, 0x3a}, {0x9a, 0x5c, 0x2a});
        grain(painter, area, {0x5a, 0x2e, 0x10}, 46, 7, random);
        break;
    case 10: // bamboo
        ground({0xd9, 0xb9, 0x62}, {0xc4, 0x9f, 0x48});
        grain(painter, area, {0x86, 0x64, 0x1c}, 70, 0.6, random);
        // Each joint is a dark line with a light one below it. Back and side strip have the same
        // height, so the joints of both lie level, at 19.8 and 51.48.
        for (qreal y : {0.3, 0.78}) {
            painter.fillRect(QRectF(area.left(), area.top() + area.height() * y, area.width(), 0.9),
                             QColor(0x86, 0x64, 0x1c));
            painter.fillRect(QRectF(area.left(), area.top() + area.height() * y + 0.9, area.width(), 0.7),
                             QColor(0xf0, 0xd8, 0x90));
        }
        break;
    case 20: // dark wood
        ground({0x5b, 0x33, 0x1e}, {0x43, 0x22, 0x13});
        grain(painter, area, {0x1c, 0x0b, 0x05}, 60, 9, random);
        grain(painter, area, {0x96, 0x60, 0x3a}, 12, 9, random);
        break;
    case 30: // marble
        ground({0x3c, 0x74, 0x66}, {0x28, 0x58, 0x4e});
        for (int i = 0; i < 16; ++i) {
            QPointF at(area.left() + area.width() * random.generateDouble(), area.top());
            QList<QPointF> vein{at};
            // Every step goes down by at least 3 units, so the loop ends, after 22 steps at most
            // for a height of 66. Sideways it ranges from -5.46 to 7.54, which makes veins drift
            // to the right.
            while (at.y() < area.bottom()) {
                at += QPointF((random.generateDouble() - 0.42) * 13, 3 + 8 * random.generateDouble());
                vein << at;
            }
            painter.setPen(QPen(QColor(0xe4, 0xf2, 0xea, 30 + random.bounded(110)),
                                0.2 + 0.6 * random.generateDouble()));
            painter.drawPath(through(vein));
        }
        break;
    // Theme 40 comes here, as would a number that has no case.
    default: // leather
        ground({0x8c, 0x2f, 0x2b}, {0x70, 0x20, 0x20});
        painter.setPen(Qt::NoPen);
        // The count follows the width because the areas are equally high: 1404 specks for the back
        // and 188 for the strip of 7.2 give the same density.
        for (int i = 0; i < area.width() * 26; ++i) {
            const QPointF at(area.left() + area.width() * random.generateDouble(),
                             area.top() + area.height() * random.generateDouble());
            painter.setBrush(i % 2 ? QColor(0x40, 0x0c, 0x10, 60) : QColor(0xd0, 0x70, 0x60, 36));
            painter.drawEllipse(at, 0.5, 0.4);
        }
    }
    painter.restore();
}

static void ivoryGround(QPainter& painter, const QRectF& area)
{
    QLinearGradient fill(area.topLeft(), area.bottomLeft());
    fill.setColorAt(0, QColor(0xfb, 0xf6, 0xe6));
    fill.setColorAt(1, QColor(0xf3, 0xea, 0xd2));
    painter.fillRect(area, fill);
}

QImage TileBack::picture(int width) const
{
    // The height follows from the width: 640 gives 640 * 66 / 128 = 330.
    QImage image(width, qRound(width * ground.height() / ground.width()),
                 QImage::Format_ARGB32_Premultiplied);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(image.width() / ground.width(), image.height() / ground.height());
    // The image starts without a fill, so front, back and side together have to cover the whole
    // ground.
    ivoryGround(painter, front);
    material(painter, theme, back);
    if (theme == 40) {
        painter.setPen(QPen(QColor(0xe8, 0xc0, 0x8c), 0.7, Qt::CustomDashLine, Qt::RoundCap));
        QPen stitch = painter.pen();
        // Dashes count in pen widths: 3.4 * 0.7 = 2.38 units of thread and 1.82 of gap, from which
        // the round caps take another 0.7.
        stitch.setDashPattern({3.4, 2.6});
        painter.setPen(stitch);
        painter.drawRoundedRect(back.adjusted(4, 4, -4, -4), 3, 3);
    }
    // The sides: ivory for the front two thirds, then the back's material behind a thin dark joint.
    const qreal joint = side.left() + side.width() * 0.64;
    ivoryGround(painter, QRectF(side.left(), 0, joint - side.left(), side.height()));
    material(painter, theme, QRectF(joint, 0, side.right() - joint, side.height()));
    // Drawn last, as it lies across the seam of the two areas, from 120.6 to 121.1.
    painter.fillRect(QRectF(joint - 0.2, 0, 0.5, side.height()), QColor(0x30, 0x1c, 0x10, 150));
    return image;
}

QImage tileBackground(QSize size)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(Qt::transparent);
    QPainter painter(&image);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(size.width() / 400.0, size.height() / 500.0);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0xb9, 0xa5, 0x78));
    painter.drawRoundedRect(QRectF(0, 0, 400, 500), 44, 44);
    QLinearGradient fill(0, 0, 0, 490);
    fill.setColorAt(0, QColor(0xff, 0xfc, 0xf0));
    fill.setColorAt(1, QColor(0xf2, 0xe8, 0xce));
    painter.setBrush(fill);
    // The light face leaves 10 units of the darker shape showing below but 4 above and 5 at the
    // sides, which gives the tile a thick lower edge.
    painter.drawRoundedRect(QRectF(5, 4, 390, 486), 40, 40);
    return image;
}

}
