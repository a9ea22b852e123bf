/*
 * Compares each fresh list with the players already known and raises one event per difference,
 * then a closing one for the whole list. Departures are handled first, then arrivals and changes.
 * m_players keeps the order and m_byId the data, so both must gain and lose the same ids.
 */
#include "session/social/onlineplayersmanager.h"

#include "base/log.h"

namespace mj {

std::shared_ptr<OnlineUserModel> OnlinePlayersManager::getPlayer(int userId)
{
    const auto player = instance().m_byId.find(userId);
    if (player == instance().m_byId.end()) return nullptr;
    if (!player->model) player->model = std::make_shared<OnlineUserModel>(player->record);
    return player->model;
}

void OnlinePlayersManager::setPlayersList(const RecordList<OnlineUserDTO>& list)
{
    Log::debug("OnlinePlayersManager", "playersList(): new length = {0}", {list.isNull() ? -1 : list.size()});
    // Noted before anything changes: when nobody was known, the arrivals aren't told one by one,
    // only by the closing event.
    const bool wasEmpty = m_players.isEmpty();
    QSet<int> present;
    present.reserve(list.size());
    for (const auto& record : list)
        present.insert(record->UserId);

    m_players.removeIf([&](int userId) {
        if (present.contains(userId)) return false;
        // Listeners still find the player.
        tell(OnlinePlayersManagerEvent::PLAYER_WENT_OFFLINE, getPlayer(userId));
        // True here also takes the id out of m_players.
        return m_byId.remove(userId);
    });
    for (const auto& record : list) {
        const int userId = record->UserId;
        Player& player = m_byId[userId];
        // The old record comes out as the new one goes in; null means that the player has just
        // been created by the lookup above. An id repeated in one list is therefore appended only
        // once.
        const auto before = std::exchange(player.record, record);
        if (!before) {
            m_players.append(userId);
            if (!wasEmpty) tell(OnlinePlayersManagerEvent::PLAYER_WENT_ONLINE, getPlayer(userId));
            continue;
        }
        const bool hasMood = !sameText(before->Mood, record->Mood);
        const bool hasState = !sameText(before->State, record->State);
        // Before the events, so that listeners read the new values from the model.
        if (player.model) player.model->setDTO(record);
        if (hasMood) tell(OnlinePlayersManagerEvent::PLAYER_UPDATED, getPlayer(userId), "mood");
        if (hasState) tell(OnlinePlayersManagerEvent::PLAYER_UPDATED, getPlayer(userId), "state");
    }
    tell(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED);
}

void OnlinePlayersManager::tell(const QString& type, const std::shared_ptr<OnlineUserModel>& player,
                                const QString& property)
{
    dispatch(OnlinePlayersManagerEvent(type, player, property));
}

}
