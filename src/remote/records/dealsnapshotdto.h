#pragma once

#include "remote/records/gameuserpointsdto.h"
#include "remote/records/pointsdescriptiondto.h"

namespace mj {

/// The scoring of a deal.
class DealSnapshotDTO : public Record
{
    Q_OBJECT
    FIELD(mj::RecordList<mj::PointsDescriptionDTO>, PtsDescr)
    FIELD(mj::RecordList<mj::GameUserPointsDTO>, TotalPoints)
    FIELD(QString, RoundWind, "")
    FIELD(int, Slot)
    FIELD(int, StateId)
    FIELD(bool, CoffeeBreak)
};

}
