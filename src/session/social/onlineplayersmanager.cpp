#include "session/social/onlineplayersmanager.h"

#include "base/log.h"

#include <algorithm>

namespace mj {

namespace {

std::shared_ptr<OnlineUserModel> find(const ModelList<OnlineUserModel>& players, int userId)
{
    const auto found = std::find_if(players.begin(), players.end(),
                                    [=](const auto& player) { return player->userId() == userId; });
    return found == players.end() ? nullptr : *found;
}

}

std::shared_ptr<OnlineUserModel> OnlinePlayersManager::getPlayer(int userId)
{
    return find(instance().m_players, userId);
}

void OnlinePlayersManager::setPlayersList(const ModelList<OnlineUserModel>& list)
{
    Log::debug("OnlinePlayersManager", "playersList(): new length = {0}", {list.isNull() ? -1 : list.size()});
    const bool wasEmpty = m_players.isEmpty();

    // He leaves the list after he was announced: listeners still find him there.
    for (const auto& player : QList(m_players)) {
        if (find(list, player->userId())) continue;
        player->disconnect(this);
        tell(OnlinePlayersManagerEvent::PLAYER_WENT_OFFLINE, player);
        m_players.removeOne(player);
    }
    for (const auto& player : list) {
        if (const auto known = getPlayer(player->userId())) {
            known->setDTO(player->dto());
            continue;
        }
        add(player);
        if (!wasEmpty) tell(OnlinePlayersManagerEvent::PLAYER_WENT_ONLINE, player);
    }
    tell(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED);
}

void OnlinePlayersManager::add(const std::shared_ptr<OnlineUserModel>& player)
{
    m_players.append(player);
    const auto onChanged = [this, player = player.get()](const QString& property, const QVariant& before,
                                                         const QVariant& now) {
        Log::debug("OnlinePlayersManager", "onPlayerPropertyChanged({0}|{1}): {2}: {3} > {4}",
                   {player->userName(), player->userId(), property, before, now});
        tell(OnlinePlayersManagerEvent::PLAYER_UPDATED, getPlayer(player->userId()), property);
    };
    connect(player.get(), &Observable::fieldChanged, this, onChanged);
}

void OnlinePlayersManager::tell(const QString& type, const std::shared_ptr<OnlineUserModel>& player,
                                const QString& property)
{
    dispatch(OnlinePlayersManagerEvent(type, player, property));
}

}
