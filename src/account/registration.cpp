#include "account/registration.h"

#include "account/avatar/avatarsmediator.h"
#include "controls/frame/skins.h"
#include "controls/screens/screenregistry.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

void registerAccount()
{
    ScreenRegistry::add<AvatarsMediator>(MEnum::Screen::AVATARS);
    Skins::add("Account", {{"Avatars", "", "AvatarsSkin"}});
    Skins::add("Account", {
                              {"Login", "", "LoginSkin"},
                              {"MPanel", "login", "LoginPanelSkin"},
                          });
}

}
