#include "shell/nav/changescreencommand.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/screens/screenregistry.h"
#include "models/requests/changescreenlvo.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"
#include "settings/vocabulary/popups.h"
#include "shell/nav/navigationmediator.h"

namespace mj {

namespace {

const QString category = "net.kelstrom.game.mobile.controller.nav.ChangeScreenCommand";

/// Only one edition has a lobby; the others have a home screen in its place.
ChangeScreenLVO inThisEdition(const ChangeScreenLVO& request)
{
    using namespace MEnum::Screen;
    const bool isLobby = request.name == LOBBY || request.name == GAMES_LIST;
    const bool hasLobby = CoreSettings::partnerId() == Enum::Partner::QUENFALL;
    return isLobby && !hasLobby ? ChangeScreenLVO{HOME} : request;
}

}

void ChangeScreenCommand::execute(Notification& notification)
{
    const auto navigation = facade().getMediator<NavigationMediator>();
    if (!navigation) return;
    guarded(category, "execute()", [&] {
        const auto* left = ScreenRegistry::find(navigation->currentScreen);
        const auto request = inThisEdition(notification.body(MConst::NAVIGATION::CHANGE_SCREEN));
        const auto* screen = ScreenRegistry::find(request.name);
        // The game brings its own controller.
        if (!screen && !request.name.isEmpty() && request.name != MEnum::Screen::GAME) {
            Log::warn(category, "execute(): there is no screen {0}", {request.name});
            // The shown screen would stay without anybody to answer it.
            if (left && facade().hasMediator(left->mediator)) return;
        }
        if (left) facade().dropMediator(left->mediator);
        // It may stand over the screen as a popup.
        facade().dropMediator(PopupMediators::CASHIER);
        // Whichever way led here.
        navigation->rootView()->setBgVisible(request.name != MEnum::Screen::GAME);

        if (request.name.isEmpty()) return;
        if (screen) facade().addMediator(screen->make(request.data));
        navigation->currentScreen = request.name;
        navigation->markPlace();
        Log::debug(category, "execute(): the screen {0} is shown", {request.name});
    });
}

}
