/*
 * Exposes the id and the description of an award record for reading.
 */
#pragma once

#include "models/model.h"
#include "remote/records/awarddto.h"

namespace mj {

class AwardModel : public Model<AwardDTO>
{
    Q_OBJECT
    READS(int, id, Id)
    READS(QString, descr, Descr)

public:
    using Model::Model;
};

}
