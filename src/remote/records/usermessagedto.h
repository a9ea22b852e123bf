#pragma once

#include "remote/record.h"

namespace mj {

/// A message to the player, listed among the tips.
class UserMessageDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(int, UserId, -1)
    FIELD(QString, Message)
    FIELD(QString, ImageUrl)
    FIELD(QString, ActionUrl)
    FIELD(QDateTime, CreatedAt)
    FIELD(int, Icon, -1)
};

}
