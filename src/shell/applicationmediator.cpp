/*
 * Installs the log targets first, then fills the table of commands in two steps. Each registering
 * command must be bound before the notification that runs it is sent.
 */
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
    m_targets = {std::make_shared<ConsoleLogTarget>(), m_history};
    for (const auto& target : m_targets)
        Log::addTarget(target);

    bindFree({{COMMAND::REGISTER_COMMON_COMMANDS, commandFactory<RegisterCommonCommandsCommand>()}});
    notify(COMMAND::REGISTER_COMMON_COMMANDS);
    bindFree({{COMMAND::REGISTER_COMMANDS, commandFactory<RegisterCommandsCommand>()}});
    notify(COMMAND::REGISTER_COMMANDS);
}

ApplicationMediator::~ApplicationMediator()
{
    for (const auto& target : m_targets)
        Log::removeTarget(target);
}

void ApplicationMediator::onDropped()
{
    // Only this reference goes: m_targets still holds the same history, so logging continues while
    // getLogHistory() already answers "no history log".
    m_history = nullptr;
}

QString ApplicationMediator::getLogHistory() const
{
    return m_history ? m_history->text() : "no history log";
}

}
