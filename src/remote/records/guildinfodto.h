/*
 * Carries a guild with its members; the QVariant fields keep whatever the wire brought, without
 * conversion to a type.
 */
#pragma once

#include "remote/record.h"
#include "remote/records/guildmemberdto.h"

namespace mj {

class GuildInfoDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id)
    FIELD(int, GameTypeId)
    FIELD(QString, Name)
    FIELD(QDateTime, CreatedOn)
    FIELD(mj::RecordList<mj::GuildMemberDTO>, Members)
    FIELD(QVariant, History)
    FIELD(QVariant, WaitingList)
    FIELD(QVariant, Icon100X100)
};

}
