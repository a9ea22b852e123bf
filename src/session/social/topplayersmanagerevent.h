#pragma once

#include "base/event.h"
#include "base/name.h"
#include "session/social/rankedlist.h"

namespace mj {

/// A game type has a new list of its best players.
class TopPlayersManagerEvent final : public Event
{
public:
    static constexpr Name LIST_UPDATED{u"TopPlayersManagerEvent_ListUpdated"};
    /// Instead of a game type: the lists of all game types are fresh.
    static constexpr uint AllGameTypes = uint(-1);

    explicit TopPlayersManagerEvent(QString type, uint gameType = AllGameTypes,
                                    std::shared_ptr<TopPlayersList> players = {})
        : Event(std::move(type))
        , gameTypeId(gameType)
        , list(std::move(players))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<TopPlayersManagerEvent>(type(), gameTypeId, list);
    }

    const uint gameTypeId;
    /// Null for AllGameTypes.
    const std::shared_ptr<TopPlayersList> list;
};

}
