#pragma once

#include "bus/applicationfacade.h"
#include "session/user/userproxy.h"

namespace mj {

/// Asks for the user's account again.
class RefreshAccountCommand : public Command
{
public:
    void execute(Notification&) override { need<UserProxy>()->getAccount(); }
};

/// Builds the edition's lists of choices anew, in the language of now.
class RefreshDataCommand : public Command
{
public:
    void execute(Notification&) override
    {
        if (const auto user = facade().getProxy<UserProxy>()) user->partnerSettings().refreshAll();
    }
};

}
