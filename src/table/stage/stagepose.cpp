/*
 * Mirrors z between the table's frame and the drawing's, for places and turns alike, and works out
 * a camera's angles from its forward and up vectors.
 */
#include "table/stage/stagepose.h"

#include <numbers>

namespace mj {

StagePose StagePose::of(const Point3D& place, const Rotation::Vector& degrees)
{
    const auto turn = [](const QVector3D& axis, double angle) {
        return QQuaternion::fromAxisAndAngle(axis, float(angle));
    };
    // Mirroring z reverses turns about X and Y but not about Z. The rightmost factor acts first:
    // X, then Y, then Z.
    return {QVector3D(float(place.x), float(place.y), float(-place.z)),
            turn({0, 0, 1}, degrees.z) * turn({0, 1, 0}, -degrees.y) * turn({1, 0, 0}, -degrees.x)};
}

StagePose StagePose::of(const Camera& camera)
{
    constexpr double degree = std::numbers::pi / 180;
    const Point3D& forward = camera.forward();
    const Point3D& up = camera.up();
    // Its way over the ground; holds for a look straight down too.
    const Point3D heading = forward * up.y - up * forward.y;
    // Straight down with up at (0, 0, 1) gives the heading (0, 0, 1): a tilt of 90 and no turn.
    return of(camera.position(),
              {std::atan2(-forward.y, up.y) / degree, std::atan2(heading.x, heading.z) / degree, 0});
}

}
