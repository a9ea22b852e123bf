/*
 * Carries one event with its ids, which are -1 until sent, and can put itself into words.
 */
#pragma once

#include "remote/record.h"

namespace mj {

/// A move or an event at a table.
class GameMessageDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(int, GameId, -1)
    FIELD(int, UserId, -1)
    FIELD(int, Type, -1)
    FIELD(QString, Message)
    FIELD(QDateTime, PostTime)

public:
    // One line with all fields; a new record begins "[GameMessageDTO: id=-1 gameId=-1".
    QString toString() const
    {
        return "[GameMessageDTO: id=" + QString::number(Id) + " gameId=" + QString::number(GameId) +
               " UserId=" + QString::number(UserId) + " Type=" + QString::number(Type) +
               " Message=" + StringUtil::text(Message) +
               " PostTime=" + StringUtil::text(PostTime.toString()) + "]";
    }
};

}
