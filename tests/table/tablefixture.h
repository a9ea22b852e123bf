/*
 * Gives the table tests a common start. Static settings are put to fixed values when a test is
 * built and again when it is torn down, and small helpers make tiles and hand them to a seat,
 * concealed or as one melded group.
 */
#pragma once

#include "settings/vocabulary/events.h"
#include "support/fixture.h"
#include "table/seats/playerlayout.h"

#include <gtest/gtest.h>

namespace mj {

/// Classic tiles, and nothing left over from another test.
class TableTest : public Fixture
{
protected:
    TableTest() { reset(); }
    ~TableTest() override { reset(); }

    GameTile* tile(int fullId)
    {
        return m_tiles.emplace_back(std::make_unique<GameTile>(fullId, GTile::TYPES::WALL)).get();
    }
    TileRow tiles(const QList<int>& fullIds)
    {
        TileRow row;
        for (int fullId : fullIds)
            row << tile(fullId);
        return row;
    }
    void deal(Player& seat, const QList<int>& fullIds)
    {
        for (GameTile* tile : tiles(fullIds))
            seat.addTileConcealed(tile);
    }
    void meld(Player& seat, const QList<int>& fullIds)
    {
        seat.startMeldedGroup();
        for (GameTile* tile : tiles(fullIds))
            seat.addTileMelded(tile);
        seat.endMeldedGroup();
    }

private:
    static void reset()
    {
        Tile3D::fit(TileGeometryType::CLASSIC);
        Player::doubleDackMode = Player::meldedInCenter = false;
        Player::setHasSupports(false);
        Player::setSCALE(1.6);
        PlayerLayout::discards = nullptr;
        TileMesh::disableAnimation = false;
        TileMesh::geometryType = TileGeometryType::JAPANESE;
    }

    // Owns what tile() makes. Rows and seats hold raw pointers, which stay valid when the vector
    // grows, since only the unique_ptrs move.
    std::vector<std::unique_ptr<GameTile>> m_tiles;
};

// Keeps the order of the row, so a test can compare a row with plain numbers.
inline QList<int> fullIds(const TileRow& row)
{
    QList<int> ids;
    for (const GameTile* tile : row)
        ids << tile->fullId();
    return ids;
}

}
