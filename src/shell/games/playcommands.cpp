/*
 * Finds a table to play at, and leads the player back to a game that is still running. Commands
 * that need a list of tables ask GameListService through answers() and finish later, in their
 * onTables or onMyTables handler or in giveUp(). GetGameInProgressASCommand writes the running
 * game into the notification's body, where AskEnterGameInProgressASCommand and
 * JoinReturnOrPlayAGameASCommand look for it. Those then join the table, offer it, or report that
 * there is none.
 */
#include "shell/games/playcommands.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/popupregistry.h"
#include "controls/popups/zalert.h"
#include "controls/screens/gamecontrollers.h"
#include "lobby/popups/tournewroundmediator.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/gamerequests.h"
#include "models/requests/qelerrormessage.h"
#include "remote/services/gamelistservice.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/loginstate.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "settings/vocabulary/states.h"
#include "shell/games/logcategory.h"
#include "shell/games/tablechoice.h"

namespace mj {

namespace {

namespace ERRORS = NotifConst::ERRORS;
namespace GAMES = NotifConst::COMMAND::GAMES;
using TablePtr = std::shared_ptr<OnlineGameModel>;
using ErrorTypes = QelErrorMessage::ErrorTypes;

// MLogMediator::processError() answers this id with a logout, so it has to get through unchanged.
constexpr double SessionEnded = 1100;

/// Hears the list of tables for a command. Whatever goes wrong, it ends with giveUp.
template <class C>
Responder answers(C* command, void (C::*onTables)(const SResult&),
                  void (C::*giveUp)(double errorId, const QString& why))
{
    // Three outcomes remain of all failures: a fault becomes NO_ANSWER, id 1100 stays 1100, and
    // any other id, 1301 for instance, becomes NO_TABLE.
    const auto failed = [=](const CallFailure& failure) {
        const double errorId = failure.kind == CallFailure::Fault ? ErrorTypes::NO_ANSWER
                               : failure.id == SessionEnded       ? SessionEnded
                                                                  : ErrorTypes::NO_TABLE;
        (command->*giveUp)(errorId, failure.message);
    };
    return heardBy(command, {.site = {.call = {"PlayCommands", "findTable"}},
                             .valid = std::bind_front(onTables, command),
                             .failed = failed});
}

/// Tells the player that no game will follow.
void reportNoTable(const QString& location, double errorId, const QString& why)
{
    // Sent as an exception, not an error, because only onException() in the log mediator calls
    // processError().
    Notifier::notify(ERRORS::EXCEPTION, QelErrorMessage(location, errorId, why));
}

// Opens the popup that offers a running game, notes that the offer was made, and for a tournament
// asks for its name.
void offerToGoBack(const TablePtr& game)
{
    const auto call = Notifier::facade().getMediator<TourNewRoundMediator>();
    // The call to a new round already invites him to this same game; a second popup would repeat
    // it.
    if (call && call->isFor(game->gameID())) return;
    Notifier::notify(NotifConst::COMMAND::SHOW_POPUP,
                     {.med = PopupMediators::RETURN_TO_GAME, .params = QVariant::fromValue(game)});
    Notifier::need<GameProxy>()->seats.markOffered(game->gameID());
    if (game->tourId()) Notifier::need<TournamentProxy>()->askForName(game->roomID(), game->tourId());
}

/// Should the line keep him from it, the offer is still there.
void goBack(const TablePtr& game)
{
    offerToGoBack(game);
    joinTable(*game);
}

/// The alert stays until he has read it, on whatever screen he is by then.
void tellOfLostSeat(const OnlineGameModel& lostSeat, const TablePtr& wayBack)
{
    // The shared pointer is captured by value, so the table's model lives as long as the alert may
    // be answered.
    const auto answered = [wayBack](const ZAlertEvent& answer) {
        if (answer.buttonClicked == ZAlert::YES) goBack(wayBack);
    };
    const QString name = shownName(lostSeat);
    // With a way back there are two buttons, Return and Close; without one there is a single OK
    // and nothing to join.
    ZAlert* alert = ZAlert::show(Res::getStringP("Game.Message.LostSeat", {{"%%gameName%%", name}}), {},
                                 wayBack ? ZAlert::YES | ZAlert::NO : ZAlert::OK, answered,
                                 {Res::getValue("UI.Words.Return"), Res::getValue("UI.Words.Close")});
    alert->setKind(PopupKind::Tells);
    alert->setUntil(Until::Answered);
    // His next session need not tell it again.
    auto& login = LoginState::getInstance();
    // Only if the remembered table is the lost one; a record of another game is kept.
    if (login.playedAt.gameId == lostSeat.gameID()) login.forgetPlayed();
}

}

void PlayAGameCommand::execute(Notification& notification)
{
    const auto wish = notification.body(GAMES::PLAY_A_GAME);
    Log::debug(category, "PlayAGameCommand: {0}", {wish.toString()});
    // Practice needs no list of tables, so the wish goes straight on to PlayAgainCommand.
    if (wish.gameMode == Enum::GameMode::School) {
        notify(GAMES::PLAY_AGAIN, wish);
        return complete();
    }
    // Kept to notice, when the list arrives, that the visit has ended in the meantime.
    m_visit = need<GameProxy>()->visit();
    GameListService(answers(this, &PlayAGameCommand::onTables, &PlayAGameCommand::giveUp))
        .getGames(need<UserProxy>()->sessionKey(), wish.gameMode, wish.gameTypeId, 0, false);
}

void PlayAGameCommand::onTables(const SResult& answer)
{
    // Another way has led to a table meanwhile.
    if (m_visit.expired()) return complete();
    // The answer comes after execute() has returned, so the wish is read again from the
    // notification that the command holds.
    const auto wish = notification()->body(GAMES::PLAY_A_GAME);
    auto tables = modelsOf<OnlineGameModel>(answer);
    // Tables that can't be joined go first, so chooseTable() picks only among those that can.
    tables.removeIf([](const TablePtr& table) { return !table->isJoin(); });
    // Three ways on: a chosen table is joined, or asked about when it has a fee and isn't his own;
    // with no table, a wish that names an earlier game goes to PLAY_AGAIN; otherwise the search
    // has failed.
    if (const TablePtr table = chooseTable(wish, tables))
        // The player hasn't seen the table, so he hasn't seen its fee.
        table->entryFee() > 0 && !table->isMyGame() ? askToJoin(joinRequest(*table)) : joinTable(*table);
    else if (!wish.playAgain.name.isEmpty())
        notify(GAMES::PLAY_AGAIN, wish);
    else
        throw Failure("there is no empty or waiting table");
    complete();
}

void PlayAGameCommand::giveUp(double errorId, const QString& why)
{
    Log::warn(category, "PlayAGameCommand: {0}", {why});
    // An expired session keeps its id here, so this report signs the player out instead of telling
    // him that there is no table.
    reportNoTable("PlayAGameCommand", errorId, why);
    abandon();
}

void GetGameInProgressASCommand::execute(Notification&)
{
    // Taken before the request goes out, for the same check as in PlayAGameCommand.
    m_visit = need<GameProxy>()->visit();
    GameListService(
        answers(this, &GetGameInProgressASCommand::onMyTables, &GetGameInProgressASCommand::giveUp))
        .getMyGames(need<UserProxy>()->sessionKey());
}

void GetGameInProgressASCommand::onMyTables(const SResult& answer)
{
    // Both sequences have the same body.
    auto request = notification()->body(GAMES::CHECK_GAME_IN_PROGRESS);
    // The seats learn from the answer even if the visit is over, so this comes before the check.
    const auto mine = need<GameProxy>()->seats.learn(answer);
    // He plays elsewhere by now.
    if (m_visit.expired()) {
        // Cleared, or a later check would take him back to a game although he has since gone
        // elsewhere.
        LoginState::getInstance().wantsBackToGame = 0;
        return abandon();
    }
    // May be null, which the commands that read it take to mean that no game is running. The
    // request is a local copy, so it has to be set as the body again.
    request.gameToReturn = gameInProgress(mine);
    notification()->setBody(GAMES::CHECK_GAME_IN_PROGRESS, request);
    complete();
}

void GetGameInProgressASCommand::giveUp(double errorId, const QString& why)
{
    // The proxy is looked up with a null check further down, since a failure may come when
    // GameProxy is gone.
    Log::warn(category, "GetGameInProgressASCommand: {0}", {why});
    // A check in the background fails silently; a player who asked to play is waiting and is told.
    if (notification()->name() == GAMES::RETURN_OR_PLAY_A_GAME)
        reportNoTable("GetGameInProgressASCommand", errorId, why);
    else if (const auto games = facade().getProxy<GameProxy>())
        games->seats.checkAgain();
    abandon();
}

// Fetches the player's tables before telling him, because the alert offers a way back only if the
// lost game is still among them.
void TellOfLostSeatCommand::execute(Notification&)
{
    GameListService(answers(this, &TellOfLostSeatCommand::onMyTables, &TellOfLostSeatCommand::giveUp))
        .getMyGames(need<UserProxy>()->sessionKey());
}

void TellOfLostSeatCommand::onMyTables(const SResult& answer)
{
    const TablePtr lostSeat = notification()->body(GAMES::LOST_SEAT);
    // Lost game 40 with game 40 running gives a Return button; lost game 40 with game 52 running
    // gives only OK.
    const TablePtr game = gameInProgress(need<GameProxy>()->seats.learn(answer));
    // Another game that he has running is offered in the lobby.
    tellOfLostSeat(*lostSeat, game && game->gameID() == lostSeat->gameID() ? game : nullptr);
    complete();
}

void TellOfLostSeatCommand::giveUp(double, const QString& why)
{
    Log::warn(category, "TellOfLostSeatCommand: {0}", {why});
    // He is told even when the list could not be had, just without a way back.
    tellOfLostSeat(*notification()->body(GAMES::LOST_SEAT), nullptr);
    if (const auto games = facade().getProxy<GameProxy>()) games->seats.checkAgain();
    abandon();
}

// Decides what follows a check for running games. A found game is rejoined at once if he was
// signed out of it and has not declined it, and is offered otherwise. With none found, the last
// table played may be looked into, then a forgotten seat is offered.
void AskEnterGameInProgressASCommand::execute(Notification& notification)
{
    const auto request = notification.body(GAMES::CHECK_GAME_IN_PROGRESS);
    const auto player = need<UserProxy>()->playerInfo();
    auto& login = LoginState::getInstance();
    // Read and reset in one step, so the wish to go back counts for this check alone. The same
    // holds for isNewRun below, which is used up even if a game was found.
    const int sentAway = std::exchange(login.wantsBackToGame, 0);
    // Another player may have signed in since; the wish holds only for the user who was sent away.
    const bool wantsBack = player && int(player->userID()) == sentAway;
    const bool isNewRun = std::exchange(login.isNewRun, false);
    const auto& played = login.playedAt;
    SeatKeeper& seats = need<GameProxy>()->seats;
    if (request.gameToReturn && wantsBack && !login.declinedGames.contains(request.gameToReturn->gameID()))
        goBack(request.gameToReturn);
    else if (request.gameToReturn)
        offerToGoBack(request.gameToReturn);
    else {
        // User 7 in a new run, with user 7 in the record, counts as having played; user 8 does
        // not, and neither does user 7 on a later check without a wish to go back.
        const bool hasPlayed = (wantsBack || isNewRun) && player && int(player->userID()) == played.userId;
        if (hasPlayed) {
            // played refers into the login state, so its values are used before forgetPlayed() is
            // called.
            seats.tellIfPlayedOn(played.roomId, played.gameId, played.name);
            // Others may play at that table later.
            login.forgetPlayed();
        }
        // NO_GAME_IN_PROGRESS goes out only when there is neither a seat to offer nor a last table
        // that was just looked into.
        if (const TablePtr seat = seats.forgottenSeat())
            offerToGoBack(seat);
        else if (!hasPlayed)
            notify(GAMES::NO_GAME_IN_PROGRESS);
    }
    complete();
}

void JoinReturnOrPlayAGameASCommand::execute(Notification& notification)
{
    const auto request = notification.body(GAMES::RETURN_OR_PLAY_A_GAME);
    // No question is asked here: he wanted to play, so a running game is joined directly, and
    // otherwise a table of the requested type is sought.
    if (request.gameToReturn) {
        joinTable(*request.gameToReturn);
    } else {
        PlayGameVO wish;
        wish.gameTypeId = request.gameTypeId;
        notify(GAMES::PLAY_A_GAME, wish);
    }
    complete();
}

void PlayAgainCommand::execute(Notification& notification)
{
    notify(ERRORS::TRACE, "PlayAgainCommand");
    // The old game's controllers go before the screen changes to the lobby, where he waits for the
    // next table.
    GameControllers::drop();
    notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{MEnum::Screen::LOBBY});

    // Copied out of the body. A practice wish from PlayAGameCommand arrives by the same
    // notification, so the same two ids are read from it.
    const PlayAgainData finished = notification.body(GAMES::PLAY_AGAIN).playAgain;
    if (const auto games = facade().getProxy<GameProxy>()) games->playAgain(finished.roomId, finished.gameId);
}

}
