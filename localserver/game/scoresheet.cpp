/*
 * Keeps the points by chair, while boards and outcomes count by wind, and m_dealerChanges turns
 * one into the other. After a deal enter() has to come first, since it needs the winds that were
 * played, and then carryOver() moves them on. While a deal goes on, totals() subtracts a paid bet
 * only from its own copy of the points; enter() takes it for good.
 */
#include "localserver/game/scoresheet.h"

#include "localserver/refusal.h"
#include "localserver/users.h"

#include <QXmlStreamWriter>

namespace mj::server {

namespace {

int placeAmong(const QList<int>& all, int points)
{
    // Counts who has more: 30, 20, 20, 10 gives the places 1, 2, 2, 4.
    return 1 + int(std::count_if(all.begin(), all.end(), [=](int other) { return other > points; }));
}

int betOf(const Hand& hand)
{
    return hand.riichi == Hand::Riichi::Paid ? Outcome::RiichiBet : 0;
}

QString describe(const Outcome::Row& row)
{
    QString text;
    QXmlStreamWriter xml(&text);
    const auto group = [&](const char* name, const Score& lines) {
        xml.writeStartElement(name);
        for (const ScoreLine& line : lines) {
            xml.writeStartElement("Cmns");
            xml.writeTextElement("Id", QString::number(line.id));
            xml.writeTextElement("Pnt", QString::number(line.points));
            xml.writeTextElement("Descr", line.name);
            xml.writeEndElement();
        }
        xml.writeEndElement();
    };
    xml.writeStartElement("Points");
    group("BfrTblCmns", row.patterns);
    group("Additional", row.additions);
    group("Descriptive", row.remarks);
    // The first total holds the patterns alone, the second the whole change, so enter() corrects
    // the row for bets before it is described here.
    xml.writeTextElement("BfrTblTotal", QString::number(Scorer::sum(row.patterns)));
    xml.writeTextElement("Total", QString::number(row.change));
    xml.writeEndElement();
    return text;
}

}

void Scoresheet::carryOver(const Board& last, const Outcome& outcome, Board& next)
{
    m_streak = outcome.dealerStays ? m_streak + 1 : 0;
    m_dealerChanges += !outcome.dealerStays;
    // With 4 players and 5 dealer changes, 5 / 4 % 4 is 1, the second round; after 16 changes it
    // is 0 again.
    next.roundWind = m_dealerChanges / seats() % 4;
    next.bets = last.bets;
    // A deal that nobody won counts as a repeat even when the dealer changes. Otherwise next keeps
    // the count it came with.
    if (last.variant.isJapanese() && (outcome.dealerStays || !outcome.isWon()))
        next.repeats = last.repeats + 1;
}

int Scoresheet::enter(const Board& board, Outcome outcome, bool isLast)
{
    for (int wind = East; wind < seats(); ++wind) {
        Outcome::Row& row = outcome.rows[wind];
        if (const int bet = betOf(board.hands[wind])) {
            row.change -= bet;
            row.additions.append({9106, -bet, "Own riichi bet"});
        }
        m_points[chairAt(wind)] += row.change;
    }
    // Of equal leaders the first chair is taken, and with it the bets left over.
    const int leader = int(std::max_element(m_points.begin(), m_points.end()) - m_points.begin());
    if (const int left = isLast ? board.bets * Outcome::RiichiBet : 0) {
        // Rows are by wind: after one dealer change among 4 players, chair 0 has the row (0 + 4 -
        // 1) % 4 = 3.
        Outcome::Row& row = outcome.rows[windOf(leader)];
        row.change += left;
        row.additions.append({9107, left, "Bets left on the table"});
        m_points[leader] += left;
    }
    m_isClosed = isLast;

    QList<int> changes;
    for (const Outcome::Row& row : outcome.rows)
        changes.append(row.change);
    const auto result = std::make_shared<DealSnapshotDTO>();
    for (int wind = East; wind < seats(); ++wind) {
        const auto entry = std::make_shared<PointsDescriptionDTO>();
        entry->UserId = m_players[chairAt(wind)]->id();
        entry->Side = windLetter(wind);
        entry->IsWinner = outcome.rows[wind].isWinner;
        entry->Place = placeAmong(changes, changes[wind]);
        entry->Descr = describe(outcome.rows[wind]);
        result->PtsDescr.append(entry);
    }
    // Expects the board to be Over, since totals() would otherwise subtract the bets a second
    // time.
    result->TotalPoints = totals(board);
    result->RoundWind = windLetter(board.roundWind);
    result->StateId = outcome.state;
    m_results.append(result);
    return leader;
}

int Scoresheet::placeOf(int chair) const
{
    return placeAmong(m_points, m_points[chair]);
}

RecordList<GameUserPointsDTO> Scoresheet::totals(const Board& board) const
{
    QList<int> points = m_points;
    for (int wind = East; wind < seats() && board.phase != Board::Phase::Over; ++wind)
        points[chairAt(wind)] -= betOf(board.hands[wind]);
    RecordList<GameUserPointsDTO> list;
    for (int chair = 0; chair < seats(); ++chair) {
        const auto entry = std::make_shared<GameUserPointsDTO>();
        entry->UserId = m_players[chair]->id();
        entry->UserName = m_players[chair]->name();
        entry->Rating = m_players[chair]->info->Rating->getRating(board.variant.gameType)->Rating;
        entry->Points = points[chair];
        entry->Place = placeAmong(points, points[chair]);
        // Several players can win with equal points, and nobody does before the last deal is
        // entered.
        entry->IsWinner = m_isClosed && entry->Place == 1;
        list.append(entry);
    }
    return list;
}

std::shared_ptr<DealSnapshotDTO> Scoresheet::result(int deal) const
{
    if (deal < 1 || deal > dealsPlayed()) throw Refusal(Refusal::NotNow, "This deal has no result.");
    // A copy, so that the record itself isn't handed out.
    return std::static_pointer_cast<DealSnapshotDTO>(m_results[deal - 1]->copy());
}

}
