#pragma once

#include "bus/command.h"

namespace mj {

/// Applies the user's stored settings to the client, after each answer with his data.
class UserDataUpdatedCommand : public Command
{
public:
    void execute(Notification& notification) override;
};

}
