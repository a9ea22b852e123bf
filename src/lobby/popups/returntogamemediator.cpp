#include "lobby/popups/returntogamemediator.h"

#include "controls/frame/mapplication.h"
#include "models/requests/gamerequests.h"
#include "models/requests/popuprequests.h"
#include "models/requests/qelerrormessage.h"
#include "remote/sendlvo.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"
#include "session/tournament/tournamentproxy.h"
#include "session/user/loginstate.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

ReturnToGameMediator::ReturnToGameMediator(View*, const QVariant& params)
    : PopupMediator(NAME, MApplication::instance())
{
    activateGUI(params);
    // A game that he only watches may begin underneath, but none that he plays.
    const Whereabouts& here = need<GameProxy>()->whereabouts;
    if (here.place() != Whereabouts::Away && !here.hasSeat()) popup().setUntil(Until::Answered);
    on(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, [this] {
        if (need<GameProxy>()->whereabouts.hasSeat()) closePopup();
    });
    // It stays until he sits there, as an answer may be lost or unreadable, or is told that he can't.
    onAction(ReturnToGame::REJOIN, [this] {
        const auto game = popup().gameToReturn();
        if (game && !need<GameProxy>()->isJoining()) joinTable(*game);
    });
    on(NotifConst::COMMAND::GAMES::ENTER_GAME, [this] { closePopup(); });
    // He is told that it goes on without him, and of the way back if there is one.
    on(NotifConst::COMMAND::GAMES::CHECK_GAME_IN_PROGRESS, [this](const GameInProgressRequest& check) {
        const auto game = popup().gameToReturn();
        if (game && check.lostSeat && check.lostSeat->gameID() == game->gameID()) closePopup();
    });
    on(NotifConst::MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS,
       [this] { Q_EMIT popup().gameToReturnChanged(); });
    // A tournament's call for the same seat may come after this, and says more.
    on(NotifConst::COMMAND::SHOW_POPUP, [this](const PopupRequest& request) {
        // That one has begun without him.
        if (request.med == NAME) return activateGUI(request.params);
        if (request.med != PopupMediators::TOUR_NEW_ROUND) return;
        const auto game = popup().gameToReturn();
        const auto seat = request.params.value<SendLVOPtr>();
        if (game && seat && seat->gameId == game->gameID()) closePopup();
    });
    for (const FailedCall& call : {FailedCall{GameProxy::NAME, "join"}, {TournamentProxy::NAME, "TakeSeat"}})
        on(NotifConst::MODEL::CALL_FAILED, call, [this](const FailedCall& failed) {
            if (!failed.refusal) return;
            const auto game = popup().gameToReturn();
            closePopup();
            // The game may have ended meanwhile, for his chips.
            notify(NotifConst::COMMAND::REFRESH_ACCOUNT);
            // Or it goes on all the same.
            if (game) need<GameProxy>()->seats.doubt(game->gameID());
        });
    onAction(ReturnToGame::DECLINE, [this] {
        if (const auto game = popup().gameToReturn())
            LoginState::getInstance().declinedGames << game->gameID();
        closePopup();
    });
}

void ReturnToGameMediator::activateGUI(const QVariant& params)
{
    const auto before = popup().gameToReturn();
    const auto game = params.value<std::shared_ptr<OnlineGameModel>>();
    popup().setGameToReturn(game);
    // A tap that is on its way was meant for the game before.
    if (before && game && before->gameID() != game->gameID()) popup().arrive();
}

}
