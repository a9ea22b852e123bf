/*
 * Tells listeners that the recent contacts have changed; the manager names no user with
 * LIST_UPDATED, so they read the list itself.
 */
#pragma once

#include "models/user/user.h"
#include "session/social/userevent.h"

namespace mj {

class RecentContactsManagerEvent final : public UserEvent<RecentContactsManagerEvent, User>
{
public:
    static constexpr Name LIST_UPDATED{u"RecentContactsManagerEvent_ListUpdated"};

    using UserEvent::UserEvent;
    const std::shared_ptr<User>& user() const { return m_who; }
};

}
