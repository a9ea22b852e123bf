#pragma once

#include "base/eventdispatcher.h"
#include "session/social/onlineplayersmanagerevent.h"
#include "settings/sharedinstance.h"

#include <QHash>

namespace mj {

/// Who is online now. A player keeps his model for as long as he stays.
class OnlinePlayersManager final : public EventDispatcher, public SharedInstance<OnlinePlayersManager>
{
public:
    static OnlinePlayersManager& instance() { return getInstance(); }

    /// Their ids, in the order in which they came.
    const QList<int>& playersList() const { return m_players; }
    /// Takes a fresh list in and tells who came, who went and what changed about the others.
    void setPlayersList(const RecordList<OnlineUserDTO>& list);

    /// None when the player isn't online.
    static std::shared_ptr<OnlineUserModel> getPlayer(int userId);
    static bool hasUser(int userId) { return instance().m_byId.contains(userId); }
    EventDispatcher& dispatcher() { return *this; }

private:
    /// Most of thousands are strangers: a model is made when somebody asks for it.
    struct Player {
        std::shared_ptr<OnlineUserDTO> record;
        std::shared_ptr<OnlineUserModel> model = {};
    };
    void tell(const QString& type, const std::shared_ptr<OnlineUserModel>& player = {},
              const QString& property = {});

    QList<int> m_players;
    QHash<int, Player> m_byId;
};

}
