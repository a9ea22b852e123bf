/*
 * Maps a rank to the first laurel whose limit it doesn't exceed, and takes both text and icon from
 * that row. The methods that take a player look his rank up in TopPlayersManager first.
 */
#include "session/social/topplayershelper.h"

#include "session/social/topplayersmanager.h"
#include "settings/pictures/skinloader.h"
#include "settings/texts/res.h"

namespace mj {

namespace {

struct Laurel {
    uint lastRank;
    const char* text;
    const char* icon;
};
// Must stay in ascending order of lastRank, because the first match wins: rank 7 is past 1 but
// within 10, so it gets laurel_2.
constexpr Laurel Laurels[] = {
    {1, "Lobby.MainTabs.Community.TopPlayerRank", "laurel_1"},
    {10, "Lobby.MainTabs.Community.Top10PlayerRank", "laurel_2"},
    {50, "Lobby.MainTabs.Community.Top50PlayerRank", "laurel_3"},
};

const Laurel* laurelOf(uint rank)
{
    // Rank 0 means that the player is in no list.
    for (const Laurel& laurel : Laurels)
        if (rank > 0 && rank <= laurel.lastRank) return &laurel;
    return nullptr;
}

}

QString TopPlayersHelper::getRankString(uint rank)
{
    const Laurel* laurel = laurelOf(rank);
    if (!laurel) return {};
    const QString text = Res::getValue(laurel->text);
    return rank == 1 ? text : StringUtil::replace2(text, {{"%%playerTopRank%%", rank}});
}

QUrl TopPlayersHelper::getRankIcon(uint rank)
{
    const Laurel* laurel = laurelOf(rank);
    return laurel ? SkinLoader::getSkinItem(laurel->icon) : QUrl();
}

QString TopPlayersHelper::getPlayerRankString(int userId, uint gameTypeId)
{
    // With game type 0 the largest position counts: 3 in one list and 40 in another show as 40.
    return getRankString(TopPlayersManager::instance().getPlayerRank(userId, gameTypeId));
}

QUrl TopPlayersHelper::getPlayerRankIcon(int userId, uint gameTypeId)
{
    return getRankIcon(TopPlayersManager::instance().getPlayerRank(userId, gameTypeId));
}

}
