#pragma once

#include "models/model.h"
#include "remote/records/recentwinnerdto.h"

namespace mj {

/// Somebody who won a jackpot lately.
class RecentWinnerModel : public Model<RecentWinnerDTO>
{
    Q_OBJECT
    READS(int, UserId, UserId)
    READS(QString, UserName, Name)
    READS(int, GameTypeId, GameTypeId)
    READS(double, Amount, Amount)
    READS(std::shared_ptr<GuildDTO>, Guild, Guild)

public:
    using Model::Model;
};

}
