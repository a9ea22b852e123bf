/*
 * Runs the flower phase before the first move, with the same messages handled twice:
 * preGameAction() looks ahead and settles whose move it is and how long he has, and dispatch()
 * later brings the table's own state up to date. Each pass keeps its own flags, m_phaseAhead and
 * somebodyReplacedFlower for the first, replaceFlowersIsActive and somebodyWasAsked for the
 * second. They can differ at a given moment, so neither pass may read the other's. setDealState()
 * sets both when a deal is already in the phase.
 */
#include "variants/chinese/gamemediator_co.h"

#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/tiles.h"
#include "table/tiles/gametile.h"

namespace mj {

namespace {

// The first player has the intro and a new hand to look at; those after him only count their flowers.
constexpr int FirstDealExtraSeconds = 80;
constexpr int LaterDealExtraSeconds = 90;
constexpr int NextPlayerSeconds = 10;

}

void GameMediator_CO::callReplaceFlowers(int count)
{
    notify(NotifConst::ERRORS::TRACE, "calling callReplaceFlowers: flowersCount=" + QString::number(count));
    gameProxy().replaceFlowers(joinedGame().roomID(), joinedGame().gameID(), count, turn().now().peek);
}

void GameMediator_CO::preGameAction(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    switch (message.type()) {
    case FROM_WALL_TO_CONCEALED:
    case FROM_DEADWALL_TO_CONCEALED:
    case FROM_CONCEALED_TO_MELDED:
    case USER_ID_MOVE_NOW:
        // While the phase is open ahead, these messages don't reach the base class, so the turn
        // set by askForFlowers() stays.
        if (m_phaseAhead) return;
        break;
    case REPLACE_FLOWERS_COUNT:
        somebodyReplacedFlower = true;
        return;
    case REPLACE_FLOWERS:
        m_phaseAhead = message.message() == "start";
        somebodyReplacedFlower = false;
        if (m_phaseAhead)
            return askForFlowers(message, stMoveTime + (currentDealNumber() <= 1 ? FirstDealExtraSeconds
                                                                                 : LaterDealExtraSeconds));
        // Any text but "start" hands the move to the dealer, but only "end" also starts his timer.
        setMoveNow(message.id(), MoveNow::PLAYER, dealer());
        if (message.message() == "end") setTimer(message, MoveTimeout::FirstMoveSeconds);
        return;
    case REPLACE_FLOWERS_SIDE:
        // Until a first count has come in, the time already running goes on, so naming a player
        // doesn't restart it. After that each named player gets 10 seconds.
        return askForFlowers(message,
                             somebodyReplacedFlower ? NextPlayerSeconds : turn().ahead().time.secondsLeft());
    }
    VariantMediator::preGameAction(message);
}

void GameMediator_CO::askForFlowers(const GameMessageModel& message, int seconds)
{
    setMoveNow(message.id(), MoveNow::FLOWERS, message.userId());
    setTimer(message, seconds);
}

void GameMediator_CO::dispatch(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    VariantMediator::dispatch(message);
    if (message.type() == REPLACE_FLOWERS) replaceFlowers(message.message());
    if (message.type() == REPLACE_FLOWERS_SIDE) replaceFlowersSide(message.message());
    if (message.type() == REPLACE_FLOWER) replaceFlowerInProgress = true;
}

void GameMediator_CO::replaceFlowers(const QString& text)
{
    replaceFlowersIsActive = text == "start";
    // Reset only on "start", so that it still tells at the end whether a side was named.
    if (replaceFlowersIsActive) somebodyWasAsked = false;
    setLocalDealState(replaceFlowersIsActive ? LOCAL_DEAL_PREPARE : LOCAL_DEAL_ACTIVE);
}

void GameMediator_CO::replaceFlowersSide(const QString& side)
{
    somebodyWasAsked = true;
    // "repeat" is no wind and must not overwrite the side it refers to.
    if (Tiles::getWindIdBySide(side) > 0) lastSideReplacedFlower = side;
}

void GameMediator_CO::setDealState(int state)
{
    VariantMediator::setDealState(state);
    if (state != Enum::DealState::REPLACE_FLOWERS) return;
    replaceFlowersIsActive = m_phaseAhead = true;
    setMoveNow(0, MoveNow::FLOWERS, userIdMoveNow());
    setLocalDealState(LOCAL_DEAL_PREPARE);
    // No message names the player here, so his seat is passed on as if one had; the override in a
    // derived class then shows the prompt or hint.
    if (const auto player = seated(userIdMoveNow())) replaceFlowersSide(player->realside());
}

void GameMediator_CO::fromConcealedToMelded(const QString& side, int tileId, bool plainMode, bool asFlower)
{
    if (GameTile::isFlower(tileId)) nextConcealedFromEnd = true;
    VariantMediator::fromConcealedToMelded(side, tileId, plainMode, asFlower);
}

}
