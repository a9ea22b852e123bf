#pragma once

#include "base/eventdispatcher.h"
#include "models/model.h"
#include "session/social/guildsmanagerevent.h"
#include "settings/sharedinstance.h"

#include <QMap>

namespace mj {

/// The rankings of guilds, one for each game type.
class GuildsManager final : public EventDispatcher, public SharedInstance<GuildsManager>
{
public:
    static GuildsManager& instance() { return getInstance(); }

    bool hasGuilds(uint gameTypeId) const { return m_lists.contains(gameTypeId); }
    /// None before the first answer for the game type.
    std::shared_ptr<GuildsList> getGuilds(uint gameTypeId) const { return m_lists.value(gameTypeId); }
    /// Guilds that are known keep their objects, and stay when the new ranking lacks them.
    void setGuildList(uint gameTypeId, const ModelList<GuildData>& guilds);

    /// 0 when the guild is in no ranking.
    uint getGuildPlace(int guildId) const;
    std::shared_ptr<GuildData> getGuild(int guildId) const;
    std::shared_ptr<GuildData> getGuildByGameType(uint gameTypeId, int guildId) const;

private:
    QMap<uint, std::shared_ptr<GuildsList>> m_lists;
};

}
