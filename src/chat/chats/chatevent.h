#pragma once

#include "base/event.h"
#include "base/name.h"
#include "models/social/chatmessagemodel.h"

namespace mj {

class Chat;

/// Something happened in a chat. ChatManager raises most of these again for all chats.
class ChatEvent final : public Event
{
public:
    static constexpr Name CHAT_CREATED{u"ChatEvent_CHAT_CREATED"};
    /// The data are the messages; of one chat only.
    static constexpr Name CHAT_MESSAGES_UPDATED{u"ChatEvent_CHAT_MESSAGES_UPDATED"};
    static constexpr Name HAS_UNREAD_MESSAGES_UPDATED{u"ChatEvent_HAS_UNREAD_MESSAGES_UPDATED"};
    /// The data are the text.
    static constexpr Name SEND_MESSAGE{u"ChatEvent_SEND_MESSAGE"};
    /// The data are a ChatUserAction.
    static constexpr Name USER_ACTION{u"ChatEvent_USER_ACTION"};
    /// The data are FOCUS_IN or FOCUS_OUT.
    static constexpr Name UI_EVENT{u"ChatEvent_UI_EVENT"};

    static constexpr Name FOCUS_IN{u"focusIn"};
    static constexpr Name FOCUS_OUT{u"focusOut"};

    explicit ChatEvent(QString type, std::shared_ptr<Chat> chat = {}, QVariant data = {},
                       bool bubbles = false, bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , chat(std::move(chat))
        , m_data(std::move(data))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<ChatEvent>(type(), chat, m_data, bubbles(), cancelable());
    }

    std::shared_ptr<Chat> chat;
    const QVariant& data() const { return m_data; }

private:
    const QVariant m_data;
};

/// What the player wants with the author of a message.
struct ChatUserAction {
    QString action;
    std::shared_ptr<ChatMessageModel> chatMessage;
};

}
