#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"
#include "table/seats/handtiles.h"
#include "table/seats/seatsizes.h"
#include "table/tiles/dragwatch.h"

namespace mj {

/// One seat of the table: takes tiles in and gives them back, keeps its rows in order and has them laid out,
/// which its subclass does.
class Player : public EventDispatcher, public HandTiles, public SeatSizes
{
    Q_OBJECT
public:
    static constexpr Name DRAGGED_TILE_OUTDATED{u"draggedTileOutdated"};

    static constexpr Name SOUTH = Enum::Side::SOUTH;
    static constexpr Name WEST = Enum::Side::WEST;
    static constexpr Name NORTH = Enum::Side::NORTH;
    static constexpr Name EAST = Enum::Side::EAST;
    /// Seconds of a move.
    static constexpr double SPD = 0.4;

    explicit Player(const QString& seat);

    /// Whose side it is drawn on; with two hands a player, w reads s and e reads n.
    QString side() const;
    /// The seat's own letter, which its tiles carry.
    const QString& seat() const { return m_side; }

    /// "mahjong" once a win of its own has been shown.
    QString handState;
    bool isBlockedHand() const { return !handState.isEmpty(); }
    /// The tile just drawn lies on top of the row instead of at its end.
    virtual bool tilePlacementIsTop() const;
    /// The camera looks at this seat.
    bool isViewed() const { return m_isViewed; }
    void setIsViewed(bool on);
    void setForceOpenedHand(bool on);
    /// For the rest of the deal the upper tiles of the wall lie beside the lower ones.
    void makeRoomForWall();
    void setIsLight(bool on);

    // Taking tiles in. The tile's state says already how it will lie.

    void addTileConcealed(GameTile* tile, const QString& moveType = {}, int index = -1);
    /// Into the open group, or into the given one, which is then open. In plain mode a kong lies flat.
    void addTileMelded(GameTile* tile, const QString& moveType = {}, int index = -1, int group = -1,
                       bool plainMode = false);
    void addTileFlower(GameTile* tile);
    /// The tiles that follow form one meld.
    void startMeldedGroup() { m_currentGroupIndex = m_groupIndex++; }
    void endMeldedGroup() { m_currentGroupIndex = -1; }

    // Giving them back; null when there is none.

    GameTile* retrieveCTile(int fullId);
    GameTile* retrieveCTileByUid(int uid);
    /// As the server names it, whatever has become of its state here; out of any hand. With leavesGap the
    /// other tiles stay where they are until the row changes next.
    GameTile* retrieveCTileNamed(int fullId, bool leavesGap = false);
    /// Out of a hand whose faces are hidden: the drawn tile for a highlighted id, else any other, whose place
    /// the drawn one takes.
    GameTile* retrieveCTileClosed(int fullId);
    GameTile* retrieveMTile(int fullId);
    GameTile* retrieveFTile(int fullId);

    double calculateMeldedWidth() const;

    // Order and layout.

    using Before = std::function<bool(const GameTile*, const GameTile*)>;
    void sortConcealed(const Before& before = {});
    /// Puts the tile just drawn beside its relatives.
    void sortWallTile();
    /// Where the tile would join its relatives, -1 without any.
    int sortATile(const GameTile* tile) const;
    void changeCTileIndex2(GameTile* tile, int newIndex);

    /// Numbers the row and lays out, from startIndex on, or what has moved.
    void updateCTiles(int startIndex = -1);
    /// The same, but the layout waits half a second for further changes.
    void updateCTiles_postpone(int startIndex = -1);

    // Marks.

    /// True when a concealed tile was highlighted.
    bool removeHilight();
    void removeHilightFlowers();
    void removeIsShown();
    void clearChoosedForCharlestoneFlag();
    void clearPrepareToThrowFlag();

    void tileEffectAdd(const QList<TileEffect>& effects) { m_tileEffects << effects; }
    void tileEffectRemove(const TileEffect& effect) { m_tileEffects.removeOne(effect); }
    /// Tiles that show an effect keep it until they leave the seat.
    void tileEffectRemoveAll() { m_tileEffects.clear(); }
    void tileEffectsUpdate();

    // Drags that the server has not agreed to yet.

    void addUnconfirmedDragTile(GameTile* tile);
    void removeUnconfirmedDragTile(GameTile* tile);
    void confirmDragTile(GameTile* tile);
    void cancelDragTile(GameTile* tile);
    bool hasUnconfirmedDraggedTile() const { return getTileDraggedUnconfirmed() != nullptr; }
    GameTile* getTileDraggedUnconfirmed() const;
    GameTile* getUnconfirmedDraggedTile(int fullId) const;
    TileRow getUnconfirmedDraggedTiles() const;
    /// Reports the tile with the action DRAGGED_TILE_OUTDATED when it stays on for long.
    void addOutdatedDraggedTile(GameTile* tile) { m_dragWatch.add(tile); }

    /// Lets go of all tiles; they stay where they lie until the wall takes them back.
    void clearForNewDeal();
    QString getDebugInfo() const;
    /// A line of the log for each tile.
    void printOutTilesAll() const;
    void printOutTilesConcealed() const { printOut("printOutTilesConcealed", m_concealed); }
    void printOutTilesMelded() const { printOut("printOutTilesMelded", m_melded); }
    void printOutTilesFlowers() const { printOut("printOutTilesFlowers", m_flowers); }

    virtual void updateConcealedTile(GameTile* tile) = 0;
    virtual void updateTilesMelded() = 0;
    virtual void updateTilesFlowers() = 0;

protected:
    bool wallIsOpen() const { return m_wallIsOpen; }
    const ConcealedTransform& conc() const
    {
        return !hasSupports() && m_isViewed ? poses().conc_player : poses().conc_regular;
    }

private:
    void logDebug(const QString& text) const;
    void logWarn(const QString& text) const;
    void printOut(const char* caller, const TileRow& row) const;
    void listenTo(GameTile* tile);
    void onTileAction(GameTile* tile);
    void applyEffects(GameTile* tile);

    /// The last tile that passes the test leaves the row.
    template <class Test>
    GameTile* take(TileRow& row, Test test);
    GameTile* takeLaid(TileRow& row, int fullId, const QString& caller, const QString& missing);

    bool isHeldHere(const GameTile* tile) const;
    /// Gives the tile at `index` its place in the row; true when that changed.
    bool numberTile(int index);
    bool areMeldsSmall() const;
    void refreshPostponed();
    void unhilight(GameTile* tile, bool invalidate);

    const QString m_side;
    int m_groupIndex = 100;
    int m_currentGroupIndex = -1;
    /// No face of the concealed row has been seen in this deal.
    bool m_isClosedHand = true;
    bool m_isForceOpened = false;
    bool m_isViewed = false;
    bool m_wallIsOpen = false;
    QList<TileEffect> m_tileEffects;
    Scheduler::Id m_postponed = 0;
    DragWatch m_dragWatch;
};

}
