/*
 * Carries out orders for the whole table on the wall, the discards and the seats, and answers
 * questions about single hands. Orders for one side look up its seat first and do nothing when
 * there is none. Questions go through ask(), with a lambda that reads the seat. Where wall and
 * seats or discards must agree, the wall changes first and the others follow from it.
 */
#include "table/space/space.h"

#include "table/discards/discardscommon.h"
#include "table/discards/discardsseparate.h"

namespace mj {

// The wall and the discards

void Space::wallCreate(int length, int sides)
{
    // The old tiles may still lie in the hands.
    if (!wall.allTiles().isEmpty()) clearOnExit();
    wall.create(length, sides);
    m_wind.startTicking();
}

void Space::wallCreateDiscards(const QString& kind)
{
    // Any kind but SEPARATE means the common discards, an empty or unknown text included. Asking
    // for the kind already in use keeps the present object.
    const bool separate = Discards::TYPES::SEPARATE == kind;
    if (separate == (Discards::TYPES::SEPARATE == discards->type))
        return logDebug("wallCreateDiscards(): discards already exists. do not create new instance");
    if (separate)
        setDiscards(std::make_unique<DiscardsSeparate>());
    else
        setDiscards(std::make_unique<DiscardsCommon>());
}

void Space::wallMoveToTable()
{
    logDebug("wallMoveToTable(): ");
    // The action goes out after this call, so listeners run when the wall has already had its
    // order.
    wall.moveToTable();
    dispatchAction(WALL_MOVED_TO_TABLE);
}

void Space::wallMoveFromTable()
{
    logDebug("wallMoveFromTable(): ");
    dispatchAction(WALL_MOVED_FROM_TABLE);
}

void Space::wallSetStartPoint(int place)
{
    wall.setStartPoint(place);
    // The start is read back from the wall instead of passing on the place, so the wall has to be
    // set first.
    discards->setWallStart(wall.getStartPoint(), wall.wallLength());
}

void Space::wallOpen(const QList<int>& fullIds)
{
    wall.open(fullIds);
    // The seats' flowers must leave the space that the opened wall takes, which
    // updateTilesFlowers() does once a seat knows of it.
    for (PlayerLayout* seat : m_seats)
        seat->makeRoomForWall();
}

void Space::shiftDeadWall()
{
    // A shifted dead wall needs the same room as an opened one, so the flowers give way here too.
    wall.markDWshifted();
    for (PlayerLayout* seat : m_seats)
        seat->makeRoomForWall();
}

// Questions about a seat

QList<int> Space::getPlayerTileConcealedIds(const QString& side) const
{
    return ask(side, QList<int>(), [](const Player& seat) { return seat.getTileConcealedIdList(); });
}
QList<int> Space::getPlayerTileMeldedIds(const QString& side) const
{
    return ask(side, QList<int>(), [](const Player& seat) { return seat.getTileMeldedIdList(); });
}
int Space::getConcealedFlowersCount(const QString& side) const
{
    // 0 is a real count, so a missing seat is told apart by -1.
    return ask(side, -1, [](const Player& seat) { return seat.getConcealedFlowersCount(); });
}
GameTile* Space::getConcealedFlowerTile(const QString& side) const
{
    return ask<GameTile*>(side, nullptr, [](const Player& seat) { return seat.getConcealedFlowerTile(); });
}
int Space::availableChows(const QString& side, int tileId) const
{
    return ask(side, 0, [tileId](const Player& seat) { return seat.availableChows(tileId); });
}
QList<int> Space::getPlayersKongSelfList(const QString& side) const
{
    return ask(side, QList<int>(), [](const Player& seat) { return seat.getKongSelfList(); });
}
GameTile* Space::getMeldedTileByFullId(const QString& side, int fullId) const
{
    return ask<GameTile*>(side, nullptr,
                          [fullId](const Player& seat) { return seat.getMeldedTileByFullID(fullId); });
}
GameTile* Space::getHilightedTile(const QString& side) const
{
    return ask<GameTile*>(side, nullptr, [](const Player& seat) { return seat.getHilightedTile(); });
}

bool Space::isChoiceSeen() const
{
    const GameTile* drawn = playerSouth.getHilightedTile();
    // While a drawn tile has not been seen to arrive, the answer is no. Without a drawn tile the
    // key alone decides.
    return gameActions.takesKey() && (!drawn || drawn->tile3D.arrival.isSeen());
}

bool Space::isMeldedOnTable() const
{
    return std::any_of(m_seats.begin(), m_seats.end(), [](const Player* seat) { return seat->hasMeldeds(); });
}

QList<int> Space::getChoosedForCharlestone_IDs() const
{
    // The ids come in the order of the south row; other seats are not asked.
    QList<int> fullIds;
    for (const GameTile* tile : playerSouth.concealedArray())
        if (tile->choosedForCharlestone()) fullIds << tile->fullId();
    return fullIds;
}

void Space::changeConcealedTileId(const QString& side, int tileId, int newFullId, int uid)
{
    // Looks the tile up by its id, while changeConcealedTileByFullId() goes by full id. Both set a
    // full id, and without a match nothing changes.
    GameTile* tile = ask<GameTile*>(
        side, nullptr, [&](const Player& seat) { return seat.getConcealedTileByID(tileId, uid); });
    if (tile) tile->changeId(newFullId);
}

void Space::changeConcealedTileByFullId(const QString& side, int fullId, int newFullId, int uid)
{
    GameTile* tile = ask<GameTile*>(
        side, nullptr, [&](const Player& seat) { return seat.getConcealedTileByFullID(fullId, uid); });
    if (tile) tile->changeId(newFullId);
}

GameTile* Space::getTileToThrowSW(bool highlightFirst, bool keepJokers, bool random) const
{
    // A blocked hand has shown its win and gives no tile, neither its highlighted one nor another.
    const bool southPlays = !playerSouth.isBlockedHand();
    const bool westPlays = !playerWest.isBlockedHand();
    GameTile* tile = nullptr;
    if (highlightFirst && southPlays) tile = playerSouth.getHilightedTile();
    if (highlightFirst && westPlays && !tile) tile = playerWest.getHilightedTile();
    // This comes after both looks, so a highlighted joker of the south hand leads to the choice
    // below and not to west's highlighted tile.
    if (tile && keepJokers && isJoker(tile)) tile = nullptr;
    // Without the test for a playing hand, two blocked hands would end up with west.
    if (!tile && (southPlays || westPlays)) {
        const bool longer = playerSouth.concealedCount() > playerWest.concealedCount();
        // Of two playing hands the longer one throws, and west when they are equal: 14 against 13
        // gives south, 13 against 13 west. If just one plays, its length does not matter.
        const Player& hand = southPlays && (longer || !westPlays) ? playerSouth : playerWest;
        tile = random ? hand.getRandomConcealedTile(keepJokers) : hand.getLastConcealedTile(keepJokers);
    }
    // Null when both hands are blocked or the chosen one has no fitting tile; the other hand is
    // not tried then.
    if (!tile) logWarn("getTileToThrowSW(): no tile");
    return tile;
}

// Order and marks

void Space::sortConcealedTiles(const QString& side, const Player::Before& before)
{
    if (PlayerLayout* seat = getPlayerBySide(side)) seat->sortConcealed(before);
}

void Space::sortWallTile(const QString& side)
{
    if (PlayerLayout* seat = getPlayerBySide(side)) seat->sortWallTile();
}

void Space::updateCTilesBySide(const QString& side)
{
    logDebug("updateCTilesBySide(): " + side);
    // Index 0 lays out the row from its first tile, where the default of -1 would take just what
    // has moved.
    if (PlayerLayout* seat = getPlayerBySide(side)) seat->updateCTiles(0);
}

bool Space::removeHilight(const QString& side)
{
    PlayerLayout* seat = getPlayerBySide(side);
    return seat && seat->removeHilight();
}

void Space::removeHilightFlowers(const QString& side)
{
    if (PlayerLayout* seat = getPlayerBySide(side)) seat->removeHilightFlowers();
}

void Space::removeIsShown()
{
    for (PlayerLayout* seat : m_seats)
        seat->removeIsShown();
}

void Space::setMode(bool opened)
{
    // Hands and wall are switched together. A tile that is forced open lies face up even when
    // isShown() is false.
    for (PlayerLayout* seat : m_seats)
        seat->setForceOpenedHand(opened);
    wall.setForceOpenedHand(opened);
}

// Drags between the two hands

void Space::confirmTileDrag(const QString& fromSide, const QString& toSide, int fullId)
{
    logDebug(QString("confirmTileDrag(): from=%1 to=%2 tileId=%3").arg(fromSide, toSide).arg(fullId));
}

void Space::cancelUnconfirmedTileDrag(const GameTile* tile)
{
    logDebug("cancelUnconfirmedTileDrag(): " + (tile ? tile->toString() : "null"));
}

void Space::cancelUnconfirmedTileDragByTileId(int tileId)
{
    logDebug("cancelUnconfirmedTileDragByTileId(): " + QString::number(tileId));
}

}
