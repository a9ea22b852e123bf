#pragma once

#include "controls/frame/steadyrows.h"
#include "controls/popups/mpanel.h"

namespace mj {

/// The friends who are online, each with one tap to ask him to the player's table if he isn't there yet.
class InviteFriends : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    /// {userId, name, status, isHere, isAsked, answer}
    Q_PROPERTY(mj::SteadyRows* rows READ rows CONSTANT)
public:
    /// With the friend's id.
    VIEW_ACTION(INVITE, "invite")

    using MPanel::MPanel;

    SteadyRows* rows() { return &m_rows; }
    const QVariantList& friends() const { return m_rows.all(); }
    void setFriends(const QVariantList& friends) { m_rows.show(friends); }

private:
    SteadyRows m_rows;
};

}
