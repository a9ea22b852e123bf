#pragma once

#include "remote/record.h"
#include "remote/records/guilddto.h"

namespace mj {

/// One of the best players of a game type; his place in the list is his rank.
class TopHundredPlayerDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id)
    FIELD(QString, Name)
    FIELD(double, Rating)
    FIELD(std::shared_ptr<mj::GuildDTO>, Guild)
    FIELD(QString, Country)
};

}
