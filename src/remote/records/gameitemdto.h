#pragma once

#include "remote/record.h"
#include "remote/records/gameitempackdto.h"

namespace mj {

/// A kind of game item for sale.
class GameItemDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(QString, Name)
    FIELD(mj::RecordList<mj::GameItemPackDTO>, Packs)
};

}
