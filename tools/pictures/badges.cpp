/*
 * Draws the small pictures of the game as vectors: belts, crowns, laurels, medals, winds, dice and
 * coins. badges() gathers them in a list, where each entry pairs a name and a size with a function
 * that paints it later. The painters work in fixed coordinates, laid out for a square of 100
 * units, except the long belt with its 220 by 90. Metals get their gleam from shine(), and the
 * belts share one table of colours and stripes.
 */
#include "badges.h"

#include <QLinearGradient>

#include <cmath>

namespace mj {

// The second light stop, just past the middle, makes a streak that looks like polished metal. The
// gradient is fixed to the painter's coordinates and not to the shape, so area should be the box
// of what is painted.
QBrush shine(const Metal& metal, const QRectF& area)
{
    QLinearGradient fill(area.topLeft(), area.bottomRight());
    fill.setColorAt(0, metal.light);
    fill.setColorAt(0.5, metal.middle);
    fill.setColorAt(0.62, metal.light);
    fill.setColorAt(1, metal.dark);
    return fill;
}

namespace {

const QColor white{0xf6, 0xf3, 0xe8}, green{0x2c, 0x8a, 0x4a}, brown{0x7c, 0x48, 0x24},
    black{0x24, 0x22, 0x26};

// The name is the stem for three pictures: itself, and with Icon and IconNew added. With no
// stripes the stripe colour goes unused.
struct Belt {
    QString name;
    QColor cloth, stripe;
    int stripes = 0;
};

const QList<Belt>& belts()
{
    // White, green and brown belts carry stripes in the colour of the belt that follows: white has
    // green ones, then comes green with brown ones.
    static const QList<Belt> belts{{"beltWhite", white, green},
                                   {"beltWhiteOneGreenStripe", white, green, 1},
                                   {"beltWhiteTwoGreenStripes", white, green, 2},
                                   {"beltGreen", green, brown},
                                   {"beltGreenOneBrownStripe", green, brown, 1},
                                   {"beltGreenTwoBrownStripes", green, brown, 2},
                                   {"beltBrown", brown, black},
                                   {"beltBrownOneBlackStripe", brown, black, 1},
                                   {"beltBrownTwoBlackStripes", brown, black, 2},
                                   {"beltBlack", black, gold.middle},
                                   {"beltPs", black, gold.middle, 1}};
    return belts;
}

// A darker shade of the cloth would be lost on black, so cloth with a lightness below 60 gets a
// grey line. The black here has 36 and gets it; brown, with 80, is simply darkened.
QPen outline(const QColor& cloth, qreal width)
{
    return QPen(cloth.lightness() < 60 ? QColor(0x8a, 0x86, 0x8c) : cloth.darker(165), width, Qt::SolidLine,
                Qt::RoundCap, Qt::RoundJoin);
}

// A stretch of belt with its stripes near the right end; the middle stays free for a label.
void paintBand(QPainter& painter, const Belt& belt)
{
    // The first stripe covers 186 to 198 and the second 164 to 176, so further ones would grow to
    // the left, into the room for the label.
    const QRectF band(3, 3, 214, 84);
    QPainterPath shape;
    shape.addRoundedRect(band, 16, 16);
    painter.fillPath(shape, belt.cloth);
    painter.save();
    painter.setClipPath(shape);
    for (int i = 0; i < belt.stripes; ++i)
        painter.fillRect(QRectF(186 - i * 22, 0, 12, 90), belt.stripe);
    // Light fades out over the upper third and shadow grows from there to the bottom, which makes
    // the flat band look rounded. It lies over the stripes too.
    QLinearGradient fold(0, 0, 0, 90);
    fold.setColorAt(0, QColor(255, 255, 255, 70));
    fold.setColorAt(0.35, QColor(255, 255, 255, 0));
    fold.setColorAt(1, QColor(0, 0, 0, 60));
    painter.fillRect(band, fold);
    // The clip must go before the outline is drawn, or the outer half of the line would be cut
    // off.
    painter.restore();
    painter.setPen(outline(belt.cloth, 5));
    painter.setBrush(Qt::NoBrush);
    painter.drawPath(shape);
}

// Stripes are stacked upwards from the bottom, the first at 80 and the second at 64. No brush is
// set for the outline, so the painter must come without one, as a new QPainter does; a brush would
// paint over the stripes.
void paintPatch(QPainter& painter, const Belt& belt)
{
    QPainterPath shape;
    shape.addRoundedRect(QRectF(4, 4, 92, 92), 24, 24);
    painter.fillPath(shape, belt.cloth);
    painter.save();
    painter.setClipPath(shape);
    for (int i = 0; i < belt.stripes; ++i)
        painter.fillRect(QRectF(0, 80 - i * 16, 100, 9), belt.stripe);
    painter.restore();
    painter.setPen(outline(belt.cloth, 6));
    painter.drawPath(shape);
}

// A tied belt: band, knot and two ends that carry the stripes.
void paintKnot(QPainter& painter, const Belt& belt)
{
    painter.setPen(outline(belt.cloth, 4));
    painter.setBrush(belt.cloth);
    painter.drawRoundedRect(QRectF(4, 22, 92, 22), 7, 7);
    // The ends hang from a point behind the knot and swing out by 28 degrees, side -1 to the left
    // and 1 to the right.
    for (int side : {-1, 1}) {
        painter.save();
        painter.translate(50, 36);
        painter.rotate(-side * 28);
        painter.drawRoundedRect(QRectF(-10, 0, 20, 58), 4, 4);
        // An end is 20 wide and its outline takes 2 on the inside of each edge, so a stripe of 16
        // just fits between the lines.
        for (int i = 0; i < belt.stripes; ++i)
            painter.fillRect(QRectF(-8, 44 - i * 11, 16, 6), belt.stripe);
        painter.restore();
    }
    // The knot comes last, to hide where the band and both ends meet.
    painter.drawRoundedRect(QRectF(34, 16, 32, 34), 10, 10);
}

// Has the same rounded square as paintPatch(), so that it fits when laid over one. The white is
// gone at 60, and everything below stays transparent.
void paintGloss(QPainter& painter)
{
    QPainterPath shape;
    shape.addRoundedRect(QRectF(4, 4, 92, 92), 24, 24);
    QLinearGradient light(0, 0, 0, 60);
    light.setColorAt(0, QColor(255, 255, 255, 150));
    light.setColorAt(1, QColor(255, 255, 255, 0));
    painter.fillPath(shape, light);
}

void paintCrown(QPainter& painter, const Metal& metal, QColor stone)
{
    QPainterPath crown(QPointF(14, 78));
    for (const QPointF& point : {QPointF(6, 30), QPointF(30, 52), QPointF(50, 16), QPointF(70, 52),
                                 QPointF(94, 30), QPointF(86, 78)})
        crown.lineTo(point);
    crown.closeSubpath();
    painter.setPen(QPen(metal.dark, 4, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    // This brush also serves the rim and the balls on the tips, so that one gleam runs across the
    // whole crown. It is replaced only for the stones.
    painter.setBrush(shine(metal, crown.boundingRect()));
    painter.drawPath(crown);
    painter.drawRoundedRect(QRectF(12, 74, 76, 14), 5, 5);
    for (const QPointF& tip : {QPointF(8, 28), QPointF(50, 14), QPointF(92, 28)})
        painter.drawEllipse(tip, 6.5, 6.5);
    painter.setBrush(stone);
    painter.setPen(QPen(metal.dark, 2));
    painter.drawEllipse(QPointF(50, 60), 8, 9);
    painter.drawEllipse(QPointF(28, 65), 5, 5);
    painter.drawEllipse(QPointF(72, 65), 5, 5);
}

// Ten corners lie 36 degrees apart, clockwise from the top, and every other one is drawn in to 45
// percent of the radius: 21 gives 9.45. The outline uses whatever pen the caller has set.
void paintStar(QPainter& painter, QPointF centre, qreal radius, const QBrush& fill)
{
    QPolygonF star;
    for (int i = 0; i < 10; ++i) {
        const qreal angle = i * M_PI / 5, r = i % 2 ? radius * 0.45 : radius;
        star << centre + QPointF(std::sin(angle), -std::cos(angle)) * r;
    }
    painter.setBrush(fill);
    painter.drawPolygon(star);
}

void paintLaurel(QPainter& painter, const Metal& metal)
{
    painter.setPen(QPen(metal.dark, 2.5, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    for (int side : {-1, 1}) {
        painter.save();
        painter.translate(50, 50);
        // The left branch is the right one mirrored.
        painter.scale(side, 1);
        for (int i = 0; i < 6; ++i) {
            // Degrees clockwise from the top: 160, 135, 110, 85, 60 and 35. The branch so starts
            // beside the bottom and leaves a gap at the top.
            const qreal angle = (160 - i * 25) * M_PI / 180;
            for (int edge : {-1, 1}) {
                painter.save();
                painter.translate(std::sin(angle) * 36, -std::cos(angle) * 36);
                // Taking off 90 degrees turns a leaf along the branch, towards its upper end; the
                // two leaves of a pair then spread 34 degrees to either side.
                painter.rotate(160 - i * 25 - 90 + edge * 34);
                QPainterPath leaf(QPointF(0, 0));
                leaf.quadTo(9, -9, 0, -21);
                leaf.quadTo(-9, -9, 0, 0);
                // The box is that of the unturned leaf, since the brush turns with the painter.
                painter.setBrush(shine(metal, leaf.boundingRect()));
                painter.drawPath(leaf);
                painter.restore();
            }
        }
        painter.restore();
    }
    paintStar(painter, {50, 50}, 21, shine(metal, {28, 28, 44, 44}));
}

void paintMedal(QPainter& painter, const Metal& metal, int place)
{
    painter.setPen(Qt::NoPen);
    painter.setBrush(classicInk().red);
    // The ribbons cross, blue over red, and their lower ends vanish under the disc, which is
    // therefore painted after them.
    painter.drawPolygon(QPolygonF{{22, 4}, {44, 4}, {60, 44}, {40, 48}});
    painter.setBrush(classicInk().blue);
    painter.drawPolygon(QPolygonF{{78, 4}, {56, 4}, {40, 44}, {60, 48}});
    painter.setPen(QPen(metal.dark, 4));
    painter.setBrush(shine(metal, {18, 32, 64, 64}));
    painter.drawEllipse(QPointF(50, 65), 31, 31);
    painter.setPen(QPen(metal.dark, 2));
    painter.setBrush(Qt::NoBrush);
    painter.drawEllipse(QPointF(50, 65), 24, 24);
    painter.fillPath(letters(QString::number(place), {38, 50, 24, 30}), metal.dark);
}

void paintDollar(QPainter& painter)
{
    const QPainterPath sign = letters("$", {14, 8, 72, 84});
    // Half of the 16 units lies inside the sign and is covered by the gold that follows, so a dark
    // rim of 8 remains.
    painter.strokePath(sign, QPen(QColor(0x3a, 0x26, 0x08), 16, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.fillPath(sign, gold.middle);
}

void paintWind(QPainter& painter, int wind)
{
    // Both strings are indexed by the same wind, 0 to 3 for east, south, west and north. The names
    // in badges() follow this order too, so all three must change together.
    static const QString signs = "東南西北", initials = "ESWN";
    painter.setPen(QPen(accent, 7));
    painter.setBrush(ivory);
    painter.drawEllipse(QPointF(50, 50), 45, 45);
    painter.fillPath(letters(initials.mid(wind, 1), {28, 15, 44, 40}), classicInk().black);
    painter.fillPath(ideograph(signs.mid(wind, 1), {34, 57, 32, 32}, 1.5), classicInk().red);
}

}

void paintChip(QPainter& painter)
{
    const QPointF centre(50, 50);
    const QColor dark{0x0d, 0x4a, 0x52}, cloth{0x17, 0x7e, 0x89};
    painter.setPen(QPen(dark, 3));
    painter.setBrush(cloth);
    painter.drawEllipse(centre, 46, 46);
    painter.setPen(QPen(ivory, 13, Qt::SolidLine, Qt::FlatCap));
    // Qt counts arcs in sixteenths of a degree. Each mark spans 21 of its 45 degrees, leaving gaps
    // of 24. The pen is 13 wide on a radius of 39, so the marks reach from 32.5 to 45.5; flat caps
    // keep them from growing into the gaps.
    for (int i = 0; i < 8; ++i)
        painter.drawArc(QRectF(11, 11, 78, 78), (i * 45 + 12) * 16, 21 * 16);
    painter.setPen(QPen(ivory, 2.5));
    painter.setBrush(dark);
    painter.drawEllipse(centre, 28, 28);
    painter.setPen(Qt::NoPen);
    painter.setBrush(ivory);
    painter.drawRoundedRect(QRectF(37, 32, 26, 35), 5, 5);
    painter.fillPath(ideograph("中", {38, 34, 24, 31}, 1), classicInk().red);
}

void paintGoldCoin(QPainter& painter)
{
    painter.setPen(QPen(gold.dark, 4));
    painter.setBrush(shine(gold, {4, 4, 92, 92}));
    painter.drawEllipse(QPointF(50, 50), 46, 46);
    // The inner disc is plain, so the gleam of the first one shows only as a rim.
    painter.setPen(QPen(gold.dark, 2.5));
    painter.setBrush(gold.middle);
    painter.drawEllipse(QPointF(50, 50), 36, 36);
    painter.fillPath(ideograph("發", {23, 22, 54, 56}, 1.5), gold.dark);
}

// Paints only the spots, so what they lie on must be there already. The value must be from 1 to 6,
// as it picks the entry unchecked. One and four are red, as on Chinese dice, and the single spot
// is larger. The painter is left without a pen.
void paintSpots(QPainter& painter, int value)
{
    static const QList<QPointF> spots[] = {{{50, 50}},
                                           {{28, 28}, {72, 72}},
                                           {{26, 26}, {50, 50}, {74, 74}},
                                           {{28, 28}, {72, 28}, {28, 72}, {72, 72}},
                                           {{27, 27}, {73, 27}, {50, 50}, {27, 73}, {73, 73}},
                                           {{29, 25}, {71, 25}, {29, 50}, {71, 50}, {29, 75}, {71, 75}}};
    painter.setPen(Qt::NoPen);
    painter.setBrush(value == 1 || value == 4 ? classicInk().red : classicInk().black);
    for (const QPointF& spot : spots[value - 1])
        painter.drawEllipse(spot, value == 1 ? 17 : 10, value == 1 ? 17 : 10);
}

static void paintDie(QPainter& painter, int value)
{
    painter.setPen(QPen(QColor(0xa8, 0x96, 0x6c), 3));
    painter.setBrush(QColor(0xfd, 0xf8, 0xea));
    painter.drawRoundedRect(QRectF(3, 3, 94, 94), 20, 20);
    paintSpots(painter, value);
}

// The functions run after this one has returned, so they capture belts, metals and numbers by
// value; references to the local arrays and counters would dangle.
QList<Drawing> badges()
{
    QList<Drawing> list;
    for (const Belt& belt : belts()) {
        // Only this entry names its own canvas, 220 by 90, to match the coordinates in
        // paintBand().
        list << Drawing{belt.name, {44, 18}, [belt](QPainter& p) { paintBand(p, belt); }, {220, 90}};
        list << Drawing{belt.name + "Icon", {16, 16}, [belt](QPainter& p) { paintPatch(p, belt); }};
        list << Drawing{belt.name + "IconNew", {20, 20}, [belt](QPainter& p) { paintKnot(p, belt); }};
    }
    list << Drawing{"beltHilight", {16, 16}, paintGloss};

    const std::tuple<QString, Metal, QColor> crowns[] = {{"CrownCopper", copper, {0x2e, 0x7a, 0x5a}},
                                                         {"CrownBronze", bronze, {0x2a, 0x5a, 0x9a}},
                                                         {"CrownSilver", silver, {0x2a, 0x6a, 0xc0}},
                                                         {"CrownGold", gold, {0xc4, 0x20, 0x2c}},
                                                         {"CrownDiamand", diamond, {0xff, 0xff, 0xff}}};
    // The names from the binding are copied into captures of their own, because before C++20 a
    // lambda can't capture them directly.
    for (const auto& [name, metal, stone] : crowns)
        list << Drawing{
            name, {24, 24}, [metal = metal, stone = stone](QPainter& p) { paintCrown(p, metal, stone); }};

    const QString guilds[] = {"guild_gold", "guild_silver", "guild_bronze"};
    const Metal metals[] = {gold, silver, bronze};
    // Both arrays are ordered by place: index 0 gives laurel_1 and guild_gold, both in gold, and
    // the medal shows a 1.
    for (int i = 0; i < 3; ++i) {
        list << Drawing{"laurel_" + QString::number(i + 1), {24, 24}, [metal = metals[i]](QPainter& p) {
                            paintLaurel(p, metal);
                        }};
        list << Drawing{
            guilds[i], {24, 24}, [metal = metals[i], i](QPainter& p) { paintMedal(p, metal, i + 1); }};
    }
    for (int wind = 0; wind < 4; ++wind)
        list << Drawing{"roundWind_" + QString("eswn").mid(wind, 1), {24, 24}, [wind](QPainter& p) {
                            paintWind(p, wind);
                        }};
    for (int value = 1; value <= 6; ++value)
        list << Drawing{
            "Dice" + QString::number(value), {24, 24}, [value](QPainter& p) { paintDie(p, value); }};
    list << Drawing{"reradeVuze", {24, 24}, paintChip};
    list << Drawing{"goldenCoin", {24, 24}, paintGoldCoin};
    list << Drawing{"iconDollar", {12, 12}, paintDollar};
    return list;
}

}
