/*
 * Enters the lobby's skins in the Skins registry, as one table under the name "Lobby".
 */
#include "lobby/lobbyskins.h"

#include "controls/frame/skins.h"

namespace mj {

void registerLobbySkins()
{
    // The first string alone does not tell the rows apart: GamesList has one for "phone" and one
    // for "tablet". The first two together are unique. Names with an empty second string have a
    // single row here. A new skin needs its own row.
    Skins::add("Lobby", {
                            {"GamesList", "phone", "GamesListPhoneSkin"},
                            {"GamesList", "tablet", "GamesListTabletSkin"},
                            {"HelpOverlay", "gamesList", "HelpOverlayGamesSkin"},
                            {"Home", "", "HomeSkin"},
                            {"JoinConfirmation", "", "JoinConfirmationSkin"},
                            {"Lobby", "", "LobbySkin"},
                            {"LobbyMenu", "", "LobbyMenuSkin"},
                            {"NavigationBar", "", "NavigationBarSkin"},
                            {"NotEnough", "", "NotEnoughSkin"},
                            {"Portrait", "", "PortraitSkin"},
                            {"ReturnToGame", "", "ReturnToGameSkin"},
                            {"SubmitTerms", "", "SubmitTermsSkin"},
                        });
}

}
