#include "tablecheck.h"

#include "session/game/gameproxy.h"
#include "table/cuts.h"
#include "table/space/space.h"

namespace mj {

namespace {

using server::kindOf;
using server::markOf;
using server::TileList;
namespace mark = server::tile;

constexpr int ClosedKind = kindOf(mark::Closed);

QString sortedText(TileList tiles)
{
    std::sort(tiles.begin(), tiles.end());
    return server::textOf(tiles, ' ');
}

/// Where it is or will be in a moment.
TilePosition placeOf(const GameTile& tile)
{
    TilePosition at = tile.tile3D.position();
    const TilePosition& target = tile.tile3D.target();
    for (double TilePosition::* value :
         {&TilePosition::x, &TilePosition::y, &TilePosition::z, &TilePosition::xRotation,
          &TilePosition::yRotation, &TilePosition::zRotation, &TilePosition::scale})
        if (target.*value != MntParams::Keep) at.*value = target.*value;
    return at;
}
QString lie(const GameTile& tile)
{
    const TilePosition at = placeOf(tile);
    return QString("%1's %2 %3 at %4 %5 %6")
        .arg(tile.side, tile.type())
        .arg(tile.fullId())
        .arg(at.x, 0, 'f', 0)
        .arg(at.y, 0, 'f', 0)
        .arg(at.z, 0, 'f', 0);
}

class TableCheck
{
public:
    TableCheck(const Space& table, const server::Board& board)
        : m_table(table)
        , m_board(board)
        , m_isOver(board.phase == server::Board::Phase::Over)
    {
    }
    QStringList found;

    void compare(const QString& what, const QString& shown, const QString& real)
    {
        if (shown != real) found << QString("%1: [%2] and should be [%3]").arg(what, shown, real);
    }

    void checkSeat(const QString& side, int wind, bool isOwn)
    {
        const Player& seat = *m_table.getPlayerBySide(side);
        const server::Hand& hand = m_board.hands[wind];
        const QString who = server::windLetter(wind) + "'s ";

        TileList held;
        for (qsizetype i = 0; i < hand.tiles.size(); ++i)
            held << hand.asItLies(i);
        TileRow row = seat.concealedArray();
        if (m_isOver && haveSeveralWon()) {
            // The one tile lies with the winner who is looked at.
            row.removeIf([](const GameTile* tile) { return tile->isMahjongTile; });
            if (hand.isLit) held.removeLast();
        }
        // A dead hand lies closed, for its player too, until he leaves and comes back.
        const bool liesClosed = hand.isDead && !row.isEmpty() && kindOf(row.first()->fullId()) == ClosedKind;
        compareRow(who + "hand", row, held, isOwn && !liesClosed);
        compareRow(who + "flowers", seat.flowersArray(), hand.aside, true);
        checkMelds(who, seat, hand, isOwn);

        TileRow discards;
        for (GameTile* tile : m_table.wall.allTiles())
            if (tile->type() == GTile::TYPES::DISCARD && tile->side == side) discards << tile;
        const bool ownsSlot = m_board.slot && m_board.mover == wind;
        compareRow(who + "discards", discards, m_board.discardsOf(wind) + TileList(ownsSlot, m_board.slot),
                   true);

        // The client locks a tile of its own after some chows.
        const auto locked =
            std::count_if(seat.concealedArray().begin(), seat.concealedArray().end(),
                          [](const GameTile* tile) { return markOf(tile->fullId()) == mark::Locked; });
        // Who has come back isn't told which tiles are locked: the server refuses them.
        if (isOwn && locked && (!hand.locked.isEmpty() || hand.hasDrawn))
            compare("locked tiles", QString::number(locked), QString::number(hand.locked.size()));
    }

