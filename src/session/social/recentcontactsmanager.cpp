/*
 * Changes the shared list of recent contacts and raises LIST_UPDATED after each change.
 */
#include "session/social/recentcontactsmanager.h"

namespace mj {

void RecentContactsManager::setUsersList(const ModelList<User>& list)
{
    m_users = ModelList<User>(QList(list));
    tellChanged();
}

void RecentContactsManager::add(const std::shared_ptr<User>& user)
{
    // A null user is dropped without an event.
    if (!user) return;
    instance().m_users.append(user);
    instance().tellChanged();
}

void RecentContactsManager::remove(int id)
{
    instance().m_users.removeIf([=](const auto& user) { return user->id == id; });
    // Goes out even when nobody had that id.
    instance().tellChanged();
}

void RecentContactsManager::tellChanged()
{
    dispatch(RecentContactsManagerEvent(RecentContactsManagerEvent::LIST_UPDATED));
}

}
