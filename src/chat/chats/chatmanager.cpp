#include "chat/chats/chatmanager.h"

namespace mj {

std::unique_ptr<ChatManager> ChatManager::s_instance;

ChatManager& ChatManager::instance()
{
    if (!s_instance) s_instance.reset(new ChatManager);
    return *s_instance;
}

void ChatManager::dispose()
{
    s_instance.reset();
}

std::shared_ptr<Chat> ChatManager::getChat(int id)
{
    ChatManager& self = instance();
    const auto chat = self.find(id);
    return chat ? chat : self.create(id);
}

std::shared_ptr<Chat> ChatManager::find(int id) const
{
    for (const auto& chat : m_chats)
        if (chat->id() == id) return chat;
    return nullptr;
}

std::shared_ptr<Chat> ChatManager::create(int id)
{
    const std::shared_ptr<Chat> chat(new Chat(id));
    m_chats.append(chat);
    const auto again = [this](Event& event) { dispatch(*event.clone()); };
    for (const Name type : {ChatEvent::SEND_MESSAGE, ChatEvent::USER_ACTION, ChatEvent::UI_EVENT,
                            ChatEvent::HAS_UNREAD_MESSAGES_UPDATED})
        chat->listen(type, this, again);
    chat->listen(ChatEvent::HAS_UNREAD_MESSAGES_UPDATED, this, [this, chat = chat.get()](Event&) {
        dispatch(
            ChatManagerEvent(ChatManagerEvent::HAS_UNREAD_MESSAGES_UPDATED, {}, chat->unreadMessagesCount()));
    });
    dispatch(ChatEvent(ChatEvent::CHAT_CREATED, chat));
    return chat;
}

void ChatManager::addPublicMessages(const QList<ChatMessagePtr>& messages)
{
    getChat(Chat::Public)->addMessages(messages);
}

void ChatManager::addPrivateMessages(int userId, const QList<ChatMessagePtr>& messages)
{
    getChat(userId)->addMessages(messages);
}

}
