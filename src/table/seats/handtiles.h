#pragma once

#include "table/tiles/tilerow.h"

namespace mj {

/// The tiles of a seat, and what can be asked about them. Nothing here changes them.
class HandTiles
{
public:
    const TileRow& concealedArray() const { return m_concealed; }
    /// The newest meld first.
    const TileRow& meldedArray() const { return m_melded; }
    const TileRow& flowersArray() const { return m_flowers; }
    int concealedCount() const { return int(m_concealed.size()); }
    int meldedCount() const { return int(m_melded.size()); }
    int flowerCount() const { return int(m_flowers.size()); }
    bool hasMeldeds() const { return !m_melded.isEmpty(); }
    int handTileCount() const { return concealedCount() + meldedCount(); }
    /// How many melded tiles are set apart for a Charleston.
    int meldedShiftedCount() const;

    /// The tile of that uid, else the last of that id that is not locked.
    GameTile* getConcealedTileByID(int id, int uid = -1) const;
    /// The tile of that uid, else the last of that full id.
    GameTile* getConcealedTileByFullID(int fullId, int uid = -1) const;
    GameTile* getConcealedTileByUID(int uid) const;
    GameTile* getMeldedTileByFullID(int fullId, int uid = -1) const;
    /// The tile of that full id, else one with the same face: the one just drawn first, even a locked one.
    GameTile* getConcealedTileLike(int fullId) const;

    int getTileConcealedIdsCount(int id, bool flowersAsOne = false) const;
    QList<int> getTileConcealedIdList() const { return tileIds(m_concealed); }
    QString getTileConcealedIdsString() const;
    /// The flowers follow the melds.
    QList<int> getTileMeldedIdList() const { return tileIds(m_melded + m_flowers); }
    QList<int> getTileFlowerIdList() const;

    /// The tile to turn face up when the server shows this one: itself, its kind, a joker, a closed tile.
    GameTile* getTileNotShownConcealed(int fullId) const { return getTileNotShownFrom(m_concealed, fullId); }
    GameTile* getTileNotShownMelded(int fullId) const { return getTileNotShownFrom(m_melded, fullId); }
    GameTile* getTileNotShownFlower(int fullId) const;
    GameTile* getTileShownConcealed(int fullId) const { return getTileShownFrom(m_concealed, fullId); }
    static GameTile* getTileNotShownFrom(const TileRow& row, int fullId);
    static GameTile* getTileShownFrom(const TileRow& row, int fullId);

    GameTile* getTilePreparedToThrow() const;
    /// The tile just drawn.
    GameTile* getHilightedTile() const;
    GameTile* getLastConcealedTile(bool keepJokers = false) const;
    /// With keepJokers a joker is drawn anew up to three times, so one may still be returned.
    GameTile* getRandomConcealedTile(bool keepJokers = false) const;

    int jokersCount() const;
    int tileIdCount(int id, bool countDefined = false) const;
    int tileIdCountJ(int id, bool countJokers = false, bool countDefined = false,
                     bool flowersAsOne = false) const;
    int getConcealedFlowersCount() const;
    GameTile* getConcealedFlowerTile() const;

    /// No tile of its melds was claimed.
    bool isClosed() const;
    /// The ids of which the seat can declare a kong without claiming a tile.
    QList<int> getKongSelfList() const;
    /// The runs that a claimed tile completes: 4 with the tile lowest, 2 in the middle, 1 highest.
    int availableChows(int id) const;
    bool hasMultipleChows(int id) const;

    int choosedForCharlestone_count() const;
    QList<int> choosedForCharlestone_array() const;

protected:
    TileRow m_concealed;
    TileRow m_melded;
    TileRow m_flowers;
};

}
