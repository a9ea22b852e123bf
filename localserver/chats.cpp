/*
 * Keeps room messages and private messages in memory until clients poll for them. Room messages
 * stay in a shared list and are selected by the last id a client has seen, whereas private ones
 * wait in a queue for their user and are removed when handed out.
 */
#include "localserver/chats.h"

#include "base/clock.h"
#include "localserver/users.h"

namespace mj::server {

int Chats::lastId(int room) const
{
    // value() gives an empty list for an unknown room without creating it; the answer is then 0,
    // below the first id.
    const auto messages = m_rooms.value(room);
    return messages.isEmpty() ? 0 : messages.last()->Id;
}

std::shared_ptr<ChatMessagesDTO> Chats::newFor(const User& user, int room, int lastId)
{
    const auto answer = std::make_shared<ChatMessagesDTO>();
    answer->Public = RecordList<ChatMessageDTO>::empty();
    for (const auto& message : m_rooms.value(room))
        if (message->Id > lastId) answer->Public.append(message);
    // Taking empties the queue, so an answer must reach the client or its private messages are
    // gone.
    answer->Private = m_private.take(user.id());
    return answer;
}

static QString colour(const User& user)
{
    // Six hexadecimal digits with leading zeros: 255 becomes "0000FF".
    return QString("%1").arg(user.info->Settings->ChatColour, 6, 16, QChar('0')).toUpper();
}

void Chats::say(const User& user, int room, const QString& text)
{
    const auto message = std::make_shared<ChatMessageDTO>();
    // Ids count from 1 in each room. They keep rising after old messages are dropped, because the
    // newest one stays.
    message->Id = lastId(room) + 1;
    message->ChatId = room;
    message->Colour = colour(user);
    message->UserId = user.id();
    message->UserName = user.name();
    message->Message = text;
    message->PostTime = Clock::dateTime();
    auto& messages = m_rooms[room];
    messages.append(message);
    // Nobody reads further back.
    if (messages.size() > 200) messages.removeFirst();
}

void Chats::tell(const User& from, const User& to, const QString& text)
{
    const auto message = std::make_shared<PrivateChatMessageDTO>();
    message->Id = ++m_lastPrivateId;
    message->FromUserId = from.id();
    message->FromName = from.name();
    message->ToUserId = to.id();
    message->ToName = to.name();
    message->Message = text;
    message->Colour = colour(from);
    message->PostTime = Clock::dateTime();
    m_private[to.id()].append(message);
    // Both queues share one record. Without the test, a message to oneself would come twice.
    if (from.id() != to.id()) m_private[from.id()].append(message);
}

}
