/*
 * Stands the camera at a named position, fits the board into the view and moves between the seats.
 * tablePosition() supplies the position; fit() then searches the distance and the point to look
 * at, and keeps them in m_controllerDistance and m_lookAtActive. fitted() joins these two with a
 * seat's angle, and the turns pass the result through turn() or straight to fly(), which tweens
 * the controller's properties. The views written out here have negative distances and tilts, which
 * puts the camera above the board; a lower distance is farther away.
 */
#include "table/camera/spacecamera.h"

#include "settings/config/coresettings.h"
#include "settings/sound/audio.h"
#include "settings/sound/audiomanager.h"

namespace mj {

static Point3D placeOf(const GameTile* tile)
{
    const TilePosition& at = tile->tile3D.position();
    return {at.x, at.y, at.z};
}

// The presets must not be empty: tablePosition() falls back to the first one and is already called
// here. With 0 as the highest tilt, a negative distance keeps the camera from going below the
// point it looks at.
SpaceCamera::SpaceCamera(const QList<TablePosition>& positionPresets)
    : m_positionPresets(positionPresets)
{
    camera.nearPlane = 128;
    const TablePosition start = tablePosition();
    m_controllerDistance = start.distance;
    controller = std::make_unique<SmoothHoverController>(
        &camera, SmoothHoverController::Settings{.panAngle = start.panAngle,
                                                 .tiltAngle = start.tiltAngle,
                                                 .distance = start.distance,
                                                 .maxTiltAngle = 0,
                                                 .wrapPanAngle = true});
    // Places the camera at once, so that project() has a position to work from before the first
    // frame.
    controller->update(false);
}

// The position

void SpaceCamera::setPositionPresets(const QList<TablePosition>& presets)
{
    // Has to be read before the list is replaced; it tells whether the camera still has the old
    // preset's tilt.
    const double before = tablePosition().tiltAngle;
    m_positionPresets = presets;
    // The camera may look elsewhere for a while.
    if (controller->tiltAngle() == before) controller->setTiltAngle(tablePosition().tiltAngle);
}

void SpaceCamera::keepClearBelow(double pixels)
{
    if (std::exchange(m_below, pixels) != pixels) updateViewSize();
}

TablePosition SpaceCamera::tablePosition() const
{
    const auto named =
        std::find_if(m_positionPresets.begin(), m_positionPresets.end(),
                     [this](const auto& preset) { return preset.name == m_tablePositionActive; });
    TablePosition position = named == m_positionPresets.end() ? m_positionPresets.first() : *named;
    position.lookAt = m_lookAtActive.value_or(Point3D());
    if (TablePosition::CUSTOM != m_tablePositionActive) return position;

    // NaN stands for a value that isn't stored. If only the distance is stored, pan and tilt stay
    // those of the preset found above.
    const auto take = [](double& value, double stored) {
        if (!std::isnan(stored)) value = stored;
    };
    position.name = TablePosition::CUSTOM;
    take(position.panAngle, CoreSettings::GAME.panAngle);
    take(position.tiltAngle, CoreSettings::GAME.tiltAngle);
    take(position.distance, CoreSettings::GAME.distance);
    return position;
}

void SpaceCamera::setTablePositionActive(const QString& name)
{
    if (name == m_tablePositionActive) return;
    const bool known =
        TablePosition::CUSTOM == name || TablePosition::ZoomX1 == name || TablePosition::ZoomX2 == name;
    m_tablePositionActive = known ? name : TablePosition::ZoomX0;

    m_looksAside = false;
    // A turn that is under way would end at the old place.
    Tween::killAll(controller.get());
    const TablePosition position = tablePosition();
    controller->setPanAngle(position.panAngle);
    controller->setTiltAngle(position.tiltAngle);
    controller->setDistance(position.distance);
    if (TablePosition::CUSTOM == m_tablePositionActive)
        m_lookAtActive = Point3D();
    else
        fit();
    // No fit runs for CUSTOM, so its own distance becomes the one that later turns go back to.
    m_controllerDistance = controller->distance();
}

void SpaceCamera::fit()
{
    m_lookAtActive = adjustTable();
    controller->setLookAtPosition(*m_lookAtActive);
    m_controllerDistance = controller->distance();
}

// Starts from the position's own distance, not the controller's current one, so the result doesn't
// depend on earlier fits. The search gets the camera by value and moves only its copy.
TableFit SpaceCamera::findFit() const
{
    const TablePosition position = tablePosition();
    return TableFit::find(camera,
                          {.size = viewRect().size(),
                           .panAngle = position.panAngle,
                           .tiltAngle = position.tiltAngle,
                           .yFactor = controller->yFactor(),
                           .boardY = container.position.y,
                           .below = m_below},
                          position.distance);
}

Point3D SpaceCamera::adjustTable()
{
    const TableFit fit = findFit();
    controller->setDistance(fit.distance);
    return fit.lookAt;
}

void SpaceCamera::updateViewSize()
{
    // The position may have been set before the screen gave the view its size.
    if (m_tablePositionActive.isEmpty() || TablePosition::CUSTOM == m_tablePositionActive) return;
    if (!m_looksAside && !Tween::isRunning(controller.get())) return fit();
    // A look aside stays as it is; only the stored fit changes, and the next turn to a seat picks
    // it up.
    const TableFit found = findFit();
    m_lookAtActive = found.lookAt;
    m_controllerDistance = found.distance;
    // The turn that is under way would end at the old fit.
    if (!m_looksAside) turn(fitted(m_tableRotation), 0.3, QEasingCurve::OutCubic);
}

QPointF SpaceCamera::project(const Point3D& point) const
{
    // A point behind the camera comes out as (0, 0), the same as the upper left corner.
    return camera.project(point, viewRect().size()).value_or(QPointF());
}

// Turns

TablePosition SpaceCamera::fitted(int angle) const
{
    TablePosition to = tablePosition();
    to.panAngle = angle;
    // The controller's own distance would be wrong here while a tween runs or the camera looks
    // aside.
    to.distance = m_controllerDistance;
    return to;
}

void SpaceCamera::fly(const TablePosition& to, double seconds, const QEasingCurve& ease,
                      const QList<TablePosition>& by, bool panBy)
{
    const auto through = [&by](auto read) {
        std::vector<double> values;
        for (const TablePosition& stop : by)
            values.push_back(read(stop));
        return values;
    };
    using T = TablePosition;
    // The names are those of the controller's Q_PROPERTY declarations and have to change with
    // them.
    std::vector<TweenValue> values{
        {"panAngle", to.panAngle,
         panBy ? through([](const T& t) { return t.panAngle; }) : std::vector<double>()},
        {"tiltAngle", to.tiltAngle, through([](const T& t) { return t.tiltAngle; })},
        {"distance", to.distance, through([](const T& t) { return t.distance; })},
        {"lookAtPositionX", to.lookAt.x, through([](const T& t) { return t.lookAt.x; })},
        {"lookAtPositionY", to.lookAt.y, through([](const T& t) { return t.lookAt.y; })},
        {"lookAtPositionZ", to.lookAt.z, through([](const T& t) { return t.lookAt.z; })}};
    // Cleared with each flight, so the methods that look aside set it after their call of turn(),
    // not before.
    m_looksAside = false;
    Tween::to(controller.get(), seconds, std::move(values), {.ease = ease, .overwrite = Overwrite::All});
}

void SpaceCamera::turn(TablePosition to, double seconds, const QEasingCurve& ease, const TablePosition* by)
{
    // The controller brings an angle back into one circle with its next frame, before the tween reads it.
    const double from = controller->panAngle() - 360 * std::floor(controller->panAngle() / 360);
    controller->setPanAngle(from);
    // std::remainder gives a way between -180 and 180: from 270 to seat 0 it is 90, so the pan
    // runs on to 360 instead of back through 180.
    to.panAngle = from + std::remainder(to.panAngle - from, 360);
    fly(to, seconds, ease, by ? QList{*by} : QList<TablePosition>(), false);
}

void SpaceCamera::rotateTable(int angle, bool animateHand)
{
    m_tableRotation = angle;
    const TablePosition to = fitted(angle);
    logDebug(QString("0:rotateTable(): angle=%1, animateHand=%2, dist=%3, tilt=%4")
                 .arg(angle)
                 .arg(animateHand ? "true" : "false")
                 .arg(m_controllerDistance)
                 .arg(to.tiltAngle));
    if (animateHand) return flyAlongHand(angle);

    // The south seat gets the plain turn even when a tile is highlighted.
    const GameTile* drawn = angle ? wall.getHilightedTile() : nullptr;
    if (!drawn) return turn(to, 0.6, QEasingCurve::InOutCubic);
    // Close over the tile: with a yFactor of 2, this stop lies about 250 * sin 55° * 2 = 410 above
    // it. It names no pan, because turn() leaves the pan out of its stops.
    const TablePosition over{.tiltAngle = -55, .distance = -250, .lookAt = placeOf(drawn)};
    turn(to, 1, Tween::slowMotion(), &over);
    AudioManager::playSound(Audio::Sounds::Game::TABLE_TURNING);
}

void SpaceCamera::flyAlongHand(int angle)
{
    // Seen from the south seat: in from the left, out to the right, low over the tiles.
    const Rotation toSeat = Rotation::aboutY(angle);
    // For angle 0 the first stop pans to 90, which puts the camera near x = -800 - 918 = -1718,
    // looking along the hand toward +x.
    const auto stop = [&](double x, double distance, double tilt) {
        return TablePosition{.panAngle = double((angle + 90) % 360),
                             .tiltAngle = tilt,
                             .distance = distance,
                             .lookAt = toSeat * Point3D{x, 60, -360}};
    };
    TablePosition to = fitted(angle);
    // The stops have pan 0 here, from (270 + 90) % 360. Ending at -90 keeps the last swing to a
    // quarter turn, as for the other seats, instead of 270 degrees.
    if (angle == 270) to.panAngle = -90;
    fly(to, 3, Tween::slowMotion(), {stop(-800, -950, -15), stop(800, -450, -25)}, true);
    AudioManager::playSound(Audio::Sounds::Game::DRAGON_FLIGHT);
}

void SpaceCamera::rotateTableQView(const QString& direction)
{
    logDebug("rotateTableQView(): direction=" + direction);
    // The sign flips pan, x and z together. For "left" the camera ends near x = -400 + 1393 = 993
    // and looks toward -x. The table's rotation stays, so a later fitted view can return to the
    // same seat.
    const double side = direction == "left" ? -1 : 1;
    turn(
        {.panAngle = side * 75, .tiltAngle = -16, .distance = -1500, .lookAt = {side * 400, -140, side * 50}},
        0.5, QEasingCurve::OutCubic);
    m_looksAside = true;
}

void SpaceCamera::rotateTableHand(int angle)
{
    logDebug("0:rotateTableHand(): angle=" + QString::number(angle));
    // Measured before m_tableRotation is overwritten. From 0 to 270 the difference is 270, so the
    // way is 90 and the turn goes straight; a way of 180 leads over a stop that is farther out and
    // almost overhead.
    int way = std::abs(m_tableRotation - angle);
    if (way > 180) way = 360 - way;
    m_tableRotation = angle;
    const TablePosition to = fitted(angle);
    if (way <= 90) return turn(to, 0.8, QEasingCurve::InOutCubic);
    TablePosition above = to;
    above.distance -= 700;
    above.tiltAngle = -80;
    turn(to, 2, QEasingCurve::InOutCubic, &above);
}

void SpaceCamera::rotateTableSide(int angle)
{
    logDebug("0:rotateTableSide(): angle=" + QString::number(angle));
    m_tableRotation = angle;
    TablePosition to = fitted(angle);
    // Ends 200 farther away than the fit, so the flag below keeps a new view size from pulling the
    // camera back in.
    to.distance -= 200;
    turn(to, 0.8, QEasingCurve::InOutCubic);
    m_looksAside = true;
}

void SpaceCamera::rotateTableToTile(const GameTile* tile)
{
    logDebug(QString("0:rotateTableToTile(): tile=%1, dist=%2, tilt=%3")
                 .arg(tile ? tile->toString() : "null")
                 .arg(m_controllerDistance)
                 .arg(tablePosition().tiltAngle));
    if (!tile) return;
    // Aims at the present pan, so turn() finds a way of 0 and only the tilt, the distance and the
    // point looked at move.
    turn({.panAngle = controller->panAngle(), .tiltAngle = -25, .distance = -1250, .lookAt = placeOf(tile)},
         0.6, QEasingCurve::InOutCubic);
    m_looksAside = true;
}

}
