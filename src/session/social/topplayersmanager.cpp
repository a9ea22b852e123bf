/*
 * Keeps one sorted list per game type, replaces it whole when a new one comes, and answers lookups
 * by searching the lists.
 */
#include "session/social/topplayersmanager.h"

namespace mj {

void TopPlayersManager::setTopList(uint gameTypeId, const ModelList<TopHundredPlayerModel>& players)
{
    // A new object each time, so whoever still holds the former list keeps it unchanged.
    m_lists[gameTypeId] = std::make_shared<TopPlayersList>(gameTypeId, players);
    dispatch(TopPlayersManagerEvent(TopPlayersManagerEvent::LIST_UPDATED, gameTypeId, m_lists[gameTypeId]));
}

uint TopPlayersManager::getPlayerRank(int userId, uint gameTypeId) const
{
    uint rank = 0;
    for (const auto& list : m_lists) {
        if (gameTypeId && list->gameTypeId() != gameTypeId) continue;
        if (const auto player = list->getPlayer(userId))
            rank = std::max(rank, uint(player->playerPosition()));
    }
    return rank;
}

std::shared_ptr<TopHundredPlayerModel> TopPlayersManager::getPlayer(int userId) const
{
    // The lists are searched by ascending game type id, and the first that has him decides.
    for (const auto& list : m_lists)
        if (const auto player = list->getPlayer(userId)) return player;
    return nullptr;
}

std::shared_ptr<TopHundredPlayerModel> TopPlayersManager::getPlayerByGameType(int userId,
                                                                              uint gameTypeId) const
{
    // Here 0 is looked up like any other id and doesn't stand for all game types.
    const auto list = getTop(gameTypeId);
    return list ? list->getPlayer(userId) : nullptr;
}

}
