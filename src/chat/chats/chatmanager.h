#pragma once

#include "chat/chats/chat.h"
#include "chat/chats/chatmanagerevent.h"

namespace mj {

/// All chats of this login. A chat begins when somebody first asks for it, and its events are heard here too.
class ChatManager final : public EventDispatcher
{
    Q_OBJECT
public:
    static ChatManager& instance();
    /// Ends all chats; the next call finds a fresh manager.
    static void dispose();

    /// Made when there is none yet; never null.
    static std::shared_ptr<Chat> getChat(int id);
    static bool hasChat(int id) { return bool(instance().find(id)); }
    static const QList<std::shared_ptr<Chat>>& chats() { return instance().m_chats; }

    static void addPublicMessages(const QList<ChatMessagePtr>& messages);
    static void addPrivateMessages(int userId, const QList<ChatMessagePtr>& messages);
    /// What is added meanwhile reaches each chat at the end, in one go and no more than it keeps: a poll can
    /// bring thousands of lines.
    static void addTogether(const std::function<void()>& work);

Q_SIGNALS:
    void unreadChanged();
    void unreadGrew(const mj::Chat& chat, uint before);

private:
    ChatManager() = default;
    std::shared_ptr<Chat> find(int id) const;
    std::shared_ptr<Chat> create(int id);

    void add(int id, const QList<ChatMessagePtr>& messages);

    QList<std::shared_ptr<Chat>> m_chats;
    bool m_isCollecting = false;
    QHash<int, QList<ChatMessagePtr>> m_collected;
    static std::unique_ptr<ChatManager> s_instance;
};

}
