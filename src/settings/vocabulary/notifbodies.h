/*
 * Declares the types of notification bodies without their definitions, so that the list of topics
 * can name them without pulling in the models. Whoever creates a body or reads its fields includes
 * the header that defines it.
 */
#pragma once

#include <QtContainerFwd>

#include <memory>
#include <optional>

// These two stand outside mj because within it they would declare new types of that namespace, not
// Qt's.
class QObject;
class QVariant;

/// The types that travel on the bus. Only declared here, as the rooms that define them come later; those that
/// are neither a model nor a record lie in models/requests.
namespace mj {

class AccountTransactionModel;
class AdvertiseModel;
class ChatMessageModel;
class DealSnapshotModel;
class FbFriendDTO;
class FriendModel;
class GameItemModel;
class GameItemUserDTO;
class GameMessageModel;
class GameSnapshotModel;
class GameStateModel;
class GuildInfoModel;
class GuildMemberDTO;
class IgnoredModel;
class JackpotInfoModel;
class JackpotInfoStoreModel;
class OffersModel;
class OnlineGameModel;
class OnlineUserModel;
class PlayerServiceModel;
class PrivateChatMessageModel;
class QelErrorMessage;
class RegisteredPlayerModel;
class SendInvitationLVO;
class TGamesInfoStoreDTO;
class TourScoreResultsModel;
class TournamentModel;
class UserInfoStoreModel;
class UserMessageDTO;
class UserPromotionInfoModel;
// Keep class or struct as in the definition: compilers warn when the two differ, and MSVC makes
// the word part of a symbol's name.
struct AddTabRequest;
struct AvatarUploaded;
struct BubbleGameTipLVO;
struct CashierRequest;
struct ChangeTabRequest;
struct ChatJoined;
struct CommunityAnswer;
struct ConnectionError;
struct EndGamePopupRequest;
struct FailedCall;
struct GameHandover;
struct GameInProgressRequest;
struct GameTab;
struct GuildListAnswer;
struct GuildPicture;
struct HelpTipRequest;
struct InfoTabLVO;
struct JoinChatRequest;
struct JoinRefusal;
struct MoveAnswer;
struct NamedPopupRequest;
struct NotEnoughVO;
struct OldUserData;
struct PingValues;
struct PlayGameVO;
struct PopupRequest;
struct SendLVO;
struct SocialShareRequest;
struct TourRegistration;
struct UploadTraceRequest;
struct User;
struct UserDataDifference;
struct ViewHandRequest;
struct VoiceChatTip;

template <class T>
class ListOf;
template <class T>
using ModelList = ListOf<std::shared_ptr<T>>;
// The same type as ModelList for the same T. The two names tell the reader what lies in the list;
// the compiler doesn't tell them apart.
template <class T>
using RecordList = ListOf<std::shared_ptr<T>>;
using SendLVOPtr = std::shared_ptr<SendLVO>;

}
