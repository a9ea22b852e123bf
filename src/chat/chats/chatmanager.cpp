/*
 * Makes each chat when it is first asked for and passes its events and signals on, so listeners
 * can follow all chats through the one manager. Messages go straight to their chat, or, while
 * addTogether() runs, into a map by chat id that is handed over at its end.
 */
#include "chat/chats/chatmanager.h"

#include "base/log.h"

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
    connect(chat.get(), &Chat::hasUnreadMessagesChanged, this, &ChatManager::unreadChanged);
    connect(chat.get(), &Chat::unreadGrew, this,
            [this, chat = chat.get()](uint before) { Q_EMIT unreadGrew(*chat, before); });
    // A copy goes out, as the chat is still dispatching the event itself.
    const auto again = [this](Event& event) { dispatch(*event.clone()); };
    for (const Name type : {ChatEvent::SEND_MESSAGE, ChatEvent::USER_ACTION, ChatEvent::UI_EVENT,
                            ChatEvent::HAS_UNREAD_MESSAGES_UPDATED})
        chat->listen(type, this, again);
    chat->listen(ChatEvent::HAS_UNREAD_MESSAGES_UPDATED, this, [this, chat = chat.get()](Event&) {
        dispatch(
            ChatManagerEvent(ChatManagerEvent::HAS_UNREAD_MESSAGES_UPDATED, {}, chat->unreadMessagesCount()));
    });
    // Told only once the chat is in m_chats and connected: a listener that asks for this id now
    // gets this chat and not a second one.
    dispatch(ChatEvent(ChatEvent::CHAT_CREATED, chat));
    return chat;
}

void ChatManager::addPublicMessages(const QList<ChatMessagePtr>& messages)
{
    instance().add(Chat::Public, messages);
}

void ChatManager::addPrivateMessages(int userId, const QList<ChatMessagePtr>& messages)
{
    instance().add(userId, messages);
}

void ChatManager::add(int id, const QList<ChatMessagePtr>& messages)
{
    // The chat is made even while collecting, so CHAT_CREATED comes before the messages do.
    const auto chat = getChat(id);
    m_isCollecting ? m_collected[id].append(messages) : chat->addMessages(messages);
}

void ChatManager::addTogether(const std::function<void()>& work)
{
    instance().m_isCollecting = true;
    guarded("ChatManager", "addTogether()", work);
    // The work may have ended the session.
    ChatManager& self = instance();
    self.m_isCollecting = false;
    // The map is emptied before the handover, and the flag is already down, so what a listener
    // adds meanwhile goes directly to its chat. Of 250 collected messages the last 96 are passed
    // on.
    for (const auto& [id, messages] : std::exchange(self.m_collected, {}).asKeyValueRange())
        getChat(id)->addMessages(
            messages.last(std::min<qsizetype>(messages.size(), Chat::MAX_MESSAGES_COUNT)));
}

}
