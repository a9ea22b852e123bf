#pragma once

#include "models/game/onlinegamemodel.h"
#include "remote/records/gamestatedto.h"

namespace mj {

/// Who is at a table and how far it is.
class GameStateModel : public Model<GameStateDTO>
{
    Q_OBJECT
    READS(int, stateId, StateId)
    READS(int, lastPeak, LastPeak)
    READS(int, roomId, RoomId)
    READS(int, gameId, GameId)

public:
    explicit GameStateModel(std::shared_ptr<GameStateDTO> dto = nullptr);

    /// Null when the answer had none.
    const ModelList<GameUserInfoModel>& gameUsers() const { return m_gameUsers; }
    /// A null list changes nothing.
    void setGameUsers(const RecordList<GameUserInfoDTO>& users);
    uint gameUsersCount() const { return uint(m_gameUsers.size()); }
    int ingamePlayersCount() const;
    /// The users with id, status and presence, for the log.
    QString playersNamesWIGS() const;

    /// The table itself, the same model each time; none when the answer had none.
    std::shared_ptr<OnlineGameModel> settings() const;

private:
    ModelList<GameUserInfoModel> m_gameUsers;
    mutable std::shared_ptr<OnlineGameModel> m_settings;
};

}
