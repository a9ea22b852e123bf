/*
 * Enters the account screens, the cashier popup and their skins in the registries of the
 * application. The mediators are registered by type under a screen name, the skins by component
 * name and style name.
 */
#include "account/registration.h"

#include "account/avatar/avatarsmediator.h"
#include "account/cashier/cashiermediator.h"
#include "account/settings/settingsmediator.h"
#include "controls/frame/skins.h"
#include "controls/popups/popupregistry.h"
#include "controls/screens/screenregistry.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

void registerAccount()
{
    ScreenRegistry::add<AvatarsMediator>(MEnum::Screen::AVATARS);
    Skins::add("Account", {{"Avatars", "", "AvatarsSkin"}});
    ScreenRegistry::add<SettingsMediator>(MEnum::Screen::SETTINGS);
    Skins::add("Account", {{"Settings", "", "SettingsSkin"}});
    // The second row is bound to the style name "login", which Login gives its panel in the
    // constructor. The two strings must stay equal.
    Skins::add("Account", {
                              {"Login", "", "LoginSkin"},
                              {"MPanel", "login", "LoginPanelSkin"},
                          });

    ScreenRegistry::add<CashierMediator>(MEnum::Screen::CASHIER);
    // The same mediator serves the cashier both as a screen and as a popup.
    PopupRegistry::add<CashierMediator>();
    Skins::add("Account", {
                              {"CashierMobile", "", "CashierMobileSkin"},
                              {"BuyChips", "", "BuyChipsSkin"},
                              {"BuyCoins", "", "BuyCoinsSkin"},
                              {"BuySubscription", "", "BuySubscriptionSkin"},
                              {"ConvertCoins", "", "ConvertCoinsSkin"},
                              {"BuyGameItems", "", "BuyGameItemsSkin"},
                          });
}

}
