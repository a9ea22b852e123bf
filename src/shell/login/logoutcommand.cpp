#include "shell/login/logoutcommand.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/frame/mapplication.h"
#include "models/requests/changescreenlvo.h"
#include "session/game/gameproxy.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/applicationmediator.h"
#include "shell/startupcommand.h"

namespace mj {

void LogoutCommand::execute(Notification&)
{
    namespace COMMAND = NotifConst::COMMAND;
    auto& facade = Notifier::facade();
    MApplication* application = MApplication::instance();
    // Whatever fails on the way, the new start-up has to come.
    const auto step = [](const char* name, auto work) {
        guarded("net.kelstrom.game.mobile.controller.LogoutCommand", name, work);
    };

    // The log is to hear what fails in the last step too.
    auto logKeeper = facade.getMediator<ApplicationMediator>();
    step("trace", [] { notify(NotifConst::ERRORS::TRACE, "Logout"); });
    CoreSettings::sid = "";
    step("screen", [] { notify(MConst::NAVIGATION::CHANGE_SCREEN, {}); });
    step("commands under way", [] { AsyncCommand::abandonAll(); });
    step("login command", [&] { facade.unbindCommand(COMMAND::LOGIN); });
    step("mediators", [&] { facade.dropAllMediators(); });
    step("seat", [&] {
        const auto games = facade.getProxy<GameProxy>();
        if (!games) return;
        games->endVisit();
        games->seats.giveUpAll();
    });
    step("proxies", [&] { facade.dropAllProxies(); });
    step("commands", [&] { facade.dropAllCommands(); });
    logKeeper = nullptr;
    if (!facade.hasCommand(COMMAND::STARTUP)) facade.bindCommand<StartupCommand>(COMMAND::STARTUP);
    facade.startup(application);
}

}
