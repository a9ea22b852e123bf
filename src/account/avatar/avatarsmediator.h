#pragma once

#include "account/avatar/avatars.h"
#include "controls/screens/screenmediator.h"

namespace mj {

/// Has the tapped picture made the player's avatar, and leads back once it is.
class AvatarsMediator : public ScreenMediator<Avatars>
{
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.AvatarsMediator"};

    AvatarsMediator();

private:
    void save(const QVariant& tapped);
};

}
