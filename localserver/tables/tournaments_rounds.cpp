/*
 * Takes players through a tournament: the fee, the seat, the way from table to table, and the
 * prizes. For an official one, join collects registrations and sets a timer, after which
 * beginRegistered seats the players with call; a small one is entered by takeSeat and set going by
 * begin. When a table has been won, advance sends its winner on or hands over to finish. The
 * methods share the entries of m_entries: a record's StateId guards against a second start, and
 * its CurrentRound picks the tables that call looks through.
 */
#include "localserver/tables/tournaments.h"

#include "base/clock.h"
#include "base/scheduler.h"
#include "localserver/chats.h"
#include "localserver/game/match.h"
#include "localserver/refusal.h"
#include "localserver/tables/lobby.h"
#include "localserver/users.h"

namespace mj::server {

namespace TourState = Enum::Tournament::State;
namespace TourTab = Enum::Tournament::Tab;

/// Throws a Refusal when the user has less than is taken.
static void book(User& user, int currency, double amount)
{
    // The amount is signed: a fee comes in negative, a refund or a prize positive. The balance is
    // tested before it is touched, so a refusal leaves the account as it was.
    UserAccountDTO& account = user.account();
    if (currency == Enum::CurrencyTypes::Usd) {
        if (account.MoneyAmt + amount < 0) throw Refusal(Refusal::NotNow, "There is not enough money.");
        // Rounded to whole cents: 1.666 is booked as 1.67.
        account.MoneyAmt += qRound(amount * 100) / 100.0;
        return;
    }
    const bool isCoins = currency == Enum::CurrencyTypes::GoldenCoin;
    // Whatever is neither dollars nor coins is booked as chips.
    int& balance = isCoins ? account.Coins : account.Chips;
    if (balance + amount < 0)
        throw Refusal(isCoins ? Refusal::NotEnoughCoins : Refusal::NotEnoughChips,
                      "The entry fee is too high.");
    // These balances are whole numbers, so a fraction is cut off: 16.67 adds 16.
    balance += int(amount);
}

void Tournaments::enrol(Entry& entry, User& user, bool isJoined)
{
    // Asking twice for the same thing changes nothing, so one entry is neither paid nor refunded
    // twice.
    if (entry.joined.contains(user.id()) == isJoined) return;
    // This goes before the change to the list, for it throws when the user cannot pay, and then he
    // must not be listed.
    book(user, entry.record->EntryFeeCurrencyId, isJoined ? -entry.record->EntryFee : entry.record->EntryFee);
    if (isJoined)
        entry.joined.insert(user.id());
    else
        entry.joined.remove(user.id());
    m_lobby.house().users.save();
}

void Tournaments::join(int officialId, User& user, bool isJoined)
{
    Entry& entry = find(&TournamentDTO::RefOfficialTourId, officialId);
    if (entry.record->StateId != TourState::PREPARING)
        throw Refusal(Refusal::NotNow, "Registration is closed.");
    enrol(entry, user, isJoined);
    // The countdown starts when this call leaves one registered player; those who follow share it.
    // Leaving does not stop it, as beginRegistered passes over a tournament with an empty list.
    if (!isJoined || entry.joined.size() > 1) return;
    // Clients show whole minutes.
    constexpr int waitMs = 70000;
    entry.record->StartDate = Clock::dateTime().addMSecs(waitMs);
    // One timer serves the official tournaments together. A new countdown replaces the old one,
    // and beginRegistered then starts whatever has registrations by that time.
    Scheduler::cancel(m_start);
    m_start = Scheduler::after(this, waitMs, [this] { beginRegistered(); });
}

void Tournaments::beginRegistered()
{
    for (Entry& entry : m_entries) {
        TournamentDTO& record = *entry.record;
        // Since call sets the state to PLAYING, a later run passes over what has already begun.
        if (!record.RefOfficialTourId || record.StateId != TourState::PREPARING || entry.joined.isEmpty())
            continue;
        entry.tab = TourTab::InPlay;
        for (const int userId : entry.joined)
            call(entry, *m_lobby.house().users.find(userId), 0);
    }
}

/// All tables of a small one begin together. Those without people only seem to play.
void Tournaments::begin(Entry& entry)
{
    TournamentDTO& record = *entry.record;
    // Official tournaments start through beginRegistered, and a second call for a small one must
    // not reset its start date.
    if (record.RefOfficialTourId || record.StateId != TourState::PREPARING) return;
    entry.tab = TourTab::InPlay;
    record.StateId = TourState::PLAYING;
    record.PlayersCount = record.TotalPlayers;
    record.StartDate = Clock::dateTime();
    for (const int id : entry.tables[record.CurrentRound])
        if (Table& table = m_lobby.table(id); !table.hasVisitors()) table.setState(TourState::PLAYING);
}

void Tournaments::tell(const User& user, const QString& message, double afterMs)
{
    // The user is captured by reference and the message by value. The reference outlives the delay
    // because Users never removes or moves a player.
    Scheduler::after(this, afterMs,
                     [this, &user, message] { m_chats.tell(m_lobby.house().users.system(), user, message); });
}

/// Gives the user a seat in the tournament's current round, and tells him so.
void Tournaments::call(Entry& entry, User& user, double afterMs)
{
    TournamentDTO& record = *entry.record;
    record.StateId = TourState::PLAYING;
    // A start that was announced for later is pulled back to now; one in the past stays, so later
    // calls do not move it.
    record.StartDate = std::min(record.StartDate, Clock::dateTime());
    // A round without tables gives an empty list here, and then the search below ends in addTable.
    // Players called one after another fill a waiting table before a new one is added.
    const QList<int> ids = entry.tables.value(record.CurrentRound);
    const auto open = std::find_if(ids.begin(), ids.end(), [this](int id) {
        return m_lobby.table(id).isWaiting() && m_lobby.table(id).freeSeats() > 0;
    });
    Table& table = open == ids.end() ? addTable(entry) : m_lobby.table(*open);
    // He is seated before the message goes out: takeSeat lets a seated player in without a fee,
    // and would refuse him in an official tournament otherwise.
    table.sit(user);
    // Room 3, tournament 41 and table 207 give "tournr#$#3@$@41@$@207".
    tell(user, QString("tournr#$#%1@$@%2@$@%3").arg(record.RoomId).arg(record.TourId).arg(table.id()),
         afterMs);
}

Table& Tournaments::takeSeat(int id, int gameId, User& user)
{
    Entry& entry = find(&TournamentDTO::TourId, id);
    const Table& table = m_lobby.table(gameId);
    if (table.game().TourId != id) throw Refusal(Refusal::Unknown, "This table is not in the tournament.");
    // This covers those whom call has seated, and players who come back to their table.
    if (table.isSeated(user)) return m_lobby.join(user, gameId);
    if (entry.record->RefOfficialTourId || table.game().TourRound > 1 || !table.isWaiting())
        throw Refusal(Refusal::NotNow, "There is no seat for this player.");
    // A player who has given up the seat may take another, for another fee.
    entry.joined.remove(user.id());
    // The removal above matters: with the user still listed, enrol would return at once and take
    // no fee.
    enrol(entry, user, true);
    try {
        Table& joined = m_lobby.join(user, gameId);
        for (const int other : entry.tables[1])
            if (other != gameId) m_lobby.seatResidents(m_lobby.table(other));
        return joined;
    } catch (const Refusal&) {
        // The fee was taken before the lobby was asked, so a refusal there has to give it back.
        enrol(entry, user, false);
        throw;
    }
}

void Tournaments::leave(int gameId, User& user)
{
    const Table& table = m_lobby.table(gameId);
    // The fee comes back only while a first-round table is still waiting. This is checked before
    // the lobby's leave, as it needs the user still in his seat.
    if (table.game().TourRound == 1 && table.isWaiting() && table.isSeated(user)) {
        Entry& entry = find(&TournamentDTO::TourId, table.game().TourId);
        if (!entry.record->RefOfficialTourId) enrol(entry, user, false);
    }
    m_lobby.leave(user, gameId);
}

bool Tournaments::hasPeople(const Entry& entry) const
{
    for (const QList<int>& round : entry.tables)
        for (const int id : round) {
            const Table& table = m_lobby.table(id);
            // Visitors at a table whose match is over do not count: they are reading results and
            // no longer hold up the tournament.
            if (table.hasVisitors() && (table.isWaiting() || (table.match() && !table.match()->isOver())))
                return true;
        }
    return false;
}

// Expects a table whose deal has a total marked IsWinner, since the winner is looked up from it
// without a further test.
void Tournaments::advance(const Table& table)
{
    Entry& entry = find(&TournamentDTO::TourId, table.game().TourId);
    TournamentDTO& record = *entry.record;
    const RecordList<GameUserPointsDTO> totals = table.deal().totalPoints();
    // Of equals, the one in the first chair.
    const auto best =
        std::find_if(totals.begin(), totals.end(), [](const auto& total) { return total->IsWinner; });
    User& winner = *m_lobby.house().users.find((*best)->UserId);
    // The players read their results first.
    const double pauseMs = m_lobby.house().orders.pauseMs;
    for (const User* player : table.players())
        if (player != &winner && table.match()->isPlayedBy(*player))
            tell(*player,
                 QString("sysInf#$#%1: %2 has won the table, and you are out.")
                     .arg(record.Name, winner.name()),
                 pauseMs);

    // The rounds of an official tournament follow each other.
    Entry* next = &entry == &m_entries.last() ? nullptr : &entry + 1;
    // The next list element counts only if it belongs to the same official tournament. This relies
    // on the rounds of one tournament standing side by side in m_entries, in playing order.
    if (!next || !record.RefOfficialTourId || next->record->RefOfficialTourId != record.RefOfficialTourId)
        next = nullptr;
    // With three rounds in a small tournament, winners of rounds 1 and 2 go on, and the winner of
    // round 3 ends it.
    if (!next && table.game().TourRound == record.TourRoundsCount) return finish(entry, table, winner);
    Entry& following = next ? *next : entry;
    const bool isPlayed = table.match()->isPlayedBy(winner);
    // A winner for whom nobody plays in person must not push the tournament ahead of people who
    // still wait or play; their own tables will carry it on.
    if (!isPlayed && (hasPeople(entry) || hasPeople(following))) return;

    // This comes before call and addTable, which work in the current round. The number is taken
    // from the table and not counted up, so two winners from round 1 both lead to round 2.
    if (next)
        record.StateId = TourState::COMPLETED;
    else
        record.CurrentRound = table.game().TourRound + 1;
    if (isPlayed) return call(following, winner, pauseMs);
    // Nobody is left to wait for, so one table of the server's own players is filled and started
    // at once, and its result leads back here until the last round is done.
    following.record->StateId = TourState::PLAYING;
    Table& rest = addTable(following);
    if (winner.isResident()) rest.sit(winner);
    m_lobby.seatResidents(rest);
    rest.start();
}

void Tournaments::finish(Entry& entry, const Table& table, const User& winner)
{
    TournamentDTO& record = *entry.record;
    // An official tournament is listed by one of its entries, which carries the tab and the prize
    // fund for the whole; state, finish date and winners go to the record of the round just
    // played.
    Entry& listed =
        record.RefOfficialTourId ? find(&TournamentDTO::RefOfficialTourId, record.RefOfficialTourId) : entry;
    listed.tab = TourTab::Completed;
    record.StateId = TourState::COMPLETED;
    record.FinishDate = Clock::dateTime();
    record.Winners.clear();
    const RecordList<GameUserPointsDTO> totals = table.deal().totalPoints();
    for (const auto& total : totals) {
        const auto finalist = std::make_shared<TournamentWinnerDTO>();
        finalist->UserId = total->UserId;
        finalist->UserName = total->UserName;
        finalist->Points = total->Points;
        finalist->IsWinner = total->UserId == winner.id();
        record.Winners.append(finalist);
        // Half goes to the winner and a sixth to each other finalist. With four of them that is
        // the whole fund: 600 gives 300 and three times 100.
        book(*m_lobby.house().users.find(total->UserId), listed.record->PrizeCurrencyId,
             listed.record->PrizeFund / (finalist->IsWinner ? 2 : 6));
    }
}

}
