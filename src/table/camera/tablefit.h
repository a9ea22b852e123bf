#pragma once

#include "table/camera/camera.h"

namespace mj {

/// The camera's distance and aim with which the board fills the view.
struct TableFit {
    double distance;
    Point3D lookAt;

    struct View {
        QSizeF size;
        double panAngle;
        double tiltAngle;
        double yFactor;
        /// How high the board lies.
        double boardY;
        /// Pixels at the lower edge that the own tiles keep clear of.
        double below = 0;
    };
    /// Searches from `distance` on; only the camera's lens is used.
    static TableFit find(Camera camera, const View& view, double distance);
};

}
