#include "shell/login/logincommand.h"

#include "bus/applicationfacade.h"
#include "models/changescreenlvo.h"
#include "session/userproxy.h"
#include "settings/coresettings.h"
#include "settings/mconst.h"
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
