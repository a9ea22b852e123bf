/*
 * Each flag reads true until false is stored, and a read leaves no default behind in the store,
 * which also holds the list of muted friends under its own key.
 */
#pragma once

#include "settings/stores/setting.h"

namespace mj::stores {

/// Which notices about friends and guilds the player wants.
class Notification
{
    static constexpr Name notifications{u"qf.notifications"};

public:
    Setting<bool> friendOnlineStatus{notifications, u"friendOnlineStatus", true, OnRead::GiveDefault};
    Setting<bool> friendGameStatus{notifications, u"friendGameStatus", true, OnRead::GiveDefault};
    Setting<bool> guildStatus{notifications, u"guildStatus", true, OnRead::GiveDefault};
    Setting<bool> myGuildStatus{notifications, u"myGuildStatus", true, OnRead::GiveDefault};
};

}
