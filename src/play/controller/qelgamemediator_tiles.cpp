/*
 * Moves tiles between wall, hand, slot, melds and discards on the table, with the sounds, hints
 * and sorting that belong to each move. Methods that take a list leave the list to the base class
 * and then do the work needed once per group, such as the tile count; the others move a single
 * tile. Seats come either as a side or as a user id, which sideOf() turns into a side. Melds made
 * from the hand or the slot also depend on currentMakeMove, which must still name the move being
 * carried out.
 */
#include "play/controller/qelgamemediator.h"

#include "settings/sound/audio.h"
#include "table/space/spacemobileflex.h"

namespace mj {

namespace {

/// Another player's tile, and the same when he has just drawn it.
constexpr int hiddenTile = 101;
constexpr int hiddenTileDrawn = 201;
/// Until the drawn tile has slid into the hand.
constexpr int settleMs = 500;

}

// From the wall

void QelGameMediator::fromWallToSlot(const QString& side, int tileId)
{
    table().from_wall_to_slot(side, tileId);
}

void QelGameMediator::fromWallToDiscards(const QString& side, int tileId)
{
    table().from_wall_to_discards(side, tileId);
}

void QelGameMediator::fromWallToMeldedArr(const QString& side, const QList<int>& tileIds, int group)
{
    GameMediatorBase::fromWallToMeldedArr(side, tileIds, group);
    // The count is refreshed once for the whole group, as the method for a single tile does not do
    // it.
    updateGameHelper();
}

void QelGameMediator::fromWallToMelded(const QString& side, int tileId, int group, bool plainMode,
                                       bool asFlower)
{
    table().from_wall_to_melded(side, tileId, group, plainMode, asFlower);
}

void QelGameMediator::fromDeadWallToMeldedArr(int userId, const QList<int>& tileIds, int group)
{
    GameMediatorBase::fromDeadWallToMeldedArr(userId, tileIds, group);
    updateGameHelper();
}

void QelGameMediator::fromDeadWallToMelded(int userId, int tileId, int group, bool plainMode, bool asFlower)
{
    // The table makes no difference here between the two ends of the wall: the call is the same as
    // in fromWallToMelded(), with the side found from the user id.
    table().from_wall_to_melded(sideOf(userId), tileId, group, plainMode, asFlower);
}

void QelGameMediator::fromWallToConcealedArr(int userId, const QList<int>& tileIds)
{
    GameMediatorBase::fromWallToConcealedArr(userId, tileIds);
    afterDraw(userId);
}

void QelGameMediator::fromWallToConcealed(const QString& side, int tileId, bool fromEnd, bool isSnapshot)
{
    draw(side, tileId, fromEnd, isSnapshot);
}

void QelGameMediator::fromDeadWallToConcealedArr(int userId, const QList<int>& tileIds)
{
    GameMediatorBase::fromDeadWallToConcealedArr(userId, tileIds);
    afterDraw(userId);
}

void QelGameMediator::fromDeadWallToConcealed(int userId, int tileId, bool isSnapshot)
{
    // The true stands for fromEnd, which a draw from the dead wall always has.
    draw(sideOf(userId), tileId, true, isSnapshot);
}

void QelGameMediator::draw(const QString& side, int tileId, bool fromEnd, bool isSnapshot)
{
    playSound(Audio::Sounds::Game::TILE);
    // A live draw of 101 goes to the table as 201, while the same tile from a snapshot stays 101,
    // since nobody has just drawn it. A known tile such as 35 passes unchanged.
    table().from_wall_to_concealed(side, tileId == hiddenTile && !isSnapshot ? hiddenTileDrawn : tileId,
                                   fromEnd);
}

void QelGameMediator::afterDraw(int userId)
{
    updateGameHelper();
    // Just the local player's hand is sorted here; the other hands stay as the table laid them.
    if (userId == myUserID) sortAtOnce();
    table().endMeldedGroup(sideOf(userId));
}

// From a hand

void QelGameMediator::fromConcealedToMeldedArr(const QString& side, const QList<int>& tileIds)
{
    GameMediatorBase::fromConcealedToMeldedArr(side, tileIds);
    afterMeld(side);
}

void QelGameMediator::fromConcealedToMelded(const QString& side, int tileId, bool plainMode, bool asFlower)
{
    if (side == Enum::Side::SOUTH) table().playerClearPrepareToThrowFlag();
    playSound(Audio::Sounds::Game::TILE);
    // A flower goes to its own place, where neither the current move nor plainMode matters.
    if (asFlower)
        table().from_concealed_to_flower(side, tileId);
    else
        table().from_concealed_to_melded(side, tileId, currentMakeMove, plainMode);
}

void QelGameMediator::fromConcealedToMeldedHiddenArr(const QString& side, const QList<int>& tileIds)
{
    GameMediatorBase::fromConcealedToMeldedHiddenArr(side, tileIds);
    afterMeld(side);
}

void QelGameMediator::fromConcealedToMeldedHidden(const QString& side, int tileId)
{
    table().from_concealed_to_melded_hidden(side, tileId, currentMakeMove);
}

void QelGameMediator::afterMeld(const QString& side)
{
    // A kong ends the highlight of the player's drawn tile and sorts his hand; other melds only
    // refresh the count. The side is turned back into a user id because removeHilight() works by
    // id.
    if (TableVoice::isKong(currentMakeMove))
        removeHilight(required(gameProxy().getPlayerBySide(side))->userId());
    updateGameHelper();
}

void QelGameMediator::fromConcealedToSlot(int userId, int tileId)
{
    const QString side = sideOf(userId);
    table().endMeldedGroup(side);
    table().from_concealed_to_slot(side, tileId);
    GameMediatorBase::fromConcealedToSlot(userId, tileId);
    removeHilight(userId);
    playSound(Audio::Sounds::Game::TILE_SLOT);
    m_voice.playVoiceTileNames(userId, tileId);
    // Forgotten whoever has discarded, not just after the local player's own tile.
    tileClicked = nullptr;
    hideHint(side);
}

void QelGameMediator::removeHilight(int userId)
{
    // The answer is kept before autoSort() runs, and the sound follows 500 ms later if a tile was
    // lit. Without a lit tile nothing slides, so nothing is heard.
    const bool wasLit = table().removeHilight(sideOf(userId));
    autoSort(userId);
    if (wasLit) Scheduler::after(this, settleMs, [this] { playSound(Audio::Sounds::Game::TILE); });
}

// From the slot

void QelGameMediator::fromSlotToDiscards(int userId, int tileId)
{
    GameMediatorBase::fromSlotToDiscards(userId, tileId);
    hideHint();
    table().from_slot_to_discards(tileId);
}

void QelGameMediator::fromSlotToMelded(int userId, int tileId, bool plainMode)
{
    hideHint();
    table().from_slot_to_melded(sideOf(userId), tileId, -1, currentMakeMove, -1, plainMode);
    GameMediatorBase::fromSlotToMelded(userId, tileId, plainMode);
}

void QelGameMediator::fromSlotToConcealed(int userId, int tileId)
{
    table().from_slot_to_concealed(sideOf(userId), tileId);
    playSound(Audio::Sounds::Game::TILE);
}

// Shown and locked

void QelGameMediator::showTileArr(const QString& side, const QList<int>& tileIds)
{
    // Closed tiles turn over from the last one on: so they lie in order before they are sorted.
    QList<int> fromLast = tileIds;
    // Descending by rank: without highlights, 3, 7, 5 becomes 7, 5, 3.
    std::ranges::stable_sort(fromLast, std::greater(), [this](int id) { return rankInHand(TileData(id)); });
    GameMediatorBase::showTileArr(side, fromLast);
    if (tilePlacementIsTop()) table().updateCTilesBySide(side);
}

// Puts the opened hands in ascending order of rankInHand(), the reverse of the order in which
// showTileArr() turns them. The south hand is included just when the local user is not a player.
void QelGameMediator::actionEndShowTile()
{
    // Equal tiles keep their places.
    const auto before = [this](const GameTile* a, const GameTile* b) {
        return rankInHand(a->tileData()) < rankInHand(b->tileData());
    };
    for (const char* side : {"e", "w", "n"})
        table().sortConcealedTiles(side, before);
    if (!imPlayer()) table().sortConcealedTiles(Enum::Side::SOUTH, before);
}

// Pairs compare by their first part, and false comes before true. So a highlighted tile 3 stands
// after a plain tile 40, unless the placement is on top, where the id alone decides.
std::pair<bool, int> QelGameMediator::rankInHand(const TileData& tile) const
{
    return {tile.isHighlighted() && !tilePlacementIsTop(), tile.id()};
}

void QelGameMediator::showTile(const QString& side, int tileId)
{
    table().showTileConcealed(side, tileId);
}

void QelGameMediator::showTileMelded(const QString& side, int tileId)
{
    // Flowers are looked up apart from the other melded tiles, matching where
    // fromConcealedToMelded() puts them.
    GameTile::isFlower(tileId) ? table().showTileFlower(side, tileId) : table().showTileMelded(side, tileId);
}

void QelGameMediator::lockTile(const QString& side, int tileId)
{
    table().lockTile(side, tileId);
}

void QelGameMediator::unlockTile(const QString& side, int tileId)
{
    table().unlockTile(side, tileId);
}

}
