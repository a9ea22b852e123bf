#pragma once

#include "base/name.h"

/// What the menus of players and contacts offer.
namespace mj::PlayerActions {
inline constexpr Name RANK_SELECTED{u"rankSelected"};
inline constexpr Name SHOW_INFO{u"showInformation"};
inline constexpr Name PRIVATE_MESSAGE{u"sendPrivateMessage"};
/// Puts the author's name into the input of the chat.
inline constexpr Name WRITE_MESSAGE{u"writeMessage"};
inline constexpr Name GAME_INFO{u"vewGameInfo"};
inline constexpr Name ADD_FRIEND{u"addToFriends"};
inline constexpr Name REMOVE_FRIEND{u"removeFromFriends"};
inline constexpr Name ADD_IGNORE{u"addToIgnore"};
inline constexpr Name REMOVE_IGNORE{u"removeFromIgnore"};
/// NOTIFICATIONS_ON is offered while they are on and turns them off; NOTIFICATIONS_OFF turns them on.
inline constexpr Name NOTIFICATIONS_ON{u"notifications_on"};
inline constexpr Name NOTIFICATIONS_OFF{u"notifications_off"};
}
