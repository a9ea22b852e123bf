/*
 * Keeps the counts of the Japanese rules from two sources: dispatch() for running play and the
 * snapshot methods for a game that is already under way. Both go through the same virtual methods,
 * so a derived class that overrides these shows either source. newDeal() must reset the dora
 * counts, since each indicator raises one of them and the place of the next follows from it.
 */
#include "variants/japanese/gamemediator_rcr.h"

#include "models/game/gamesnapshotmodel.h"
#include "play/queue/messagetext.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

void GameMediator_RCR::newDeal(int dealNumber)
{
    doraCount = uraDoraCount = firstDoraCount();
    doraIds.clear();
    setReadyCounter(0);
    VariantMediator::newDeal(dealNumber);
}

void GameMediator_RCR::dispatch(const GameMessageModel& message)
{
    using namespace MoveTypes::ID;
    VariantMediator::dispatch(message);
    const int value = MessageText::integer(message.message());
    // clang-format off
    switch (message.type()) {
    case DORA_INDICATOR: return doraIndicator(value);
    case READY: return ready(message.userId(), value);
    case SHOW_BETS_COUNTER: return setReadyCounter(value);
    case SHOW_JM_COUNTER: return showCounter(value);
    case JM_DEALER_CHANGED: return JM_DealerChanged(value);
    case JM_RENCHAN_CHANGED: return renchan(value);
    case URA_DORA:
        for (const int fullId : MessageText::tileIds(message.message()))
            uraDora(fullId);
    }
    // clang-format on
}

void GameMediator_RCR::setGameSnapshot(const GameSnapshotModel& snapshot)
{
    VariantMediator::setGameSnapshot(snapshot);
    // After the base call, so that the snapshot's totals replace any counts changed during it.
    setReadyCounter(snapshot.BetsTotalCount());
    showCounter(snapshot.rcrCounterValue());
    JM_DealerChanged(snapshot.rcrDealerChanged());
    renchan(snapshot.rcrRenchanCounter());
}

void GameMediator_RCR::processGameSnapshotTile(const TileDescrModel& tile)
{
    // A melded tile with such an id stands for a declared riichi: it is counted without animation
    // and kept from the base class.
    const bool isRiichiMarker = tile.tileId() >= 91 && tile.tileId() <= 94;
    if (tile.state() == TileDescrModel::MELDED && isRiichiMarker)
        return ready(tile.userId(), tile.tileId(), false);
    if (tile.state() == TileDescrModel::DORA_INDICATOR) doraIndicator(tile.tileId(), false);
    VariantMediator::processGameSnapshotTile(tile);
}

void GameMediator_RCR::doraIndicator(int fullId, bool)
{
    // The last two digits are the kind, so 1234 is stored as 34.
    doraIds << fullId % 100;
    ++doraCount;
}

void GameMediator_RCR::uraDora(int fullId, bool)
{
    doraIds << fullId % 100;
    ++uraDoraCount;
}

void GameMediator_RCR::ready(int, int, bool)
{
    // Goes through the virtual setter, so that a derived class shows the new count too.
    setReadyCounter(readyCounter() + 1);
}

}
