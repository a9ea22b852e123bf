// The calls about the table that the client is at.

#include "base/log.h"
#include "models/derived.h"
#include "models/game/dealsnapshotmodel.h"
#include "models/game/gamesnapshotmodel.h"
#include "models/requests/answers.h"
#include "models/requests/playgamevo.h"
#include "remote/services/gamelistservice.h"
#include "remote/services/gameservice.h"
#include "session/game/gameproxy.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"

namespace mj {

namespace {

namespace GAME = NotifConst::MODEL::GAME;
namespace ERRORS = NotifConst::ERRORS;

/// The refusal of a start that the player need not hear of.
constexpr int SilentRefusal = 999;

// The ids and the attempt number travel with the call and come back as failure.request, where
// handlers read them. Attempt 0 is the first sending; playAgain takes a number above 0 as the sign
// of a repeat.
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
// Names one instance of the template as a constant function pointer, so watch and getSettings can
// turn an answer into a table model without spelling out both types.
constexpr auto tableOf = modelOf<OnlineGameModel, OnlineGameDTO>;

}

// The common road to a seat. It sends the caller's request and, when the answer is lost, looks
// through the player's own tables to learn whether the server seated him after all. If so, it runs
// a second time with hasSeat set; if not, the doubt is settled with seats and the caller's failed
// handler gets the failure.
void GameProxy::askForSeat(const SeatCall& call, bool hasSeat, int from)
{
    // Without a wish the method ends here: nothing is sent, seats hears of no new destination, and
    // the caller's handlers are not run.
    const Wish wish = wishForTable();
    if (!wish) return;
    const int roomId = call.roomId, gameId = call.gameId;
    // The caller's word or that of seats is enough. The result decides on the complaint, on single
    // or repeated sending, and on whether a failure leaves a doubt.
    hasSeat |= seats.has(gameId);
    seats.goTo(roomId, gameId, !hasSeat && !call.isTournament, from);
    const auto failed = [=, this](const CallFailure& failure) {
        // A doubt needs all three: no seat known before, no clear refusal, and a request that has
        // left. A refused join or one that never went out can't have seated him, so it goes
        // straight to the caller.
        const bool mayHaveSeat = !hasSeat && failure.kind != CallFailure::Refused && failure.hasLeft;
        // Settles the doubt before the caller hears of the failure. A tournament place is only
        // marked as doubtful, while an ordinary table is left unless its game has begun.
        const auto end = [=, this](const CallFailure& failure) {
            if (mayHaveSeat) call.isTournament ? seats.doubt(gameId) : seats.leaveUnlessBegun(roomId, gameId);
            call.outcome.failed(failure);
        };
        const bool isUnreadable = failure.kind == CallFailure::Caught;
        // A table that can't be read is left again. A place in a tournament is paid for, and worth another
        // try.
        if (!mayHaveSeat || (isUnreadable && !call.isTournament)) return end(failure);
        if (isUnreadable) logCaught(Category, failure.location);
        // The second round goes in with hasSeat true, which makes mayHaveSeat false there. A
        // failure of that round therefore ends at once and can't start another search.
        const auto takes = [=, this](const OnlineGameModel& table) {
            if (table.gameID() == gameId) askForSeat(call, true, seats.waitedAt());
            return table.gameID() == gameId;
        };
        // The end runs when the list lacks this table or can't be had. It is given as a closure
        // because the list answers later, when this handler has long returned.
        lookForSeat(failure, takes, [=] { end(failure); });
    };
    // Works on a copy, since call.outcome.failed must stay the caller's own handler: end calls it,
    // and the copy's failed is the one that may search first.
    CallOutcome outcome = call.outcome;
    outcome.failed = failed;
    outcome.wish = wish;
    // The seat that he has is no reason to choose another one.
    outcome.complaint = hasSeat && !call.isTournament ? NoReturn : NoSeat;
    outcome.doubt = Unreached;
    const auto send = [=](const Responder& heard, int attempt) { call.send(heard, attempt, hasSeat); };
    // A seat already held can be asked for again without taking a second one, so that request is
    // repeated. The first request for a seat goes out once as attempt 0, and its loss is left to
    // the search above.
    hasSeat ? sendRepeatedly(this, outcome, send) : send(heardBy(this, outcome), 0);
}

// Fetches the player's own tables and offers them one by one to takes, which does its own work and
// returns true to stop the search. If no table is taken or the list itself fails, none is run;
// with an empty none the lost call is reported instead.
void GameProxy::lookForSeat(const CallFailure& lost, const std::function<bool(const OnlineGameModel&)>& takes,
                            const std::function<void()>& none)
{
    // A request that never left can't have changed anything on the server, so there is nothing to
    // search for. In this case none is not called.
    if (!lost.hasLeft) return lost.report();
    // Holds back the word on the failure while the search is under way. The flag can be set
    // through a const reference, and the caller's copy of the failure is made from this state
    // onwards.
    lost.isTold = true;
    const auto failed = [=](const CallFailure&) { none ? none() : lost.report(); };
    const auto valid = [=, this](const SResult& answer) {
        const auto mine = seats.learn(answer);
        // The loop ends at the first table that takes accepts, so one lost call leads to one table
        // at most.
        for (const auto& table : mine)
            if (takes(*table)) return;
        failed(lost);
    };
    GameListService(heard("lookForSeat", {.valid = valid, .failed = failed, .wish = wishForTable()}))
        .findSeat(key());
}

// Leaves a table and sends the given word once the outcome is known, whether the server agreed or
// not, because the farewell is waited for. The caller supplies the sending itself and what to do
// on failure.
void GameProxy::leaveSeat(int gameId, const Topic<>& word, CallOutcome outcome, const SendAttempt& sendLeave)
{
    const Wish wish = m_wishes.make("leave", visit());
    if (!wish) return;
    // Read before whereabouts.leave() below, which may change what whereabouts tells about the
    // waiting seat. The failure handler needs the state from before the leaving.
    const bool mayStaySeated = bool(whereabouts.waitingSeat());
    // Only the table he is at changes his whereabouts. Leaving another one by its id, for example
    // a seat held elsewhere, leaves them as they are.
    if (_joinedGame && _joinedGame->gameID() == gameId) whereabouts.leave();
    // Whoever leaves has stopped polling already and waits for this word.
    const auto left = farewell(word);
    outcome.wish = wish;
    outcome.valid = [=](const SResult&) { left(); };
    // The order differs by kind. After a Fault the word goes out ahead of the caller's handler,
    // after other failures it follows the handler. If he had a waiting seat, seats is then told
    // that this one is in doubt.
    outcome.failed = [=, this, failed = outcome.failed](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault) left();
        failed(failure);
        left();
        if (mayStaySeated) seats.doubt(gameId);
    };
    sendRepeatedly(this, outcome, seats.untilHeard(gameId, sendLeave));
}

