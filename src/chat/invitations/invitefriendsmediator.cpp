/*
 * Shows the friends who can be asked to the joined table and sends the invitation when one is
 * tapped. The whole list is built anew at every change in friends, online players, sent
 * invitations or people at the table, so no row is ever patched. Whether someone has been asked is
 * read back from ChatPmMediator each time and not remembered here.
 */
#include "chat/invitations/invitefriendsmediator.h"

#include "chat/routing/chatpmmediator.h"
#include "models/requests/sendinvitationlvo.h"
#include "session/game/gameproxy.h"
#include "session/social/friendsmanager.h"
#include "session/social/onlineplayersmanager.h"
#include "session/social/onlineplayersmanagerupdater.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

InviteFriendsMediator::InviteFriendsMediator(View* host)
    : PopupMediator(NAME, host)
    , m_messages(required(facade().getMediator<ChatPmMediator>()))
{
    popup().setTitle(Res::getValue("Chat.Invite.Title"));
    popup().setShowCloseButton(true);
    onAction(InviteFriends::INVITE, [this](const QVariant& userId) { invite(userId.toInt()); });
    const auto show = [this](Event&) { showFriends(); };
    FriendsManager::instance().listen(FriendsManagerEvent::FRIENDS_LIST_UPDATED, this, show);
    OnlinePlayersManager::instance().listen(OnlinePlayersManagerEvent::PLAYERS_LIST_UPDATED, this, show);
    connect(m_messages.get(), &ChatPmMediator::invitationsChanged, this, &InviteFriendsMediator::showFriends);
    on(NotifConst::MODEL::GAME::JOINED_USERS_LIST_UPD, &InviteFriendsMediator::showFriends);
    on(NotifConst::MODEL::GAME::JOINED_PLAYERS_LIST_UPD, &InviteFriendsMediator::showFriends);
    showFriends();
    // The list above is built from what is known already; fresher online data comes back through
    // PLAYERS_LIST_UPDATED and builds it again.
    OnlinePlayersManagerUpdater::instance().hurry(OnlinePlayersManagerUpdater::Everybody);
}

void InviteFriendsMediator::onLeaving()
{
    // Both managers are reached through instance() and their handlers capture this, so they have
    // to be dropped before the mediator goes.
    FriendsManager::instance().unlisten(this);
    OnlinePlayersManager::instance().unlisten(this);
}

void InviteFriendsMediator::showFriends()
{
    QVariantList friends;
    for (const auto& one : FriendsManager::friends()) {
        const auto online = OnlinePlayersManager::getPlayer(one->id());
        const auto here = need<GameProxy>()->getUserByID(one->id());
        // Someone at the table stays in the list even when the online list lacks him. Past this
        // line at least one of the two pointers is set, which is why the status below may read
        // online whenever here is null.
        if (!online && !here) continue;
        // For a friend who is at the table an earlier invitation no longer counts: his row shows
        // neither as asked nor with an answer.
        const auto sent = here ? nullptr : m_messages->sentTo(one->id());
        friends << QVariantMap{
            {"userId", one->id()},
            {"name", one->name()},
            {"status", here ? Res::getValue("Enum.GameUserStatus." + QString::number(here->stateId()))
                            : online->status().gameName},
            {"isHere", bool(here)},
            {"isAsked", sent && sent->answer.isEmpty()},
            {"answer", sent ? sent->answer : ""}};
    }
    popup().setFriends(friends);
}

void InviteFriendsMediator::invite(int userId)
{
    // An invitation without an answer blocks a second one to the same friend; once an answer has
    // come, he can be asked again.
    if (const auto sent = m_messages->sentTo(userId); sent && sent->answer.isEmpty()) return;
    const auto& table = *required(need<GameProxy>()->_joinedGame);
    const auto invitation = std::make_shared<SendInvitationLVO>();
    invitation->targetPlayerId = userId;
    invitation->roomID = uint(table.roomID());
    invitation->gameID = uint(table.gameID());
    invitation->gameName = table.name();
    invitation->message = StandardText::INVITATION;
    notify(NotifConst::MEDIATOR::INVITE_SEND, invitation);
}

}
