#pragma once

#include "remote/record.h"

namespace mj {

/// What one player scored in a deal.
class PointsDescriptionDTO : public Record
{
    Q_OBJECT
    FIELD(QString, Concealed, "")
    FIELD(QString, Descr, "")
    FIELD(QString, Melded, "")
    FIELD(QString, Side, "")
    FIELD(int, UserId, -1)
    FIELD(bool, IsWinner)
    FIELD(int, Place, -1)
};

}