// Sits the player down at a table or brings him back to it. askForSeat chooses between the two and
// handles lost answers; this method supplies the request and what happens on success and failure.
void GameProxy::join(int roomId, int gameId, bool hasSeat)
{
    const auto valid = [this](const SResult& answer) {
        // The table where he is stays his until this one has him.
        const auto table = required(answer.record<OnlineGameDTO>());
        // Sitting down comes before the notice, so those who hear JOIN_GAME_SUCCESS run when the
        // change of table has been made.
        sitDown(std::make_shared<OnlineGameModel>(table));
        notify(GAME::JOIN_GAME_SUCCESS);
        notify(ERRORS::TRACE,
               QString("Join game successful >> Joined GameId: %1RoomId: %2  _joinedGameTypeId=%3")
                   .arg(table->GameId)
                   .arg(table->RoomId)
                   .arg(table->GameTypeId));
    };
    // JOIN_GAME_FAILED carries the request with the error's id and text, but is left out after a
    // Fault, which says nothing about what the server decided.
    const auto failed = [](const CallFailure& failure) {
        failure.report();
        if (failure.kind != CallFailure::Fault)
            notify(GAME::JOIN_GAME_FAILED,
                   {.data = failure.request, .error = {uint(failure.id), failure.message}});
    };
    // isBack is the hasSeat that askForSeat worked out, not the argument of join. A seat known
    // only to seats, or found by the search, thus leads to rejoin as well.
    const auto send = [=, this](const Responder& heard, int attempt, bool isBack) {
        const GameService service(heard, requestFor(roomId, gameId, attempt));
        (isBack ? service.rejoin : service.join)(key(), roomId, gameId);
    };
    // The false marks the table as no tournament, so a join whose answer is lost and whose table
    // isn't found ends with leaveUnlessBegun.
    askForSeat({roomId, gameId, false, outcome("join", {.valid = valid, .failed = failed}), send}, hasSeat);
}

