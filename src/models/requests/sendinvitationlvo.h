#pragma once

#include "base/name.h"
#include "models/model.h"

namespace mj {

/// Words that a client writes for its player, and that each shows in its own language.
namespace StandardText {
inline constexpr Name INVITATION{u"Please join our game!"};
inline constexpr Name PLAYING{u"I am playing now."};
inline constexpr Name NO_SEAT{u"I could not sit down."};
}

/// An invitation to a table, or the answer to one, on its way to another player.
class SendInvitationLVO : public Observable
{
    Q_OBJECT
    FIELD(int, targetPlayerId)
    FIELD(uint, roomID)
    FIELD(uint, gameID)
    FIELD(uint, tourID)
    FIELD(QString, gameName)
    FIELD(QString, message)
};

}
