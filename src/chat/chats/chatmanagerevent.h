#pragma once

#include "settings/vocabulary/events.h"

namespace mj {

/// Tells how many unread messages the chat has whose state has just changed: one chat, not all together.
class ChatManagerEvent final : public ActionPayload<ChatManagerEvent>
{
public:
    static constexpr Name HAS_UNREAD_MESSAGES_UPDATED{u"ChatManagerEvent_HasUnreadMessagesUpdated"};
    using ActionPayload::ActionPayload;
};

}