// A visit without a seat. Unlike join it needs no search after a lost answer, as there is no place
// on the server that could be held by mistake.
void GameProxy::watch(int roomId, int gameId)
{
    const Wish wish = wishForTable();
    if (!wish) return;
    seats.goTo(roomId, gameId);
    const auto valid = [this](const SResult& answer) {
        // The visit has to begin before whereabouts.watch, which is handed _joinedGame as it
        // stands afterwards.
        beginVisit(tableOf(answer));
        whereabouts.watch(_joinedGame);
        notify(GAME::WATCH_GAME_SUCCESS);
    };
    GameService(
        heard("watch", {.valid = valid, .wish = wish, .complaint = "Failed.Watch", .doubt = Unreached}))
        .watch(key(), roomId, gameId);
}

// Can be asked about a table where the player is not. The answer is announced in both cases, but
// the proxy's own state changes only if he is at that table.
void GameProxy::getGameState(int roomId, int gameId, bool withSettings, int rType)
{
    // Evaluated when the answer arrives, not when the request is sent: it reads _joinedGame
    // through this, so a change of table in between is noticed.
    const auto isHere = [=, this] { return _joinedGame && _joinedGame->gameID() == gameId; };
    const auto valid = [=, this](const SResult& answer) {
        const auto state = modelOf<GameStateModel, GameStateDTO>(answer);
        if (isHere()) {
            // The users are filled in once, and only from an answer that brings the settings. A
            // list that already has users is not overwritten.
            if (state->settings() && users.isEmpty()) {
                users = state->gameUsers();
                showTrace("getGameState: users=" + state->playersNamesWIGS());
            }
            setCurrentGameState(state->stateId());
        }
        notify(GAME::GET_GAME_STATE_SUCCESS, state);
    };
    // Failing to read the table where he is means giving it up, as after a refused poll. For a
    // table elsewhere a plain report is enough.
    const auto failed = [=, this](const CallFailure& failure) {
        isHere() ? giveUpTable(failure) : failure.report();
    };
    sendRepeatedly(this, outcome("getGameState", {.valid = valid, .failed = failed, .visit = visit()}),
                   [=, this](const Responder& heard, int attempt) {
                       const auto request = requestFor(roomId, gameId, attempt);
                       request->withSettings = withSettings;
                       request->rType = rType;
                       GameService(heard, request).getGameState(key(), roomId, gameId, withSettings, rType);
                   });
}

/// The owner gives a seat to somebody or clears it: both are answered alike.
CallOutcome GameProxy::ownerMoved(const QString& operation, const Wish& wish) const
{
    // The operation names the caller, while both share the handler names, the success notice and
    // the complaint. The wish is made by the caller, which has to stop before its trace if there
    // is none.
    return {.site = CallSite::in({NAME, operation}, "onOwnerSeatResultHandler", "OwnerSeatFaultHandler"),
            .valid = sends(GAME::OWNER_DROP_SUCCESS),
            .arrived = [](const SResult&) { notify(ERRORS::TRACE, "ret: onOwnerSeatResultHandler"); },
            .visit = visit(),
            .wish = wish,
            .complaint = "Failed.Seats",
            .doubt = Unreached};
}

