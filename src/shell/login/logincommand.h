#pragma once

#include "bus/command.h"

namespace mj {

/// Brings the login screen, with all that a login needs.
class LoginCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
