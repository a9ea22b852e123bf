#pragma once

#include "base/name.h"
#include "table/space/spacemoves.h"

namespace mj {

/// The table as the game controllers drive it. It answers with events of its own: the actions
/// ActionMenu::MENU_CLICK, WALL_MOVED_TO_TABLE and WALL_MOVED_FROM_TABLE, and those of its subclass about
/// touched tiles.
class Space : public SpaceMoves
{
    Q_OBJECT
public:
    static constexpr Name WALL_MOVED_TO_TABLE{u"wallMovedToTable"};
    static constexpr Name WALL_MOVED_FROM_TABLE{u"wallMovedFromTable"};

    // Set by the game controllers.

    bool hasSupports = false;
    bool dealIsActive = false;
    bool autoSortOn = false;
    bool tileMatchingEnabled = false;
    bool showTileFaceHint = false;

    /// At the login. The seats and the wall are as old as the table; a wall without tiles takes the length.
    void initGame(int wallLength = 17) { wall.expectLength(wallLength); }

    // The wall and the discards

    /// Once a game; stacks on each side.
    void wallCreate(int length, int sides = 4);
    /// One of Discards::TYPES; the present area stays when it is of that kind.
    void wallCreateDiscards(const QString& kind);
    /// Builds the wall for a deal. Its action is heard before this returns.
    virtual void wallMoveToTable();
    /// Clears the table after a deal.
    virtual void wallMoveFromTable();
    bool wallIsShown() const { return wall.wallIsShown(); }
    void wallSetStartPoint(int place);
    int wallGetStartPoint() const { return wall.getStartPoint(); }
    GameTile* wallGetTileLinkByIndex(int place) const { return wall.getTileLinkByIndex(place); }
    void wallCreateDeadWall(int length) { wall.createDeadWall(length); }
    void wallOpen(const QList<int>& fullIds);
    void shiftDeadWall();
    void updateTilesTexture() { wall.updateAllTileTextures(); }

    GameTile* wallGetTile() { return wall.getTile(); }
    void wallFill(const QList<int>& fullIds) { wall.fill(fullIds); }
    int wallGetCurrentPos() const { return wall.getCurrentPos(); }
    int wallGetDWallStartPoint() const { return wall.getDWallStartPoint(); }
    void wallSetTileAt(int place, GameTile* tile) { wall.setTileAt(place, tile); }

    int discardsCount() const { return discards->count(); }
    TileRow discardsOf(const QString& side) const { return discards->getTilesBySide(side); }
    QList<int> getDiscardTileIds() const { return discards->getTileIdsList(); }
    GameTile* retrieveDiscardSlotTile(bool peek = false) { return discards->retrieveSlotTile(peek); }

    // Questions about a seat. A side without one has nothing.

    QList<int> getPlayerTileConcealedIds(const QString& side) const;
    QList<int> getPlayerTileMeldedIds(const QString& side) const;
    /// -1 for a side without a seat.
    int getConcealedFlowersCount(const QString& side) const;
    GameTile* getConcealedFlowerTile(const QString& side) const;
    int availableChows(const QString& side, int tileId) const;
    QList<int> getPlayersKongSelfList(const QString& side) const;
    GameTile* getMeldedTileByFullId(const QString& side, int fullId) const;
    /// The tile just drawn.
    GameTile* getHilightedTile(const QString& side) const;
    /// The player has had the time to see what he drew and what he may say.
    bool isChoiceSeen() const;
    int southMeldedCount() const { return playerSouth.meldedCount(); }
    int southTileIdCount(int tileId) const { return playerSouth.tileIdCount(tileId); }
    int southJokerCount() const { return playerSouth.jokersCount(); }
    int southFlowersConcealedCount() const { return playerSouth.getConcealedFlowersCount(); }
    bool isMeldedOnTable() const;

    void clearChoosedForCharlestoneFlag() { playerSouth.clearChoosedForCharlestoneFlag(); }
    int choosedForCharlestone_count() const { return playerSouth.choosedForCharlestone_count(); }
    /// Full ids, in the order of the hand.
    QList<int> getChoosedForCharlestone_IDs() const;

    void changeConcealedTileId(const QString& side, int tileId, int newFullId, int uid = -1);
    void changeConcealedTileByFullId(const QString& side, int fullId, int newFullId, int uid = -1);
    /// A tile for the player with two hands: out of the one that still plays, or the longer one.
    GameTile* getTileToThrowSW(bool highlightFirst = true, bool keepJokers = true, bool random = false) const;

    // Order and marks

    void sortConcealedTiles(const QString& side, const Player::Before& before = {});
    void sortWallTile(const QString& side);
    void updateCTilesBySide(const QString& side);
    /// True when a concealed tile was highlighted.
    bool removeHilight(const QString& side);
    void removeHilightFlowers(const QString& side);
    void removeIsShown();
    /// All tiles face up.
    void setMode(bool opened);

    // Drags between the two hands. A finger moves a tile only within its own, so these are just logged.

    bool tileDragRequested() const { return playerSouth.hasUnconfirmedDraggedTile(); }
    void clearMouseHoldTile() { logDebug("clearMouseHoldTile(): "); }
    void confirmTileDrag(const QString& fromSide, const QString& toSide, int fullId);
    void cancelUnconfirmedTileDrag(const GameTile* tile);
    void cancelUnconfirmedTileDragAll() { logDebug("cancelUnconfirmedTileDragAll(): "); }
    void cancelUnconfirmedTileDragByTileId(int tileId);
    void cancelUnconfirmedRequest() { logDebug("cancelUnconfirmedRequest(): "); }

    // The controllers announce these too; a table for fingers draws nothing for them.

    void createCaretSelection() {}
    void showCaretSelection() {}
    void moveCaretSelection(const QString& /*direction*/) {}
    void updateCaretPosition(const GameTile*) {}
    void hideCaretSelection() {}
    void removeCaretSelection() {}
    void showMoveSelection(int /*index*/ = -1) {}
    void moveMoveSelection(const QString& /*direction*/) {}
    void hideMoveSelection() {}
    void showDoraEffect(const GameTile*) {}
    TileRow getAvailableForRedeemJokers() const { return {}; }
    void showAvailableRedeemJokersEffect() {}
    void hideAvailableRedeemJokersEffect() {}
    void dimLights(double /*level*/ = 1) {}
    void updateTableTexture() {}

protected:
    using SpaceMoves::SpaceMoves;

private:
    /// Asks the seat at a side; gives the fallback when the side has no seat.
    template <class T, class Ask>
    T ask(const QString& side, T nobody, Ask question) const
    {
        const PlayerLayout* seat = getPlayerBySide(side);
        return seat ? question(*seat) : nobody;
    }
};

}
