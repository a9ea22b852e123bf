#pragma once

#include "base/name.h"

/// Every name that travels on the notification bus, in families by role.
///
/// The text ties a sender to its listeners, so no two names may share one. Nine families share the prefix
/// "Model."; a new name there must differ from those of all nine. Some texts don't end in their constant's
/// name.
namespace mj::NotifConst {

/// The answer with a user's avatar slots, and that of a picture upload.
inline constexpr Name GETTED_USER_XML{u"get user xml"};
inline constexpr Name UPLOAD_IMAGE_SUCCESS{u"on upload image"};

/// Types of a notification, never names.
namespace COMMAND_TYPE {
inline constexpr Name REGISTER{u"REGISTER"};
inline constexpr Name REMOVE{u"REMOVE"};
}

/// What happens within a running game.
namespace GAME {
inline constexpr Name ROUND_WIND_CHANGED{u"Mahjong.NotifConst.Game.ROUND_WIND_CHANGED"};
inline constexpr Name OPEN_WALL_UPDATED{u"Mahjong.NotifConst.Game.OPEN_WALL_UPDATED"};
inline constexpr Name COFFEE_BREAK_UPDATED{u"Mahjong.NotifConst.Game.COFFEE_BREAK_UPDATED"};
inline constexpr Name CALL_GAME_ITEM{u"Mahjong.NotifConst.Game.CALL_GAME_ITEM"};
inline constexpr Name CALL_NEXT_DEAL{u"Mahjong.NotifConst.Game.CALL_NEXT_DEAL"};
inline constexpr Name COLLECTING_GAME_TILES{u"Mahjong.NotifConst.Game.COLLECTING_GAME_TILES"};
inline constexpr Name GET_ARCHIVE_POINTS{u"Mahjong.NotifConst.Game.GET_ARCHIVE_POINTS"};
}

/// Requests to the commands of the shell.
namespace COMMAND {
inline constexpr Name STARTUP{u"Mahjong.NotifConst.Command.STARTUP"};
inline constexpr Name LOGIN{u"Mahjong.NotifConst.Command.LOGIN"};
inline constexpr Name LOGGED{u"Mahjong.NotifConst.Command.LOGGED"};
inline constexpr Name LOGOUT{u"Mahjong.NotifConst.Command.LOGOUT"};
inline constexpr Name REGISTER_COMMANDS{u"Mahjong.NotifConst.Command.REGISTER_COMMANDS"};
inline constexpr Name REGISTER_COMMON_COMMANDS{u"Mahjong.NotifConst.Command.REGISTER_COMMANDS_BASIC"};
inline constexpr Name USER_DATA_UPDATED{u"Mahjong.NotifConst.Command.UserDataUpdatedCommand"};
inline constexpr Name MY_ACCOUNT{u"Mahjong.NotifConst.Command.ShowMyAccountPopUpCommand"};
inline constexpr Name CASHIER_SHOW{u"Mahjong.NotifConst.Command.ShowCashierPopUpCommand"};
inline constexpr Name CASHIER_REMOVE{u"Mahjong.NotifConst.Command.RemoveCashierPopUpCommand"};
inline constexpr Name FRIENDS_AND_CHAT{u"Mahjong.NotifConst.Command.FriendsAndChatCommand"};
inline constexpr Name SHOW_POPUP{u"Mahjong.NotifConst.Command.SHOW_POPUP"};
inline constexpr Name REMOVE_POPUP{u"Mahjong.NotifConst.Command.REMOVE_POPUP"};
inline constexpr Name SHOW_POPUP_BY_NAME{u"Mahjong.NotifConst.Command.SHOW_POPUP_BY_NAME"};
inline constexpr Name REMOVE_POPUP_BY_NAME{u"Mahjong.NotifConst.Command.REMOVE_POPUP_BY_NAME"};
inline constexpr Name NOT_ENOUGH_SHOW{u"Mahjong.NotifConst.Command.NOT_ENOUGH_SHOW"};
inline constexpr Name NOT_ENOUGH_REMOVE{u"Mahjong.NotifConst.Command.NOT_ENOUGH_REMOVE"};
inline constexpr Name REFRESH_DATA{u"Mahjong.NotifConst.Command.REFRESH_DATA"};
inline constexpr Name REFRESH_INFO_TAB{u"Mahjong.NotifConst.Command.REFRESH_INFO_TAB"};
inline constexpr Name COPY_DEBUG_INFO{u"Mahjong.NotifConst.Command.COPY_DEBUG_INFO"};
inline constexpr Name UPLOAD_TRACE_INFO{u"Mahjong.NotifConst.Command.UPLOAD_TRACE_INFO"};
inline constexpr Name REFRESH_ACCOUNT{u"Mahjong.NotifConst.Command.REFRESH_ACCOUNT"};
inline constexpr Name SEND_BUG_REPORT_HIDDEN{u"Mahjong.NotifConst.Command.SEND_BUG_REPORT_HIDDEN"};
inline constexpr Name UPDATE_CLIENT_VERSION{u"Mahjong.NotifConst.Command.UPDATE_CLIENT_VERSION"};
inline constexpr Name SHOW_END_GAME_POPUP{u"Mahjong.NotifConst.Command.SHOW_END_GAME_POPUP"};
inline constexpr Name REMOVE_END_GAME_POPUP{u"Mahjong.NotifConst.Command.REMOVE_END_GAME_POPUP"};
inline constexpr Name SHOW_VOICE_CHAT_POPUP{u"Mahjong.NotifConst.Command.SHOW_VOICE_CHAT_POPUP"};
inline constexpr Name REMOVE_VOICE_CHAT_POPUP{u"Mahjong.NotifConst.Command.REMOVE_VOICE_CHAT_POPUP"};
inline constexpr Name TAKE_SEAT_TOURNAMENT{u"Mahjong.NotifConst.Command.TAKE_SEAT_TOURNAMENT"};
inline constexpr Name JOIN_GAME{u"Mahjong.NotifConst.Command.JOIN_GAME"};
inline constexpr Name MY_ACCOUNT_REMOVE{u"Mahjong.NotifConst.Command.RemoveMyAccountPopUpCommand"};
inline constexpr Name INVITE_PLAYER{u"Mahjong.NotifConst.Command.ShowINVITE_PLAYERCommand"};
inline constexpr Name INVITE_PLAYER_REMOVE{u"Mahjong.NotifConst.Command.RemoveINVITE_PLAYER_REMOVECommand"};
inline constexpr Name INVITATION_SHOW{u"Mahjong.NotifConst.Command.INVITATION_SHOW"};
inline constexpr Name INVITATION_REMOVE{u"Mahjong.NotifConst.Command.INVITATION_REMOVE"};
inline constexpr Name MY_STATISTICS_SHOW{u"Mahjong.NotifConst.Command.MY_STATISTICS_SHOW"};
inline constexpr Name MY_STATISTICS_REMOVE{u"Mahjong.NotifConst.Command.MY_STATISTICS_REMOVE"};
inline constexpr Name SHOW_ARCHIVED_GAMES_LIST{u"Mahjong.NotifConst.Command.SHOW_ARCHIVED_GAMES_LIST"};
inline constexpr Name SHOW_CREDIT_POINTS{u"Mahjong.NotifConst.Command.SHOW_CREDIT_POINTS"};
inline constexpr Name REMOVE_CREDIT_POINTS{u"Mahjong.NotifConst.Command.REMOVE_CREDIT_POINTS"};
inline constexpr Name SOUNDS_CONTROL{u"Mahjong.NotifConst.Command.SOUNDS_CONTROL"};
inline constexpr Name SEND_BUG_REPORT{u"Mahjong.NotifConst.Command.SEND_BUG_REPORT"};
inline constexpr Name SHOW_SYSMESSAGE_POPUP{u"Mahjong.NotifConst.Command.SHOW_SYSMESSAGE_POPUP"};
inline constexpr Name REMOVE_SYSMESSAGE_POPUP{u"Mahjong.NotifConst.Command.REMOVE_SYSMESSAGE_POPUP"};
inline constexpr Name SHOW_HELP_TIP{u"Mahjong.NotifConst.Command.SHOW_HELP_TIP"};
inline constexpr Name CHANGE_VIEW_MODE{u"Mahjong.NotifConst.Command.CHANGE_VIEW_MODE"};
inline constexpr Name SHOW_ARCHIVE_END_GAME_POPUP{u"Mahjong.NotifConst.Command.SHOW_ARCHIVE_END_GAME_POPUP"};
inline constexpr Name REMOVE_ARCHIVE_END_GAME_POPUP{
    u"Mahjong.NotifConst.Command.REMOVE_ARCHIVE_END_GAME_POPUP"};
inline constexpr Name ARCH_SHOW_SETTINGS_POPUP{u"Mahjong.NotifConst.Command.ARCH_SHOW_SETTINGS_POPUP"};
inline constexpr Name ARCH_REMOVE_SETTINGS_POPUP{u"Mahjong.NotifConst.Command.ARCH_REMOVE_SETTINGS_POPUP"};
inline constexpr Name ARCH_SHOW_ABOUT_POPUP{u"Mahjong.NotifConst.Command.ARCH_SHOW_ABOUT_POPUP"};
inline constexpr Name ARCH_REMOVE_ABOUT_POPUP{u"Mahjong.NotifConst.Command.ARCH_REMOVE_ABOUT_POPUP"};
inline constexpr Name ARCH_PLAY_GAME_DEAL{u"Mahjong.NotifConst.Command.ARCH_PLAY_GAME_DEAL"};
inline constexpr Name ARCH_GAMES_LIST_RECIEVED{u"Mahjong.NotifConst.Command.ARCH_GAMES_LIST_RECIEVED"};
inline constexpr Name ARCH_GAMES_LIST_FAILED{u"Mahjong.NotifConst.Command.ARCH_GAMES_LIST_FAILED"};
inline constexpr Name ARCH_EXIT{u"Mahjong.NotifConst.Command.ARCH_EXIT"};
inline constexpr Name ARCH_STREAM_GAME_RECIEVED{u"Mahjong.NotifConst.Command.ARCH_STREAM_GAME_RECIEVED"};
inline constexpr Name ARCH_STREAM_GAME_FAILED{u"Mahjong.NotifConst.Command.ARCH_STREAM_GAME_FAILED"};

/// Finding, entering and leaving a game.
namespace GAMES {
inline constexpr Name PLAY_AGAIN{u"Mahjong.NotifConst.Command.GAME.PLAY_AGAIN"};
inline constexpr Name CHECK_GAME_IN_PROGRESS{u"Mahjong.NotifConst.Command.GAME.CHECK_GAME_IN_PROGRESS"};
inline constexpr Name PLAY_A_GAME{u"Mahjong.NotifConst.Command.GAME.PLAY_A_GAME"};
inline constexpr Name RETURN_OR_PLAY_A_GAME{u"Mahjong.NotifConst.Command.GAME.RETURN_OR_PLAY_A_GAME"};
inline constexpr Name ENTER_GAME{u"Mahjong.NotifConst.Command.GAME.ENTER_GAME"};
inline constexpr Name ENTER_GAME_JOINED{u"Mahjong.NotifConst.Command.GAME.ENTER_GAME_JOINED"};
inline constexpr Name EXIT_GAME{u"Mahjong.NotifConst.Command.GAME.EXIT_GAME"};
inline constexpr Name HISTORY_UPDATED{u"Mahjong.NotifConst.Command.GAME.HISTORY_UPDATED"};
inline constexpr Name OPEN_WALL_SUCCESS{u"Mahjong.NotifConst.Command.GAME.OPEN_WALL_SUCCESS"};
inline constexpr Name ENDED_GAME{u"Mahjong.NotifConst.Command.GAME.ENDED_GAME"};
inline constexpr Name SHOW_GAME_STATISTICS{u"Mahjong.NotifConst.Command.GAME.SHOW_GAME_STATISTICS"};
inline constexpr Name REMOVE_GAME_STATISTICS{u"Mahjong.NotifConst.Command.GAME.REMOVE_GAME_STATISTICS"};
inline constexpr Name DEL_GAME_STATISTICS{u"Mahjong.NotifConst.Command.GAME.DEL_GAME_STATISTICS"};
}

/// Registration for official tournaments.
namespace TOURNAMENTS {
inline constexpr Name REGISTER_FOR_TOUR{u"Mahjong.NotifConst.Command.Tour.REGISTER_FOR_TOUR"};
inline constexpr Name REGISTER_FOR_TOUR_SUCCESS{u"Mahjong.NotifConst.Command.Tour.REGISTER_FOR_TOUR_SUCCESS"};
inline constexpr Name REGISTER_FOR_TOUR_FAILED{u"Mahjong.NotifConst.Command.Tour.REGISTER_FOR_TOUR_FAILED"};
inline constexpr Name UNREGISTER_FOR_TOUR{u"Mahjong.NotifConst.Command.Tour.UNREGISTER_FOR_TOUR"};
inline constexpr Name UNREGISTER_FOR_TOUR_SUCCESS{
    u"Mahjong.NotifConst.Command.Tour.UNREGISTER_FOR_TOUR_SUCCESS"};
inline constexpr Name UNREGISTER_FOR_TOUR_FAILED{
    u"Mahjong.NotifConst.Command.Tour.UNREGISTER_FOR_TOUR_FAILED"};
inline constexpr Name GET_REG_PLAYERS_SUCCESS{u"Mahjong.NotifConst.Command.Tour.GET_REG_PLAYERS_SUCCESS"};
inline constexpr Name GET_REG_PLAYERS_FAILED{u"Mahjong.NotifConst.Command.Tour.GET_REG_PLAYERS_FAILED"};
inline constexpr Name OPEN_JOIN_TOUR_SIMPLE{u"Mahjong.NotifConst.Command.Tour.OPEN_JOIN_TOUR_SIMPLE"};
inline constexpr Name OPEN_JOIN_TOUR_OFFICIAL{u"Mahjong.NotifConst.Command.Tour.OPEN_JOIN_TOUR_OFFICIAL"};
}

/// Changes of the main and information tabs.
namespace NAVSYSTEM {
inline constexpr Name CHANGE_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.CHANGE_TAB"};
inline constexpr Name ADD_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.ADD_TAB"};
inline constexpr Name DEL_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.DEL_TAB"};
inline constexpr Name CHANGE_INFO_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.CHANGE_INFO_TAB"};
inline constexpr Name ADD_INFO_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.ADD_INFO_TAB"};
inline constexpr Name DEL_INFO_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.DEL_INFO_TAB"};
}

/// The viewer of archived games.
namespace ARCHIVE {
inline constexpr Name ENTER_ARCHIVE_GAME{u"Mahjong.NotifConst.Model.ENTER_ARCHIVE_GAME"};
inline constexpr Name EXIT_ARCHIVE_GAME{u"Mahjong.NotifConst.Model.EXIT_ARCHIVE_GAME"};
inline constexpr Name REGISTER_COMMANDS{u"Mahjong.NotifConst.Model.REGISTER_COMMANDS"};
inline constexpr Name REGISTER_VIEWER_COMMANDS{u"Mahjong.NotifConst.Model.REGISTER_VIEWER_COMMANDS"};
inline constexpr Name JOIN_ARCHIVE_GAME{u"Mahjong.NotifConst.Model.JOIN_ARCHIVE_GAME"};
inline constexpr Name PREPARE{u"Mahjong.NotifConst.Model.PREPARE"};
inline constexpr Name PREPARE_VIEWER{u"Mahjong.NotifConst.Model.PREPARE_VIEWER"};
inline constexpr Name DEAL_ENDED{u"Mahjong.NotifConst.Model.DEAL_ENDED"};
inline constexpr Name REQUEST_DEAL_STREAMING{u"Mahjong.NotifConst.Model.REQUEST_DEAL_STREAMING"};
}
}

/// Answers of the server, as the proxies pass them on.
namespace MODEL {
/// Answers to the user's own calls.
namespace USER {
inline constexpr Name LOGIN_SUCCESS{u"Mahjong.NotifConst.Model.LOGIN_SUCCESS"};
inline constexpr Name LOGIN_FAILED{u"Mahjong.NotifConst.Model.LOGIN_FAILED"};
inline constexpr Name LOGOUT_SUCCESS{u"Mahjong.NotifConst.Model.LOGOUT_SUCCESS"};
inline constexpr Name LOGOUT_FAILED{u"Mahjong.NotifConst.Model.LOGOUT_FAILED"};
inline constexpr Name PROFILE_GET_SUCCESS{u"Mahjong.NotifConst.Model.PROFILE_GET_SUCCESS"};
inline constexpr Name PROFILE_SET_SUCCESS{u"Mahjong.NotifConst.Model.PROFILE_SET_SUCCESS"};
inline constexpr Name PROFILE_SET_FAILED{u"Mahjong.NotifConst.Model.PROFILE_SET_FAILED"};
inline constexpr Name USER_DATA_GET_SUCCESS{u"Mahjong.NotifConst.Model.USER_DATA_GET_SUCCESS"};
inline constexpr Name USER_DATA_GET_FAILED{u"Mahjong.NotifConst.Model.USER_DATA_GET_FAILED"};
inline constexpr Name USER_INFO_GET_SUCCESS{u"Mahjong.NotifConst.Model.USER_INFO_GET_SUCCESS"};
inline constexpr Name SETTINGS_SET_SUCCES{u"Mahjong.NotifConst.Model.SETTINGS_SET_SUCCES"};
inline constexpr Name SETTINGS_SET_FAILED{u"Mahjong.NotifConst.Model.SETTINGS_SET_FAILED"};
inline constexpr Name STATISTICS_GET_SUCCESS{u"Mahjong.NotifConst.Model.STATISTICS_GET_SUCCESS"};
inline constexpr Name QZ_TRANSACTIONS_GET_SUCCESS{u"Mahjong.NotifConst.Model.QZ_TRANSACTIONS_GET_SUCCESS"};
inline constexpr Name QZ_TRANSACTIONS_GET_FAILED{u"Mahjong.NotifConst.Model.QZ_TRANSACTIONS_GET_FAILED"};
inline constexpr Name TRANSACTIONS_GET_SUCCESS{u"Mahjong.NotifConst.Model.TRANSACTIONS_GET_SUCCESS"};
inline constexpr Name TRANSACTIONS_GET_FAILED{u"Mahjong.NotifConst.Model.TRANSACTIONS_GET_FAILED"};
inline constexpr Name PING_VALUE{u"Mahjong.NotifConst.Model.PING_VALUE"};
inline constexpr Name PING_SUCCESS{u"Mahjong.NotifConst.Model.PING_SUCCESS"};
inline constexpr Name PING_FAILED{u"Mahjong.NotifConst.Model.PING_FAILED"};
inline constexpr Name SERVER_TIME_SUCCESS{u"Mahjong.NotifConst.Model.SERVER_TIME_SUCCESS"};
inline constexpr Name GET_COMMUNITY_INFO_SUCCESS{u"Mahjong.NotifConst.Model.GET_COMMUNITY_INFO_SUCCESS"};
inline constexpr Name CHANGE_PASSWORD_SUCCESS{u"Mahjong.NotifConst.Model.CHANGE_PASSWORD_SUCCESS"};
inline constexpr Name CHANGE_PASSWORD_FAILED{u"Mahjong.NotifConst.Model.CHANGE_PASSWORD_FAILED"};
inline constexpr Name PURCHASE_CHIPS_SUCCESS{u"Mahjong.NotifConst.Model.PURCHASE_CHIPS_SUCCESS"};
inline constexpr Name PURCHASE_CHIPS_FAILED{u"Mahjong.NotifConst.Model.PURCHASE_CHIPS_FAILED"};
inline constexpr Name CREDIT_POINTS_SUCCESS{u"Mahjong.NotifConst.Model.CREDIT_POINTS_SUCCESS"};
inline constexpr Name CREDIT_POINTS_FAILED{u"Mahjong.NotifConst.Model.CREDIT_POINTS_FAILED"};
inline constexpr Name MY_PROMOTIONS_GET_SUCCESS{u"Mahjong.NotifConst.Model.MY_PROMOTIONS_GET_SUCCESS"};
inline constexpr Name PLAYER_SERVICES_GET_SUCCESS{u"Mahjong.NotifConst.Model.PLAYER_SERVICES_GET_SUCCESS"};
inline constexpr Name GET_ADVERTISEMENT_SUCCESS{u"Mahjong.NotifConst.Model.GET_ADVERTISEMENT_SUCCESS"};
inline constexpr Name GET_ITEMS_SUCCESS{u"Mahjong.NotifConst.Model.GET_ITEMS_SUCCESS"};
inline constexpr Name GET_ITEMS_FAILED{u"Mahjong.NotifConst.Model.GET_ITEMS_FAILED"};
inline constexpr Name GET_MY_ITEMS_SUCCESS{u"Mahjong.NotifConst.Model.GET_MY_ITEMS_SUCCESS"};
inline constexpr Name GET_MY_ITEMS_FAILED{u"Mahjong.NotifConst.Model.GET_MY_ITEMS_FAILED"};
inline constexpr Name BUY_ITEMS_SUCCESS{u"Mahjong.NotifConst.Model.BUY_ITEMS_SUCCESS"};
inline constexpr Name BUY_ITEMS_FAILED{u"Mahjong.NotifConst.Model.BUY_ITEMS_FAILED"};
inline constexpr Name APPLY_ITEM_SUCCESS{u"Mahjong.NotifConst.Model.APPLY_ITEM_SUCCESS"};
inline constexpr Name APPLY_ITEM_FAILED{u"Mahjong.NotifConst.Model.APPLY_ITEM_FAILED"};
inline constexpr Name UPDATE_MOOD_SUCCESS{u"Mahjong.NotifConst.Model.UPDATE_MOOD_SUCCESS"};
inline constexpr Name UPDATE_MOOD_FAILED{u"Mahjong.NotifConst.Model.UPDATE_MOOD_FAILED"};
inline constexpr Name FORCE_UPDATE_EMAIL_SUCCESS{u"Mahjong.NotifConst.Model.FORCE_UPDATE_EMAIL_SUCCESS"};
inline constexpr Name FORCE_UPDATE_EMAIL_FAILED{u"Mahjong.NotifConst.Model.FORCE_UPDATE_EMAIL_FAILED"};
inline constexpr Name GET_PURCHASE_OFFER_SUCCESS{u"Mahjong.NotifConst.Model.GET_PURCHASE_OFFER_SUCCESS"};
inline constexpr Name GET_PURCHASE_OFFER_FAILED{u"Mahjong.NotifConst.Model.GET_PURCHASE_OFFER_FAILED"};
inline constexpr Name OFFER_INVITE_SUCCESS{u"Mahjong.NotifConst.Model.OFFER_INVITE_SUCCESS"};
inline constexpr Name OFFER_INVITE_FAILED{u"Mahjong.NotifConst.Model.OFFER_INVITE_FAILED"};
inline constexpr Name GET_USER_MESSAGES_SUCCESS{u"Mahjong.NotifConst.Model.GET_USER_MESSAGES_SUCCESS"};
inline constexpr Name GET_USER_MESSAGES_FAILED{u"Mahjong.NotifConst.Model.GET_USER_MESSAGES_FAILED"};
inline constexpr Name USER_ACCEPT_AGREEMENT_SUCCESS{
    u"Mahjong.NotifConst.Model.USER_ACCEPT_AGREEMENT_SUCCESS"};
inline constexpr Name USER_ACCEPT_AGREEMENT_FAILED{u"Mahjong.NotifConst.Model.USER_ACCEPT_AGREEMENT_FAILED"};
inline constexpr Name PROFILE_GET_FAILED{u"Mahjong.NotifConst.Model.PROFILE_GET_FAILED"};
inline constexpr Name STATISTICS_GET_FAILED{u"Mahjong.NotifConst.Model.STATISTICS_GET_FAILED"};
inline constexpr Name WITHDRAW_SUCCESS{u"Mahjong.NotifConst.Model.WITHDRAW_SUCCESS"};
inline constexpr Name WITHDRAW_FAILED{u"Mahjong.NotifConst.Model.WITHDRAW_FAILED"};
inline constexpr Name USER_RECEIVED_FREE_GC_SUCCESS{
    u"Mahjong.NotifConst.Model.USER_RECEIVED_FREE_GC_SUCCESS"};
}

/// Answers and events of the joined table and of the lists of tables.
namespace GAME {
inline constexpr Name GET_LIST_SUCCESS{u"Mahjong.NotifConst.Model.GET_LIST_SUCCESS"};
inline constexpr Name GET_MY_GAMES_SUCCESS{u"Mahjong.NotifConst.Model.GET_MY_GAMES_SUCCESS"};
inline constexpr Name GET_WAITING_LIST_SUCCESS{u"Mahjong.NotifConst.Model.GET_WAITING_LIST_SUCCESS"};
inline constexpr Name GET_GAME_STATE_SUCCESS{u"Mahjong.NotifConst.Model.GET_GAME_STATE_SUCCESS"};
inline constexpr Name GET_ONLINE_USERS{u"Mahjong.NotifConst.Model.GET_ONLINE_USERS"};
inline constexpr Name GET_INVITE_USERS_SUCCESS{u"Mahjong.NotifConst.Model.GET_INVITE_USERS_SUCCESS"};
inline constexpr Name RET_GET_GAME_SETTINGS{u"Mahjong.NotifConst.Model.RET_GET_GAME_SETTINGS"};
inline constexpr Name GET_GAME_SETTINGS_FAILED{u"Mahjong.NotifConst.Model.GET_GAME_SETTINGS_FAILED"};
inline constexpr Name JOIN_GAME_SUCCESS{u"Mahjong.NotifConst.Model.JOIN_GAME_SUCCESS"};
inline constexpr Name JOIN_GAME_FAILED{u"Mahjong.NotifConst.Model.JOIN_GAME_FAILED"};
inline constexpr Name WATCH_GAME_SUCCESS{u"Mahjong.NotifConst.Model.WATCH_GAME_SUCCESS"};
inline constexpr Name PLAY_AGAIN_SUCCESS{u"Mahjong.NotifConst.Model.PLAY_AGAIN_SUCCESS"};
inline constexpr Name PLAY_AGAIN_FAILED{u"Mahjong.NotifConst.Model.PLAY_AGAIN_FAILED"};
inline constexpr Name LEAVE_GAME_SUCCESS{u"Mahjong.NotifConst.Model.LEAVE_GAME_SUCCESS"};
inline constexpr Name START_GAME_SUCCESS{u"Mahjong.NotifConst.Model.START_GAME_SUCCESS"};
inline constexpr Name START_GAME_FAILED{u"Mahjong.NotifConst.Model.START_GAME_FAILED"};
inline constexpr Name SEAT_HAS_BEEN_TAKEN_SUCCESS{u"Mahjong.NotifConst.Model.SEAT_HAS_BEEN_TAKEN_SUCCESS"};
inline constexpr Name GAME_SNAPSHOT_SUCCESS{u"Mahjong.NotifConst.Model.GAME_SNAPSHOT_SUCCESS"};
inline constexpr Name DEAL_SNAPSHOT_SUCCESS{u"Mahjong.NotifConst.Model.DEAL_SNAPSHOT_SUCCESS"};
inline constexpr Name REQUEST_SEAT_SUCCESS{u"Mahjong.NotifConst.Model.REQUEST_SEAT_SUCCESS"};
inline constexpr Name REQUEST_SEAT_FAILED{u"Mahjong.NotifConst.Model.REQUEST_SEAT_FAILED"};
inline constexpr Name GET_TOTAL_POINTS_SUCCESS{u"Mahjong.NotifConst.Model.GET_TOTAL_POINTS_SUCCESS"};
inline constexpr Name JOINED_PLAYERS_LIST_UPD{u"Mahjong.NotifConst.Model.JOINED_PLAYERS_LIST_UPD"};
inline constexpr Name JOINED_USERS_LIST_UPD{u"Mahjong.NotifConst.Model.JOINED_USERS_LIST_UPD"};
inline constexpr Name GAME_CHANGE_MOVE_SIDE{u"Mahjong.NotifConst.Model.GAME_CHANGE_MOVE_SIDE"};
inline constexpr Name OWNER_DROP_SUCCESS{u"Mahjong.NotifConst.Model.OWNER_DROP_SUCCESS"};
inline constexpr Name MAKE_MOVE_SUCCESS{u"Mahjong.NotifConst.Model.MAKE_MOVE_SUCCESS"};
inline constexpr Name MAKE_MOVE_FAILED{u"Mahjong.NotifConst.Model.MAKE_MOVE_FAILED"};
inline constexpr Name GAM_FAILED{u"Mahjong.NotifConst.Model.GAM_FAILED"};
inline constexpr Name AUTO_PASS_CHANGED_SUCCESS{u"Mahjong.NotifConst.Model.AUTO_PASS_CHANGED_SUCCESS"};
inline constexpr Name AUTO_PASS_CHANGED_FAILED{u"Mahjong.NotifConst.Model.AUTO_PASS_CHANGED_FAILED"};
inline constexpr Name GET_STATE_AND_USER{u"Mahjong.NotifConst.Model.GET_STATE_AND_USER"};
inline constexpr Name GET_GAME_STATE_FAILED{u"Mahjong.NotifConst.Model.GET_GAME_STATE_FAILED"};
inline constexpr Name GAME_CREATED{u"Mahjong.NotifConst.Model.GAME_CREATED"};
inline constexpr Name GET_GAME_STATISTICS{u"Mahjong.NotifConst.Model.GET_GAME_STATISTICS"};
inline constexpr Name ADD_TO_ARCHIVE_SUCCESS{u"Mahjong.NotifConst.Model.ADD_TO_ARCHIVE_SUCCESS"};
inline constexpr Name REMOVE_FROM_ARCHIVE_SUCCESS{u"Mahjong.NotifConst.Model.REMOVE_FROM_ARCHIVE_SUCCESS"};
inline constexpr Name GET_ARCHIVED_GAMES_LIST{u"Mahjong.NotifConst.Model.GET_ARCHIVED_GAMES_LIST"};
inline constexpr Name OWNER_SEAT_SUCCESS{u"Mahjong.NotifConst.Model.OWNER_SEAT_SUCCESS"};
inline constexpr Name OWNER_SEAT_FAILED{u"Mahjong.NotifConst.Model.OWNER_SEAT_FAILED"};
inline constexpr Name OWNER_DROP_FAILED{u"Mahjong.NotifConst.Model.OWNER_DROP_FAILED"};
}

namespace CHAT {
inline constexpr Name JOIN_CHAT_SUCCESS{u"Mahjong.NotifConst.Model.JOIN_CHAT_SUCCESS"};
inline constexpr Name PUBLIC_MESSAGE_ADD{u"Mahjong.NotifConst.Model.PUBLIC_MESSAGE_ADD"};
inline constexpr Name PUBLIC_MESSAGE_ADD_TEXT{u"Mahjong.NotifConst.Model.PUBLIC_MESSAGE_ADD_TEXT"};
inline constexpr Name PRIVATE_MESSAGE_ADD{u"Mahjong.NotifConst.Model.PRIVATE_MESSAGE_ADD"};
inline constexpr Name PUBLIC_MESSAGES_UPDATED{u"Mahjong.NotifConst.Model.PUBLIC_MESSAGES_UPDATED"};
inline constexpr Name PRIVATE_MESSAGES_UPDATED{u"Mahjong.NotifConst.Model.PRIVATE_MESSAGES_UPDATED"};
inline constexpr Name POST_MESSAGE_SUCCESS{u"Mahjong.NotifConst.Model.POST_MESSAGE_SUCCESS"};
inline constexpr Name POST_MESSAGE_FAILED{u"Mahjong.NotifConst.Model.POST_MESSAGE_FAILED"};
inline constexpr Name POST_VOICE_MESSAGE_SUCCESS{u"Mahjong.NotifConst.Model.POST_VOICE_MESSAGE_SUCCESS"};
inline constexpr Name POST_VOICE_MESSAGE_FAILED{u"Mahjong.NotifConst.Model.POST_VOICE_MESSAGE_FAILED"};
inline constexpr Name POST_MESSAGE_PRIVATE_SUCCESS{u"Mahjong.NotifConst.Model.POST_MESSAGE_PRIVATE_SUCCESS"};
inline constexpr Name POST_MESSAGE_PRIVATE_FAILED{u"Mahjong.NotifConst.Model.POST_MESSAGE_PRIVATE_FAILED"};
inline constexpr Name PUBLIC_CHAT_CLEAR{u"Mahjong.NotifConst.Model.PUBLIC_CHAT_CLEAR"};
inline constexpr Name CALL_POST_MESSAGE{u"Mahjong.NotifConst.Model.CALL_POST_MESSAGE"};
}

namespace FRIENDSLIST {
inline constexpr Name FRDLIST_ADD_USER_SUCCESS{u"Mahjong.NotifConst.Model.FRDLIST_ADD_USER_SUCCESS"};
inline constexpr Name FRDLIST_REM_USER_SUCCESS{u"Mahjong.NotifConst.Model.FRDLIST_REM_USER_SUCCESS"};
inline constexpr Name GET_FRIENDSLIST_SUCCESS{u"Mahjong.NotifConst.Model.GET_FRIENDSLIST_SUCCESS"};
inline constexpr Name GET_FB_FRIENDS_SUCCESS{u"Mahjong.NotifConst.Model.GET_FB_FRIENDS_SUCCESS"};
inline constexpr Name GET_MM_FRIENDS_SUCCESS{u"Mahjong.NotifConst.Model.GET_MM_FRIENDS_SUCCESS"};
inline constexpr Name GET_TOP_DCHIP_USERS_SUCCESS{u"Mahjong.NotifConst.Model.GET_TOP_DCHIP_USERS_SUCCESS"};
}

namespace IGNOREDLIST {
inline constexpr Name IGNRDLIST_ADD_USER_SUCCESS{u"Mahjong.NotifConst.Model.IGNRDLIST_ADD_USER_SUCCESS"};
inline constexpr Name IGNRDLIST_REM_USER_SUCCESS{u"Mahjong.NotifConst.Model.IGNRDLIST_REM_USER_SUCCESS"};
inline constexpr Name GET_IGNOREDLIST_SUCCESS{u"Mahjong.NotifConst.Model.GET_IGNOREDLIST_SUCCESS"};
}

namespace JACKPOT {
inline constexpr Name RECENT_WINNERS_GET_SUCCESS{u"Mahjong.NotifConst.Model.RECENT_WINNERS_GET_SUCCESS"};
inline constexpr Name PARTICIPANTS_GET_SUCCESS{u"Mahjong.NotifConst.Model.PARTICIPANTS_GET_SUCCESS"};
inline constexpr Name JACKPOT_INFO_GET_SUCCESS{u"Mahjong.NotifConst.Model.JACKPOT_INFO_GET_SUCCESS"};
inline constexpr Name JACKPOT_INFO_FULL_GET_SUCCESS{
    u"Mahjong.NotifConst.Model.JACKPOT_INFO_FULL_GET_SUCCESS"};
inline constexpr Name JACKPOT_BASIC_INFO_SUCCESS{u"Mahjong.NotifConst.Model.JACKPOT_BASIC_INFO_SUCCESS"};
inline constexpr Name JACKPOT_BASIC_INFO_FULL_SUCCESS{
    u"Mahjong.NotifConst.Model.JACKPOT_BASIC_INFO_FULL_SUCCESS"};
}

namespace MATCHMOVE {
inline constexpr Name APP_FRIENDS_SUCCESS{u"Mahjong.NotifConst.Model.APP_FRIENDS_SUCCESS"};
}

namespace ARCHIVE {
inline constexpr Name DEAL_MOVES_RECIEVED{u"Mahjong.NotifConst.Model.archive_DEAL_MOVES_RECIEVED"};
inline constexpr Name GET_DEAL_UNSAFE_RECIEVED{u"Mahjong.NotifConst.Model.archive_GET_DEAL_UNSAFE_RECIEVED"};
inline constexpr Name GET_DEAL_UNSAFE_FAILED{u"Mahjong.NotifConst.Model.archive_GET_DEAL_UNSAFE_FAILED"};
inline constexpr Name GET_DEAL_UNSAFE_FAILED_CONNECTION{
    u"Mahjong.NotifConst.Model.archive_GET_DEAL_UNSAFE_FAILED_CONNECTION"};
inline constexpr Name GAME_SETTINGS_RECIEVED{u"Mahjong.NotifConst.Model.archive_GAME_SETTINGS_RECIEVED"};
inline constexpr Name GAME_SETTINGS_FAILED{u"Mahjong.NotifConst.Model.archive_GAME_SETTINGS_FAILED"};
}

namespace TOURNAMENT {
inline constexpr Name TOUR_LIST_RETRIEVE_SUCCESS{u"Mahjong.NotifConst.Tournament.TOUR_LIST_RETRIEVE_SUCCESS"};
inline constexpr Name TOUR_LIST_RETRIEVE_FAILED{u"Mahjong.NotifConst.Tournament.TOUR_LIST_RETRIEVE_FAILED"};
inline constexpr Name TOUR_GAMES_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.TOUR_GAMES_RETRIEVE_SUCCESS"};
inline constexpr Name TOUR_GAMES_RETRIEVE_FAILED{u"Mahjong.NotifConst.Tournament.TOUR_GAMES_RETRIEVE_FAILED"};
inline constexpr Name OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS"};
inline constexpr Name OFFICIAL_TOUR_ROUNDS_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.OFFICIAL_TOUR_ROUNDS_RETRIEVE_FAILED"};
inline constexpr Name TOUR_LEAVE_SUCCESS{u"Mahjong.NotifConst.Tournament.TOUR_GAMES_SUCCESS"};
inline constexpr Name TOUR_SETTINGS_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.TOUR_SETTINGS_RETRIEVE_SUCCESS"};
inline constexpr Name TOUR_SETTINGS_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.TOUR_SETTINGS_RETRIEVE_FAILED"};
inline constexpr Name TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS"};
inline constexpr Name TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED"};
inline constexpr Name TOUR_TAKE_SEAT_SUCCESS{u"Mahjong.NotifConst.Tournament.TOUR_TAKE_SEAT_SUCCESS"};
inline constexpr Name TOUR_TAKE_SEAT_FAILED{u"Mahjong.NotifConst.Tournament.TOUR_TAKE_SEAT_FAILED"};
inline constexpr Name TOUR_LEAVE_FAILED{u"Mahjong.NotifConst.Tournament.TOUR_GAMES_FAILED"};
}

namespace GUILD {
inline constexpr Name GUILD_INFO_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_INFO_SUCCESS"};
inline constexpr Name GUILD_INFO_FAILED{u"Mahjong.NotifConst.Guild.GUILD_INFO_FAILED"};
inline constexpr Name GUILD_INVITE_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_INVITE_SUCCESS"};
inline constexpr Name GUILD_INVITE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_INVITE_FAILED"};
inline constexpr Name GUILD_CONFIRM_INVITE_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_CONFIRM_INVITE_SUCCESS"};
inline constexpr Name GUILD_CONFIRM_INVITE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_CONFIRM_INVITE_FAILED"};
inline constexpr Name GUILD_LEAVE_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_LEAVE_SUCCESS"};
inline constexpr Name GUILD_LEAVE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_LEAVE_FAILED"};
inline constexpr Name GUILD_DROP_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_DROP_SUCCESS"};
inline constexpr Name GUILD_DROP_FAILED{u"Mahjong.NotifConst.Guild.GUILD_DROP_FAILED"};
inline constexpr Name GUILD_ICON_UPDATE_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_ICON_UPDATE_SUCCESS"};
inline constexpr Name GUILD_ICON_UPDATE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_ICON_UPDATE_FAILED"};
inline constexpr Name GET_INVITE_LIST_SUCCESS{u"Mahjong.NotifConst.Guild.GET_INVITE_LIST_SUCCESS"};
inline constexpr Name GET_INVITE_LIST_FAILED{u"Mahjong.NotifConst.Guild.GET_INVITE_LIST_FAILED"};
inline constexpr Name GET_ICON16_SUCCESS{u"Mahjong.NotifConst.Guild.GET_ICON16_SUCCESS"};
inline constexpr Name GET_ICON16_FAILED{u"Mahjong.NotifConst.Guild.GET_ICON16_FAILED"};
inline constexpr Name GET_ICON100_SUCCESS{u"Mahjong.NotifConst.Guild.GET_ICON100_SUCCESS"};
inline constexpr Name GET_ICON100_FAILED{u"Mahjong.NotifConst.Guild.GET_ICON100_FAILED"};
inline constexpr Name GET_GUILDS_LIST_SUCCESS{u"Mahjong.NotifConst.Guild.GET_GUILDS_LIST_SUCCESS"};
inline constexpr Name USER_GUILD_INFO_SUCCESS{u"Mahjong.NotifConst.Guild.USER_GUILD_INFO_SUCCESS"};
inline constexpr Name CREATE_SUCCESS{u"Mahjong.NotifConst.Guild.CREATE_SUCCESS"};
inline constexpr Name CREATE_FAILED{u"Mahjong.NotifConst.Guild.CREATE_FAILED"};
inline constexpr Name JOIN_REQUEST_SUCCESS{u"Mahjong.NotifConst.Guild.JOIN_REQUEST_SUCCESS"};
inline constexpr Name JOIN_REQUEST_FAILED{u"Mahjong.NotifConst.Guild.JOIN_REQUEST_FAILED"};
inline constexpr Name CONFIRM_JOIN_REQUEST_SUCCESS{u"Mahjong.NotifConst.Guild.CONFIRM_JOIN_REQUEST_SUCCESS"};
inline constexpr Name CONFIRM_JOIN_REQUEST_FAILED{u"Mahjong.NotifConst.Guild.CONFIRM_JOIN_REQUEST_FAILED"};
inline constexpr Name GET_GUILDS_LIST_FAILED{u"Mahjong.NotifConst.Guild.GET_GUILDS_LIST_FAILED"};
}

namespace COMMUNITY {
inline constexpr Name TOUR_SCORE_RESULTS_SUCCESS{u"Mahjong.NotifConst.Community.TOUR_SCORE_RESULTS_SUCCESS"};
inline constexpr Name TOUR_SCORE_RESULTS_FAILED{u"Mahjong.NotifConst.Community.TOUR_SCORE_RESULTS_FAILED"};
inline constexpr Name MARATHON_SCORE_DETAILS_SUCCESS{
    u"Mahjong.NotifConst.Community.MARATHON_SCORE_DETAILS_SUCCESS"};
inline constexpr Name MARATHON_SCORE_DETAILS_FAILED{
    u"Mahjong.NotifConst.Community.MARATHON_SCORE_DETAILS_FAILED"};
}
}

namespace VIEW {
inline constexpr Name OFFER_FULLVERSION{u"Mahjong.NotifConst.Model.OFFER_FULLVERSION"};
inline constexpr Name VIEW_HAND{u"Mahjong.NotifConst.Model.VIEW_HAND"};
inline constexpr Name DIM_TABLE{u"Mahjong.NotifConst.Model.DIM_TABLE"};
inline constexpr Name OPEN_PRIVATE_CHAT{u"Mahjong.NotifConst.Model.openPrivateChat"};
inline constexpr Name RESIZE{u"Mahjong.NotifConst.Model.RESIZE"};
inline constexpr Name LANGUAGE_CHANGED{u"Mahjong.NotifConst.Model.Lang_Changed"};
}

/// What mediators tell each other.
namespace MEDIATOR {
inline constexpr Name AUTO_SEAT_STOP{u"Mahjong.NotifConst.Mediator.AUTO_SEAT_STOP"};
inline constexpr Name AUTO_SEAT_PAUSE{u"Mahjong.NotifConst.Mediator.AUTO_SEAT_PAUSE"};
inline constexpr Name SHOW_VOICE_CHAT_TIP{u"Mahjong.NotifConst.Mediator.SHOW_VOICE_CHAT_TIP"};
inline constexpr Name LEAVE_GAME_CLICK{u"Mahjong.NotifConst.Mediator.LEAVE_GAME"};
inline constexpr Name GAME_IS_SELECTED{u"Mahjong.NotifConst.Mediator.GAME_IS_SELECTED"};
inline constexpr Name SEND_GAME_DATA{u"Mahjong.NotifConst.Mediator.SEND_GAME_DATA"};
inline constexpr Name SAVE_RECENT_CONTACT{u"Mahjong.NotifConst.Mediator.SAVE_RECENT_CONTACT"};
inline constexpr Name DELETE_RECENT_CONTACT{u"Mahjong.NotifConst.Mediator.DELETE_RECENT_CONTACT"};
inline constexpr Name GAME_INTRO_CREATE_WALL{u"Mahjong.NotifConst.Mediator.GAME_INTRO_CREATE_WALL"};
inline constexpr Name GAME_INTRO_CREATE_DEAD_WALL{u"Mahjong.NotifConst.Mediator.GAME_INTRO_CREATE_DEAD_WALL"};
inline constexpr Name INVITE_SEND{u"Mahjong.NotifConst.Mediator.SEND_INVITE_2_PLAYER"};
inline constexpr Name INVITE_ACC_SEND{u"Mahjong.NotifConst.Mediator.SEND_ACC_INVITE_2_PLAYER"};
inline constexpr Name INVITE_DECL_SEND{u"Mahjong.NotifConst.Mediator.SEND_DECL_INVITE_2_PLAYER"};
inline constexpr Name CHAT_SPECTATORS_COUNT_UPDATED{
    u"Mahjong.NotifConst.Mediator.CHAT_SPECTATORS_COUNT_UPDATED"};
inline constexpr Name JOIN_CHAT{u"Mahjong.NotifConst.Mediator.JOIN_CHAT"};
inline constexpr Name CHAT_PUBLIC_POST{u"Mahjong.NotifConst.Mediator.chatPublicPost"};
inline constexpr Name VIEW_STATE_CHANGED{u"Mahjong.NotifConst.Mediator.VIEW_STATE_CHANGED"};
inline constexpr Name INTRO_FINISHED{u"Mahjong.NotifConst.Mediator.INTRO_FINISHED"};
inline constexpr Name SHOW_DRAGON_CHIPS_INFO{u"Mahjong.NotifConst.Mediator.SHOW_DRAGON_CHIPS_INFO"};
inline constexpr Name SOCIAL_SHARE{u"Mahjong.NotifConst.Mediator.SOCIAL_SHARE"};
inline constexpr Name REFRESH_GAMETAB{u"Mahjong.NotifConst.Mediator.REFRESH_GAMETAB"};
inline constexpr Name AUTO_SEAT_START{u"Mahjong.NotifConst.Mediator.AUTO_SEAT_START"};
inline constexpr Name ARCHIVE_CHANGE_SPEED{u"Mahjong.NotifConst.Mediator.ARCHIVE_CHANGE_SPEED"};
inline constexpr Name USER_PROFILE{u"Mahjong.NotifConst.Mediator.USER_PROFILE"};
inline constexpr Name SHOW_POINTS_CLICK{u"Mahjong.NotifConst.Mediator.SHOW_POINTS"};
inline constexpr Name USER_IS_SELECTED{u"Mahjong.NotifConst.Mediator.USER_IS_SELECTED"};
inline constexpr Name SEND_USER_DATA{u"Mahjong.NotifConst.Mediator.SEND_USER_DATA"};
inline constexpr Name CHANGE_INFO_TAB_HEADER{u"Mahjong.NotifConst.Mediator.CHANGE_INFO_TAB_HEADER"};
inline constexpr Name UPDATE_RECENT_CONTACTS{u"Mahjong.NotifConst.Mediator.UPDATE_RECENT_CONTACTS"};
inline constexpr Name JOINED_GAME_AFTER_FLAY_AGAIN{
    u"Mahjong.NotifConst.Mediator.JOINED_GAME_AFTER_FLAY_AGAIN"};
inline constexpr Name SHOW_LIVE_HELP_MENU{u"Mahjong.NotifConst.Mediator.SHOW_LIVE_HELP_MENU"};
inline constexpr Name LIVE_HELP_BUTTON_CONTROL{u"Mahjong.NotifConst.Mediator.LIVE_HELP_BUTTON_CONTROL"};
inline constexpr Name FB_INITED{u"Mahjong.NotifConst.Mediator.FB_INITED"};
inline constexpr Name FB_APP_FRIENDS{u"Mahjong.NotifConst.Mediator.FB_APP_FRIENDS"};
inline constexpr Name FB_POST_SUCCESS{u"Mahjong.NotifConst.Mediator.FB_POST_SUCCESS"};
inline constexpr Name FB_POST_FAILED{u"Mahjong.NotifConst.Mediator.FB_POST_FAILED"};
}

/// The main tabs, as the tab requests name them.
namespace NAVSYSTEM {
inline constexpr Name TOURNAMENTS{u"Mahjong.NotifConst.NavSystem.TOURNAMENTS"};
inline constexpr Name COMMUNITY{u"Mahjong.NotifConst.NavSystem.COMMUNITY"};
inline constexpr Name INFO_TAB_SCROLL_CONTROL{u"Mahjong.NotifConst.NavSystem.INFO_TAB_SCROLL_CONTROL"};
inline constexpr Name HOME{u"Mahjong.NotifConst.NavSystem.HOME"};
inline constexpr Name ARCHIVE_SEARCH{u"Mahjong.NotifConst.NavSystem.ARCHIVE_SEARCH"};
inline constexpr Name ONLINEPLAYERS{u"Mahjong.NotifConst.NavSystem.ONLINE_PLAYERS"};
inline constexpr Name GAMES{u"Mahjong.NotifConst.NavSystem.GAMES"};
inline constexpr Name JOIN_TOURNAMENT_SIMPLE{u"Mahjong.NotifConst.NavSystem.JOIN_TOURNAMENT_SMIPLE"};
inline constexpr Name JOIN_TOURNAMENT_OFFICIAL{u"Mahjong.NotifConst.NavSystem.JOIN_TOURNAMENT_OFFICIAL"};
inline constexpr Name GAME_POPUP{u"Mahjong.NotifConst.NavSystem.GAME_POPUP"};
inline constexpr Name JACKPOT{u"Mahjong.NotifConst.NavSystem.JACKPOT"};
inline constexpr Name SELECTED_INDEX{u"Mahjong.NotifConst.NavSystem.SELECTED_INDEX"};
inline constexpr Name GUILDS{u"Mahjong.NotifConst.NavSystem.GUIULDS"};
}

/// Only EXCEPTION and DISCONNECT reach the player.
namespace ERRORS {
inline constexpr Name ERROR{u"Mahjong.NotifConst.ERROR.Error"};
inline constexpr Name TRACE{u"Mahjong.NotifConst.ERROR.Trace"};
inline constexpr Name EXCEPTION{u"Mahjong.NotifConst.ERROR.Exception"};
inline constexpr Name ERROR_ESTABLISHING_CONNECTION{u"Mahjong.NotifConst.ERROR.ErrorEstablishingConnection"};
inline constexpr Name DISCONNECT{u"Mahjong.NotifConst.ERROR.Disconnect"};
inline constexpr Name CLEAR_TRACE{u"Mahjong.NotifConst.ERROR.clearTrace"};
}

/// Texts, pages and tips of the application as a whole.
namespace SYSTEM {
inline constexpr Name OPEN_PAGE{u"AppOpenPageUrl"};
inline constexpr Name OPEN_URL{u"AppOpenUrl"};
inline constexpr Name LANGUAGE_CHANGED{u"AppLanguageChangedSuccessfully"};
inline constexpr Name LANGUAGE_CHANGED_FAILED{u"AppLanguageChangedFailed"};
inline constexpr Name CHANGE_LANG{u"AppCustomizationChangeLang"};
inline constexpr Name TRACE{u"AppTrace"};
inline constexpr Name SHOW_BUBBLE_TIP{u"Mahjong.NotifConst.SysNotif.SHOW_BUBBLE_TIP"};
inline constexpr Name BUBBLE_TIP_GAME_SHOW{u"Mahjong.NotifConst.SysNotif.BUBBLE_TIP_GAME_SHOW"};
inline constexpr Name BUBBLE_TIP_GAME_SET_START_POSITION{
    u"Mahjong.NotifConst.SysNotif.BUBBLE_TIP_GAME_SET_START_POSITION"};
inline constexpr Name BUBBLE_TIP_GAME_REMOVE_ALL{u"Mahjong.NotifConst.SysNotif.BUBBLE_TIP_GAME_REMOVE_ALL"};
inline constexpr Name USER_SAVED_NEW_LANG{u"Mahjong.NotifConst.SysNotif.USER_SAVED_NEW_LANG"};
inline constexpr Name SHOW_HELP_TIP{u"Mahjong.NotifConst.SHOW_HELP_TIP"};
}

/// Control of the one poll timer.
namespace GAM {
inline constexpr Name START{u"Mahjong.NotifConst.GamControllerNotif.START"};
inline constexpr Name STOP{u"Mahjong.NotifConst.GamControllerNotif.STOP"};
inline constexpr Name PAUSE{u"Mahjong.NotifConst.GamControllerNotif.PAUSE"};
inline constexpr Name RESUME{u"Mahjong.NotifConst.GamControllerNotif.RESUME"};
inline constexpr Name RESUME_CHAT{u"Mahjong.NotifConst.GamControllerNotif.RESUME_CHAT"};
}

namespace TOURNAMENT = MODEL::TOURNAMENT;

}
