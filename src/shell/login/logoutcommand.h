#pragma once

#include "bus/command.h"

namespace mj {

/// Takes everything down and starts the client up afresh, which ends at the login screen.
class LogoutCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
