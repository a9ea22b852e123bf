#include "shell/login/logincommand.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/frame/mapplication.h"
#include "models/requests/changescreenlvo.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/upkeep/userdatamediator.h"
#include "table/space/spacemobileflex.h"
#include "table/stage/tableview.h"
#include "table/tiles/texturepack.h"

#include <QFutureWatcher>

namespace mj {

namespace {

/// The table waits for its first game in a corner. Its view needs the tiles' pictures, which are still being
/// decoded as a rule: the login doesn't wait for them.
void prepareTable(MApplication& application, QObject* session)
{
    if (application.stage()) return;
    auto* pictures = new QFutureWatcher<QString>(session);
    QObject::connect(pictures, &QFutureWatcherBase::finished, &application, [&application, pictures] {
        pictures->deleteLater();
        if (application.stage() || TexturePack::fAtlas.isEmpty()) return;
        guarded("net.kelstrom.game.mobile.controller.LoginCommand", "execute()", [&] {
            TableView::addTo(application);
            SpaceMobileFlex::getInstance().initGame();
            SpaceMobileFlex::getInstance().setSizeAndPosition(0, 0, 16, 16);
        });
    });
    pictures->setFuture(TexturePack::loading());
}

}

void LoginCommand::execute(Notification& notification)
{
    if (!facade().hasProxy(UserProxy::NAME)) facade().addProxy(std::make_shared<UserProxy>());
    if (!facade().hasMediator(UserDataMediator::NAME))
        facade().addMediator(
            std::make_shared<UserDataMediator>(notification.body(NotifConst::COMMAND::LOGIN)));

    CoreSettings::GAME.tileImageSmooth = true;
    CoreSettings::GAME.tileTextureSmooth = true;
    CoreSettings::GAME.tileTextureMipmap = false;
    if (auto* application = MApplication::instance())
        prepareTable(*application, facade().getMediator(UserDataMediator::NAME).get());

    notify(MConst::NAVIGATION::CHANGE_SCREEN, ChangeScreenLVO{MEnum::Screen::LOGIN});
}

}
