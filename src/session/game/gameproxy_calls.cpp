// The calls about the table that the client is at.

#include "base/log.h"
#include "models/derived.h"
#include "models/game/dealsnapshotmodel.h"
#include "models/game/gamesnapshotmodel.h"
#include "models/requests/answers.h"
#include "models/requests/qelerrormessage.h"
#include "remote/services/gameservice.h"
#include "session/game/gameproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

namespace {

namespace GAME = NotifConst::MODEL::GAME;
namespace ERRORS = NotifConst::ERRORS;

/// The refusal of a start that the player need not hear of.
constexpr int SilentRefusal = 999;

SendLVOPtr requestFor(int roomId, int gameId, int requestAttempt = 0)
{
    const auto request = std::make_shared<SendLVO>(requestAttempt);
    request->roomId = roomId;
    request->gameId = gameId;
    return request;
}

/// A model over the answer's record.
template <class Model, class Dto>
std::shared_ptr<Model> modelOf(const SResult& answer)
{
    return std::make_shared<Model>(required(answer.record<Dto>()));
}
constexpr auto tableOf = modelOf<OnlineGameModel, OnlineGameDTO>;

/// Without the state of his table he would sit there for ever: it is left as after a refused poll.
void giveUpTable(const CallFailure& failure)
{
    Notifier::notify(GAME::GAM_FAILED, failure.request);
    failure.report();
    const QString reason = "Error." + QString::number(uint(failure.id));
    if (failure.kind == CallFailure::Refused && Res::getValue(reason) != Res::UNDEF) return;
    Notifier::notify(ERRORS::EXCEPTION,
                     QelErrorMessage(failure.location, QelErrorMessage::ErrorTypes::NO_SNAPSHOT,
                                     failure.message, {}, failure.call));
}

}

void GameProxy::join(int roomId, int gameId)
{
    if (isJoining) return;
    const auto valid = [this](const SResult& answer) {
        isJoining = false;
        clearJoinedGameData();
        const auto table = answer.record<OnlineGameDTO>();
        if (!table) {
            Log::error(Category, "onJoinResultHandler(): result is null");
            return reportError(NAME.str() + ".onJoinResultHandler", "result is null", {NAME, "join"});
        }
        beginVisit(std::make_shared<OnlineGameModel>(table));
        m_messageID = 0;
        notify(GAME::JOIN_GAME_SUCCESS);
        notify(ERRORS::TRACE,
               QString("Join game successful >> Joined GameId: %1RoomId: %2  _joinedGameTypeId=%3")
                   .arg(table->GameId)
                   .arg(table->RoomId)
                   .arg(table->GameTypeId));
    };
    const auto failed = [this](const CallFailure& failure) {
        isJoining = false;
        failure.report();
        if (failure.kind != CallFailure::Refused) return;
        notify(GAME::JOIN_GAME_FAILED,
               {.data = failure.request, .error = {uint(failure.id), failure.message}});
    };
    GameService(heard("join", valid, failed), requestFor(roomId, gameId)).join(key(), roomId, gameId);
    isJoining = true;
}

void GameProxy::watch(int roomId, int gameId)
{
    if (isJoining) return;
    const auto valid = [this](const SResult& answer) {
        isJoining = false;
        beginVisit(tableOf(answer));
        notify(GAME::WATCH_GAME_SUCCESS);
    };
    const auto failed = [this](const CallFailure& failure) {
        isJoining = false;
        failure.report();
    };
    GameService(heard("watch", valid, failed)).watch(key(), roomId, gameId);
    isJoining = true;
}

