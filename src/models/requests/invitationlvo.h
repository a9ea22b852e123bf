#pragma once

#include "models/model.h"

namespace mj {

/// An invitation to a table that another player sent.
class InvitationLVO : public Observable
{
    Q_OBJECT
    FIELD(int, fromPlayerId)
    FIELD(QString, fromPlayerName)
    FIELD(uint, roomID)
    FIELD(uint, gameID)
    FIELD(QString, gameName)
    FIELD(QString, message)
};

}
