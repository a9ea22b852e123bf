#include "lobby/popups/returntogamemediator.h"

#include "controls/frame/mapplication.h"
#include "session/game/gameproxy.h"
#include "session/game/jointable.h"

namespace mj {

ReturnToGameMediator::ReturnToGameMediator(View*, const QVariant& params)
    : PopupMediator(NAME, MApplication::instance())
{
    popup().setGameToReturn(params.value<std::shared_ptr<OnlineGameModel>>());
    onAction(ReturnToGame::REJOIN, [this] {
        const auto game = popup().gameToReturn();
        if (!game || need<GameProxy>()->isJoining()) return;
        joinTable(*game);
        closePopup();
    });
    onAction(ReturnToGame::DECLINE, [this] { closePopup(); });
}

}
