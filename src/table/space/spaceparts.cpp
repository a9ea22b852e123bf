/*
 * Holds the parts that lie on the table, places them by side and passes events between them. A
 * changed slot tile in the discards moves the claim timer and pointer again while they are in use;
 * menu clicks and wall counts arrive through listeners set in the constructor. The seats reach the
 * discards through the static PlayerLayout::discards, which setDiscards() keeps on the current
 * area. Marks, clearing and viewing are handed to the seats, and effects() gathers the sprites of
 * everything shown beside the tiles in one pass.
 */
#include "table/space/spaceparts.h"

#include "base/log.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/gametypes.h"
#include "table/discards/discardscommon.h"
#include "table/furniture/tilessupport.h"
#include "table/seats/declaredmove.h"
#include "table/space/repaint.h"

namespace mj {

/// What stands at a seat: a point of the board and the turn toward the player there.
struct SeatPlace {
    Name side;
    double x, z, yaw;
};

// Sets only x, z and the turn, so height and tilt stay as the constructor left them. A side that
// is not in the table leaves the object where it was.
template <size_t N>
static void placeAtSeat(TableObject& object, const SeatPlace (&places)[N], const QString& side)
{
    for (const SeatPlace& place : places) {
        if (place.side != side) continue;
        object.position.x = place.x;
        object.position.z = place.z;
        object.rotationY = place.yaw;
    }
}

static constexpr double MenuHeight = 90;
static constexpr double MenuTilt = -38;
// Each place is the one before it turned a quarter about the middle, (x, z) becoming (z, -x):
// South's (220, -280) gives West's (-280, -220), then North's (-220, 280) and East's (280, 220).
// Change one and the others have to follow.
static constexpr SeatPlace MenuPlaces[] = {{Player::SOUTH, 220, -280, 0},
                                           {Player::WEST, -280, -220, 90},
                                           {Player::NORTH, -220, 280, 180},
                                           {Player::EAST, 280, 220, -90}};
static constexpr SeatPlace TimerPlaces[] = {{Player::SOUTH, 220, -278, 0},
                                            {Player::WEST, -278, -220, 90},
                                            {Player::NORTH, -220, 278, 180},
                                            {Player::EAST, 278, 220, -90}};
// The turn is 0 at every side, so declared words keep one direction wherever they appear.
static constexpr SeatPlace MoveEffectPlaces[] = {{Player::SOUTH, 0, -200, 0},
                                                 {Player::EAST, 200, 0, 0},
                                                 {Player::WEST, -200, 0, 0},
                                                 {Player::NORTH, 0, 200, 0}};

SpaceParts::SpaceParts()
{
    setDiscards(std::make_unique<DiscardsCommon>());
    // The x and z hold until playerViewed() first names a side; the height and tilt stay for good,
    // since placeAtSeat() does not touch them.
    gameActions.position = {250, MenuHeight, -260};
    gameActions.rotationX = MenuTilt;
    actionTimer.position = {220, MenuHeight, -258};
    actionTimer.barWidth = -440;
    m_moveEffect.position.y = 50;
    charlestoneAnimation.position.y = 4;
    mjTileEffect.position.y = 4;
    mjTileEffect.scale = 0.25;

    // Every click is logged, but only MENU_CLICK is dispatched further, with its data unchanged.
    gameActions.listen<ActionEvent>(ActionMenu::ACTION_CLICKED, this, [this](ActionEvent& event) {
        logDebug("gameActions_actionClicked(): " + event.action());
        if (event.action() == ActionMenu::MENU_CLICK) dispatchAction(ActionMenu::MENU_CLICK, event.data());
    });
    wall.listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        if (Wall::TILES_COUNT_CHANGED == event.action()) updateWallTilesCounter(event.data().toInt());
    });
}

SpaceParts::~SpaceParts()
{
    // The pointer is static and may already belong to another table's discards, so it is cleared
    // only while it still points at the area that is about to be destroyed.
    if (PlayerLayout::discards == discards.get()) PlayerLayout::discards = nullptr;
}

void SpaceParts::dispatchAction(const QString& action, const QVariant& data)
{
    dispatch(ActionEvent(ActionEvent::ACTION, action, data));
}

void SpaceParts::logDebug(const QString& text)
{
    Log::debug("Space", text);
}
void SpaceParts::logWarn(const QString& text)
{
    Log::warn("Space", text);
}
void SpaceParts::onError(const QString& text)
{
    Log::error("Space", "onError(): " + text);
}

PlayerLayout* SpaceParts::getPlayerBySide(const QString& side) const
{
    for (PlayerLayout* seat : m_seats)
        if (seat->seat() == side) return seat;
    return nullptr;
}

void SpaceParts::setPellisModeEnabled(bool on)
{
    // The seats and the tile support each keep their own static flag; both are set here so that
    // they agree.
    PlayerLayout::doubleDackMode = on;
    TilesSupport::setDoubleDackMode(on);
}

