#include "table/space/spacemobileflex.h"

#include "controls/frame/ui.h"
#include "settings/device/screencore.h"
#include "settings/vocabulary/events.h"
#include "table/space/repaint.h"
#include "table/tiles/tilepicker.h"

#include <QLineF>

namespace mj {

/// The middle of the board lies this much under the point that the camera turns about.
static constexpr double BoardY = -22;
/// Two taps within this time are a double tap.
static constexpr double DoubleClickMs = 400;
/// How long the dice are shown; they lie still for the last second.
static constexpr double RollMs = 3000;

static QList<TablePosition> presets()
{
    // A square screen has room above the board: the camera looks down from higher.
    const bool square = ScreenCore::isSquareScreen();
    return {{.name = TablePosition::ZoomX0,
             .panAngle = 0,
             .tiltAngle = square ? -28.0 : -21.0,
             .distance = square ? -1760.0 : -1660.0}};
}

SpaceMobileFlex& SpaceMobileFlex::getInstance()
{
    // Never destroyed, as long as anybody may still hold one of its tiles.
    static auto* table = new SpaceMobileFlex;
    return *table;
}

SpaceMobileFlex::SpaceMobileFlex()
    : Space(presets())
{
    container.position.y = BoardY;
    for (const PlayerLayout* seat : m_seats)
        playerBars.emplace(seat->seat(), seat->seat());
    arrowRotate(Player::WEST);
}

void SpaceMobileFlex::updateViewSize()
{
    // A window may have become square.
    setPositionPresets(presets());
    Space::updateViewSize();
}

// Furniture

QList<MeshData> SpaceMobileFlex::furniture() const
{
    QList<MeshData> meshes = middle.meshes();
    for (int die : {1, 2})
        meshes[die].visible = !tilesCounter.visible;
    meshes << tilesCounter.mesh(wallIsShown());
    // Upside down a 66 reads as 99.
    meshes.last().degrees.y = tableRotation();
    for (MeshData& mesh : meshes)
        mesh.brightness = gameResults.lightBehind();
    // During a deal the screen shows the plate of the seat opposite, which here lies behind the wall. On a
    // small screen the wall hides it after the deal, too, and the opened hand the own one.
    const bool isSmall = !Ui::instance().isRoomy();
    const bool hidesNorth = dealIsActive || (isSmall && wallIsShown());
    const bool hidesSouth = isSmall && playerSouth.handIsOpen();
    for (const auto& [side, plate] : playerBars) {
        meshes << plate.mesh();
        if (gameResults.replacePlates() || (hidesNorth && Player::NORTH == side) ||
            (hidesSouth && Player::SOUTH == side))
            meshes.last().visible = false;
    }
    for (const auto& [side, plate] : playerBars) {
        const auto bar = m_readyBars.find(side);
        meshes << (bar != m_readyBars.end() ? bar->second.mesh() : ReadyGUI::absent());
    }
    return meshes;
}

void SpaceMobileFlex::setBackground(const QImage& picture)
{
    m_background = picture;
    Repaint::request();
}

void SpaceMobileFlex::ready(const QString& side)
{
    if (!getPlayerBySide(side)) return;
    m_readyBars.emplace(side, side);
    Repaint::request();
}

void SpaceMobileFlex::readyClearBySide(const QString& side)
{
    if (m_readyBars.erase(side)) Repaint::request();
}

void SpaceMobileFlex::readyClearAll()
{
    m_readyBars.clear();
    Repaint::request();
}

void SpaceMobileFlex::displayPlayerName(const QString& side, const QString& name, const QString& realSide)
{
    middle.changeSideIndicator(side, realSide, !name.isEmpty());
}

void SpaceMobileFlex::displayPlayerInfo(const QString& side, QObject* view)
{
    const auto bar = playerBars.find(side);
    if (bar != playerBars.end()) bar->second.display(view);
}

void SpaceMobileFlex::rollDices(int die1, int die2)
{
    middle.rollDices(die1, die2);
    tilesCounter.visible = false;
    Scheduler::cancel(m_roll);
    m_roll = Scheduler::after(this, RollMs, [this] { putDiceAway(); });
}

void SpaceMobileFlex::putDiceAway()
{
    Scheduler::cancel(std::exchange(m_roll, 0));
    middle.stopDices();
    tilesCounter.visible = true;
    Repaint::request();
}

// Demo

void SpaceMobileFlex::demoModeTurnOn()
{
    controller->setTiltAngle(-6);
    if (m_demo) return;
    m_demo = Scheduler::everyFrame(this, [this] {
        if (isShown()) controller->setPanAngle(controller->panAngle() + 0.5);
    });
}

void SpaceMobileFlex::demoModeTurnOff()
{
    Scheduler::cancel(std::exchange(m_demo, 0));
    const TablePosition position = tablePosition();
    changeCameraAngle(position.panAngle, position.tiltAngle);
}

// The wall comes and goes

void SpaceMobileFlex::wallMoveToTable()
{
    m_collecting.endNow();
    double* y = &wallSlots.position.y;
    const TweenTarget strips(this, &wallSlots);
    Tween::killAll(&wallSlots);
    Tween::to(strips, 0.25, {{y, -50}}, {.onUpdate = [] { Repaint::request(); }});
    Tween::to(strips, 0.5, {{y, 0}},
              {.ease = QEasingCurve::OutQuint, .delay = 0.75, .onUpdate = [] { Repaint::request(); }});
    Space::wallMoveToTable();
}

void SpaceMobileFlex::wallMoveFromTable()
{
    playerSouth.clearForNewDeal();
    hideTileTimerEffect();
    m_collecting.start();
}

void SpaceMobileFlex::moveLid(double y, double seconds, QEasingCurve::Type ease, double delay)
{
    middle.lift(y, seconds, ease, delay);
    tilesCounter.lift(y, seconds, ease, delay);
}

void SpaceMobileFlex::wallOpenTable()
{
    moveLid(120, 0.5, QEasingCurve::InBack);
}

void SpaceMobileFlex::wallCloseTable(double seconds, double delay)
{
    moveLid(0, seconds, QEasingCurve::InOutCirc, delay);
}

void SpaceMobileFlex::clearOnExit()
{
    m_collecting.stop();
    stopDragging();
    if (m_demo) demoModeTurnOff();
    putDiceAway();
    Space::clearOnExit();
    readyClearAll();
    for (auto& [side, bar] : playerBars)
        bar.clear();
}

// Fingers

Ray SpaceMobileFlex::rayAt(const QPointF& pixel) const
{
    return camera.rayThrough(pixel, viewRect().size());
}

Ray SpaceMobileFlex::touchRay(const QPointF& pixel) const
{
    const auto higherBy = [&](double way) {
        Ray ray = rayAt(pixel - QPointF(0, way));
        ray.origin = ray.origin - container.position;
        return ray;
    };
    const auto isOnHand = [this](const Ray& ray) {
        const GameTile* tile = TilePicker::tileUnder(ray, wall.allTiles());
        return tile && isInOwnHand(tile);
    };
    const Ray ray = higherBy(0);
    if (TilePicker::tileUnder(ray, wall.allTiles())) return ray;
    // A phone's tiles are lower than a finger, and under the own ones nothing else is to be touched.
    const double finger = EffectPicker::FingerPoints * Ui::instance().dp();
    const Ray above = higherBy(finger / 2);
    return isOnHand(above) && !isOnHand(higherBy(finger)) ? above : ray;
}

GameTile* SpaceMobileFlex::tileAt(const QPointF& pixel) const
{
    return TilePicker::tileUnder(touchRay(pixel), wall.allTiles());
}

EffectPicker::Areas SpaceMobileFlex::touchAreas()
{
    EffectCanvas canvas(camera, container.position);
    drawTouchables(canvas);
    return EffectPicker::areasOf(canvas,
                                 [this](const Point3D& at) { return project(at + container.position); });
}

QRectF SpaceMobileFlex::areaOf(const Touchable* target)
{
    for (const EffectPicker::Area& area : touchAreas())
        if (area.target == target) return area.seen;
    return {};
}

bool SpaceMobileFlex::wasSeenAt(const GameTile* tile, const QPointF& at) const
{
    const Arrival& arrival = tile->tile3D.arrival;
    if (arrival.isSeen()) return true;
    // At the row's end no other tile can be meant, and the drawn one's face was read on its way; but as a row
    // closes after a kong, another has just lain there.
    const TileRow& row = playerSouth.concealedArray();
    const GameTile* neighbour = row.value(row.size() - 2);
    const bool isAlone = liesAtRowEnd(tile) && (!neighbour || neighbour->tile3D.arrival.isSeen());
    if (isAlone && !TileMesh::disableAnimation) return arrival.isOver();
    const auto slid = isInOwnHand(tile) ? tile->tile3D.slidLately() : std::nullopt;
    if (!slid) return false;
    Ray ray = touchRay(at);
    // The drawn tile lies on the one that makes room for it.
    GameTile* drawn = caretTile();
    if (drawn && TilePicker::tileUnder(ray, {drawn})) return false;
    // The finger means what lay under it, so the tile must have been there, too.
    ray.origin = ray.origin + Point3D{*slid, 0, 0};
    return TilePicker::tileUnder(ray, wall.allTiles()) == tile;
}

bool SpaceMobileFlex::takesTap(const QPointF& at)
{
    const Touchable* word = wordAt(at);
    const GameTile* tile = word ? nullptr : tileAt(at);
    // While the table turns, others sweep past under the finger.
    if ((tile || word || gameActions.visible) && Tween::isRunning(controller.get())) return false;
    if (word) return word->arrival.isSeen();
    // New words may offer a win with the very tile under the finger: they have to be seen before it is
    // thrown.
    return !tile || (wasSeenAt(tile, at) && (!gameActions.visible || isChoiceSeen()));
}

bool SpaceMobileFlex::isInOwnHand(const GameTile* tile) const
{
    // A thrown tile counts as concealed until the server confirms; a finger would stop it in the air.
    return !m_collecting.isRunning() && !tile->prepareToThrow() && tile->side == playerSouth.seat() &&
           GTile::TYPES::CONCEALED == tile->type();
}

void SpaceMobileFlex::pointerPressed(const QPointF& at, bool control)
{
    stopDragging();
    if (m_effectPicker.pressed(touchAreas(), at)) return;
    m_clickedTile = tileAt(at);
    m_pressedAt = at;
    GameTile* drawn = caretTile();
    m_drawnBefore = drawn && drawn->tile3D.arrival.isOver() ? drawn : nullptr;
    m_mayBeTap = true;
    if (m_clickedTile && isInOwnHand(m_clickedTile))
        m_clickedTile->tile3D.setBlendMode(TileMesh::BlendMode::Multiply);
    if (control) m_orbit = Orbit{at, controller->panAngle(), controller->tiltAngle()};
}

void SpaceMobileFlex::pointerMoved(const QPointF& at)
{
    if (m_orbit && isShown()) {
        const QPointF way = at - m_orbit->from;
        changeCameraAngle(m_orbit->panAngle + 0.3 * way.x(), m_orbit->tiltAngle + 0.3 * way.y());
    }
    if (m_clickedTile) drag(at);
    if (!m_clickedTile && m_effectPicker.moved(touchAreas(), at)) return;
    if (GameTile* tile = tileAt(at)) sendTile(TILE_MOVE, tile);
}

void SpaceMobileFlex::drag(const QPointF& at)
{
    const double delta = DRAG_DELTA * Ui::instance().dp();
    const bool mayBeDragged = dragNdropEnabled && isInOwnHand(m_clickedTile);
    // A hurried finger slips, too: as long as it stays on a tile that it doesn't push aside, it taps.
    const bool isPushed = mayBeDragged && std::abs(at.x() - m_pressedAt.x()) >= delta;
    const bool isLeft = QLineF(m_pressedAt, at).length() >= delta && tileAt(at) != m_clickedTile;
    if (m_mayBeTap && (isPushed || isLeft)) {
        m_mayBeTap = false;
        m_clickedTile->setIsDragging(mayBeDragged);
        if (!m_clickedTile->isDragging()) m_clickedTile->tile3D.setBlendMode(TileMesh::BlendMode::Normal);
    }
    if (!m_clickedTile->isDragging()) return;
    // The server may have taken the tile out of the hand meanwhile.
    if (!isInOwnHand(m_clickedTile)) return stopDragging();
    // Up and down don't count: the ray would meet the table farther to the side.
    const auto onTable = TilePicker::pointOnPlane(rayAt({at.x(), m_pressedAt.y()}), 0);
    if (onTable) playerSouth.dragTile(m_clickedTile, onTable->x);
}

void SpaceMobileFlex::pointerReleased(const QPointF& at)
{
    if (m_effectPicker.released(touchAreas(), at)) return;
    if (m_clickedTile) drag(at);
    GameTile* tapped = m_mayBeTap ? m_clickedTile.data() : nullptr;
    stopDragging();
    if (tapped) tap(tapped);
}

void SpaceMobileFlex::pointerCancelled()
{
    m_effectPicker.cancel();
    stopDragging();
}

void SpaceMobileFlex::stopDragging()
{
    m_orbit.reset();
    m_mayBeTap = false;
    GameTile* tile = std::exchange(m_clickedTile, nullptr);
    if (!tile) return;
    tile->tile3D.setBlendMode(TileMesh::BlendMode::Normal);
    tile->setIsDragging(false);
}

void SpaceMobileFlex::tap(GameTile* tile)
{
    // Nothing is thrown by a finger that came down before the drawn tile lay in the hand.
    if (const GameTile* drawn = caretTile(); drawn && drawn != m_drawnBefore) return;
    const QPointer<GameTile> tapped(tile);
    const double now = Scheduler::now();
    const bool isDouble = tile->uID == m_lastClicked && now - m_lastClickAt < DoubleClickMs;
    m_lastClicked = isDouble ? -1 : tile->uID;
    m_lastClickAt = now;
    sendTile(TILE_CLICK, tile);
    // The first event may have ended the game.
    if (isDouble && tapped) sendTile(TILE_DOUBLE_CLICK, tile);
}

void SpaceMobileFlex::sendTile(const QString& event, GameTile* tile)
{
    dispatch(EventExt(event, QVariant::fromValue(tile)));
}

void SpaceMobileFlex::wheelTurned(double notches, bool control)
{
    if (control) changeCameraDistance(notches);
}

}