void GameProxy::ownerSeat(int roomId, int gameId, int userId, const QString& side)
{
    // The wish is named after the side. ownerDrop builds the same name, so filling and clearing
    // one side fall under one wish, while two different sides have separate ones.
    const Wish wish = m_wishes.make("seat " + side, visit());
    if (!wish) return;
    notify(ERRORS::TRACE, QString("send: OwnerSeat: roomId=%1 gameId=%2 userId=%3 side=%4")
                              .arg(roomId)
                              .arg(gameId)
                              .arg(userId)
                              .arg(side));
    GameService(heardBy(this, ownerMoved("ownerSeat", wish))).ownerSeat(key(), roomId, gameId, userId, side);
}

void GameProxy::ownerDrop(int roomId, int gameId, const QString& side)
{
    const Wish wish = m_wishes.make("seat " + side, visit());
    if (!wish) return;
    notify(ERRORS::TRACE,
           QString("send: OwnerDrop: roomId=%1 gameId=%2 side=%3").arg(roomId).arg(gameId).arg(side));
    GameService(heardBy(this, ownerMoved("ownerDrop", wish))).ownerDrop(key(), roomId, gameId, side);
}

void GameProxy::getSettings(int roomId, int gameId, const QString& complaint)
{
    // The settings are only announced. Neither _joinedGame nor the whereabouts change, so this can
    // be asked about a table he has not joined.
    const auto valid = [](const SResult& answer) { notify(GAME::RET_GET_GAME_SETTINGS, tableOf(answer)); };
    const auto failed = [](const CallFailure& failure) {
        notify(GAME::GET_GAME_SETTINGS_FAILED, failure.request);
        failure.report();
    };
    GameService(heard("getSettings", {.valid = valid, .failed = failed, .complaint = complaint}),
                requestFor(roomId, gameId))
        .getSettings(key(), roomId, gameId);
}

void GameProxy::requestSeat(int roomId, int gameId)
{
    const Wish wish = m_wishes.make("requestSeat", visit());
    if (!wish) return;
    // Told before the request goes out, so that whereabouts knows of the asking by the time an
    // answer or a poll comes in.
    whereabouts.askForSeat();
    const auto failed = [](const CallFailure& failure) {
        if (failure.kind != CallFailure::Fault) notify(GAME::REQUEST_SEAT_FAILED);
        failure.report();
    };
    const auto valid = [this](const SResult&) {
        // He may have been seated while the answer was on its way. Without this check a player
        // would be turned back into a requester.
        if (!whereabouts.hasSeat()) whereabouts.become(Enum::GameUserStatus::REQUESTER);
        notify(GAME::REQUEST_SEAT_SUCCESS);
    };
    sending("requestSeat", [&] {
        GameService(heard("requestSeat", {.valid = valid,
                                          .failed = failed,
                                          .visit = visit(),
                                          .wish = wish,
                                          .complaint = "Failed.SeatRequest",
                                          .doubt = Unreached}))
            .requestSeat(key(), roomId, gameId);
    });
}