void GameProxy::getGameState(int roomId, int gameId, bool withSettings, int rType, int requestAttempt)
{
    const int visit = m_visit;
    const auto valid = [=, this](const SResult& answer) {
        // The waiting room could not tell it from the answer to its own question.
        if (visit != m_visit) return;
        const auto state = modelOf<GameStateModel, GameStateDTO>(answer);
        if (_joinedGame && !isOutdated(*answer.data, visit)) {
            if (state->settings() && users.isEmpty()) {
                users = state->gameUsers();
                showTrace("getGameState: users=" + state->playersNamesWIGS());
            }
            m_currentGameState = state->stateId();
        }
        notify(GAME::GET_GAME_STATE_SUCCESS, state);
    };
    const auto failed = [=, this](const CallFailure& failure) {
        if (visit != m_visit) return failure.report();
        if (failure.mayResend()) return getGameState(roomId, gameId, withSettings, rType, requestAttempt + 1);
        _joinedGame && !isOutdated(*failure.request, visit) ? giveUpTable(failure) : failure.report();
    };
    const auto request = requestFor(roomId, gameId, requestAttempt);
    request->withSettings = withSettings;
    request->rType = rType;
    GameService(heard("getGameState", valid, failed), request)
        .getGameState(key(), roomId, gameId, withSettings, rType);
}

/// The owner gives a seat to somebody or clears it: both are answered alike.
CallOutcome GameProxy::ownerMoved(const QString& operation)
{
    return {CallSite::in({NAME, operation}, "onOwnerSeatResultHandler", "OwnerSeatFaultHandler"),
            sends(GAME::OWNER_DROP_SUCCESS), &CallFailure::report,
            [](const SResult&) { Notifier::notify(ERRORS::TRACE, "ret: onOwnerSeatResultHandler"); }};
}

void GameProxy::ownerSeat(int roomId, int gameId, int userId, const QString& side)
{
    notify(ERRORS::TRACE, QString("send: OwnerSeat: roomId=%1 gameId=%2 userId=%3 side=%4")
                              .arg(roomId)
                              .arg(gameId)
                              .arg(userId)
                              .arg(side));
    GameService(heardBy(this, ownerMoved("ownerSeat"))).ownerSeat(key(), roomId, gameId, userId, side);
}

void GameProxy::ownerDrop(int roomId, int gameId, const QString& side)
{
    notify(ERRORS::TRACE,
           QString("send: OwnerDrop: roomId=%1 gameId=%2 side=%3").arg(roomId).arg(gameId).arg(side));
    GameService(heardBy(this, ownerMoved("ownerDrop"))).ownerDrop(key(), roomId, gameId, side);
}

void GameProxy::getSettings(int roomId, int gameId)
{
    const auto valid = [](const SResult& answer) { notify(GAME::RET_GET_GAME_SETTINGS, tableOf(answer)); };
    const auto failed = [](const CallFailure& failure) {
        notify(GAME::GET_GAME_SETTINGS_FAILED, failure.request);
        failure.report();
    };
    GameService(heard("getSettings", valid, failed), requestFor(roomId, gameId))
        .getSettings(key(), roomId, gameId);
}

void GameProxy::requestSeat(int roomId, int gameId)
{
    const auto failed = [](const CallFailure& failure) {
        if (failure.kind != CallFailure::Fault) notify(GAME::REQUEST_SEAT_FAILED);
        failure.report();
    };
    sending("requestSeat", [&] {
        GameService(heard("requestSeat", sends(GAME::REQUEST_SEAT_SUCCESS), failed))
            .requestSeat(key(), roomId, gameId);
    });
}

void GameProxy::takeSeat(int roomId, int gameId)
{
    const auto valid = [](const SResult& answer) {
        notify(GAME::SEAT_HAS_BEEN_TAKEN_SUCCESS, answer.result().toString());
    };
    sending("takeSeat", [&] { GameService(heard("takeSeat", valid)).takeSeat(key(), roomId, gameId); });
}

void GameProxy::start(int roomId, int gameId)
{
    const auto failed = [](const CallFailure& failure) {
        if (failure.kind != CallFailure::Fault) notify(GAME::START_GAME_FAILED);
        if (failure.kind != CallFailure::Refused || failure.id != SilentRefusal) failure.report();
    };
    sending("start", [&] {
        GameService(heard("start", sends(GAME::START_GAME_SUCCESS), failed)).start(key(), roomId, gameId);
    });
}

