#pragma once

#include "models/model.h"
#include "remote/records/participantdto.h"

namespace mj {

/// Somebody who plays for a jackpot.
class ParticipantModel : public Model<ParticipantDTO>
{
    Q_OBJECT
    READS(int, UserId, UserId)
    READS(QString, UserName, UserName)
    READS(double, Score, Score)
    READS(std::shared_ptr<GuildDTO>, Guild, Guild)

public:
    using Model::Model;
};

}
