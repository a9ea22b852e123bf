#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// The friends who are online, each with one tap to ask him to the player's table if he isn't there yet.
class InviteFriends : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    /// {userId, name, status, isHere, isAsked, answer}
    Q_PROPERTY(QVariantList friends READ friends NOTIFY friendsChanged)
public:
    /// With the friend's id.
    VIEW_ACTION(INVITE, "invite")

    using MPanel::MPanel;

    const QVariantList& friends() const { return m_friends; }
    void setFriends(const QVariantList& friends)
    {
        if (std::exchange(m_friends, friends) != friends) Q_EMIT friendsChanged();
    }

Q_SIGNALS:
    void friendsChanged();

private:
    QVariantList m_friends;
};

}
