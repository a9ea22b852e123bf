/*
 * Collects what a caller remembers about a request in one object that different kinds of calls can
 * read. Small structs hold one value each, a role lists the values that one kind of call needs,
 * and SendLVO inherits all the roles and adds a few fields that belong to none. The values are
 * virtual bases, so roles that name the same one share a single copy: a roomId written through
 * IJoinGame is the roomId that IGetGameState reads.
 */
#pragma once

#include <QDateTime>
#include <QString>

#include <memory>

namespace mj {

/// The values that a request can have, one class each, so that the roles below can share them.
namespace request {

// Makes a struct with a single field. Without a fourth argument the braces stay empty and zero the
// value, so userId starts at 0 and isMoney at false. With one, the field starts there, as
// needResponce does at true.
#define REQUEST_VALUE(Class, Type, name, ...)                                                                \
    struct Class {                                                                                           \
        Type name{__VA_ARGS__};                                                                              \
    };

// Being a virtual base, it exists once in a request however many roles bring it in. The const
// field rules out assigning one request to another, so a higher count takes a new object.
struct Attempt {
    // The default argument lets the roles do without constructors of their own.
    explicit Attempt(int attempt = 0)
        : requestAttempt(attempt)
    {
    }
    // Lets a request be deleted through a pointer to a role, and lets dynamic_cast get from one
    // role to another.
    virtual ~Attempt() = default;
    /// 0 for the first send, one more for each resend.
    const int requestAttempt;
};
REQUEST_VALUE(UserId, int, userId)
REQUEST_VALUE(GameId, int, gameId)
REQUEST_VALUE(RoomId, int, roomId)
REQUEST_VALUE(TourId, int, tourId)
REQUEST_VALUE(CategoryId, int, categoryId)
REQUEST_VALUE(WithSettings, bool, withSettings)
REQUEST_VALUE(IsMoney, bool, isMoney)
REQUEST_VALUE(IsMyGame, bool, isMyGame)
REQUEST_VALUE(Move, QString, move, "")
REQUEST_VALUE(Tile, int, tile)
REQUEST_VALUE(Turn, int, turn)
REQUEST_VALUE(DealNum, int, dealNum)
REQUEST_VALUE(PtsDescrOnly, bool, ptsDescrOnly)
REQUEST_VALUE(From, QDateTime, from)
REQUEST_VALUE(To, QDateTime, to)
REQUEST_VALUE(GameName, QString, gameName, "")
REQUEST_VALUE(UserName, QString, userName, "")
REQUEST_VALUE(GameTypeId, int, gameTypeId)
REQUEST_VALUE(GuildId, int, guildId)
REQUEST_VALUE(EntryFee, int, entryFee)
REQUEST_VALUE(GameItemId, int, gameItemId)
REQUEST_VALUE(PackId, int, packId)
REQUEST_VALUE(Mood, QString, mood, "")
REQUEST_VALUE(OnlineStatus, QString, onlineStatus, "")
REQUEST_VALUE(RType, int, rType)
REQUEST_VALUE(NeedResponce, bool, needResponce, true)

#undef REQUEST_VALUE

template <class... Values>
struct Role : virtual Attempt, virtual Values... {
};

}

struct IEmpty : request::Role<> {
};
struct IGetPlaying : request::Role<request::RoomId, request::GameId, request::CategoryId> {
};
struct IGetGameState
    : request::Role<request::RoomId, request::GameId, request::WithSettings, request::RType> {
};
// needResponce is the one value here that starts as true, so a caller has to clear it to ask for
// no response.
struct IMakeMove : request::Role<request::RoomId, request::GameId, request::Move, request::Tile,
                                 request::Turn, request::NeedResponce> {
};
struct IGetSettings : request::Role<request::RoomId, request::TourId> {
};
struct IGetOfficialSettings : request::Role<request::RoomId, request::TourId> {
};
// Has the same values as IGetGames and IGetGameSettings but stays a type of its own, so a
// signature can still say which call it serves.
struct IGetGAM : request::Role<request::RoomId, request::GameId> {
};
struct IGetGames : request::Role<request::RoomId, request::GameId> {
};
struct IGetGameDeal : request::Role<request::DealNum, request::GameId, request::PtsDescrOnly> {
};
struct ITakeSeat : request::Role<request::RoomId, request::TourId, request::GameId> {
};
struct IGetGameSettings : request::Role<request::RoomId, request::GameId> {
};
struct ISearch : request::Role<request::From, request::To, request::UserName, request::GameId,
                               request::GameName, request::GameTypeId> {
};
struct IGuild : request::Role<request::GuildId> {
};
// Within a SendLVO its guildId is also IGuild's and its userId also IUserId's: setting either for
// one role sets it for the other.
struct IGuildUser : request::Role<request::GuildId, request::UserId> {
};
struct IGetGuildList : request::Role<request::GameTypeId> {
};
struct IBuyItem : request::Role<request::GameItemId, request::PackId> {
};
struct IApplyGameItem : request::Role<request::RoomId, request::GameId, request::GameItemId> {
};
struct IJoinGame : request::Role<request::RoomId, request::TourId, request::GameId, request::EntryFee,
                                 request::IsMoney, request::IsMyGame> {
};
struct IUpdateMood : request::Role<request::Mood> {
};
struct IOnlineStatus : request::Role<request::OnlineStatus> {
};
struct IUserId : request::Role<request::UserId> {
};

/// What a caller keeps in mind about a request: it comes back with the answer and is never sent. Whoever
/// reads one does it through the role that fits the call. Never write one to a log: a login's holds the
/// password.
struct SendLVO : IEmpty,
                 IGetPlaying,
                 IGetGameState,
                 IMakeMove,
                 IGetSettings,
                 IGetOfficialSettings,
                 IGetGAM,
                 IGetGames,
                 IGetGameDeal,
                 ITakeSeat,
                 IGetGameSettings,
                 ISearch,
                 IGuild,
                 IGuildUser,
                 IGetGuildList,
                 IBuyItem,
                 IApplyGameItem,
                 IJoinGame,
                 IUpdateMood,
                 IOnlineStatus,
                 IUserId {
    // Attempt has to be initialised here, because the class of the complete object constructs a
    // virtual base and the roles' own default is then ignored. SendLVO(2) has requestAttempt 2
    // through whichever role it is read.
    explicit SendLVO(int requestAttempt = 0)
        : Attempt(requestAttempt)
    {
    }

    // From here on the fields lie outside the roles: code that is handed only a role does not see
    // them.
    QString userPass = "";
    QString type = "";
    bool playAgaing = false;
    // Starts at -1, so a level of 0 can be told from one that was never set.
    int practiveLevel = -1;
    int mode = 0;
    int languageId = 0;
    int partnerId = 0;
};
using SendLVOPtr = std::shared_ptr<SendLVO>;

}
