/*
 * Holds the tiles of one seat in three rows, concealed, melded and flowers, and keeps their order,
 * numbers and listeners in step. The addTile methods set a tile's type, give it effects and a
 * listener and insert it; the retrieve methods go through take(), which undoes that and hands the
 * tile back. Concealed tiles get their numbers at once, while updateCTiles_postpone() leaves the
 * redrawing to one shared timer. A drag that awaits the server has its tile in the row already,
 * until confirmDragTile() or cancelDragTile() settles it. clearForNewDeal() empties the rows and
 * drops the timer.
 */
#include "table/seats/player.h"

#include "base/log.h"
#include "base/mathutil.h"
#include "settings/config/coresettings.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"
#include "table/seats/meldedrow.h"

namespace mj {

/// Gathers the changes of a claim or a sort into one pass over the row.
static constexpr double PostponeMs = 500;

/// The tile just drawn, in a hand whose faces are hidden, and the same once it is one of the others.
static constexpr int ClosedDrawn = 201;
static constexpr int ClosedTurnedBack = 101;

Player::Player(const QString& seat)
    : m_side(seat)
    , m_dragWatch(this, [this](GameTile* tile) {
        // The tile stays in the row here; what becomes of it is left to the listeners of the
        // event.
        logDebug("runOutdateDraggedTilesCheck(): time is out. tile = " + tile->toString());
        dispatch(ActionEvent(ActionEvent::ACTION, DRAGGED_TILE_OUTDATED, QVariant::fromValue(tile)));
    })
{
    updateDimensions();
}

void Player::logDebug(const QString& text) const
{
    Log::debug("Player", "[" + m_side + "] " + text);
}

void Player::logWarn(const QString& text) const
{
    Log::warn("Player", "[" + m_side + "] " + text);
}

// In doubleDackMode WEST answers as SOUTH and EAST as NORTH. The rest of the class stores and
// compares m_side itself, so tile->side can differ from what this returns.
QString Player::side() const
{
    if (doubleDackMode && WEST == m_side) return SOUTH;
    if (doubleDackMode && EAST == m_side) return NORTH;
    return m_side;
}

bool Player::tilePlacementIsTop() const
{
    return !CoreSettings::pellisMode() && CoreSettings::GAME.tilePlacementTop;
}

void Player::setIsViewed(bool on)
{
    // std::exchange stores the new value and gives the old one, so a repeated call ends here. The
    // loop below runs over a copy of the row, which keeps it valid even if a call changes
    // m_concealed.
    if (std::exchange(m_isViewed, on) == on) return;
    for (GameTile* tile : TileRow(m_concealed))
        tile->commitTile();
    updateTilesFlowers();
}

void Player::setForceOpenedHand(bool on)
{
    // Remembered as well as applied, because addTileConcealed() passes it on to tiles that come
    // later.
    m_isForceOpened = on;
    for (GameTile* tile : TileRow(m_concealed))
        tile->setIsForceOpened(on);
}

void Player::makeRoomForWall()
{
    m_wallIsOpen = true;
    updateTilesFlowers();
}

void Player::setIsLight(bool on)
{
    for (GameTile* tile : m_concealed + m_melded)
        tile->tile3D.isLight = on;
}

void Player::listenTo(GameTile* tile)
{
    // A tile can come in again, as in confirmDragTile(); with two listeners each update would be
    // handled twice.
    tile->unlisten(this);
    tile->listen<ActionEvent>(ActionEvent::ACTION, this, [this, tile](ActionEvent& event) {
        event.stopPropagation();
        if (event.action() == GameTile::UPDATE_TILE) onTileAction(tile);
    });
}

void Player::onTileAction(GameTile* tile)
{
    if (GTile::TYPES::CONCEALED == tile->type())
        updateConcealedTile(tile);
    else if (GTile::TYPES::MELDED == tile->type())
        updateTilesMelded();
    else if (GTile::TYPES::FLOWER == tile->type())
        updateTilesFlowers();
    else
        logWarn("onTileAction(): trying to update non-player tile: " + tile->toString());
}

// Taking tiles in

void Player::addTileConcealed(GameTile* tile, const QString& moveType, int index)
{
    tile->setType(GTile::TYPES::CONCEALED);
    tile->side = m_side;
    tile->setIsForceOpened(m_isForceOpened);
    listenTo(tile);
    applyEffects(tile);
    // One known tile ends the closed hand until clearForNewDeal(). From then on
    // retrieveCTileClosed() no longer picks a tile at random.
    if (tile->id() != GTile::CLOSED) m_isClosedHand = false;

    // Closes the gap that a claim has left.
    updateCTiles();
    // With 13 tiles both -1 and 20 give place 13. The difference is in the redrawing: a negative
    // index invalidates the new tile alone, a given one renumbers and redraws everything from that
    // place on.
    const int place = index < 0 ? concealedCount() : std::min(index, concealedCount());
    tile->setInHandIndex(place);
    m_concealed.insert(place, tile);
    if (index < 0)
        tile->invalidateTile("player.addC");
    else
        updateCTiles(place);
    Log::debug("Player", "addTileConcealed(" + m_side + "): tiles=" + getTileConcealedIdsString() +
                             (moveType.isEmpty() ? QString() : ", moveType=" + moveType));
}

void Player::addTileMelded(GameTile* tile, const QString& moveType, int index, int group, bool plainMode)
{
    tile->setType(GTile::TYPES::MELDED);
    tile->side = m_side;
    applyEffects(tile);
    // The group sticks: tiles added later without one join the same meld. For a promoted kong or a
    // MELDED_SANMA tile the join functions overwrite it with the group of the meld they find.
    if (group > -1) m_currentGroupIndex = group;
    tile->group = m_currentGroupIndex;

    int place;
    bool mayBeKong = false;
    if (tile->state() == GTile::STATES::MELDED_SANMA) {
        place = MeldedRow::joinClaimedTile(m_melded, tile);
    } else if (MoveTypes::GAME::KONG_SELF_PROMOTED == moveType) {
        place = MeldedRow::joinPromotedKong(m_melded, tile, plainMode);
    } else {
        if (moveType == "charlestone") tile->setIsShifted(true);
        // markKong() looks at the four tiles that end at the new one, which suits a tile added at
        // the end of its group. A promoted kong is stacked in joinPromotedKong() instead.
        mayBeKong = index < 0 && !plainMode;
        place =
            index < 0 ? MeldedRow::endOfGroup(m_melded, m_currentGroupIndex) : std::min(index, meldedCount());
    }
    // Only the two join functions can give -1. The tile then enters no row and gets no listener.
    if (place < 0) return logWarn("addTileMelded(): no meld for tile " + tile->toString());

    m_melded.insert(place, tile);
    if (mayBeKong) MeldedRow::markKong(m_melded, place);
    listenTo(tile);
    tile->invalidateTile("player.addM");
}

void Player::addTileFlower(GameTile* tile)
{
    tile->setType(GTile::TYPES::FLOWER);
    applyEffects(tile);
    m_flowers << tile;
    listenTo(tile);
    tile->invalidateTile("player.addF");
}

// Giving them back

template <class Test>
GameTile* Player::take(TileRow& row, Test test)
{
    // The last match wins when several tiles pass the test. The update mark is cleared so that the
    // tile does not carry it into the next row, and effects and blend mode are reset because
    // addTile will set the effects anew. Numbering and redrawing the rest is up to the caller.
    GameTile* tile = lastTile(row, test);
    if (!tile) return nullptr;
    row.removeOne(tile);
    tile->updateRequired = false;
    tile->setTileEffect({});
    tile->tile3D.setBlendMode(TileMesh::BlendMode::Normal);
    tile->unlisten(this);
    return tile;
}

static QString joined(const QList<int>& ids)
{
    QStringList texts;
    for (int id : ids)
        texts << QString::number(id);
    return texts.join('|');
}

GameTile* Player::retrieveCTile(int fullId)
{
    GameTile* tile = take(m_concealed, [&](const GameTile* tile) { return tile->fullId() == fullId; });
    if (tile)
        updateCTiles_postpone();
    else
        logWarn("retrieveCTile: no tile with requested fullId. Available Only: " +
                joined(getTileConcealedIdList()));
    return tile;
}

GameTile* Player::retrieveCTileByUid(int uid)
{
    // A miss returns null without a log; the drag methods below give their own warnings.
    GameTile* tile = take(m_concealed, [&](const GameTile* tile) { return tile->uID == uid; });
    if (tile) updateCTiles_postpone();
    return tile;
}

GameTile* Player::retrieveCTileNamed(int fullId, bool leavesGap)
{
    const GameTile* named = getConcealedTileLike(fullId);
    if (!named) return retrieveCTileClosed(fullId);
    // With leavesGap the other tiles keep their old numbers and places. The gap closes when
    // addTileConcealed() calls updateCTiles() for the next tile.
    return leavesGap ? take(m_concealed, [named](const GameTile* tile) { return tile == named; })
                     : retrieveCTileByUid(named->uID);
}

GameTile* Player::retrieveCTileClosed(int fullId)
{
    const auto takeFrom = [this](auto test) -> GameTile* {
        // The place has to be found before take() removes the tile. Without a match lastTile()
        // gives null, indexOf() gives -1 and nothing is taken.
        const int place = int(m_concealed.indexOf(lastTile(m_concealed, test)));
        if (place < 0) return nullptr;
        GameTile* tile = take(m_concealed, test);
        updateCTiles_postpone(place);
        return tile;
    };
    const auto isDrawn = [](const GameTile* tile) { return tile->fullId() == ClosedDrawn; };
    // A highlighted id names the tile just drawn. If the row has none with ClosedDrawn, the search
    // goes on below.
    if (GameTile::isHighLighted(fullId))
        if (GameTile* tile = takeFrom(isDrawn)) return tile;

    GameTile* drawn = lastTile(m_concealed, isDrawn);
    // A random choice needs a wholly closed hand, a drawn tile to leave out and at least one other
    // tile. Failing that, the last closed tile goes, or null is returned.
    if (!m_isClosedHand || !drawn || concealedCount() < 2)
        return takeFrom([](const GameTile* tile) { return tile->id() == GTile::CLOSED; });

    const int drawnPlace = int(m_concealed.indexOf(drawn));
    // Picks among all tiles but the drawn one by stepping over its place. With the drawn tile at
    // 5, a 4 stays 4 and a 5 becomes 6.
    int place = MathUtil::randomInt(concealedCount() - 1);
    if (place >= drawnPlace) ++place;
    GameTile* thrown = m_concealed[place];
    drawn->needYMult = true;
    m_concealed[place] = drawn;
    m_concealed[drawnPlace] = thrown;
    // The thrown tile leaves from the drawn one's place, so the row closes there.
    take(m_concealed, [thrown](const GameTile* tile) { return tile == thrown; });
    // Both places have changed, so the redraw starts at the lower one: thrown from 2 with the
    // drawn tile at 13, it starts at 2.
    updateCTiles_postpone(std::min(place, drawnPlace));
    return thrown;
}

GameTile* Player::takeLaid(TileRow& row, int fullId, const QString& caller, const QString& missing)
{
    // The exact full id goes first. Only if that fails is the same number tried as a plain id,
    // which accepts any tile of that kind whatever the rest of its full id. A tile that leaves
    // loses its shifted mark, so it does not count as set apart in its next row.
    GameTile* tile = take(row, [&](const GameTile* tile) { return tile->fullId() == fullId; });
    if (!tile) {
        logWarn(caller + ": no tile with requested fullId. Searching for tileId.");
        tile = take(row, [&](const GameTile* tile) { return tile->id() == fullId; });
    }
    if (tile)
        tile->setIsShifted(false);
    else
        logWarn(missing);
    return tile;
}

GameTile* Player::retrieveMTile(int fullId)
{
    GameTile* tile = takeLaid(m_melded, fullId, "retrieveMTile",
                              "retrieveMTile: no tile with requested tileId. Available Only: " +
                                  joined(getTileMeldedIdList()));
    if (tile) updateTilesMelded();
    return tile;
}

GameTile* Player::retrieveFTile(int fullId)
{
    GameTile* tile = takeLaid(m_flowers, fullId, "retrieveFTile",
                              "retrieveFTile(): no tile with requested tileId. Available Only: " +
                                  joined(getTileFlowerIdList()));
    if (tile) updateTilesFlowers();
    return tile;
}

double Player::calculateMeldedWidth() const
{
    double width = 0;
    for (const GameTile* tile : m_melded)
        width += MeldedRow::width(tile);
    return width;
}

// Order and layout

void Player::sortConcealed(const Before& before)
{
    // Unless tiles are placed on top, a highlighted tile sorts behind all others whatever its id.
    // Equal ids are ordered by uID, which keeps the result the same from one sort to the next. A
    // given before replaces this whole rule.
    const bool drawnStaysLast = !tilePlacementIsTop();
    const auto byId = [drawnStaysLast](const GameTile* a, const GameTile* b) {
        if (drawnStaysLast && a->isHighlighted() != b->isHighlighted()) return b->isHighlighted();
        return std::pair(a->id(), a->uID) < std::pair(b->id(), b->uID);
    };
    std::stable_sort(m_concealed.begin(), m_concealed.end(), before ? before : Before(byId));
    updateCTiles_postpone(0);
}

/// Beside the nearest tile of the same suit or kind, -1 without any.
template <class Skip>
static int placeBesideRelatives(const TileRow& row, const GameTile* tile, Skip skip)
{
    // Ids of one tens group differ by 9 at most, so 10 lets the first relative in. For id 15 in a
    // row of 12, 14, 17 the place goes from 1 (behind 12) to 2 (behind 14), and 17 is farther off,
    // so 2 is returned. On equal distance the earlier tile wins.
    int nearest = 10;
    int place = -1;
    for (int i = 0; i < row.size(); ++i) {
        if (skip(row[i]) || row[i]->id() / 10 != tile->id() / 10) continue;
        const int distance = row[i]->id() - tile->id();
        if (std::abs(distance) >= nearest) continue;
        nearest = std::abs(distance);
        place = distance >= 0 ? i : i + 1;
    }
    return place;
}

void Player::sortWallTile()
{
    GameTile* drawn = getHilightedTile();
    if (!drawn) return;
    const int from = int(m_concealed.indexOf(drawn));
    const int place =
        placeBesideRelatives(m_concealed, drawn, [](const GameTile* tile) { return tile->isHighlighted(); });
    if (place < 0 || place == from) return;
    // The place was counted with the drawn tile still in the row. Moving right, its own removal
    // shifts the target by one: from 2 to place 5 means index 4.
    m_concealed.move(from, place > from ? place - 1 : place);
    updateCTiles_postpone(std::min(from, place));
}

// Only tells the place and moves nothing. The tile itself is passed over, so it may be in the row
// already.
int Player::sortATile(const GameTile* tile) const
{
    return placeBesideRelatives(m_concealed, tile, [tile](const GameTile* other) { return other == tile; });
}

void Player::changeCTileIndex2(GameTile* tile, int newIndex)
{
    Log::debug("Player", QString("changeCTileIndex2(%1): newIndex=%2, tile=").arg(m_side).arg(newIndex) +
                             tile->toString());
    // The tile's own number must agree with the row before anything moves. value() gives null for
    // an index outside the row, so a stale number ends in the warning and not in a bad access.
    const int index = tile->inHandIndex();
    const GameTile* found = m_concealed.value(index);
    if (found != tile) {
        logWarn(QString("changeCTileIndex2(): WARNING: tile uid does not match removing tile uid "
                        "(by inHandIndex = %1). Tile won't be moved.")
                    .arg(index));
        logWarn("changeCTileIndex2(): tile: " + tile->toString());
        logWarn("changeCTileIndex2(): remt: " + (found ? found->toString() : "null"));
        return;
    }
    m_concealed.move(index, std::clamp(newIndex, 0, concealedCount() - 1));
    updateCTiles();
}

bool Player::isHeldHere(const GameTile* tile) const
{
    // Only a drag that began in this seat counts; a tile dragged in from another side is numbered
    // like the rest.
    return tile->dragUnconfirmed() && tile->dragData().sourceSide == m_side;
}

// Tells whether the number changed, which the update methods use to choose what to redraw.
bool Player::numberTile(int index)
{
    GameTile* tile = m_concealed[index];
    // A tile under the finger keeps showing the place of its drag.
    const bool held = isHeldHere(tile);
    if ((held ? tile->realInHandIndex() : tile->inHandIndex()) == index) return false;
    if (held)
        tile->updateRealInHandIndex(index);
    else
        tile->setInHandIndex(index);
    return true;
}

// A negative startIndex redraws only the tiles whose number changed; from 0 on, every tile from
// there is redrawn, changed or not. numberTile() stands first in the condition so that it runs in
// both cases. The mark is dropped because this redraw makes the postponed one needless.
void Player::updateCTiles(int startIndex)
{
    for (int i = std::max(startIndex, 0); i < concealedCount(); ++i) {
        GameTile* tile = m_concealed[i];
        if (!numberTile(i) && startIndex < 0) continue;
        tile->updateRequired = false;
        tile->invalidateTile("updateCTiles: " + QString::number(tile->fullId()));
    }
}

bool Player::areMeldsSmall() const
{
    return meldedCount() > 0 && m_melded[0]->tile3D.position().scale < SCALE();
}

// Numbers change at once and only the redraw waits. Taking the tile at 5 out of 13 with a negative
// startIndex marks those that moved, now 5 to 11, and leaves 0 to 4 alone. While a timer runs,
// further calls just add marks and do not restart it.
void Player::updateCTiles_postpone(int startIndex)
{
    // Small melds need the timer even if no concealed tile moved, since refreshPostponed() is what
    // updates them.
    bool marked = areMeldsSmall();
    for (int i = std::max(startIndex, 0); i < concealedCount(); ++i) {
        const bool moved = numberTile(i) && !isHeldHere(m_concealed[i]);
        if (moved || startIndex >= 0) marked = m_concealed[i]->updateRequired = true;
    }
    if (marked && !m_postponed)
        m_postponed = Scheduler::after(this, PostponeMs, [this] { refreshPostponed(); });
}

void Player::refreshPostponed()
{
    // Reset first, so that a change made during this pass can start a new timer.
    m_postponed = 0;
    for (GameTile* tile : m_concealed)
        if (std::exchange(tile->updateRequired, false) && !tile->isDragging())
            tile->invalidateTile("updateCTiles [" + m_side + "]: " + QString::number(tile->fullId()));
    // Those that have left room for a gap grow again.
    if (areMeldsSmall()) updateTilesMelded();
}

// Marks

void Player::unhilight(GameTile* tile, bool invalidate)
{
    // The closed drawn tile has a fixed counterpart; other ids go through
    // GameTile::removeHilight().
    const int fullId = tile->fullId();
    tile->changeId(fullId == ClosedDrawn ? ClosedTurnedBack : GameTile::removeHilight(fullId),
                   GTile::SUBTYPE::NORMAL, invalidate);
}

// The result speaks of the concealed row alone; a highlight taken off a meld does not count.
bool Player::removeHilight()
{
    int last = -1;
    for (int i = 0; i < concealedCount(); ++i) {
        if (!m_concealed[i]->isHighlighted()) continue;
        unhilight(m_concealed[i], false);
        last = i;
    }
    if (last >= 0 && tilePlacementIsTop()) updateCTiles_postpone(last);
    for (GameTile* tile : TileRow(m_melded)) {
        if (!tile->isHighlighted()) continue;
        unhilight(tile, true);
        updateTilesMelded();
    }
    return last >= 0;
}

void Player::removeHilightFlowers()
{
    for (GameTile* tile : m_flowers)
        if (tile->isHighlighted()) tile->setFullId(GameTile::removeHilight(tile->fullId()));
}

void Player::removeIsShown()
{
    for (GameTile* tile : m_concealed + m_melded + m_flowers)
        tile->setIsShown(false);
}

void Player::clearChoosedForCharlestoneFlag()
{
    for (GameTile* tile : TileRow(m_concealed)) {
        if (!tile->choosedForCharlestone()) continue;
        tile->setChoosedForCharlestone(false);
        updateConcealedTile(tile);
    }
}

void Player::clearPrepareToThrowFlag()
{
    for (GameTile* tile : m_concealed) {
        if (!tile->prepareToThrow()) continue;
        tile->setPrepareToThrow(false);
        tile->prepareToThrowPos.reset();
    }
}

void Player::applyEffects(GameTile* tile)
{
    // A red five has its own effect, and the effects in m_tileEffects are not considered for it.
    if (tile->isRedFive())
        return tile->setTileEffect(TileEffect{tile->id(), TileEffect::EffectTypes::EFFECT_1});
    for (const TileEffect& effect : m_tileEffects) {
        // An effect for the joker also goes to tiles that are defined as jokers, though their id
        // differs.
        const bool meant =
            effect.tileId == tile->id() || (effect.tileId == Tiles::JOKER && isDefinedJoker(tile));
        // An effect of the same type is left as it is, so tileEffectsUpdate() can run repeatedly
        // without setting it again.
        const bool hasIt = tile->tileEffect() && tile->tileEffect()->effectType == effect.effectType;
        if (meant && !hasIt) tile->setTileEffect(effect);
    }
}

void Player::tileEffectsUpdate()
{
    for (GameTile* tile : m_concealed + m_melded + m_flowers)
        applyEffects(tile);
}

// Drags that the server has not agreed to yet

static bool isHeld(const GameTile* tile)
{
    return tile->dragUnconfirmed();
}

void Player::addUnconfirmedDragTile(GameTile* tile)
{
    // The upper bound is the count itself, which means behind the last tile. The tile's side is
    // not touched here, and cancelDragTile() relies on that to tell a guest from an own tile.
    tile->setInHandIndex(std::clamp(tile->inHandIndex(), 0, concealedCount()));
    m_concealed.insert(tile->inHandIndex(), tile);
    updateCTiles(tile->inHandIndex());
}

void Player::removeUnconfirmedDragTile(GameTile* tile)
{
    if (!retrieveCTileByUid(tile->uID))
        return logWarn("removeUnconfirmedDragTile(): no such tile in concealed!");
    m_dragWatch.remove(tile);
}

void Player::confirmDragTile(GameTile* tile)
{
    // Taking the tile out and adding it again makes it a full member of the hand, with type, side,
    // effects and listener. Its own number survives the removal, so it returns to the place where
    // it was dropped.
    if (!retrieveCTileByUid(tile->uID)) return logWarn("confirmDragTile(): no such tile in concealed!");
    addTileConcealed(tile, {}, tile->inHandIndex());
}

void Player::cancelDragTile(GameTile* tile)
{
    if (!m_concealed.contains(tile)) return logWarn("cancelDragTile(): no such tile in concealed!");
    // A tile of this seat stays and is only updated; one from another side leaves the row and the
    // watch.
    if (tile->side == m_side) return updateConcealedTile(tile);
    logDebug("cancelDragTile(): remove unconf dragged tile from watch list: " + tile->toString());
    removeUnconfirmedDragTile(tile);
}

GameTile* Player::getTileDraggedUnconfirmed() const
{
    // The first in row order, or null when no drag is pending.
    return firstTile(m_concealed, isHeld);
}

GameTile* Player::getUnconfirmedDraggedTile(int fullId) const
{
    return firstTile(m_concealed,
                     [fullId](const GameTile* tile) { return isHeld(tile) && tile->fullId() == fullId; });
}

TileRow Player::getUnconfirmedDraggedTiles() const
{
    TileRow held;
    std::copy_if(m_concealed.begin(), m_concealed.end(), std::back_inserter(held), isHeld);
    return held;
}

// Life

void Player::clearForNewDeal()
{
    // Must be cancelled and set to 0: a timer left running would fire into the next deal, and a
    // leftover number would keep updateCTiles_postpone() from starting a new one.
    Scheduler::cancel(std::exchange(m_postponed, 0));
    handState.clear();
    for (GameTile* tile : m_concealed) {
        tile->updateRequired = false;
        tile->setDragUnconfirmed(false);
        tile->isMahjongTile = false;
    }
    // Has to come before the rows are cleared, as they are the only way here to reach the tiles.
    // Otherwise a tile would go on reporting to this seat after it has left.
    for (GameTile* tile : m_concealed + m_melded + m_flowers)
        tile->unlisten(this);
    m_concealed.clear();
    m_melded.clear();
    m_flowers.clear();
    // An empty hand counts as closed until addTileConcealed() brings a known tile. The viewed and
    // force-opened settings and m_tileEffects are not reset here.
    m_isClosedHand = true;
    m_wallIsOpen = false;
}

QString Player::getDebugInfo() const
{
    const auto lines = [](const TileRow& row) {
        QString text;
        for (const GameTile* tile : row)
            text += "\n " + tile->toString();
        return text;
    };
    return "=== GET PLAYER INFO =====  side:   ==========================\n Concealed tiles:" +
           lines(m_concealed) + "\n Melded tiles:" + lines(m_melded) + "\n Flowers:" + lines(m_flowers) +
           "\n" + QString(51, '-');
}

void Player::printOutTilesAll() const
{
    printOutTilesConcealed();
    printOutTilesMelded();
    printOutTilesFlowers();
}

void Player::printOut(const char* caller, const TileRow& row) const
{
    // One log entry per tile, so an empty row leaves no trace in the log.
    for (const GameTile* tile : row)
        Log::debug("Player", "{0}(): [{1}] {2}", {caller, m_side, tile->toString()});
}

}
