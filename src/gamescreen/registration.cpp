#include "gamescreen/registration.h"

#include "controls/frame/skins.h"

namespace mj {

void registerGameScreen()
{
    Skins::add("Gamescreen", {
                                 {"CharlestonePopup", "", "CharlestoneSkin"},
                                 {"ChowChooserPopup", "", "ChowChooserSkin"},
                                 {"DeadHandConfirmationPopup", "", "DeadHandConfirmationSkin"},
                                 {"DefineJokerPopup", "", "DefineJokerSkin"},
                                 {"KongChooserPopup", "", "KongChooserSkin"},
                                 {"LeaveGameConfirmationPopup", "", "LeaveGameConfirmationSkin"},
                                 {"ReplaceFlowers", "", "ReplaceFlowersSkin"},
                             });
}

}
