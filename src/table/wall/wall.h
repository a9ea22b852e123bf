#pragma once

#include "table/tiles/tilerow.h"
#include "table/wall/wallsizes.h"

#include <memory>
#include <vector>

namespace mj {

/// The wall. It owns every tile of a game, wherever the tile lies, and takes them all back after each deal.
///
/// A place is counted from the north end of the west side, counter-clockwise seen from above: w, s, e, n, the
/// lower tile of a stack before the upper one. Normal draws go down from the break, end draws go up from it.
class Wall : public EventDispatcher, public WallSizes
{
    Q_OBJECT
public:
    /// The action that tells how many tiles are left to draw (int).
    static constexpr Name TILES_COUNT_CHANGED{u"TILES_COUNT_CHANGED"};

    Wall() = default;

    /// Places that stand for no tile of the game; the count of what is left leaves them out.
    int surplus = 0;

    /// The length that it reports until it has tiles.
    void expectLength(int length)
    {
        if (m_allTiles.isEmpty()) m_length = length;
    }
    /// Makes the tiles of a game, for the present shape of tiles, and puts them away under the table.
    void create(int length, int sides = 4);
    /// Ends the tiles. Nobody may hold one any longer.
    void remove();
    const TileRow& allTiles() const { return m_allTiles; }
    int wallLength() const { return m_length; }
    int totalWallLength() const { return m_total; }
    /// Tiles in the wall, the dead ones included.
    int currentTilesCount() const { return m_count; }
    int deadWallLength() const { return m_deadWallLength; }
    /// Stands on the table.
    bool wallIsShown() const { return m_isShown; }

    // For each deal

    /// Raises all tiles into their places.
    void moveToTable();
    /// Takes all tiles back, closed, under the table.
    void moveFromTable(int subType = GTile::SUBTYPE::WALL_HIDDEN, bool forced = false);
    void moveFromTableFast() { moveFromTable(GTile::SUBTYPE::WALL_HIDDEN_FAST, true); }
    /// Breaks the wall at a place.
    void setStartPoint(int place);
    int getStartPoint() const { return m_startPoint; }
    /// The place of the last normal draw.
    int getCurrentPos() const { return m_currentPos; }
    /// The place of the last end draw.
    int getDWallStartPoint() const { return m_end; }
    void createDeadWall(int length);

    // Draws; they throw when there is no tile

    GameTile* getTile(bool peek = false);
    GameTile* getTileFromEnd();
    /// Back to the place of the last draw.
    void addTile(GameTile* tile);
    void addTileToEnd(GameTile* tile);

    GameTile* getTileLinkByIndex(int place) const { return m_places.value(wallIndex(place)); }
    void setTileAt(int place, GameTile* tile) { m_places[place] = tile; }
    /// Names the tiles that are drawn next.
    void fill(const QList<int>& fullIds);
    /// Turns the tiles face up that end draws would take.
    void open(const QList<int>& fullIds);
    /// Pushes the upper tiles of the dead wall out of the line.
    void markDWshifted();

    void setForceOpenedHand(bool on);
    GameTile* getHilightedTile() const;
    TileRow getJokersForRedeem() const;
    void updateAllTileTextures();
    void removeAllTileEffects();

private:
    int wallIndex(int place) const;
    /// The places that the next end draws would take, the last one always of the lower tier.
    QList<int> placesAtEnd(int count) const;
    GameTile* take(int place);
    void put(int place, GameTile* tile);
    /// Tells the tile its side and its place on it.
    void takeSeat(int place, GameTile* tile);
    void sendCount();
    void deadWallUpdate();

    void listenTo(GameTile* tile);
    void onTileAction(GameTile* tile);
    void layOut(GameTile* tile);
    void hide(GameTile* tile);

    std::vector<std::unique_ptr<GameTile>> m_tiles;
    TileRow m_allTiles;
    /// What stands at each place now, null where a tile was drawn.
    TileRow m_places;
    int m_length = 0;
    int m_total = 0;
    int m_count = 0;
    int m_startPoint = 0;
    int m_currentPos = 0;
    int m_end = 0;
    bool m_hasDeadWall = false;
    int m_deadWallLength = 0;
    bool m_isShown = false;
    bool m_isForceOpened = false;
};

}
