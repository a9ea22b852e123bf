#include "table/camera/tablefit.h"

#include "table/camera/smoothhovercontroller.h"

namespace mj {

static constexpr double Step = 2;
/// More than any real view needs, so that a strange one ends too.
static constexpr int MostSteps = 2000;

TableFit TableFit::find(Camera camera, const View& view, double distance)
{
    TableFit fit{distance, {}};
    if (view.size.isEmpty()) return fit;

    const Point3D nearLeft{-370, view.boardY, -370};
    const Point3D farLeft{-350, view.boardY + 50, 350};
    const Point3D nearestTile{0, view.boardY, -356};
    const double height = view.size.height();
    // Seen from where the controller will put the camera. A corner behind it is not in view.
    const auto see = [&](const Point3D& corner) {
        camera.setPosition(fit.lookAt + SmoothHoverController::orbit(view.panAngle, view.tiltAngle,
                                                                     fit.distance, view.yFactor));
        camera.lookAt(fit.lookAt);
        return camera.project(corner, view.size).value_or(QPointF(-1, height + 1));
    };
    const auto isInside = [&] {
        const QPointF corner = see(nearLeft);
        return corner.x() > 0 && corner.y() < height &&
               (view.below == 0 || see(nearestTile).y() < height - view.below);
    };
    int steps = 0;
    const auto mayGoOn = [&steps] { return ++steps < MostSteps; };

    while (!isInside() && mayGoOn())
        fit.distance -= Step;
    while (isInside() && mayGoOn())
        fit.distance += Step;

    // The board hangs at the left or the lower edge now. What is free above it is shared with below, and
    // where the lower edge was the limit, there is room to come nearer.
    const bool hangsAtLeft = see(nearLeft).x() <= 0;
    while (see(farLeft).y() > std::max(0.0, height - see(nearLeft).y()) && mayGoOn()) {
        fit.lookAt.y -= Step;
        while (!hangsAtLeft && isInside() && mayGoOn())
            fit.distance += Step;
    }
    return fit;
}

}
