/*
 * Collects quads into one geometry of vertices and indexes. flat and skin add their surfaces
 * through quad, and outline gives the rounded rectangles that skin can join. The order of the
 * corners of a quad decides which side it faces, so callers must keep to it.
 */
#include "table/furniture/meshbuilder.h"

namespace mj {

MeshBuilder::Outline MeshBuilder::outline(double halfWidth, double halfDepth, double radius, double y)
{
    // Five points to a corner: steps of 22.5 span its 90 degrees. For a full circle 18 spreads all
    // 20 evenly, where 22.5 would put the ends of neighbouring corners on one spot.
    const double step = radius < halfWidth ? 22.5 : 18;
    Outline points;
    for (int i = 0; i < 20; ++i) {
        const int corner = i / 5;
        const bool isRight = corner < 2;
        const bool isFar = corner % 3 == 0;
        const Point3D out = Rotation::aboutY(90 * corner + 45 + (i % 5 - 2) * step) * Point3D{0, 0, radius};
        points[i] = {(halfWidth - radius) * (isRight ? 1 : -1) + out.x, y,
                     (halfDepth - radius) * (isFar ? 1 : -1) + out.z};
    }
    return points;
}

void MeshBuilder::quad(const std::array<Point3D, 4>& corners, const std::array<QPointF, 4>& picture)
{
    // Each quad has four vertices of its own, so edges stay sharp; the second quad starts at 4 and
    // gets the indexes 4, 6, 5, 4, 7, 6.
    const auto first = quint32(m_geometry.vertices.size());
    const Point3D normal = normalized(cross(corners[1] - corners[0], corners[2] - corners[0]));
    for (int i = 0; i < 4; ++i)
        m_geometry.vertices << Geometry::Vertex{
            float(corners[i].x), float(corners[i].y), float(-corners[i].z),  float(normal.x),
            float(normal.y),     float(-normal.z),    float(picture[i].x()), float(1 - picture[i].y())};
    // Negating Z mirrors the quad, so the corners are taken in reverse to keep its front in front.
    for (quint32 corner : {0, 2, 1, 0, 3, 2})
        m_geometry.indexes << first + corner;
}

void MeshBuilder::flat(const Point3D& centre, double width, double depth, double turn, const QRectF& picture)
{
    const Rotation rotation = Rotation::aboutY(turn);
    const auto corner = [&](double x, double z) { return centre + rotation * Point3D{x, 0, z}; };
    quad({corner(-width / 2, depth / 2), corner(width / 2, depth / 2), corner(width / 2, -depth / 2),
          corner(-width / 2, -depth / 2)},
         {picture.topLeft(), picture.topRight(), picture.bottomRight(), picture.bottomLeft()});
}

void MeshBuilder::skin(const QList<Outline>& outlines, const QRectF& picture)
{
    double halfWidth = 0;
    double halfDepth = 0;
    for (const Outline& outline : outlines)
        for (const Point3D& at : outline) {
            halfWidth = std::max(halfWidth, at.x);
            halfDepth = std::max(halfDepth, at.z);
        }
    // The picture is laid on from above: the point furthest to the right, at Z 0, gets the middle
    // of its right edge.
    const auto seen = [&](const Point3D& at) {
        return picture.center() +
               QPointF(at.x / halfWidth * picture.width() / 2, -at.z / halfDepth * picture.height() / 2);
    };
    for (int ring = 1; ring < outlines.size(); ++ring)
        for (size_t i = 0; i < outlines[ring].size(); ++i) {
            const size_t next = (i + 1) % outlines[ring].size();
            const std::array corners{outlines[ring - 1][i], outlines[ring - 1][next], outlines[ring][next],
                                     outlines[ring][i]};
            quad(corners, {seen(corners[0]), seen(corners[1]), seen(corners[2]), seen(corners[3])});
        }
}

}
