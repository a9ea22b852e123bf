#pragma once

#include <QString>

namespace mj {

/// A guild's entry in the ranking of a game type.
struct GuildData {
    uint Place = 0; ///< from 1
    int GameTypeId = 0;
    int Id = 0;
    QString Name;
    int Score = 0;
    int MembersCount = 0;
    double Rating = qQNaN();
};

}
