#pragma once

#include "localserver/play/outcome.h"
#include "remote/records/dealsnapshotdto.h"

namespace mj::server {

struct User;

/// What lasts from deal to deal: who has which wind, the points, the counters and the results so far. Players
/// are counted by their chairs, which are their winds in the first deal.
class Scoresheet
{
public:
    explicit Scoresheet(QList<User*> players)
        : m_players(std::move(players))
        , m_points(m_players.size(), 0)
    {
    }

    const QList<User*>& players() const { return m_players; }
    int windOf(int chair) const { return (chair + seats() - m_dealerChanges % seats()) % seats(); }
    int chairAt(int wind) const { return (wind + m_dealerChanges) % seats(); }
    int dealerChanges() const { return m_dealerChanges; }
    /// How often the dealer has kept his seat.
    int streak() const { return m_streak; }
    int dealsPlayed() const { return int(m_results.size()); }
    /// Whole rounds, once the deal with this outcome is over.
    int roundsAfter(const Outcome& outcome) const
    {
        return (m_dealerChanges + !outcome.dealerStays) / seats();
    }

    /// Moves the winds on, and gives the next deal what the last one leaves to it.
    void carryOver(const Board& last, const Outcome& outcome, Board& next);
    /// Writes a deal down. Bets that the last one leaves on the table go to the leader: his chair is
    /// returned.
    int enter(const Board& board, Outcome outcome, bool isLast);

    /// From 1; equal points share a place.
    int placeOf(int chair) const;
    /// With the bets of the deal, if that is still being played.
    RecordList<GameUserPointsDTO> totals(const Board& board) const;
    /// Throws a Refusal for a deal that is not over.
    std::shared_ptr<DealSnapshotDTO> result(int deal) const;

private:
    int seats() const { return int(m_players.size()); }

    QList<User*> m_players;
    QList<int> m_points;
    QList<std::shared_ptr<DealSnapshotDTO>> m_results;
    int m_dealerChanges = 0;
    int m_streak = 0;
    bool m_isClosed = false;
};

}