// Takes a seat that must be given back if the player has gone by the time the server grants it.
// For this reason the call is made without a visit, which the other seat calls pass along.
void GameProxy::takeSeat(int roomId, int gameId)
{
    const Wish wish = m_wishes.make("takeSeat", visit());
    if (!wish) return;
    whereabouts.askForSeat();
    // It is heard even when he has gone: then somebody has to give the seat back.
    const auto hasGone = [=, this, here = visit()] {
        return here.expired() || whereabouts.place() == Whereabouts::Leaving;
    };
    const auto valid = [=, this](const SResult& answer) {
        // The server has seated him although he has gone. His whereabouts are left alone, since
        // they may describe another table by now.
        if (hasGone()) return seats.giveBack(roomId, gameId);
        whereabouts.become(Enum::GameUserStatus::PLAYER);
        notify(GAME::SEAT_HAS_BEEN_TAKEN_SUCCESS, answer.result().toString());
    };
    // Four ways out. Gone and a Fault: the seat may be his, so it is given back in silence. Gone
    // and another failure: silence alone. Still here without a seat, or clearly refused: the usual
    // complaint follows. Still here with a seat after a Fault: reported without a complaint.
    const auto failed = [=, this](const CallFailure& failure) {
        failure.isTold = hasGone();
        if (failure.isTold && failure.kind == CallFailure::Fault) seats.giveBack(roomId, gameId);
        if (failure.isTold || failure.kind != CallFailure::Fault || !whereabouts.hasSeat()) return;
        // The poll has told of his seat already.
        CallFailure seated = failure;
        // Emptied in a copy, so the report still records the failure but doesn't tell the player
        // that he has no seat. The original is then marked as told, to keep it from being reported
        // again.
        seated.call.complaint = QString();
        seated.report();
        failure.isTold = true;
    };
    sending("takeSeat", [&] {
        GameService(
            heard("takeSeat",
                  {.valid = valid, .failed = failed, .wish = wish, .complaint = NoSeat, .doubt = Unreached}))
            .takeSeat(key(), roomId, gameId);
    });
}

void GameProxy::start(int roomId, int gameId)
{
    // Set ahead of the sending and taken back by the failed handler. The valid handler doesn't
    // touch it.
    whereabouts.askForStart(true);
    const Wish wish = m_wishes.make("start", visit());
    if (!wish) return;
    const auto failed = [this](const CallFailure& failure) {
        whereabouts.askForStart(false);
        if (failure.kind != CallFailure::Fault) notify(GAME::START_GAME_FAILED);
        // Both conditions count: the id 999 silences a refusal, but not a failure of another kind
        // that happens to bear the same number. START_GAME_FAILED is sent even for the silent one.
        const bool isSilent = failure.kind == CallFailure::Refused && failure.id == SilentRefusal;
        // The game that he sees has started, whatever became of the answer.
        failure.isTold = isSilent || whereabouts.place() == Whereabouts::Playing;
    };
    sending("start", [&] {
        GameService(heard("start", {.valid = sends(GAME::START_GAME_SUCCESS),
                                    .failed = failed,
                                    .visit = visit(),
                                    .wish = wish,
                                    .complaint = "Failed.Start",
                                    .doubt = "Failed.StartUnknown"}))
            .start(key(), roomId, gameId);
    });
}

// Asks the server for the table that follows the finished one and joins it. A lost answer is made
// up for by searching his own tables; a refused repeat is turned into a fresh request for a game
// like the old one.
void GameProxy::playAgain(int roomId, int gameId)
{
    const Wish wish = wishForTable();
    if (!wish) return;
    const auto valid = [this](const SResult& answer) {
        const auto table = required(answer.record<GameIndexDTO>());
        notify(GAME::PLAY_AGAIN_SUCCESS);
        join(table->RoomId, table->GameId);
    };
    // finished holds the table as it was when the call was made. By the time of the failure
    // _joinedGame may be another one or empty.
    const auto failed = [=, this, finished = _joinedGame](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault)
            return lookForSeat(failure, [=, this](const OnlineGameModel& table) {
                // The next table can be neither the old one, nor a tournament's, nor one whose
                // game is already running or over. The first that passes is joined. If there is
                // none, lookForSeat reports the failure and PLAY_AGAIN_FAILED isn't sent.
                if (table.gameID() == gameId || table.tourId() || table.stateID() >= States::Game::PLAYING)
                    return false;
                notify(GAME::PLAY_AGAIN_SUCCESS);
                join(table.roomID(), table.gameID());
                return true;
            });
        // He has been heard before, and the old table has gone since: the next one bears its name.
        const bool isRepeated = failure.kind == CallFailure::Refused && failure.request->requestAttempt > 0;
        // For example, attempt 0 gets lost and attempt 1 is refused: a new game of the same type,
        // mode and name is asked for, and the player sees no failure. A refusal of attempt 0, or a
        // practice table, goes on to the report below.
        if (isRepeated && finished && !finished->isPractice()) {
            failure.isTold = true;
            const int mode = finished->isMoney() ? Enum::GameMode::Cash : Enum::GameMode::Fun;
            const PlayAgainData name{gameId, roomId, finished->name()};
            return notify(NotifConst::COMMAND::GAMES::PLAY_A_GAME,
                          PlayGameVO{finished->gameTypeId(), mode, name});
        }
        failure.report();
        notify(GAME::PLAY_AGAIN_FAILED);
    };
    sending("playAgain", [&] {
        // It only names the next table, however often it is asked.
        sendRepeatedly(
            this,
            outcome(
                "playAgain",
                {.valid = valid, .failed = failed, .wish = wish, .complaint = NoSeat, .doubt = Unreached}),
            [=, this](const Responder& heard, int attempt) {
                GameService(heard, requestFor(roomId, gameId, attempt)).playAgain(key(), roomId, gameId);
            });
    });
}

