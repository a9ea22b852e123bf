#pragma once

#include "bus/command.h"

namespace mj {

/// Sends the diagnostics to the server as an archive.
class UploadTraceOnServerCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
