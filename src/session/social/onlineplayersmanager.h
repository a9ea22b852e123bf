#pragma once

#include "base/eventdispatcher.h"
#include "session/social/onlineplayersmanagerevent.h"
#include "settings/sharedinstance.h"

namespace mj {

/// Who is online now. A player keeps his model for as long as he stays.
class OnlinePlayersManager final : public EventDispatcher, public SharedInstance<OnlinePlayersManager>
{
public:
    static OnlinePlayersManager& instance() { return getInstance(); }

    const ModelList<OnlineUserModel>& playersList() const { return m_players; }
    /// Takes a fresh list in and tells who came, who went and what changed about the others.
    void setPlayersList(const ModelList<OnlineUserModel>& list);

    /// None when he is not online.
    static std::shared_ptr<OnlineUserModel> getPlayer(int userId);
    static bool hasUser(int userId) { return bool(getPlayer(userId)); }
    EventDispatcher& dispatcher() { return *this; }

private:
    void add(const std::shared_ptr<OnlineUserModel>& player);
    void tell(const QString& type, const std::shared_ptr<OnlineUserModel>& player = {},
              const QString& property = {});

    ModelList<OnlineUserModel> m_players = ModelList<OnlineUserModel>::empty();
};

}
