#pragma once

#include "remote/record.h"
#include "remote/records/chatmessagedto.h"
#include "remote/records/privatechatmessagedto.h"

namespace mj {

/// The answer of the chat poll.
class ChatMessagesDTO : public Record
{
    Q_OBJECT
    FIELD(mj::RecordList<mj::ChatMessageDTO>, Public)
    FIELD(mj::RecordList<mj::PrivateChatMessageDTO>, Private)
};

}
