#pragma once

#include "remote/feedvo.h"

namespace mj {

struct JoinChatRequest {
    int chatId = 0;
    /// Whether this client counts the spectators: those of seated players do.
    bool imAccountant = false;
    int numOfParticipants = 0;
    /// The game is over, and the player still looks at its results.
    bool staysAtTable = false;
};

/// A set phrase that a player says at the table.
struct VoiceChatTip {
    int playerId = 0;
    int messageId = 0;
};

struct SocialShareRequest {
    /// "no" or "auto".
    QString promptType;
    FeedVO vo;
};

}
