/*
 * Keeps the list of game controllers and starts the one that matches a game type, by making its
 * mediator for the given view. Dropping goes through the whole list.
 */
#include "shell/games/gamecontrollers.h"

#include "base/failure.h"
#include "bus/applicationfacade.h"
#include "settings/vocabulary/notifconst.h"

#include <algorithm>

namespace mj {

QList<GameControllers::Controller>& GameControllers::all()
{
    // Built on the first call, so it is ready even for code that runs during static
    // initialisation.
    static QList<Controller> all;
    return all;
}

void GameControllers::start(int gameType, QObject* view)
{
    const auto found = std::find_if(all().cbegin(), all().cend(), [&](const Controller& controller) {
        return controller.gameType == gameType;
    });
    // Also the outcome when the list is empty.
    if (found == all().cend())
        throw Failure("EnterGameCommand: Unknown GameType gTypeId=" + QString::number(gameType));
    Notifier::notify(NotifConst::ERRORS::TRACE,
                     QString("#####  EnterGameCommand: enter %1 game..").arg(found->label));
    Notifier::facade().addMediator(found->make(view));
}

void GameControllers::drop()
{
    // Nothing records which controller was started, so each one's mediator is dropped by name.
    for (const Controller& controller : std::as_const(all()))
        Notifier::facade().dropMediator(controller.mediator);
}

}
