/*
 * Shows the flower phase and, after it, the choice about a single flower. In the phase
 * replaceFlowersSide() either asks this user for a count or puts a hint at the player who is being
 * asked; buttons and keys both answer through callReplaceFlowers(). Later a tap on a flower opens
 * a menu, and flowerTileFullId carries the tile from tileClick() to onGuiActionClick(). The phase
 * methods call the base first, because they read the flags and the side that it stores.
 */
#include "variants/chinese/qelgamemediator_co.h"

#include "settings/texts/res.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/tiles.h"
#include "table/space/spacemobileflex.h"
#include "variants/rules/setasidemenu.h"

namespace mj {

void QelGameMediator_CO::replaceFlowers(const QString& text)
{
    GameMediator_CO::replaceFlowers(text);
    if (replaceFlowersIsActive) return announce("Game.Message.FlowersReplacingStarted");
    gui().closeReplaceFlowers();
    hideHint();
    // A phase closed by another text ends without a message and leaves the highlights alone.
    if (text != "end") return;
    announce(somebodyWasAsked ? "Game.Message.FlowersReplacingFinished" : nullptr);
    // The dealer keeps his drawn tile: it is his move.
    for (const char* wind : {"s", "w", "n"})
        removeHilight(gameProxy().getPlayerByRealside(wind)->userId());
}

void QelGameMediator_CO::replaceFlowersSide(const QString& side)
{
    GameMediator_CO::replaceFlowersSide(side);
    const auto me = imPlayer() ? seated(myUserID) : nullptr;
    // The base has just stored a new side, while "repeat" left the old one: after "s", a "repeat"
    // is compared as "s" with this user's seat.
    if (me && (side == "repeat" ? lastSideReplacedFlower : side) == me->realside()) {
        hideHint();
        // With no flowers in hand no prompt opens, and no count is sent from here.
        if (const int flowers = table().getConcealedFlowersCount(myLocation); flowers > 0)
            gui().showReplaceFlowers(flowers);
        return;
    }
    gui().closeReplaceFlowers();
    // A side without a wind leaves the hint that is already shown.
    if (Tiles::getWindIdBySide(side) < 0) return;
    hideHint();
    showHint(gameProxy().getPlayerByRealside(side)->location(),
             Res::getValue("Game.Dialog.ReplaceFlowers.replacingFlowers"));
}

void QelGameMediator_CO::replaceFlowersFailed(const FailedCall& call)
{
    if (call.refusal == MoveCameTooLate) showBubble(Res::getValue("Error.521"), 3000);
    // The count was not accepted, so the prompt is opened again, but only while the phase lasts
    // and the move is still this user's.
    if (replaceFlowersIsActive && turn().isMine()) replaceFlowersSide("repeat");
}

void QelGameMediator_CO::fromConcealedToMeldedArr(const QString& side, const QList<int>& tileIds)
{
    GameMediator_CO::fromConcealedToMeldedArr(side, tileIds);
    const auto player = gameProxy().getPlayerBySide(side);
    // The flag is cleared even if no player is found, so it can't carry over to a later tile.
    if (std::exchange(replaceFlowerInProgress, false) && player) removeHilight(player->userId());
}

void QelGameMediator_CO::tileClick(GameTile* tile)
{
    if (replaceFlowersIsActive) return;
    if (!tile || !tile->isFlower() || !mayChooseAbout(*tile)) return GameMediator_CO::tileClick(tile);
    tileClicked = tile;
    flowerTileFullId = tile->fullId();
    gui().displayActMenu(SetAsideMenu::items("flower"));
}

void QelGameMediator_CO::onGuiActionClick(ActionEvent& event)
{
    GameMediator_CO::onGuiActionClick(event);
    if (event.action() == GameViewAction::REPLACE_FLOWERS)
        return callReplaceFlowers(event.data().toMap().value("value").toInt());
    // The move is empty unless the event is a choice from the menu, so other actions end here.
    const QString move = SetAsideMenu::chosenMove(event, MoveTypes::GAME::REPLACE_FLOWER);
    if (!move.isEmpty()) callMakeMove(move, flowerTileFullId);
}

void QelGameMediator_CO::hotKeyPressed(int keyCode, bool mustSay, bool mustPut)
{
    if (localDealState() == LOCAL_DEAL_PREPARE) {
        // The digit is the count: Key_3 - Key_0 gives 3. N means none, the same as 0.
        if (keyCode >= Qt::Key_0 && keyCode <= Qt::Key_9) return callReplaceFlowers(keyCode - Qt::Key_0);
        if (keyCode == Qt::Key_N) return callReplaceFlowers(0);
    } else if (mustPut && localDealState() == LOCAL_DEAL_ACTIVE &&
               (keyCode == Qt::Key_D || keyCode == Qt::Key_R)) {
        if (const GameTile* flower = table().getConcealedFlowerTile(myLocation))
            callMakeMove(keyCode == Qt::Key_D ? MoveTypes::GAME::PUT_TILE : MoveTypes::GAME::REPLACE_FLOWER,
                         flower->fullId());
        // D and R end here even without a flower in hand, so the base class doesn't see them.
        return;
    }
    GameMediator_CO::hotKeyPressed(keyCode, mustSay, mustPut);
}

void QelGameMediator_CO::clearForNewGame()
{
    gui().closeReplaceFlowers();
    gui().removeActMenu();
    GameMediator_CO::clearForNewGame();
}

}
