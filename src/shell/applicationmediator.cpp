#include "shell/applicationmediator.h"

#include "bus/applicationfacade.h"
#include "settings/vocabulary/notifconst.h"
#include "shell/commandtable.h"
#include "shell/loghistory.h"

namespace mj {

namespace COMMAND = NotifConst::COMMAND;

ApplicationMediator::ApplicationMediator(QObject* application)
    : Mediator(NAME, application)
    , m_history(std::make_shared<LogHistory>())
{
    Log::addTarget(std::make_shared<ConsoleLogTarget>());
    Log::addTarget(m_history);

    bindFree({{COMMAND::REGISTER_COMMON_COMMANDS, commandFactory<RegisterCommonCommandsCommand>()}});
    notify(COMMAND::REGISTER_COMMON_COMMANDS);
    bindFree({{COMMAND::REGISTER_COMMANDS, commandFactory<RegisterCommandsCommand>()}});
    notify(COMMAND::REGISTER_COMMANDS);
}

void ApplicationMediator::onDropped()
{
    Log::removeAllTargets();
    m_history = nullptr;
}

QString ApplicationMediator::getLogHistory() const
{
    return m_history ? m_history->text() : "no history log";
}

}
