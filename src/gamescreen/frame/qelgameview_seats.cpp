/*
 * Keeps what is shown for each of the four seats: a bar with the player's data, a hint with his
 * words, and the turn. setUpSeats() creates a bar and a hidden hint per side, and the other
 * methods find them by the side's letter. The table seatHints drives both the creation and the
 * later placement of the hints, which follow the table's rotation.
 */
#include "controls/frame/mapplication.h"
#include "gamescreen/frame/qelgameview.h"
#include "settings/vocabulary/movetypes.h"
#include "table/space/space.h"

#include <algorithm>

namespace mj {

namespace {

struct SeatHint {
    const char* side;
    const char* style;
    Point3D anchor;
};
// The order goes round the table, one quarter turn per row, and updatePlayerHintsPositions()
// counts on it.
const SeatHint seatHints[] = {{"e", "tipLeft", {325, 0, 0}},
                              {"s", "tipAbove", {0, 0, -295}},
                              {"w", "tipRight", {-325, 0, 0}},
                              {"n", "tipBelow", {0, 0, 300}}};

}

void QelGameView::setUpSeats()
{
    for (const SeatHint& seat : seatHints) {
        m_bars.insert(seat.side, new PlayerBar(this));
        auto* tip = new PlayerTip(this);
        tip->setStyleName(seat.style);
        tip->setVisible(false);
        m_hints.insert(seat.side, tip);
    }
}

void QelGameView::showHint(const QString& side, const QString& text)
{
    PlayerTip* tip = hint(side);
    // The boards of the results stand in its place.
    if (!tip || (m_table && m_table->gameResults.replacePlates())) return;
    tip->setText(text);
    tip->setVisible(true);
}

void QelGameView::hideHint(const QString& side)
{
    // Null for an empty or unknown side, and then all hints are hidden.
    const PlayerTip* only = hint(side);
    for (PlayerTip* tip : std::as_const(m_hints))
        if (!only || tip == only) tip->setVisible(false);
}

void QelGameView::updatePlayerHintsPositions()
{
    if (!m_table) return;
    // Who looks from another seat has each player at another edge.
    const int quarters = m_table->tableRotation() / 90;
    const int seats = std::size(seatHints);
    for (int i = 0; i < seats; ++i) {
        PlayerTip* tip = hint(seatHints[i].side);
        const QPointF at = m_table->project(seatHints[i].anchor);
        // Only the style moves on with the rotation, while the anchor stays with its seat. At 90
        // degrees quarters is 1, so "e" takes row (0 - 1 + 4) % 4 = 3, "tipBelow". Adding seats
        // keeps the index from going negative.
        tip->setStyleName(seatHints[(i - quarters + seats) % seats].style);
        tip->setPositionX(at.x());
        tip->setPositionY(at.y());
    }
}

void QelGameView::setTurn(const ShownTurn& turn)
{
    // The timer emits turnChanged every 250 ms so that a shown time keeps moving; without a known
    // time there is nothing to refresh.
    turn.time.isKnown() ? m_turnTimer.start() : m_turnTimer.stop();
    ITableView::setTurn(turn);
    // A win on the own draw has a key of its own, under whichever name it is offered.
    QStringList offered = turn.offered;
    // The names are replaced in a copy, so the base class has received the turn with its names
    // unchanged.
    if (turn.waits == ShownTurn::Waits::ForPlayer)
        std::ranges::replace(offered, MoveTypes::GAME::MAHJONG.str(), MoveTypes::GAME::MAHJONG_SELF.str());
    m_bbMove->setOffer(offered, turn.tries);
    MApplication::screenChanged();
}

void QelGameView::setPlayerInfo(const QString& side, const Player& player)
{
    PlayerBar* seat = bar(side);
    // Unknown sides are ignored, and so is every side once destroy() has emptied the bars.
    if (!seat) return;
    const auto guild = player ? player->Guild() : nullptr;
    if (player) {
        seat->location = player->location();
        // At a table of fewer than four, this is all that the turn panel hears of him.
        m_igavs->setPlayerAv(*player);
    }
    // A null player clears the seat: id, belt and guild become 0 and the texts empty. Points are
    // not touched here; they come through setPlayerInfoPoints().
    seat->playerId = player ? player->userId() : 0;
    seat->setSide(player ? player->realside() : "");
    seat->setName(player ? player->userName() : QString());
    seat->setIsAway(player && !player->isInGame());
    seat->setBelt(player ? player->belt() : 0);
    seat->setCountry(player ? player->Country() : "");
    seat->setGuild(guild ? guild->Id : 0, guild ? guild->Name : QString());
}

void QelGameView::setPlayerInfoPoints(const QString& side, int points)
{
    if (PlayerBar* seat = bar(side)) seat->setPoints(points);
}

}
