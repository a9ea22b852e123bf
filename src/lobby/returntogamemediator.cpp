#include "lobby/returntogamemediator.h"

#include "controls/mapplication.h"
#include "remote/sendlvo.h"
#include "settings/events.h"

namespace mj {

ReturnToGameMediator::ReturnToGameMediator(View*, const QVariant& params)
    : PopupMediator(NAME, MApplication::instance())
{
    popup().setGameToReturn(params.value<std::shared_ptr<OnlineGameModel>>());
    popup().listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        const auto game = popup().gameToReturn();
        if (event.action() == "rejoinGame" && game) {
            rejoin(*game);
            closePopup();
        } else if (event.action() == "declineRejoinGame") {
            closePopup();
        }
    });
}

void ReturnToGameMediator::rejoin(const OnlineGameModel& game)
{
    const auto request = std::make_shared<SendLVO>();
    request->roomId = game.roomID();
    request->gameId = game.gameID();
    request->tourId = game.tourId();
    const bool isTournament = game.tourId() != 0;
    if (!isTournament) {
        request->entryFee = int(game.entryFee());
        request->isMoney = game.isMoney();
        request->isMyGame = game.isMyGame();
    }
    notify(isTournament ? NotifConst::COMMAND::TAKE_SEAT_TOURNAMENT : NotifConst::COMMAND::JOIN_GAME,
           QVariant::fromValue(request));
}

}
