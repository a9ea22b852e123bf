#pragma once

#include "remote/records/gameuserpointsdto.h"
#include "remote/records/pointsdescriptiondto.h"

namespace mj {

/// The scoring of a deal.
class DealSnapshotDTO : public Record
{
    Q_OBJECT
    FIELD(RecordList<PointsDescriptionDTO>, PtsDescr)
    FIELD(RecordList<GameUserPointsDTO>, TotalPoints)
    FIELD(QString, RoundWind, "")
    FIELD(int, Slot)
    FIELD(int, StateId)
    FIELD(bool, CoffeeBreak)
};

}
