/*
 * Registers the chat's skins by class name and a second string, so that ChatDGS has one skin under
 * "" and another under "inGame", and adds the mediator for inviting friends.
 */
#include "chat/registration.h"

#include "chat/invitations/invitefriendsmediator.h"
#include "controls/frame/skins.h"
#include "controls/popups/popupregistry.h"

namespace mj {

void registerChat()
{
    Skins::add("Chat", {
                           {"ChatDGS", "", "ChatSmallSkin"},
                           {"ChatDGS", "inGame", "ChatInGameSkin"},
                           {"FriendBadge", "", "FriendBadgeSkin"},
                           {"FriendsAndChatUI", "", "FriendsAndChatUISkin"},
                           {"InviteFriends", "", "InviteFriendsSkin"},
                       });
    PopupRegistry::add<InviteFriendsMediator>();
}

}
