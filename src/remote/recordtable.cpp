/*
 * Fills the registry with the record classes that the program knows. A single method does it in
 * three blocks: the gateway's messages under explicit names, then the records without a name, then
 * the list and pointer types in which records hold other records. A new record needs an include
 * and an add line; if a field holds it in a list or by shared pointer, that exact type belongs in
 * the last block as well. RemoteChannel relies on the message classes to wrap its calls and to
 * tell answers from errors.
 */
#include "remote/recordregistry.h"

// One include and one line below for each record, in alphabetical order.
#include "remote/errorresultdto.h"
#include "remote/messages/acknowledgemessage.h"
#include "remote/messages/errormessage.h"
#include "remote/messages/remotingmessage.h"
#include "remote/records/accounttransactiondto.h"
#include "remote/records/advertisedto.h"
#include "remote/records/awarddto.h"
#include "remote/records/chatmessagedto.h"
#include "remote/records/chatmessagesdto.h"
#include "remote/records/communityinfostoredto.h"
#include "remote/records/dealsnapshotdto.h"
#include "remote/records/fbfrienddto.h"
#include "remote/records/flashuidto.h"
#include "remote/records/frienddto.h"
#include "remote/records/gameindexdto.h"
#include "remote/records/gameitemdto.h"
#include "remote/records/gameitempackdto.h"
#include "remote/records/gameitemuserdto.h"
#include "remote/records/gamemessagedto.h"
#include "remote/records/gamemessagesdto.h"
#include "remote/records/gamesnapshotdto.h"
#include "remote/records/gamestatedto.h"
#include "remote/records/gameuserinfodto.h"
#include "remote/records/gameuserpointsdto.h"
#include "remote/records/guilddto.h"
#include "remote/records/guildinfodto.h"
#include "remote/records/guildmemberdto.h"
#include "remote/records/helptipinfodto.h"
#include "remote/records/ignoreddto.h"
#include "remote/records/jackpotinfodto.h"
#include "remote/records/jackpotinfostoredto.h"
#include "remote/records/loginmodeldto.h"
#include "remote/records/newsdto.h"
#include "remote/records/onlinegamedto.h"
#include "remote/records/onlineuserdto.h"
#include "remote/records/participantdto.h"
#include "remote/records/playerservicedto.h"
#include "remote/records/pointsdescriptiondto.h"
#include "remote/records/privatechatmessagedto.h"
#include "remote/records/recentwinnerdto.h"
#include "remote/records/registeredplayerdto.h"
#include "remote/records/rewardpointsbonusdto.h"
#include "remote/records/rewardpointsdto.h"
#include "remote/records/tgamesinfostoredto.h"
#include "remote/records/tiledescrdto.h"
#include "remote/records/tophundredplayerdto.h"
#include "remote/records/topwinnerdto.h"
#include "remote/records/tournamentdto.h"
#include "remote/records/tournamentgamedto.h"
#include "remote/records/tournamentseatsdto.h"
#include "remote/records/tournamenttakeseatinfodto.h"
#include "remote/records/tournamentwinnerdto.h"
#include "remote/records/typeratingdto.h"
#include "remote/records/useraccountdto.h"
#include "remote/records/userinfostoredto.h"
#include "remote/records/usermessagedto.h"
#include "remote/records/userprofiledto.h"
#include "remote/records/userpromotioninfodto.h"
#include "remote/records/userratingdto.h"
#include "remote/records/userseatdto.h"
#include "remote/records/usersettingsdto.h"
#include "remote/records/userstatisticsdto.h"
#include "remote/serverresponsedto.h"

