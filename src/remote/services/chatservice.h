#pragma once

#include "remote/services/fluorineservice.h"

namespace mj {

/// The chat rooms and private messages.
class ChatService : public FluorineService
{
public:
    explicit ChatService(Responder responder = {}, SendLVOPtr context = {})
        : FluorineService(GameServer + "Chat", std::move(responder), std::move(context))
    {
    }

    Operation<Key, uint> join{this, "Join", Patient}; // int: the room's last message
    Operation<Key, uint, Text> postMessage{this, "PostMessage", Talks};
    Operation<Key, uint, Text> postVoiceMessage{this, "PostVoiceMessage", Talks};
    Operation<Key, uint, Text> postPrivateMessage{this, "PostPrivateMessage", Talks}; // to a user
    /// The room and the last message received.
    Operation<Key, uint, int> cgm{this, "Cgm", Polls}; // ChatMessagesDTO
};

}
