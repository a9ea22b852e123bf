/*
 * Keeps the tables in one map by id and moves resident players between them, so that visitors find
 * company. The constructor lays out the same plan of tables for each game type it lists, and then
 * a timer lets live() change some of them at every beat. A visitor's join() may lead to a fresh
 * copy of a practice table, and leave() destroys a temporary table once no visitor is left.
 * References to a table hold until then, as a std::map doesn't move its elements.
 */
#include "localserver/lobby.h"

#include "base/scheduler.h"
#include "localserver/refusal.h"
#include "localserver/users.h"
#include "settings/vocabulary/states.h"

namespace mj::server {

namespace {

namespace State = States::Game;

/// How often something happens.
constexpr double LifeMs = 3000;

/// The tables that each game type has.
struct TablePlan {
    int state;
    // The most residents that fill() seats; it may seat fewer to keep a place free.
    int players;
    int fee = 0;
    int practiceLevel = 0;
    bool isMoney = false;
};
// A row's position also decides the name, rounds and times that fill() gives its table, so a row
// put in between changes all tables after it.
constexpr TablePlan tablePlans[] = {{State::EMPTY, 0},
                                    {State::EMPTY, 0, 500},
                                    {State::WAITING, 1, 50},
                                    {State::WAITING, 2, 100},
                                    {State::WAITING, 3},
                                    {State::READYTOSTART, 3, 200},
                                    {State::PLAYING, 4, 100},
                                    {State::PAUSED, 4, 1000},
                                    {State::STOPPED, 0},
                                    {State::COMPLETED, 0, 50},
                                    {State::STORED, 0},
                                    {State::EMPTY, 0, 0, 1},
                                    {State::EMPTY, 0, 0, 2},
                                    {State::EMPTY, 0, 0, 3},
                                    {State::WAITING, 1, 1, 0, true},
                                    {State::EMPTY, 0, 5, 0, true}};

constexpr const char* names[] = {"Jade Garden",   "Red Lantern",  "Bamboo Grove", "Silver Moon",
                                 "Quiet Harbour", "Plum Blossom", "Morning Tea",  "North Wind",
                                 "Old Bridge",    "Paper Crane",  "Golden Carp"};
constexpr const char* japaneseNames[] = {"European", "Ari Ari"};

}

Lobby::Lobby(Users& users)
    : m_users(users)
{
    for (const int type :
         {Enum::GameType::HK, Enum::GameType::CO, Enum::GameType::AM, Enum::GameType::AS, Enum::GameType::RCR,
          Enum::GameType::EC, Enum::GameType::WS, Enum::GameType::TW, Enum::GameType::JM, Enum::GameType::SM})
        fill(type);
    Scheduler::every(this, LifeMs, [this] { live(); });
}

void Lobby::fill(int gameType)
{
    const bool isJapanese = gameType == Enum::GameType::RCR || gameType == Enum::GameType::JM;
    int number = 0;
    for (const TablePlan& plan : tablePlans) {
        const auto game = std::make_shared<OnlineGameDTO>();
        game->GameTypeId = game->RoomId = gameType;
        game->Name = isJapanese ? japaneseNames[number % 2] : names[(number + gameType) % std::size(names)];
        game->EntryFee = plan.fee;
        game->PrizeFund = plan.fee * 3.8;
        game->IsMoney = plan.isMoney;
        game->PracticeLevel = plan.practiceLevel;
        game->StateId = State::EMPTY;
        // These repeat with the row's number: row 5 gets 5 % 3 * 2 = 4 rounds, a limit of 10 + 2 *
        // 5 = 20 and a play time of 1800 + 900 = 2700.
        game->RoundsCount = number % 3 * 2;
        game->TimeLimit = 10 + number % 3 * 5;
        game->PlayTimeSec = 1800 + number % 4 * 900;
        game->Spectators = number % 2 == 0;
        game->Flowers = gameType != Enum::GameType::RCR && gameType != Enum::GameType::JM;
        game->IsRated = plan.practiceLevel == 0;
        game->EnableAutoPass = game->ShowGameHelper = true;
        ++number;

        Table& table = add(game);
        // The comparison counts as 1 for a state below PLAYING, so one seat stays free for a
        // visitor: of two free seats only one is taken, whatever the plan says. From PLAYING on
        // all seats may fill.
        for (int i = 0; i < plan.players && table.freeSeats() > (plan.state < State::PLAYING); ++i)
            table.sit(idleResident());
        table.setState(plan.state);
    }
}

Table& Lobby::add(std::shared_ptr<OnlineGameDTO> game, bool isTemporary)
{
    // The game and both its chats share one number, which replaces any that the record had.
    // Numbers only go up, the first being 500001, so the map never holds this one already and a
    // new table is always made.
    game->GameId = game->PlayerChatId = game->SpecsChatId = ++m_lastId;
    return m_tables.try_emplace(game->GameId, game, isTemporary).first->second;
}

Table& Lobby::table(int id)
{
    const auto table = m_tables.find(id);
    if (table == m_tables.end()) throw Refusal(Refusal::Unknown, "There is no such table.");
    return table->second;
}

QList<const Table*> Lobby::tables(int mode, int gameType) const
{
    QList<const Table*> tables;
    for (const auto& [id, table] : m_tables) {
        const OnlineGameDTO& game = table.game();
        // Practice is asked first, so a practice table counts as School even if it is for money.
        const int itsMode = game.PracticeLevel ? Enum::GameMode::School
                            : game.IsMoney     ? Enum::GameMode::Cash
                                               : Enum::GameMode::Fun;
        if (itsMode == mode && (!gameType || gameType == game.GameTypeId) && !game.TourId)
            tables.append(&table);
    }
    return tables;
}

QList<const Table*> Lobby::tablesOf(const User& user) const
{
    QList<const Table*> tables;
    for (const auto& [id, table] : m_tables)
        if (table.players().contains(&user)) tables.append(&table);
    return tables;
}

Table& Lobby::again(int id)
{
    Table& before = table(id);
    // nextId may name a table that leave() has destroyed, so the map is asked. While the next
    // table exists, all who ask get the same one.
    if (!m_tables.count(before.nextId)) before.nextId = add(before.emptyCopy(), true).id();
    return table(before.nextId);
}

Table& Lobby::join(User& user, int id)
{
    Table* there = &table(id);
    // Comes before all refusals, so that a seated player can return to a game that has begun.
    if (there->players().contains(&user)) return *there;
    const OnlineGameDTO& game = there->game();
    if (game.StateId >= State::PLAYING) throw Refusal(Refusal::NotNow, "The game has begun.");
    if (user.info->Rating->getRating(game.GameTypeId)->Belt < game.MinBelt)
        throw Refusal(Refusal::BeltTooLow, "This table is for players with a higher belt.");
    if (!game.IsMoney && user.account().Chips < game.EntryFee)
        throw Refusal(Refusal::NotEnoughChips, "The entry fee is higher than the player's balance.");

    const bool isPractice = game.PracticeLevel > 0;
    if (isPractice && !there->isTemporary) {
        // Without a next table again() has to make a new one, so two players who practise never
        // share a copy. One who joins a temporary table by its id goes to that very table.
        there->nextId = 0;
        there = &again(id);
    }
    if (there->game().HostSeat)
        there->enter(user);
    else
        there->sit(user);
    while (isPractice && there->freeSeats() > 0)
        there->sit(idleResident());
    return *there;
}

void Lobby::leave(User& user, int id)
{
    Table& left = table(id);
    left.leave(user);
    if (left.hasVisitors() || !left.isTemporary) return;
    // Residents get up while the table still exists; the next line destroys it.
    sendHome(left);
    m_tables.erase(id);
}

User& Lobby::idleResident()
{
    QList<User*> idle = m_users.residents();
    idle.removeIf([](const User* user) { return !user->isIdle(); });
    // With 12 residents, all of them busy, this asks for "Player12", so there is always somebody
    // to seat.
    if (idle.isEmpty()) return m_users.resident("Player" + QString::number(m_users.residents().size()));
    return *idle[m_chance.bounded(int(idle.size()))];
}

void Lobby::sendHome(Table& table)
{
    for (User* player : table.players())
        if (player->isResident()) table.leave(*player);
}

void Lobby::live()
{
    for (auto& [id, table] : m_tables)
        // Nobody lets a player wait for long.
        if (table.hasVisitors() || m_chance.bounded(6) == 0) visit(table);
}

void Lobby::visit(Table& table)
{
    const OnlineGameDTO& game = table.game();
    if (game.TourId || game.PracticeLevel || game.HostSeat) return;
    if (game.StateId == State::EMPTY || game.StateId == State::WAITING) {
        const QList<User*> players = table.players();
        // A table with a visitor only gains players here: it neither starts nor loses anybody.
        // Without visitors a full one starts, and one that isn't full loses its first player in
        // one case of three.
        if (table.freeSeats() == 0 && !table.hasVisitors()) {
            table.setState(State::PLAYING);
        } else if (!players.isEmpty() && !table.hasVisitors() && m_chance.bounded(3) == 0) {
            table.leave(*players.first());
        } else if (table.freeSeats()) {
            table.sit(idleResident());
        }
    } else if (game.StateId == State::PLAYING && !table.hasVisitors() && m_chance.bounded(5) == 0) {
        // Comes on average after 6 * 5 = 30 beats, or 90 seconds: live() looks at a table without
        // visitors once in six beats, and this passes once in five.
        sendHome(table);
    }
}

}