QList<PlayerLayout*> SpaceParts::seatsAt(const QString& side) const
{
    // For a single side that no seat has, the list is empty, and the mark methods that loop over
    // it do nothing.
    if (All == side) return {m_seats.begin(), m_seats.end()};
    PlayerLayout* seat = getPlayerBySide(side);
    return seat ? QList{seat} : QList<PlayerLayout*>();
}

void SpaceParts::setDiscards(std::unique_ptr<Discards> area)
{
    // The assignment destroys the former area, so the shared pointer is renewed right after it.
    // The listener belongs to the area too, which is why it is added again for each new one.
    discards = std::move(area);
    PlayerLayout::discards = discards.get();
    discards->listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        if (event.action() != Discards::SLOT_TILE_UPDATED) return;
        if (tileTimer().isShown()) showMoveTimer();
        if (gameActions.visible) showMovePointer();
    });
}

// Clearing

void SpaceParts::clearForNewDeal()
{
    for (PlayerLayout* seat : m_seats)
        seat->clearForNewDeal();
    discards->clearForNewDeal();
    wall.removeAllTileEffects();
    // Must come before hide(): if the setting has changed, the old timer is dropped here, and the
    // next call builds the new kind and hides that one.
    setTileTimerIsEffectTimer(CoreSettings::GAME.effTileTimer);
    tileTimer().hide();
}

void SpaceParts::clearOnExit()
{
    // The seats and the discards let go of their tiles before the wall deletes them.
    for (PlayerLayout* seat : m_seats)
        seat->clearForNewDeal();
    discards->clearForNewDeal();
    wall.remove();
    endEffects();
}

void SpaceParts::endEffects()
{
    tileTimer().hide();
    m_tilePointer.setIsShown(false);
    stopTimer();
    gameActions.showActionButtons({});
    gameResults.removeAll();
    gameResults.transferParticles.stop();
    charlestoneAnimation.hide();
    mjTileEffect.stop();
    m_moveEffect.stop();
    m_tileFaceHint.hide();
    m_wind.stopTicking();
}

// The slot tile's time

ITileProgress& SpaceParts::tileTimer()
{
    // Made at first use and kept until setTileTimerIsEffectTimer() drops it. The kind is read from
    // the settings at that moment.
    if (m_tileTimer) return *m_tileTimer;
    m_tileTimerIsEffectTimer = CoreSettings::GAME.effTileTimer;
    if (m_tileTimerIsEffectTimer)
        m_tileTimer = std::make_unique<TileProgressTurbillon>();
    else
        m_tileTimer = std::make_unique<TileProgressBubbles>();
    return *m_tileTimer;
}

void SpaceParts::setTileTimerIsEffectTimer(bool on)
{
    // With an unchanged kind the running timer is kept. Otherwise it is only dropped; tileTimer()
    // builds the next one from the settings, not from this argument, so the setting must already
    // hold the new value.
    if (std::exchange(m_tileTimerIsEffectTimer, on) == on) return;
    m_tileTimer.reset();
    Repaint::request();
}

void SpaceParts::placeAt(TableObject& object, const GameTile* tile)
{
    // A target of Keep on an axis means that the tile does not move along it, so its present
    // position counts there. With target x 40 and z Keep, the object gets x 40 and the tile's
    // current z.
    const TilePosition& target = tile->tile3D.target();
    const TilePosition& position = tile->tile3D.position();
    object.position.x = target.x == MntParams::Keep ? position.x : target.x;
    object.position.z = target.z == MntParams::Keep ? position.z : target.z;
}

void SpaceParts::setMoveTimer(int seconds)
{
    tileTimer().setMoveTimer(seconds);
    // A negative time hides the pointer along with the timer; 0 leaves both as they are.
    if (seconds < 0) hideTileTimerEffect();
}

void SpaceParts::showMoveTimer()
{
    const GameTile* tile = discards->retrieveSlotTile(true);
    if (!tile) return;
    // A throwaway object, used only to get the resting x and z from placeAt(), because the timer
    // takes plain coordinates.
    TableObject slot;
    placeAt(slot, tile);
    const double turn = tile->tile3D.target().yRotation;
    tileTimer().moveTo(slot.position.x, slot.position.z, turn == MntParams::Keep ? 0 : turn);
    tileTimer().setIsShown(true);
}

void SpaceParts::showMovePointer()
{
    const bool isHidden = discards->slotCanBeHiddenByMenu();
    // The pointer is needed only when the menu can cover the slot tile; it is then raised by one
    // tile depth above the table. Otherwise it is hidden and keeps its old place.
    if (isHidden) {
        const GameTile* tile = discards->retrieveSlotTile(true);
        m_tilePointer.syncTile(tile);
        placeAt(m_tilePointer, tile);
        m_tilePointer.position.y = Tile3D::DEPTH;
    }
    m_tilePointer.setIsShown(isHidden);
}

void SpaceParts::hideTileTimerEffect()
{
    tileTimer().setIsShown(false);
    m_tilePointer.setIsShown(false);
}

void SpaceParts::runTimer(int seconds)
{
    if (seconds <= 0) return stopTimer();
    // The width is taken from the menu at each start, since its buttons vary: a menu 440 wide
    // gives -440, the value set in the constructor.
    actionTimer.barWidth = -gameActions.totalWidth();
    actionTimer.runTimer(seconds);
}

