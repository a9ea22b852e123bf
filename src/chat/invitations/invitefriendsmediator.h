/*
 * Ties the invitation popup to the live state of friends and table: the constructor subscribes and
 * fills the list, onLeaving() ends the subscriptions to the two managers.
 */
#pragma once

#include "chat/invitations/invitefriends.h"
#include "controls/popups/popupmediator.h"
#include "settings/vocabulary/popups.h"

namespace mj {

class ChatPmMediator;

/// Invites friends to the joined table.
class InviteFriendsMediator : public PopupMediator<InviteFriends>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::INVITE_FRIENDS;

    explicit InviteFriendsMediator(View* host);

protected:
    void onLeaving() override;

private:
    void showFriends();
    void invite(int userId);

    const std::shared_ptr<ChatPmMediator> m_messages;
};

}
