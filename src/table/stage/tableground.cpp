/*
 * Builds the triangles of the table's ground and paints the picture for them. A Builder collects
 * vertices and indexes in table units, with the origin in the middle of the felt and y upwards;
 * the functions for felt, pits and rim add to it, and the methods of TableGround combine them. The
 * texture places computed here rely on the layout that picture() fills: Felt, Wood and Shade. A
 * change to that layout or to the scale of the felt has to reach both sides.
 */
#include "table/stage/tableground.h"

#include "table/space/point3d.h"

#include <QPainter>
#include <QRadialGradient>

#include <numbers>

namespace mj {

namespace {

/// The felt reaches under the rim.
constexpr double FeltEdge = 385;
constexpr double MiddleEdge = TableGround::MiddleEdge;
/// The openings that the wall comes out of, as seen from the middle.
constexpr double SlotNear = 225, SlotFar = 261, SlotEnd = 220;
// The rim ends at this height and the surroundings lie at it, so the two have to share the number.
constexpr double RimBottom = -46;
constexpr double SlotDepth = 60, MiddleDepth = 195;
/// Just below the centre block: no more of the opening shows through the gap around it.
constexpr double GapDepth = 11;

// The picture: the felt as seen from above, then a row of wood and one of shade.
constexpr int Side = 1024;
// Shade ends at 1216 + 64 = 1280, the height in PictureSize; a part that grows has to move those
// below it and that height too.
constexpr QRect Felt(0, 0, Side, Side), Wood(0, 1032, Side, 176), Shade(0, 1216, Side, 64);
constexpr QSize PictureSize(Side, 1280);

/// A point of the picture as v wants it: upwards.
QPointF inPicture(const QRectF& part, double right, double down)
{
    // Right and down go from 0 to 1 within the part. The middle of Felt is pixel (512, 512), so u
    // = 0.5 and v = 1 - 512 / 1280 = 0.6.
    const QPointF at = part.topLeft() + QPointF(right * part.width(), down * part.height());
    return {at.x() / PictureSize.width(), 1 - at.y() / PictureSize.height()};
}

QPointF onFelt(double x, double z)
{
    // 800 table units span the picture of the felt, from -400 to 400, so FeltEdge at 385 stays
    // inside. paintInlay() draws to the same scale.
    return inPicture(Felt, x / 800 + 0.5, z / 800 + 0.5);
}

class Builder
{
public:
    Geometry geometry;

    // Returns the index for quad(). Vertices are not merged, since corners at one place may differ
    // in normal or in texture place.
    quint32 add(const Point3D& at, const Point3D& normal, const QPointF& uv)
    {
        geometry.vertices << Geometry::Vertex{float(at.x),     float(at.y),     float(at.z),
                                              float(normal.x), float(normal.y), float(normal.z),
                                              float(uv.x()),   float(uv.y())};
        return quint32(geometry.vertices.size() - 1);
    }
    /// Corners counter-clockwise as seen from the side that shows.
    void quad(quint32 a, quint32 b, quint32 c, quint32 d) { geometry.indexes << a << b << c << a << c << d; }