void GameProxy::playAgain(int roomId, int gameId)
{
    if (isJoining) return;
    const auto valid = [this](const SResult& answer) {
        isJoining = false;
        const auto table = required(answer.record<GameIndexDTO>());
        notify(GAME::PLAY_AGAIN_SUCCESS);
        join(table->RoomId, table->GameId);
    };
    const auto failed = [this](const CallFailure& failure) {
        isJoining = false;
        failure.report();
        if (failure.kind != CallFailure::Fault) notify(GAME::PLAY_AGAIN_FAILED);
    };
    sending("playAgain", [&] {
        GameService(heard("playAgain", valid, failed)).playAgain(key(), roomId, gameId);
        isJoining = true;
    });
}

void GameProxy::leave(int roomId, int gameId)
{
    // An answer that comes when he sits at the next table must not end that one.
    const auto left = [this, visit = m_visit] {
        if (visit == m_visit) notify(GAME::LEAVE_GAME_SUCCESS);
    };
    const auto failed = [left](const CallFailure& failure) {
        if (failure.kind != CallFailure::Fault)
            notify(ERRORS::TRACE, QString("%1 leaving game: %2 : %3")
                                      .arg(failure.kind == CallFailure::Refused ? "EXCEPTION" : "ERROR")
                                      .arg(uint(failure.id))
                                      .arg(failure.message));
        left();
        if (failure.kind == CallFailure::Fault) failure.report();
    };
    sending("leave", [&] {
        GameService(heard(
                        "leave", [left](const SResult&) { left(); }, failed))
            .leave(key(), roomId, gameId);
    });
}

void GameProxy::GetTotalPoints(int roomId, int gameId)
{
    Log::info(Category, "GetTotalPoints(): roomID={0}, gameID={1}", {roomId, gameId});
    const auto valid = [this, visit = m_visit](const SResult& answer) {
        if (visit != m_visit) return;
        m_points = recordsIn<GameUserPointsDTO>(answer);
        Log::info(Category, "GetTotalPoints(): players={0}", {m_points.size()});
        notify(GAME::GET_TOTAL_POINTS_SUCCESS);
    };
    sending("GetTotalPoints", [&] {
        GameService(heard("GetTotalPoints", valid, &CallFailure::report,
                          at(".onetTotalPointsResultHandler", ".onetTotalPointsFaultHandler")))
            .GetTotalPoints(key(), roomId, gameId);
    });
}

void GameProxy::makeMove(int roomId, int gameId, const QString& move, int tile, int turn, int requestAttempt)
{
    sending("makeMove", [&] { sendMove(false, roomId, gameId, move, tile, turn, requestAttempt); });
}

void GameProxy::makeMove_clone(int roomId, int gameId, const QString& move, int tile, int turn,
                               int requestAttempt)
{
    sending("makeMove_clone", [&] { sendMove(true, roomId, gameId, move, tile, turn, requestAttempt); });
}

void GameProxy::sendMove(bool isClone, int roomId, int gameId, const QString& move, int tile, int turn,
                         int requestAttempt)
{
    Log::info(Category, "makeMove(): clone={0}, move={1}, tile={2}, turn={3}", {isClone, move, tile, turn});
    const auto valid = [](const SResult& answer) {
        notify(GAME::MAKE_MOVE_SUCCESS, {.requested = answer.data});
    };
    const auto failed = [=, this](const CallFailure& failure) {
        MoveAnswer body{.requested = failure.request};
        if (failure.kind == CallFailure::Refused) {
            body.error = std::make_shared<ErrorResultDTO>();
            body.error->Id = uint(failure.id);
            body.error->Message = failure.message;
        } else {
            Log::warn(Category, "makeMove(): attempt={0}, move={1}, tile={2}, turn={3}: {4}",
                      {requestAttempt, move, tile, turn, failure.message});
            if (failure.mayResend()) {
                const auto resend = isClone ? &GameProxy::makeMove_clone : &GameProxy::makeMove;
                return (this->*resend)(roomId, gameId, move, tile, turn, requestAttempt + 1);
            }
            failure.report();
        }
        notify(GAME::MAKE_MOVE_FAILED, body);
    };
    const auto request = requestFor(roomId, gameId, requestAttempt);
    request->move = move;
    request->tile = tile;
    request->turn = turn;
    const char* const suffix = isClone ? "_Clone" : "";
    CallSite site = CallSite::of(NAME, "makeMove");
    for (QString* place : {&site.refused, &site.caught, &site.fault})
        *place += suffix;
    GameService(heard("makeMove", valid, failed, site), request)
        .makeMove(isClone ? '-' + key() : key(), roomId, gameId, move, tile, turn);
}