// Beside the seats

void SpaceParts::playerViewed(const QString& side, bool viewed)
{
    m_playerViewedSide = side;
    placeAtSeat(gameActions, MenuPlaces, side);
    placeAtSeat(actionTimer, TimerPlaces, side);
    // Every seat is told, so at most one stays viewed. With viewed false all of them lean back,
    // yet the menu still moves to the side.
    for (PlayerLayout* seat : m_seats)
        seat->setIsViewed(viewed && seat->seat() == side);
    if (PlayerLayout* seat = getPlayerBySide(side)) lendWinningTile(*seat);
    Repaint::request();
}

void SpaceParts::lendWinningTile(PlayerLayout& winner)
{
    const auto tileOf = [](const PlayerLayout& seat) {
        return firstTile(seat.concealedArray(), [](const GameTile* tile) { return tile->isMahjongTile; });
    };
    // Only a blocked hand without a winning tile of its own borrows one. The tile is really moved,
    // not copied: it leaves the first other seat that has it, and viewing that seat later can
    // bring it back under the same conditions.
    if (!winner.isBlockedHand() || tileOf(winner)) return;
    for (PlayerLayout* other : m_seats) {
        GameTile* tile = tileOf(*other);
        if (!tile) continue;
        other->retrieveCTileByUid(tile->uID);
        tile->needYMult = true;
        return winner.addTileConcealed(tile);
    }
}

void SpaceParts::displayPlayerMoveEffect(const QString& playerSide, const QString& moveType)
{
    placeAtSeat(m_moveEffect, MoveEffectPlaces, playerSide);
    const bool american = GameTypeInfo::of(gameTypeId).isAmerican();
    const auto move = DeclaredMove::of(moveType, {isJapaneseRules, isJapaneseLang, american});
    // A move type without text shows nothing.
    if (!move.text.isEmpty()) m_moveEffect.show(move.text.toUpper(), move.color);
}

void SpaceParts::displayMjSelfTileEffect(const QString& side)
{
    PlayerLayout* seat = getPlayerBySide(side);
    if (!seat) return;
    seat->handState = "mahjong";
    GameTile* tile = seat->getHilightedTile();
    if (!tile) return;
    // This flag is what lendWinningTile() searches for later. The hand state above is set even
    // when no tile is highlighted.
    tile->isMahjongTile = true;
    placeAt(mjTileEffect, tile);
    mjTileEffect.play();
}

void SpaceParts::displayTileFaceHint(const Point3D& position, const GameTile* tile)
{
    m_tileFaceHint.position = position;
    // A slot tile is shown as "slot" instead of by its side.
    m_tileFaceHint.showTile(tile->tileData(), tile->subType() == GTile::SUBTYPE::SLOT ? "slot" : tile->side);
}

// Drawing

void SpaceParts::drawTouchables(EffectCanvas& canvas)
{
    gameResults.draw(canvas);
    gameActions.draw(canvas);
}

QList<Sprite> SpaceParts::effects()
{
    EffectCanvas canvas(camera, container.position);
    charlestoneAnimation.draw(canvas);
    m_wind.draw(canvas);
    mjTileEffect.draw(canvas);
    // Tests the pointer instead of calling tileTimer(), so that drawing does not build a timer
    // that nobody has asked for.
    if (m_tileTimer) m_tileTimer->draw(canvas);
    m_tilePointer.draw(canvas);
    m_tileFaceHint.draw(canvas);
    m_moveEffect.draw(canvas);
    drawTouchables(canvas);
    // It belongs to the words.
    if (!gameActions.isCovered()) actionTimer.draw(canvas);
    gameResults.transferParticles.draw(canvas);
    return canvas.sprites();
}

// Marks

void SpaceParts::addTileEffects(const QList<TileEffect>& effects, const QString& side)
{
    for (PlayerLayout* seat : seatsAt(side)) {
        seat->tileEffectAdd(effects);
        // Marks are added as a whole list first and the seat's tiles are updated once afterwards.
        seat->tileEffectsUpdate();
    }
}

void SpaceParts::remTileEffect(const TileEffect& effect, const QString& side)
{
    for (PlayerLayout* seat : seatsAt(side)) {
        seat->tileEffectRemove(effect);
        seat->tileEffectsUpdate();
    }
}

void SpaceParts::remTileEffectAll()
{
    wall.removeAllTileEffects();
    for (PlayerLayout* seat : m_seats)
        seat->tileEffectRemoveAll();
}

void SpaceParts::updateTileEffect(const QString& side)
{
    for (PlayerLayout* seat : seatsAt(side))
        seat->tileEffectsUpdate();
}

void SpaceParts::dimTileLights(const QString& side, bool lit)
{
    if (PlayerLayout* seat = getPlayerBySide(side)) seat->setIsLight(lit);
}

QString SpaceParts::getDebugInfo() const
{
    QString text;
    for (const PlayerLayout* seat : m_seats)
        text += "\n" + seat->getDebugInfo();
    return text;
}

}