    /// Flat at a height.
    void floor(const QRectF& area, double y, const std::function<QPointF(double, double)>& uv)
    {
        // The rectangle's y stands for z, so its top is the smaller z. Left bottom, right bottom,
        // right top, left top is then counter-clockwise from above.
        const auto corner = [&](double x, double z) { return add({x, y, z}, {0, 1, 0}, uv(x, z)); };
        quad(corner(area.left(), area.bottom()), corner(area.right(), area.bottom()),
             corner(area.right(), area.top()), corner(area.left(), area.top()));
    }
    /// Four walls and a ground, seen from above.
    void pit(const QRectF& area, double depth)
    {
        // The order matters: up crossed with the way from one corner to the next has to point into
        // the pit. The first wall runs along +z, and y cross z is +x, inwards from the left.
        const Point3D corners[] = {{area.left(), 0, area.top()},
                                   {area.left(), 0, area.bottom()},
                                   {area.right(), 0, area.bottom()},
                                   {area.right(), 0, area.top()}};
        const auto shade = [](double right, double down) { return inPicture(Shade, right, down); };
        for (int i = 0; i < 4; ++i) {
            const Point3D& a = corners[i];
            const Point3D& b = corners[(i + 1) % 4];
            const Point3D inward = normalized(cross({0, 1, 0}, b - a));
            const Point3D down{0, -depth, 0};
            // The upper edge takes its colour near the top of Shade and the lower edge near its
            // bottom, clear of the part's borders.
            quad(add(a, inward, shade(0.1, 0.2)), add(b, inward, shade(0.9, 0.2)),
                 add(b + down, inward, shade(0.9, 0.9)), add(a + down, inward, shade(0.1, 0.9)));
        }
        // One point of the picture serves the whole ground, which so has an even colour.
        floor(area, -depth, [&](double, double) { return shade(0.5, 0.9); });
    }
};

const QRectF Middle(-MiddleEdge, -MiddleEdge, 2 * MiddleEdge, 2 * MiddleEdge);
// The openings end at 220 to the sides and begin at 225 from the middle, so neighbours do not
// touch at the corners.
const QRectF Slots[] = {{-SlotEnd, SlotNear, 2 * SlotEnd, SlotFar - SlotNear},
                        {-SlotEnd, -SlotFar, 2 * SlotEnd, SlotFar - SlotNear},
                        {SlotNear, -SlotEnd, SlotFar - SlotNear, 2 * SlotEnd},
                        {-SlotFar, -SlotEnd, SlotFar - SlotNear, 2 * SlotEnd}};

void addFelt(Builder& builder)
{
    // Ascending, with a line at every edge of an opening. A cell is therefore wholly open or
    // wholly felt, and testing its centre is enough: x from 80 to 220 and z from 225 to 261 has
    // its centre at (150, 243), inside a slot. Of the 81 cells, one falls to the middle and three
    // to each slot, which leaves 68. An opening with an edge elsewhere needs its line here.
    constexpr double lines[] = {-FeltEdge,  -SlotFar, -SlotNear, -SlotEnd, -MiddleEdge,
                                MiddleEdge, SlotEnd,  SlotNear,  SlotFar,  FeltEdge};
    const auto isOpen = [](const QPointF& at) {
        return Middle.contains(at) || std::any_of(std::begin(Slots), std::end(Slots),
                                                  [&](const QRectF& r) { return r.contains(at); });
    };
    for (size_t row = 1; row < std::size(lines); ++row)
        for (size_t column = 1; column < std::size(lines); ++column) {
            const QRectF cell(QPointF(lines[column - 1], lines[row - 1]), QPointF(lines[column], lines[row]));
            if (!isOpen(cell.center())) builder.floor(cell, 0, onFelt);
        }
}

/// All around the middle, in as few triangles as there can be.
void addWholeFelt(Builder& builder)
{
    // Four trapezoids between the outer square and the middle one make eight triangles, where
    // addFelt() needs 136. The wall's openings are not cut out.
    const auto at = [&](const QPointF& corner, double edge) {
        const QPointF place = corner * edge;
        return builder.add({place.x(), 0, place.y()}, {0, 1, 0}, onFelt(place.x(), place.y()));
    };
    constexpr QPointF corners[] = {{-1, -1}, {-1, 1}, {1, 1}, {1, -1}};
    for (int i = 0; i < 4; ++i) {
        const QPointF &from = corners[i], &to = corners[(i + 1) % 4];
        builder.quad(at(from, FeltEdge), at(to, FeltEdge), at(to, MiddleEdge), at(from, MiddleEdge));
    }
}

/// Four boards that meet in mitres, rounded at the corners.
void addRim(Builder& builder)
{
    // The rounded corners turn about the point (366, 366) and its likes, so the reaches in the
    // profile have to stay above 366. The radius goes from 7.4 on the inside to 47.5 on the
    // outside.
    constexpr double corner = 366;
    constexpr int arc = 4;
    // From the felt over the top and down the outside: distance from the middle, height.
    constexpr double profile[][2] = {{373.4, -0.57}, {374.2, 4.5}, {376, 7.4},
                                     {379.5, 9.14},  {405, 9.14},  {410, 7.8},
                                     {412.8, 4},     {413.5, -2},  {413.5, RimBottom}};
    constexpr int rows = std::size(profile);
    for (int side = 0; side < 4; ++side) {
        const Rotation turn = Rotation::aboutY(90 * side);
        const auto first = quint32(builder.geometry.vertices.size());
        // Out of the left corner, along the side, into the right one.
        for (int step = 0; step <= 2 * arc + 1; ++step) {
            // Steps 0 to 4 go from 135 to 90 degrees about the left corner, steps 5 to 9 from 90
            // to 45 about the right one. The straight side lies between steps 4 and 5, and the
            // ends at 45 degrees are the mitres where the next board joins.
            const bool isRight = step > arc;
            const double degrees = isRight ? 90 - (step - arc - 1) * 45.0 / arc : 135 - step * 45.0 / arc;
            const double angle = degrees / 180 * std::numbers::pi;
            const Point3D out{std::cos(angle), 0, std::sin(angle)};
            for (int row = 0; row < rows; ++row) {
                const auto& [reach, height] = profile[row];
                // The normal stands square to the line between the neighbouring rows; the first
                // and last row use themselves for the neighbour they lack. Row 4 lies between
                // (379.5, 9.14) and (410, 7.8), which gives 1.34 outwards and 30.5 upwards: almost
                // straight up.
                const auto& inner = profile[std::max(row - 1, 0)];
                const auto& outer = profile[std::min(row + 1, rows - 1)];
                const Point3D normal =
                    normalized(out * (inner[1] - outer[1]) + Point3D{0, outer[0] - inner[0], 0});
                // On the straight side out is (0, 0, 1), so z becomes 366 + reach - 366, the reach
                // itself.
                const Point3D at =
                    Point3D{isRight ? corner : -corner, height, corner} + out * (reach - corner);
                // The wood is placed by x before the turn, so the four boards look alike. The rim
                // is 827 wide, and dividing by 840 keeps u within the picture.
                builder.add(turn * at, turn * normal,
                            inPicture(Wood, at.x / 840 + 0.5, 0.03 + 0.94 * row / (rows - 1)));
                // The first step and the first row have nothing before them to join to.
                if (!step || !row) continue;
                // A step adds nine vertices: here - rows is the same row one step back, here - 1
                // the row further in.
                const quint32 here = first + quint32(step * rows + row);
                builder.quad(here - rows, here, here - 1, here - rows - 1);
            }
        }
    }
}

QRectF square(double half)
{
    return {-half, -half, 2 * half, 2 * half};
}

/// What is printed on the felt and the shadows that never move, in table units.
void paintInlay(QPainter& painter)
{
    painter.setRenderHint(QPainter::Antialiasing);
    // From here on the origin is the middle of the felt and a table unit is 1.28 pixels, to match
    // onFelt().
    painter.translate(QRectF(Felt).center());
    painter.scale(Side / 800.0, Side / 800.0);
    painter.setBrush(Qt::NoBrush);
    const auto ring = [&](double half, double radius, const QColor& colour, double width) {
        painter.setPen(QPen(colour, width));
        painter.drawRoundedRect(square(half), radius, radius);
    };
    // A band that the wall stands on, between two threads of gold.
    const double middle = (SlotNear + SlotFar) / 2, width = SlotFar - SlotNear + 4;
    ring(middle, 32, QColor(0, 14, 8, 38), width);
    // The radius changes along with the edge, to 12 and 52, which keeps the threads concentric
    // with the band at the corners.
    for (double edge : {-width / 2, width / 2})
        ring(middle + edge, 32 + edge, QColor(226, 190, 112, 70), 1.7);

    // Eight faint strokes of growing width lie on one another: all of them darken the line itself
    // and fewer reach further out, which makes a soft shadow.
    for (int step = 1; step <= 8; ++step) {
        ring(FeltEdge - 11, 10, QColor(0, 0, 0, 11), step * step * 0.7);
        ring(MiddleEdge, 2, QColor(0, 0, 0, 14), step * 2.2);
    }
}

}

Geometry TableGround::board()
{
    Builder builder;
    addFelt(builder);
    // The pits fill the openings that addFelt() leaves, as both go by Middle and Slots.
    builder.pit(Middle, MiddleDepth);
    for (const QRectF& slot : Slots)
        builder.pit(slot, SlotDepth);
    addRim(builder);
    return builder.geometry;
}

Geometry TableGround::closedBoard()
{
    Builder builder;
    // What covers comes first.
    addRim(builder);
    addWholeFelt(builder);
    builder.pit(Middle, GapDepth);
    return builder.geometry;
}

// The lids take their picture by place, as the felt does, so the printed band runs on across them.
Geometry TableGround::strips()
{
    Builder builder;
    // They overlap the felt a little, so that no crack shows.
    for (const QRectF& slot : Slots)
        builder.floor(slot.adjusted(-0.5, -0.5, 0.5, 0.5), 0.05, onFelt);
    return builder.geometry;
}

// The innermost square, at 398, has to stay hidden under the rim. That reaches 413.5 along the
// sides, but only about 399.6 in x and z at its rounded corners, so there is little room to move
// it out.
Geometry TableGround::surroundings()
{
    // From under the rim outwards: distance from the middle, light.
    constexpr double rings[][2] = {{398, 0.35}, {440, 0.6}, {520, 0.9}, {640, 1}, {50000, 1}};
    // Four vertices a ring, in the same order of corners: corner c of ring r is vertex 4 * r + c,
    // which the indexes below count on.
    Builder builder;
    for (const auto& [edge, light] : rings)
        for (const auto& [x, z] : {std::pair{-1, -1}, {-1, 1}, {1, 1}, {1, -1}})
            builder.add({x * edge, RimBottom, z * edge}, {0, 1, 0}, {light, 0});
    for (quint32 ring = 1; ring < std::size(rings); ++ring)
        for (quint32 corner = 0; corner < 4; ++corner) {
            const quint32 next = (corner + 1) % 4;
            const quint32 outer = ring * 4, inner = outer - 4;
            builder.quad(outer + corner, outer + next, inner + next, inner + corner);
        }
    return builder.geometry;
}

QImage TableGround::picture(const QImage& boardTexture)
{
    QImage picture(PictureSize, QImage::Format_RGB32);
    QPainter painter(&picture);
    const int width = boardTexture.width();
    const int height = boardTexture.height();
    // The felt is the lowest quarter of the texture without four rows at either end. With a height
    // of 1024 these are rows 772 to 1019, scaled to 1024 by 256 and so tiled four times down the
    // part.
    const QPixmap felt = QPixmap::fromImage(
        boardTexture.copy(0, height * 3 / 4 + 4, width, height / 4 - 8).scaled(Side, Side / 4));
    painter.drawTiledPixmap(Felt, felt);
    painter.drawTiledPixmap(Shade, felt);
    // Shade is the same felt, darkened by 150 / 255, about 59 percent.
    painter.fillRect(Shade, QColor(0, 0, 0, 150));
    painter.drawImage(Wood, boardTexture, QRect(0, height / 8, width, height / 2));

    // The radius of 737 pixels goes just past the corners of the felt, 724 from its middle, so the
    // light fades over the whole of it.
    QRadialGradient lamp(QRectF(Felt).center(), Side * 0.72);
    lamp.setColorAt(0, QColor(190, 255, 190, 54));
    lamp.setColorAt(0.55, QColor(150, 240, 170, 26));
    lamp.setColorAt(1, QColor(0, 0, 0, 70));
    painter.fillRect(Felt, lamp);
    // The clip is given in pixels of the picture, so it has to be set before paintInlay() shifts
    // and scales the painter.
    painter.setClipRect(Felt);
    paintInlay(painter);
    return picture;
}

}
