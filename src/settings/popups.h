/*
 * Fixes at compile time the dotted names of popups, with the mobile one in a namespace of its own.
 */
#pragma once

#include "base/name.h"

namespace mj {

/// Popups that are opened by name.
namespace Popups {
inline constexpr Name PERMISSIONS{
    u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.PermissionsPopupMediator"};
inline constexpr Name GUILD_INFO{u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.GuildInfoMediator"};
// The counterpart of WAITING_GAME_MOBILE; neither path has the popUpWindows part.
inline constexpr Name WAITING_GAME_DSK{
    u"net.kelstrom.game.mahjong.view.mediators.WaitingGameDesktopMediator"};
inline constexpr Name OFFER_INVITE2START{
    u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.OfferInviteToStartMediator"};
}

namespace PopupsMobile {
inline constexpr Name WAITING_GAME_MOBILE{
    u"net.kelstrom.game.mahjong.view.mediators.WaitingGameMobileMediator"};
}

}
