#pragma once

#include "models/model.h"
#include "remote/records/topwinnerdto.h"

namespace mj {

/// One of those who won the most money.
class TopWinnerModel : public Model<TopWinnerDTO>
{
    Q_OBJECT
    READS(int, userId, UserId)
    READS(QString, UserName, UserName)
    READS(QString, gameName, GameName)
    READS(double, wonMoney, WonMoney)
    READS(QDateTime, wonDate, WonDate)
    READS(std::shared_ptr<GuildDTO>, Guild, Guild)

public:
    using Model::Model;
};

}