    void checkMiddle()
    {
        TileList order;
        for (const auto& discard : m_board.discards)
            order << kindOf(discard.tile);
        if (m_board.slot) order << kindOf(m_board.slot);
        compare("order of discards", server::textOf(m_table.getDiscardTileIds()), server::textOf(order));

        const auto all = m_board.variant.tiles(m_board.rules.flowers).size();
        compare("tiles taken from the wall",
                QString::number(m_table.wall.allTiles().size() - m_table.wall.currentTilesCount()),
                QString::number(all - m_board.wall.tiles().size()));

        TileList indicators;
        for (const GameTile* tile : m_table.wall.allTiles())
            if (tile->type() == GTile::TYPES::WALL && tile->id() > ClosedKind) indicators << tile->fullId();
        if (!m_isOver) compare("indicators", sortedText(indicators), sortedText(m_board.indicators()));
    }

private:
    bool haveSeveralWon() const
    {
        int winners = 0;
        for (const char* side : {"s", "w", "n", "e"})
            winners += m_table.getPlayerBySide(side)->isBlockedHand();
        return winners > 1;
    }

    void checkMelds(const QString& who, const Player& seat, const server::Hand& hand, bool isOwn)
    {
        if (m_board.phase == server::Board::Phase::Charleston)
            return compareRow(who + "pass", seat.meldedArray(), hand.passing, isOwn);
        // The newest meld comes first in the row.
        const TileRow& row = seat.meldedArray();
        qsizetype end = row.size();
        for (const server::Meld& meld : hand.melds) {
            const TileRow tiles = row.first(end).last(std::min<qsizetype>(end, meld.size()));
            end -= tiles.size();
            compareRow(who + "meld", tiles, meld.laid,
                       isOwn || !meld.isConcealed || !m_board.variant.hidesKongs);
            if (std::any_of(tiles.begin(), tiles.end(),
                            [&](const GameTile* tile) { return tile->group != tiles.first()->group; }))
                found << who + "meld is not one group: " + sortedText(meld.laid);
        }
        compareRow(who + "further melds", row.first(end), {}, true);
    }

    /// Once the deal is over, hidden tiles may have been shown, and marks no longer count.
    void compareRow(const QString& what, const TileRow& row, TileList real, bool isSeen)
    {
        TileList shown;
        for (const GameTile* tile : row) {
            const int id = tile->fullId();
            shown << (kindOf(id) == ClosedKind     ? mark::Closed
                      : m_isOver                   ? server::pieceOf(id)
                      : markOf(id) == mark::Locked ? id - mark::Locked
                                                   : id);
        }
        const bool isShown = isSeen || (m_isOver && !shown.contains(mark::Closed));
        for (int& id : real)
            id = !isShown ? mark::Closed : m_isOver ? server::pieceOf(id) : id;
        compare(what, sortedText(shown), sortedText(real));
    }

    const Space& m_table;
    const server::Board& m_board;
    bool m_isOver;
};

}

QStringList differences(const Space& table, const GameProxy& game, const server::Match& match, int viewer)
{
    TableCheck check(table, match.board());
    for (int wind = server::East; wind < match.board().variant.seats; ++wind) {
        const int userId = match.play().teller().userAt(wind);
        const GameUserPtr player = game.getPlayerByID(userId);
        if (!player || !table.getPlayerBySide(player->location()))
            return {QString("%1 has no seat").arg(server::windLetter(wind))};
        check.compare("wind", player->realside(), server::windLetter(wind));
        if (userId == viewer) check.compare("own side", player->location(), "s");
        check.checkSeat(player->location(), wind, userId == viewer);
    }
    check.checkMiddle();
    return check.found;
}

QStringList cuts(const Space& table)
{
    QStringList found;
    const TileRow& tiles = table.wall.allTiles();
    for (int i = 0; i < tiles.size(); ++i)
        for (int k = 0; k < i; ++k)
            if (cut(placeOf(*tiles[i]), placeOf(*tiles[k])))
                found << lie(*tiles[i]) + " cuts through " + lie(*tiles[k]);
    return found;
}

}
