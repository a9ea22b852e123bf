#pragma once

#include "table/camera/camera.h"

#include <QQuaternion>
#include <QVector3D>

namespace mj {

/// Where something stands in the frame of the drawing, which is right-handed: -z is away from the player.
struct StagePose {
    QVector3D position;
    QQuaternion rotation;

    /// The one way from the table's frame into that of the drawing. Degrees about X, Y and Z, as
    /// Rotation::of.
    static StagePose of(const Point3D& place, const Rotation::Vector& degrees = {});
    static StagePose of(const Camera& camera);
};

}
