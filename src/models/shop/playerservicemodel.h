#pragma once

#include "models/model.h"
#include "remote/records/playerservicedto.h"

namespace mj {

/// A contact of the player service.
class PlayerServiceModel : public Model<PlayerServiceDTO>
{
    Q_OBJECT
    READS(int, userId, UserId)
    READS(QString, userName, UserName)
    READS(QString, languages, Languages)
    READS(QString, ps, PS.toLower())

public:
    using Model::Model;
};

}
