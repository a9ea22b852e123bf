/*
 * Adapts a chat room's message record to the interface that chats display, so that room messages
 * and private ones can be shown alike. It overrides chatId(), which otherwise answers 0.
 */
#pragma once

#include "models/social/ichatmsgmodel.h"
#include "remote/records/chatmessagedto.h"

namespace mj {

/// A message of a chat room.
class ChatMessageModel : public mj::IChatMsgModel
{
    Q_OBJECT
    QML_ELEMENT
    READS(int, id, Id)
    READS(int, chatId, ChatId)
    READS(int, userId, UserId)
    READS(QString, userName, UserName)
    EDITS(QString, message, setMessage, Message)
    READS(QString, colour, Colour)
    READS(QDateTime, postTime, PostTime)

public:
    explicit ChatMessageModel(std::shared_ptr<ChatMessageDTO> dto = nullptr)
        : m_dto(std::move(dto))
    {
    }

private:
    // The pointer is const: a model stays with one record for life.
    const std::shared_ptr<ChatMessageDTO> m_dto;
};

}
