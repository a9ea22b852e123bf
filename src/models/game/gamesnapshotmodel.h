/*
 * Holds a running deal as a record with two lists of models built over it, the tiles and the
 * seats. The constructor fills both through the same setters that later updates use, so one rule
 * about null lists covers both cases.
 */
#pragma once

#include "models/game/tiledescrmodel.h"
#include "models/game/userseatmodel.h"
#include "remote/records/gamesnapshotdto.h"

namespace mj {

/// A running deal: where every tile lies and whose move it is.
class GameSnapshotModel : public Model<GameSnapshotDTO>
{
    Q_OBJECT
    READS(int, roomId, RoomId)
    READS(int, gameId, GameId)
    READS(int, dealStateId, DealStateId)
    READS(int, userIdMoveNow, UserIdMoveNow)
    READS(int, lastPeek, LastPeek)
    READS(int, rcrCounterValue, RcrCounterValue)
    READS(int, CurrentDeal, CurrentDeal)
    READS(QString, DealDice, DealDice, "")
    READS(int, BetsTotalCount, BetsTotalCount)
    READS(int, rcrRenchanCounter, RenchanCounter)
    READS(int, rcrDealerChanged, PlayedDeals)
    READS(int, PlayTimeSecLeft, PlayTimeSecLeft)
    READS(QString, RoundWind, RoundWind, "")
    READS(QString, SideMoveNow, SideMoveNow, "")
    READS(int, CoffeeBreakSecLeft, CoffeeBreakSecLeft)

public:
    explicit GameSnapshotModel(std::shared_ptr<GameSnapshotDTO> dto = nullptr)
        : Model(std::move(dto))
    {
        // Without a record there is nothing to read the lists from, and both stay null.
        if (!m_dto) return;
        setPlayersTiles(m_dto->PlayersTile);
        setPlayers(m_dto->Players);
    }

    /// Null lists until there is one; writing a null list changes nothing.
    const ModelList<TileDescrModel>& playersTiles() const { return m_playersTiles; }
    // Replaces the whole list with new models, so pointers taken from the earlier list no longer
    // belong to the snapshot. The record keeps its own list, and no signal is raised here.
    void setPlayersTiles(const RecordList<TileDescrDTO>& tiles)
    {
        // Null means that nothing was told, so the known tiles stay; an empty list does replace
        // them.
        if (!tiles.isNull()) m_playersTiles = modelsOf<TileDescrModel>(tiles);
    }
    const ModelList<UserSeatModel>& Players() const { return m_players; }
    void setPlayers(const RecordList<UserSeatDTO>& players)
    {
        // Works like the tiles: null keeps the known seats, anything else replaces them all.
        if (!players.isNull()) m_players = modelsOf<UserSeatModel>(players);
    }

private:
    ModelList<TileDescrModel> m_playersTiles;
    ModelList<UserSeatModel> m_players;
};

}
