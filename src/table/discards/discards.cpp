/*
 * Keeps the thrown tiles of a deal in order and moves each to its place, while subclasses decide
 * index and position. addTile() settles the index, records the tile and listens to it; an
 * UPDATE_TILE action then leads through onTileAction() to updateTile(), which starts the move. A
 * claimed tile leaves through retrieve(), which ends the listening and gives the index back. For
 * loose layouts, throwLoosely() tries random places against the tiles already there.
 */
#include "table/discards/discards.h"

#include "base/log.h"
#include "base/mathutil.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/events.h"
#include "table/space/point3d.h"

namespace mj {

static constexpr double Lift = 20;
/// Nearly always one of the first few is free.
static constexpr int MostThrows = 50;
/// Tiles that are farther apart never touch.
static constexpr double Reach = 60;

Discards::Discards(const QString& type, double scale)
    : type(type)
{
    // Static and so shared: the layout constructed last sets the size for all.
    SCALE = scale;
}

double Discards::random(double range) const
{
    return (MathUtil::chance().generateDouble() - 0.5) * range;
}

/// What lies flat on the table, from its middle to two of its edges.
struct Flat {
    Point3D middle;
    Point3D edges[2];
};
// The edges are half lengths, so the block measures 162 each way.
static constexpr Flat CentreBlock{{}, {{81, 0, 0}, {0, 0, 81}}};

static Flat flatOf(const TilePosition& at)
{
    const Rotation lying = Rotation::of(90, at.yRotation, 0);
    return {{at.x, 0, at.z},
            {lying * Point3D{Tile3D::WIDTH * at.scale / 2, 0, 0},
             lying * Point3D{0, Tile3D::HEIGHT * at.scale / 2, 0}}};
}

/// They are apart when a line along an edge of one of them parts them.
static bool cut(const Flat& a, const Flat& b)
{
    const QList<Point3D> edges{a.edges[0], a.edges[1], b.edges[0], b.edges[1]};
    const Point3D way = b.middle - a.middle;
    // A rectangle's edges are at right angles, so these four directions are enough to test. Along
    // the block's (81, 0, 0), a straight tile of half width 20 gives a reach of 81 * (81 + 20), so
    // its middle must lie more than 101 away. Mere touching counts as a cut.
    return std::none_of(edges.begin(), edges.end(), [&](const Point3D& across) {
        double reach = 0;
        for (const Point3D& edge : edges)
            reach += std::abs(dot(edge, across));
        return std::abs(dot(way, across)) > reach;
    });
}

TilePosition Discards::throwLoosely(const std::function<TilePosition()>& thrown, const TilePosition& neatly,
                                    const QList<TilePosition>& kept) const
{
    QList<Flat> others{CentreBlock};
    const auto avoid = [&](const TilePosition& place) {
        // Measured from the neat place, not from the throw, so `thrown` has to stay close to
        // `neatly`.
        if (std::hypot(place.x - neatly.x, place.z - neatly.z) < Reach) others << flatOf(place);
    };
    std::for_each(kept.begin(), kept.end(), avoid);
    // A tile that updateTile() is placing has no pos at this moment, so it doesn't get in its own
    // way.
    for (const GameTile* tile : m_tiles)
        if (tile->pos) avoid(*tile->pos);

    for (int throws = 0; throws < MostThrows; ++throws) {
        const TilePosition place = thrown();
        const Flat flat = flatOf(place);
        if (std::none_of(others.begin(), others.end(), [&](const Flat& other) { return cut(flat, other); }))
            return place;
    }
    return neatly;
}

TileRow Discards::getTilesBySide(const QString& side) const
{
    TileRow tiles;
    std::copy_if(m_tiles.begin(), m_tiles.end(), std::back_inserter(tiles),
                 [&](const GameTile* tile) { return tile->side == side; });
    return tiles;
}

// Tiles come and go

void Discards::addTile(GameTile* tile)
{
    // A tile thrown by the local player lies in its place before the server confirms it.
    const bool isThere = tile->prepareToThrow() && tile->prepareToThrowPos;
    tile->pos = isThere ? tile->prepareToThrowPos : std::nullopt;
    const bool isReserved = isThere && tile->pos->positionIndex >= 0;
    // Asked before the tile joins m_tiles, as a layout may use the count for the index: the first
    // tile then gets 0.
    tile->setInHandIndex(isReserved ? tile->pos->positionIndex : getNextTileIndex(tile->side));
    placeTaken(tile->inHandIndex());

    tile->setType(GTile::TYPES::DISCARD);
    m_tiles << tile;
    // Drops an earlier listener of this object, so that one update isn't handled twice.
    tile->unlisten(this);
    tile->listen<ActionEvent>(
        ActionEvent::ACTION, this,
        [this, tile](ActionEvent& event) {
            event.stopPropagation();
            if (event.action() == GameTile::UPDATE_TILE)
                onTileAction(tile, event.data().toMap()["callers"].toStringList());
        },
        100);

    tile->setPrepareToThrow(false);
    tile->prepareToThrowPos.reset();
    // A tile that already lies there keeps its pos; DISCARDS_ADD would make updateTile() look for
    // a new one.
    if (!isThere) tile->invalidateTile(GameTile::DISCARDS_ADD);
    if (tile->subType() > GTile::SUBTYPE::NORMAL) tile->invalidateTile(GameTile::SUB_TYPE);
}

GameTile* Discards::slotTile() const
{
    return firstTile(m_tiles, [](const GameTile* tile) { return tile->subType() == GTile::SUBTYPE::SLOT; });
}

GameTile* Discards::retrieve(GameTile* tile, bool peek)
{
    // Null passes through, and a peek changes nothing.
    if (!tile || peek) return tile;
    tile->unlisten(this);
    tile->setSubType(GTile::SUBTYPE::NORMAL);
    tile->setIsShifted(false);
    tile->stopValidation();
    m_tiles.removeOne(tile);
    // The index is still on the tile, which is how a subclass learns the place that becomes free.
    placeLeft(tile->inHandIndex());
    return tile;
}

GameTile* Discards::retrieveSlotTile(bool peek)
{
    return retrieve(slotTile(), peek);
}

GameTile* Discards::retrieveLastTile(bool peek)
{
    return retrieve(m_tiles.isEmpty() ? nullptr : m_tiles.last(), peek);
}

bool Discards::clearSlotTile()
{
    GameTile* tile = slotTile();
    if (tile) tile->setSubType(GTile::SUBTYPE::NORMAL);
    return tile;
}

void Discards::clearForNewDeal()
{
    // The tiles are let go, not deleted. placeLeft() isn't called for them, so a subclass clears
    // its own record of places.
    for (GameTile* tile : m_tiles)
        tile->unlisten(this);
    m_tiles.clear();
}

void Discards::highlightTileById(int id)
{
    highlightTileRemove();
    for (GameTile* tile : m_tiles)
        if (tile->id() == id) tile->setIsShifted(true);
}

void Discards::highlightTileRemove()
{
    for (GameTile* tile : m_tiles)
        tile->setIsShifted(false);
}

void Discards::setWallStart(int startPoint, int wallLength)
{
    // Turns the break into a fraction of a full turn, below 1. Place 48 with sides of 17 gives 48
    // / 136 + 0.375 = 0.728; place 100 gives 1.110, which wraps to 0.110.
    m_wallStartValue = std::fmod(startPoint / (wallLength * 8.0) + 0.375, 1);
}

// Layout

void Discards::onTileAction(GameTile* tile, const QStringList& changes)
{
    if (GTile::TYPES::DISCARD != tile->type())
        return Log::warn("Discards",
                         "onTileAction(): trying to update non-discard tile: " + tile->toString());
    updateTile(tile, changes);
    // Sent on each update of the slot tile, even when updateTile() moved nothing.
    if (tile->subType() == GTile::SUBTYPE::SLOT)
        dispatch(ActionEvent(ActionEvent::ACTION, Discards::SLOT_TILE_UPDATED));
}

void Discards::updateTile(GameTile* tile, const QStringList& changes)
{
    bool moves = movesOn(changes);
    // Otherwise the stored place is reused, because a random layout would answer differently each
    // time.
    if (moves) tile->pos.reset();
    if (!tile->pos) tile->pos = placeOf(tile);
    // A copy: the lift and the slot's shift aren't stored, so the tile can return to its exact
    // place.
    TilePosition at = *tile->pos;
    if (changes.contains(GameTile::IS_SHIFTED)) {
        if (tile->isShifted()) at.y += Lift;
        moves = true;
    }
    if (!CoreSettings::GAME.effTileTimer && changes.contains(GameTile::SUB_TYPE)) {
        if (tile->subType() == GTile::SUBTYPE::SLOT) {
            const auto [x, z] = slotShift(tile->side);
            at.x += x;
            at.z += z;
        }
        moves = true;
    }
    // Taken before the return below, so the flag is used up even when nothing moves.
    const bool arc = std::exchange(tile->needYMult, false);
    if (!moves) return;
    tile->tile3D.moveAndTransform({.x = at.x,
                                   .y = at.y,
                                   .z = at.z,
                                   .rx = 90,
                                   .ry = at.yRotation,
                                   .rz = 0,
                                   .scale = at.scale,
                                   .duration = SPD,
                                   .overwrite = Overwrite::All,
                                   .needYMult = arc});
}

}
