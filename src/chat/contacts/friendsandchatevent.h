/*
 * Carries a click in the contacts panel to whoever listens there: the kind of choice is the
 * event's type, the contact and the action travel with it.
 */
#pragma once

#include "chat/contacts/friendandchatmodel.h"

namespace mj {

/// A choice in the contacts panel.
class FriendsAndChatEvent final : public Event
{
public:
    static constexpr Name FR_AND_C_SELECTED{u"FriendsEvent.FriendAndChatSelected"};
    /// With one of PlayerActions.
    static constexpr Name FR_AND_C_ACTION{u"FriendsEvent.FriendAndChatAction"};

    // Both payloads may be left out: a plain selection has no action, so action() is then an empty
    // string.
    explicit FriendsAndChatEvent(QString type, std::shared_ptr<FriendAndChatModel> facm = {},
                                 QString action = {}, bool bubbles = false, bool cancelable = false)
        : Event(std::move(type), bubbles, cancelable)
        , m_facm(std::move(facm))
        , m_action(std::move(action))
    {
    }
    std::unique_ptr<Event> clone() const override
    {
        // The copy shares the same contact object, so a listener that gets a clone still acts on
        // the very row that was clicked.
        return std::make_unique<FriendsAndChatEvent>(type(), m_facm, m_action, bubbles(), cancelable());
    }

    const std::shared_ptr<FriendAndChatModel>& facm() const { return m_facm; }
    const QString& action() const { return m_action; }

private:
    const std::shared_ptr<FriendAndChatModel> m_facm;
    const QString m_action;
};

}
