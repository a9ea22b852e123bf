/*
 * Gives each notification one constant that holds its text and, as template argument, the type of
 * its body, so that sender and listener agree on both. Requests go out under COMMAND or MEDIATOR;
 * what the server answers comes back under MODEL, often as a pair ending in SUCCESS and FAILED.
 * GAM steers the polling, and ERRORS carries faults. A constant of type Name has no body type: it
 * is a value that stands within a notification. The constants are inline, so the whole program
 * shares one object of each.
 */
#pragma once

#include "bus/topic.h"
#include "settings/vocabulary/notifbodies.h"

/// Every name that travels on the notification bus, in families by role.
///
/// The text ties a sender to its listeners, so no two names may share one. Nine families share the prefix
/// "Model."; a new name there must differ from those of all nine. Some texts don't end in their constant's
/// name. Many are here only because the service knows them, such as those of archived games: nobody in this
/// client sends or hears them.
namespace mj::NotifConst {

/// The answer with a user's avatar slots, as XML, and that of a picture upload.
inline constexpr Topic<QString> GETTED_USER_XML{u"get user xml"};
// This text and the one before have no family in front, so a search for Mahjong.NotifConst in a
// log passes over both.
inline constexpr Topic<AvatarUploaded> UPLOAD_IMAGE_SUCCESS{u"on upload image"};

/// Types of a notification, never names.
namespace COMMAND_TYPE {
// Bare words, without a family in front. They are compared with a notification's type, so they
// need to differ from each other and not from the names.
inline constexpr Name REGISTER{u"REGISTER"};
inline constexpr Name REMOVE{u"REMOVE"};
}

/// What happens within a running game.
namespace GAME {
// Within MODEL the plain name GAME means MODEL::GAME, as the nearer namespace hides this one. Code
// there has to write NotifConst::GAME to reach these topics.
inline constexpr Topic<QString> ROUND_WIND_CHANGED{u"Mahjong.NotifConst.Game.ROUND_WIND_CHANGED"};
// Tells of the state as a bool. COMMAND::GAMES::OPEN_WALL_SUCCESS is another notification, with a
// string as its body, and who listens to one doesn't hear the other.
inline constexpr Topic<bool> OPEN_WALL_UPDATED{u"Mahjong.NotifConst.Game.OPEN_WALL_UPDATED"};
inline constexpr Topic<bool> COFFEE_BREAK_UPDATED{u"Mahjong.NotifConst.Game.COFFEE_BREAK_UPDATED"};
inline constexpr Topic<int> CALL_GAME_ITEM{u"Mahjong.NotifConst.Game.CALL_GAME_ITEM"};
inline constexpr Topic<> CALL_NEXT_DEAL{u"Mahjong.NotifConst.Game.CALL_NEXT_DEAL"};
inline constexpr Topic<> COLLECTING_GAME_TILES{u"Mahjong.NotifConst.Game.COLLECTING_GAME_TILES"};
inline constexpr Topic<> GET_ARCHIVE_POINTS{u"Mahjong.NotifConst.Game.GET_ARCHIVE_POINTS"};
}

/// Requests to the commands of the shell.
namespace COMMAND {
// The body is a raw pointer, as in LOGIN, MY_ACCOUNT and GAMES::ENTER_GAME. It keeps nothing
// alive, so the object must live until the handlers are done with it, and longer if one of them
// stores the pointer.
inline constexpr Topic<QObject*> STARTUP{u"Mahjong.NotifConst.Command.STARTUP"};
inline constexpr Topic<QObject*> LOGIN{u"Mahjong.NotifConst.Command.LOGIN"};
// Has a text of its own beside MODEL::USER::LOGIN_SUCCESS and no body. A listener that needs the
// answer to the login has to take the other one.
inline constexpr Topic<> LOGGED{u"Mahjong.NotifConst.Command.LOGGED"};
inline constexpr Topic<> LOGOUT{u"Mahjong.NotifConst.Command.LOGOUT"};
inline constexpr Topic<> REGISTER_COMMANDS{u"Mahjong.NotifConst.Command.REGISTER_COMMANDS"};
// The text ends in REGISTER_COMMANDS_BASIC and so begins with the whole text of REGISTER_COMMANDS.
// Texts must be compared in full: a test for the beginning would take this request for the other.
inline constexpr Topic<> REGISTER_COMMON_COMMANDS{u"Mahjong.NotifConst.Command.REGISTER_COMMANDS_BASIC"};
inline constexpr Topic<UserDataDifference> USER_DATA_UPDATED{
    u"Mahjong.NotifConst.Command.UserDataUpdatedCommand"};
// Its counterpart MY_ACCOUNT_REMOVE stands further down in this family. Both texts are worded as
// commands, ShowMyAccountPopUpCommand and RemoveMyAccountPopUpCommand, so search a log for those
// and not for the constants.
inline constexpr Topic<QObject*> MY_ACCOUNT{u"Mahjong.NotifConst.Command.ShowMyAccountPopUpCommand"};
inline constexpr Topic<CashierRequest> CASHIER_SHOW{u"Mahjong.NotifConst.Command.ShowCashierPopUpCommand"};
// Opening takes a CashierRequest, closing takes nothing. The removal can't say which popup it
// means, so it fits a cashier that is open once.
inline constexpr Topic<> CASHIER_REMOVE{u"Mahjong.NotifConst.Command.RemoveCashierPopUpCommand"};
inline constexpr Topic<QString> FRIENDS_AND_CHAT{u"Mahjong.NotifConst.Command.FriendsAndChatCommand"};
inline constexpr Topic<PopupRequest> SHOW_POPUP{u"Mahjong.NotifConst.Command.SHOW_POPUP"};
// Takes the same type as SHOW_POPUP, and the pair by name shares NamedPopupRequest. Use the two
// halves of one pair together, as the types of the pairs don't convert into each other by their
// names alone.
inline constexpr Topic<PopupRequest> REMOVE_POPUP{u"Mahjong.NotifConst.Command.REMOVE_POPUP"};
inline constexpr Topic<NamedPopupRequest> SHOW_POPUP_BY_NAME{
    u"Mahjong.NotifConst.Command.SHOW_POPUP_BY_NAME"};
inline constexpr Topic<NamedPopupRequest> REMOVE_POPUP_BY_NAME{
    u"Mahjong.NotifConst.Command.REMOVE_POPUP_BY_NAME"};
inline constexpr Topic<NotEnoughVO> NOT_ENOUGH_SHOW{u"Mahjong.NotifConst.Command.NOT_ENOUGH_SHOW"};
inline constexpr Topic<> NOT_ENOUGH_REMOVE{u"Mahjong.NotifConst.Command.NOT_ENOUGH_REMOVE"};
inline constexpr Topic<> REFRESH_DATA{u"Mahjong.NotifConst.Command.REFRESH_DATA"};
// The body is a shared pointer, so the handlers get the same InfoTabLVO and not copies. What one
// of them changes in it, the next one sees.
inline constexpr Topic<std::shared_ptr<InfoTabLVO>> REFRESH_INFO_TAB{
    u"Mahjong.NotifConst.Command.REFRESH_INFO_TAB"};
inline constexpr Topic<bool> COPY_DEBUG_INFO{u"Mahjong.NotifConst.Command.COPY_DEBUG_INFO"};
inline constexpr Topic<UploadTraceRequest> UPLOAD_TRACE_INFO{u"Mahjong.NotifConst.Command.UPLOAD_TRACE_INFO"};
inline constexpr Topic<> REFRESH_ACCOUNT{u"Mahjong.NotifConst.Command.REFRESH_ACCOUNT"};
// The one with a body, a string. SEND_BUG_REPORT carries nothing, and its text is the beginning of
// this one.
inline constexpr Topic<QString> SEND_BUG_REPORT_HIDDEN{u"Mahjong.NotifConst.Command.SEND_BUG_REPORT_HIDDEN"};
inline constexpr Topic<> UPDATE_CLIENT_VERSION{u"Mahjong.NotifConst.Command.UPDATE_CLIENT_VERSION"};
inline constexpr Topic<EndGamePopupRequest> SHOW_END_GAME_POPUP{
    u"Mahjong.NotifConst.Command.SHOW_END_GAME_POPUP"};
inline constexpr Topic<> REMOVE_END_GAME_POPUP{u"Mahjong.NotifConst.Command.REMOVE_END_GAME_POPUP"};
inline constexpr Topic<> SHOW_VOICE_CHAT_POPUP{u"Mahjong.NotifConst.Command.SHOW_VOICE_CHAT_POPUP"};
inline constexpr Topic<> REMOVE_VOICE_CHAT_POPUP{u"Mahjong.NotifConst.Command.REMOVE_VOICE_CHAT_POPUP"};
inline constexpr Topic<SendLVOPtr> TAKE_SEAT_TOURNAMENT{u"Mahjong.NotifConst.Command.TAKE_SEAT_TOURNAMENT"};
// Asks for a seat at a table. The outcome comes under MODEL::GAME, as JOIN_GAME_SUCCESS without a
// body or as JOIN_GAME_FAILED with a JoinRefusal.
inline constexpr Topic<SendLVOPtr> JOIN_GAME{u"Mahjong.NotifConst.Command.JOIN_GAME"};
inline constexpr Topic<> MY_ACCOUNT_REMOVE{u"Mahjong.NotifConst.Command.RemoveMyAccountPopUpCommand"};
inline constexpr Topic<> INVITE_PLAYER{u"Mahjong.NotifConst.Command.ShowINVITE_PLAYERCommand"};
inline constexpr Topic<> INVITE_PLAYER_REMOVE{
    u"Mahjong.NotifConst.Command.RemoveINVITE_PLAYER_REMOVECommand"};
// From here to the end of the requests that stand directly in COMMAND, no topic has a body. The
// compiler therefore can't notice when two of them are mixed up, such as INVITATION_SHOW and
// INVITATION_REMOVE.
inline constexpr Topic<> INVITATION_SHOW{u"Mahjong.NotifConst.Command.INVITATION_SHOW"};
inline constexpr Topic<> INVITATION_REMOVE{u"Mahjong.NotifConst.Command.INVITATION_REMOVE"};
inline constexpr Topic<> MY_STATISTICS_SHOW{u"Mahjong.NotifConst.Command.MY_STATISTICS_SHOW"};
inline constexpr Topic<> MY_STATISTICS_REMOVE{u"Mahjong.NotifConst.Command.MY_STATISTICS_REMOVE"};
inline constexpr Topic<> SHOW_ARCHIVED_GAMES_LIST{u"Mahjong.NotifConst.Command.SHOW_ARCHIVED_GAMES_LIST"};
inline constexpr Topic<> SHOW_CREDIT_POINTS{u"Mahjong.NotifConst.Command.SHOW_CREDIT_POINTS"};
inline constexpr Topic<> REMOVE_CREDIT_POINTS{u"Mahjong.NotifConst.Command.REMOVE_CREDIT_POINTS"};
inline constexpr Topic<> SOUNDS_CONTROL{u"Mahjong.NotifConst.Command.SOUNDS_CONTROL"};
inline constexpr Topic<> SEND_BUG_REPORT{u"Mahjong.NotifConst.Command.SEND_BUG_REPORT"};
inline constexpr Topic<> SHOW_SYSMESSAGE_POPUP{u"Mahjong.NotifConst.Command.SHOW_SYSMESSAGE_POPUP"};
inline constexpr Topic<> REMOVE_SYSMESSAGE_POPUP{u"Mahjong.NotifConst.Command.REMOVE_SYSMESSAGE_POPUP"};
// Not the request for a certain tip: that is SYSTEM::SHOW_HELP_TIP, with a HelpTipRequest as its
// body and another text.
inline constexpr Topic<> SHOW_HELP_TIP{u"Mahjong.NotifConst.Command.SHOW_HELP_TIP"};
inline constexpr Topic<> CHANGE_VIEW_MODE{u"Mahjong.NotifConst.Command.CHANGE_VIEW_MODE"};
inline constexpr Topic<> SHOW_ARCHIVE_END_GAME_POPUP{
    u"Mahjong.NotifConst.Command.SHOW_ARCHIVE_END_GAME_POPUP"};
inline constexpr Topic<> REMOVE_ARCHIVE_END_GAME_POPUP{
    u"Mahjong.NotifConst.Command.REMOVE_ARCHIVE_END_GAME_POPUP"};
inline constexpr Topic<> ARCH_SHOW_SETTINGS_POPUP{u"Mahjong.NotifConst.Command.ARCH_SHOW_SETTINGS_POPUP"};
inline constexpr Topic<> ARCH_REMOVE_SETTINGS_POPUP{u"Mahjong.NotifConst.Command.ARCH_REMOVE_SETTINGS_POPUP"};
inline constexpr Topic<> ARCH_SHOW_ABOUT_POPUP{u"Mahjong.NotifConst.Command.ARCH_SHOW_ABOUT_POPUP"};
inline constexpr Topic<> ARCH_REMOVE_ABOUT_POPUP{u"Mahjong.NotifConst.Command.ARCH_REMOVE_ABOUT_POPUP"};
inline constexpr Topic<> ARCH_PLAY_GAME_DEAL{u"Mahjong.NotifConst.Command.ARCH_PLAY_GAME_DEAL"};
inline constexpr Topic<> ARCH_GAMES_LIST_RECIEVED{u"Mahjong.NotifConst.Command.ARCH_GAMES_LIST_RECIEVED"};
inline constexpr Topic<> ARCH_GAMES_LIST_FAILED{u"Mahjong.NotifConst.Command.ARCH_GAMES_LIST_FAILED"};
inline constexpr Topic<> ARCH_EXIT{u"Mahjong.NotifConst.Command.ARCH_EXIT"};
inline constexpr Topic<> ARCH_STREAM_GAME_RECIEVED{u"Mahjong.NotifConst.Command.ARCH_STREAM_GAME_RECIEVED"};
inline constexpr Topic<> ARCH_STREAM_GAME_FAILED{u"Mahjong.NotifConst.Command.ARCH_STREAM_GAME_FAILED"};

/// Finding, entering and leaving a game.
namespace GAMES {
// The texts of this family say Command.GAME, while the topics of NotifConst::GAME say Game. The
// capitals matter when a log is filtered by family.
inline constexpr Topic<PlayGameVO> PLAY_AGAIN{u"Mahjong.NotifConst.Command.GAME.PLAY_AGAIN"};
// Has the same body type as RETURN_OR_PLAY_A_GAME, so a request built for one can be sent as the
// other without a word from the compiler. NO_GAME_IN_PROGRESS answers this one.
inline constexpr Topic<GameInProgressRequest> CHECK_GAME_IN_PROGRESS{
    u"Mahjong.NotifConst.Command.GAME.CHECK_GAME_IN_PROGRESS"};
/// What that has found out, if the player has left none running.
inline constexpr Topic<> NO_GAME_IN_PROGRESS{u"Mahjong.NotifConst.Command.GAME.NO_GAME_IN_PROGRESS"};
/// The player has no seat any more in a game that goes on: a computer has it.
inline constexpr Topic<std::shared_ptr<OnlineGameModel>> LOST_SEAT{
    u"Mahjong.NotifConst.Command.GAME.LOST_SEAT"};
inline constexpr Topic<PlayGameVO> PLAY_A_GAME{u"Mahjong.NotifConst.Command.GAME.PLAY_A_GAME"};
inline constexpr Topic<GameInProgressRequest> RETURN_OR_PLAY_A_GAME{
    u"Mahjong.NotifConst.Command.GAME.RETURN_OR_PLAY_A_GAME"};
inline constexpr Topic<QObject*> ENTER_GAME{u"Mahjong.NotifConst.Command.GAME.ENTER_GAME"};
// Takes a GameHandover where ENTER_GAME takes a raw QObject pointer. The text of ENTER_GAME is the
// beginning of this one.
inline constexpr Topic<GameHandover> ENTER_GAME_JOINED{u"Mahjong.NotifConst.Command.GAME.ENTER_GAME_JOINED"};
/// With GAME_ONLY nothing but the game's controller goes. With KEEP_SEAT he will be called when the game
/// begins for which he waits.
inline constexpr Topic<QString> EXIT_GAME{u"Mahjong.NotifConst.Command.GAME.EXIT_GAME"};
// These two are values for the string that EXIT_GAME carries. The body is an ordinary QString, so
// a mistyped word would compile; use the constants on both sides.
inline constexpr Name GAME_ONLY{u"game_only"};
inline constexpr Name KEEP_SEAT{u"keep_seat"};
// Carries a list, not a single message, so a handler that appends what it gets must first find out
// which entries it has already.
inline constexpr Topic<ModelList<GameMessageModel>> HISTORY_UPDATED{
    u"Mahjong.NotifConst.Command.GAME.HISTORY_UPDATED"};
inline constexpr Topic<QString> OPEN_WALL_SUCCESS{u"Mahjong.NotifConst.Command.GAME.OPEN_WALL_SUCCESS"};
inline constexpr Topic<> ENDED_GAME{u"Mahjong.NotifConst.Command.GAME.ENDED_GAME"};
inline constexpr Topic<> SHOW_GAME_STATISTICS{u"Mahjong.NotifConst.Command.GAME.SHOW_GAME_STATISTICS"};
inline constexpr Topic<> REMOVE_GAME_STATISTICS{u"Mahjong.NotifConst.Command.GAME.REMOVE_GAME_STATISTICS"};
inline constexpr Topic<> DEL_GAME_STATISTICS{u"Mahjong.NotifConst.Command.GAME.DEL_GAME_STATISTICS"};
}

/// Registration for official tournaments.
namespace TOURNAMENTS {
// The request carries a TourRegistration, success a SendLVO and failure nothing. Whoever waits for
// the outcome has to remember which tournament was meant, since the failure doesn't tell. Leaving
// the list follows the same pattern.
inline constexpr Topic<TourRegistration> REGISTER_FOR_TOUR{
    u"Mahjong.NotifConst.Command.Tour.REGISTER_FOR_TOUR"};
inline constexpr Topic<SendLVOPtr> REGISTER_FOR_TOUR_SUCCESS{
    u"Mahjong.NotifConst.Command.Tour.REGISTER_FOR_TOUR_SUCCESS"};
inline constexpr Topic<> REGISTER_FOR_TOUR_FAILED{
    u"Mahjong.NotifConst.Command.Tour.REGISTER_FOR_TOUR_FAILED"};
// The text contains the whole word REGISTER_FOR_TOUR, so a search for that word in a log finds
// registrations and withdrawals alike.
inline constexpr Topic<TourRegistration> UNREGISTER_FOR_TOUR{
    u"Mahjong.NotifConst.Command.Tour.UNREGISTER_FOR_TOUR"};
inline constexpr Topic<SendLVOPtr> UNREGISTER_FOR_TOUR_SUCCESS{
    u"Mahjong.NotifConst.Command.Tour.UNREGISTER_FOR_TOUR_SUCCESS"};
inline constexpr Topic<> UNREGISTER_FOR_TOUR_FAILED{
    u"Mahjong.NotifConst.Command.Tour.UNREGISTER_FOR_TOUR_FAILED"};
// The list comes without the request that asked for it. With two requests under way, a listener
// has nothing but the models in the list to tell whose players they are.
inline constexpr Topic<ModelList<RegisteredPlayerModel>> GET_REG_PLAYERS_SUCCESS{
    u"Mahjong.NotifConst.Command.Tour.GET_REG_PLAYERS_SUCCESS"};
inline constexpr Topic<> GET_REG_PLAYERS_FAILED{u"Mahjong.NotifConst.Command.Tour.GET_REG_PLAYERS_FAILED"};
// Neither this nor the next says which tournament is meant, so the receiver must have it from
// elsewhere.
inline constexpr Topic<> OPEN_JOIN_TOUR_SIMPLE{u"Mahjong.NotifConst.Command.Tour.OPEN_JOIN_TOUR_SIMPLE"};
inline constexpr Topic<> OPEN_JOIN_TOUR_OFFICIAL{u"Mahjong.NotifConst.Command.Tour.OPEN_JOIN_TOUR_OFFICIAL"};
}

/// Changes of the main and information tabs.
namespace NAVSYSTEM {
inline constexpr Topic<ChangeTabRequest> CHANGE_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.CHANGE_TAB"};
inline constexpr Topic<AddTabRequest> ADD_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.ADD_TAB"};
// Main tabs go by text and information tabs by number: this takes a QString, DEL_INFO_TAB an int.
// The texts are those of NotifConst::NAVSYSTEM.
inline constexpr Topic<QString> DEL_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.DEL_TAB"};
inline constexpr Topic<std::shared_ptr<InfoTabLVO>> CHANGE_INFO_TAB{
    u"Mahjong.NotifConst.Command.NAVSYSTEM.CHANGE_INFO_TAB"};
// The same body type as CHANGE_INFO_TAB and COMMAND::REFRESH_INFO_TAB. The topic alone says
// whether a tab is added, changed or refreshed.
inline constexpr Topic<std::shared_ptr<InfoTabLVO>> ADD_INFO_TAB{
    u"Mahjong.NotifConst.Command.NAVSYSTEM.ADD_INFO_TAB"};
inline constexpr Topic<int> DEL_INFO_TAB{u"Mahjong.NotifConst.Command.NAVSYSTEM.DEL_INFO_TAB"};
}

/// The viewer of archived games.
namespace ARCHIVE {
inline constexpr Topic<> ENTER_ARCHIVE_GAME{u"Mahjong.NotifConst.Model.ENTER_ARCHIVE_GAME"};
inline constexpr Topic<> EXIT_ARCHIVE_GAME{u"Mahjong.NotifConst.Model.EXIT_ARCHIVE_GAME"};
// The same constant name as in COMMAND, with another text: Model.REGISTER_COMMANDS here,
// Command.REGISTER_COMMANDS there. Within this namespace the plain name means this one.
inline constexpr Topic<> REGISTER_COMMANDS{u"Mahjong.NotifConst.Model.REGISTER_COMMANDS"};
inline constexpr Topic<> REGISTER_VIEWER_COMMANDS{u"Mahjong.NotifConst.Model.REGISTER_VIEWER_COMMANDS"};
inline constexpr Topic<> JOIN_ARCHIVE_GAME{u"Mahjong.NotifConst.Model.JOIN_ARCHIVE_GAME"};
inline constexpr Topic<> PREPARE{u"Mahjong.NotifConst.Model.PREPARE"};
inline constexpr Topic<> PREPARE_VIEWER{u"Mahjong.NotifConst.Model.PREPARE_VIEWER"};
inline constexpr Topic<> DEAL_ENDED{u"Mahjong.NotifConst.Model.DEAL_ENDED"};
inline constexpr Topic<> REQUEST_DEAL_STREAMING{u"Mahjong.NotifConst.Model.REQUEST_DEAL_STREAMING"};
}
}

/// Answers of the server, as the proxies pass them on.
namespace MODEL {
/// What the player has asked for is out, or no longer: buttons that wait for it look again.
inline constexpr Topic<> WISHES_CHANGED{u"Mahjong.NotifConst.Model.WISHES_CHANGED"};
/// A call of a proxy was refused, its answer can't be read or didn't come. Who waits for one hears of it with
/// on(CALL_FAILED, {UserProxy::NAME, "getInfo"}, handler), after its own notifications and the error log's.
inline constexpr Topic<FailedCall> CALL_FAILED{u"Mahjong.NotifConst.Model.CALL_FAILED"};
/// Answers to the user's own calls.
namespace USER {
inline constexpr Topic<SendLVOPtr> LOGIN_SUCCESS{u"Mahjong.NotifConst.Model.LOGIN_SUCCESS"};
/// The fault's text; null when the server answered.
inline constexpr Topic<QString> LOGIN_FAILED{u"Mahjong.NotifConst.Model.LOGIN_FAILED"};
// Says how the logout ended. The wish to log out is COMMAND::LOGOUT, equally without a body, so
// the compiler accepts either in place of the other.
inline constexpr Topic<> LOGOUT_SUCCESS{u"Mahjong.NotifConst.Model.LOGOUT_SUCCESS"};
inline constexpr Topic<> LOGOUT_FAILED{u"Mahjong.NotifConst.Model.LOGOUT_FAILED"};
// Brings nothing of the profile itself, so a listener has to get the data elsewhere. Its
// counterpart PROFILE_GET_FAILED stands near the end of this family, as does
// STATISTICS_GET_FAILED.
inline constexpr Topic<> PROFILE_GET_SUCCESS{u"Mahjong.NotifConst.Model.PROFILE_GET_SUCCESS"};
inline constexpr Topic<> PROFILE_SET_SUCCESS{u"Mahjong.NotifConst.Model.PROFILE_SET_SUCCESS"};
inline constexpr Topic<> PROFILE_SET_FAILED{u"Mahjong.NotifConst.Model.PROFILE_SET_FAILED"};
/// Null when only the account was read.
inline constexpr Topic<std::shared_ptr<OldUserData>> USER_DATA_GET_SUCCESS{
    u"Mahjong.NotifConst.Model.USER_DATA_GET_SUCCESS"};
inline constexpr Topic<> USER_DATA_GET_FAILED{u"Mahjong.NotifConst.Model.USER_DATA_GET_FAILED"};
// Has no FAILED beside it. Who must not wait in vain listens to CALL_FAILED as well.
inline constexpr Topic<std::shared_ptr<UserInfoStoreModel>> USER_INFO_GET_SUCCESS{
    u"Mahjong.NotifConst.Model.USER_INFO_GET_SUCCESS"};
inline constexpr Topic<> SETTINGS_SET_SUCCES{u"Mahjong.NotifConst.Model.SETTINGS_SET_SUCCES"};
inline constexpr Topic<> SETTINGS_SET_FAILED{u"Mahjong.NotifConst.Model.SETTINGS_SET_FAILED"};
inline constexpr Topic<> STATISTICS_GET_SUCCESS{u"Mahjong.NotifConst.Model.STATISTICS_GET_SUCCESS"};
// Without a body, while TRANSACTIONS_GET_SUCCESS brings the list. That shorter name is the tail of
// this one, so a test for the ending would match both.
inline constexpr Topic<> QZ_TRANSACTIONS_GET_SUCCESS{u"Mahjong.NotifConst.Model.QZ_TRANSACTIONS_GET_SUCCESS"};
inline constexpr Topic<> QZ_TRANSACTIONS_GET_FAILED{u"Mahjong.NotifConst.Model.QZ_TRANSACTIONS_GET_FAILED"};
inline constexpr Topic<ModelList<AccountTransactionModel>> TRANSACTIONS_GET_SUCCESS{
    u"Mahjong.NotifConst.Model.TRANSACTIONS_GET_SUCCESS"};
inline constexpr Topic<QString> TRANSACTIONS_GET_FAILED{u"Mahjong.NotifConst.Model.TRANSACTIONS_GET_FAILED"};
// Three results of different shape: values here, a string with PING_SUCCESS and nothing with
// PING_FAILED. One handler can't serve all three.
inline constexpr Topic<PingValues> PING_VALUE{u"Mahjong.NotifConst.Model.PING_VALUE"};
inline constexpr Topic<QString> PING_SUCCESS{u"Mahjong.NotifConst.Model.PING_SUCCESS"};
inline constexpr Topic<> PING_FAILED{u"Mahjong.NotifConst.Model.PING_FAILED"};
/// The result as it came.
inline constexpr Topic<QVariant> SERVER_TIME_SUCCESS{u"Mahjong.NotifConst.Model.SERVER_TIME_SUCCESS"};
inline constexpr Topic<CommunityAnswer> GET_COMMUNITY_INFO_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_COMMUNITY_INFO_SUCCESS"};
/// The game type.
inline constexpr Topic<int> GET_COMMUNITY_INFO_FAILED{u"Mahjong.NotifConst.Model.GET_COMMUNITY_INFO_FAILED"};
inline constexpr Topic<> CHANGE_PASSWORD_SUCCESS{u"Mahjong.NotifConst.Model.CHANGE_PASSWORD_SUCCESS"};
// Here and in the next two pairs success has no body and failure brings a string, the reverse of
// UPDATE_MOOD, where the string comes with success.
inline constexpr Topic<QString> CHANGE_PASSWORD_FAILED{u"Mahjong.NotifConst.Model.CHANGE_PASSWORD_FAILED"};
inline constexpr Topic<> PURCHASE_CHIPS_SUCCESS{u"Mahjong.NotifConst.Model.PURCHASE_CHIPS_SUCCESS"};
inline constexpr Topic<QString> PURCHASE_CHIPS_FAILED{u"Mahjong.NotifConst.Model.PURCHASE_CHIPS_FAILED"};
inline constexpr Topic<> CREDIT_POINTS_SUCCESS{u"Mahjong.NotifConst.Model.CREDIT_POINTS_SUCCESS"};
inline constexpr Topic<QString> CREDIT_POINTS_FAILED{u"Mahjong.NotifConst.Model.CREDIT_POINTS_FAILED"};
// This and the next two answers have no FAILED of their own, so a refused call is heard of under
// CALL_FAILED.
inline constexpr Topic<ModelList<UserPromotionInfoModel>> MY_PROMOTIONS_GET_SUCCESS{
    u"Mahjong.NotifConst.Model.MY_PROMOTIONS_GET_SUCCESS"};
inline constexpr Topic<ModelList<PlayerServiceModel>> PLAYER_SERVICES_GET_SUCCESS{
    u"Mahjong.NotifConst.Model.PLAYER_SERVICES_GET_SUCCESS"};
inline constexpr Topic<ModelList<AdvertiseModel>> GET_ADVERTISEMENT_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_ADVERTISEMENT_SUCCESS"};
inline constexpr Topic<ModelList<GameItemModel>> GET_ITEMS_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_ITEMS_SUCCESS"};
inline constexpr Topic<> GET_ITEMS_FAILED{u"Mahjong.NotifConst.Model.GET_ITEMS_FAILED"};
// The elements are GameItemUserDTO records, while GET_ITEMS_SUCCESS brings GameItemModel objects.
// A view that shows both lists has to handle two types.
inline constexpr Topic<RecordList<GameItemUserDTO>> GET_MY_ITEMS_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_MY_ITEMS_SUCCESS"};
inline constexpr Topic<> GET_MY_ITEMS_FAILED{u"Mahjong.NotifConst.Model.GET_MY_ITEMS_FAILED"};
// Doesn't say what was bought. A list that came with GET_MY_ITEMS_SUCCESS isn't brought up to date
// by this notification.
inline constexpr Topic<> BUY_ITEMS_SUCCESS{u"Mahjong.NotifConst.Model.BUY_ITEMS_SUCCESS"};
inline constexpr Topic<> BUY_ITEMS_FAILED{u"Mahjong.NotifConst.Model.BUY_ITEMS_FAILED"};
inline constexpr Topic<SendLVOPtr> APPLY_ITEM_SUCCESS{u"Mahjong.NotifConst.Model.APPLY_ITEM_SUCCESS"};
// Both outcomes of APPLY_ITEM carry the same type, so one handler would fit the two, but it
// couldn't tell from the type whether the item was applied.
inline constexpr Topic<SendLVOPtr> APPLY_ITEM_FAILED{u"Mahjong.NotifConst.Model.APPLY_ITEM_FAILED"};
inline constexpr Topic<QString> UPDATE_MOOD_SUCCESS{u"Mahjong.NotifConst.Model.UPDATE_MOOD_SUCCESS"};
inline constexpr Topic<> UPDATE_MOOD_FAILED{u"Mahjong.NotifConst.Model.UPDATE_MOOD_FAILED"};
inline constexpr Topic<> FORCE_UPDATE_EMAIL_SUCCESS{u"Mahjong.NotifConst.Model.FORCE_UPDATE_EMAIL_SUCCESS"};
inline constexpr Topic<> FORCE_UPDATE_EMAIL_FAILED{u"Mahjong.NotifConst.Model.FORCE_UPDATE_EMAIL_FAILED"};
inline constexpr Topic<std::shared_ptr<OffersModel>> GET_PURCHASE_OFFER_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_PURCHASE_OFFER_SUCCESS"};
/// Whether the additional bonus was asked for.
inline constexpr Topic<bool> GET_PURCHASE_OFFER_FAILED{u"Mahjong.NotifConst.Model.GET_PURCHASE_OFFER_FAILED"};
inline constexpr Topic<> OFFER_INVITE_SUCCESS{u"Mahjong.NotifConst.Model.OFFER_INVITE_SUCCESS"};
inline constexpr Topic<> OFFER_INVITE_FAILED{u"Mahjong.NotifConst.Model.OFFER_INVITE_FAILED"};
inline constexpr Topic<RecordList<UserMessageDTO>> GET_USER_MESSAGES_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_USER_MESSAGES_SUCCESS"};
inline constexpr Topic<> GET_USER_MESSAGES_FAILED{u"Mahjong.NotifConst.Model.GET_USER_MESSAGES_FAILED"};
inline constexpr Topic<> USER_ACCEPT_AGREEMENT_SUCCESS{
    u"Mahjong.NotifConst.Model.USER_ACCEPT_AGREEMENT_SUCCESS"};
inline constexpr Topic<> USER_ACCEPT_AGREEMENT_FAILED{
    u"Mahjong.NotifConst.Model.USER_ACCEPT_AGREEMENT_FAILED"};
inline constexpr Topic<> PROFILE_GET_FAILED{u"Mahjong.NotifConst.Model.PROFILE_GET_FAILED"};
inline constexpr Topic<> STATISTICS_GET_FAILED{u"Mahjong.NotifConst.Model.STATISTICS_GET_FAILED"};
inline constexpr Topic<> WITHDRAW_SUCCESS{u"Mahjong.NotifConst.Model.WITHDRAW_SUCCESS"};
inline constexpr Topic<> WITHDRAW_FAILED{u"Mahjong.NotifConst.Model.WITHDRAW_FAILED"};
inline constexpr Topic<> USER_RECEIVED_FREE_GC_SUCCESS{
    u"Mahjong.NotifConst.Model.USER_RECEIVED_FREE_GC_SUCCESS"};
}

/// Answers and events of the joined table and of the lists of tables.
namespace GAME {
// This and the two lists after it have the same body type. A listener set on the wrong one
// compiles and then shows the wrong tables.
inline constexpr Topic<ModelList<OnlineGameModel>> GET_LIST_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_LIST_SUCCESS"};
inline constexpr Topic<ModelList<OnlineGameModel>> GET_MY_GAMES_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_MY_GAMES_SUCCESS"};
inline constexpr Topic<ModelList<OnlineGameModel>> GET_WAITING_LIST_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_WAITING_LIST_SUCCESS"};
inline constexpr Topic<std::shared_ptr<GameStateModel>> GET_GAME_STATE_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_GAME_STATE_SUCCESS"};
// An answer in spite of its name, which has no SUCCESS at the end. GET_STATE_AND_USER and
// GET_GAME_STATISTICS are named in the same way.
inline constexpr Topic<ModelList<OnlineUserModel>> GET_ONLINE_USERS{
    u"Mahjong.NotifConst.Model.GET_ONLINE_USERS"};
// Entries are plain QVariants, not models, so the compiler checks nothing in them. A conversion
// that fails gives a default value, such as 0 from toInt, so test the entries before use.
inline constexpr Topic<QVariantList> GET_INVITE_USERS_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_INVITE_USERS_SUCCESS"};
// The success side of GET_GAME_SETTINGS_FAILED. The names don't match, since this one begins with
// RET_, so a search for GET_GAME_SETTINGS_SUCCESS finds nothing.
inline constexpr Topic<std::shared_ptr<OnlineGameModel>> RET_GET_GAME_SETTINGS{
    u"Mahjong.NotifConst.Model.RET_GET_GAME_SETTINGS"};
inline constexpr Topic<SendLVOPtr> GET_GAME_SETTINGS_FAILED{
    u"Mahjong.NotifConst.Model.GET_GAME_SETTINGS_FAILED"};
inline constexpr Topic<> JOIN_GAME_SUCCESS{u"Mahjong.NotifConst.Model.JOIN_GAME_SUCCESS"};
inline constexpr Topic<JoinRefusal> JOIN_GAME_FAILED{u"Mahjong.NotifConst.Model.JOIN_GAME_FAILED"};
// Has no FAILED here, and neither has LEAVE_GAME_SUCCESS. A refusal of either is to be looked for
// under CALL_FAILED.
inline constexpr Topic<> WATCH_GAME_SUCCESS{u"Mahjong.NotifConst.Model.WATCH_GAME_SUCCESS"};
inline constexpr Topic<> PLAY_AGAIN_SUCCESS{u"Mahjong.NotifConst.Model.PLAY_AGAIN_SUCCESS"};
inline constexpr Topic<> PLAY_AGAIN_FAILED{u"Mahjong.NotifConst.Model.PLAY_AGAIN_FAILED"};
inline constexpr Topic<> LEAVE_GAME_SUCCESS{u"Mahjong.NotifConst.Model.LEAVE_GAME_SUCCESS"};
inline constexpr Topic<> START_GAME_SUCCESS{u"Mahjong.NotifConst.Model.START_GAME_SUCCESS"};
inline constexpr Topic<> START_GAME_FAILED{u"Mahjong.NotifConst.Model.START_GAME_FAILED"};
/// The side of the seat.
inline constexpr Topic<QString> SEAT_HAS_BEEN_TAKEN_SUCCESS{
    u"Mahjong.NotifConst.Model.SEAT_HAS_BEEN_TAKEN_SUCCESS"};
inline constexpr Topic<std::shared_ptr<GameSnapshotModel>> GAME_SNAPSHOT_SUCCESS{
    u"Mahjong.NotifConst.Model.GAME_SNAPSHOT_SUCCESS"};
// A deal's snapshot and a game's are different models with topics of their own; a listener that
// needs both states must register for both.
inline constexpr Topic<std::shared_ptr<DealSnapshotModel>> DEAL_SNAPSHOT_SUCCESS{
    u"Mahjong.NotifConst.Model.DEAL_SNAPSHOT_SUCCESS"};
inline constexpr Topic<> REQUEST_SEAT_SUCCESS{u"Mahjong.NotifConst.Model.REQUEST_SEAT_SUCCESS"};
inline constexpr Topic<> REQUEST_SEAT_FAILED{u"Mahjong.NotifConst.Model.REQUEST_SEAT_FAILED"};
inline constexpr Topic<> GET_TOTAL_POINTS_SUCCESS{u"Mahjong.NotifConst.Model.GET_TOTAL_POINTS_SUCCESS"};
// Players and users are reported separately, here and in the next. Neither brings the list, so the
// listener reads it where it is kept.
inline constexpr Topic<> JOINED_PLAYERS_LIST_UPD{u"Mahjong.NotifConst.Model.JOINED_PLAYERS_LIST_UPD"};
inline constexpr Topic<> JOINED_USERS_LIST_UPD{u"Mahjong.NotifConst.Model.JOINED_USERS_LIST_UPD"};
inline constexpr Topic<QString> GAME_CHANGE_MOVE_SIDE{u"Mahjong.NotifConst.Model.GAME_CHANGE_MOVE_SIDE"};
inline constexpr Topic<> OWNER_DROP_SUCCESS{u"Mahjong.NotifConst.Model.OWNER_DROP_SUCCESS"};
inline constexpr Topic<MoveAnswer> MAKE_MOVE_SUCCESS{u"Mahjong.NotifConst.Model.MAKE_MOVE_SUCCESS"};
// Carries a MoveAnswer like success does. Before a move is sent again after a failure, look at
// MoveTypes::toldBy: some moves could be taken twice.
inline constexpr Topic<MoveAnswer> MAKE_MOVE_FAILED{u"Mahjong.NotifConst.Model.MAKE_MOVE_FAILED"};
// Brings a SendLVO. There is no GAM_SUCCESS to go with it.
inline constexpr Topic<SendLVOPtr> GAM_FAILED{u"Mahjong.NotifConst.Model.GAM_FAILED"};
/// The mode that now holds.
inline constexpr Topic<int> AUTO_PASS_CHANGED_SUCCESS{u"Mahjong.NotifConst.Model.AUTO_PASS_CHANGED_SUCCESS"};
inline constexpr Topic<> AUTO_PASS_CHANGED_FAILED{u"Mahjong.NotifConst.Model.AUTO_PASS_CHANGED_FAILED"};
inline constexpr Topic<> GET_STATE_AND_USER{u"Mahjong.NotifConst.Model.GET_STATE_AND_USER"};
// The counterpart of GET_GAME_STATE_SUCCESS further up. It has no body and so doesn't name the
// game.
inline constexpr Topic<> GET_GAME_STATE_FAILED{u"Mahjong.NotifConst.Model.GET_GAME_STATE_FAILED"};
inline constexpr Topic<> GAME_CREATED{u"Mahjong.NotifConst.Model.GAME_CREATED"};
inline constexpr Topic<> GET_GAME_STATISTICS{u"Mahjong.NotifConst.Model.GET_GAME_STATISTICS"};
inline constexpr Topic<> ADD_TO_ARCHIVE_SUCCESS{u"Mahjong.NotifConst.Model.ADD_TO_ARCHIVE_SUCCESS"};
inline constexpr Topic<> REMOVE_FROM_ARCHIVE_SUCCESS{u"Mahjong.NotifConst.Model.REMOVE_FROM_ARCHIVE_SUCCESS"};
inline constexpr Topic<> GET_ARCHIVED_GAMES_LIST{u"Mahjong.NotifConst.Model.GET_ARCHIVED_GAMES_LIST"};
inline constexpr Topic<> OWNER_SEAT_SUCCESS{u"Mahjong.NotifConst.Model.OWNER_SEAT_SUCCESS"};
inline constexpr Topic<> OWNER_SEAT_FAILED{u"Mahjong.NotifConst.Model.OWNER_SEAT_FAILED"};
inline constexpr Topic<> OWNER_DROP_FAILED{u"Mahjong.NotifConst.Model.OWNER_DROP_FAILED"};
}

namespace CHAT {
inline constexpr Topic<ChatJoined> JOIN_CHAT_SUCCESS{u"Mahjong.NotifConst.Model.JOIN_CHAT_SUCCESS"};
// One message as a model. PUBLIC_MESSAGE_ADD_TEXT takes a bare string for the same purpose of
// adding, and its text begins with this one.
inline constexpr Topic<std::shared_ptr<ChatMessageModel>> PUBLIC_MESSAGE_ADD{
    u"Mahjong.NotifConst.Model.PUBLIC_MESSAGE_ADD"};
inline constexpr Topic<QString> PUBLIC_MESSAGE_ADD_TEXT{u"Mahjong.NotifConst.Model.PUBLIC_MESSAGE_ADD_TEXT"};
inline constexpr Topic<std::shared_ptr<PrivateChatMessageModel>> PRIVATE_MESSAGE_ADD{
    u"Mahjong.NotifConst.Model.PRIVATE_MESSAGE_ADD"};
// Brings a list where PUBLIC_MESSAGE_ADD brings one message. A view that listens to both must take
// care not to show a message twice.
inline constexpr Topic<ModelList<ChatMessageModel>> PUBLIC_MESSAGES_UPDATED{
    u"Mahjong.NotifConst.Model.PUBLIC_MESSAGES_UPDATED"};
inline constexpr Topic<ModelList<PrivateChatMessageModel>> PRIVATE_MESSAGES_UPDATED{
    u"Mahjong.NotifConst.Model.PRIVATE_MESSAGES_UPDATED"};
// Doesn't name the message. With several on their way, a listener can't tell from the body which
// one has been posted; the private pair at least gives the receiver.
inline constexpr Topic<> POST_MESSAGE_SUCCESS{u"Mahjong.NotifConst.Model.POST_MESSAGE_SUCCESS"};
inline constexpr Topic<> POST_MESSAGE_FAILED{u"Mahjong.NotifConst.Model.POST_MESSAGE_FAILED"};
inline constexpr Topic<> POST_VOICE_MESSAGE_SUCCESS{u"Mahjong.NotifConst.Model.POST_VOICE_MESSAGE_SUCCESS"};
inline constexpr Topic<> POST_VOICE_MESSAGE_FAILED{u"Mahjong.NotifConst.Model.POST_VOICE_MESSAGE_FAILED"};
/// The receiver's user id, as in the next.
inline constexpr Topic<int> POST_MESSAGE_PRIVATE_SUCCESS{
    u"Mahjong.NotifConst.Model.POST_MESSAGE_PRIVATE_SUCCESS"};
inline constexpr Topic<int> POST_MESSAGE_PRIVATE_FAILED{
    u"Mahjong.NotifConst.Model.POST_MESSAGE_PRIVATE_FAILED"};
inline constexpr Topic<> PUBLIC_CHAT_CLEAR{u"Mahjong.NotifConst.Model.PUBLIC_CHAT_CLEAR"};
inline constexpr Topic<> CALL_POST_MESSAGE{u"Mahjong.NotifConst.Model.CALL_POST_MESSAGE"};
}

namespace FRIENDSLIST {
// A bare int for adding and for removing, and the same in IGNOREDLIST. Nothing but the topic tells
// the four apart, so a swapped constant goes unnoticed by the compiler.
inline constexpr Topic<int> FRDLIST_ADD_USER_SUCCESS{u"Mahjong.NotifConst.Model.FRDLIST_ADD_USER_SUCCESS"};
inline constexpr Topic<int> FRDLIST_REM_USER_SUCCESS{u"Mahjong.NotifConst.Model.FRDLIST_REM_USER_SUCCESS"};
inline constexpr Topic<ModelList<FriendModel>> GET_FRIENDSLIST_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_FRIENDSLIST_SUCCESS"};
// Three lists of FbFriendDTO follow, different in their topics alone. GET_FRIENDSLIST_SUCCESS
// brings FriendModel objects and can't share their handler.
inline constexpr Topic<RecordList<FbFriendDTO>> GET_FB_FRIENDS_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_FB_FRIENDS_SUCCESS"};
inline constexpr Topic<RecordList<FbFriendDTO>> GET_MM_FRIENDS_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_MM_FRIENDS_SUCCESS"};
inline constexpr Topic<RecordList<FbFriendDTO>> GET_TOP_DCHIP_USERS_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_TOP_DCHIP_USERS_SUCCESS"};
}

namespace IGNOREDLIST {
// Neither this family nor FRIENDSLIST has a topic for failures. Who waits for one of these answers
// hears of a refusal through CALL_FAILED.
inline constexpr Topic<int> IGNRDLIST_ADD_USER_SUCCESS{
    u"Mahjong.NotifConst.Model.IGNRDLIST_ADD_USER_SUCCESS"};
inline constexpr Topic<int> IGNRDLIST_REM_USER_SUCCESS{
    u"Mahjong.NotifConst.Model.IGNRDLIST_REM_USER_SUCCESS"};
inline constexpr Topic<ModelList<IgnoredModel>> GET_IGNOREDLIST_SUCCESS{
    u"Mahjong.NotifConst.Model.GET_IGNOREDLIST_SUCCESS"};
}

namespace JACKPOT {
inline constexpr Topic<> RECENT_WINNERS_GET_SUCCESS{u"Mahjong.NotifConst.Model.RECENT_WINNERS_GET_SUCCESS"};
inline constexpr Topic<> PARTICIPANTS_GET_SUCCESS{u"Mahjong.NotifConst.Model.PARTICIPANTS_GET_SUCCESS"};
// Carries nothing, in contrast to JACKPOT_BASIC_INFO_SUCCESS, which brings the model. The names
// are close, so check the body when you choose one.
inline constexpr Topic<> JACKPOT_INFO_GET_SUCCESS{u"Mahjong.NotifConst.Model.JACKPOT_INFO_GET_SUCCESS"};
inline constexpr Topic<> JACKPOT_INFO_FULL_GET_SUCCESS{
    u"Mahjong.NotifConst.Model.JACKPOT_INFO_FULL_GET_SUCCESS"};
inline constexpr Topic<std::shared_ptr<JackpotInfoModel>> JACKPOT_BASIC_INFO_SUCCESS{
    u"Mahjong.NotifConst.Model.JACKPOT_BASIC_INFO_SUCCESS"};
inline constexpr Topic<std::shared_ptr<JackpotInfoStoreModel>> JACKPOT_BASIC_INFO_FULL_SUCCESS{
    u"Mahjong.NotifConst.Model.JACKPOT_BASIC_INFO_FULL_SUCCESS"};
}

namespace MATCHMOVE {
inline constexpr Topic<> APP_FRIENDS_SUCCESS{u"Mahjong.NotifConst.Model.APP_FRIENDS_SUCCESS"};
}

namespace ARCHIVE {
// The word archive_ in these texts keeps them apart from the other families that begin with Model.
// Leave it out of a new name here and the name may collide with one of theirs.
inline constexpr Topic<> DEAL_MOVES_RECIEVED{u"Mahjong.NotifConst.Model.archive_DEAL_MOVES_RECIEVED"};
inline constexpr Topic<> GET_DEAL_UNSAFE_RECIEVED{
    u"Mahjong.NotifConst.Model.archive_GET_DEAL_UNSAFE_RECIEVED"};
inline constexpr Topic<> GET_DEAL_UNSAFE_FAILED{u"Mahjong.NotifConst.Model.archive_GET_DEAL_UNSAFE_FAILED"};
// Begins with the whole text of GET_DEAL_UNSAFE_FAILED, so the two can be told apart by comparing
// the full text and not its beginning.
inline constexpr Topic<> GET_DEAL_UNSAFE_FAILED_CONNECTION{
    u"Mahjong.NotifConst.Model.archive_GET_DEAL_UNSAFE_FAILED_CONNECTION"};
inline constexpr Topic<> GAME_SETTINGS_RECIEVED{u"Mahjong.NotifConst.Model.archive_GAME_SETTINGS_RECIEVED"};
inline constexpr Topic<> GAME_SETTINGS_FAILED{u"Mahjong.NotifConst.Model.archive_GAME_SETTINGS_FAILED"};
}

namespace TOURNAMENT {
/// The tab whose list has come.
inline constexpr Topic<int> TOUR_LIST_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.TOUR_LIST_RETRIEVE_SUCCESS"};
// Unlike success, it doesn't say which tab's list was asked for. The alias at the end of the file
// makes NotifConst::TOURNAMENT a second way to write this namespace; both names lead to the same
// constants.
inline constexpr Topic<> TOUR_LIST_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.TOUR_LIST_RETRIEVE_FAILED"};
inline constexpr Topic<std::shared_ptr<TGamesInfoStoreDTO>> TOUR_GAMES_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.TOUR_GAMES_RETRIEVE_SUCCESS"};
inline constexpr Topic<> TOUR_GAMES_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.TOUR_GAMES_RETRIEVE_FAILED"};
// The rounds come as TournamentModel objects, the type used for a tournament's settings as well.
inline constexpr Topic<ModelList<TournamentModel>> OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.OFFICIAL_TOUR_ROUNDS_RETRIEVE_SUCCESS"};
inline constexpr Topic<> OFFICIAL_TOUR_ROUNDS_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.OFFICIAL_TOUR_ROUNDS_RETRIEVE_FAILED"};
// The text ends in TOUR_GAMES_SUCCESS, and that of TOUR_LEAVE_FAILED in TOUR_GAMES_FAILED. A log
// line with either speaks of leaving a tournament, not of its list of games, which is
// TOUR_GAMES_RETRIEVE_SUCCESS.
inline constexpr Topic<> TOUR_LEAVE_SUCCESS{u"Mahjong.NotifConst.Tournament.TOUR_GAMES_SUCCESS"};
inline constexpr Topic<std::shared_ptr<TournamentModel>> TOUR_SETTINGS_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.TOUR_SETTINGS_RETRIEVE_SUCCESS"};
/// The tournament, when the server refused.
inline constexpr Topic<std::optional<int>> TOUR_SETTINGS_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.TOUR_SETTINGS_RETRIEVE_FAILED"};
inline constexpr Topic<std::shared_ptr<TournamentModel>> TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS{
    u"Mahjong.NotifConst.Tournament.TOUR_OFFICIAL_SETTINGS_RETRIEVE_SUCCESS"};
// Filled as in TOUR_SETTINGS_RETRIEVE_FAILED, so it may hold no number. Test it before reading:
// value() on an empty optional throws, and an optional that holds 0 still counts as filled.
inline constexpr Topic<std::optional<int>> TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED{
    u"Mahjong.NotifConst.Tournament.TOUR_OFFICIAL_SETTINGS_RETRIEVE_FAILED"};
inline constexpr Topic<> TOUR_TAKE_SEAT_SUCCESS{u"Mahjong.NotifConst.Tournament.TOUR_TAKE_SEAT_SUCCESS"};
inline constexpr Topic<> TOUR_TAKE_SEAT_FAILED{u"Mahjong.NotifConst.Tournament.TOUR_TAKE_SEAT_FAILED"};
inline constexpr Topic<> TOUR_LEAVE_FAILED{u"Mahjong.NotifConst.Tournament.TOUR_GAMES_FAILED"};
}

namespace GUILD {
inline constexpr Topic<std::shared_ptr<GuildInfoModel>> GUILD_INFO_SUCCESS{
    u"Mahjong.NotifConst.Guild.GUILD_INFO_SUCCESS"};
inline constexpr Topic<> GUILD_INFO_FAILED{u"Mahjong.NotifConst.Guild.GUILD_INFO_FAILED"};
inline constexpr Topic<> GUILD_INVITE_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_INVITE_SUCCESS"};
inline constexpr Topic<> GUILD_INVITE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_INVITE_FAILED"};
// Asking and confirming have separate pairs, for an invitation here and for a request to join
// further down. GUILD_INVITE_SUCCESS therefore says nothing of the confirmation.
inline constexpr Topic<> GUILD_CONFIRM_INVITE_SUCCESS{
    u"Mahjong.NotifConst.Guild.GUILD_CONFIRM_INVITE_SUCCESS"};
inline constexpr Topic<> GUILD_CONFIRM_INVITE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_CONFIRM_INVITE_FAILED"};
inline constexpr Topic<> GUILD_LEAVE_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_LEAVE_SUCCESS"};
inline constexpr Topic<> GUILD_LEAVE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_LEAVE_FAILED"};
inline constexpr Topic<> GUILD_DROP_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_DROP_SUCCESS"};
inline constexpr Topic<> GUILD_DROP_FAILED{u"Mahjong.NotifConst.Guild.GUILD_DROP_FAILED"};
inline constexpr Topic<> GUILD_ICON_UPDATE_SUCCESS{u"Mahjong.NotifConst.Guild.GUILD_ICON_UPDATE_SUCCESS"};
inline constexpr Topic<> GUILD_ICON_UPDATE_FAILED{u"Mahjong.NotifConst.Guild.GUILD_ICON_UPDATE_FAILED"};
// Typed models, in contrast to MODEL::GAME::GET_INVITE_USERS_SUCCESS, which brings plain
// QVariants. A handler for one doesn't fit the other.
inline constexpr Topic<ModelList<OnlineUserModel>> GET_INVITE_LIST_SUCCESS{
    u"Mahjong.NotifConst.Guild.GET_INVITE_LIST_SUCCESS"};
inline constexpr Topic<> GET_INVITE_LIST_FAILED{u"Mahjong.NotifConst.Guild.GET_INVITE_LIST_FAILED"};
inline constexpr Topic<GuildPicture> GET_ICON16_SUCCESS{u"Mahjong.NotifConst.Guild.GET_ICON16_SUCCESS"};
/// The guild whose icon or logo did not come.
inline constexpr Topic<int> GET_ICON16_FAILED{u"Mahjong.NotifConst.Guild.GET_ICON16_FAILED"};
// The same GuildPicture type as for the 16 size. The two sizes have their own topics, so a
// listener that wants both registers twice.
inline constexpr Topic<GuildPicture> GET_ICON100_SUCCESS{u"Mahjong.NotifConst.Guild.GET_ICON100_SUCCESS"};
inline constexpr Topic<int> GET_ICON100_FAILED{u"Mahjong.NotifConst.Guild.GET_ICON100_FAILED"};
inline constexpr Topic<GuildListAnswer> GET_GUILDS_LIST_SUCCESS{
    u"Mahjong.NotifConst.Guild.GET_GUILDS_LIST_SUCCESS"};
/// Null for a player who is in no guild.
inline constexpr Topic<std::shared_ptr<GuildMemberDTO>> USER_GUILD_INFO_SUCCESS{
    u"Mahjong.NotifConst.Guild.USER_GUILD_INFO_SUCCESS"};
// Neither constant nor the end of the text says that a guild is meant; the family Guild in the
// text does. Write the namespace out where the constant is used.
inline constexpr Topic<> CREATE_SUCCESS{u"Mahjong.NotifConst.Guild.CREATE_SUCCESS"};
inline constexpr Topic<> CREATE_FAILED{u"Mahjong.NotifConst.Guild.CREATE_FAILED"};
inline constexpr Topic<> JOIN_REQUEST_SUCCESS{u"Mahjong.NotifConst.Guild.JOIN_REQUEST_SUCCESS"};
inline constexpr Topic<> JOIN_REQUEST_FAILED{u"Mahjong.NotifConst.Guild.JOIN_REQUEST_FAILED"};
inline constexpr Topic<> CONFIRM_JOIN_REQUEST_SUCCESS{
    u"Mahjong.NotifConst.Guild.CONFIRM_JOIN_REQUEST_SUCCESS"};
inline constexpr Topic<> CONFIRM_JOIN_REQUEST_FAILED{u"Mahjong.NotifConst.Guild.CONFIRM_JOIN_REQUEST_FAILED"};
/// The game type.
inline constexpr Topic<int> GET_GUILDS_LIST_FAILED{u"Mahjong.NotifConst.Guild.GET_GUILDS_LIST_FAILED"};
}

namespace COMMUNITY {
inline constexpr Topic<std::shared_ptr<TourScoreResultsModel>> TOUR_SCORE_RESULTS_SUCCESS{
    u"Mahjong.NotifConst.Community.TOUR_SCORE_RESULTS_SUCCESS"};
inline constexpr Topic<> TOUR_SCORE_RESULTS_FAILED{u"Mahjong.NotifConst.Community.TOUR_SCORE_RESULTS_FAILED"};
// A list of plain QVariants again, while TOUR_SCORE_RESULTS_SUCCESS brings a model. The listener
// has to check the entries itself.
inline constexpr Topic<QVariantList> MARATHON_SCORE_DETAILS_SUCCESS{
    u"Mahjong.NotifConst.Community.MARATHON_SCORE_DETAILS_SUCCESS"};
inline constexpr Topic<> MARATHON_SCORE_DETAILS_FAILED{
    u"Mahjong.NotifConst.Community.MARATHON_SCORE_DETAILS_FAILED"};
}
}

namespace VIEW {
// The texts of this family begin with Model although the namespace is VIEW, so a new name here
// must differ from the server's answers too.
inline constexpr Topic<QString> OFFER_FULLVERSION{u"Mahjong.NotifConst.Model.OFFER_FULLVERSION"};
inline constexpr Topic<ViewHandRequest> VIEW_HAND{u"Mahjong.NotifConst.Model.VIEW_HAND"};
inline constexpr Topic<bool> DIM_TABLE{u"Mahjong.NotifConst.Model.DIM_TABLE"};
// The body is a User itself and not a shared pointer, as it is in SAVE_RECENT_CONTACT. Sender and
// listener need the full definition of User.
inline constexpr Topic<User> OPEN_PRIVATE_CHAT{u"Mahjong.NotifConst.Model.openPrivateChat"};
inline constexpr Topic<> RESIZE{u"Mahjong.NotifConst.Model.RESIZE"};
// Not the same as SYSTEM::LANGUAGE_CHANGED, whose text is AppLanguageChangedSuccessfully. Both
// have no body, so the compiler accepts either one; a listener on the wrong one hears nothing.
inline constexpr Topic<> LANGUAGE_CHANGED{u"Mahjong.NotifConst.Model.Lang_Changed"};
}

/// What mediators tell each other.
namespace MEDIATOR {
// AUTO_SEAT_START, which belongs to this and AUTO_SEAT_PAUSE, stands further down in the family.
inline constexpr Topic<> AUTO_SEAT_STOP{u"Mahjong.NotifConst.Mediator.AUTO_SEAT_STOP"};
inline constexpr Topic<> AUTO_SEAT_PAUSE{u"Mahjong.NotifConst.Mediator.AUTO_SEAT_PAUSE"};
inline constexpr Topic<VoiceChatTip> SHOW_VOICE_CHAT_TIP{u"Mahjong.NotifConst.Mediator.SHOW_VOICE_CHAT_TIP"};
// Constant and text differ: the text ends in LEAVE_GAME, without CLICK. SHOW_POINTS_CLICK has the
// text SHOW_POINTS in the same way.
inline constexpr Topic<> LEAVE_GAME_CLICK{u"Mahjong.NotifConst.Mediator.LEAVE_GAME"};
inline constexpr Topic<> GAME_IS_SELECTED{u"Mahjong.NotifConst.Mediator.GAME_IS_SELECTED"};
inline constexpr Topic<std::shared_ptr<OnlineGameModel>> SEND_GAME_DATA{
    u"Mahjong.NotifConst.Mediator.SEND_GAME_DATA"};
inline constexpr Topic<std::shared_ptr<User>> SAVE_RECENT_CONTACT{
    u"Mahjong.NotifConst.Mediator.SAVE_RECENT_CONTACT"};
inline constexpr Topic<std::shared_ptr<User>> DELETE_RECENT_CONTACT{
    u"Mahjong.NotifConst.Mediator.DELETE_RECENT_CONTACT"};
inline constexpr Topic<> GAME_INTRO_CREATE_WALL{u"Mahjong.NotifConst.Mediator.GAME_INTRO_CREATE_WALL"};
inline constexpr Topic<> GAME_INTRO_CREATE_DEAD_WALL{
    u"Mahjong.NotifConst.Mediator.GAME_INTRO_CREATE_DEAD_WALL"};
inline constexpr Topic<std::shared_ptr<SendInvitationLVO>> INVITE_SEND{
    u"Mahjong.NotifConst.Mediator.SEND_INVITE_2_PLAYER"};
// Sending, accepting and declining an invitation share one body type, and the texts say
// SEND_INVITE, SEND_ACC_INVITE and SEND_DECL_INVITE. The answer lies in the topic, so choose it
// with care.
inline constexpr Topic<std::shared_ptr<SendInvitationLVO>> INVITE_ACC_SEND{
    u"Mahjong.NotifConst.Mediator.SEND_ACC_INVITE_2_PLAYER"};
inline constexpr Topic<std::shared_ptr<SendInvitationLVO>> INVITE_DECL_SEND{
    u"Mahjong.NotifConst.Mediator.SEND_DECL_INVITE_2_PLAYER"};
inline constexpr Topic<int> CHAT_SPECTATORS_COUNT_UPDATED{
    u"Mahjong.NotifConst.Mediator.CHAT_SPECTATORS_COUNT_UPDATED"};
// The request; MODEL::CHAT::JOIN_CHAT_SUCCESS is the answer and has a different body.
inline constexpr Topic<JoinChatRequest> JOIN_CHAT{u"Mahjong.NotifConst.Mediator.JOIN_CHAT"};
inline constexpr Topic<QString> CHAT_PUBLIC_POST{u"Mahjong.NotifConst.Mediator.chatPublicPost"};
inline constexpr Topic<QString> VIEW_STATE_CHANGED{u"Mahjong.NotifConst.Mediator.VIEW_STATE_CHANGED"};
inline constexpr Topic<> INTRO_FINISHED{u"Mahjong.NotifConst.Mediator.INTRO_FINISHED"};
inline constexpr Topic<> SHOW_DRAGON_CHIPS_INFO{u"Mahjong.NotifConst.Mediator.SHOW_DRAGON_CHIPS_INFO"};
inline constexpr Topic<SocialShareRequest> SOCIAL_SHARE{u"Mahjong.NotifConst.Mediator.SOCIAL_SHARE"};
inline constexpr Topic<GameTab> REFRESH_GAMETAB{u"Mahjong.NotifConst.Mediator.REFRESH_GAMETAB"};
inline constexpr Topic<> AUTO_SEAT_START{u"Mahjong.NotifConst.Mediator.AUTO_SEAT_START"};
inline constexpr Topic<> ARCHIVE_CHANGE_SPEED{u"Mahjong.NotifConst.Mediator.ARCHIVE_CHANGE_SPEED"};
inline constexpr Topic<> USER_PROFILE{u"Mahjong.NotifConst.Mediator.USER_PROFILE"};
inline constexpr Topic<> SHOW_POINTS_CLICK{u"Mahjong.NotifConst.Mediator.SHOW_POINTS"};
inline constexpr Topic<> USER_IS_SELECTED{u"Mahjong.NotifConst.Mediator.USER_IS_SELECTED"};
// Carries nothing, while SEND_GAME_DATA brings the game. The likeness of the names doesn't extend
// to the bodies.
inline constexpr Topic<> SEND_USER_DATA{u"Mahjong.NotifConst.Mediator.SEND_USER_DATA"};
inline constexpr Topic<> CHANGE_INFO_TAB_HEADER{u"Mahjong.NotifConst.Mediator.CHANGE_INFO_TAB_HEADER"};
inline constexpr Topic<> UPDATE_RECENT_CONTACTS{u"Mahjong.NotifConst.Mediator.UPDATE_RECENT_CONTACTS"};
inline constexpr Topic<> JOINED_GAME_AFTER_FLAY_AGAIN{
    u"Mahjong.NotifConst.Mediator.JOINED_GAME_AFTER_FLAY_AGAIN"};
inline constexpr Topic<> SHOW_LIVE_HELP_MENU{u"Mahjong.NotifConst.Mediator.SHOW_LIVE_HELP_MENU"};
inline constexpr Topic<> LIVE_HELP_BUTTON_CONTROL{u"Mahjong.NotifConst.Mediator.LIVE_HELP_BUTTON_CONTROL"};
inline constexpr Topic<> FB_INITED{u"Mahjong.NotifConst.Mediator.FB_INITED"};
inline constexpr Topic<> FB_APP_FRIENDS{u"Mahjong.NotifConst.Mediator.FB_APP_FRIENDS"};
inline constexpr Topic<> FB_POST_SUCCESS{u"Mahjong.NotifConst.Mediator.FB_POST_SUCCESS"};
inline constexpr Topic<> FB_POST_FAILED{u"Mahjong.NotifConst.Mediator.FB_POST_FAILED"};
}

/// The main tabs, as the tab requests name them.
namespace NAVSYSTEM {
// Within COMMAND the plain name NAVSYSTEM means COMMAND::NAVSYSTEM, so code there has to write
// NotifConst::NAVSYSTEM for these. MenuConst::MainMenu numbers such tabs; these texts are a second
// vocabulary and don't convert by themselves.
inline constexpr Name TOURNAMENTS{u"Mahjong.NotifConst.NavSystem.TOURNAMENTS"};
inline constexpr Name COMMUNITY{u"Mahjong.NotifConst.NavSystem.COMMUNITY"};
// The one Topic among these names: it is sent by itself, with a bool, while the others are values.
inline constexpr Topic<bool> INFO_TAB_SCROLL_CONTROL{u"Mahjong.NotifConst.NavSystem.INFO_TAB_SCROLL_CONTROL"};
inline constexpr Name HOME{u"Mahjong.NotifConst.NavSystem.HOME"};
inline constexpr Name ARCHIVE_SEARCH{u"Mahjong.NotifConst.NavSystem.ARCHIVE_SEARCH"};
inline constexpr Name ONLINEPLAYERS{u"Mahjong.NotifConst.NavSystem.ONLINE_PLAYERS"};
inline constexpr Name GAMES{u"Mahjong.NotifConst.NavSystem.GAMES"};
inline constexpr Name JOIN_TOURNAMENT_SIMPLE{u"Mahjong.NotifConst.NavSystem.JOIN_TOURNAMENT_SMIPLE"};
inline constexpr Name JOIN_TOURNAMENT_OFFICIAL{u"Mahjong.NotifConst.NavSystem.JOIN_TOURNAMENT_OFFICIAL"};
inline constexpr Name GAME_POPUP{u"Mahjong.NotifConst.NavSystem.GAME_POPUP"};
inline constexpr Name JACKPOT{u"Mahjong.NotifConst.NavSystem.JACKPOT"};
inline constexpr Name SELECTED_INDEX{u"Mahjong.NotifConst.NavSystem.SELECTED_INDEX"};
// Compare with the constant and not with a text typed by hand: this one ends in GUIULDS, and that
// of JOIN_TOURNAMENT_SIMPLE in JOIN_TOURNAMENT_SMIPLE.
inline constexpr Name GUILDS{u"Mahjong.NotifConst.NavSystem.GUIULDS"};
}

/// EXCEPTION and DISCONNECT reach the player, and so does every failed call that brings a complaint.
namespace ERRORS {
inline constexpr Topic<QelErrorMessage> ERROR{u"Mahjong.NotifConst.ERROR.Error"};
inline constexpr Topic<QString> TRACE{u"Mahjong.NotifConst.ERROR.Trace"};
// The same body type as ERROR, so the choice of the topic decides whether the player gets to see
// the message.
inline constexpr Topic<QelErrorMessage> EXCEPTION{u"Mahjong.NotifConst.ERROR.Exception"};
// Has a type of its own, ConnectionError, so a handler for ERROR or EXCEPTION can't be used for
// it.
inline constexpr Topic<ConnectionError> ERROR_ESTABLISHING_CONNECTION{
    u"Mahjong.NotifConst.ERROR.ErrorEstablishingConnection"};
inline constexpr Topic<QString> DISCONNECT{u"Mahjong.NotifConst.ERROR.Disconnect"};
inline constexpr Topic<> CLEAR_TRACE{u"Mahjong.NotifConst.ERROR.clearTrace"};
}

/// Texts, pages and tips of the application as a whole.
namespace SYSTEM {
// Two ways to open something, both with a string: the texts are AppOpenPageUrl and AppOpenUrl. The
// compiler doesn't notice when a page is sent as a URL.
inline constexpr Topic<QString> OPEN_PAGE{u"AppOpenPageUrl"};
inline constexpr Topic<QString> OPEN_URL{u"AppOpenUrl"};
inline constexpr Topic<> LANGUAGE_CHANGED{u"AppLanguageChangedSuccessfully"};
inline constexpr Topic<> LANGUAGE_CHANGED_FAILED{u"AppLanguageChangedFailed"};
// The wish for another language, as a number. LANGUAGE_CHANGED and LANGUAGE_CHANGED_FAILED above
// tell how such a change ended, and neither repeats the number.
inline constexpr Topic<int> CHANGE_LANG{u"AppCustomizationChangeLang"};
// Another text than ERRORS::TRACE, with the same body type. A listener to one misses what is sent
// to the other.
inline constexpr Topic<QString> TRACE{u"AppTrace"};
inline constexpr Topic<QString> SHOW_BUBBLE_TIP{u"Mahjong.NotifConst.SysNotif.SHOW_BUBBLE_TIP"};
// A tip within a game, with a BubbleGameTipLVO; SHOW_BUBBLE_TIP takes a plain string.
// BUBBLE_TIP_GAME_REMOVE_ALL has no body and so can't pick out one tip.
inline constexpr Topic<BubbleGameTipLVO> BUBBLE_TIP_GAME_SHOW{
    u"Mahjong.NotifConst.SysNotif.BUBBLE_TIP_GAME_SHOW"};
inline constexpr Topic<> BUBBLE_TIP_GAME_SET_START_POSITION{
    u"Mahjong.NotifConst.SysNotif.BUBBLE_TIP_GAME_SET_START_POSITION"};
inline constexpr Topic<> BUBBLE_TIP_GAME_REMOVE_ALL{
    u"Mahjong.NotifConst.SysNotif.BUBBLE_TIP_GAME_REMOVE_ALL"};
/// Whether the line to the server is gone and being tried.
inline constexpr Topic<bool> LINE_LOST{u"Mahjong.NotifConst.SysNotif.LINE_LOST"};
inline constexpr Topic<> USER_SAVED_NEW_LANG{u"Mahjong.NotifConst.SysNotif.USER_SAVED_NEW_LANG"};
// The text stands directly under Mahjong.NotifConst, without SysNotif, so a filter by that family
// leaves it out.
inline constexpr Topic<HelpTipRequest> SHOW_HELP_TIP{u"Mahjong.NotifConst.SHOW_HELP_TIP"};
}

/// Control of the one poll timer.
namespace GAM {
/// One of Enum::GAMtypes.
inline constexpr Topic<QString> START{u"Mahjong.NotifConst.GamControllerNotif.START"};
// As there is one timer, a STOP or PAUSE from one place holds for whoever relies on the polling.
inline constexpr Topic<> STOP{u"Mahjong.NotifConst.GamControllerNotif.STOP"};
inline constexpr Topic<> PAUSE{u"Mahjong.NotifConst.GamControllerNotif.PAUSE"};
// Doesn't name a type, in contrast to START. To poll for something else, send START with the new
// type.
inline constexpr Topic<> RESUME{u"Mahjong.NotifConst.GamControllerNotif.RESUME"};
// A notification of its own, whose text begins with that of RESUME. Who listens to RESUME doesn't
// hear it.
inline constexpr Topic<> RESUME_CHAT{u"Mahjong.NotifConst.GamControllerNotif.RESUME_CHAT"};
}

namespace TOURNAMENT = MODEL::TOURNAMENT;

}
