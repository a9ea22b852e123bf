/*
 * Makes the lobby known to three registries: Skins gets the names of its skins, ScreenRegistry a
 * mediator for each screen constant, and PopupRegistry the mediators of the popups. The lists are
 * independent of each other, so a new screen or popup has to be entered in each one that concerns
 * it.
 */
#include "lobby/registration.h"

#include "controls/frame/skins.h"
#include "controls/popups/popupregistry.h"
#include "controls/screens/screenregistry.h"
#include "lobby/community/communitymediator.h"
#include "lobby/entrance/lobbymediator.h"
#include "lobby/gameslist/gameslistmediator.h"
#include "lobby/home/homemediator.h"
#include "lobby/popups/archivelinkpopupmediator.h"
#include "lobby/popups/emailconfirmpopupmediator.h"
#include "lobby/popups/invitationpopupmediator.h"
#include "lobby/popups/joinconfirmationmediator.h"
#include "lobby/popups/notenoughmediator.h"
#include "lobby/popups/returntogamemediator.h"
#include "lobby/popups/submittermsmediator.h"
#include "lobby/popups/tournewroundmediator.h"
#include "lobby/tips/viewtipsmobilemediator.h"
#include "lobby/tournaments/jointournamentofficialmediator.h"
#include "lobby/tournaments/jointournamentsimplemediator.h"
#include "lobby/tournaments/tableinfomediator.h"
#include "lobby/tournaments/tournamentsmediator.h"
#include "settings/vocabulary/mconst.h"

namespace mj {

void registerLobby()
{
    // A row holds a name, a variant and the skin. SubmitTerms and ViewTips, for example, are the
    // classes of views, not of their mediators. The variant is empty where there is one skin for
    // all; GamesList has a row for phones and one for tablets, and none with an empty variant.
    Skins::add("Lobby", {
                            {"ArchiveLinkPopup", "", "ArchiveLinkPopupSkin"},
                            {"Community", "", "CommunitySkin"},
                            {"EmailConfirmPopup", "", "EmailConfirmPopupSkin"},
                            {"GamesList", "phone", "GamesListPhoneSkin"},
                            {"GamesList", "tablet", "GamesListTabletSkin"},
                            {"HelpOverlay", "gamesList", "HelpOverlayGamesSkin"},
                            {"Home", "", "HomeSkin"},
                            {"InvitationPopup", "", "InvitationPopupSkin"},
                            {"JoinConfirmation", "", "JoinConfirmationSkin"},
                            {"JoinTournamentSimple", "", "JoinTournamentSkin"},
                            {"Lobby", "", "LobbySkin"},
                            {"LobbyMenu", "", "LobbyMenuSkin"},
                            {"NavigationBar", "", "NavigationBarSkin"},
                            {"NotEnough", "", "NotEnoughSkin"},
                            {"ReturnToGame", "", "ReturnToGameSkin"},
                            {"SubmitTerms", "", "SubmitTermsSkin"},
                            {"TableInfoPopup", "", "TableInfoPopupSkin"},
                            {"TournamentsList", "", "TournamentsListSkin"},
                            {"TourNewRoundConfirmation", "", "TourNewRoundConfirmationSkin"},
                            {"ViewTips", "", "ViewTipsSkin"},
                        });

    // The keys are the constants that changeScreen() is called with: BACK in a tournament's screen
    // leads to TOURNAMENTS_LIST, for one.
    ScreenRegistry::add<CommunityMediator>(MEnum::Screen::COMMUNITY);
    ScreenRegistry::add<GamesListMediator>(MEnum::Screen::GAMES_LIST);
    ScreenRegistry::add<HomeMediator>(MEnum::Screen::HOME);
    ScreenRegistry::add<LobbyMediator>(MEnum::Screen::LOBBY);
    // Two constants with a mediator each, but the skins above have one entry for both,
    // JoinTournamentSimple, the view that JoinTournamentBaseMediator works with.
    ScreenRegistry::add<JoinTournamentOfficialMediator>(MEnum::Screen::JOINING_TOUR_OFFICIAL);
    ScreenRegistry::add<JoinTournamentSimpleMediator>(MEnum::Screen::JOINING_TOUR_SIMPLE);
    ScreenRegistry::add<TournamentsMediator>(MEnum::Screen::TOURNAMENTS_LIST);
    ScreenRegistry::add<ViewTipsMobileMediator>(MEnum::Screen::VIEW_TIPS);

    // Popups are added by class alone, without a key. Their constructors differ:
    // SubmitTermsMediator takes just a host, while ReturnToGameMediator and TourNewRoundMediator
    // take parameters, too.
    PopupRegistry::add<ArchiveLinkPopupMediator>();
    PopupRegistry::add<EmailConfirmPopupMediator>();
    PopupRegistry::add<InvitationPopUpMediator>();
    PopupRegistry::add<JoinConfirmationMediator>();
    PopupRegistry::add<NotEnoughMediator>();
    PopupRegistry::add<ReturnToGameMediator>();
    PopupRegistry::add<SubmitTermsMediator>();
    PopupRegistry::add<TableInfoMediator>();
    PopupRegistry::add<TourNewRoundMediator>();
}

}
