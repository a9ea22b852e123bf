#include "shell/login/logincommand.h"

#include "bus/applicationfacade.h"
#include "models/requests/changescreenlvo.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/upkeep/userdatamediator.h"

namespace mj {

void LoginCommand::execute(Notification& notification)
{
    if (!facade().hasProxy(UserProxy::NAME)) facade().addProxy(std::make_shared<UserProxy>());
    if (!facade().hasMediator(UserDataMediator::NAME))
        facade().addMediator(
            std::make_shared<UserDataMediator>(notification.body(NotifConst::COMMAND::LOGIN)));

    CoreSettings::GAME.tileImageSmooth = true;
    CoreSettings::GAME.tileTextureSmooth = true;
    CoreSettings::GAME.tileTextureMipmap = false;

    notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{MEnum::Screen::LOGIN});
}

}
