/*
 * Adapts a private message's record to the interface that chats display, adding sender and
 * receiver. It leaves chatId() as inherited, so that a private message reports room 0.
 */
#pragma once

#include "models/social/ichatmsgmodel.h"
#include "remote/records/privatechatmessagedto.h"

namespace mj {

/// A private message that the player got or sent.
class PrivateChatMessageModel : public IChatMsgModel
{
    Q_OBJECT
    READS(int, id, Id)
    READS(int, fromUserId, FromUserId)
    READS(int, toUserId, ToUserId)
    READS(QString, fromName, FromName)
    READS(QString, toName, ToName)
    EDITS(QString, message, setMessage, Message)
    READS(QString, colour, Colour)
    READS(QDateTime, postTime, PostTime)

public:
    explicit PrivateChatMessageModel(std::shared_ptr<PrivateChatMessageDTO> dto = nullptr)
        : m_dto(std::move(dto))
    {
    }

    // Empty without a record, otherwise the record's own text.
    QString toString() const { return m_dto ? m_dto->toString() : QString(); }

private:
    // Set at construction and never exchanged, though the message text can be edited.
    const std::shared_ptr<PrivateChatMessageDTO> m_dto;
};

}
