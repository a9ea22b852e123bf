/*
 * Runs the wall as a ring of numbered places. create() makes the tiles, moveFromTable() gives each
 * its place and moveToTable() raises them; setStartPoint() must then break the wall, because
 * draws, the dead wall and opened tiles are counted from that break. Normal draws move
 * m_currentPos down, end draws move m_end up, and both empty a place in m_places while m_allTiles
 * keeps the full set for the next deal. The wall listens to the tiles that stand in it, so their
 * updates lead to layOut(), which picks the movement by subtype.
 */
#include "table/wall/wall.h"

#include "base/log.h"
#include "settings/vocabulary/events.h"
#include "table/seats/seatsizes.h"

#include "table/space/repaint.h"

#include <array>

namespace mj {

namespace SUBTYPE = GTile::SUBTYPE;

static constexpr double FaceUp = 90;
static constexpr double FaceDown = -90;

static MntParams moveTo(const TilePosition& at, double pitch)
{
    return {.x = at.x, .y = at.y, .z = at.z, .rx = pitch, .ry = at.yRotation, .rz = 0, .scale = at.scale};
}

// Wraps a place around the ring. With 144 places, 146 becomes 2 and -1 becomes 143; the added
// m_total is needed because a C++ remainder keeps the sign. Zero when there are no tiles.
int Wall::wallIndex(int place) const
{
    return m_total ? (place % m_total + m_total) % m_total : 0;
}

// With 144 tiles, 14 of them dead, and no surplus this sends 130. The dead wall's length stays
// fixed, so an end draw lowers the number just as a normal one does.
void Wall::sendCount()
{
    dispatch(ActionEvent(ActionEvent::ACTION, TILES_COUNT_CHANGED, m_count - m_deadWallLength - surplus));
}

// With 18 stacks a side has 36 places, so place 40 is index 4 on the south side, the lower tile of
// its third stack. m_length must not be zero.
void Wall::takeSeat(int place, GameTile* tile)
{
    static constexpr std::array order{Enum::Side::WEST, Enum::Side::SOUTH, Enum::Side::EAST,
                                      Enum::Side::NORTH};
    const int perSide = 2 * m_length;
    tile->side = order[place / perSide % order.size()];
    tile->setInHandIndex(place % perSide);
}

// The tiles of a game

void Wall::create(int length, int sides)
{
    remove();
    Tile3D::fit(TileMesh::geometryType);
    SeatSizes::updateDimensions();
    // Makes the distance between stacks SideLength / length, about 24.3 for 18 stacks, so that a
    // side stays equally long for any number of them.
    setSCALE(SideLength / (length * Tile3D::WIDTH_SPACE));

    m_hasDeadWall = false;
    m_deadWallLength = 0;
    m_length = length;
    m_total = sides * 2 * length;
    m_count = m_total;
    sendCount();

    for (int place = 0; place < m_total; ++place)
        m_allTiles
            << m_tiles.emplace_back(std::make_unique<GameTile>(GTile::CLOSED, GTile::TYPES::WALL)).get();
    // Nobody sees them go.
    moveFromTableFast();
}

void Wall::remove()
{
    m_allTiles.clear();
    m_places.clear();
    m_tiles.clear();
    m_isShown = false;
    Repaint::request();
}

// The seat is set before the subtype and the type before the listener, because layOut() reads side
// and index, and onTileAction() turns away a tile that is not of type WALL.
void Wall::moveFromTable(int subType, bool forced)
{
    for (int place = 0; place < m_allTiles.size(); ++place) {
        GameTile* tile = m_allTiles[place];
        takeSeat(place, tile);
        tile->setIsShifted(false);
        // The deal may have ended while it was on its way out of a hand.
        tile->setIsDragging(false);
        tile->setPrepareToThrow(false);
        tile->prepareToThrowPos.reset();
        tile->changeId(GTile::CLOSED, subType);
        tile->setType(GTile::TYPES::WALL);
        listenTo(tile);
        if (forced) tile->commitTile();
    }
    m_places = m_allTiles;
    m_isShown = false;
}

void Wall::moveToTable()
{
    // The lists differ while a tile is drawn or exchanged; then all are collected first, at once
    // and unseen.
    if (m_places != m_allTiles) moveFromTableFast();
    for (GameTile* tile : m_allTiles) {
        // Some may still be on their way under the table.
        if (tile->subType() != SUBTYPE::WALL_HIDDEN_TO_OPEN) hide(tile);
        tile->changeId(GTile::CLOSED, SUBTYPE::WALL_HIDDEN_TO_OPEN);
        tile->setChoosedForCharlestone(false);
        tile->setIsShown(false);
        tile->isKong = false;
        tile->group = -1;
    }
    m_count = m_total;
    m_isShown = true;
}

// An odd place goes down to the lower tile of its stack. With 18 stacks, 41 becomes 40, which lies
// between 36 and 72 on the south side and so moves on to 76 on the east side.
void Wall::setStartPoint(int place)
{
    m_startPoint = place % 2 ? wallIndex(place - 1) : place;
    // The wall is never broken in front of the south player.
    if (m_startPoint > 2 * m_length && m_startPoint < 4 * m_length) m_startPoint += 2 * m_length;
    m_currentPos = m_startPoint;
    // Two places back, so that the first end draw takes the upper tile of the stack at the break:
    // from 76, m_end is 74 and that draw takes 77, while the first normal draw takes 75.
    m_end = wallIndex(m_startPoint - 2);
}

// Draws

GameTile* Wall::take(int place)
{
    GameTile* tile = m_places[place];
    tile->unlisten(this);
    m_places[place] = nullptr;
    --m_count;
    sendCount();
    return tile;
}

// Clears what a hand may have set on the tile. The wall listens again only after these changes, so
// they don't lay the tile out; the callers do that, and send the count.
void Wall::put(int place, GameTile* tile)
{
    m_places[place] = tile;
    takeSeat(place, tile);
    tile->setChoosedForCharlestone(false);
    tile->setIsShown(false);
    tile->isKong = false;
    tile->group = -1;
    tile->needYMult = true;
    tile->setSubType(SUBTYPE::NORMAL);
    tile->setType(GTile::TYPES::WALL);
    tile->setIsForceOpened(m_isForceOpened);
    listenTo(tile);
    ++m_count;
}

static QString drawError(const QString& what)
{
    return "Error getting tile from wall: " + what;
}

// Peeking leaves the position and the count alone. If an end draw took 77 and m_currentPos is 78,
// place 77 is empty, so the lower tile at 76 comes next.
GameTile* Wall::getTile(bool peek)
{
    int place = wallIndex(m_currentPos - 1);
    // An end draw has taken the upper tile of this stack.
    if (place % 2 && !m_hasDeadWall && place == m_end) place = wallIndex(m_end - 1);
    GameTile* tile = m_places.value(place);
    if (!tile)
        throw Failure(drawError(QString("startPoint=%1, currentPos=%2, totalWallLength=%3, tile=null")
                                    .arg(m_startPoint)
                                    .arg(m_currentPos)
                                    .arg(m_total)));
    if (peek) return tile;
    m_currentPos = place;
    return take(place);
}

// Reverses getTile(): a tile drawn from 75 returns there and m_currentPos becomes 76, so the next
// draw takes it again.
void Wall::addTile(GameTile* tile)
{
    const int place = m_currentPos;
    put(place, tile);
    const bool halfStack = place % 2 && !m_hasDeadWall && place == m_end;
    m_currentPos = wallIndex((halfStack ? m_end : place) + 1);
    sendCount();
    layOut(tile);
}

GameTile* Wall::getTileFromEnd()
{
    // Upper tile, lower tile, then the next stack up: from 74 this gives 77, 76, 79.
    int place = wallIndex(m_end % 2 ? m_end - 1 : m_end + 3);
    // The last stack: a normal draw has taken its upper tile.
    if (place % 2 && !m_places.value(place)) --place;
    if (!m_places.value(place))
        throw Failure(drawError(QString("startPoint=%1, currentPos=%2, totalWallLength=%3")
                                    .arg(m_startPoint)
                                    .arg(m_currentPos)
                                    .arg(m_total)));
    m_end = place;
    GameTile* tile = take(place);
    if (m_hasDeadWall) deadWallUpdate();
    return tile;
}

void Wall::addTileToEnd(GameTile* tile)
{
    put(m_end, tile);
    // The step of an end draw reversed: 77 goes back to 74, and 76 to 77.
    m_end = wallIndex(m_end % 2 ? m_end - 3 : m_end + 1);
    if (m_hasDeadWall) deadWallUpdate();
    sendCount();
    layOut(tile);
}

// The first id goes to the next normal draw, at m_currentPos - 1, and the others follow downward.
// An empty place uses up its id.
void Wall::fill(const QList<int>& fullIds)
{
    for (int i = 0; i < fullIds.size() && i < m_total; ++i)
        if (GameTile* tile = getTileLinkByIndex(m_currentPos - 1 - i)) tile->changeId(fullIds[i]);
}

// The dead wall

QList<int> Wall::placesAtEnd(int count) const
{
    QList<int> places;
    int place = m_end;
    for (int i = 1; i <= count; ++i) {
        place += place % 2 ? -1 : 3;
        // An odd count ends within a stack, whose upper tile a normal draw takes first, so the
        // lower one is counted: from 74, three places are 77, 76 and 78.
        if (i == count && place % 2) --place;
        places << wallIndex(place);
    }
    return places;
}

void Wall::createDeadWall(int length)
{
    m_hasDeadWall = true;
    m_deadWallLength = length;
    deadWallUpdate();
}

void Wall::deadWallUpdate()
{
    for (int place : placesAtEnd(m_deadWallLength)) {
        GameTile* tile = m_places.value(place);
        // A WALL_DORA tile keeps its subtype, or layOut() would no longer hold it face up.
        if (tile && tile->subType() != SUBTYPE::WALL_DORA) tile->setSubType(SUBTYPE::WALL_DEAD);
    }
}

void Wall::open(const QList<int>& fullIds)
{
    const QList<int> places = placesAtEnd(int(fullIds.size()));
    for (int i = 0; i < places.size(); ++i) {
        if (GameTile* tile = m_places.value(places[i]))
            tile->changeId(fullIds[i], SUBTYPE::WALL_OPEN);
        else
            Log::warn("Wall", "open(): no tile: index=" + QString::number(places[i]));
    }
}

void Wall::markDWshifted()
{
    for (int place : placesAtEnd(m_deadWallLength)) {
        GameTile* tile = m_places.value(place);
        if (!tile || place % 2 == 0) continue;
        if (tile->subType() != SUBTYPE::WALL_DEAD && tile->subType() != SUBTYPE::WALL_DORA) continue;
        tile->setIsShifted(true);
        tile->commitTile();
    }
}

// All tiles, in whatever zone

void Wall::setForceOpenedHand(bool on)
{
    if (std::exchange(m_isForceOpened, on) == on) return;
    for (GameTile* tile : m_allTiles)
        tile->setIsForceOpened(on);
}

GameTile* Wall::getHilightedTile() const
{
    return firstTile(m_allTiles, [](const GameTile* tile) { return tile->isHighlighted(); });
}

TileRow Wall::getJokersForRedeem() const
{
    TileRow jokers;
    std::copy_if(m_allTiles.begin(), m_allTiles.end(), std::back_inserter(jokers), [](const GameTile* tile) {
        return GTile::TYPES::MELDED == tile->type() && isDefinedJoker(tile);
    });
    return jokers;
}

void Wall::updateAllTileTextures()
{
    for (GameTile* tile : m_allTiles)
        tile->tile3D.updateTexture();
}

void Wall::removeAllTileEffects()
{
    for (GameTile* tile : m_allTiles)
        tile->setTileEffect({});
}

// Layout

void Wall::listenTo(GameTile* tile)
{
    // A tile that stayed in the wall still has its listener; without this it would be laid out
    // twice per update.
    tile->unlisten(this);
    tile->listen<ActionEvent>(ActionEvent::ACTION, this, [this, tile](ActionEvent& event) {
        event.stopPropagation();
        if (event.action() == GameTile::UPDATE_TILE) onTileAction(tile);
    });
}

void Wall::onTileAction(GameTile* tile)
{
    if (GTile::TYPES::WALL == tile->type())
        layOut(tile);
    else
        Log::warn("Wall", "onTileAction(): trying to update non-wall tile: " + tile->toString());
}

// Tweens are stopped first, or one still running could carry the tile away again after the
// immediate move.
void Wall::hide(GameTile* tile)
{
    tile->tile3D.stopAllTweens();
    MntParams move = moveTo(hiddenPlace(tile->side, tile->inHandIndex()), FaceDown);
    move.immediate = true;
    tile->tile3D.moveAndTransform(move);
}

void Wall::layOut(GameTile* tile)
{
    const auto go = [tile](MntParams move, double duration, double delay = 0,
                           std::optional<QEasingCurve> ease = {}) {
        move.duration = duration;
        move.delay = delay;
        move.ease = std::move(ease);
        tile->tile3D.moveAndTransform(move);
    };
    const int subType = tile->subType();
    const bool upper = tile->inHandIndex() % 2;
    // An open upper tile would cover the one below, so it moves outward by a tile's length.
    const bool pushedOut = tile->isShifted() || (upper && subType == SUBTYPE::WALL_OPEN);
    const TilePosition rest = place(tile->side, tile->inHandIndex(), pushedOut ? TH : 0);

    switch (subType) {
    case SUBTYPE::WALL_OPEN:
    case SUBTYPE::WALL_DORA:
        return go(moveTo(rest, FaceUp), 0.8);
    case SUBTYPE::WALL_HIDDEN:
        go({.x = 0, .z = 0}, 0.5);
        go({.y = -50}, 0.15, 0.3);
        return go(moveTo(hiddenPlace(tile->side, tile->inHandIndex()), FaceDown), 0.25, 0.4);
    case SUBTYPE::WALL_HIDDEN_FAST:
        return hide(tile);
    case SUBTYPE::WALL_HIDDEN_TO_OPEN: {
        const bool alongZ = Enum::Side::WEST == tile->side || Enum::Side::EAST == tile->side;
        // The hidden place is 70 outward and 50 below, so the first move only closes the gap
        // across the side and the second raises the tile. This relies on moveToTable() having put
        // it there.
        go(alongZ ? MntParams{.x = rest.x, .scale = rest.scale} : MntParams{.z = rest.z, .scale = rest.scale},
           0.5);
        // The live wall keeps this subtype for the whole deal.
        return go({.y = rest.y, .rx = tile->isForceOpened() ? FaceUp : FaceDown}, 1, 0.5,
                  QEasingCurve::OutQuint);
    }
    }
    if (tile->isForceOpened()) return go(moveTo(rest, FaceUp), 0.8);
    if (tile->isShifted()) return go(moveTo(rest, FaceDown), 0.3);
    go(moveTo(rest, FaceDown), 1, 0, QEasingCurve::OutQuint);
}

}
