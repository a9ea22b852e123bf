/*
 * Adds two entries to the skins under "Account", one with an empty middle field.
 */
#include "account/accountskins.h"

#include "controls/frame/skins.h"

namespace mj {

void registerAccountSkins()
{
    Skins::add("Account", {
                              {"Login", "", "LoginSkin"},
                              {"MPanel", "login", "LoginPanelSkin"},
                          });
}

}
