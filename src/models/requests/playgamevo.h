#pragma once

#include "settings/vocabulary/enum.h"

namespace mj {

/// The table that was played last.
struct PlayAgainData {
    int gameId = 0;
    int roomId = 0;
    /// A request with a name looks for a table of that name.
    QString name;

    void setData(int game, int room = 0, const QString& tableName = {}) { *this = {game, room, tableName}; }
    QString toString() const;
};

/// A request to play: any table of a rule variant, or the last one again.
struct PlayGameVO {
    int gameTypeId = 0;
    int gameMode = Enum::GameMode::Fun;
    PlayAgainData playAgain;

    QString toString() const;
};

}
