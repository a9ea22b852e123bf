#pragma once

#include "lobby/popupmediator.h"
#include "lobby/returntogame.h"
#include "settings/popups.h"

namespace mj {

class ReturnToGameMediator : public PopupMediator<ReturnToGame>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::RETURN_TO_GAME;

    /// Opens over the whole application, whatever the host. The parameters are the game, a
    /// std::shared_ptr<OnlineGameModel>.
    ReturnToGameMediator(View* host, const QVariant& params);
};

}
