#include "chat/registration.h"

#include "controls/frame/skins.h"

namespace mj {

void registerChat()
{
    Skins::add("Chat", {
                           {"ChatDGS", "", "ChatSmallSkin"},
                           {"ChatDGS", "inGame", "ChatInGameSkin"},
                           {"FriendBadge", "", "FriendBadgeSkin"},
                           {"FriendsAndChatUI", "", "FriendsAndChatUISkin"},
                       });
}

}
