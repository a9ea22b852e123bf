#pragma once

#include "table/furniture/meshdata.h"

#include <QRectF>

namespace mj {

/// Puts a shape together in the table's frame. Pictures are parts of a texture, 0 to 1 from its upper left.
class MeshBuilder
{
public:
    /// Twenty points, clockwise as seen from above.
    using Outline = std::array<Point3D, 20>;
    /// A rectangle with round corners, a circle when the radius is all of it, or a point.
    static Outline outline(double halfWidth, double halfDepth, double radius, double y);

    /// Corners clockwise as seen from the side that shows.
    void quad(const std::array<Point3D, 4>& corners, const std::array<QPointF, 4>& picture);
    /// A rectangle that lies face up. The turn leads from the south to where its picture is read from.
    void flat(const Point3D& centre, double width, double depth, double turn, const QRectF& picture);
    /// The skin over outlines from the outermost one inwards, its picture laid on from above.
    void skin(const QList<Outline>& outlines, const QRectF& picture);

    Shape take() { return std::make_shared<Geometry>(std::move(m_geometry)); }

private:
    Geometry m_geometry;
};

}
