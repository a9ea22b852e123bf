#pragma once

#include "bus/command.h"

namespace mj {

/// Replaces the current screen's mediator with that of the requested screen; without a name it only removes
/// it. When the requested screen isn't built yet, the current one stays.
class ChangeScreenCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
