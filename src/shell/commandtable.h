#pragma once

#include "bus/command.h"

namespace mj {

/// Binds commands to the names that have none yet.
void bindFree(std::initializer_list<std::pair<QString, CommandFactory>> commands);

/// The two halves of the table that says which command runs for which notification.
class RegisterCommonCommandsCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

class RegisterCommandsCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
