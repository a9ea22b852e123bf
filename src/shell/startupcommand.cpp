/*
 * Runs one of two phases, chosen by the notification's type: "startup" prepares the shapes, the
 * device and the first mediators, and any other type counts as "init", which clears old alerts and
 * adds the mediators for the log and the navigation. Both pass the root application from the body
 * to the mediators they build. Either phase can be repeated, since a mediator that is already
 * registered stays in place.
 */
#include "shell/startupcommand.h"

#include "base/log.h"
#include "bus/applicationfacade.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "settings/device/platform.h"
#include "shell/applicationmediator.h"
#include "shell/customizationmanager.h"
#include "shell/errors/mlogmediator.h"
#include "shell/nav/navigationmediator.h"
#include "table/tiles/geometrypack.h"

namespace mj {

namespace {

const QString startupCategory = "net.kelstrom.game.mobile.controller.StartupCommand";

template <class M>
void addOnce(MApplication* application)
{
    auto& facade = ApplicationFacade::getInstance();
    // Checked before building, because constructors already act: a second NavigationMediator would
    // put its own bar on the root view.
    if (!facade.hasMediator(M::NAME)) facade.addMediator(std::make_shared<M>(application));
}

void start(MApplication* application)
{
    // Without its shapes the client can still do all but show a table.
    guarded(startupCategory, "execute()", [] { GeometryPack::init(); });
    Platform::instance().keepAwake(true);
    Platform::instance().runInBackground(true);
    addOnce<ApplicationMediator>(application);
    addOnce<CustomizationManager>(application);
}

void init(MApplication* application)
{
    // The alert that explains why the player is back at the login stays open.
    for (ZAlert* alert : ZAlert::openAlerts())
        if (alert != MLogMediator::disconnectAlert()) ZAlert::remove(alert);
    addOnce<MLogMediator>(application);
    // A failure while the navigation is built is logged and doesn't leave the command.
    guarded(startupCategory, "execute()", [&] { addOnce<NavigationMediator>(application); });
}

}

void StartupCommand::execute(Notification& notification)
{
    auto* application = qobject_cast<MApplication*>(notification.body(ApplicationFacade::STARTUP));
    Log::info(startupCategory, "execute(): starting up..");
    notification.type() == "startup" ? start(application) : init(application);
}

}
