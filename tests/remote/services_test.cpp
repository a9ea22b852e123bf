/*
 * Calls the remote services one after another with sample arguments and checks the message that
 * each call puts on the wire: its destination, source, operation and body. A recording transport
 * takes the real one's place in the channel, decodes the request and leaves the message in a
 * variable of the test, where `expect` compares and clears it. `source` is shared with `expect`,
 * so it has to be set before the calls of a service. No answer ever comes back, so what the
 * services do with results is not tested here.
 */
#include "remote/amf/amfpacket.h"
#include "remote/messages/remotingmessage.h"
#include "remote/records/gameindexdto.h"
#include "remote/records/userprofiledto.h"
#include "remote/remotechannel.h"
#include "remote/remotetransport.h"
#include "remote/services/authenticationservice.h"
#include "remote/services/avatarservice.h"
#include "remote/services/chatservice.h"
#include "remote/services/communityservice.h"
#include "remote/services/echoservice.h"
#include "remote/services/friendlistservice.h"
#include "remote/services/friendservice.h"
#include "remote/services/gameitemservice.h"
#include "remote/services/gamelistservice.h"
#include "remote/services/gameservice.h"
#include "remote/services/guildservice.h"
#include "remote/services/ignorelistservice.h"
#include "remote/services/jackpotservice.h"
#include "remote/services/onlineuserservice.h"
#include "remote/services/tournamentlistservice.h"
#include "remote/services/tournamentservice.h"
#include "remote/services/userservice.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

/// Keeps the last request and answers nothing.
class Recorder : public RemoteTransport
{
public:
    // Keeps a reference to the caller's pointer, not a copy, because the channel owns the recorder
    // and the test could not ask it for the message later. The pointer must therefore live longer
    // than the recorder stays in the channel.
    explicit Recorder(std::shared_ptr<RemotingMessage>& last)
        : m_last(last)
    {
    }
    // Ignores how the request is to be delivered and drops the callback, so the caller gets
    // neither a result nor a failure. The message is stored before this returns, and the test
    // relies on that: it looks at it right after the call, without an event loop.
    void send(const QByteArray& request, const Delivery&, Done) override
    {
        // The packet's content is a list with the message as its first entry. `value(0)` gives an
        // invalid variant for an empty list, where an index would be out of range.
        m_last = recordOf<RemotingMessage>(AmfPacket::decode(request).content.toList().value(0));
    }

private:
    // Belongs to the test. Each request overwrites what the one before has left here.
    std::shared_ptr<RemotingMessage>& m_last;
};

// Brings an expected argument into the form in which it stands in a decoded body. Plain values
// such as numbers, strings, dates and byte arrays convert to QVariant on the way in and stay as
// they are.
QVariant sent(const QVariant& value)
{
    // A string list is expected as a list of variants: {"5", "6"} becomes two entries that hold
    // one string each.
    return value.typeId() == QMetaType::QStringList ? value.toList() : value;
}
// Records need an overload of their own, since a shared pointer doesn't turn into a QVariant by
// itself. With it, `expect` can put records and plain values through the same expansion.
QVariant sent(const RecordPtr& record)
{
    // The pointer is wrapped as RecordPtr, not as a pointer to the derived type, so the variant
    // has the same type whichever record it holds.
    return QVariant::fromValue(record);
}

}

