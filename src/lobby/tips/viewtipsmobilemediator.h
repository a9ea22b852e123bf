#pragma once

#include "controls/screens/screenmediator.h"
#include "lobby/tips/viewtips.h"

namespace mj {

/// Asks for the player's messages when their screen opens, and follows their links.
class ViewTipsMobileMediator : public ScreenMediator<ViewTips>
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.ViewTipsMobileMediator"};

    ViewTipsMobileMediator();

private:
    void onViewAdded(ViewTips&) override;
};

}
