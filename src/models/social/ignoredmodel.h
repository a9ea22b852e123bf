#pragma once

#include "models/model.h"
#include "remote/records/ignoreddto.h"

namespace mj {

/// Somebody whom the player ignores.
class IgnoredModel : public Model<IgnoredDTO>
{
    Q_OBJECT
    READS(int, id, Id)
    READS(QString, name, Name)
    READS(QString, status, Status)

public:
    using Model::Model;
};

}
