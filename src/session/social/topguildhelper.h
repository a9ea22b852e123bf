#pragma once

#include <QString>
#include <QUrl>

namespace mj {

/// How a guild's place in its ranking is shown: only the first three have a text and a medal.
struct TopGuildHelper {
    TopGuildHelper() = delete;

    static QString getRankString(uint place);
    static QUrl getRankIcon(uint place);
    static QString getGuildRankString(int guildId);
    static QUrl getGuildRankIcon(int guildId);
};

}
