#pragma once

#include "lobby/entrance/entrancemediator.h"

namespace mj {

/// Controls the lobby screen: leads from its buttons to the other screens.
class LobbyMediator : public EntranceMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.LobbyMediator"};

    LobbyMediator();

protected:
    void onViewAdded(EntranceView& view) override;
    void fillView() override;
};

}
