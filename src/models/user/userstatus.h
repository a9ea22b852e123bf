#pragma once

#include <QString>

namespace mj {

/// What a player is doing, and at which table.
struct UserStatus {
    /// Reads the online state that the server keeps for a player: code#room#game#table name.
    static UserStatus parse(const QString& state);

    /// One of OnlinePlayerStatus; null for a code that the client doesn't know.
    QString status;
    int roomId = 0;
    int gameId = 0;
    /// Cut at the first '#'.
    QString gameName;
};

}
