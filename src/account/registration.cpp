#include "account/registration.h"

#include "controls/frame/skins.h"

namespace mj {

void registerAccount()
{
    Skins::add("Account", {
                              {"Login", "", "LoginSkin"},
                              {"MPanel", "login", "LoginPanelSkin"},
                          });
}

}
