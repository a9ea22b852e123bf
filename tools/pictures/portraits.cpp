/*
 * Draws portraits from a table of people: colours, a hair style and a few extras. Everything is
 * laid out on a canvas of 100 by 100 with the face centred at x = 50. Hair is split in two, one
 * part painted before the body and head and one after them, so that it can frame the face. The
 * list only stores painting functions, each with its own copy of a person.
 */
#include "portraits.h"

#include <cmath>

namespace mj {

namespace {

enum class Hair { Short, Side, Curly, Bald, Cap, Grey, Long, Bun, Bob, Wavy, Scarf, Plaits };

// The table in portraits fills this by position, so the order of the fields matters. The hair
// colour also serves for a cap or a scarf.
struct Person {
    QString name;
    QColor ground, skin, hair, clothes;
    Hair style;
    bool beard = false, glasses = false, earrings = false;
};

// Paints the hair that the head will later cover in part. It relies on the caller having switched
// the pen off. Styles that end in the default case have nothing behind the head.
void behind(QPainter& p, const Person& person)
{
    p.setBrush(person.hair);
    switch (person.style) {
    case Hair::Long:
        return p.drawRoundedRect(QRectF(24, 18, 52, 62), 26, 26);
    case Hair::Bob:
        return p.drawRoundedRect(QRectF(23, 17, 54, 46), 23, 23);
    case Hair::Wavy:
        for (const QPointF& at : {QPointF(28, 40), QPointF(72, 40), QPointF(25, 54), QPointF(75, 54),
                                  QPointF(29, 68), QPointF(71, 68)})
            p.drawEllipse(at, 11, 11);
        return p.drawEllipse(QPointF(50, 36), 26, 22);
    case Hair::Bun:
        p.drawEllipse(QPointF(50, 13), 11, 10);
        return p.drawEllipse(QPointF(50, 36), 25, 23);
    case Hair::Plaits:
        // Four beads on each side, stepping down by 10 and outwards by 1, from (50 ± 27, 46) to
        // (50 ± 30, 76).
        for (int i = 0; i < 4; ++i)
            for (int side : {-1, 1})
                p.drawEllipse(QPointF(50 + side * (27 + i), 46 + i * 10), 7, 7);
        return p.drawEllipse(QPointF(50, 37), 26, 24);
    case Hair::Scarf:
        return p.drawRoundedRect(QRectF(22, 14, 56, 72), 28, 28);
    case Hair::Curly:
        // Nine curls along the upper half of a circle of radius 23: the first at (27, 42), the
        // fifth on top at (50, 19), the last at (73, 42).
        for (int i = 0; i < 9; ++i)
            p.drawEllipse(QPointF(50, 42) + QPointF(-std::cos(i * M_PI / 8), -std::sin(i * M_PI / 8)) * 23,
                          9.5, 9.5);
        return;
    default:
        return;
    }
}

// The hair over the forehead: the part of a cap above a curve.
void fringe(QPainter& p, const Person& person, qreal left, qreal middle, qreal right)
{
    QPainterPath cap(QPointF(27, 46));
    // The top edge rises to about y = 17.5, above the head's upper end at 22. The lower edge comes
    // back from right to left through (50, middle); smaller values lie higher and show more
    // forehead, so unequal sides give a parting.
    cap.cubicTo(22, 8, 78, 8, 73, 46);
    cap.cubicTo(70, right, 60, middle, 50, middle);
    cap.cubicTo(40, middle, 30, left, 27, 46);
    p.setBrush(person.hair);
    p.drawPath(cap);
}

// Paints what lies over the forehead. Bald and Curly fall to the default: Bald has no hair at all,
// and the curls behind the head are enough for the other.
void infront(QPainter& p, const Person& person)
{
    switch (person.style) {
    case Hair::Short:
    case Hair::Grey:
        return fringe(p, person, 32, 30, 32);
    case Hair::Side:
        return fringe(p, person, 24, 32, 40);
    case Hair::Long:
    case Hair::Bun:
        return fringe(p, person, 34, 26, 34);
    case Hair::Bob:
        return fringe(p, person, 40, 37, 40);
    case Hair::Wavy:
    case Hair::Plaits:
        return fringe(p, person, 38, 25, 38);
    case Hair::Cap:
        fringe(p, person, 34, 33, 34);
        p.setBrush(person.hair.darker(140));
        // The peak reaches x = 84 while the head ends at 72, so the cap points to one side.
        return p.drawRoundedRect(QRectF(26, 30, 58, 6), 3, 3);
    case Hair::Scarf: {
        QPainterPath edge;
        edge.addRoundedRect(QRectF(24, 16, 52, 62), 26, 26);
        // Under the path's odd-even rule the ellipse becomes a hole, and the face shows through
        // from 31 to 69 across and 24 to 70 down.
        edge.addEllipse(QPointF(50, 47), 19, 23);
        p.setBrush(person.hair);
        return p.drawPath(edge);
    }
    default:
        return;
    }
}

// Paints from back to front, so the order of the steps decides what covers what. The beard and the
// front hair come before the eyes and mouth, which therefore stay visible.
void paint(QPainter& p, const Person& person)
{
    p.fillRect(QRectF(0, 0, 100, 100), person.ground);
    p.setPen(Qt::NoPen);
    p.setBrush(person.ground.lighter(116));
    p.drawEllipse(QPointF(50, 46), 42, 42);
    behind(p, person);

    p.setBrush(person.clothes);
    // Runs down to 118, past the canvas, so that only the rounded shoulders show.
    p.drawRoundedRect(QRectF(15, 78, 70, 40), 24, 24);
    // A slightly darker skin sets the neck off from the chin that is painted over it.
    p.setBrush(person.skin.darker(112));
    p.drawRoundedRect(QRectF(42, 62, 16, 24), 8, 8);
    p.setBrush(person.skin);
    for (int side : {-1, 1})
        p.drawEllipse(QPointF(50 + side * 22, 48), 4.5, 6);
    p.drawRoundedRect(QRectF(28, 22, 44, 52), 22, 24);

    if (person.beard) {
        QPainterPath beard(QPointF(28, 50));
        beard.cubicTo(28, 84, 72, 84, 72, 50);
        // The outer edge dips to 75.5, just below the chin at 74, and the upper edge passes
        // through (50, 58).
        beard.cubicTo(68, 62, 60, 58, 50, 58);
        beard.cubicTo(40, 58, 32, 62, 28, 50);
        // For the bald style person.hair isn't used, and the beard gets a fixed brown.
        p.setBrush(person.style == Hair::Bald ? QColor(0x4a, 0x34, 0x28) : person.hair);
        p.drawPath(beard);
    }
    infront(p, person);

    const QColor line(0x2e, 0x22, 0x20);
    p.setPen(Qt::NoPen);
    p.setBrush(line);
    for (int side : {-1, 1})
        p.drawEllipse(QPointF(50 + side * 9, 48), 2.7, 3.3);
    p.setBrush(QColor(0xe8, 0x70, 0x60, 70));
    for (int side : {-1, 1})
        p.drawEllipse(QPointF(50 + side * 14, 57), 4.5, 3);
    p.setBrush(Qt::NoBrush);
    p.setPen(QPen(line, 1.8, Qt::SolidLine, Qt::RoundCap));
    // Qt counts angles in sixteenths of a degree, anticlockwise from three o'clock. From 30 over
    // 120 degrees gives the upper arc of a brow; the nose and mouth start past 180 and so curve
    // downwards.
    for (int side : {-1, 1})
        p.drawArc(QRectF(50 + side * 9 - 5, 40, 10, 6), 30 * 16, 120 * 16);
    p.setPen(QPen(person.skin.darker(140), 1.8, Qt::SolidLine, Qt::RoundCap));
    p.drawArc(QRectF(47, 50, 6, 6), 200 * 16, 140 * 16);
    p.setPen(Qt::NoPen);
    p.setBrush(QColor(0xfd, 0xf6, 0xf0));
    p.drawChord(QRectF(42, 56, 16, 12), 190 * 16, 160 * 16);
    if (person.glasses) {
        // Mostly transparent, so the eyes painted earlier show through the lenses.
        p.setBrush(QColor(255, 255, 255, 50));
        p.setPen(QPen(line, 1.8));
        for (int side : {-1, 1})
            p.drawEllipse(QPointF(50 + side * 9.5, 48), 7.5, 7);
        // The lenses end at 40.5 + 7.5 = 48 and begin again at 59.5 - 7.5 = 52, which is just what
        // the bridge spans.
        p.drawLine(QPointF(48, 47), QPointF(52, 47));
    }
    if (person.earrings) {
        p.setPen(Qt::NoPen);
        p.setBrush(gold.middle);
        // These hang at the lower end of the ears and come last, so that long hair doesn't hide
        // them.
        for (int side : {-1, 1})
            p.drawEllipse(QPointF(50 + side * 23, 57), 2.4, 2.4);
    }
}

}

QList<Drawing> portraits()
{
    const QColor pale{0xf6, 0xd3, 0xb8}, fair{0xee, 0xbf, 0x98}, tan{0xd6, 0x9c, 0x6c},
        brown{0xa8, 0x6c, 0x42}, dark{0x7a, 0x4a, 0x2e};
    const QColor black{0x26, 0x20, 0x24}, chestnut{0x6a, 0x3a, 0x20}, blond{0xe0, 0xb0, 0x5a},
        grey{0xc4, 0xc4, 0xc4}, ginger{0xbc, 0x58, 0x24};
    const QList<Person> people{
        {"av_male_0", {0x2c, 0x6e, 0x58}, fair, black, {0xc0, 0x3a, 0x30}, Hair::Short},
        {"av_male_1", {0x3a, 0x5a, 0x8c}, pale, ginger, {0x2a, 0x3a, 0x52}, Hair::Side, true},
        {"av_male_2", {0xc9, 0x8a, 0x3a}, dark, black, {0xf0, 0xe6, 0xd0}, Hair::Curly},
        {"av_male_3", {0x7a, 0x3c, 0x4c}, tan, black, {0x2e, 0x6a, 0x5a}, Hair::Bald, true, true},
        {"av_male_4", {0x5a, 0x7a, 0x3c}, brown, {0xc8, 0x40, 0x32}, {0x34, 0x4a, 0x80}, Hair::Cap},
        {"av_male_5", {0x4a, 0x5c, 0x68}, pale, grey, {0x7a, 0x4a, 0x2a}, Hair::Grey, false, true},
        {"av_female_0", {0xb8, 0x50, 0x48}, fair, black, {0x24, 0x60, 0x50}, Hair::Long},
        {"av_female_1", {0x34, 0x78, 0x80}, pale, blond, {0xd8, 0x68, 0x58}, Hair::Bob},
        {"av_female_2", {0x7c, 0x52, 0x92}, dark, black, {0xe8, 0xb0, 0x40}, Hair::Wavy, false, false, true},
        {"av_female_3", {0x2c, 0x6e, 0x58}, tan, {0x3a, 0x72, 0xa6}, {0x2c, 0x56, 0x80}, Hair::Scarf},
        {"av_female_4", {0xcf, 0x94, 0x44}, brown, chestnut, {0xf2, 0xe8, 0xd6}, Hair::Plaits},
        {"av_female_5", {0x46, 0x5e, 0x88}, pale, grey, {0xa8, 0x3c, 0x54}, Hair::Bun, false, true, true}};
    QList<Drawing> list;
    // The table is local to this function, so each drawing must take its person along as a copy.
    for (const Person& person : people)
        list << Drawing{person.name, {256, 256}, [person](QPainter& painter) { paint(painter, person); }};
    return list;
}

}
