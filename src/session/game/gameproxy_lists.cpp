// The calls of the lobby: new tables, the lists of tables and users, and the help tips.

#include "base/log.h"
#include "models/derived.h"
#include "models/social/onlineusermodel.h"
#include "remote/services/gamelistservice.h"
#include "remote/services/gameservice.h"
#include "remote/services/onlineuserservice.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace GAME = NotifConst::MODEL::GAME;

// The partner's settings decide which game types the player gets to see. Tables of other types are
// dropped from the lobby's lists here in the client.
bool isPlayed(const OnlineGameModel& table)
{
    return PartnerSettings::getInstance().hasGameType(table.gameTypeId());
}
// Stricter than isPlayed: the table must also admit players. It serves getGames, while the waiting
// list and his own tables keep those that can't be joined.
bool isOpen(const OnlineGameModel& table)
{
    return isPlayed(table) && table.isJoin();
}
// A user has no single game type, so the type of his default rating decides whether he is listed.
bool plays(const OnlineUserModel& user)
{
    return PartnerSettings::getInstance().hasGameType(user.defRatingType());
}

// Keeps what was asked for next to the answer. announce puts it into m_answeredRequest, where a
// listener can see which scope, type and room the list belongs to.
SendLVOPtr choice(int scope, int gameTypeId, int roomId)
{
    const auto request = std::make_shared<SendLVO>();
    request->mode = scope;
    request->gameTypeId = gameTypeId;
    request->roomId = roomId;
    return request;
}

}

// Builds the success handler for a list call: the answer's records become models, and announce
// filters and publishes them. keep is a plain function pointer, so a filter can't carry state of
// its own.
template <class Model>
OnAnswer GameProxy::announces(const Topic<ModelList<Model>>& topic, bool (*keep)(const Model&))
{
    return [=, this](const SResult& answer) { announce(topic, modelsOf<Model>(answer), keep, answer.data); };
}

template <class Model>
void GameProxy::announce(const Topic<ModelList<Model>>& topic, ModelList<Model> models,
                         bool (*keep)(const Model&), const SendLVOPtr& request)
{
    models.removeIf([=](const auto& model) { return !keep(*model); });
    // Set just for the length of the notice. A listener that needs the request has to read it
    // while being notified; afterwards the pointer is null again.
    m_answeredRequest = request;
    notify(topic, models);
    m_answeredRequest = nullptr;
}

void GameProxy::create(const NewTable& table)
{
    createTable("create", "CREATE GAME", table,
                [](const QString& ids) { showTrace("CREATING GAME >>>  " + ids); });
}

void GameProxy::create2(const NewTable& table)
{
    // Differs from create in the names used for logging and in the trace, which goes out as a
    // notice here and through showTrace there.
    createTable("create2", "CREATE GAME2", table,
                [](const QString& ids) { notify(NotifConst::ERRORS::TRACE, "CREATING2 GAME >>>  " + ids); });
}

// Asks for a new table and, once its ids are known, joins it like any other. Creating alone
// doesn't sit the player down in the client; that is left to join with its own handling of
// failures.
void GameProxy::createTable(const QString& operation, const QString& title, const NewTable& table,
                            const std::function<void(const QString&)>& tell)
{
    Log::debug(Category, "{0}: name={1} description={2}", {title, table.name, table.description});
    const auto valid = [=, this](const SResult& answer) {
        const auto created = required(answer.record<GameIndexDTO>());
        // The server's ids are used, not those of the form: table.roomId is only where the table
        // was asked for. The trace is written after the join has been started.
        join(created->RoomId, created->GameId);
        tell(QString("Created Game Id: %1 RoomId: %2").arg(created->GameId).arg(created->RoomId));
    };
    // The values are passed by position, and many neighbours are flags or numbers that would
    // convert into each other without an error. Their order must match that of the service.
    GameService(heard(operation, {.valid = valid}))
        .create(key(), table.roomId, table.name, table.description, table.hostSeat, table.forFriends,
                table.spectators, table.timeLimit, table.roundsCount, table.isRated, table.flowers,
                table.minBelt, table.isMoney, table.entryFee, table.declarePoints, table.showWinHandOnly,
                table.showGameHelper, table.gameTypeId, table.waitForReconnect, table.enableAutoPass);
}

void GameProxy::getAll(int tabId)
{
    Log::debug(Category, "GameProxy.getAll() -- tabId={0}", {tabId});
    const auto request = std::make_shared<SendLVO>();
    // Both user lists are published under GET_ONLINE_USERS. A listener can tell them apart by the
    // request: this one has a categoryId, that of findOnlineUser a userName.
    request->categoryId = tabId;
    sending("getAll", [&] {
        OnlineUserService(heard("getAll", {.valid = announces(GAME::GET_ONLINE_USERS, plays)}), request)
            .getAll(key(), tabId);
    });
}