void GameProxy::replaceFlowers(int roomId, int gameId, int count)
{
    notify(ERRORS::TRACE, QString("replaceFlowers count=%1").arg(count));
    const auto valid = [](const SResult&) { notify(ERRORS::TRACE, "replaceFlowers successful"); };
    GameService(heard("replaceFlowers", valid, &CallFailure::report,
                      at(".onReplaceFlowersResultHandler", ".onReplaceFlowersHandler")))
        .replaceFlowers(key(), roomId, gameId, count);
}

void GameProxy::dealSnapshot(int roomId, int gameId, int dealNumber, int requestAttempt)
{
    m_dealAskedFor = dealNumber;
    const auto isWanted = [=, this, visit = m_visit] {
        return visit == m_visit && m_dealAskedFor == dealNumber;
    };
    const auto valid = [=](const SResult& answer) {
        if (isWanted())
            notify(GAME::DEAL_SNAPSHOT_SUCCESS, modelOf<DealSnapshotModel, DealSnapshotDTO>(answer));
    };
    const auto failed = [=, this](const CallFailure& failure) {
        if (failure.mayResend() && isWanted())
            return dealSnapshot(roomId, gameId, dealNumber, requestAttempt + 1);
        failure.report();
    };
    sending("dealSnapshot", [&] {
        GameService(heard("dealSnapshot", valid, failed), requestFor(roomId, gameId, requestAttempt))
            .dealSnapshot(key(), roomId, gameId, dealNumber);
    });
}

void GameProxy::gameSnapshot(int roomId, int gameId, int requestAttempt)
{
    const int visit = m_visit;
    const auto valid = [=, this](const SResult& answer) {
        if (isOutdated(*answer.data, visit)) return;
        const auto snapshot = modelOf<GameSnapshotModel, GameSnapshotDTO>(answer);
        m_messageID = snapshot->lastPeek();
        notify(GAME::GAME_SNAPSHOT_SUCCESS, snapshot);
    };
    const auto failed = [=, this](const CallFailure& failure) {
        if (isOutdated(*failure.request, visit)) return failure.report();
        if (failure.mayResend()) return gameSnapshot(roomId, gameId, requestAttempt + 1);
        giveUpTable(failure);
    };
    sending("gameSnapshot", [&] {
        GameService(heard("gameSnapshot", valid, failed), requestFor(roomId, gameId, requestAttempt))
            .gameSnapshot(key(), roomId, gameId);
    });
}

void GameProxy::changeAutoPassMode(int roomId, int gameId, int mode)
{
    const auto valid = [](const SResult& answer) {
        notify(GAME::AUTO_PASS_CHANGED_SUCCESS, answer.data->mode);
    };
    const auto request = requestFor(roomId, gameId);
    request->mode = mode;
    sending("changeAutoPassMode", [&] {
        GameService(heard("changeAutoPassMode", valid, sendsFirst(GAME::AUTO_PASS_CHANGED_FAILED),
                          at(".changeAutoPassModeResult", ".changeAutoPassModeFault")),
                    request)
            .changeAutoPassMode(key(), roomId, gameId, mode);
    });
}

void GameProxy::closePausedGame(int roomId, int gameId)
{
    GameService(heard("closePausedGame", {}, &CallFailure::report,
                      at(".closePausedGame_Result", ".closePausedGame_Fault")),
                requestFor(roomId, gameId))
        .ClosePausedGame(key(), roomId, gameId);
}

}
