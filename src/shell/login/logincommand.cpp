#include "shell/login/logincommand.h"

#include "bus/applicationfacade.h"
#include "models/requests/changescreenlvo.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/mconst.h"
#include "shell/upkeep/userdatamediator.h"

namespace mj {

void LoginCommand::execute(Notification& notification)
{
    if (!facade().hasProxy(UserProxy::NAME)) facade().addProxy(std::make_shared<UserProxy>());
    if (!facade().hasMediator(UserDataMediator::NAME))
        facade().addMediator(std::make_shared<UserDataMediator>(notification.body<QObject*>()));

    CoreSettings::GAME.tileImageSmooth = true;
    CoreSettings::GAME.tileTextureSmooth = true;
    CoreSettings::GAME.tileTextureMipmap = false;

    notify(MConst::NAVIGATION::CHANGE_SCREEN, QVariant::fromValue(ChangeScreenLVO{MEnum::Screen::LOGIN}));
}

}