void GameProxy::findOnlineUser(const QString& pattern)
{
    const auto request = std::make_shared<SendLVO>();
    request->userName = pattern;
    sending("findOnlineUser", [&] {
        OnlineUserService(heard("findOnlineUser", {.valid = announces(GAME::GET_ONLINE_USERS, plays)}),
                          request)
            .find(key(), pattern);
    });
}

void GameProxy::getGames(int scope, int gameTypeId, int roomId, bool isAutoRefresh)
{
    Log::debug(Category, "SEND: getGames: {0}|{1}|{2} isAutoRefresh={3}",
               {scope, gameTypeId, roomId, isAutoRefresh});
    // isAutoRefresh goes to the log and the service but isn't kept in the request, so listeners of
    // the list can't tell a refresh from a first call.
    sending("getGames", [&] {
        GameListService(heard("getGames", {.valid = announces(GAME::GET_LIST_SUCCESS, isOpen)}),
                        choice(scope, gameTypeId, roomId))
            .getGames(key(), scope, gameTypeId, roomId, isAutoRefresh);
    });
}

void GameProxy::getMyGames()
{
    const auto valid = [this](const SResult& answer) {
        // seats learns from the whole answer, and the filter applies only to what is announced. A
        // seat at a table of a type that isn't shown is thus still known to askForSeat.
        announce(GAME::GET_MY_GAMES_SUCCESS, seats.learn(answer), isPlayed, answer.data);
    };
    sending("getMyGames", [&] {
        GameListService(
            heard("getMyGames",
                  {.site = at(".onGetMyGamesResultHandler", ".onGeMytGamesFaultHandler"), .valid = valid}),
            choice(Enum::GameMode::MyGames, 0, 0))
            .getMyGames(key());
    });
}

void GameProxy::GetWaitingGames(int scope, int gameTypeId, int roomId)
{
    // The list keeps tables that can't be joined directly, since it is filtered by isPlayed alone.
    Log::debug(Category, "SEND: GetWaitingGames: {0}|{1}|{2}", {scope, gameTypeId, roomId});
    sending("GetWaitingGames", [&] {
        GameListService(
            heard("GetWaitingGames", {.site = at(".onGetWaitingGamesResult", ".onGetWaitingGamesFault"),
                                      .valid = announces(GAME::GET_WAITING_LIST_SUCCESS, isPlayed)}),
            choice(scope, gameTypeId, roomId))
            .GetWaitingGames(key(), scope, gameTypeId, roomId);
    });
}

void GameProxy::joinUser(int roomId, int gameId, const QString& userName)
{
    // The name makes the wish one per user, so different users can be seated at the same time. On
    // success nothing is announced from here.
    const Wish wish = m_wishes.make("joinUser " + userName, visit());
    if (!wish) return;
    sending("JoinUser", [&] {
        GameService(heard("joinUser",
                          {.visit = visit(), .wish = wish, .complaint = "Failed.Seats", .doubt = Unreached}))
            .joinUser(key(), roomId, gameId, userName);
    });
}

void GameProxy::requestAutoSeat()
{
    // Only the key is sent: neither room nor table is named, and no notice follows the answer
    // here.
    sending("requestAutoSeat", [&] {
        GameService(
            heard("requestAutoSeat", {.site = at(".onRequestAutoSeatResult", ".onRequestAutoSeatFault")}))
            .requestAutoSeat(key());
    });
}

void GameProxy::GetInviteUsersList(int gameTypeId, bool friendsOnly, int minBelt, const QString& namePattern)
{
    const auto valid = [](const SResult& answer) {
        // The answer is passed on as a plain list. No models are built and no game types filtered,
        // so listeners have to read the raw entries.
        notify(GAME::GET_INVITE_USERS_SUCCESS, answer.result().toList());
    };
    CallSite site = CallSite::of(NAME, "GetInviteUsersList");
    site.beforeMessage = " -- ";
    OnlineUserService(heard("GetInviteUsersList", {.site = site, .valid = valid}))
        .invite(key(), gameTypeId, friendsOnly, minBelt, namePattern);
}

void GameProxy::getHelpTips(int languageId)
{
    // The tips are stored in helpTips instead of being announced. An answer that fails leaves the
    // earlier ones in place.
    const auto valid = [this](const SResult& answer) { helpTips.setTips(answer.records<HelpTipInfoDTO>()); };
    GameService(
        heard("getHelpTips", {.site = at(".onGetHelpTipsResult", ".onGetHelpTipsFault"), .valid = valid}))
        .GetHelpTips(key(), languageId);
}

}
