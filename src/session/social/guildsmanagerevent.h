/*
 * Tells of the rankings in two steps: a GuildEvent for each guild that moved, then one
 * GuildsManagerEvent when the whole list is merged. Listeners may gather the moves and act on the
 * second.
 */
#pragma once

#include "base/event.h"
#include "base/name.h"
#include "session/social/rankedlist.h"

namespace mj {

/// A game type has a new ranking of guilds.
class GuildsManagerEvent final : public Event
{
public:
    static constexpr Name LIST_UPDATED{u"GuildsManagerEvent_ListUpdated"};

    GuildsManagerEvent(QString type, uint gameType, std::shared_ptr<GuildsList> guilds)
        : Event(std::move(type))
        , gameTypeId(gameType)
        , list(std::move(guilds))
    {
    }
    // The copy shares the list with the original, so it shows whatever later updates change there.
    std::unique_ptr<Event> clone() const override
    {
        return std::make_unique<GuildsManagerEvent>(type(), gameTypeId, list);
    }

    const uint gameTypeId;
    const std::shared_ptr<GuildsList> list;
};

/// A guild has changed its place.
class GuildEvent final : public Event
{
public:
    static constexpr Name GUILD_MOVED_UP{u"GuildEvent_GuildMovedUp"};
    static constexpr Name GUILD_MOVED_DOWN{u"GuildEvent_GuildMovedDown"};

    // The guild already has its new place when this is raised; the old one is told only by the
    // direction in the type.
    GuildEvent(QString type, std::shared_ptr<GuildData> moved)
        : Event(std::move(type))
        , guild(std::move(moved))
    {
    }
    std::unique_ptr<Event> clone() const override { return std::make_unique<GuildEvent>(type(), guild); }

    const std::shared_ptr<GuildData> guild;
};

}
