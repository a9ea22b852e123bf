#pragma once

#include "bus/command.h"

namespace mj {

/// From the lobby to the joined table. A table that can't be shown is left again at once.
class EnterGameCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

/// Back to the list that the table came from.
class ExitGameCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
