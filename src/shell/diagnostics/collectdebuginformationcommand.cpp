/*
 * Builds one long text from the version, the player, the state of the game and the log history,
 * then saves it through the user proxy. Proxies and mediators are looked up when the command runs,
 * and a missing one only leaves its part empty or replaced by a short remark.
 */
#include "shell/diagnostics/collectdebuginformationcommand.h"

#include "base/log.h"
#include "base/stringutil.h"
#include "bus/applicationfacade.h"
#include "controls/screens/gamecontrollers.h"
#include "play/controller/gamemediatorbase.h"
#include "session/game/gameproxy.h"
#include "session/user/userproxy.h"
#include "settings/config/coresettings.h"
#include "settings/device/platform.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/applicationmediator.h"
#include "shell/build.h"

namespace mj {

namespace {

/// What goes wrong in one part stands in that part; the others are still collected.
template <class Work>
QString collected(const char* what, Work work)
{
    try {
        return work();
    } catch (const std::exception& e) {
        // All three values go in with a single arg(), so a "%3" inside the exception's own message
        // is not replaced.
        return QString("Error collecting %1 info: %2\n%3").arg(what, QString(e.what()), typeid(e).name());
    }
}

QString section(const QString& title, const QString& text, int marks = 62)
{
    // The marks fill the line to 81 characters for "Game Info" (8 + 9 + 2 + 62). "Trace Info" is a
    // letter longer and so is given 61, which matches the closing line of 81.
    return "\n\n######  " + title + "  " + QString(marks, '#') + '\n' + text;
}

QString version()
{
    return QString("Mahjong: ") + Build::VERSION + " b" + Build::DATE + " r" + Build::REVISION +
           "\nisDesktop=false isMobile=true isSocial=false (, true)";
}

QString player(const UserInfoStoreModel& user)
{
    const auto settings = user.settings();
    const auto profile = user.profile();
    return QString("\n\nMy Id=%1 Name=").arg(user.userID()) + (profile ? profile->userName() : QString()) +
           QString("\nAppStyle=%1").arg(settings ? settings->AppStyle() : 0) +
           "\ndynamicActionMenu=" + (CoreSettings::GAME.dynamicActionMenu ? "true" : "false");
}

/// The text of the controller that runs the game, whichever rules it plays by.
QString gameInfo()
{
    // Gives null both when no game runs and when the running controller is of another type; the
    // section is then empty.
    const auto game = std::dynamic_pointer_cast<GameMediatorBase>(GameControllers::running());
    return game ? game->getDebugInfo() : QString();
}

}

void CollectDebugInformationCommand::execute(Notification& notification)
{
    const auto user = facade().getProxy<UserProxy>();
    const auto game = facade().getProxy<GameProxy>();
    const auto application = facade().getMediator<ApplicationMediator>();

    QString text = version();
    if (user && user->playerInfo()) text += player(*user->playerInfo());
    text += section("Game Proxy Info",
                    collected("Game", [&] { return game ? game->getDebugInfoPlayers() : QString(); }));
    text += section("Game Info", collected("Game", gameInfo));
    text += section(
        "Trace Info",
        collected("Debug", [&] { return application ? application->getLogHistory() : "no history log"; }),
        61);
    text += "\n\n" + QString(81, '#') + '\n';

    // The body decides only about the clipboard; the text is saved either way when there is a user
    // proxy.
    if (notification.body(NotifConst::COMMAND::COPY_DEBUG_INFO)) Platform::instance().copyToClipboard(text);
    if (user) user->saveDebugInfo(text);
}

}
