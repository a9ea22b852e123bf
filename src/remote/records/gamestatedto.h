#pragma once

#include "remote/records/gameuserinfodto.h"
#include "remote/records/onlinegamedto.h"

namespace mj {

/// Who is at a table and how far it is; the table itself only when asked for.
class GameStateDTO : public Record
{
    Q_OBJECT
    FIELD(mj::RecordList<mj::GameUserInfoDTO>, GameUsers)
    FIELD(int, StateId)
    FIELD(int, StateDescriptionId)
    FIELD(int, LastPeak)
    FIELD(int, RoomId)
    FIELD(int, GameId)
    FIELD(std::shared_ptr<mj::OnlineGameDTO>, Settings)
};

}
