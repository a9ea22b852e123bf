#include "lobby/popups/returntogamemediator.h"

#include "controls/frame/mapplication.h"
#include "session/game/jointable.h"
#include "settings/vocabulary/events.h"

namespace mj {

ReturnToGameMediator::ReturnToGameMediator(View*, const QVariant& params)
    : PopupMediator(NAME, MApplication::instance())
{
    popup().setGameToReturn(params.value<std::shared_ptr<OnlineGameModel>>());
    popup().listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        const auto game = popup().gameToReturn();
        if (event.action() == "rejoinGame" && game) {
            joinTable(*game);
            closePopup();
        } else if (event.action() == "declineRejoinGame") {
            closePopup();
        }
    });
}

}
