#include "lobby/registration.h"

#include "controls/frame/skins.h"
#include "controls/popups/popupregistry.h"
#include "controls/screens/screenregistry.h"
#include "lobby/entrance/lobbymediator.h"
#include "lobby/gameslist/gameslistmediator.h"
#include "lobby/home/homemediator.h"
#include "lobby/popups/joinconfirmationmediator.h"
#include "lobby/popups/notenoughmediator.h"
#include "lobby/popups/returntogamemediator.h"
#include "lobby/popups/submittermsmediator.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

void registerLobby()
{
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
                            {"ReturnToGame", "", "ReturnToGameSkin"},
                            {"SubmitTerms", "", "SubmitTermsSkin"},
                        });

    ScreenRegistry::add<GamesListMediator>(MEnum::Screen::GAMES_LIST);
    ScreenRegistry::add<HomeMediator>(MEnum::Screen::HOME);
    ScreenRegistry::add<LobbyMediator>(MEnum::Screen::LOBBY);

    PopupRegistry::add<JoinConfirmationMediator>();
    PopupRegistry::add<NotEnoughMediator>();
    PopupRegistry::add<ReturnToGameMediator>();
    PopupRegistry::add<SubmitTermsMediator>();
}

}
