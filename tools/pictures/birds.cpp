/*
 * Paints three animal figures from fixed points, with y growing downwards. Each function works
 * from back to front, so the order of its calls decides what covers what: feathers, fins and legs
 * go down before the body that hides their roots. Curves come from through(), limbs of changing
 * width from tapered() and round spots from dot(). Pen, brush and, for the dragon, the transform
 * stay changed on return, so a caller that draws on has to save and restore them.
 */
#include "birds.h"

#include <cmath>

namespace mj {

static void dot(QPainter& painter, QPointF centre, qreal radius, QColor colour)
{
    // fillPath uses neither the pen nor the brush of the painter, so a dot can come between
    // strokes without disturbing them.
    QPainterPath path;
    path.addEllipse(centre, radius, radius);
    painter.fillPath(path, colour);
}

void paintSparrow(QPainter& painter, const Ink& ink)
{
    // Tail: three long feathers that end in an eye.
    const QList<QList<QPointF>> feathers{{{236, 300}, {290, 356}, {352, 396}},
                                         {{222, 310}, {262, 386}, {306, 448}},
                                         {{204, 316}, {222, 392}, {234, 462}}};
    const QColor tips[] = {ink.blue, ink.red, ink.blue};
    // Each feather widens from 22 to 44, and the first disc, 48 across, hides its blunt end. The
    // three discs share a centre and shrink, so only this order leaves rings.
    for (int i = 0; i < 3; ++i) {
        painter.fillPath(tapered(through(feathers[i]), [](qreal t) { return 22 + 22 * t; }), ink.green);
        dot(painter, feathers[i].last(), 24, ink.green);
        dot(painter, feathers[i].last(), 14, ivory);
        dot(painter, feathers[i].last(), 9, tips[i]);
    }
    // Perch and legs.
    painter.setPen(QPen(ink.red, 13, Qt::SolidLine, Qt::RoundCap));
    painter.drawLine(150, 318, 136, 392);
    painter.drawLine(186, 326, 178, 396);
    painter.setPen(QPen(ink.blue, 18, Qt::SolidLine, Qt::RoundCap));
    // drawPath also fills with the current brush, so the perch is a bare line only if the brush is
    // empty on entry.
    painter.drawPath(through({{60, 404}, {130, 398}, {212, 408}}));
    // Body and head in one sweep.
    const QPainterPath body = through({{112, 96},
                                       {150, 62},
                                       {196, 84},
                                       {206, 136},
                                       {254, 214},
                                       {262, 306},
                                       {196, 342},
                                       {128, 304},
                                       {100, 230},
                                       {112, 160}},
                                      true);
    painter.fillPath(body, ink.green);
    // Wing with its scallops.
    const QPainterPath wing =
        through({{176, 176}, {246, 206}, {300, 290}, {330, 340}, {256, 326}, {190, 290}, {160, 226}}, true);
    painter.setPen(QPen(ivory, 9));
    painter.setBrush(ink.blue);
    painter.drawPath(wing);
    // The scallops are open curves; with the blue brush still set, drawPath would also fill the
    // area between each curve and its chord.
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(ivory, 8, Qt::SolidLine, Qt::RoundCap));
    painter.drawPath(through({{196, 222}, {238, 248}, {276, 300}}));
    painter.drawPath(through({{188, 254}, {220, 280}, {250, 306}}));
    // Breast.
    painter.fillPath(through({{112, 186}, {142, 204}, {158, 262}, {178, 318}, {136, 294}, {112, 240}}, true),
                     ink.red);
    // Beak, eye and crest.
    QPainterPath beak(QPointF(118, 92));
    beak.quadTo(82, 96, 50, 128);
    beak.quadTo(90, 134, 114, 130);
    beak.closeSubpath();
    painter.fillPath(beak, ink.red);
    dot(painter, {152, 104}, 17, ivory);
    dot(painter, {149, 105}, 9, ink.black);
    for (const QPointF& tip : {QPointF(168, 26), QPointF(212, 30), QPointF(246, 56)}) {
        painter.setPen(QPen(ink.green, 10, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(QPointF(178, 78), tip);
        dot(painter, tip, 13, ink.red);
    }
}

void paintPeacock(QPainter& painter, const Ink& ink)
{
    const QPointF root(200, 330);
    // Ring 0 is the outer fan of 9 feathers, ring 1 the inner one of 7. The inner comes second, so
    // that its eyes lie over the outer shafts.
    for (int ring = 0; ring < 2; ++ring) {
        const int count = ring ? 7 : 9;
        const qreal reach = ring ? 160 : 256;
        for (int i = 0; i < count; ++i) {
            // The index is centred first: 9 feathers give -4 to 4, which at 22.5 degrees is -90 to
            // 90, and the 7 inner ones span -78 to 78. Zero points straight up.
            const qreal angle = (i - (count - 1) / 2.0) * (ring ? 26 : 22.5) * M_PI / 180;
            // The outer feathers are shorter at the sides, so that the fan stays on the tile.
            const qreal length = ring ? reach : reach - 112 * std::pow(std::sin(std::abs(angle)), 2);
            // At 90 degrees an outer feather is 256 - 112 = 144 long, so its tip is at x = 344 and
            // the disc of radius 31 ends at 375, within the width of 400. Unshortened it would end
            // at 487.
            const QPointF tip = root + QPointF(std::sin(angle), -std::cos(angle)) * length;
            painter.setPen(QPen(ink.green, 13));
            painter.drawLine(root, tip);
            dot(painter, tip, 31, ink.green);
            dot(painter, tip, 20, ivory);
            dot(painter, tip, 14, ring ? ink.red : ink.blue);
        }
    }
    // Legs, body, neck and head from the front.
    painter.setPen(QPen(ink.red, 13, Qt::SolidLine, Qt::RoundCap));
    painter.drawPolyline(QPolygonF{{176, 400}, {172, 466}, {142, 470}});
    painter.drawPolyline(QPolygonF{{224, 400}, {228, 466}, {258, 470}});
    const QPainterPath body = through({{200, 190},
                                       {228, 208},
                                       {228, 258},
                                       {262, 330},
                                       {244, 404},
                                       {200, 428},
                                       {156, 404},
                                       {138, 330},
                                       {172, 258},
                                       {172, 208}},
                                      true);
    painter.setPen(QPen(ivory, 10));
    painter.setBrush(ink.blue);
    painter.drawPath(body);
    for (int x : {-1, 0, 1}) {
        painter.setPen(QPen(ink.blue, 7));
        painter.drawLine(200, 196, 200 + x * 24, 160);
        dot(painter, QPointF(200 + x * 24, 158), 10, ink.red);
    }
    dot(painter, {187, 220}, 8, ivory);
    dot(painter, {213, 220}, 8, ivory);
    QPainterPath beak(QPointF(188, 234));
    beak.lineTo(212, 234);
    beak.lineTo(200, 262);
    beak.closeSubpath();
    painter.fillPath(beak, accent);
}

void paintDragon(QPainter& painter, QColor colour, QColor flame)
{
    // Maps the ground of 400 by 500 to x from 16 to 392 and y from 14 to 484, which leaves a
    // margin on all sides.
    painter.translate(16, 14);
    painter.scale(0.94, 0.94);
    // The centre line runs from the neck at t = 0 to the end of the tail at t = 1. Body, fins and
    // belly scales follow it when a point moves; legs, head and tuft have coordinates of their own
    // and must be moved by hand.
    const QPainterPath spine = through({{150, 128},
                                        {232, 92},
                                        {318, 130},
                                        {318, 206},
                                        {232, 248},
                                        {128, 276},
                                        {84, 340},
                                        {128, 412},
                                        {222, 420},
                                        {300, 384},
                                        {346, 316}});
    // The full width of the body at t. It grows from 50 to 64 over the first half, then falls from
    // 70 to 6, passing about 43 at t = 0.75. Above t = 1 the power would get a negative base and
    // yield NaN.
    auto width = [](qreal t) { return t < 0.5 ? 50 + 28 * t : 64 * std::pow(1 - (t - 0.5) * 2, 0.8) + 6; };
    // Finds the point `side` units off the centre line, square to it. The direction comes from two
    // points around t, clamped to stay on the path. Positive values lie to the left of travel:
    // where the line runs right, the offset points up.
    auto across = [&](qreal t, qreal side) {
        const QPointF a = spine.pointAtPercent(qMax(0.0, t - 0.01));
        const QPointF b = spine.pointAtPercent(qMin(1.0, t + 0.01));
        const QLineF along(a, b);
        return spine.pointAtPercent(t) + QPointF(along.dy(), -along.dx()) / along.length() * side;
    };
    // Fins along the back.
    for (qreal t = 0.10; t < 0.93; t += 0.062) {
        // The base is sunk 4 units into the body, which is painted later and covers it. The tip
        // lies further along the spine than both base points, so the fins lean towards the tail.
        QPainterPath fin(across(t - 0.024, width(t) / 2 - 4));
        fin.lineTo(across(t + 0.045, width(t) / 2 + 26 - 12 * t));
        fin.lineTo(across(t + 0.032, width(t) / 2 - 4));
        fin.closeSubpath();
        painter.fillPath(fin, flame);
    }
    // Legs with three claws.
    const QList<QList<QPointF>> legs{{{300, 190}, {352, 234}, {340, 282}},
                                     {{240, 238}, {236, 300}, {272, 326}},
                                     {{110, 300}, {52, 284}, {36, 242}},
                                     {{190, 416}, {196, 462}, {240, 476}}};
    for (const auto& leg : legs) {
        painter.fillPath(tapered(through(leg), [](qreal t) { return 30 - 14 * t; }), colour);
        for (int claw = -1; claw <= 1; ++claw) {
            const QLineF shin(leg[1], leg[2]);
            // angle() and fromPolar() measure degrees alike, so the middle claw continues the shin
            // and the other two turn 42 degrees to either side. The foot is leg[2], hence a leg
            // needs three points.
            QLineF nail = QLineF::fromPolar(24, shin.angle() + claw * 42).translated(leg[2]);
            painter.setPen(QPen(colour, 8, Qt::SolidLine, Qt::RoundCap));
            painter.drawLine(nail);
        }
    }
    painter.fillPath(tapered(spine, width), colour);
    // Belly scales.
    painter.setPen(QPen(ivory, 6, Qt::SolidLine, Qt::RoundCap));
    // Each scale runs from 7 units inside the edge to just past the centre line, on the side
    // opposite the fins.
    for (qreal t = 0.14; t < 0.86; t += 0.045)
        painter.drawLine(across(t, -width(t) / 2 + 7), across(t + 0.012, 2));
    // Head: open jaws to the left, a horn and a whisker.
    const QPainterPath head = through({{206, 84},
                                       {170, 62},
                                       {126, 66},
                                       {88, 92},
                                       {44, 92},
                                       {34, 116},
                                       {62, 130},
                                       {104, 132},
                                       {70, 152},
                                       {74, 172},
                                       {120, 172},
                                       {176, 162},
                                       {206, 130}},
                                      true);
    painter.fillPath(head, colour);
    painter.fillPath(
        tapered(through({{166, 74}, {202, 44}, {250, 32}}), [](qreal t) { return 22 * (1 - t) + 3; }), flame);
    painter.fillPath(
        tapered(through({{140, 70}, {156, 38}, {190, 22}}), [](qreal t) { return 20 * (1 - t) + 3; }), flame);
    painter.fillPath(
        tapered(through({{108, 168}, {120, 204}, {104, 232}}), [](qreal t) { return 18 * (1 - t) + 3; }),
        flame);
    dot(painter, {134, 98}, 13, ivory);
    dot(painter, {132, 99}, 6, Qt::black);
    // A tuft at the tail's end.
    for (int i = -1; i <= 1; ++i)
        painter.fillPath(tapered(through({{340, 326}, {352 + i * 10.0, 296}, {352 + i * 24.0, 262}}),
                                 [](qreal t) { return 20 * (1 - t) + 3; }),
                         flame);
}

}
