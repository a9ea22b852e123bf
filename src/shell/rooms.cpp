#include "shell/rooms.h"

#include "account/registration.h"
#include "chat/registration.h"
#include "controls/frame/ui.h"
#include "controls/screens/screenregistry.h"
#include "lobby/registration.h"
#include "settings/vocabulary/mconst.h"
#include "shell/login/loginmediator.h"

namespace mj {

void registerRooms()
{
    Ui::registerTypes();
    registerChat();
    registerLobby();
    registerAccount();

    ScreenRegistry::add<LoginMediator>(MEnum::Screen::LOGIN);
}

}
