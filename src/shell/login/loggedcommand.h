#pragma once

#include "bus/command.h"

namespace mj {

/// Sets the client up for the user who has signed in, and shows his first screen.
class LoggedCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