void GameProxy::leave(int roomId, int gameId)
{
    // Only a Fault is reported to the player. Other failures are merely traced, since leaveSeat
    // sends LEAVE_GAME_SUCCESS in their case too.
    const auto failed = [](const CallFailure& failure) {
        if (failure.kind == CallFailure::Fault) return failure.report();
        notify(ERRORS::TRACE, QString("%1 leaving game: %2 : %3")
                                  .arg(failure.kind == CallFailure::Refused ? "EXCEPTION" : "ERROR")
                                  .arg(uint(failure.id))
                                  .arg(failure.message));
    };
    sending("leave", [&] {
        leaveSeat(gameId, GAME::LEAVE_GAME_SUCCESS, outcome("leave", {.failed = failed}),
                  seats.leaving(roomId, gameId));
    });
}

void GameProxy::GetTotalPoints(int roomId, int gameId)
{
    Log::info(Category, "GetTotalPoints(): roomID={0}, gameID={1}", {roomId, gameId});
    // Shared by the two closures below, which otherwise would each have a copy. Every sending
    // writes the current m_messageID to it: sent at message 40 and again at 43, the points are
    // dated 43.
    const auto peek = std::make_shared<int>();
    const auto valid = [=, this](const SResult& answer) {
        m_points = recordsIn<GameUserPointsDTO>(answer);
        m_pointsPeek = *peek;
        // The highest int stands until enough polls have gone by. onGam counts m_pointsPolls down
        // and, at 0, replaces it with the message number reached by then.
        m_pointsDoubtPeek = std::numeric_limits<int>::max();
        m_pointsPolls = PollsInDoubt;
        Log::info(Category, "GetTotalPoints(): players={0}", {m_points.size()});
        notify(GAME::GET_TOTAL_POINTS_SUCCESS);
    };
    sending("GetTotalPoints", [&] {
        sendRepeatedly(
            this,
            outcome("GetTotalPoints",
                    {.site = at(".onetTotalPointsResultHandler", ".onetTotalPointsFaultHandler"),
                     .valid = valid,
                     .visit = visit()}),
            [=, this](const Responder& heard, int attempt) {
                *peek = m_messageID;
                GameService(heard, requestFor(roomId, gameId, attempt)).GetTotalPoints(key(), roomId, gameId);
            });
    });
}

bool GameProxy::makeMove(int roomId, int gameId, const QString& move, int tile, int turn, const Wish& wish,
                         Sends sends)
{
    // A wish handed in by the caller is used as it is; an empty one is replaced by a wish for this
    // turn.
    return sendMove(false, roomId, gameId, move, tile, turn, wish ? wish : wishToMove(turn), sends);
}

bool GameProxy::makeMove_clone(int roomId, int gameId, const QString& move, int tile, int turn)
{
    // Named apart from the first hand's wish, so that both hands can have a move under way in the
    // same turn.
    const Wish wish = m_wishes.make("second hand's " + moveIn(turn), visit());
    return sendMove(true, roomId, gameId, move, tile, turn, wish);
}

