/*
 * Holds the ignored players in one shared instance that ManagerUpdater can refresh as an
 * IUpdatable. ManagersMediator has the list fetched and hands it back.
 */
#pragma once

#include "session/social/ignoremanagerevent.h"
#include "session/social/iupdatable.h"
#include "session/social/usercache.h"

namespace mj {

/// Whom the player ignores.
class IgnoreManager final : public UserCache<IgnoreManager, IgnoredModel>, public IUpdatable
{
public:
    static const ModelList<IgnoredModel>& ignored() { return instance().m_users; }
    // Static, so that ManagersMediator can register it directly as the handler of the answer.
    static void setIgnored(const ModelList<IgnoredModel>& list) { instance().setUsersList(list); }
    const ModelList<IgnoredModel>& usersList() const { return m_users; }
    void setUsersList(const ModelList<IgnoredModel>& list);

    void requestUpdate() override;
    EventDispatcher& dispatcher() override { return *this; }

protected:
    void tellChanged() override;
    friend UserCache;
};

}
