#pragma once

#include "base/eventdispatcher.h"
#include "models/model.h"
#include "session/social/rankedlist.h"
#include "session/social/topplayersmanagerevent.h"
#include "settings/sharedinstance.h"

#include <QMap>

namespace mj {

/// The hundred best players of each game type.
class TopPlayersManager final : public EventDispatcher, public SharedInstance<TopPlayersManager>
{
public:
    static TopPlayersManager& instance() { return getInstance(); }

    bool hasTop(uint gameTypeId) const { return m_lists.contains(gameTypeId); }
    /// None before the first answer for the game type.
    std::shared_ptr<TopPlayersList> getTop(uint gameTypeId) const { return m_lists.value(gameTypeId); }
    void setTopList(uint gameTypeId, const ModelList<TopHundredPlayerModel>& players);

    /// His position in one game type; for all of them (0) the largest that he has. 0 when he is in no list.
    uint getPlayerRank(int userId, uint gameTypeId = 0) const;
    std::shared_ptr<TopHundredPlayerModel> getPlayer(int userId) const;
    std::shared_ptr<TopHundredPlayerModel> getPlayerByGameType(int userId, uint gameTypeId = 0) const;

private:
    QMap<uint, std::shared_ptr<TopPlayersList>> m_lists;
};

}
