#pragma once

#include "bus/command.h"

namespace mj {

/// Writes down how the client stands and leaves the text with the user proxy; with the body true also on the
/// clipboard.
class CollectDebugInformationCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