// Sends a move for either hand and returns false at once without a wish. Success and failure are
// both told by a notice that carries the request, so the listener can match it to the move.
bool GameProxy::sendMove(bool isClone, int roomId, int gameId, const QString& move, int tile, int turn,
                         const Wish& wish, Sends sends)
{
    if (!wish) return false;
    Log::info(Category, "makeMove(): clone={0}, move={1}, tile={2}, turn={3}", {isClone, move, tile, turn});
    const auto valid = [](const SResult& answer) {
        notify(GAME::MAKE_MOVE_SUCCESS, {.requested = answer.data});
    };
    const auto failed = [](const CallFailure& failure) {
        MoveAnswer body{.requested = failure.request};
        // A refusal isn't reported here but handed on in body.error for the listener to judge.
        // After other failures body.error stays unset, because the report has already been made.
        if (failure.kind == CallFailure::Refused) {
            body.error = std::make_shared<ErrorResultDTO>();
            body.error->Id = uint(failure.id);
            body.error->Message = failure.message;
        } else {
            failure.report();
        }
        notify(GAME::MAKE_MOVE_FAILED, body);
    };
    CallSite site = CallSite::of(NAME, "makeMove");
    for (QString* place : {&site.refused, &site.caught, &site.fault})
        *place += isClone ? "_Clone" : "";
    const auto send = [=, this](const Responder& heard, int attempt) {
        const auto request = requestFor(roomId, gameId, attempt);
        request->move = move;
        request->tile = tile;
        request->turn = turn;
        // Turn 0 selects makeMoveNow, other turns makeMove. The second hand is told apart by a
        // minus sign before the key.
        const GameService service(heard, request);
        (turn ? service.makeMove : service.makeMoveNow)(isClone ? '-' + key() : key(), roomId, gameId, move,
                                                        tile, turn);
    };
    return sending(isClone ? "makeMove_clone" : "makeMove", [&] {
        // The first hand's answer is bound to m_moves, the second hand's to the visit. The two can
        // therefore expire at different times.
        const CallOutcome heard = outcome("makeMove", {.site = site,
                                                       .valid = valid,
                                                       .failed = failed,
                                                       .visit = isClone ? visit() : m_moves,
                                                       .wish = wish});
        // What the server could take twice is repeated only by who knows the table.
        if (!turn || !MoveTypes::toldBy(move).isEmpty() || sends == Sends::Once)
            return send(heardBy(this, heard), 0);
        // Sends::Again means that the caller has sent this move before, so the count starts at 1
        // and the request says from the outset that it is a repeat.
        const int attempt = sends == Sends::Again ? 1 : 0;
        sendRepeatedly(this, std::make_shared<CallOutcome>(heard), send, attempt);
    });
}

void GameProxy::replaceFlowers(int roomId, int gameId, int count, int question)
{
    // The question's number is part of the name: questions 3 and 4 give replaceFlowers3 and
    // replaceFlowers4, so the answer to a new question isn't held up by an old one.
    const Wish wish = m_wishes.make("replaceFlowers" + QString::number(question), visit());
    if (!wish) return;
    notify(ERRORS::TRACE, QString("replaceFlowers count=%1").arg(count));
    const auto valid = [](const SResult&) { notify(ERRORS::TRACE, "replaceFlowers successful"); };
    // The table's next news tell, or the table itself.
    const auto failed = [](const CallFailure& failure) {
        // Only a request that has left can have reached the table. A Fault before that is still
        // reported, as no news will come of it.
        const bool isLost = failure.kind == CallFailure::Fault && failure.hasLeft;
        failure.isTold = isLost || failure.id == MoveCameTooLate;
    };
    GameService(
        heard("replaceFlowers", {.site = at(".onReplaceFlowersResultHandler", ".onReplaceFlowersHandler"),
                                 .valid = valid,
                                 .failed = failed,
                                 .visit = visit(),
                                 .wish = wish,
                                 .complaint = "Failed.Move"}))
        .replaceFlowers(key(), roomId, gameId, count);
}

