/*
 * Gathers the rooms' registrations into one call, which prepareClient() makes after setting the
 * platform.
 */
#include "shell/rooms.h"

#include "account/registration.h"
#include "avatars/registration.h"
#include "chat/registration.h"
#include "controls/frame/ui.h"
#include "controls/screens/screenregistry.h"
#include "gamescreen/registration.h"
#include "lobby/registration.h"
#include "play/registration.h"
#include "settings/vocabulary/mconst.h"
#include "shell/login/loginmediator.h"
#include "table/stage/tableview.h"
#include "variants/registration.h"

namespace mj {

void registerRooms()
{
    Ui::registerTypes();
    registerAvatars();
    registerChat();
    TableView::registerTypes();
    registerPlay();
    registerGameScreen();
    registerVariants();
    registerLobby();
    registerAccount();

    // The login belongs to the shell and has no registration function of its own here. Without
    // this entry ChangeScreenCommand would find no screen under that name.
    ScreenRegistry::add<LoginMediator>(MEnum::Screen::LOGIN);
}

}
