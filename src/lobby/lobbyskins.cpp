#include "lobby/lobbyskins.h"

#include "controls/skins.h"

namespace mj {

void registerLobbySkins()
{
    Skins::add("Lobby", {
                            {"NavigationBar", "", "NavigationBarSkin"},
                            {"SubmitTerms", "", "SubmitTermsSkin"},
                        });
}

}
