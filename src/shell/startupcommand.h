#pragma once

#include "bus/command.h"

namespace mj {

/// Starts the client up in two phases: "startup" sets it going and loads, "init" comes when all is loaded.
/// The body is the root application. Runs again after every logout.
class StartupCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
