/*
 * Checks with worked numbers how a camera turns table points into pixels and back, how two
 * controllers ease it to a new place, and how the table is fitted into a view. Nothing is drawn:
 * points go through project() and rayThrough(), and time passes through Scheduler::advance(). Many
 * expected positions come from orbit(pan, tilt, distance, factor), whose last argument multiplies
 * the height. The hover controller is settled with update(false) first, so that the next frame
 * starts from a known place.
 */
#include "table/camera/tablefit.h"
#include "table/space/basic3ds.h"
#include "table/space/repaint.h"
#include "table/tablefixture.h"
#include "table/tiles/tilepicker.h"

namespace mj {

class CameraTest : public TableTest
{
protected:
    // The default of 0.1 suits expected values rounded to one decimal; the way back through a ray
    // asks for 1e-6.
    static void expectPoint(const Point3D& got, const Point3D& expected, double within = 0.1)
    {
        EXPECT_NEAR(got.x, expected.x, within);
        EXPECT_NEAR(got.y, expected.y, within);
        EXPECT_NEAR(got.z, expected.z, within);
    }
    /// Above the south edge.
    static Camera tableCamera()
    {
        Camera camera;
        // This gives 1660 * cos 21° = 1549.7 to the south and 2 * 1660 * sin 21° = 1189.8 upward.
        camera.setPosition(SmoothHoverController::orbit(0, -21, -1660, 2));
        camera.lookAt({});
        return camera;
    }

