/*
 * Finds and counts tiles in the rows of a hand: concealed, melded and flowers. A tile is matched
 * by its id, by its full id, which holds more than the id, or by its uID, which tells equal tiles
 * apart. Searches that find nothing return null, so callers have to check. The rows are left as
 * they are, and the pointers returned are those that the rows hold.
 */
#include "table/seats/handtiles.h"

#include "base/log.h"
#include "base/mathutil.h"
#include "settings/vocabulary/tiles.h"

#include <QSet>

namespace mj {

static constexpr char Category[] = "Player";

static auto withId(int id)
{
    // Captured by value, because the returned predicate outlives the parameter.
    return [id](const GameTile* tile) { return tile->id() == id; };
}
static auto withFullId(int fullId)
{
    return [fullId](const GameTile* tile) { return tile->fullId() == fullId; };
}
static bool isChosen(const GameTile* tile)
{
    return tile->choosedForCharlestone();
}

int HandTiles::meldedShiftedCount() const
{
    return countTiles(m_melded, [](const GameTile* tile) { return tile->isShifted(); });
}

GameTile* HandTiles::getConcealedTileByID(int id, int uid) const
{
    // The uid counts only if its tile also has the wanted id. Such a tile is returned even when it
    // is locked; the state matters only in the search by id below.
    if (GameTile* tile = getConcealedTileByUID(uid); tile && tile->id() == id) return tile;
    GameTile* free = lastTile(m_concealed, [id](const GameTile* tile) {
        return tile->id() == id && tile->state() != GTile::STATES::LOCKED;
    });
    // Tells a locked tile from a missing one: the caller gets null for both, but only the locked
    // one is logged.
    if (!free && lastTile(m_concealed, withId(id)))
        Log::warn(Category,
                  "getConcealedTileByID: found tile by id, but it is at LOCKED state. Return NULL.");
    return free;
}

static GameTile* byFullId(const TileRow& row, int fullId, int uid)
{
    GameTile* same =
        lastTile(row, [&](const GameTile* tile) { return tile->fullId() == fullId && tile->uID == uid; });
    // The uid is a preference: if no tile has both, the last one with the full id will do.
    return same ? same : lastTile(row, withFullId(fullId));
}

GameTile* HandTiles::getConcealedTileByFullID(int fullId, int uid) const
{
    return byFullId(m_concealed, fullId, uid);
}

GameTile* HandTiles::getConcealedTileByUID(int uid) const
{
    return firstTile(m_concealed, [uid](const GameTile* tile) { return tile->uID == uid; });
}

GameTile* HandTiles::getMeldedTileByFullID(int fullId, int uid) const
{
    return byFullId(m_melded, fullId, uid);
}

GameTile* HandTiles::getConcealedTileLike(int fullId) const
{
    if (GameTile* tile = lastTile(m_concealed, withFullId(fullId))) return tile;
    const TileData named(fullId);
    // Compares the id and the two flags, and ignores whatever else differs in the full id. A
    // defined joker is ruled out even if its id fits, so only the exact search above can return
    // one.
    const auto hasFace = [&](const GameTile* tile) {
        return tile->id() == named.id() && tile->isRedFive() == named.isRedFive() &&
               tile->isWashizu() == named.isWashizu() && !isDefinedJoker(tile);
    };
    // Among tiles with the same face the highlighted one goes first, then the last in the row.
    GameTile* drawn = getHilightedTile();
    return drawn && hasFace(drawn) ? drawn : lastTile(m_concealed, hasFace);
}

int HandTiles::getTileConcealedIdsCount(int id, bool flowersAsOne) const
{
    // With flowersAsOne the id of one flower stands for all, so every concealed flower is counted.
    if (flowersAsOne && GameTile::isFlower(id)) return getConcealedFlowersCount();
    return countTiles(m_concealed, withId(id));
}

QString HandTiles::getTileConcealedIdsString() const
{
    QStringList ids;
    for (int id : getTileConcealedIdList())
        ids << QString::number(id);
    return ids.join(',');
}

QList<int> HandTiles::getTileFlowerIdList() const
{
    QList<int> ids;
    for (const GameTile* tile : m_flowers)
        ids << tile->id();
    return ids;
}

GameTile* HandTiles::getTileNotShownFrom(const TileRow& row, int fullId)
{
    // Shown tiles are left out first. The searches then go from exact to vague, and their order
    // matters: the full id, the bare id, a defined joker if a joker is wanted, and last a tile
    // whose id is still CLOSED.
    TileRow hidden;
    std::copy_if(row.begin(), row.end(), std::back_inserter(hidden),
                 [](const GameTile* tile) { return !tile->isShown(); });
    if (GameTile* tile = firstTile(hidden, withFullId(fullId))) return tile;
    // The last two digits are the bare id: 134 looks for 34.
    if (GameTile* tile = lastTile(hidden, withId(fullId % 100))) return tile;
    if (fullId == Tiles::JOKER)
        if (GameTile* tile = firstTile(hidden, isDefinedJoker)) return tile;
    return lastTile(hidden, withId(GTile::CLOSED));
}

GameTile* HandTiles::getTileShownFrom(const TileRow& row, int fullId)
{
    return firstTile(row, [&](const GameTile* tile) { return tile->isShown() && tile->fullId() == fullId; });
}

GameTile* HandTiles::getTileNotShownFlower(int fullId) const
{
    // Unlike getTileNotShownFrom(), this accepts no other tile in place of the exact one.
    return firstTile(m_flowers,
                     [&](const GameTile* tile) { return !tile->isShown() && tile->fullId() == fullId; });
}

GameTile* HandTiles::getTilePreparedToThrow() const
{
    return firstTile(m_concealed, [](const GameTile* tile) { return tile->prepareToThrow(); });
}

GameTile* HandTiles::getHilightedTile() const
{
    return firstTile(m_concealed, [](const GameTile* tile) { return tile->isHighlighted(); });
}

GameTile* HandTiles::getLastConcealedTile(bool keepJokers) const
{
    if (m_concealed.isEmpty()) return nullptr;
    if (!keepJokers) return m_concealed.last();
    // Passes over jokers from the end of the row. A hand of nothing but jokers still gives a tile,
    // its first.
    GameTile* tile = lastTile(m_concealed, std::not_fn(isJoker));
    return tile ? tile : m_concealed.first();
}

GameTile* HandTiles::getRandomConcealedTile(bool keepJokers) const
{
    if (m_concealed.isEmpty()) return nullptr;
    const int count = concealedCount();
    GameTile* tile = m_concealed[MathUtil::randomInt(count)];
    // Draws again at most three times, or once or twice in a hand of one or two tiles. Each draw
    // can hit a joker again, so keepJokers makes a joker unlikely but doesn't rule it out.
    for (int again = std::min(3, count); keepJokers && isJoker(tile) && again > 0; --again)
        tile = m_concealed[MathUtil::randomInt(count)];
    return tile;
}

int HandTiles::jokersCount() const
{
    return countTiles(m_concealed, isJoker);
}

int HandTiles::tileIdCount(int id, bool countDefined) const
{
    return tileIdCountJ(id, false, countDefined);
}

int HandTiles::tileIdCountJ(int id, bool countJokers, bool countDefined, bool flowersAsOne) const
{
    const bool anyFlower = flowersAsOne && GameTile::isFlower(id);
    return countTiles(m_concealed, [&](const GameTile* tile) {
        // When jokers themselves are counted, countJokers and flowersAsOne play no part.
        if (id == Tiles::JOKER) return tile->id() == id || (countDefined && isDefinedJoker(tile));
        // A tile counts once, however many of the conditions it meets. Take a plain tile of the
        // id, a defined joker with that id and a tile with the id JOKER: the count is 1 without
        // flags, 2 with countDefined and 3 with countJokers as well.
        return (tile->id() == id && (countDefined || !isDefinedJoker(tile))) ||
               (countJokers && tile->id() == Tiles::JOKER) || (anyFlower && GameTile::isFlower(tile->id()));
    });
}

int HandTiles::getConcealedFlowersCount() const
{
    return countTiles(m_concealed, [](const GameTile* tile) { return GameTile::isFlower(tile->id()); });
}

GameTile* HandTiles::getConcealedFlowerTile() const
{
    GameTile* flower = firstTile(m_concealed, [](const GameTile* tile) { return tile->isFlower(); });
    if (!flower) Log::warn(Category, "getConcealedFlowerTile(): NOT FOUND!");
    return flower;
}

bool HandTiles::isClosed() const
{
    // Only melds with a state in this range open the hand; other melded tiles leave it closed. The
    // test relies on the order of the values in STATES.
    return !firstTile(m_melded, [](const GameTile* tile) {
        return tile->state() >= GTile::STATES::MELDED_FROM_LEFT &&
               tile->state() <= GTile::STATES::MELDED_FROM_RIGHT;
    });
}

QList<int> HandTiles::getKongSelfList() const
{
    QList<int> kongs;
    for (const GameTile* tile : m_concealed) {
        const int id = tile->id();
        // Equal tiles come up again in this loop, but their id is listed once.
        if (kongs.contains(id)) continue;
        // Either four are concealed, or three are melded and the fourth is the concealed tile that
        // the loop has reached.
        if (countTiles(m_concealed, withId(id)) >= 4 || countTiles(m_melded, withId(id)) >= 3) kongs << id;
    }
    return kongs;
}

int HandTiles::availableChows(int id) const
{
    // Ids from the green dragon on form no runs.
    if (id >= Tiles::DRAGON_GREEN) return 0;
    const auto has = [&](int wanted) { return firstTile(m_concealed, withId(wanted)) != nullptr; };
    const bool before = has(id - 1);
    const bool after = has(id + 1);
    // One bit for each place of the tile in a run: 1 as the highest, 2 in the middle, 4 as the
    // lowest. With 3, 4 and 6 in the hand, id 5 gives 1 + 2 = 3.
    return (has(id - 2) && before ? 1 : 0) + (before && after ? 2 : 0) + (after && has(id + 2) ? 4 : 0);
}

bool HandTiles::hasMultipleChows(int id) const
{
    // A single run sets one bit and gives 1, 2 or 4, all powers of two. Several runs give 3, 6 or
    // 7.
    return !MathUtil::isPowerOf2(availableChows(id));
}

int HandTiles::choosedForCharlestone_count() const
{
    return countTiles(m_concealed, isChosen);
}

QList<int> HandTiles::choosedForCharlestone_array() const
{
    // In the order of the hand and with duplicates, so the list is as long as
    // choosedForCharlestone_count() says.
    QList<int> ids;
    for (const GameTile* tile : m_concealed)
        if (isChosen(tile)) ids << tile->id();
    return ids;
}

}
