/*
 * Plays a fixed deal on the shared table by calling its moves from a timed list of steps. The
 * constructor seats the players and lists the steps; run() plays one and schedules the next. The
 * steps lean on what earlier ones left, so their order matters: the promoted kong, for one, adds
 * to the meld that the pung laid down. Tiles are passed as numbers, a state times 100 plus the id.
 */
#include "table/demo/scripteddeal.h"

#include "base/log.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/movetypes.h"

namespace mj {

namespace GAME = MoveTypes::GAME;
namespace STATES = GTile::STATES;

static constexpr int Closed = GTile::CLOSED;
static constexpr int Drawn = STATES::HILIGHTED * 100;
static constexpr int Back = STATES::TURNED_BACK * 100;

// Chosen to fit the script: 12 and 13 go into the chow, 42 is thrown for the pung, the three 31
// become the kong and 35 is the last discard.
static constexpr int OwnHand[] = {12, 13, 17, 18, 22, 22, 25, 26, 31, 31, 31, 35, 42};
/// What the players throw away, one after the other.
static constexpr int Thrown[] = {54, 11, 39, 52, 29, 19, 53, 21, 43, 38, 51, 28, 41, 37, 16, 54, 33, 24,
                                 11, 53, 32, 27, 52, 19, 39, 23, 43, 36, 14, 21, 51, 34, 29, 15, 41, 38};

ScriptedDeal::ScriptedDeal(const Options& options)
    : m_options(options)
    , m_isJapanese(options.tileStyle == Enum::TileStyle::JAPANESE)
    , m_table(SpaceMobileFlex::getInstance())
{
    // sitDown() reads this list for the names, so it must be filled first.
    m_sides = options.players == 2   ? QStringList{Player::SOUTH, Player::NORTH}
              : options.players == 3 ? QStringList{Player::SOUTH, Player::EAST, Player::WEST}
                                     : QStringList{Player::SOUTH, Player::EAST, Player::NORTH, Player::WEST};
    m_steps = {
        {"wall", [this] { newWall(); }, 3},
        {"hands", [this] { dealHands(); }, 2},
        {"discards", [this] { discardRounds(m_options.players == 2 ? 9 : 7); }, 2},
        {"chow", [this] { chow(); }, 1.5},
        {"pung", [this] { pung(); }, 1.5},
        {"concealed-kong", [this] { concealedKong(); }, 1.5},
        {"promoted-kong", [this] { promotedKong(); }, 1.5},
        {"reveal", [this] { reveal(); }, 2.5},
        {"sweep", [this] { m_table.wallMoveFromTable(); }, 0.9},
        {"swept", [] {}, 7},
        {"new-wall", [this] { newWall(); }, 3},
    };
    sitDown();
    m_table.listen<EventExt>(SpaceMobileFlex::TILE_CLICK, this, [](EventExt& event) {
        auto* tile = event.data().value<GameTile*>();
        if (tile->side == Player::SOUTH && GTile::TYPES::CONCEALED == tile->type())
            tile->setChoosedForCharlestone(!tile->choosedForCharlestone());
    });
}

ScriptedDeal::~ScriptedDeal()
{
    // The table is shared and outlives the deal, so it is hidden and emptied here.
    m_table.setIsShown(false);
    m_table.clearOnExit();
}

void ScriptedDeal::run(int step)
{
    const Step& now = m_steps[step];
    guarded("ScriptedDeal", now.name, now.play);
    // The wait starts once the step has been called. The index wraps: after the last of the 11
    // steps comes (10 + 1) % 11 = 0.
    Scheduler::after(this, now.seconds * 1000, [this, step] { run((step + 1) % int(m_steps.size())); });
}

void ScriptedDeal::sitDown()
{
    // These are static, so they hold beyond this deal; they are set before the wall is created.
    TileMesh::tileStyle = m_options.tileStyle;
    TileMesh::tileTheme = m_options.tileTheme;
    TileMesh::geometryType =
        m_isJapanese ? TileGeometryType::MOBILE_JAPANESE : TileGeometryType::MOBILE_CLASSIC;
    m_table.wallCreate(17);
    m_table.setIsShown(true);
    m_table.dragNdropEnabled = true;
    m_table.wallCreateDiscards(m_isJapanese ? Discards::TYPES::SEPARATE : Discards::TYPES::COMMON);
    m_table.playerViewed(Player::SOUTH, true);
    // Goes through all four sides, so that one without a player gets an empty name.
    for (const Name& side : {Player::SOUTH, Player::EAST, Player::WEST, Player::NORTH})
        m_table.displayPlayerName(side, m_sides.contains(side) ? "Player" : "", side);
}

void ScriptedDeal::newWall()
{
    m_table.clearForNewDeal();
    m_table.readyClearAll();
    // Starts Thrown from the front again, which keeps the index in range deal after deal.
    m_thrown = 0;
    m_table.wallMoveToTable();
    m_table.wallSetStartPoint(48);
}

QString ScriptedDeal::next(const QString& side, int seats) const
{
    // Counts in the order of play and wraps: with four sides, 3 seats on from SOUTH is (0 + 3) %
    // 4, which is WEST.
    return m_sides[(m_sides.indexOf(side) + seats) % m_sides.size()];
}

void ScriptedDeal::draw(const QString& side, int id, bool fromEnd)
{
    m_table.arrowRotate(side);
    m_table.removeHilight(side);
    // Only the own side draws a known id; for the others the tile comes as Closed.
    m_table.from_wall_to_concealed(side, Drawn + (side == Player::SOUTH ? id : Closed), fromEnd);
}

void ScriptedDeal::discard(const QString& side, int id)
{
    // The slot is emptied before the new tile goes in. After a claim there is nothing to move,
    // since the meld took the tile.
    if (const GameTile* before = m_table.retrieveDiscardSlotTile(true))
        m_table.from_slot_to_discards(before->fullId());
    m_table.from_concealed_to_slot(side, id);
    m_table.removeHilight(side);
}

void ScriptedDeal::dealHands()
{
    for (size_t i = 0; i < std::size(OwnHand); ++i)
        for (const QString& side : m_sides)
            m_table.from_wall_to_concealed(side, side == Player::SOUTH ? OwnHand[i] : Closed);
    m_table.sortConcealedTiles(Player::SOUTH);
}

void ScriptedDeal::discardRounds(int rounds)
{
    // Two players use 9 * 2 = 18 entries of Thrown, three use 21 and four 28. It holds 36, so more
    // rounds than that allows need a longer list.
    for (int round = 0; round < rounds; ++round)
        for (const QString& side : m_sides) {
            const int id = Thrown[m_thrown++];
            draw(side, id);
            // The own tile was drawn highlighted and is named by its full number. The tile just
            // drawn goes out again, so the own hand stays as dealt for the later steps.
            discard(side, side == Player::SOUTH ? Drawn + id : id);
        }
}

void ScriptedDeal::claim(const QString& side, const QString& from, int id, const QList<int>& own,
                         const QString& move)
{
    // Seats from the claimer on to the thrower. For the chow of four players it is (3 - 0 + 4) % 4
    // = 3, the left one, so the claimed tile goes first in the meld; from the centre it goes
    // second, from the right last.
    const int way = int((m_sides.indexOf(from) - m_sides.indexOf(side) + m_sides.size()) % m_sides.size());
    // With fewer players the one before is still the left one.
    const int state = way == m_sides.size() - 1 ? STATES::MELDED_FROM_LEFT
                      : way == 1                ? STATES::MELDED_FROM_RIGHT
                                                : STATES::MELDED_FROM_CENTER;
    QList<int> meld = own;
    const int place = state == STATES::MELDED_FROM_LEFT     ? 0
                      : state == STATES::MELDED_FROM_CENTER ? 1
                                                            : int(own.size());
    meld.insert(place, state * 100 + id);
    m_table.startMeldedGroup(side);
    for (int i = 0; i < meld.size(); ++i)
        if (i == place)
            m_table.from_slot_to_melded(side, meld[i], -1, move);
        else
            m_table.from_concealed_to_melded(side, meld[i], move);
    m_table.endMeldedGroup(side);
}

void ScriptedDeal::chow()
{
    const QString left = next(Player::SOUTH, int(m_sides.size()) - 1);
    draw(left, Closed);
    discard(left, 11);
    claim(Player::SOUTH, left, 11, {12, 13}, GAME::CHOW);
    // The claimed tile stands in for a draw, so the hand throws at once.
    discard(Player::SOUTH, 42);
}

void ScriptedDeal::pung()
{
    const QString right = next(Player::SOUTH);
    claim(right, Player::SOUTH, 42, {42, 42}, GAME::PUNG);
    discard(right, 16);
}

void ScriptedDeal::concealedKong()
{
    // Joins the three 31 of the deal to make four.
    draw(Player::SOUTH, 31);
    m_table.startMeldedGroup(Player::SOUTH);
    for (int id : {Back + 31, 31, 31, Back + 31})
        m_table.from_concealed_to_melded_hidden(Player::SOUTH, id, GAME::KONG_SELF_CONCEALED);
    m_table.endMeldedGroup(Player::SOUTH);
    // Four tiles went into one meld, so a replacement comes from the end of the wall before the
    // discard.
    draw(Player::SOUTH, 22, true);
    if (m_isJapanese) m_table.ready(Player::SOUTH);
    discard(Player::SOUTH, 35);
}

void ScriptedDeal::promotedKong()
{
    const QString right = next(Player::SOUTH);
    draw(right, Closed);
    m_table.from_concealed_to_melded(right, 42, GAME::KONG_SELF_PROMOTED);
    draw(right, Closed, true);
}

void ScriptedDeal::reveal()
{
    static constexpr int others[] = {14, 14, 15, 16, 23, 24, 25, 33, 34, 35, 36, 37, 38, 38};
    for (const QString& side : m_sides) {
        m_table.removeHilight(side);
        const QList<int> hand = m_table.getPlayerTileConcealedIds(side);
        // Reads the first hand.size() entries backwards: a hand of 11 shows 36 first and 14 last.
        // The list has 14 entries, so a hand may hold no more.
        for (int i = 0; i < hand.size(); ++i)
            m_table.showTileConcealed(side, side == Player::SOUTH ? hand[i] : others[hand.size() - 1 - i]);
    }
}

}
