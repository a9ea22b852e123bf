#pragma once

#include "models/derived.h"
#include "remote/records/guildinfodto.h"

namespace mj {

/// A guild with its members.
class GuildInfoModel : public Model<GuildInfoDTO>
{
    Q_OBJECT
    READS(int, Id, Id)
    READS(int, GameTypeId, GameTypeId)
    EDITS(QString, Name, setName, Name)
    READS(RecordList<GuildMemberDTO>, Members, Members)
    READS(QVariant, History, History)
    READS(QVariant, WaitingList, WaitingList)
    READS(QDateTime, CreatedOn, CreatedOn)
    READS(QVariant, Icon100X100, Icon100X100)
    /// -1 and null when nobody owns it.
    DERIVES(int, OwnerId, -1)
    DERIVES(QString, OwnerName)

public:
    /// Needs a record.
    explicit GuildInfoModel(std::shared_ptr<GuildInfoDTO> dto);

    bool hasMember(int userId) const;
};

}
