#pragma once

#include "base/scheduler.h"
#include "lobby/entrance/entrancemediator.h"

namespace mj {

/// Controls the home screen: leads from its buttons to a game and to the other screens.
class HomeMediator : public EntranceMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.HomeMediator"};

    HomeMediator();

    /// What the Play button plays, by edition.
    static int favGameTypeId();

protected:
    void fillView() override;

private:
    void play();
    void stopLoading();

    Timer m_patience;
};

}