    const QSizeF view{1280, 720};
};

TEST_F(CameraTest, SeesTheTableFromTheSouth)
{
    const Camera camera = tableCamera();
    expectPoint(camera.position(), {0, 1189.8, -1549.7});
    const auto on = [&](const Point3D& point) {
        return camera.project(point, view).value_or(QPointF(-1, -1));
    };
    EXPECT_EQ(on({}), QPointF(640, 360));
    EXPECT_GT(on({100, 0, 0}).x(), 640) << "east is at the right";
    EXPECT_LT(on({0, 0, 100}).y(), 360) << "north is at the top";
    EXPECT_LT(on({0, 50, 0}).y(), 360);
    // Half the view's height at the distance of the look-at point: 1953.8 * tan 8° = 274.6 units.
    EXPECT_NEAR(on({100, 0, 0}).x(), 640 + 100 / 274.6 * 360, 0.1);
    // At the camera's height but 150 farther south, against its view to the north, so there is no
    // pixel to return.
    EXPECT_FALSE(camera.project({0, 1189.8, -1700}, view)) << "behind the camera";
}

TEST_F(CameraTest, ARayGoesBackToThePointItShows)
{
    for (double pan : {0.0, 90.0, 200.0}) {
        Camera camera;
        camera.setPosition(SmoothHoverController::orbit(pan, -30, -1500, 2) + Point3D{0, -50, 0});
        camera.lookAt({0, -50, 0});
        for (const Point3D& point : {Point3D{0, 0, 0}, Point3D{-300, 0, 120}, Point3D{250, 0, -350}}) {
            // A pixel doesn't tell how far away its point is, so the ray is cut with the plane of
            // height 0. The points above must therefore have y = 0.
            const Ray ray = camera.rayThrough(*camera.project(point, view), view);
            expectPoint(*TilePicker::pointOnPlane(ray, 0), point, 1e-6);
        }
    }
}

TEST_F(CameraTest, FindsTheTileUnderTheFinger)
{
    PlayerLayout seat(Player::SOUTH);
    deal(seat, {15, 16, 17});
    GameTile* lying = tile(18);
    // Its depth of 17.6 rests on the table: the centre is at 8.8, so the top is at 17.6, the
    // height of the touches below.
    lying->tile3D.setPosition({.x = 50, .y = 8.8, .z = -200, .xRotation = 90, .yRotation = 90, .scale = 1.6});
    GameTile* hidden = tile(19);
    hidden->tile3D.setPosition({.x = -150, .y = -30, .z = -200, .xRotation = -90});
    // The dealt tiles need time to arrive before their positions are read.
    Scheduler::advance(1000);
    const TileRow tiles = seat.concealedArray() + TileRow{lying, hidden};

    const Camera camera = tableCamera();
    const auto touch = [&](const Point3D& point) {
        return TilePicker::tileUnder(camera.rayThrough(*camera.project(point, view), view), tiles);
    };
    // The middle one of the standing tiles: 35.2 wide from x -243.2, 44 high.
    const TilePosition& at = tiles[1]->tile3D.position();
    // On the near face 17 to the side still hits, as half the width is 17.6, and 19 meets the
    // neighbour. A line of sight falls by nearly one unit for each unit northward: aimed at the
    // table 30 behind the tile it crosses the tile below its top at 44, aimed 80 behind it passes
    // above.
    const struct {
        Point3D point;
        GameTile* tile;
    } cases[] = {{{at.x, 43, at.z - 8.8}, tiles[1]},
                 {{at.x - 17, 22, at.z - 8.8}, tiles[1]},
                 {{at.x + 17, 1, at.z - 8.8}, tiles[1]},
                 {{at.x - 19, 22, at.z - 8.8}, tiles[0]},
                 {{at.x, 0, at.z + 30}, tiles[1]},
                 {{at.x, 0, at.z + 80}, nullptr},
                 // Lies across: 44 wide, 35.2 deep.
                 {{50 + 21, 17.6, -200}, lying},
                 {{50 + 23, 17.6, -200}, nullptr},
                 {{50, 17.6, -200 + 18.5}, nullptr},
                 {{-150, -30, -200}, nullptr}};
    for (const auto& c : cases)
        EXPECT_EQ(touch(c.point), c.tile) << c.point.x << " " << c.point.y << " " << c.point.z;
    // A tile that isn't visible must not catch the tap, though it still lies there.
    lying->tile3D.setVisible(false);
    EXPECT_EQ(touch({50, 17.6, -200}), nullptr);
}

TEST_F(CameraTest, EasesToItsPlaceAndRests)
{
    Camera camera;
    SmoothHoverController controller(&camera, {.tiltAngle = -21, .distance = -1660, .maxTiltAngle = -5});
    // Without easing the camera is in its place at once.
    controller.update(false);
    expectPoint(camera.position(), {0, 1189.8, -1549.7});
    controller.setPanAngle(90);
    // One frame covers a ninth of the way: 90 / 9 = 10 degrees.
    Scheduler::advance(Scheduler::FrameMs);
    expectPoint(camera.position(), SmoothHoverController::orbit(10, -21, -1660, 2));
    Scheduler::advance(3000);
    expectPoint(camera.position(), {-1549.7, 1189.8, 0});
    // Takes away the requests left from the movement, so that the next take() tells about the rest
    // alone.
    Repaint::take();
    Scheduler::advance(1000);
    EXPECT_FALSE(Repaint::take());

    // Even update(false) moves the aim by a ninth only, from 0 to 10 of 90.
    controller.setLookAtPositionX(90);
    controller.update(false);
    EXPECT_NEAR(camera.forward().x, normalized(Point3D{10, 0, 0} - camera.position()).x, 1e-6)
        << "the aim always eases";

    // Angles outside the limits are cut to them, and a new limit also moves the present angle: -90
    // becomes -40.
    controller.setTiltAngle(10);
    EXPECT_EQ(controller.tiltAngle(), -5);
    controller.setTiltAngle(-95);
    EXPECT_EQ(controller.tiltAngle(), -90);
    controller.setMinTiltAngle(-40);
    EXPECT_EQ(controller.tiltAngle(), -40);
    controller.setSteps(0);
    EXPECT_EQ(controller.steps(), 1);
}

TEST_F(CameraTest, NewLimitsAndFactorsHoldAtOnce)
{
    Camera camera;
    SmoothHoverController controller(&camera, {.panAngle = 40, .tiltAngle = -21, .distance = -1660});
    controller.setMinPanAngle(50);
    EXPECT_EQ(controller.panAngle(), 50);
    // The lower limit of 50 has to go before an upper one of -30 can hold.
    controller.setMinPanAngle(-SmoothHoverController::Unlimited);
    controller.setMaxPanAngle(-30);
    controller.setMaxTiltAngle(-30);
    controller.setYFactor(1);
    controller.setWrapPanAngle(true);
    controller.update(false);
    EXPECT_EQ(controller.panAngle(), 330);
    // Pan 330, tilt -30: 1660 * cos 30° = 1437.6 outward, of which half goes to x and 1245 to z.
    // With a factor of 1 the height is 1660 / 2 = 830.
    expectPoint(camera.position(), {718.8, 830, -1245});
}

TEST_F(CameraTest, TurnsTheShortWay)
{
    const std::tuple<double, double, double> cases[] = {
        {0, -30, 330}, {0, -360, 360}, {10, 720, 0}, {350, 10, 10}, {0, 270, 270}};
    for (const auto& [from, to, ends] : cases) {
        Camera camera;
        SmoothHoverController controller(
            &camera, {.panAngle = from, .tiltAngle = -21, .distance = -1000, .wrapPanAngle = true});
        controller.update(false);
        controller.setPanAngle(to);
        // The remainder lies between -180 and 180: from 350 to 10 it is 20 and not -340, from 10
        // to 720 it is -10.
        const double shortWay = std::remainder(to - from, 360);
        Scheduler::advance(Scheduler::FrameMs);
        expectPoint(camera.position(), SmoothHoverController::orbit(from + shortWay / 9, -21, -1000, 2));
        // After one frame the angle already reads as the goal, brought into one turn, while the
        // camera is still on its way.
        EXPECT_EQ(controller.panAngle(), ends);
    }
}

TEST_F(CameraTest, TheBoardFillsTheView)
{
    for (const auto& [size, tilt, distance] :
         {std::tuple(QSizeF(1280, 720), -21.0, -1660.0), std::tuple(QSizeF(1136, 640), -21.0, -1660.0),
          std::tuple(QSizeF(2400, 1080), -21.0, -1660.0), std::tuple(QSizeF(2048, 1536), -28.0, -1760.0)}) {
        // The fit holds for the tilt and the height factor given here, so the camera below must be
        // placed with the same ones.
        const TableFit fit = TableFit::find(Camera(), {size, 0, tilt, 2, -22}, distance);
        Camera camera;
        camera.setPosition(fit.lookAt + SmoothHoverController::orbit(0, tilt, fit.distance, 2));
        camera.lookAt(fit.lookAt);
        const QRectF screen({}, size);
        // The hands and melds of south and north, lying 22 deeper with the board.
        for (const Point3D& corner : {Point3D{-280, -22, -354}, Point3D{350, -22, -354},
                                      Point3D{280, 25, 320}, Point3D{-350, -5, 354}})
            EXPECT_TRUE(screen.contains(*camera.project(corner, size))) << size.width() << " " << corner.x;
        // One edge is enough, since the shape of the view decides which of them stops the board.
        // For 1280 x 720 that allows 51 pixels at the left or 29 at the bottom.
        const QPointF nearLeft = *camera.project({-370, -22, -370}, size);
        EXPECT_TRUE(std::abs(nearLeft.x()) < size.width() * 0.04 ||
                    std::abs(nearLeft.y() - size.height()) < size.height() * 0.04)
            << "no margin at both edges";
    }
    // A strip of 97 at the bottom stays free, so the near corner must end above 1382 - 97 = 1285.
    const QSizeF aboveTaskBar(2048, 1382);
    const double actionBar = 97;
    const TableFit fit = TableFit::find(Camera(), {aboveTaskBar, 0, -28, 2, -22, actionBar}, -1760);
    Camera camera;
    camera.setPosition(fit.lookAt + SmoothHoverController::orbit(0, -28, fit.distance, 2));
    camera.lookAt(fit.lookAt);
    EXPECT_LT(camera.project({350, -22, -354}, aboveTaskBar)->y(), aboveTaskBar.height() - actionBar);
    // An empty or one pixel thin view must still give a finite distance.
    for (const QSizeF& strange : {QSizeF(0, 0), QSizeF(1, 4000), QSizeF(4000, 1)})
        EXPECT_TRUE(std::isfinite(TableFit::find(Camera(), {strange, 0, -21, 2, -22}, -1660).distance));
}

TEST_F(CameraTest, NamesWhyDrawingIsSlow)
{
    // Details come for the reason oldDriver, even with more text behind it; another reason or
    // plain OpenGL leaves them null.
    EXPECT_TRUE(StageInfo::of("OpenGL").driverDetails.isNull());
    EXPECT_TRUE(StageInfo::of("Software Hw_disabled=other").driverDetails.isNull());
    EXPECT_TRUE(
        StageInfo::of("software hw_disabled=oldDriver (x)").driverDetails.startsWith("There are known"));
}

TEST_F(CameraTest, FollowsAnObjectUntilItIsGivenAPoint)
{
    Camera camera = tableCamera();
    SmoothLookAtController controller(&camera);
    TableObject object;
    controller.setLookAtObject(&object);
    Scheduler::advance(500);
    // The controller isn't told of the move; it has to notice the new position by itself.
    object.position = {200, 0, 100};
    Scheduler::advance(3000);
    EXPECT_LT((*camera.project(object.position, view) - QPointF(640, 360)).manhattanLength(), 1);

    // Setting one coordinate lets go of the object but keeps the other two, so x 200 and z 100
    // stay although the object goes back to the origin.
    controller.setLookAtPositionY(50);
    object.position = {};
    Scheduler::advance(500);
    expectPoint(controller.lookAtPosition(), {200, 50, 100});
}

}
