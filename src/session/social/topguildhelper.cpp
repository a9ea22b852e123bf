/*
 * Turns a place from 1 to 3 into a text and a medal, either for a given place or for a guild whose
 * place is looked up in GuildsManager. Other places, 0 included, give an empty result.
 */
#include "session/social/topguildhelper.h"

#include "session/social/guildsmanager.h"
#include "settings/pictures/skinloader.h"

namespace mj {

QString TopGuildHelper::getRankString(uint place)
{
    return place >= 1 && place <= 3 ? QString("Top Guild #%1").arg(place) : QString();
}

QUrl TopGuildHelper::getRankIcon(uint place)
{
    static constexpr const char* medals[] = {"guild_gold", "guild_silver", "guild_bronze"};
    // The range is tested first, so the index stays within the three medals.
    return place >= 1 && place <= 3 ? SkinLoader::getSkinItem(medals[place - 1]) : QUrl();
}

QString TopGuildHelper::getGuildRankString(int guildId)
{
    return getRankString(GuildsManager::instance().getGuildPlace(guildId));
}

QUrl TopGuildHelper::getGuildRankIcon(int guildId)
{
    return getRankIcon(GuildsManager::instance().getGuildPlace(guildId));
}

}
