/*
 * Sets up a fixed list of tournaments with tables in the lobby and reports them as a given user
 * sees them. The constructor turns each plan into an entry with a record, opens and fills its
 * tables, and hooks into the house so that a table's game moves its tournament on. Queries work on
 * copies of the records: seenBy adds what depends on the user and the moment, and asWhole merges
 * the rounds of an official tournament into one.
 */
#include "localserver/tables/tournaments.h"

#include "base/clock.h"
#include "localserver/refusal.h"
#include "localserver/rules/variant.h"
#include "localserver/tables/lobby.h"
#include "localserver/users.h"
#include "settings/vocabulary/enum.h"

#include <algorithm>

namespace mj::server {

namespace {

using namespace Enum::Tournament;

// The last three fields have defaults, so rows for simple tournaments can leave them out.
struct Plan {
    const char* name;
    int tab;
    int state;
    int gameType;
    int players;
    int total;
    double fee;
    int currency;
    int marathon = Enum::MarathonType::NOT_MARATHON;
    /// Official ones have several rounds; each comes as a record.
    int officialId = 0;
    int round = 0;
};
constexpr int Chips = Enum::CurrencyTypes::ReradeVuze, Coins = Enum::CurrencyTypes::GoldenCoin,
              Dollars = Enum::CurrencyTypes::Usd;
// TourIds follow from the position, starting at 101, so a new row in the middle shifts those after
// it. Rounds of one official tournament share an id and must stand in order: find takes the first
// as its entry, and asWhole takes the last as its end.
constexpr Plan plans[] = {
    {"Tea House Table", Tab::SitnGo, State::PREPARING, Enum::GameType::HK, 9, 16, 200, Chips},
    {"Little Dragon", Tab::SitnGo, State::PREPARING, Enum::GameType::TW, 3, 8, 50, Coins},
    {"Riichi Sprint", Tab::SitnGo, State::PREPARING, Enum::GameType::RCR, 15, 16, 2, Dollars},
    {"Card Marathon", Tab::SitnGo, State::PLAYING, Enum::GameType::AM, 40, 64, 100, Chips,
     Enum::MarathonType::AM},
    {"Lantern Cup", Tab::Scheduled, State::PREPARING, Enum::GameType::HK, 12, 64, 100, Coins, 0, 57, 1},
    {"Lantern Cup, semi-final", -1, State::EMPTY, Enum::GameType::HK, 0, 16, 0, Coins, 0, 57, 2},
    {"Lantern Cup, final", -1, State::EMPTY, Enum::GameType::HK, 0, 4, 0, Coins, 0, 57, 3},
    {"Harvest Open", Tab::Scheduled, State::EMPTY, Enum::GameType::CO, 0, 64, 5, Dollars, 0, 58, 1},
    {"Evening Four", Tab::InPlay, State::PLAYING, Enum::GameType::HK, 16, 16, 200, Chips},
    {"River Trophy", Tab::InPlay, State::PLAYING, Enum::GameType::RCR, 37, 64, 100, Coins, 0, 59, 1},
    {"River Trophy, final", -1, State::EMPTY, Enum::GameType::RCR, 0, 4, 0, Coins, 0, 59, 2},
    {"Winter Prize", Tab::Completed, State::COMPLETED, Enum::GameType::TW, 16, 16, 100, Chips},
    {"Snow Cup", Tab::Completed, State::COMPLETED, Enum::GameType::HK, 64, 64, 100, Coins, 0, 60, 1},
};

std::shared_ptr<TournamentDTO> recordOf(const Plan& plan, int id)
{
    const auto record = std::make_shared<TournamentDTO>();
    const QDateTime now = Clock::dateTime();
    record->TourId = id;
    record->RoomId = plan.gameType;
    record->Name = plan.name;
    record->StateId = plan.state;
    record->GameTypeId = plan.gameType;
    record->PlayersCount = plan.players;
    record->TotalPlayers = plan.total;
    // This is the nominal number: 64 players make 16 tables, though the constructor opens no more
    // than 4.
    record->TablesCount = plan.total / 4;
    record->EntryFee = plan.fee;
    record->EntryFeeCurrencyId = record->PrizeCurrencyId = plan.currency;
    record->PrizeFund = plan.fee * plan.total;
    record->PrizeHeading = "Prizes";
    record->PrizeDescr = "Half of the fund for the winner, the rest for the next three.";
    record->IsMoney = plan.currency == Dollars;
    record->MarathonType = plan.marathon;
    record->RefOfficialTourId = plan.officialId;
    record->RefOfficialTourRound = plan.round;
    record->TourModeId = plan.officialId ? Mode::Official : Mode::Simple;
    record->TourTypeId = Type::ONE_ADVANCE;
    record->CurrentRound = 1;
    // An official record stands for a single round; asWhole puts the number of rounds in its
    // place.
    record->TourRoundsCount = plan.officialId ? 1 : 2;
    record->GameRoundsCount = 1;
    record->TimeLimit = 15;
    record->PlayTimeSec = 1200;
    record->Flowers = Variant::of(plan.gameType)->allowsFlowers;
    record->Spectators = record->IsRated = record->EnableAutoPass = true;
    record->RegStartDate = now.addDays(-2);
    // Before the start, each round lies 5400 seconds after the one before: round 3 begins in
    // 16200. Simple tournaments have round 0, which counts as 1 here. Those under way or over
    // began half an hour ago.
    record->StartDate = now.addSecs(plan.state < State::PLAYING ? 5400 * std::max(1, plan.round) : -1800);
    record->RegEndDate = record->StartDate;
    if (plan.state == State::COMPLETED) record->FinishDate = now.addSecs(-600);
    return record;
}

}

Tournaments::Tournaments(Lobby& lobby, Chats& chats)
    : m_lobby(lobby)
    , m_chats(chats)
{
    int id = 100;
    for (const Plan& plan : plans) {
        Entry entry{plan.tab, recordOf(plan, ++id), {}, {}};
        const bool hasBegun = plan.state >= State::PLAYING;
        // An entry in state EMPTY gets no tables yet. A total of 8 gives two, a total of 64 is cut
        // to four.
        const int tables = plan.state == State::EMPTY ? 0 : std::min(4, plan.total / 4);
        for (int number = 0; number < tables; ++number) {
            Table& table = addTable(entry);
            // An official one seats nobody before it begins.
            if (plan.state != State::COMPLETED && (hasBegun || !plan.officialId))
                lobby.seatResidents(table, hasBegun ? 4 : std::clamp(plan.players - 3 * number, 0, 3));
            // The state comes after the seating, because Table::sit refuses once a table no longer
            // waits. No match is created here, even for tables shown as playing.
            table.setState(plan.state);
        }
        // The list takes a copy, so the entry must have its tables by now.
        m_entries.append(entry);
    }
    // The callbacks keep this object's address, so it has to be there as long as the lobby may
    // call them. Tables with TourId 0 belong to no tournament and are passed over.
    lobby.house().gameBegun = [this](const Table& table) {
        if (table.game().TourId) begin(find(&TournamentDTO::TourId, table.game().TourId));
    };
    lobby.house().gameEnded = [this](const Table& table) {
        if (table.game().TourId) advance(table);
    };
}

Table& Tournaments::addTable(Entry& entry)
{
    const TournamentDTO& record = *entry.record;
    // Creates the list for the round if there is none yet. Its size gives the name below, so the
    // first table is called Table 1.
    QList<int>& tables = entry.tables[record.CurrentRound];
    const auto game = std::make_shared<OnlineGameDTO>();
    game->RoomId = record.RoomId;
    game->GameTypeId = record.GameTypeId;
    game->TourId = record.TourId;
    game->TourRound = record.CurrentRound;
    game->Name = QString("Table %1").arg(tables.size() + 1);
    game->StateId = State::PREPARING;
    game->RoundsCount = record.GameRoundsCount;
    game->TimeLimit = record.TimeLimit;
    game->PlayTimeSec = record.PlayTimeSec;
    game->Flowers = record.Flowers;
    game->Spectators = record.Spectators;
    game->IsRated = record.IsRated;
    game->EnableAutoPass = record.EnableAutoPass;
    // The reference stays valid when more tables are added, since the lobby keeps them in a
    // std::map, which does not move its elements.
    Table& table = m_lobby.add(game);
    tables.append(table.id());
    return table;
}

Tournaments::Entry& Tournaments::find(int TournamentDTO::* key, int id)
{
    for (Entry& entry : m_entries)
        if (id > 0 && (*entry.record).*key == id) return entry;
    throw Refusal(Refusal::Unknown, "There is no such tournament.");
}

std::shared_ptr<TournamentDTO> Tournaments::seenBy(const User& user, const Entry& entry) const
{
    const auto record = std::static_pointer_cast<TournamentDTO>(entry.record->copy());
    record->IsJoined = entry.joined.contains(user.id());
    // Official tournaments add those who joined to the planned number, as people do not sit down
    // beforehand. Simple ones that are still preparing count who really sits at the tables of the
    // current round, whatever the plan said.
    if (record->RefOfficialTourId) {
        record->PlayersCount += int(entry.joined.size());
    } else if (record->StateId == State::PREPARING) {
        record->PlayersCount = 0;
        for (const int table : entry.tables[record->CurrentRound])
            record->PlayersCount += int(m_lobby.table(table).players().size());
    }
    // Once the start has passed the difference is negative, and 0 is given.
    record->StartSecLeft = int(std::max<qint64>(0, Clock::dateTime().secsTo(record->StartDate)));
    return record;
}

std::shared_ptr<TournamentDTO> Tournaments::asWhole(const User& user, const Entry& entry) const
{
    const auto whole = seenBy(user, entry);
    if (!whole->RefOfficialTourId) return whole;
    // rounds builds on seenBy and not on this method, which would call itself without end. The
    // list holds at least the entry itself, so last() has something to give.
    const RecordList<TournamentDTO> all = rounds(whole->RefOfficialTourId, user);
    whole->TourRoundsCount = int(all.size());
    // Later rounds overwrite earlier ones, so the latest that has begun counts. If none has, the
    // round of the entry stays.
    for (const auto& round : all)
        if (round->StateId >= State::PLAYING) whole->CurrentRound = round->RefOfficialTourRound;
    // A finished round does not finish the tournament: with round 1 completed and the final still
    // to come, the whole is shown as playing.
    if (whole->StateId == State::COMPLETED && all.last()->StateId != State::COMPLETED)
        whole->StateId = State::PLAYING;
    return whole;
}

RecordList<TournamentDTO> Tournaments::ofTab(int tab, const User& user) const
{
    auto list = RecordList<TournamentDTO>::empty();
    // Later rounds have tab -1 in the plans, so the first round stands for the tournament in the
    // lists by tab. The user's own list goes by whom he joined and ignores the tab.
    for (const Entry& entry : m_entries)
        if (tab == Tab::MyTournaments ? entry.joined.contains(user.id()) : entry.tab == tab)
            list.append(asWhole(user, entry));
    return list;
}

std::shared_ptr<TournamentDTO> Tournaments::tournament(int id, const User& user)
{
    return seenBy(user, find(&TournamentDTO::TourId, id));
}

std::shared_ptr<TournamentDTO> Tournaments::official(int id, const User& user)
{
    // The search ends at the first round, whose record is the base for the whole.
    return asWhole(user, find(&TournamentDTO::RefOfficialTourId, id));
}

RecordList<TournamentDTO> Tournaments::rounds(int officialId, const User& user) const
{
    auto list = RecordList<TournamentDTO>::empty();
    for (const Entry& entry : m_entries)
        if (entry.record->RefOfficialTourId == officialId) list.append(seenBy(user, entry));
    return list;
}

std::shared_ptr<TGamesInfoStoreDTO> Tournaments::tables(int id, int round, const User& user)
{
    const Entry& entry = find(&TournamentDTO::TourId, id);
    const auto info = std::make_shared<TGamesInfoStoreDTO>();
    info->StartSecLeft = seenBy(user, entry)->StartSecLeft;
    info->StateId = entry.record->StateId;
    info->Games = RecordList<TournamentGameDTO>::empty();
    // A round of 0 or less means the current one. For a round without tables, value() gives an
    // empty list and adds nothing to the map.
    for (const int tableId : entry.tables.value(round > 0 ? round : entry.record->CurrentRound)) {
        const Table& table = m_lobby.table(tableId);
        const auto game = std::make_shared<TournamentGameDTO>();
        game->RoomId = table.game().RoomId;
        game->GameId = tableId;
        game->GameName = table.game().Name;
        game->GameStateId = table.game().StateId;
        game->PlayersCount = int(table.players().size());
        game->IsMyGame = table.gameFor(user)->IsMyGame;
        game->TourId = id;
        info->Games.append(game);
    }
    return info;
}

}
