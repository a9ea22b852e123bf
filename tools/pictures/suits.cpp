/*
 * Draws the art of the three suits with QPainter on a ground of 400 by 500 units. Bamboo and
 * circles from two to nine come from static tables: a Pattern holds one size for the whole face
 * and a Mark for the place, colour and turn of each stick or coin. The paint functions walk the
 * marks, and pick turns a mark's colour into the matching ink of the set passed in. The ones
 * bypass the tables for pictures of their own, and characters are written as two ideographs.
 */
#include "suits.h"

#include "birds.h"

#include <cmath>

namespace mj {

// A role in the tables rather than a fixed shade: the same pattern serves whichever Ink the caller
// passes.
enum Colour { Red, Green, Blue };

static QColor pick(const Ink& ink, Colour colour)
{
    return colour == Red ? ink.red : colour == Green ? ink.green : ink.blue;
}

namespace {
struct Mark {
    // The centre of the stick or coin, in units of the ground.
    qreal x, y;
    Colour colour;
    // In degrees, clockwise because y points down. Marks that leave it out stand upright.
    qreal angle = 0;
};
struct Pattern {
    qreal size; // a circle's diameter, a stick's length
    QList<Mark> marks;
};
}

// A length of bamboo: two joints between three knuckles, with a slit of light down the middle.
static void paintStick(QPainter& painter, const Mark& mark, qreal length, QColor colour)
{
    // Sticks of 196 get the broad width of 72, those of 190 and 136 the width of 62, which leaves
    // room for three or four side by side.
    const qreal width = length > 192 ? 72 : 62, waist = width - 18, knuckle = 30;
    QPainterPath stick;
    // The knuckles overlap the waist. Under the default odd-even rule the overlaps would turn into
    // holes.
    stick.setFillRule(Qt::WindingFill);
    stick.addRoundedRect(QRectF(-waist / 2, -length / 2 + 4, waist, length - 8), 6, 6);
    for (qreal y : {-length / 2, -knuckle / 2, length / 2 - knuckle})
        stick.addRoundedRect(QRectF(-width / 2, y, width, knuckle), 12, 12);
    QPainterPath slits;
    // Each slit fills the space between two knuckles exactly: for a length of 196 it is 98 - 45 =
    // 53 long, from -68 to -15 and from 15 to 68.
    const qreal slit = length / 2 - knuckle * 1.5;
    for (qreal y : {-length / 2 + knuckle, knuckle / 2})
        slits.addRoundedRect(QRectF(-6, y, 12, slit), 6, 6);
    painter.save();
    // The stick is built around the origin, so it turns about its own middle. The restore keeps
    // this turn from reaching the next mark.
    painter.translate(mark.x, mark.y);
    painter.rotate(mark.angle);
    painter.fillPath(stick.subtracted(slits), colour);
    painter.restore();
}

static void paintCoin(QPainter& painter, const Mark& mark, qreal diameter, QColor colour)
{
    const qreal r = diameter / 2;
    const QPointF centre(mark.x, mark.y);
    QPainterPath coin;
    // The odd-even rule makes these three circles a ring, a gap and a disc. For a diameter of 180
    // the ring runs from 90 to 64.8 and the disc begins at 50.4.
    for (qreal part : {1.0, 0.72, 0.56})
        coin.addEllipse(centre, r * part, r * part);
    // A star of four points is cut out of the middle.
    coin.moveTo(centre + QPointF(0, -r * 0.32));
    // With the centre as control point, the sides curve inwards between the tips.
    for (const QPointF& tip : {QPointF(0.32, 0), QPointF(0, 0.32), QPointF(-0.32, 0), QPointF(0, -0.32)})
        coin.quadTo(centre, centre + tip * r);
    painter.fillPath(coin, colour);
}

// The one of circles: a wheel of petals within two rings.
static void paintWheel(QPainter& painter, const Ink& ink)
{
    const QPointF centre(200, 250);
    auto ring = [&](qreal outer, qreal inner, QColor colour) {
        QPainterPath path;
        path.addEllipse(centre, outer, outer);
        path.addEllipse(centre, inner, inner);
        painter.fillPath(path, colour);
    };
    // A petal is drawn once pointing up, from radius `from` to radius `to`, then turned by an
    // equal share of the circle: 22.5 degrees for sixteen petals.
    auto petals = [&](int count, qreal from, qreal to, qreal width, QColor colour) {
        for (int i = 0; i < count; ++i) {
            painter.save();
            painter.translate(centre);
            painter.rotate(i * 360.0 / count);
            QPainterPath petal(QPointF(0, -from));
            petal.cubicTo(width, -from - (to - from) * 0.4, width * 0.8, -to, 0, -to);
            petal.cubicTo(-width * 0.8, -to, -width, -from - (to - from) * 0.4, 0, -from);
            painter.fillPath(petal, colour);
            painter.restore();
        }
    };
    // The radii step inwards without overlap: ring 168 to 148, petals 140 to 92, ring 88 to 76,
    // petals 70 to 16, then the disc of 16.
    ring(168, 148, ink.blue);
    petals(16, 92, 140, 20, ink.green);
    ring(88, 76, ink.blue);
    petals(8, 16, 70, 24, ink.red);
    painter.setPen(Qt::NoPen);
    painter.setBrush(ink.red);
    painter.drawEllipse(centre, 16, 16);
}

void paintCircles(QPainter& painter, int number, const Ink& ink)
{
    static const QList<Pattern> patterns{
        {180, {{200, 132, Green}, {200, 368, Blue}}},
        {136, {{98, 100, Blue}, {200, 250, Red}, {302, 400, Green}}},
        {144, {{110, 132, Blue}, {290, 132, Green}, {110, 368, Green}, {290, 368, Blue}}},
        {130, {{97, 98, Blue}, {303, 98, Green}, {200, 250, Red}, {97, 402, Green}, {303, 402, Blue}}},
        {126,
         {{118, 90, Green},
          {282, 90, Green},
          {118, 268, Red},
          {282, 268, Red},
          {118, 410, Red},
          {282, 410, Red}}},
        {110,
         {{82, 78, Green},
          {200, 122, Green},
          {318, 166, Green},
          {130, 300, Red},
          {270, 300, Red},
          {130, 420, Red},
          {270, 420, Red}}},
        {110,
         {{128, 76, Blue},
          {272, 76, Blue},
          {128, 192, Blue},
          {272, 192, Blue},
          {128, 308, Blue},
          {272, 308, Blue},
          {128, 424, Blue},
          {272, 424, Blue}}},
        {112,
         {{78, 92, Green},
          {200, 92, Green},
          {322, 92, Green},
          {78, 250, Red},
          {200, 250, Red},
          {322, 250, Red},
          {78, 408, Blue},
          {200, 408, Blue},
          {322, 408, Blue}}}};
    if (number == 1) return paintWheel(painter, ink);
    // The tables start at two, so a five reads entry 3. The number must lie between 1 and 9, as
    // nothing here checks it.
    const Pattern& pattern = patterns[number - 2];
    for (const Mark& mark : pattern.marks)
        paintCoin(painter, mark, pattern.size, pick(ink, mark.colour));
}

void paintBamboo(QPainter& painter, int number, const Ink& ink, bool peacock)
{
    // In the eight, the slanted sticks lean together at the middle: the one at x 150, turned by 34
    // degrees, has its top near 150 + 95 * 0.56 = 203.
    static const QList<Pattern> patterns{
        {196, {{200, 138, Green}, {200, 362, Blue}}},
        {196, {{200, 138, Blue}, {110, 362, Green}, {290, 362, Green}}},
        {196, {{110, 138, Blue}, {290, 138, Green}, {110, 362, Green}, {290, 362, Blue}}},
        {196, {{84, 138, Green}, {316, 138, Blue}, {200, 250, Red}, {84, 362, Blue}, {316, 362, Green}}},
        {196,
         {{84, 138, Green},
          {200, 138, Green},
          {316, 138, Green},
          {84, 362, Blue},
          {200, 362, Blue},
          {316, 362, Blue}}},
        {136,
         {{200, 98, Red},
          {84, 250, Green},
          {200, 250, Blue},
          {316, 250, Green},
          {84, 402, Green},
          {200, 402, Blue},
          {316, 402, Green}}},
        {190,
         {{58, 138, Green},
          {150, 146, Green, 34},
          {250, 146, Green, -34},
          {342, 138, Green},
          {58, 362, Blue},
          {150, 354, Blue, -34},
          {250, 354, Blue, 34},
          {342, 362, Blue}}},
        {136,
         {{84, 98, Green},
          {200, 98, Red},
          {316, 98, Blue},
          {84, 250, Green},
          {200, 250, Red},
          {316, 250, Blue},
          {84, 402, Green},
          {200, 402, Red},
          {316, 402, Blue}}}};
    if (number == 1) return peacock ? paintPeacock(painter, ink) : paintSparrow(painter, ink);
    const Pattern& pattern = patterns[number - 2];
    for (const Mark& mark : pattern.marks)
        paintStick(painter, mark, pattern.size, pick(ink, mark.colour));
}

void paintCharacter(QPainter& painter, int number, const Ink& ink)
{
    // One numeral per number, in order: number 5 takes the character at position 4.
    static const QString numerals = "一二三四伍六七八九";
    painter.fillPath(ideograph(numerals.mid(number - 1, 1), {66, 8, 268, 222}, 9), ink.blue);
    painter.fillPath(ideograph("萬", {62, 232, 276, 252}, 8), ink.red);
}

}
