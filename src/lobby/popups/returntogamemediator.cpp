#include "lobby/popups/returntogamemediator.h"

#include "controls/frame/mapplication.h"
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
    // The offer outlives the start of a game that he only watches, but not of one that he plays.
    const Whereabouts& here = need<GameProxy>()->whereabouts;
    if (here.place() != Whereabouts::Away && !here.hasSeat()) popup().setUntil(Until::Answered);
    on(NotifConst::COMMAND::GAMES::ENTER_GAME_JOINED, [this] {
        if (need<GameProxy>()->whereabouts.hasSeat()) closePopup();
    });
    // The popup stays until he sits at the table or is refused: the answer to his joining may be lost.
    onAction(ReturnToGame::REJOIN, [this] {
        const auto game = popup().gameToReturn();
        if (game && !need<GameProxy>()->isJoining()) joinTable(*game);
    });
    on(NotifConst::COMMAND::GAMES::ENTER_GAME, [this] { closePopup(); });
    // He has lost the seat on offer. Another popup tells him so, and of the way back if there is one.
    on(NotifConst::COMMAND::GAMES::LOST_SEAT, [this](const std::shared_ptr<OnlineGameModel>& lost) {
        const auto game = popup().gameToReturn();
        if (game && game->gameID() == lost->gameID()) closePopup();
    });
    on(NotifConst::MODEL::TOURNAMENT::TOUR_SETTINGS_RETRIEVE_SUCCESS,
       [this] { Q_EMIT popup().gameToReturnChanged(); });
    // A tournament may call him to the same seat, and its popup says more.
    on(NotifConst::COMMAND::SHOW_POPUP, [this](const PopupRequest& request) {
        // Another game of his has begun without him: it takes the place of this one.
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
            // If the game has ended meanwhile, it has changed his balance.
            notify(NotifConst::COMMAND::REFRESH_ACCOUNT);
            // If it still runs, he is called again.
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
    // A finger that is about to tap means the game that was offered before.
    if (before && game && before->gameID() != game->gameID()) popup().arrive();
}

}
