#pragma once

#include "bus/applicationfacade.h"
#include "settings/notifconst.h"
#include "shell/upkeep/userdatabasemediator.h"

namespace mj {

/// The same on a phone or tablet.
class UserDataMediator : public UserDataBaseMediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mobile.view.mediator.UserDataMediator"};

    explicit UserDataMediator(QObject* application)
        : UserDataBaseMediator(NAME, application)
    {
    }

protected:
    void enterGame() override { notify(NotifConst::COMMAND::GAMES::ENTER_GAME); }
};

}
