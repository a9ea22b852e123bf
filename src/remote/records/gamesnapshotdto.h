#pragma once

#include "remote/records/tiledescrdto.h"
#include "remote/records/userseatdto.h"

namespace mj {

/// A running deal, for whoever comes in the middle of it.
class GameSnapshotDTO : public Record
{
    Q_OBJECT
    FIELD(int, RoomId)
    FIELD(int, GameId)
    FIELD(int, CurrentDeal)
    FIELD(QString, DealDice, "")
    FIELD(int, DealStateId)
    FIELD(int, LastPeek)
    FIELD(mj::RecordList<mj::TileDescrDTO>, PlayersTile)
    FIELD(mj::RecordList<mj::UserSeatDTO>, Players)
    FIELD(int, PlayTimeSecLeft)
    FIELD(int, BetsTotalCount)
    FIELD(int, RcrCounterValue)
    FIELD(int, RenchanCounter)
    FIELD(int, PlayedDeals)
    FIELD(QString, RoundWind, "")
    FIELD(QString, SideMoveNow, "")
    FIELD(int, UserIdMoveNow)
    FIELD(int, CoffeeBreakSecLeft)
};

}
