#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/popups/returntogame.h"
#include "settings/vocabulary/popups.h"

namespace mj {

class ReturnToGameMediator : public PopupMediator<ReturnToGame>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::RETURN_TO_GAME;

    /// Opens over the whole application, whatever the host. The parameters are the game, a
    /// std::shared_ptr<OnlineGameModel>.
    ReturnToGameMediator(View* host, const QVariant& params);

    /// Offers this game in the place of the one before.
    void activateGUI(const QVariant& params);
};

}
