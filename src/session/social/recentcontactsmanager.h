#pragma once

#include "session/social/recentcontactsmanagerevent.h"
#include "session/social/usercache.h"

namespace mj {

/// With whom the player has played or talked in this run, in the order in which they were added.
class RecentContactsManager final : public UserCache<RecentContactsManager, User>
{
public:
    static const ModelList<User>& contacts() { return instance().m_users; }
    const ModelList<User>& usersList() const { return m_users; }
    void setUsersList(const ModelList<User>& list);

    /// Adds the user even if he is in the list already.
    static void add(const std::shared_ptr<User>& user);
    /// Removes all of that id.
    static void remove(int id);
    EventDispatcher& dispatcher() { return *this; }

protected:
    void tellChanged() override;
    friend UserCache;
};

}
