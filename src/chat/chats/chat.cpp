#include "chat/chats/chat.h"

#include "base/scheduler.h"

namespace mj {

namespace {

/// A burst of messages changes the unread state once.
constexpr int UnreadCheckDelay = 1000;
/// Long enough for the eye to find what is new.
constexpr int ReadFlagDelay = 1200;

}

void Chat::addMessages(const QList<ChatMessagePtr>& messages)
{
    m_messages.append(messages, MAX_MESSAGES_COUNT);
    m_uncounted += messages.size();
    checkUnreadLater();
    raise(ChatEvent::CHAT_MESSAGES_UPDATED, QVariant::fromValue(m_messages.all()));
}

void Chat::setRead(const ChatMessagePtr& message)
{
    // Not by their times, which come from two clocks: the server's, and this device's for our own lines.
    const auto& all = m_messages.all();
    const auto first = all.indexOf(m_lastMessageRead) + 1;
    const auto last = all.indexOf(message);
    if (last < first) return;
    m_lastMessageRead = message;
    Scheduler::after(this, ReadFlagDelay, [seen = all.mid(first, last - first + 1)] {
        for (const auto& one : seen)
            one->setRead(true);
    });
    checkUnreadLater();
}

void Chat::changeRoom(int from, int to)
{
    m_drafts[from] = draft.text();
    draft.setText(m_drafts.take(to));
    m_returned.clear();
    m_room = to;
    // An evening has many tables.
    m_messages.removeIf([=](const IChatMsgModel& message) {
        const int room = message.chatId();
        return room > Public && room != from && room != to;
    });
    Q_EMIT roomChanged();
    // What waits there is no news.
    m_uncounted = 0;
    m_unreadCount = countUnread(m_messages.count());
    Q_EMIT hasUnreadMessagesChanged();
}

void Chat::sendMessage(const QString& text)
{
    m_returned.clear();
    raise(ChatEvent::SEND_MESSAGE, text);
}

void Chat::returnMessage(const QString& text)
{
    // What came back before stays in front, and what he is writing behind.
    const QString before = draft.text().startsWith(m_returned) ? m_returned : QString();
    const QString begun = draft.text().mid(before.size());
    m_returned = before.isEmpty() ? text : before + ' ' + text;
    draft.setText(m_returned + (begun.isEmpty() || begun.startsWith(' ') ? "" : " ") + begun);
}

void Chat::dispatchUserAction(const QString& action, const std::shared_ptr<ChatMessageModel>& message)
{
    raise(ChatEvent::USER_ACTION, QVariant::fromValue(ChatUserAction{action, message}));
}

void Chat::dispatchUIEvent(const QString& name)
{
    raise(ChatEvent::UI_EVENT, name);
}

void Chat::raise(const QString& type, const QVariant& data)
{
    dispatch(ChatEvent(type, shared_from_this(), data));
}

void Chat::checkUnreadLater()
{
    Scheduler::cancel(m_unreadCheck);
    m_unreadCheck = Scheduler::after(this, UnreadCheckDelay, [this] { checkUnread(); });
}

uint Chat::countUnread(qsizetype newest) const
{
    const auto& all = m_messages.all();
    const auto first = std::max(all.indexOf(m_lastMessageRead) + 1, all.size() - newest);
    // What was written at the moment of the last one read counts as read with it.
    return uint(std::count_if(all.begin() + first, all.end(), [this](const ChatMessagePtr& message) {
        return isInRoom(*message) && !message->read() &&
               (!m_lastMessageRead || m_lastMessageRead->postTime() != message->postTime());
    }));
}

void Chat::checkUnread()
{
    // One may have been read and another have come.
    const uint fresh = countUnread(std::exchange(m_uncounted, 0));
    const uint last = std::exchange(m_unreadCount, countUnread(m_messages.count()));
    if (!fresh && last == m_unreadCount) return;
    const uint before = m_unreadCount - fresh;
    Q_EMIT hasUnreadMessagesChanged();
    if (fresh) Q_EMIT unreadGrew(before);
    if (!before) raise(ChatEvent::HAS_UNREAD_MESSAGES_UPDATED);
}

}
