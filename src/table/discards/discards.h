#pragma once

#include "base/name.h"
#include "table/discards/discardplaces.h"
#include "table/tiles/tilerow.h"

namespace mj {

/// The discards of a deal in their order, face up. The last one is the slot tile as long as it can be
/// claimed; once it lies in its place the action SLOT_TILE_UPDATED tells so. The subclasses know the places.
class Discards : public EventDispatcher, public DiscardPlaces
{
    Q_OBJECT
public:
    static constexpr Name SLOT_TILE_UPDATED{u"slotTileUpdated"};

    struct TYPES {
        static constexpr Name COMMON{u"discards_common"};
        static constexpr Name SEPARATE{u"discards_separate"};
    };

    /// The size of a discarded tile; each layout has its own.
    static inline double SCALE = 1.2;
    /// Seconds of a move.
    static constexpr double SPD = 0.3;

    /// One of TYPES.
    const QString type;
    int count() const { return int(m_tiles.size()); }
    const TileRow& tilesArray() const { return m_tiles; }
    TileRow getTilesBySide(const QString& side) const;
    QList<int> getTileIdsList() const { return tileIds(m_tiles); }

    void addTile(GameTile* tile);
    /// The slot tile, null when there is none; unless it is a peek, it leaves the discards.
    GameTile* retrieveSlotTile(bool peek = false);
    GameTile* retrieveLastTile(bool peek = false);
    /// The slot tile stays as an ordinary discard. False when there is none.
    bool clearSlotTile();
    virtual void clearForNewDeal();

    /// Lifts the tiles of an id out of the others.
    void highlightTileById(int id);
    void highlightTileRemove();

    /// Where the wall was broken: a place out of 8 times the length of a side.
    void setWallStart(int startPoint, int wallLength);
    /// The action buttons may hide the slot tile.
    virtual bool slotCanBeHiddenByMenu() const { return false; }

protected:
    Discards(const QString& type, double scale);

    /// A random number between -range / 2 and range / 2.
    virtual double random(double range = 1) const;
    /// Throws a tile anew until it cuts into no other, nor into a place that is kept for one. A tile that
    /// won't fall so is laid down neatly.
    TilePosition throwLoosely(const std::function<TilePosition()>& thrown, const TilePosition& neatly,
                              const QList<TilePosition>& kept) const;
    virtual TilePosition placeOf(const GameTile* tile) = 0;
    /// Whether these changes of a tile call for a new place.
    virtual bool movesOn(const QStringList& changes) const
    {
        return changes.contains(GameTile::DISCARDS_ADD);
    }
    /// How the slot tile makes room for its timer.
    virtual std::pair<double, double> slotShift(const QString& side) const = 0;
    virtual void placeTaken(int index) { Q_UNUSED(index) }
    virtual void placeLeft(int index){Q_UNUSED(index)}

    GameTile* slotTile() const;
    double m_wallStartValue = 0;

private:
    void updateTile(GameTile* tile, const QStringList& changes);
    void onTileAction(GameTile* tile, const QStringList& changes);
    GameTile* retrieve(GameTile* tile, bool peek);

    TileRow m_tiles;
};

}
