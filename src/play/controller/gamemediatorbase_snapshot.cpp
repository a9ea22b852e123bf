#include "play/controller/gamemediatorbase.h"

#include "play/queue/messagetext.h"

#include "base/log.h"
#include "models/game/gamesnapshotmodel.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/notifconst.h"
#include "settings/vocabulary/states.h"
#include "table/tiles/tile.h"

#include <algorithm>

namespace mj {

namespace {

/// A part of the restore that fails is reported, and the next part is still done.
template <class Work>
void restoring(const char* part, Work work)
{
    try {
        work();
    } catch (const std::exception& e) {
        reportError(GameMediatorBase::NAME.str() + ".handleNotification",
                    QString::fromUtf8(e.what()) + " --- " + part);
    }
}

}

void GameMediatorBase::callGameSnapshot()
{
    m_snapshotPeek = SnapshotIsAwaited;
    gameProxy().gameSnapshot(joinedGame().roomID(), joinedGame().gameID());
}

void GameMediatorBase::handleGameSnapshotSuccess(const std::shared_ptr<GameSnapshotModel>& snapshot)
{
    m_snapshotPeek = required(snapshot)->lastPeek();
    gameProxy()._dealDices = snapshot->DealDice();
    takeWindsOf(*snapshot);
    setGameSnapshot(*snapshot);
}

/// A new deal may have begun since the table's state was read.
void GameMediatorBase::takeWindsOf(const GameSnapshotModel& snapshot)
{
    bool haveMoved = false;
    for (const auto& seat : snapshot.Players()) {
        const GameUserPtr player = seated(seat->Id());
        if (!player || seat->Side().isEmpty() || seat->Side() == player->realside()) continue;
        player->setRealside(seat->Side());
        haveMoved = true;
    }
    if (haveMoved) takeNewSeats();
}

void GameMediatorBase::setGameSnapshot(const GameSnapshotModel& snapshot)
{
    preDiscardsCount = 0;
    // The tile in the slot was thrown after all others, wherever it is listed.
    auto tiles = snapshot.playersTiles();
    std::stable_partition(tiles.begin(), tiles.end(),
                          [](const auto& tile) { return tile->state() != TileDescrModel::SLOT; });
    for (const auto& tile : tiles)
        restoring("Manage Tiles", [&] { processGameSnapshotTile(*tile); });
    // The flowers and kongs that lie there have had their draws.
    nextConcealedFromEnd = false;
    restoring("Start GAM and set Stuff..", [&] {
        // How much of his time is left isn't told.
        if (snapshot.userIdMoveNow()) setMoveNow(0, MoveNow::PLAYER, snapshot.userIdMoveNow());
        m_stage = snapshot.playersTiles().isEmpty() ? Stage::Dealing : Stage::Playing;
        setDealState(snapshot.dealStateId());
        // These states don't say by themselves whether the deal goes on.
        if (dealState >= Enum::DealState::FORCED_FINISH && turn().ahead().type.isNull()) dealIsEnded = true;
        // While the next deal is dealt, the state may still be that of the last one. Nobody deals in a break.
        if (m_stage == Stage::Dealing && snapshot.CoffeeBreakSecLeft() <= 0) dealIsEnded = false;
        if (dealIsEnded) preEndDeal(GameMessageModel());
        // Its end was told before he came.
        if (gameProxy().currentGameState() >= States::Game::COMPLETED) preEndGame(GameMessageModel());
        if (const int seconds = snapshot.CoffeeBreakSecLeft(); seconds > 0) {
            takeBreak(0, 0, seconds);
            setCoffeeBreakAvailable(false);
        }
        displayMoveNow();
        setCurrentDealNumber(snapshot.CurrentDeal());
        notify(NotifConst::GAME::ROUND_WIND_CHANGED, snapshot.RoundWind());
        gameProxy().setMessageID(std::max(0, m_snapshotPeek - RecalledIds));
        m_recalledPeek = NothingRecalled;
        m_recalled.clear();
        if (m_gameIsEnded) return;
        startCallingGAM();
        askForNews();
    });
}

bool GameMediatorBase::recallTurn(const ModelList<GameMessageModel>& messages)
{
    for (const auto& message : messages)
        if (message->id() <= m_snapshotPeek && message->id() > m_recalledPeek) m_recalled.append(message);
    const bool isReturning = m_recalledPeek == NothingRecalled;
    if (isReturning && !messages.isEmpty() && messages.last()->id() < m_snapshotPeek) return false;
    if (!isReturning && m_recalled.isEmpty()) return true;
    if (isReturning) m_turn.joinIn();
    // A server that has told of some may hold others up: they come later.
    m_recalledPeek = m_recalled.isEmpty() ? m_snapshotPeek : m_recalled.last()->id();
    gameProxy().setMessageID(std::max(gameProxy().messageID(), m_recalledPeek));
    for (const auto& message : std::exchange(m_recalled, {}))
        recall(*message);
    displayMoveNow();
    return true;
}

void GameMediatorBase::recall(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    const int type = message.type();
    if (type == NEW_DEAL) m_turn.count(0, 0);
    if (type == DEAL_TURN) m_turn.count(0, MessageText::integer(message.message()));
    if (type == USER_CAN_MAKE_MOVE) GameMediatorBase::dispatch(message);
    if (QList{NEW_DEAL, MAKE_MOVE, FROM_WALL_TO_CONCEALED, FROM_SLOT_TO_DISCARDS}.contains(type))
        m_turn.endOffers();
    // He may have lost his seat since the table let him in. After an older loss he has come back.
    const int arrival = joinedGame().LastPeak() > 0 ? joinedGame().LastPeak() : skipPeek;
    const bool isSinceThen = arrival > 0 && message.id() > arrival;
    if (isSinceThen && type == SYSTEM_PRIVATE_MESSAGE && message.message() == "Kick")
        GameMediatorBase::dispatch(message);
}

void GameMediatorBase::processGameSnapshotTile(const TileDescrModel& tile)
{
    const QString state = tile.state();
    if (state == TileDescrModel::SLOT) {
        fromWallToSlot(sideOf(tile.userId()), tile.tileId());
        setMoveNow(0, MoveNow::SLOT, tile.userId(), tile.tileId());
    } else if (state == TileDescrModel::CONCEALED) {
        fromWallToConcealed(sideOf(tile.userId()), tile.tileId(), false, true);
    } else if (state == TileDescrModel::MELDED && tile.tileId() != GTile::BLANK) {
        fromWallToMelded(sideOf(tile.userId()), tile.tileId(), tile.group());
    } else if (state == TileDescrModel::DISCARDS) {
        ++preDiscardsCount;
        fromWallToDiscards(sideOf(tile.userId()), tile.tileId());
    }
}

void GameMediatorBase::setDealState(int state)
{
    using namespace Enum::DealState;
    dealState = state;
    const bool isOver =
        state == WRONG_MAHJONG || state == WRONG_MAHJONG_SELF || state == MAHJONG || state == MAHJONG_SELF;
    if (isOver || state == PLAYING) dealIsEnded = isOver;
    setLocalDealState(isOver ? LOCAL_DEAL_INACTIVE : LOCAL_DEAL_ACTIVE);
}

}
