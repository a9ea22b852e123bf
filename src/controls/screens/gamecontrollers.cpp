/*
 * Keeps a maker for each game type, puts the mediator it builds on the bus, and finds or drops
 * that mediator by its registered name.
 */
#include "controls/screens/gamecontrollers.h"

#include "base/failure.h"
#include "bus/applicationfacade.h"
#include "settings/vocabulary/notifconst.h"

namespace mj {

QHash<int, GameControllers::Controller>& GameControllers::all()
{
    static QHash<int, Controller> all;
    return all;
}

void GameControllers::start(int gameType, QObject* view)
{
    // An unknown type throws before anything is traced or registered.
    const auto found = all().constFind(gameType);
    if (found == all().cend())
        throw Failure("EnterGameCommand: Unknown GameType gTypeId=" + QString::number(gameType));
    Notifier::notify(NotifConst::ERRORS::TRACE,
                     QString("#####  EnterGameCommand: enter %1 game..").arg(found->label));
    Notifier::facade().addMediator(found->make(view));
}

std::shared_ptr<Mediator> GameControllers::running()
{
    // The bus is asked for each name, since no record is kept here of which game was started.
    for (const Controller& controller : std::as_const(all()))
        if (auto mediator = Notifier::facade().getMediator(controller.mediator)) return mediator;
    return nullptr;
}

void GameControllers::drop()
{
    for (const Controller& controller : std::as_const(all()))
        Notifier::facade().dropMediator(controller.mediator);
}

}
