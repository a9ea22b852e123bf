#pragma once

#include "table/space/point3d.h"

#include <QPointF>
#include <QSizeF>

#include <optional>

namespace mj {

struct Ray {
    Point3D origin;
    /// Of length 1.
    Point3D direction;
};

/// The eye on the table. It answers itself what lies where on the screen, so nothing here waits for a
/// picture.
class Camera
{
public:
    double nearPlane = 512;
    double farPlane = 5120;
    /// From the lower to the upper edge of the view, in degrees.
    double fieldOfView = 16;

    const Point3D& position() const { return m_position; }
    void setPosition(const Point3D& position) { m_position = position; }
    /// Turns it toward a point, upright.
    void lookAt(const Point3D& point);
    const Point3D& forward() const { return m_forward; }
    const Point3D& up() const { return m_up; }

    /// In pixels from the upper left corner of a view of that size; nothing for what lies behind the camera.
    std::optional<QPointF> project(const Point3D& point, const QSizeF& view) const;
    Ray rayThrough(const QPointF& pixel, const QSizeF& view) const;

private:
    /// The tangent of half the field of view.
    double reach() const;

    Point3D m_position;
    Point3D m_forward{0, 0, 1};
    Point3D m_up{0, 1, 0};
    Point3D m_right{1, 0, 0};
};

}
