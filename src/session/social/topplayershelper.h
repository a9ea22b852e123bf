#pragma once

#include <QString>
#include <QUrl>

namespace mj {

/// How a player's rank among the top hundred is shown. Ranks without a text or picture give an empty one.
struct TopPlayersHelper {
    TopPlayersHelper() = delete;

    static QString getRankString(uint rank);
    static QUrl getRankIcon(uint rank);
    static QString getPlayerRankString(int userId, uint gameTypeId = 0);
    static QUrl getPlayerRankIcon(int userId, uint gameTypeId = 0);
};

}
