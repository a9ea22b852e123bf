/*
 * Fills two registries so that popups and skins can be found at run time: PopupRegistry receives
 * mediator classes, and Skins receives rows that tie a component's name and a variant to a skin's
 * name. All the work is in one function, which builds no popup or skin itself. The skin lists are
 * split by the stage they serve, such as waiting, results, play and questions to the player, yet
 * they all go under the one key "Gamescreen".
 */
#include "gamescreen/registration.h"

#include "controls/frame/skins.h"
#include "controls/popups/popupregistry.h"
#include "gamescreen/results/mendgamepopupmediator.h"
#include "gamescreen/waiting/waitinggamemobilemediator.h"

namespace mj {

void registerGameScreen()
{
    // The mediator is given as a type, so a misspelt class fails to compile; the strings of the
    // skin rows get no such check.
    PopupRegistry::add<WaitingGameMobileMediator>();
    // JoiningGame has two rows told apart by the middle string, phone or tablet, so a row is
    // identified by its first two strings together. Rows that name no variant leave the middle one
    // empty.
    Skins::add("Gamescreen", {
                                 {"WaitingGame", "", "WaitingGameSkin"},
                                 {"HelpOverlay", "waiting", "HelpOverlayWatingSkin"},
                                 {"JoiningGame", "phone", "JoiningGamePhoneSkin"},
                                 {"JoiningGame", "tablet", "JoiningGameTabletSkin"},
                             });
    PopupRegistry::add<MEndGamePopupMediator>();
    Skins::add("Gamescreen", {
                                 {"EndGamePopup", "", "EndGameMobileSkin"},
                                 {"PlayerResults", "", "PlayerResultsSkin"},
                                 {"WinnerHandDetails", "", "WinnerHandDetailsSkin"},
                                 {"WinnerHandValue", "", "WinnerHandValueSkin"},
                                 {"FbShare", "", "FbShareSkin"},
                                 {"ResultsButton", "", "ResultsButtonSkin"},
                                 {"SeatReservingTimer", "", "SeatReservingTimerSkin"},
                             });
    Skins::add("Gamescreen", {
                                 {"QelGameView", "", "MobileGameViewSkin"},
                                 {"InGameInfo", "", "InGameInfoSkin"},
                                 {"InGameChat", "", "InGameChatSkin"},
                                 {"InGameAvs", "", "InGameAvsSkin"},
                                 {"PlayerBar", "", "PlayerBarSkin"},
                                 {"PlayerAv", "", "PlayerAvSkin"},
                                 {"PlayerTip", "", "PlayerTipSkin"},
                                 {"DMenu", "", "DMenuSkin"},
                                 {"GameButtonBar", "", "GameBBTransSkin"},
                                 {"BLMenu", "", "BLMenuSkin"},
                                 {"OLPopupMenu", "", "OLPopupMenuSkin"},
                             });
    Skins::add("Gamescreen", {
                                 {"CharlestonePopup", "", "CharlestoneSkin"},
                                 {"ChowChooserPopup", "", "ChowChooserSkin"},
                                 {"DeadHandConfirmationPopup", "", "DeadHandConfirmationSkin"},
                                 {"DefineJokerPopup", "", "DefineJokerSkin"},
                                 {"KongChooserPopup", "", "KongChooserSkin"},
                                 {"LeaveGameConfirmationPopup", "", "LeaveGameConfirmationSkin"},
                                 {"MPanel", "mahjong", "MahjongQuestionSkin"},
                                 {"ReplaceFlowers", "", "ReplaceFlowersSkin"},
                             });
}

}
