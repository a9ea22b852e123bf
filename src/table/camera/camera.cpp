/*
 * Turns points into pixels and pixels into rays, with three axes of length 1 that lookAt() keeps
 * at right angles. project() and rayThrough() undo each other, apart from the depth, so a change
 * to one needs its counterpart in the other.
 */
#include "table/camera/camera.h"

#include <numbers>

namespace mj {

void Camera::lookAt(const Point3D& point)
{
    const Point3D way = point - m_position;
    // At the camera's own position there is no direction, so the old axes stay.
    if (dot(way, way) == 0) return;
    m_forward = normalized(way);
    // Looking straight down, "up" is undefined: the camera keeps its previous right axis.
    const Point3D right = cross({0, 1, 0}, m_forward);
    if (dot(right, right) > 1e-12) m_right = normalized(right);
    m_up = cross(m_forward, m_right);
}

double Camera::reach() const
{
    return std::tan(fieldOfView / 360 * std::numbers::pi);
}

std::optional<QPointF> Camera::project(const Point3D& point, const QSizeF& view) const
{
    const Point3D way = point - m_position;
    const double depth = dot(way, m_forward);
    if (depth <= 0) return {};
    // Pixels per unit at this depth: with 16 degrees, a height of 800 and a depth of 1000 it is
    // 400 / 140.5, about 2.85.
    const double scale = view.height() / 2 / (depth * reach());
    return QPointF(view.width() / 2 + dot(way, m_right) * scale, view.height() / 2 - dot(way, m_up) * scale);
}

Ray Camera::rayThrough(const QPointF& pixel, const QSizeF& view) const
{
    const double scale = reach() / (view.height() / 2);
    const double x = (pixel.x() - view.width() / 2) * scale;
    const double y = (view.height() / 2 - pixel.y()) * scale;
    return {m_position, normalized(m_forward + m_right * x + m_up * y)};
}

}
