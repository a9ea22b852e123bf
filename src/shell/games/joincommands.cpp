/*
 * Carries out requests to join a table, take a tournament seat and register for a tournament or
 * withdraw. JoinGameCommand sorts its request by edition, tournament and fee; a fee on a table
 * that is not the player's own waits for a known balance before he is asked or joined. The
 * registration commands share changeRegistration(), and their toasts share one subject, by which a
 * failure closes them.
 */
#include "shell/games/joincommands.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/popups/bubbletip.h"
#include "models/requests/gamerequests.h"
#include "models/requests/popuprequests.h"
#include "remote/sendlvo.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/userproxy.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/popups.h"
#include "shell/games/logcategory.h"

namespace mj {

namespace {

namespace COMMAND = NotifConst::COMMAND;

constexpr int ToastMs = 6000;

/// The fee of the last game may have gone from the balance since it was fetched.
void joinOrAsk(const SendLVOPtr& request)
{
    // Held in a shared pointer so that the callback, which has only a const copy, can let go of
    // the wish once the balance is known. Until then the wish for a table stands.
    const auto wait = std::make_shared<Wish>(Notifier::need<GameProxy>()->wishForTable());
    Notifier::need<UserProxy>()->onceBalanceIsKnown([=] {
        *wait = nullptr;
        // Whoever hasn't the chips hears it from the server.
        const bool canPay = request->entryFee < Notifier::need<UserProxy>()->chips();
        // Only a high fee in a game without money is confirmed, and only if the chips cover it.
        // Asking someone who can't pay would be pointless.
        const bool asks = !request->isMoney && canPay && isHighFee(request->entryFee);
        asks ? askToJoin(request) : joinOrPlayAgain(*request);
    });
}

/// False when the request doesn't name a seat.
bool takeSeat(const ITakeSeat& request)
{
    // All three ids must be positive: room 2, tournament 5 and game 0 is refused without a call.
    if (request.roomId <= 0 || request.tourId <= 0 || request.gameId <= 0) return false;
    Notifier::need<TournamentProxy>()->TakeSeat(request.roomId, request.tourId, request.gameId);
    return true;
}

// Ties the toasts together, so that RegistrationFailedCommand can close them without holding a
// pointer.
const QString AboutRegistration = "registration";

void tellOfRegistration(const QString& text)
{
    BubbleTip::show(text, ToastMs)->setSubject(AboutRegistration);
}

using Registration = void (TournamentProxy::*)(int officialTourId, int requestAttempt);

// Both directions run through here and differ only in the progress text and the proxy method. A
// request without a tournament id or name is dropped silently.
void changeRegistration(const TourRegistration& request, const QString& progressKey, Registration call)
{
    const auto tournaments = Notifier::facade().getProxy<TournamentProxy>();
    if (!tournaments || !request.tourId || request.tourName.isNull()) return;
    // A second click while the first call is under way must not send another, nor show the toast
    // again.
    if (tournaments->isRegistering(*request.tourId)) return;
    // The toast reads markup, and the name is not ours.
    const QString name = request.tourName.toHtmlEscaped();
    // The toast goes up before the call, so an answer's toast or a failure's closing comes after
    // it.
    tellOfRegistration(StringUtil::replace2(Res::getValue(progressKey), {{"%tourName%", name}}));
    (*tournaments.*call)(*request.tourId, 0);
}

}

void JoinGameCommand::execute(Notification& notification)
{
    const auto request = notification.body(COMMAND::JOIN_GAME);
    // A missing request throws here, whereas TakeSeatTournamentCommand just returns.
    if (!request) throw Failure("JoinGameCommand: there is no request");
    notify(NotifConst::ERRORS::TRACE, QString("JoinGameCommand: roomId=%1  tourId=%2  gameId=%3")
                                          .arg(request->roomId)
                                          .arg(request->tourId)
                                          .arg(request->gameId));
    // One join at a time: a further request is traced above and then ignored.
    if (need<GameProxy>()->isJoining()) return;
    const bool isFunOnly = need<UserProxy>()->partnerSettings().useCash() == Enum::CashSettings::ONLY_FUN;
    // Checked before the tournament branch, so a money tournament is turned away in a fun edition
    // too.
    if (isFunOnly && request->isMoney) {
        Log::warn(category, "JoinGameCommand: this edition has fun games only");
        BubbleTip::show(Res::getValue("Lobby.MainTabs.Games.FunOnly"), ToastMs);
    } else if (request->tourId) {
        // Any non-zero tournament id leads here, even if the room or game id is missing; then no
        // seat can be taken and the command throws.
        if (!takeSeat(*request)) throw Failure("JoinGameCommand: the tournament join is refused");
    } else if (request->entryFee > 0 && !request->isMyGame) {
        // The player's own table skips the balance and the question, as does a table without a
        // fee.
        joinOrAsk(request);
    } else {
        joinOrPlayAgain(*request);
    }
}

void TakeSeatTournamentCommand::execute(Notification& notification)
{
    const auto request = notification.body(COMMAND::TAKE_SEAT_TOURNAMENT);
    if (!request) return;
    Log::debug(category, "TakeSeatTournamentCommand: roomId={0} tourId={1} gameId={2}",
               {request->roomId, request->tourId, request->gameId});
    // The result is ignored: a request that names no seat ends quietly here.
    takeSeat(*request);
}

void RegisterForTournamentCommand::execute(Notification& notification)
{
    changeRegistration(notification.body(COMMAND::TOURNAMENTS::REGISTER_FOR_TOUR),
                       "Lobby.MainTabs.Tournaments.regProgress", &TournamentProxy::OfficialRegister);
}

void UnregisterForTournamentCommand::execute(Notification& notification)
{
    changeRegistration(notification.body(COMMAND::TOURNAMENTS::UNREGISTER_FOR_TOUR),
                       "Lobby.MainTabs.Tournaments.unregProgress", &TournamentProxy::OfficialUnregister);
}

void RegistrationFailedCommand::execute(Notification&)
{
    // Takes down the progress toast that changeRegistration() put up, which would otherwise go on
    // telling of a registration that has failed.
    BubbleTip::closeAbout(AboutRegistration);
}

void RegisterForTournamentSuccessCommand::execute(Notification&)
{
    // Asks for a fresh account before the player is told of the success.
    notify(COMMAND::REFRESH_ACCOUNT);
    tellOfRegistration(Res::getValue("Lobby.MainTabs.Tournaments.regSuccess"));
}

void UnregisterForTournamentSuccessCommand::execute(Notification&)
{
    notify(COMMAND::REFRESH_ACCOUNT);
    tellOfRegistration(Res::getValue("Lobby.MainTabs.Tournaments.unregSuccess"));
}

}
