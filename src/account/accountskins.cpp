#include "account/accountskins.h"

#include "controls/skins.h"

namespace mj {

void registerAccountSkins()
{
    Skins::add("Account", {
                              {"Login", "", "LoginSkin"},
                              {"MPanel", "login", "LoginPanelSkin"},
                          });
}

}
