/*
 * Fixed names that identify popups, so that code which opens one and code which removes it use the
 * same text. Each value is a full dotted path, compared as a whole, and nothing here runs or keeps
 * state. The groups differ in how a popup is addressed: by its name, or by the name of its
 * mediator passed as a parameter.
 */
#pragma once

#include "base/name.h"

namespace mj {

/// Popups that are opened by name.
namespace Popups {
inline constexpr Name PERMISSIONS{
    u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.PermissionsPopupMediator"};
inline constexpr Name GUILD_INFO{u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.GuildInfoMediator"};
inline constexpr Name WAITING_GAME_DSK{
    u"net.kelstrom.game.mahjong.view.mediators.WaitingGameDesktopMediator"};
inline constexpr Name OFFER_INVITE2START{
    u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.OfferInviteToStartMediator"};
}

namespace PopupsMobile {
// Differs from WAITING_GAME_DSK only in the last part of the path, so the two can't stand in for
// each other.
inline constexpr Name WAITING_GAME_MOBILE{
    u"net.kelstrom.game.mahjong.view.mediators.WaitingGameMobileMediator"};
}

/// Popups that are opened by the name of their mediator: SHOW_POPUP and REMOVE_POPUP with
/// {"med": QString(PopupMediators::INVITATION), "params": ...}.
namespace PopupMediators {
inline constexpr Name JOIN_CONFIRMATION{
    u"net.kelstrom.game.mobile.view.mediator.popups.JoinConfirmationMediator"};
inline constexpr Name SUBMIT_TERMS{
    u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.SubmitTermsMediator"};
// The path has no "mediators" part here, while SUBMIT_TERMS has one. The paths follow no single
// pattern, so a value can't be worked out from its neighbours.
inline constexpr Name ARCHIVE_LINK{u"net.kelstrom.game.mahjong.view.popUpWindows.ArchiveLinkPopupMediator"};
inline constexpr Name INVITATION{u"net.kelstrom.game.mahjong.view.popUpWindows.InvitationPopUpMediator"};
inline constexpr Name INVITE_FRIENDS{
    u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.InviteFriendsMediator"};
inline constexpr Name TOUR_NEW_ROUND{u"net.kelstrom.game.mobile.view.mediator.popups.TourNewRoundMediator"};
inline constexpr Name EMAIL_CONFIRM{u"net.kelstrom.game.mahjong.view.popUpWindows.EmailConfirmPopupMediator"};
inline constexpr Name TABLE_INFO{u"net.kelstrom.game.mobile.view.mediator.popups.TableInfoMediator"};
inline constexpr Name RETURN_TO_GAME{
    u"net.kelstrom.game.mahjong.view.mediators.popUpWindows.ReturnToGameMediator"};

// These have notifications of their own.
inline constexpr Name NOT_ENOUGH{u"net.kelstrom.game.mahjong.view.popUpWindows.NotEnoughMediator"};
// The table of commands binds CASHIER_SHOW and CASHIER_REMOVE for the cashier, apart from
// SHOW_POPUP and REMOVE_POPUP.
inline constexpr Name CASHIER{u"net.kelstrom.game.mobile.view.mediator.CashierMobileMediator"};
inline constexpr Name END_GAME{u"net.kelstrom.game.mobile.view.mediator.popups.MEndGamePopupMediator"};
inline constexpr Name FRIENDS_AND_CHAT{
    u"net.kelstrom.game.mahjong.view.mediators.FriendsAndChatBaseMediator"};
}

}
