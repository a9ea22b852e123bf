/*
 * Splits moves of several tiles into calls for one tile each, in the order of the list. dispatch()
 * calls the list methods directly or through an action method, which parses the text and clears
 * the current move where a tile is drawn into a hand. The steps from the walls are empty here and
 * lockTile() and unlockTile() throw, so a subclass supplies what happens to a tile.
 */
#include "play/controller/gamemediatorbase.h"

#include "play/queue/messagetext.h"
#include "table/tiles/tile.h"

namespace mj {

// From the wall

void GameMediatorBase::fromWallToMeldedArr(const QString& side, const QList<int>& tileIds, int group)
{
    // All tiles of one call get the same group. An empty list does nothing.
    for (const int tileId : tileIds)
        fromWallToMelded(side, tileId, group);
}

// Empty rather than throwing, so a mediator that doesn't track these tiles can still take the
// message.
void GameMediatorBase::fromWallToMelded(const QString&, int, int, bool, bool) {}

void GameMediatorBase::actionFromDeadWallToMelded(const GameMessageModel& message)
{
    fromDeadWallToMeldedArr(message.userId(), MessageText::tileIds(message.message()));
}

// Takes the user's id where fromWallToMeldedArr() takes a side, so an override has to call
// sideOf() itself if it needs the side.
void GameMediatorBase::fromDeadWallToMeldedArr(int userId, const QList<int>& tileIds, int group)
{
    for (const int tileId : tileIds)
        fromDeadWallToMelded(userId, tileId, group);
}

void GameMediatorBase::fromDeadWallToMelded(int, int, int, bool, bool) {}

void GameMediatorBase::actionFromWallToConcealed(const GameMessageModel& message)
{
    currentMakeMove = "";
    // A draw from the wall means that nobody took up the last offers. recall() ends them for the
    // same type.
    m_turn.endOffers();
    fromWallToConcealedArr(message.userId(), MessageText::tileIds(message.message()));
}

void GameMediatorBase::fromWallToConcealedArr(int userId, const QList<int>& tileIds)
{
    // Looked up once, as the seat can't change between tiles of one message.
    const QString side = sideOf(userId);
    for (const int tileId : tileIds)
        fromWallToConcealed(side, tileId);
}

// processGameSnapshotTile() calls this directly, with both flags given, to restore a hand.
void GameMediatorBase::fromWallToConcealed(const QString&, int, bool, bool) {}

void GameMediatorBase::actionFromDeadWallToConcealed(const GameMessageModel& message)
{
    // Clears the move but leaves the offers alone, unlike a draw from the wall.
    currentMakeMove = "";
    fromDeadWallToConcealedArr(message.userId(), MessageText::tileIds(message.message()));
}

void GameMediatorBase::fromDeadWallToConcealedArr(int userId, const QList<int>& tileIds)
{
    for (const int tileId : tileIds)
        fromDeadWallToConcealed(userId, tileId);
}

void GameMediatorBase::fromDeadWallToConcealed(int, int, bool) {}

// From a hand

void GameMediatorBase::fromConcealedToMeldedArr(const QString& side, const QList<int>& tileIds)
{
    for (const int tileId : tileIds)
        fromConcealedToMelded(side, tileId);
}

void GameMediatorBase::fromConcealedToMelded(const QString&, int, bool, bool) {}

void GameMediatorBase::fromConcealedToMeldedHiddenArr(const QString& side, const QList<int>& tileIds)
{
    for (const int tileId : tileIds)
        fromConcealedToMeldedHidden(side, tileId);
}

void GameMediatorBase::fromConcealedToSlot(int, int)
{
    // The announced move is over once a tile goes to the slot. An override that replaces this has
    // to keep the reset.
    currentMakeMove = "";
}

// Shown and locked

void GameMediatorBase::showTileArr(const QString& side, const QList<int>& tileIds)
{
    for (const int tileId : tileIds)
        showTile(side, tileId);
}

void GameMediatorBase::showTileMeldedArr(const QString& side, const QList<int>& tileIds)
{
    // The hundreds can mark a tile as turned back. If they equal TURNED_BACK they are cut off, so
    // TURNED_BACK * 100 + 34 is shown as 34; any other id passes unchanged.
    for (const int tileId : tileIds)
        showTileMelded(side, tileId / 100 == GTile::STATES::TURNED_BACK ? tileId % 100 : tileId);
}

void GameMediatorBase::lockTilesArr(const QString& side, const QList<int>& tileIds)
{
    // Without an override the first tile throws and the rest are not reached, while an empty list
    // passes quietly.
    for (const int tileId : tileIds)
        lockTile(side, tileId);
}

void GameMediatorBase::unlockTilesArr(const QString& side, const QList<int>& tileIds)
{
    for (const int tileId : tileIds)
        unlockTile(side, tileId);
}

void GameMediatorBase::lockTile(const QString&, int)
{
    // During play, gameAction() catches this, logs the message and sends a report, so the game
    // goes on without the lock.
    throw Failure("GameMediatorBase: lockTile() should be overriden in childs");
}

void GameMediatorBase::unlockTile(const QString&, int)
{
    throw Failure("GameMediatorBase: unlockTile() should be overriden in childs");
}

}
