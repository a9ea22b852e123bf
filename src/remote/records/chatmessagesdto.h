#pragma once

#include "remote/record.h"
#include "remote/records/chatmessagedto.h"
#include "remote/records/privatechatmessagedto.h"

namespace mj {

/// The answer of the chat poll.
class ChatMessagesDTO : public Record
{
    Q_OBJECT
    FIELD(RecordList<ChatMessageDTO>, Public)
    FIELD(RecordList<PrivateChatMessageDTO>, Private)
};

}
