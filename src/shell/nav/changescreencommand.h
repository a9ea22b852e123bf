#pragma once

#include "bus/command.h"

namespace mj {

/// Takes the current screen's mediator away and brings that of the requested one; without a name only the
/// former. For a screen that is yet to come the current one stays.
class ChangeScreenCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
