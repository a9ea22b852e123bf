/*
 * Merges each new ranking into the one already held, so that the objects of known guilds live on
 * with new figures. Every change of place is announced during the merge, and LIST_UPDATED closes
 * it once the list is sorted.
 */
#include "session/social/guildsmanager.h"

namespace mj {

void GuildsManager::setGuildList(uint gameTypeId, const ModelList<GuildData>& guilds)
{
    const GuildsList fresh(gameTypeId, guilds);
    const bool isFirst = !hasGuilds(gameTypeId);
    if (isFirst) m_lists[gameTypeId] = std::make_shared<GuildsList>(gameTypeId);
    const auto list = m_lists[gameTypeId];

    for (const auto& guild : fresh) {
        const auto known = list->getGuild(guild->Id);
        if (!known) {
            list->append(guild);
            continue;
        }
        known->MembersCount = guild->MembersCount;
        known->Rating = guild->Rating;
        known->Score = guild->Score;
        // The old place is kept for the comparison. From 5 to 3 is a move up, as 5 > 3; an equal
        // place or the first ranking raises no event.
        const uint before = std::exchange(known->Place, guild->Place);
        if (isFirst || before == guild->Place) continue;
        dispatch(GuildEvent(before > guild->Place ? GuildEvent::GUILD_MOVED_UP : GuildEvent::GUILD_MOVED_DOWN,
                            known));
    }
    // Sorting waits until all places are in, and comes before the event so that listeners see the
    // final order.
    list->updateSort();
    dispatch(GuildsManagerEvent(GuildsManagerEvent::LIST_UPDATED, gameTypeId, list));
}

uint GuildsManager::getGuildPlace(int guildId) const
{
    const auto guild = getGuild(guildId);
    return guild ? guild->Place : 0;
}

std::shared_ptr<GuildData> GuildsManager::getGuild(int guildId) const
{
    // The rankings are searched by ascending game type, and the first that has the guild wins.
    for (const auto& list : m_lists)
        if (const auto guild = list->getGuild(guildId)) return guild;
    return nullptr;
}

std::shared_ptr<GuildData> GuildsManager::getGuildByGameType(uint gameTypeId, int guildId) const
{
    const auto list = getGuilds(gameTypeId);
    return list ? list->getGuild(guildId) : nullptr;
}

}
