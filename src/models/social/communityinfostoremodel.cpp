/*
 * Builds the models of a community answer on demand. The first call of a getter wraps the record's
 * data and stores the result in a mutable member; later calls return that same result, so
 * listeners and changes on a model are kept.
 */
#include "models/social/communityinfostoremodel.h"

namespace mj {

// The order of the record's list is the ranking: index 0 becomes position 1.
ModelList<TopHundredPlayerModel> CommunityInfoStoreModel::topHundred() const
{
    if (!m_dto || m_dto->TopHundred.isNull()) return nullptr;
    if (m_topHundred.isNull()) {
        m_topHundred = modelsOf<TopHundredPlayerModel>(m_dto->TopHundred);
        for (const auto& player : m_topHundred) {
            player->setGameTypeId(m_gameTypeId);
            // A record that stands in the list twice has the rank of its first place.
            player->setPlayerPosition(int(m_dto->TopHundred.indexOf(player->dto())) + 1);
        }
    }
    return m_topHundred;
}

ModelList<TopWinnerModel> CommunityInfoStoreModel::winners() const
{
    if (!m_dto || m_dto->Winners.isNull()) return nullptr;
    if (m_winners.isNull()) m_winners = modelsOf<TopWinnerModel>(m_dto->Winners);
    return m_winners;
}

std::shared_ptr<NewsModel> CommunityInfoStoreModel::news() const
{
    if (!m_dto || !m_dto->News) return nullptr;
    if (!m_news) m_news = std::make_shared<NewsModel>(m_dto->News);
    return m_news;
}

}
