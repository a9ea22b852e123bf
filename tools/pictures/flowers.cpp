/*
 * Paints eight plant and season pictures and a cap from a few shared shapes. paintFlowerArt()
 * picks one static function by number, and that function composes its picture from petal(),
 * leaf(), blossom() and branch(), mostly from back to front. petal() and leaf() restore the
 * painter, but blossom() and branch() leave their pen and brush set, so code that strokes or fills
 * after them has to choose its own.
 */
#include "flowers.h"

#include <cmath>

namespace mj {

// drawing.h declares another `gold`, a Metal, in this namespace, so including it here would clash
// with this colour.
static const QColor pink{0xd9, 0x3a, 0x78}, violet{0x7a, 0x3a, 0xa0}, gold{0xe2, 0x94, 0x12},
    bark{0x6b, 0x3d, 0x22}, orange{0xd8, 0x55, 0x16}, sky{0x2a, 0x78, 0xb8};

// Draws the petal upwards from the origin and lets the painter turn it clockwise by `angle`
// degrees about its root. The curve reaches 0.525 of `width` on either side, so a width of 100
// gives 105 across. It is widest at about 0.6 of the length, and the tip is round.
static void petal(QPainter& painter, QPointF root, qreal angle, qreal length, qreal width, QColor colour)
{
    painter.save();
    painter.translate(root);
    painter.rotate(angle);
    QPainterPath path(QPointF(0, 0));
    path.cubicTo(width * 0.7, -length * 0.25, width * 0.7, -length, 0, -length);
    path.cubicTo(-width * 0.7, -length, -width * 0.7, -length * 0.25, 0, 0);
    painter.fillPath(path, colour);
    painter.restore();
}

// Turned like a petal, but pointed at both ends and widest in the middle, where it is exactly
// `width` across.
static void leaf(QPainter& painter, QPointF root, qreal angle, qreal length, qreal width, QColor colour)
{
    painter.save();
    painter.translate(root);
    painter.rotate(angle);
    QPainterPath path(QPointF(0, 0));
    path.quadTo(width, -length * 0.5, 0, -length);
    path.quadTo(-width, -length * 0.5, 0, 0);
    painter.fillPath(path, colour);
    painter.restore();
}

// Here `width` is a share of the radius, not a length: a radius of 88 with 1.15 gives petals of
// width 101.2, which overlap. The heart comes last to hide their common root.
static void blossom(QPainter& painter, QPointF centre, qreal radius, int petals, qreal width, QColor colour,
                    QColor heart)
{
    for (int i = 0; i < petals; ++i)
        petal(painter, centre, i * 360.0 / petals, radius, radius * width, colour);
    painter.setPen(QPen(ivory, radius * 0.08));
    painter.setBrush(heart);
    painter.drawEllipse(centre, radius * 0.26, radius * 0.26);
}

static void branch(QPainter& painter, const QList<QPointF>& points, qreal width, QColor colour)
{
    // A brush left by an earlier blossom would fill the bend of the branch.
    painter.setBrush(Qt::NoBrush);
    painter.setPen(QPen(colour, width, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.drawPath(through(points));
}

static void plum(QPainter& painter, const Ink& ink)
{
    branch(painter, {{60, 474}, {120, 400}, {210, 350}, {270, 270}, {350, 196}}, 20, bark);
    branch(painter, {{190, 360}, {270, 390}, {346, 384}}, 13, bark);
    blossom(painter, {168, 264}, 88, 5, 1.15, pink, gold);
    blossom(painter, {298, 336}, 66, 5, 1.15, pink, gold);
    blossom(painter, {122, 408}, 56, 5, 1.15, pink, gold);
    for (const QPointF& bud : {QPointF(340, 206), QPointF(348, 424)})
        petal(painter, bud, 30, 40, 40, ink.red);
}

static void orchid(QPainter& painter, const Ink& ink)
{
    const QList<QList<QPointF>> blades{{{190, 478}, {120, 360}, {34, 300}},
                                       {{196, 478}, {150, 330}, {110, 190}},
                                       {{206, 478}, {290, 380}, {372, 350}},
                                       {{202, 478}, {250, 400}, {330, 430}},
                                       {{196, 478}, {110, 420}, {40, 410}}};
    // The sine starts and ends short of zero, so a blade is about 13 wide at the root, 29 a little
    // before the middle and 5 at the tip.
    for (const auto& blade : blades)
        painter.fillPath(
            tapered(through(blade), [](qreal t) { return 26 * std::sin(M_PI * (0.12 + 0.86 * t)) + 3; }),
            ink.green);
    branch(painter, {{200, 470}, {214, 360}, {246, 262}}, 9, ink.green);
    for (int angle : {0, 72, 144, 216, 288})
        petal(painter, {250, 248}, angle, 92, 52, violet);
    // The lip points straight down into the gap between the petals at 144 and 216 degrees.
    petal(painter, {250, 248}, 180, 56, 48, gold);
}

static void chrysanthemum(QPainter& painter, const Ink& ink)
{
    branch(painter, {{196, 478}, {206, 420}, {200, 340}}, 16, ink.green);
    leaf(painter, {200, 456}, -66, 150, 64, ink.green);
    leaf(painter, {204, 440}, 66, 150, 64, ink.green);
    for (int i = 0; i < 18; ++i)
        petal(painter, {200, 284}, i * 20, 130, 26, orange);
    for (int i = 0; i < 14; ++i)
        petal(painter, {200, 284}, i * 360.0 / 14 + 8, 86, 24, gold);
    // The green pen of the stem, 16 wide, is still set and would outline the disc.
    painter.setPen(Qt::NoPen);
    painter.setBrush(ink.red);
    painter.drawEllipse(QPointF(200, 284), 20, 20);
}

static void bambooPlant(QPainter& painter, const Ink& ink)
{
    for (const auto& [x, top, lean] : {std::tuple(140.0, 176.0, -10.0), std::tuple(246.0, 196.0, 12.0)}) {
        qreal y = 478;
        while (y > top) {
            // Sections are 76 high and the last is cut at `top`: the first cane has joints at 402,
            // 326 and 250 and ends at 176. Each line stops 7 units early to show the joint; round
            // caps would close that gap.
            const qreal next = qMax(top, y - 76);
            const qreal shift = lean * (478 - y) / 300;
            painter.setPen(QPen(ink.green, 21, Qt::SolidLine, Qt::FlatCap));
            painter.drawLine(QPointF(x + shift, y), QPointF(x + lean * (478 - next) / 300, next + 7));
            y = next;
        }
    }
    const QColor fresh = QColor(0x3c, 0x9a, 0x3c);
    for (const auto& [x, y] : {std::pair(140.0, 250.0), std::pair(246.0, 366.0), std::pair(252.0, 222.0)}) {
        // Leaves point away from the middle of the picture, to the left on the left cane and to
        // the right on the other.
        const int side = x < 200 ? -1 : 1;
        for (int angle : {48, 84, 120})
            leaf(painter, {x, y}, side * angle, 118, 34, fresh);
    }
    leaf(painter, {150, 330}, 60, 90, 30, fresh);
    leaf(painter, {136, 402}, -70, 100, 32, fresh);
}

// Spring: a tulip-like peony opens above two leaves.
static void spring(QPainter& painter, const Ink& ink)
{
    branch(painter, {{200, 478}, {200, 330}}, 16, ink.green);
    leaf(painter, {200, 470}, -38, 190, 62, ink.green);
    leaf(painter, {200, 470}, 38, 190, 62, ink.green);
    // The outer pair comes first and darker, then the inner pair, so that the light middle petal
    // lies in front.
    for (int angle : {-58, 58, -30, 30})
        petal(painter, {200, 350}, angle, 168, 92, std::abs(angle) > 40 ? pink.darker(118) : pink);
    petal(painter, {200, 350}, 0, 176, 80, pink.lighter(135));
}

// Summer: the sun over a lotus on the water.
static void summer(QPainter& painter, const Ink& ink)
{
    for (int i = 0; i < 12; ++i)
        petal(painter, {200, 222}, i * 30, 78, 15, gold);
    painter.setPen(QPen(ivory, 7));
    painter.setBrush(ink.red);
    painter.drawEllipse(QPointF(200, 222), 42, 42);
    for (int angle : {-72, 72, -44, 44, -20, 20})
        petal(painter, {200, 430}, angle, std::abs(angle) > 60 ? 140 : 132, 62,
              std::abs(angle) > 30 ? pink : pink.lighter(130));
    petal(painter, {200, 430}, 0, 124, 54, pink);
    // The second wave is 24 lower and 40 shorter at each end.
    for (int row = 0; row < 2; ++row)
        branch(painter,
               {{60.0 + row * 40, 446.0 + row * 24},
                {130, 438.0 + row * 24},
                {200, 448.0 + row * 24},
                {270, 438.0 + row * 24},
                {340.0 - row * 40, 446.0 + row * 24}},
               11, sky);
}

// Autumn: a maple leaf.
static void autumn(QPainter& painter, const Ink&)
{
    branch(painter, {{200, 350}, {206, 420}, {236, 478}}, 14, bark);
    struct Lobe {
        qreal angle, length, width;
    };
    // All lobes grow from one point, the side ones first and the longest last. The outline is
    // given in shares of length and width, so one set of points serves all five.
    for (const Lobe& lobe :
         {Lobe{-118, 120, 44}, {118, 120, 44}, {-62, 172, 60}, {62, 172, 60}, {0, 196, 70}}) {
        painter.save();
        painter.translate(200, 368);
        painter.rotate(lobe.angle);
        const qreal l = lobe.length, w = lobe.width;
        painter.fillPath(
            [&] {
                QPainterPath path;
                path.addPolygon(QPolygonF{{-w * 0.36, 0},
                                          {-w * 0.62, -l * 0.46},
                                          {-w * 0.98, -l * 0.6},
                                          {-w * 0.46, -l * 0.72},
                                          {0, -l},
                                          {w * 0.46, -l * 0.72},
                                          {w * 0.98, -l * 0.6},
                                          {w * 0.62, -l * 0.46},
                                          {w * 0.36, 0}});
                return path;
            }(),
            orange);
        painter.setPen(QPen(gold, 6, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(QPointF(0, 0), QPointF(0, -l * 0.78));
        painter.restore();
    }
}

// Winter: a snow crystal.
static void winter(QPainter& painter, const Ink& ink)
{
    for (int i = 0; i < 6; ++i) {
        painter.save();
        painter.translate(200, 318);
        painter.rotate(i * 60);
        painter.setPen(QPen(i % 2 ? sky : ink.blue, 19, Qt::SolidLine, Qt::RoundCap));
        painter.drawLine(0, 0, 0, -144);
        // Each barb is a V that opens outwards: the one at -66 has its ends at -96, 40 units to
        // either side.
        for (int y : {-66, -108})
            painter.drawPolyline(QPolygonF{{-40.0, y - 30.0}, {0, qreal(y)}, {40, y - 30.0}});
        painter.restore();
    }
}

// The tens choose the table and the last digit the entry, so 73 gives seasons[2], autumn. The
// order within the tables is therefore fixed, and a last digit outside 1 to 4 would read past
// them.
void paintFlowerArt(QPainter& painter, int kind, const Ink& ink)
{
    using Art = void (*)(QPainter&, const Ink&);
    static const Art flowers[] = {plum, orchid, chrysanthemum, bambooPlant};
    static const Art seasons[] = {spring, summer, autumn, winter};
    (kind < 70 ? flowers : seasons)[kind % 10 - 1](painter, ink);
}

void paintCap(QPainter& painter, const Ink& ink)
{
    const QPointF tips[] = {{56, 214}, {200, 60}, {344, 214}};
    QPainterPath left(QPointF(92, 330));
    left.cubicTo(90, 240, 70, 210, 56, 214);
    left.cubicTo(90, 120, 190, 150, 200, 330);
    // Mirrors the left horn by x = 400 - x, so its foot at 92 lands on 308.
    QPainterPath right = QTransform(-1, 0, 0, 1, 400, 0).map(left);
    QPainterPath middle(QPointF(122, 330));
    middle.cubicTo(130, 200, 190, 160, 200, 60);
    middle.cubicTo(210, 160, 270, 200, 278, 330);
    painter.fillPath(left, ink.green);
    painter.fillPath(right, ink.blue);
    painter.setPen(QPen(ivory, 8));
    painter.setBrush(ink.red);
    painter.drawPath(middle);
    painter.setPen(Qt::NoPen);
    painter.setBrush(gold);
    for (const QPointF& tip : tips)
        painter.drawEllipse(tip, 26, 26);
    // The band spans y from 312 to 354 and hides the lower edges of the horns at 330.
    painter.drawRoundedRect(QRectF(84, 312, 232, 42), 20, 20);
}

}
