#include "chat/chats/chat.h"

#include "base/scheduler.h"

namespace mj {

namespace {

/// A burst of messages changes the unread state once.
constexpr int UnreadCheckDelay = 1000;
/// Long enough for the eye to find what is new.
constexpr int ReadFlagDelay = 1200;

}

uint Chat::unreadMessagesCount() const
{
    if (!m_hasUnreadMessages) return 0;
    return uint(m_messages.count() - 1 - m_messages.all().indexOf(m_lastMessageRead));
}

void Chat::addMessages(const QList<ChatMessagePtr>& messages)
{
    m_messages.append(messages, MAX_MESSAGES_COUNT);
    checkUnreadLater();
    raise(ChatEvent::CHAT_MESSAGES_UPDATED, QVariant::fromValue(m_messages.all()));
}

void Chat::setRead(const ChatMessagePtr& message)
{
    if (!message || (m_lastMessageRead && m_lastMessageRead->postTime() >= message->postTime())) return;
    const auto& all = m_messages.all();
    const auto first = all.indexOf(m_lastMessageRead) + 1;
    const auto last = all.indexOf(message);
    m_lastMessageRead = message;
    if (first <= last)
        Scheduler::after(this, ReadFlagDelay, [seen = all.mid(first, last - first + 1)] {
            for (const auto& one : seen)
                one->setRead(true);
        });
    checkUnreadLater();
}

void Chat::sendMessage(const QString& text)
{
    raise(ChatEvent::SEND_MESSAGE, text);
}

void Chat::returnMessage(const QString& text)
{
    m_unsent.append(text);
    raise(ChatEvent::MESSAGE_RETURNED);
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

void Chat::checkUnread()
{
    const bool hasUnread =
        !m_messages.isEmpty() &&
        (!m_lastMessageRead || m_lastMessageRead->postTime() < m_messages.all().last()->postTime());
    if (m_hasUnreadMessages == hasUnread) return;
    m_hasUnreadMessages = hasUnread;
    Q_EMIT hasUnreadMessagesChanged();
    raise(ChatEvent::HAS_UNREAD_MESSAGES_UPDATED);
}

}
