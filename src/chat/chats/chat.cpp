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
    QList<ChatMessagePtr> heard;
    for (const auto& message : messages) {
        const int room = roomOf(*message);
        (room == m_room || room == m_heardRoom ? heard : m_elsewhere[room]).append(message);
    }
    m_messages.append(heard, MAX_MESSAGES_COUNT);
    m_uncounted += heard.size();
    checkUnreadLater();
    raise(ChatEvent::CHAT_MESSAGES_UPDATED, QVariant::fromValue(m_messages.all()));
}

void Chat::removeIf(const std::function<bool(const IChatMsgModel&)>& isGone)
{
    const auto isLineGone = [&](const ChatMessagePtr& message) { return isGone(*message); };
    for (auto& lines : m_elsewhere)
        lines.removeIf(isLineGone);
    const auto& all = m_messages.all();
    m_uncounted -= std::count_if(all.end() - std::min(m_uncounted, all.size()), all.end(), isLineGone);
    m_messages.removeIf(isGone);
    checkUnreadLater();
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

void Chat::changeRoom(int room)
{
    if (room == m_room && room == m_heardRoom) return;
    m_drafts[m_room] = draft.text();
    draft.setText(m_drafts.take(room));
    m_returned.clear();
    for (const auto& message : m_messages.all())
        m_elsewhere[roomOf(*message)].append(message);
    // An evening has many tables.
    m_elsewhere.removeIf([=, this](const decltype(m_elsewhere)::iterator& lines) {
        return lines.key() != Public && lines.key() != m_room && lines.key() != room;
    });
    m_room = m_heardRoom = room;
    const auto lines = m_elsewhere.take(room);
    m_messages.replace(lines.last(std::min<qsizetype>(lines.size(), MAX_MESSAGES_COUNT)));
    Q_EMIT roomChanged();
    // What was left unread there is counted, but not announced again.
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
    // A text that came back before stays in front, and what the player is writing behind.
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
        return !message->read() &&
               (!m_lastMessageRead || m_lastMessageRead->postTime() != message->postTime());
    }));
}

void Chat::checkUnread()
{
    // The number stays the same when one message is read while another comes.
    const uint fresh = countUnread(std::exchange(m_uncounted, 0));
    const uint last = std::exchange(m_unreadCount, countUnread(m_messages.count()));
    if (!fresh && last == m_unreadCount) return;
    const uint before = m_unreadCount - fresh;
    Q_EMIT hasUnreadMessagesChanged();
    if (fresh) Q_EMIT unreadGrew(before);
    if (!before) raise(ChatEvent::HAS_UNREAD_MESSAGES_UPDATED);
}

}
