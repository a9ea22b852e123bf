#include "play/controller/gamemediatorbase.h"

#include "base/log.h"
#include "models/game/gamesnapshotmodel.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/notifconst.h"
#include "table/tiles/tile.h"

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
    m_snapshotPeek = std::numeric_limits<int>::max();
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
    for (const auto& tile : snapshot.playersTiles())
        restoring("Manage Tiles", [&] {
            processGameSnapshotTile(*tile);
            // The flower or kong that lies there has had its draw.
            nextConcealedFromEnd = false;
        });
    restoring("Start GAM and set Stuff..", [&] {
        // How much of his time is left isn't told.
        if (snapshot.userIdMoveNow()) setMoveNow(0, MoveNow::PLAYER, snapshot.userIdMoveNow());
        m_isDealing = snapshot.playersTiles().isEmpty();
        m_turn.joinIn();
        if (const int seconds = snapshot.CoffeeBreakSecLeft(); seconds > 0)
            m_turn.expect({0, MoveNow::BREAK, 0, 0, MoveTimeout(seconds)});
        setDealState(snapshot.dealStateId());
        displayMoveNow();
        setCurrentDealNumber(snapshot.CurrentDeal());
        notify(NotifConst::GAME::ROUND_WIND_CHANGED, snapshot.RoundWind());
        startCallingGAM();
    });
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
