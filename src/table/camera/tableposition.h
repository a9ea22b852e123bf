#pragma once

#include "base/name.h"
#include "table/space/point3d.h"

namespace mj {

/// A place for the camera.
struct TablePosition {
    static constexpr Name CUSTOM{u"tablePosition.CUSTOM"};
    static constexpr Name ZoomX0{u"tablePosition.X0"};
    static constexpr Name ZoomX1{u"tablePosition.X1"};
    static constexpr Name ZoomX2{u"tablePosition.X2"};

    QString name = {};
    double panAngle = 0;
    double tiltAngle = 0;
    /// Negative: on the near side of the point that it looks at.
    double distance = 0;
    Point3D lookAt = {};
};

}