// To cover a new call, add a SENDS line under the source of its service: first the C++ class and
// method, then the operation's name on the wire, then the arguments. The two names are given apart
// because they can differ, as with `playAgain` and "Replay".
TEST(Services, SendEveryCallAsTheServerKnowsIt)
{
    // Stands before the transport is set, because the recorder writes into it.
    std::shared_ptr<RemotingMessage> last;
    // The transport is static state of the channel, so the recorder would go on receiving requests
    // after this test if the last line didn't take it out.
    RemoteChannel::setTransport(std::make_unique<Recorder>(last));
    QString source;
    // Takes any number of arguments of mixed types. It captures `source` and `last` by reference,
    // so it sees the values of the moment at which it is called.
    const auto expect = [&](const QString& method, const auto&... arguments) {
        // The checks below fail at the same lines for whichever call is at fault. The trace adds
        // the source and operation that tell which one it was.
        SCOPED_TRACE((source + ' ' + method).toStdString());
        // Leaves only this lambda when nothing was sent. That avoids reading through a null
        // pointer, and the test goes on with the next call.
        ASSERT_TRUE(last);
        EXPECT_EQ(last->destination, "fluorine");
        EXPECT_EQ(last->source, source);
        EXPECT_EQ(last->operation, method);
        // Compares the whole body at once, so a missing, additional or misplaced argument counts
        // as a difference. Without arguments an empty list is expected.
        EXPECT_TRUE(wire::same(last->body, QVariantList{sent(arguments)...}));
        // Without this, a call that sends nothing would be compared with the message of the call
        // before it, instead of failing at the assertion above.
        last = nullptr;
    };
// The arguments go out as they are given, in their order.
#define SENDS(Service, operation, ...)                                                                       \
    Service(Responder()).operation(ARGUMENTS(__VA_ARGS__));                                                  \
    expect(__VA_ARGS__)
// Drops the operation's name, which `expect` needs but the method doesn't take. SENDS(EchoService,
// ping, "ClientVersion") thus calls `ping()` and expects an empty body, and SENDS(EchoService,
// EchoDate, "EchoDate", day) calls `EchoDate(day)`.
#define ARGUMENTS(method, ...) __VA_ARGS__

    // 86400000 ms are 24 * 60 * 60 * 1000, one day after the epoch. The second date differs, so
    // that a call with two dates shows whether they were swapped.
    const QDateTime day = QDateTime::fromMSecsSinceEpoch(86400000), nextDay = day.addDays(1);
    // Two different contents, so that icons passed in the wrong order are noticed.
    const QByteArray small = "small", large = "large";
    const QStringList ids{"5", "6"};
    const auto game = std::make_shared<GameIndexDTO>();
    game->RoomId = 5;
    // The records have different types, so `Update`, which takes both, can't pass with the two
    // exchanged.
    const RecordPtr table = game, person = std::make_shared<UserProfileDTO>();

    source = "Mahjong.GameServer.Web.FluorineService.Authentication";
    SENDS(AuthenticationService, login, "Login", "user", "secret", 43);
    SENDS(AuthenticationService, logout, "Logout", "key");

    source = "Mahjong.GameServer.Web.FluorineService.Echo";
    SENDS(EchoService, ping, "ClientVersion");
    SENDS(EchoService, EchoDate, "EchoDate", day);
    SENDS(EchoService, ServerTime, "ServerTime");

    source = "Mahjong.GameServer.Web.FluorineService.User";
    SENDS(UserService, getInfo, "GetInfo", "key");
    SENDS(UserService, getProfile, "GetProfile", "key");
    SENDS(UserService, getAccount, "GetAccount", "key");
    SENDS(UserService, getRating, "GetRating", "key");
    SENDS(UserService, getSettings, "GetSettings", "key");
    SENDS(UserService, getStatistics, "GetStatistics", "key");
    SENDS(UserService, update, "Update", "key", table, person);
    SENDS(UserService, updateProfile, "UpdateProfile", "key", person);
    SENDS(UserService, updateSettings, "UpdateSettings", "key", person);
    SENDS(UserService, updatePassword, "UpdatePassword", "key", "old", "new");
    SENDS(UserService, ForceUpdateEmail, "ForceUpdateEmail", "key", "a@b.c");
    SENDS(UserService, purchaseChips, "PurchaseChips", "key", 5);
    SENDS(UserService, creditRewardPointBonus, "CreditRewardPointBonus", "key", 5, 6);
    SENDS(UserService, accountStatement, "AccountStatement", "key", day, nextDay, 20);
    SENDS(UserService, getMyPromotion, "GetMyPromotion", "key");
    SENDS(UserService, getAdvertise, "GetAdvertise", "key", 5);
    SENDS(UserService, StatConnectionSpeed, "StatConnectionSpeed", "key", "Ping", 5, 6, 7, 8);
    SENDS(UserService, UpdateMood, "UpdateMood", "key", "fine");
    SENDS(UserService, UpdateSystemInfo, "UpdateSystemInfo", "key", "<xml/>");
    SENDS(UserService, GetUserMessages, "GetUserMessages", "key");
    SENDS(UserService, AcceptAgreement, "AcceptAgreement", "key", 5);

    source = "Mahjong.GameServer.Web.FluorineService.Friend";
    SENDS(FriendService, getProfile, "GetProfile", "key", "5");
    SENDS(FriendService, getRating, "GetRating", "key", 5);
    SENDS(FriendService, getInfo, "GetInfo", "key", 5, 10);

    source = "Mahjong.GameServer.Web.FluorineService.OnlineUser";
    SENDS(OnlineUserService, getAll, "GetAll", "key", -1);
    SENDS(OnlineUserService, find, "Find", "key", "li");
    SENDS(OnlineUserService, UpdateOnlineStatus, "UpdateOnlineStatus", "key", "F100#5#6#Table");
    SENDS(OnlineUserService, invite, "Invite", "key", 5, true, 6, "come");
    // Operations are compared with their case: the method says PS, the wire says Ps.
    SENDS(OnlineUserService, getPS, "GetPs", "key");
    SENDS(OnlineUserService, UserOfferChoice, "UserOfferChoice", "key", 5, 6, 7, "yes");

    source = "Mahjong.GameServer.Web.FluorineService.FriendList";
    SENDS(FriendListService, getAll, "GetAll", "key");
    SENDS(FriendListService, add, "AddFriend", "key", 5);
    // 3000000000 is more than 2147483647, the largest signed 32-bit number, so this id must not be
    // squeezed into an int on its way.
    SENDS(FriendListService, remove, "RemoveFriend", "key", 3000000000.0);

    source = "Mahjong.GameServer.Web.FluorineService.IgnoreList";
    SENDS(IgnoreListService, getAll, "GetAll", "key");
    SENDS(IgnoreListService, add, "AddIgnored", "key", 5);
    // A negative id has to go out with its sign.
    SENDS(IgnoreListService, remove, "RemoveIgnored", "key", -5);

    source = "Mahjong.GameServer.Web.FluorineService.Guild";
    SENDS(GuildService, GetGuildInfo, "GetGuildInfo", "key", 5);
    SENDS(GuildService, Invite, "Invite", "key", 5, 6);
    SENDS(GuildService, DropGuildMember, "DropGuildMember", "key", 5, 6);
    SENDS(GuildService, UpdateIcon, "UpdateIcon", "key", 5, small, large);
    SENDS(GuildService, ConfirmInvite, "ConfirmInvite", "key", 5, true);
    SENDS(GuildService, LeaveGuild, "LeaveGuild", "key", 5);
    SENDS(GuildService, GetInviteList, "GetInviteList", "key");
    // The two icon calls go out without the key that the other guild calls begin with.
    SENDS(GuildService, GetIcon16X16, "GetIcon16X16", 5);
    SENDS(GuildService, GetIcon100X100, "GetIcon100X100", 5);
    SENDS(GuildService, GetGuildList, "GetGuildList", "key", 5);
    SENDS(GuildService, GetUserGuildInfo, "GetUserGuildInfo", "key");
    SENDS(GuildService, Create, "Create", "key", "name", 5, small, large);
    SENDS(GuildService, SendJoinRequest, "SendJoinRequest", "key", 5);
    SENDS(GuildService, ConfirmJoinRequest, "ConfirmJoinRequest", "key", 5, 6, true);

    source = "Mahjong.GameServer.Web.FluorineService.Community";
    SENDS(CommunityService, rpcGetCommunityInfo, "GetCommunityInfo", "key", 5, 6, 10);
    // The list counts as one argument: the body has two entries, the key and a list of two
    // strings.
    SENDS(CommunityService, getFacebookFriends, "GetFacebookFriends", "key", ids);
    SENDS(CommunityService, getMatchmoveFriends, "GetMatchmoveFriends", "key", ids);
    SENDS(CommunityService, getTopReradeVuzeUsers, "GetTopReradeVuzeUsers", "key", 5);
    SENDS(CommunityService, GetCurrentMarathonScores, "GetCurrentMarathonScores", "key", 5);
    SENDS(CommunityService, GetMarathonScoreDetails, "GetMarathonScoreDetails", "key", 5, 6);

    source = "Mahjong.GameServer.Web.FluorineService.GameItem";
    SENDS(GameItemService, MyItems, "MyItems", "key");
    SENDS(GameItemService, GetAll, "GetAll", "key");
    SENDS(GameItemService, Buy, "Buy", "key", 5, 6);
    SENDS(GameItemService, ApplyItem, "ApplyItem", "key", 5, 6, 4);

    source = "Dedarez.EvudUdevov.Ora.ZidezadoRezezoz.Ivaduv";
    SENDS(AvatarService, getUserAvatars, "GetUserCharacters", 5);
    SENDS(AvatarService, getPropertiesOfElements, "GetPropertiesOfElements");

    source = "Mahjong.GameServer.Web.FluorineService.Game";
    // The numbers differ from each other and neighbouring flags are opposite, so exchanging two
    // numbers or two adjacent flags shows. Two flags of equal value could still change places
    // unnoticed. 9.5 would show a fraction that gets cut off.
    SENDS(GameService, create, "Create", "key", 5, "a", "b", true, false, true, 6, 7, false, true, 8, false,
          9.5, 10, true, false, 11, false, true);
    SENDS(GameService, getSettings, "GetSettings", "key", 5, 6);
    SENDS(GameService, getGameState, "GetGameState", "key", 5, 6, true, 2);
    SENDS(GameService, GetTotalPoints, "GetTotalPoints", "key", 5, 6);
    SENDS(GameService, join, "Join", "key", 5, 6);
    SENDS(GameService, watch, "Watch", "key", 5, 6);
    SENDS(GameService, ownerSeat, "OwnerSeat", "key", 5, 6, 7, "e");
    SENDS(GameService, ownerDrop, "OwnerDrop", "key", 5, 6, "w");
    SENDS(GameService, requestSeat, "RequestSeat", "key", 5, 6);
    SENDS(GameService, takeSeat, "TakeSeat", "key", 5, 6);
    SENDS(GameService, start, "Start", "key", 5, 6);
    SENDS(GameService, playAgain, "Replay", "key", 5, 6);
    SENDS(GameService, leave, "Leave", "key", 5, 6);
    SENDS(GameService, gam, "Gam", "key", 5, 6, 7, 8, 9);
    // The key is passed on with its leading minus, as it was given.
    SENDS(GameService, makeMove, "MakeMove", "-key", 5, 6, "put_tile", 1203, 7);
    SENDS(GameService, replaceFlowers, "ReplaceFlowers", "key", 5, 6, 2);
    SENDS(GameService, gameSnapshot, "GameSnapshot", "key", 5, 6);
    SENDS(GameService, dealSnapshot, "DealSnapshot", "key", 5, 6, 7);
    SENDS(GameService, joinUser, "JoinUser", "key", 5, 6, "robot");
    SENDS(GameService, requestAutoSeat, "RequestAutoSeat", "key");
    SENDS(GameService, changeAutoPassMode, "ChangeAutoPassMode", "key", 5, 6, 2);
    SENDS(GameService, GetHelpTips, "GetHelpTips", "key", 10);
    SENDS(GameService, ClosePausedGame, "ClosePausedGame", "key", 5, 6);

    source = "Mahjong.GameServer.Web.FluorineService.GameList";
    SENDS(GameListService, getGames, "GetGames", "key", 2, 31, 0, true);
    SENDS(GameListService, getMyGames, "GetMyGames", "key");
    SENDS(GameListService, GetWaitingGames, "GetWaitingGames", "key", 2, 31, 5);
    SENDS(GameListService, GetGameForStreaming, "GetGameForStreaming");
    SENDS(GameListService, GetGameForStreamingPreset, "GetGameForStreamingDebug");

    source = "Mahjong.GameServer.Web.FluorineService.Chat";
    SENDS(ChatService, join, "Join", "key", 5);
    SENDS(ChatService, postMessage, "PostMessage", "key", 5, "hello");
    SENDS(ChatService, postVoiceMessage, "PostVoiceMessage", "key", 5, "hello");
    SENDS(ChatService, postPrivateMessage, "PostPrivateMessage", "key", 5, "hello");
    // The polls in the chat tests use this operation, with the joined room and the id of the last
    // message after the key.
    SENDS(ChatService, cgm, "Cgm", "key", 5, 6);

    source = "Mahjong.GameServer.Web.FluorineService.Tournament";
    SENDS(TournamentService, Leave, "Leave", "key", 5, 6, 7);
    SENDS(TournamentService, TakeSeat, "TakeSeat", "key", 5, 6, 7);
    SENDS(TournamentService, GetGames, "GetGames", "key", 5, 6, 2);
    SENDS(TournamentService, GetSettings, "GetSettings", "key", 5, 6);
    SENDS(TournamentService, GetOfficialSettings, "GetOfficialSettings", "key", 5);
    SENDS(TournamentService, OfficialRegister, "OfficialRegister", "key", 5);
    SENDS(TournamentService, OfficialUnregister, "OfficialUnregister", "key", 5);

    source = "Mahjong.GameServer.Web.FluorineService.TournamentList";
    SENDS(TournamentListService, GetPlaying, "GetPlaying", "key", 5);
    SENDS(TournamentListService, GetOfficialTourRounds, "GetOfficialTourRounds", "key", 5);
    SENDS(TournamentListService, MyTournaments, "MyTournaments", "key");
    SENDS(TournamentListService, GetOfficialRegisteredPlayers, "GetOfficialRegisteredPlayers", "key", 5);

    source = "Mahjong.GameServer.Web.FluorineService.Jackpot";
    SENDS(JackpotService, getRecentWinners, "GetRecentWinners", "key");
    SENDS(JackpotService, getParticipants, "GetParticipants", "key", 5, 6);
    SENDS(JackpotService, getJackpotInfo, "GetJackpotInfo", "key");
    SENDS(JackpotService, getJackpotInfoFull, "GetJackpotInfoFull", "key", 5, 6);
    SENDS(JackpotService, getJackpotBasicInfo, "GetJackpotBasicInfo", "key", 5, 2);
    SENDS(JackpotService, getJackpotBasicInfoFull, "GetJackpotBasicInfoFull", "key", 5, 2);

    // Nobody tells the server which games are meant.
    source = "Mahjong.GameServer.Web.FluorineService.GameList";
    GameListService().GetGameForStreaming(true);
    expect("GetGameForStreaming");

    // Takes the recorder out before `last`, to which it refers, goes out of scope. Later tests
    // would otherwise send into a variable that no longer exists.
    RemoteChannel::setTransport(nullptr);
}
