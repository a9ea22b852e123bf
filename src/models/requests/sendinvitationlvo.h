#pragma once

#include "models/model.h"

namespace mj {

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
