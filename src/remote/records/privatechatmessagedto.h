/*
 * Carries one private chat message with both its ends, the three ids at -1 until filled, and can
 * write itself out as one line of text.
 */
#pragma once

#include "remote/record.h"

namespace mj {

class PrivateChatMessageDTO : public Record
{
    Q_OBJECT
    FIELD(int, Id, -1)
    FIELD(int, FromUserId, -1)
    FIELD(QString, FromName)
    FIELD(int, ToUserId, -1)
    FIELD(QString, ToName)
    FIELD(QString, Message)
    FIELD(QString, Colour)
    FIELD(QDateTime, PostTime)

public:
    QString toString() const
    {
        /* All eight texts go in through a single arg call, so a Message that itself holds "%1"
           stays as typed; with chained calls the next one would replace it. */
        return QString(
                   "[PrivateChatMessageDTO: Id=%1 FromUserId=%2 FromName=%3 ToUserId=%4 ToName=%5 Message=%6 "
                   "Colour=%7 PostTime=%8]")
            .arg(StringUtil::text(Id), StringUtil::text(FromUserId), StringUtil::text(FromName),
                 StringUtil::text(ToUserId), StringUtil::text(ToName), StringUtil::text(Message),
                 StringUtil::text(Colour), StringUtil::text(PostTime.toString()));
    }
};

}
