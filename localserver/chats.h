#pragma once

#include "remote/records/chatmessagesdto.h"

#include <QHash>

namespace mj::server {

struct User;

/// The chat rooms and what is said in private.
class Chats
{
public:
    /// The room of the lobby.
    static constexpr int Lobby = 1;

    /// The id of the last message of a room.
    int lastId(int room) const;
    /// What was said in the room after the message lastId, and what is new in private for this user. Each
    /// private message is given once: a client has no number by which to ask for it again.
    std::shared_ptr<ChatMessagesDTO> newFor(const User& user, int room, int lastId);

    void say(const User& user, int room, const QString& message);
    /// Goes to both: the sender sees his own words when they come back.
    void tell(const User& from, const User& to, const QString& message);

private:
    QHash<int, QList<std::shared_ptr<ChatMessageDTO>>> m_rooms;
    QHash<int, QList<std::shared_ptr<PrivateChatMessageDTO>>> m_private;
    int m_lastPrivateId = 0;
};

}
