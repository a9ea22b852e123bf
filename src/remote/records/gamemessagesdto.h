#pragma once

#include "remote/records/chatmessagedto.h"
#include "remote/records/gamemessagedto.h"
#include "remote/records/privatechatmessagedto.h"

namespace mj {

/// What happened at a table since the last poll.
class GameMessagesDTO : public Record
{
    Q_OBJECT
    FIELD(mj::RecordList<mj::GameMessageDTO>, Game)
    FIELD(mj::RecordList<mj::ChatMessageDTO>, PublicChat)
    FIELD(mj::RecordList<mj::PrivateChatMessageDTO>, PrivateChat)
};

}
