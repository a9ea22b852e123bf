/*
 * Carries the news about ignored players: a request for the list, which ManagersMediator passes on
 * to UserProxy, and the word that a new list is in place.
 */
#pragma once

#include "models/social/ignoredmodel.h"
#include "session/social/userevent.h"

namespace mj {

class IgnoreManagerEvent final : public UserEvent<IgnoreManagerEvent, IgnoredModel>
{
public:
    static constexpr Name IGNORE_LIST_UPDATE_REQUEST{u"IgnoreManagerEvent_UpdateRequest"};
    static constexpr Name IGNORE_LIST_UPDATED{u"IgnoreManagerEvent_ListUpdated"};
    static constexpr Name IGNORE_UPDATED{u"IgnoreManagerEvent_PlayerUdated"};

    using UserEvent::UserEvent;
    const std::shared_ptr<IgnoredModel>& user() const { return m_who; }
};

}
