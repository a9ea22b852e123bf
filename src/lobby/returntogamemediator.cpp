/*
 * Offers the return to a game: rejoining joins its table and closes the popup, declining just
 * closes it.
 */
#include "lobby/returntogamemediator.h"

#include "controls/mapplication.h"
#include "session/jointable.h"
#include "settings/events.h"

namespace mj {

ReturnToGameMediator::ReturnToGameMediator(View*, const QVariant& params)
    : PopupMediator(NAME, MApplication::instance())
{
    popup().setGameToReturn(params.value<std::shared_ptr<OnlineGameModel>>());
    popup().listen<ActionEvent>(ActionEvent::ACTION, this, [this](ActionEvent& event) {
        const auto game = popup().gameToReturn();
        // Without a game, rejoining does nothing and the popup stays open; declining works either
        // way.
        if (event.action() == "rejoinGame" && game) {
            joinTable(*game);
            closePopup();
        } else if (event.action() == "declineRejoinGame") {
            closePopup();
        }
    });
}

}
