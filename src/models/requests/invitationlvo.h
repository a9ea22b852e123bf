#pragma once

#include "models/model.h"

namespace mj {

/// An invitation to a table that another player sent. Whoever asks the player about it tells how that ended.
class InvitationLVO : public Observable
{
    Q_OBJECT
    FIELD(int, fromPlayerId)
    FIELD(QString, fromPlayerName)
    FIELD(uint, roomID)
    FIELD(uint, gameID)
    FIELD(QString, gameName)
    FIELD(QString, message)
public:
    enum Answer {
        NotAsked,   ///< its table isn't open, or its game not wanted
        Unanswered, ///< a game has begun, or he has gone elsewhere
        Closed,     ///< its table is open no longer
        Declined,
        Accepted
    };

Q_SIGNALS:
    void answered(mj::InvitationLVO::Answer answer);
};

}