void GameProxy::dealSnapshot(int roomId, int gameId, int dealNumber, const QString& complaint)
{
    m_dealAskedFor = dealNumber;
    const auto valid = [=, this](const SResult& answer) {
        // Only the deal asked for last is shown. After asking for deal 3 and then 4, a late answer
        // for 3 is dropped, whichever order they come in.
        if (m_dealAskedFor == dealNumber)
            notify(GAME::DEAL_SNAPSHOT_SUCCESS, modelOf<DealSnapshotModel, DealSnapshotDTO>(answer));
    };
    sending("dealSnapshot", [&] {
        sendRepeatedly(this,
                       outcome("dealSnapshot", {.valid = valid, .visit = visit(), .complaint = complaint}),
                       [=, this](const Responder& heard, int attempt) {
                           GameService(heard, requestFor(roomId, gameId, attempt))
                               .dealSnapshot(key(), roomId, gameId, dealNumber);
                       });
    });
}

void GameProxy::gameSnapshot(int roomId, int gameId)
{
    const auto valid = [this](const SResult& answer) {
        const auto snapshot = modelOf<GameSnapshotModel, GameSnapshotDTO>(answer);
        // The next poll goes on from the snapshot's last message. The second number remembers
        // where that was, so onGamFailed can jump there if the server refuses an older position.
        m_messageID = m_snapshotPeek = snapshot->lastPeek();
        notify(GAME::GAME_SNAPSHOT_SUCCESS, snapshot);
    };
    const auto failed = std::bind_front(&GameProxy::giveUpTable, this);
    sending("gameSnapshot", [&] {
        sendRepeatedly(
            this, outcome("gameSnapshot", {.valid = valid, .failed = failed, .visit = visit()}),
            [=, this](const Responder& heard, int attempt) {
                GameService(heard, requestFor(roomId, gameId, attempt)).gameSnapshot(key(), roomId, gameId);
            });
    });
}

void GameProxy::changeAutoPassMode(int roomId, int gameId, int mode)
{
    // While one change is under way, a newer one isn't sent but kept as the closure given here.
    // sendNewer starts it when the current call has ended, so changes reach the server one after
    // another.
    const Wish wish =
        m_wishes.makeNewest("autoPass", [=, this] { changeAutoPassMode(roomId, gameId, mode); }, visit());
    if (!wish) return;
    const auto valid = [=, this](const SResult&) {
        // It holds for as long as the newer one isn't heard.
        notify(GAME::AUTO_PASS_CHANGED_SUCCESS, mode);
        m_wishes.sendNewer("autoPass");
    };
    const auto failed = [this](const CallFailure& failure) {
        // The failure is told only if no newer change is waiting. Otherwise that one goes out, and
        // its own outcome is what counts.
        if (!m_wishes.sendNewer("autoPass")) sendsFirst(GAME::AUTO_PASS_CHANGED_FAILED)(failure);
    };
    sending("changeAutoPassMode", [&] {
        sendRepeatedly(this,
                       outcome("changeAutoPassMode",
                               {.site = at(".changeAutoPassModeResult", ".changeAutoPassModeFault"),
                                .valid = valid,
                                .failed = failed,
                                .visit = visit(),
                                .wish = wish}),
                       [=, this](const Responder& heard, int attempt) {
                           GameService(heard, requestFor(roomId, gameId, attempt))
                               .changeAutoPassMode(key(), roomId, gameId, mode);
                       });
    });
}

void GameProxy::closePausedGame(int roomId, int gameId)
{
    // Sent once, with no notice of its own on success and no complaint named here.
    GameService(heard("closePausedGame",
                      {.site = at(".closePausedGame_Result", ".closePausedGame_Fault"), .visit = visit()}),
                requestFor(roomId, gameId))
        .ClosePausedGame(key(), roomId, gameId);
}

}
