/*
 * Moves tiles between the wall, the hands, the melds, the flowers, the slot and the discards, and
 * sets or clears marks on tiles that stay where they are. A typical move finds the seat, takes the
 * tile from its source, gives it the requested full id and hands it to its new holder. The seat is
 * looked up before anything is taken, so a wrong side leaves no tile without an owner, and a new
 * id is set before the new holder gets the tile. The slot is not a place of its own: its tile lies
 * in the discards with the subtype SLOT. A move that can't be done is mostly logged or dropped
 * without a throw; a draw from the wall into a hand is the exception.
 */
#include "table/space/spacemoves.h"

#include "base/log.h"

namespace mj {

namespace STATES = GTile::STATES;
namespace SUBTYPE = GTile::SUBTYPE;

/// Longer than a frame takes.
static constexpr double SetOutMs = 300;

static int withState(int fullId, int state)
{
    // The state counts in hundreds within a full id, so adding the difference swaps it and leaves
    // the rest alone. An id whose state reads 1 grows by 200 when state 3 is asked for; one that
    // has the state already comes back unchanged.
    return fullId + (state - TileData(fullId).state()) * 100;
}

static QString missing(const QString& side, int fullId)
{
    return QString("Player at side '%1' doesn't have tile (id='%2')").arg(side).arg(fullId);
}

// Reports a side without a seat and still returns null, so callers have to check. Moves that
// should pass over such a side without this error call getPlayerBySide() themselves.
PlayerLayout* SpaceMoves::seatAt(const QString& side)
{
    PlayerLayout* seat = getPlayerBySide(side);
    if (!seat) onError("There is no player at side '" + side + "'");
    return seat;
}

// From the wall

GameTile* SpaceMoves::nextWallTile(bool fromEnd)
{
    try {
        return fromEnd ? wall.getTileFromEnd() : wall.getTile();
    } catch (const Failure& failure) {
        // A Failure from the wall ends here as a warning. Callers see null and choose:
        // from_wall_to_concealed() throws, the others leave the table as it is.
        logWarn(failure.message());
        return nullptr;
    }
}

void SpaceMoves::from_wall_to_concealed(const QString& side, int fullId, bool fromEnd)
{
    PlayerLayout* seat = seatAt(side);
    if (!seat) return;
    GameTile* tile = nextWallTile(fromEnd);
    // A hand that misses a drawn tile would no longer agree with the game, so this is not passed
    // over like the other moves from the wall.
    if (!tile)
        throw Failure(QString("Space: from_wall_to_concealed() -- there are no such tile! playerSide=%1, "
                              "tileId=%2, tileFromEndOfTheWall=%3")
                          .arg(side)
                          .arg(fullId)
                          .arg(fromEnd ? "true" : "false"));
    tile->needYMult = true;
    tile->changeId(fullId);
    // The tile sets out with the next frame. Until then it takes no tap either.
    tile->tile3D.arrival.begin(SetOutMs);
    seat->addTileConcealed(tile);
}

void SpaceMoves::from_wall_to_melded(const QString& side, int fullId, int group, bool plainMode,
                                     bool asFlower)
{
    PlayerLayout* seat = seatAt(side);
    // Without a seat the wall isn't asked at all, so it keeps its tile.
    GameTile* tile = seat ? nextWallTile() : nullptr;
    if (!tile) return;
    tile->needYMult = true;
    // A flower is laid down without the highlight that its id may carry; a melded tile keeps the
    // id as given.
    tile->changeId(asFlower ? GameTile::removeHilight(fullId) : fullId);
    if (asFlower)
        seat->addTileFlower(tile);
    else
        seat->addTileMelded(tile, {}, -1, group, plainMode);
}

// The common last step on the way to the slot or the discards, which differ in the subtype alone.
// The side, id and subtype are set first, so that the discards receive a finished tile.
void SpaceMoves::discard(GameTile* tile, const QString& side, int fullId, int subType)
{
    tile->side = side;
    tile->changeId(fullId, subType);
    discards->addTile(tile);
}

void SpaceMoves::from_wall_to_slot(const QString& side, int fullId)
{
    // No seat is looked up here: the side is just noted on the tile.
    if (GameTile* tile = nextWallTile()) discard(tile, side, fullId, SUBTYPE::SLOT);
}

void SpaceMoves::from_wall_to_discards(const QString& side, int fullId)
{
    if (GameTile* tile = nextWallTile()) discard(tile, side, fullId, SUBTYPE::NORMAL);
}

// From the hand

GameTile* SpaceMoves::from_concealed_to_slot(const QString& side, int fullId)
{
    PlayerLayout* seat = seatAt(side);
    if (!seat) return nullptr;
    GameTile* tile = nullptr;
    // The tile that was already prepared to be thrown goes first, and by its uid, so that among
    // equal tiles the very one that was thrown leaves the hand. If 105 is prepared and 105 is
    // asked for, that tile is taken; if 107 is asked for, the mark is cleared and 107 is searched
    // for below.
    if (GameTile* thrown = seat->getTilePreparedToThrow()) {
        logDebug(
            QString("from_concealed_to_slot(): has ptt tile(%1), : %2").arg(thrown->fullId()).arg(fullId));
        if (thrown->fullId() == fullId)
            tile = seat->retrieveCTileByUid(thrown->uID);
        else
            seat->clearPrepareToThrowFlag();
    } else {
        logWarn("from_concealed_to_slot(): there is no prepare_to_throw tile with id=" +
                QString::number(fullId));
    }
    // Reached when nothing was prepared, when another id was, or when the uid was not found in the
    // hand.
    if (!tile) tile = seat->retrieveCTileNamed(fullId);
    if (!tile) {
        logDebug(
            QString("showTrace(): GT: ERROR: Space: from_concealed_to_slot: Dont Have Tile! ▌ playerSid=%1, "
                    "tileId=%2")
                .arg(side)
                .arg(fullId));
        return nullptr;
    }
    if (!tile->prepareToThrow()) tile->needYMult = true;
    // The tile keeps its own side, and whatever state the requested id carries is replaced by the
    // normal one.
    discard(tile, tile->side, withState(fullId, STATES::NORMAL), SUBTYPE::SLOT);
    return tile;
}

GameTile* SpaceMoves::takeForMeld(PlayerLayout& seat, int fullId, bool leavesGap)
{
    // A tile in the hand has no melded flag yet, while the requested id may have it, so the flag
    // is taken off for the search. The error below names the id as it was requested.
    GameTile* tile = seat.retrieveCTileNamed(GameTile::removeMeldedFlag(fullId), leavesGap);
    if (!tile) onError(missing(seat.seat(), fullId));
    return tile;
}

void SpaceMoves::from_concealed_to_melded(const QString& side, int fullId, const QString& moveType,
                                          bool plainMode)
{
    PlayerLayout* seat = seatAt(side);
    // Who claims throws next, and no tile may slide away under his finger: his row closes when he has thrown.
    const bool isOwnClaim = seat == &playerSouth && !moveType.isEmpty();
    // The row keeps its gap just for the south seat and a named move. With an empty moveType, or
    // at another seat, it closes at once.
    GameTile* tile = seat ? takeForMeld(*seat, fullId, isOwnClaim) : nullptr;
    if (!tile) return;
    tile->needYMult = true;
    tile->changeId(GameTile::removeHilight(fullId));
    seat->addTileMelded(tile, moveType, -1, -1, plainMode);
}

void SpaceMoves::from_concealed_to_melded_hidden(const QString& side, int fullId, const QString& moveType)
{
    PlayerLayout* seat = seatAt(side);
    GameTile* tile = seat ? takeForMeld(*seat, fullId) : nullptr;
    if (!tile) return;
    // Here the highlight in the requested id says that this tile of the meld lies face down: it is
    // exchanged for the turned back state. An id without it is used as it is.
    tile->changeId(GameTile::isHighLighted(fullId) ? withState(fullId, STATES::TURNED_BACK) : fullId);
    seat->addTileMelded(tile, moveType);
}

void SpaceMoves::from_concealed_to_flower(const QString& side, int fullId)
{
    PlayerLayout* seat = seatAt(side);
    if (!seat) return;
    GameTile* tile = seat->retrieveCTileNamed(fullId);
    if (!tile)
        return Log::error("Space",
                          QString("from_concealed_to_flower(): Player['%1'] doesn't have tile (id='%2'). "
                                  "Only: %3")
                              .arg(side)
                              .arg(fullId)
                              .arg(seat->getTileConcealedIdsString()));
    tile->changeId(GameTile::removeHilight(fullId));
    seat->addTileFlower(tile);
    // Has to follow addTileFlower(), so that the new flower is included.
    seat->updateTilesFlowers();
}

void SpaceMoves::from_concealed_to_wall(const QString& side, int fullId, bool toEnd)
{
    PlayerLayout* seat = seatAt(side);
    GameTile* tile = seat ? seat->retrieveCTile(fullId) : nullptr;
    if (!tile) return onError(missing(side, fullId));
    tile->changeId(GameTile::removeHilight(fullId));
    toEnd ? wall.addTileToEnd(tile) : wall.addTile(tile);
}

void SpaceMoves::fromHandToHand(const QString& fromSide, const QString& toSide, int fullId)
{
    logDebug(QString("fromHandToHand(): from=%1 to=%2 tileId=%3").arg(fromSide, toSide).arg(fullId));
    PlayerLayout* from = seatAt(fromSide);
    PlayerLayout* to = seatAt(toSide);
    // Both seats must exist before the tile leaves the first hand, or it would belong to neither.
    // Both were looked up already, so each missing one is reported.
    if (!from || !to) return;
    GameTile* tile = from->retrieveCTileNamed(fullId);
    if (!tile)
        return Log::error("Space", "fromHandToHand(): Cannon find tile in player's concealed tiles: " +
                                       from->getTileConcealedIdsString());
    to->addTileConcealed(tile);
}

// From the slot

void SpaceMoves::from_slot_to_concealed(const QString& side, int fullId, int insertIndex)
{
    logDebug(QString("from_slot_to_concealed(): side=%1 tileId=%2 index=%3")
                 .arg(side)
                 .arg(fullId)
                 .arg(insertIndex));
    PlayerLayout* seat = seatAt(side);
    if (!seat) return;
    GameTile* tile = discards->retrieveSlotTile();
    if (!tile) return onError("There is no tile in slot!");
    tile->needYMult = true;
    // The slot's tile is taken whatever its id is, and becomes the requested one.
    tile->changeId(fullId);
    seat->addTileConcealed(tile, {}, insertIndex);
}

void SpaceMoves::from_slot_to_melded(const QString& side, int fullId, int insertIndex,
                                     const QString& moveType, int group, bool plainMode)
{
    PlayerLayout* seat = seatAt(side);
    // The slot is emptied only for a seat that can take the tile.
    GameTile* tile = seat ? discards->retrieveSlotTile() : nullptr;
    if (!tile) return onError("There is no tile in slot!");
    tile->needYMult = true;
    tile->changeId(fullId);
    seat->addTileMelded(tile, moveType, insertIndex, group, plainMode);
}

static QString mismatch(const char* move, const GameTile* tile, int fullId)
{
    return QString("%1(): tile.fullId %2 does not match requested id %3")
        .arg(move)
        .arg(tile->fullId())
        .arg(fullId);
}

void SpaceMoves::from_slot_to_discards(int fullId)
{
    // Just a look: the tile stays in the slot until clearSlotTile(). If its id differs, the
    // requested one wins, with a warning, and the move goes on.
    GameTile* tile = discards->retrieveSlotTile(true);
    if (tile && tile->fullId() != fullId) {
        logWarn(mismatch("from_slot_to_discards", tile, fullId));
        tile->changeId(fullId);
    }
    discards->clearSlotTile();
}

void SpaceMoves::from_discards_to_slot(int fullId)
{
    // The last discard stays where it lies and becomes the slot's tile by its subtype. Unlike in
    // from_slot_to_discards(), a different id stops the move and the tile isn't changed.
    GameTile* tile = discards->retrieveLastTile(true);
    if (!tile) return;
    if (tile->fullId() == fullId)
        tile->setSubType(SUBTYPE::SLOT);
    else
        logWarn(mismatch("from_discards_to_slot", tile, fullId));
}

// From melds and flowers

GameTile* SpaceMoves::takeMelded(PlayerLayout& seat, int fullId)
{
    GameTile* tile = seat.retrieveMTile(fullId);
    if (!tile) return nullptr;
    tile->needYMult = true;
    // Once a tile has left its meld it can't be part of a kong any more.
    tile->isKong = false;
    // A defined joker keeps the id it has; any other tile takes the requested one without the
    // melded flag.
    if (!isDefinedJoker(tile)) tile->changeId(GameTile::removeMeldedFlag(fullId));
    return tile;
}

void SpaceMoves::from_melded_to_slot(const QString& side, int fullId)
{
    PlayerLayout* seat = getPlayerBySide(side);
    // A side without a seat is passed over silently; a seat without the tile is an error.
    if (!seat) return;
    GameTile* tile = takeMelded(*seat, fullId);
    if (!tile) return onError(missing(side, fullId));
    tile->setSubType(SUBTYPE::SLOT);
    discards->addTile(tile);
}

void SpaceMoves::from_melded_to_condealed(const QString& side, int fullId)
{
    PlayerLayout* seat = getPlayerBySide(side);
    if (!seat) return;
    GameTile* tile = takeMelded(*seat, fullId);
    if (!tile) return Log::error("Space", "from_melded_to_condealed(): " + missing(side, fullId));
    seat->addTileConcealed(tile);
}

void SpaceMoves::from_melded_to_condealed_all(const QString& side)
{
    PlayerLayout* seat = getPlayerBySide(side);
    if (!seat) return Log::error("Space", "from_melded_to_condealed_all(): side '" + side);
    // Goes through a copy of the row, as each step takes a tile out of the seat's own one.
    for (const GameTile* tile : TileRow(seat->meldedArray()))
        from_melded_to_condealed(side, tile->fullId());
}

void SpaceMoves::from_flower_to_concealed(const QString& side, int fullId)
{
    PlayerLayout* seat = seatAt(side);
    if (!seat) return;
    GameTile* tile = seat->retrieveFTile(fullId);
    if (!tile)
        return Log::error("Space", "from_flower_to_concealed(): " + missing(side, fullId) +
                                       ". Only: " + seat->getTileConcealedIdsString());
    seat->addTileConcealed(tile);
}

void SpaceMoves::startMeldedGroup(const QString& side)
{
    if (PlayerLayout* seat = getPlayerBySide(side)) seat->startMeldedGroup();
}

void SpaceMoves::endMeldedGroup(const QString& side)
{
    if (PlayerLayout* seat = getPlayerBySide(side)) seat->endMeldedGroup();
}

// Marks

static bool show(GameTile* tile, int fullId)
{
    // Null means that the seat found no tile still to be shown for this id. Of the callers,
    // showTileFlower() alone makes a warning of it.
    if (!tile) return false;
    tile->changeId(fullId);
    tile->setIsShown(true);
    return true;
}

void SpaceMoves::showTileConcealed(const QString& side, int fullId)
{
    if (PlayerLayout* seat = seatAt(side)) show(seat->getTileNotShownConcealed(fullId), fullId);
}

void SpaceMoves::showTileMelded(const QString& side, int fullId)
{
    if (PlayerLayout* seat = seatAt(side)) show(seat->getTileNotShownMelded(fullId), fullId);
}

void SpaceMoves::showTileFlower(const QString& side, int fullId)
{
    PlayerLayout* seat = seatAt(side);
    // A missing seat was reported by seatAt(), so the warning is kept for a seat without such a
    // flower.
    if (seat && !show(seat->getTileNotShownFlower(fullId), fullId))
        logWarn(QString("showTileFlower(): Player at side '%1' doesn't have Flower not shown tile (id='%2')")
                    .arg(side)
                    .arg(fullId));
}

void SpaceMoves::hideTileConcealed(const QString& side, int fullId)
{
    PlayerLayout* seat = seatAt(side);
    GameTile* tile = seat ? seat->getTileShownConcealed(fullId) : nullptr;
    if (!tile) return;
    // The mark of a wrong mahjong goes when the tile is hidden again; other states stay in the id.
    const bool wrong = TileData(fullId).state() == STATES::WRONG_MAHJONG;
    tile->changeId(wrong ? withState(fullId, STATES::NORMAL) : fullId);
    tile->setIsShown(false);
}

void SpaceMoves::lockTile(const QString& side, int fullId)
{
    PlayerLayout* seat = seatAt(side);
    // The search uses the id as given, with its state, so it must be the one that the tile has in
    // the hand now.
    GameTile* tile = seat ? seat->getConcealedTileByFullID(fullId) : nullptr;
    if (tile)
        tile->changeId(withState(fullId, STATES::LOCKED));
    else
        logDebug(QString("3:ERROR: lockTile: playerSide=%1  tileId=%2").arg(side).arg(fullId));
}

void SpaceMoves::unlockTile(const QString& side, int fullId)
{
    // A locked tile is found only under its locked id, so that is built first. The caller may pass
    // the id with or without the lock: for a locked one withState() adds nothing.
    const int locked = withState(fullId, STATES::LOCKED);
    PlayerLayout* seat = seatAt(side);
    GameTile* tile = seat ? seat->getConcealedTileByFullID(locked) : nullptr;
    if (tile)
        tile->changeId(withState(fullId, STATES::NORMAL));
    else
        logDebug(QString("3:ERROR: unlockTile: playerSide=%1  tileId=%2").arg(side).arg(locked));
}

void SpaceMoves::playerClearPrepareToThrowFlag()
{
    playerSouth.clearPrepareToThrowFlag();
    // In this mode the west hand can hold a prepared tile, too.
    if (pellisModeEnabled()) playerWest.clearPrepareToThrowFlag();
}

}