namespace mj {

// The template calls name each class in full, which is why all the headers are included above.
// Leaving out a line still compiles, so a missing record shows only when the program runs.
void RecordRegistry::addRecords()
{
    // The gateway's own messages go by their full names.
    add<AcknowledgeMessage>("flex.messaging.messages.AcknowledgeMessage");
    // RemoteChannel::read looks for this class and turns it into a Failure with the fault code and
    // text.
    add<ErrorMessage>("flex.messaging.messages.ErrorMessage");
    // RemoteChannel::send wraps every call in one of these.
    add<RemotingMessage>("flex.messaging.messages.RemotingMessage");

    // No name is passed from here on, so it has to come from the class itself: renaming a class
    // may change what the registry knows it by.
    add<AccountTransactionDTO>();
    add<AdvertiseDTO>();
    add<AwardDTO>();
    add<ChatMessageDTO>();
    add<ChatMessagesDTO>();
    add<CommunityInfoStoreDTO>();
    add<DealSnapshotDTO>();
    // Its header lies in remote/, not in remote/records/, as does that of ServerResponseDTO.
    add<ErrorResultDTO>();
    add<FbFriendDTO>();
    add<FlashUIDTO>();
    add<FriendDTO>();
    add<GameIndexDTO>();
    add<GameItemDTO>();
    add<GameItemPackDTO>();
    add<GameItemUserDTO>();
    add<GameMessageDTO>();
    add<GameMessagesDTO>();
    add<GameSnapshotDTO>();
    add<GameStateDTO>();
    add<GameUserInfoDTO>();
    add<GameUserPointsDTO>();
    add<GuildDTO>();
    add<GuildInfoDTO>();
    add<GuildMemberDTO>();
    add<HelpTipInfoDTO>();
    add<IgnoredDTO>();
    add<JackpotInfoDTO>();
    add<JackpotInfoStoreDTO>();
    add<LoginModelDTO>();
    add<NewsDTO>();
    add<OnlineGameDTO>();
    add<OnlineUserDTO>();
    add<ParticipantDTO>();
    add<PlayerServiceDTO>();
    add<PointsDescriptionDTO>();
    add<PrivateChatMessageDTO>();
    add<RecentWinnerDTO>();
    add<RegisteredPlayerDTO>();
    add<RewardPointsBonusDTO>();
    add<RewardPointsDTO>();
    add<ServerResponseDTO>();
    add<TGamesInfoStoreDTO>();
    add<TileDescrDTO>();
    add<TopHundredPlayerDTO>();
    add<TopWinnerDTO>();
    add<TournamentDTO>();
    add<TournamentGameDTO>();
    add<TournamentSeatsDTO>();
    add<TournamentTakeSeatInfoDTO>();
    add<TournamentWinnerDTO>();
    add<TypeRatingDTO>();
    add<UserAccountDTO>();
    add<UserInfoStoreDTO>();
    add<UserMessageDTO>();
    add<UserProfileDTO>();
    add<UserPromotionInfoDTO>();
    add<UserRatingDTO>();
    add<UserSeatDTO>();
    add<UserSettingsDTO>();
    add<UserStatisticsDTO>();

    // What records hold in their fields. Each line is slow to compile, so only those in use stand here.
    addType<RecordList<AwardDTO>>();
    addType<RecordList<ChatMessageDTO>>();
    addType<RecordList<GameItemPackDTO>>();
    addType<RecordList<GameMessageDTO>>();
    addType<RecordList<GameUserInfoDTO>>();
    addType<RecordList<GameUserPointsDTO>>();
    addType<RecordList<GuildMemberDTO>>();
    // JackpotInfoStoreDTO needs three of these lines: this one, ParticipantDTO and
    // RecentWinnerDTO. Registering the store with add doesn't name the types of its fields.
    addType<RecordList<JackpotInfoDTO>>();
    addType<RecordList<ParticipantDTO>>();
    addType<RecordList<PointsDescriptionDTO>>();
    addType<RecordList<PrivateChatMessageDTO>>();
    addType<RecordList<RecentWinnerDTO>>();
    addType<RecordList<TileDescrDTO>>();
    addType<RecordList<TopHundredPlayerDTO>>();
    addType<RecordList<TopWinnerDTO>>();
    // For Games in TGamesInfoStoreDTO.
    addType<RecordList<TournamentGameDTO>>();
    // For Winners in TournamentDTO.
    addType<RecordList<TournamentWinnerDTO>>();
    // For Ratings in UserRatingDTO, the list that getRating searches.
    addType<RecordList<TypeRatingDTO>>();
    addType<RecordList<UserSeatDTO>>();
    // From here on come single records held by shared pointer. To C++ this is another type than a
    // list of the same record, so a record held in both ways would need two lines.
    addType<std::shared_ptr<ErrorResultDTO>>();
    addType<std::shared_ptr<FlashUIDTO>>();
    // One line serves each record with a Guild field, such as OnlineUserDTO, ParticipantDTO and
    // UserProfileDTO, as the type is the same.
    addType<std::shared_ptr<GuildDTO>>();
    addType<std::shared_ptr<NewsDTO>>();
    addType<std::shared_ptr<OnlineGameDTO>>();
    // UserAccountDTO holds this one, RewardPointsDTO and TournamentSeatsDTO.
    addType<std::shared_ptr<RewardPointsBonusDTO>>();
    addType<std::shared_ptr<RewardPointsDTO>>();
    // Covers both Tournament and Official in TournamentTakeSeatInfoDTO.
    addType<std::shared_ptr<TournamentDTO>>();
    addType<std::shared_ptr<TournamentSeatsDTO>>();
    // UserInfoStoreDTO holds this and the four others whose names begin with User.
    addType<std::shared_ptr<UserAccountDTO>>();
    addType<std::shared_ptr<UserProfileDTO>>();
    addType<std::shared_ptr<UserRatingDTO>>();
    addType<std::shared_ptr<UserSettingsDTO>>();
    addType<std::shared_ptr<UserStatisticsDTO>>();
}

}
