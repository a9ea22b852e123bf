#pragma once

#include "remote/record.h"

namespace mj {

/// A message of a chat room.
class ChatMessageDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(int, ChatId, -1)
    FIELD(QString, Colour)
    FIELD(int, UserId, -1)
    FIELD(QString, UserName)
    FIELD(QString, Message)
    FIELD(QDateTime, PostTime)
};

}
