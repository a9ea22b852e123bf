/*
 * Builds models over the users and the table of a game state. The users are made at once and can
 * be replaced, the table only when first asked for.
 */
#include "models/game/gamestatemodel.h"

#include <algorithm>

namespace mj {

GameStateModel::GameStateModel(std::shared_ptr<GameStateDTO> dto)
    : Model(std::move(dto))
{
    if (m_dto) setGameUsers(m_dto->GameUsers);
}

void GameStateModel::setGameUsers(const RecordList<GameUserInfoDTO>& users)
{
    if (!users.isNull()) m_gameUsers = modelsOf<GameUserInfoModel>(users);
}

int GameStateModel::ingamePlayersCount() const
{
    return int(std::count_if(m_gameUsers.begin(), m_gameUsers.end(),
                             [](const auto& user) { return user->isInGame(); }));
}

QString GameStateModel::playersNamesWIGS() const
{
    QStringList names;
    // A user Ann with id 7 and state 2 who is present gives "Ann_7_2•in"; users are joined with
    // "|".
    for (const auto& user : m_gameUsers)
        names << StringUtil::text(user->userName()) + "_" + QString::number(user->userId()) + "_" +
                     QString::number(user->stateId()) + (user->isInGame() ? "•in" : "•out");
    return names.isEmpty() ? QString("") : names.join("|");
}

std::shared_ptr<OnlineGameModel> GameStateModel::settings() const
{
    // Kept after the first call, so that callers share one model; without settings the next call
    // tries again.
    if (!m_settings && m_dto && m_dto->Settings)
        m_settings = std::make_shared<OnlineGameModel>(m_dto->Settings);
    return m_settings;
}

}
