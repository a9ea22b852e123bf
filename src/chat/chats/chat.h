#pragma once

#include "base/eventdispatcher.h"
#include "chat/chats/chatevent.h"
#include "chat/chats/chatmessagelist.h"
#include "controls/forms/formfield.h"

#include <QHash>

namespace mj {

/// One conversation: the public one, whatever room the client has joined, or that with another user. It
/// remembers up to where the player has read.
class Chat : public EventDispatcher, public std::enable_shared_from_this<Chat>
{
    Q_OBJECT
    Q_PROPERTY(int id READ id CONSTANT)
    Q_PROPERTY(mj::ChatMessageList* messages READ messages CONSTANT)
    Q_PROPERTY(bool hasUnreadMessages READ hasUnreadMessages NOTIFY hasUnreadMessagesChanged)
    Q_PROPERTY(uint unreadMessagesCount READ unreadMessagesCount NOTIFY hasUnreadMessagesChanged)
public:
    static constexpr int MAX_MESSAGES_COUNT = 96;
    static constexpr int Public = 1;

    /// Chat::Public, or the other user's id.
    int id() const { return m_id; }
    ChatMessageList* messages() { return &m_messages; }
    /// Counted a second after the messages have changed. One that came with its read flag set never counts.
    bool hasUnreadMessages() const { return m_unreadCount > 0; }
    uint unreadMessagesCount() const { return m_unreadCount; }

    void addMessages(const QList<ChatMessagePtr>& messages);
    /// Also among what waits in other rooms.
    void removeIf(const std::function<bool(const IChatMsgModel&)>& isGone);
    /// The newest message that the player has seen. It never goes back.
    void setRead(const ChatMessagePtr& message);

    /// What the player has begun to write here, whichever view he writes in and however that closes.
    FormField draft;
    /// The public chat goes on in another room. The lines and the draft of the one before wait for the
    /// player's return.
    void changeRoom(int room);
    /// What is said in that room joins the lines of this one until the next change.
    void alsoHear(int room) { m_heardRoom = room; }
    int room() const { return m_room; }

    /// Asks for the text to be sent; it comes back with a later poll.
    void sendMessage(const QString& text);
    /// A text that could not be posted is a draft again.
    void returnMessage(const QString& text);
    void dispatchUserAction(const QString& action, const std::shared_ptr<ChatMessageModel>& message);
    void dispatchUIEvent(const QString& name);

Q_SIGNALS:
    void hasUnreadMessagesChanged();
    /// Unread messages have come, and so many older ones are unread, too.
    void unreadGrew(uint before);
    void roomChanged();

private:
    friend class ChatManager;
    explicit Chat(int id)
        : m_id(id)
    {
    }
    void raise(const QString& type, const QVariant& data = {});
    void checkUnreadLater();
    void checkUnread();
    /// Among so many of the newest messages.
    uint countUnread(qsizetype newest) const;
    /// Private messages and the client's own lines name none.
    int roomOf(const IChatMsgModel& message) const
    {
        return message.chatId() > 0 ? message.chatId() : m_room;
    }

    const int m_id;
    ChatMessageList m_messages;
    ChatMessagePtr m_lastMessageRead;
    QString m_returned;
    /// The drafts and the lines of the other rooms.
    QHash<int, QString> m_drafts;
    QHash<int, QList<ChatMessagePtr>> m_elsewhere;
    /// The lobby's has the public chat's number.
    int m_room = Public;
    int m_heardRoom = Public;
    uint m_unreadCount = 0;
    /// How many messages have come since the last count.
    qsizetype m_uncounted = 0;
    quint64 m_unreadCheck = 0;
};

}
