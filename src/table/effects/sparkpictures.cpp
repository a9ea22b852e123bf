/*
 * Paints the particle pictures into one sheet of 4 by 4 cells and tells where each lies. Those up
 * to Spark::Plain are computed pixel by pixel from a formula of light, the later ones are drawn
 * with QPainter. Both work in a square from -1 to 1, but y points up in the formulas and down for
 * the painter. The value of a Spark is its cell, so the order of the enum decides both the place
 * and the way of painting.
 */
#include "table/effects/sparkpictures.h"

#include <QPainter>
#include <QPainterPath>

#include <cmath>
#include <numbers>

namespace mj {

namespace {

constexpr int SheetCells = 4;
constexpr int CellPixels = 128;
/// Keeps neighbours apart when the sheet is drawn small.
constexpr int CellMargin = 8;

// Ring has the value 4, so it lies in column 0 of row 1: the cell starts at (0, 128), and the
// margin leaves 112 by 112 pixels from (8, 136).
QRect cellOf(Spark picture)
{
    const int index = int(picture);
    return QRect(index % SheetCells * CellPixels, index / SheetCells * CellPixels, CellPixels, CellPixels)
        .adjusted(CellMargin, CellMargin, -CellMargin, -CellMargin);
}

/// 1 at 0, and smoothly down to 0 at -1 and 1.
double bell(double x)
{
    return std::abs(x) < 1 ? (1 - x * x) * (1 - x * x) : 0;
}

/// How much light there is at a point of a picture, from -1 to 1 and y upwards.
double lightOf(Spark picture, double x, double y)
{
    const double radius = std::hypot(x, y);
    switch (picture) {
    case Spark::Glow:
        return bell(radius) * bell(radius);
    case Spark::Star:
        return bell(radius * 2.6) + bell(radius) * (bell(x * 9) + bell(y * 9));
    // The last factor lets the foot rise from 0 to full light within an eighth of a unit, so it
    // has no hard edge.
    case Spark::Ray:
        return bell(x) * bell(x) * bell((y + 1) / 2) * std::min(1.0, (y + 1) * 8);
    case Spark::Band:
        return 0.4 * bell(x) + 0.6 * bell(x * 2.5);
    case Spark::Ring:
        return 0.35 * bell((radius - 0.84) / 0.16) + 0.65 * bell((radius - 0.84) / 0.05);
    // The value along runs clockwise from 0 just above the left end of the x axis, over 0.25 at
    // the top, to 1 just below that end. The last sixteenth fades out again, which softens the
    // bright head.
    case Spark::Swirl: {
        const double along = (1 - std::atan2(y, x) / std::numbers::pi) / 2;
        return bell((radius - 0.85) / 0.12) * along * std::min(1.0, (1 - along) * 16);
    }
    // Above 1 up to a radius of 0.875 and negative beyond 1; paintLight() clamps both, which
    // leaves a disc with a soft rim.
    case Spark::Ball:
        return (1 - radius) * 8;
    default:
        return 1;
    }
}

void paintLight(QImage& sheet, Spark picture)
{
    const QRect cell = cellOf(picture);
    for (int row = 0; row < cell.height(); ++row) {
        auto* line = reinterpret_cast<QRgb*>(sheet.scanLine(cell.y() + row)) + cell.x();
        for (int column = 0; column < cell.width(); ++column) {
            // Samples the middle of a pixel: with 112 columns x runs from -0.991 to 0.991. The row
            // is turned over so that y points up.
            const double light =
                lightOf(picture, (2 * column + 1.0) / cell.width() - 1, 1 - (2 * row + 1.0) / cell.height());
            const int level = qRound(255 * std::clamp(light, 0.0, 1.0));
            // The sheet is premultiplied, so white at this opacity has the level in all four
            // channels.
            line[column] = qRgba(level, level, level, level);
        }
    }
}

void paintArrow(QPainter& painter)
{
    // Turns the tip from the right to the lower left. At 1.3 from the middle it lands 0.92 along
    // both axes, still inside the cell.
    painter.rotate(135);
    painter.setPen(QPen(QColor(40, 40, 40), 0.07, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.setBrush(Qt::white);
    painter.drawPolygon(QPolygonF(
        {{1.3, 0}, {0.3, 0.72}, {0.3, 0.27}, {-1.05, 0.27}, {-1.05, -0.27}, {0.3, -0.27}, {0.3, -0.72}}));
}

void paintCoin(QPainter& painter)
{
    QLinearGradient gold(-1, -1, 1, 1);
    gold.setStops({{0, QColor(0xFFF0B0)}, {0.5, QColor(0xF0BE40)}, {1, QColor(0xB87A18)}});
    QPainterPath coin;
    // The odd-even fill of a path leaves this square open, a hole through the coin. The inner
    // circle is drawn without a brush so as not to close it.
    coin.addEllipse({0, 0}, 0.94, 0.94);
    coin.addRect(-0.22, -0.22, 0.44, 0.44);
    painter.setPen(QPen(QColor(0x7A4E0E), 0.07));
    painter.setBrush(gold);
    painter.drawPath(coin);
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(QColor(0xB07A1C), 0.05));
    painter.drawEllipse({0, 0}, 0.72, 0.72);
}

void paintChip(QPainter& painter)
{
    const QColor ivory(0xFAF5E6);
    painter.setPen(QPen(QColor(0x5A1410), 0.06));
    painter.setBrush(QColor(0xC8372D));
    painter.drawEllipse({0, 0}, 0.94, 0.94);
    painter.setPen(QPen(ivory, 0.07));
    painter.drawEllipse({0, 0}, 0.46, 0.46);
    for (int mark = 0; mark < 6; ++mark) {
        painter.fillRect(QRectF(0.62, -0.16, 0.28, 0.32), ivory);
        painter.rotate(60);
    }
}

QImage paintSheet()
{
    QImage sheet(SheetCells * CellPixels, SheetCells * CellPixels, QImage::Format_ARGB32_Premultiplied);
    sheet.fill(Qt::transparent);
    for (int light = 0; light <= int(Spark::Plain); ++light)
        paintLight(sheet, Spark(light));
    for (const auto& [picture, paint] :
         {std::pair(Spark::Arrow, &paintArrow), std::pair(Spark::Coin, &paintCoin),
          std::pair(Spark::Chip, &paintChip)}) {
        const QRectF cell = cellOf(picture);
        // A painter of its own for each picture, so that the turns and scale of one do not reach
        // the next.
        QPainter painter(&sheet);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.translate(cell.center());
        painter.scale(cell.width() / 2, cell.height() / 2);
        paint(painter);
    }
    return sheet;
}

}

const QImage& SparkPictures::sheet()
{
    static const QImage sheet = paintSheet();
    return sheet;
}

QRectF SparkPictures::part(Spark picture)
{
    // What is bright up to its edge must not fade into the margin there.
    const int inset = picture == Spark::Plain || picture == Spark::Band ? CellMargin : 0;
    const QRectF cell = cellOf(picture).adjusted(inset, inset, -inset, -inset);
    constexpr double side = SheetCells * CellPixels;
    return {cell.topLeft() / side, cell.size() / side};
}

}
