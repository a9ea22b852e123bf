/*
 * Holds all tables, fills the lobby with planned ones for each game type, and brings people and
 * the server's own players together at them. Users come in through join(), watch() or replay(),
 * which note a stay for the table; from then on attend() looks after it, lets residents take seats
 * and removes people who have gone missing. Tables without visitors are moved along by live()
 * instead, so that the lobby seems busy. When the last visitor leaves, clearAway() ends the stay
 * and erases the table or makes it ready for others. A stay must never outlast its table, because
 * attend() looks up each one by its id.
 */
#include "localserver/tables/lobby.h"

#include "base/scheduler.h"
#include "localserver/game/match.h"
#include "localserver/refusal.h"
#include "localserver/residents.h"
#include "localserver/users.h"
#include "settings/vocabulary/states.h"

namespace mj::server {

namespace {

namespace TableState = States::Game;

/// How often something happens at one in so many tables: clients tell of each move of a friend.
constexpr double LifeMs = 3000;
// With a round every 3000 ms, a table without visitors has its turn about every two minutes on
// average.
constexpr int OneIn = 40;
/// How often the tables with people are looked after.
constexpr double AttendMs = 250;
/// How long seats stay free for people who are expected, and a table for people who never come.
constexpr double PatienceMs = 30000;
constexpr int ReplaySeconds = int(PatienceMs / 1000);

/// The tables that each game type has.
struct TablePlan {
    // Set after the players have sat down, since sit() refuses once a game has begun.
    int state;
    int players;
    int fee = 0;
    int practiceLevel = 0;
    bool isMoney = false;
    // Any value but None also makes the table one that is kept open.
    enum Speciality { None, Open, ForTwo, HostSeat, Demanding, Strict } speciality = None;
};
// The position in this list decides a table's name, rounds, time limit and whether it admits
// spectators, so a row put in between changes all tables after it.
constexpr TablePlan tablePlans[] = {{TableState::EMPTY, 0, 0, 0, false, TablePlan::Open},
                                    {TableState::EMPTY, 0, 500},
                                    {TableState::WAITING, 1, 50},
                                    {TableState::WAITING, 2, 100},
                                    {TableState::WAITING, 3},
                                    {TableState::READYTOSTART, 3, 200},
                                    {TableState::PLAYING, 4, 100},
                                    {TableState::PAUSED, 4, 1000},
                                    {TableState::STOPPED, 0},
                                    {TableState::COMPLETED, 0, 50},
                                    {TableState::STORED, 0},
                                    {TableState::EMPTY, 0, 0, 1},
                                    {TableState::EMPTY, 0, 0, 2},
                                    {TableState::EMPTY, 0, 0, 3},
                                    {TableState::WAITING, 1, 1, 0, true},
                                    {TableState::EMPTY, 0, 5, 0, true},
                                    {TableState::EMPTY, 0, 0, 0, false, TablePlan::ForTwo},
                                    {TableState::EMPTY, 0, 0, 0, false, TablePlan::HostSeat},
                                    {TableState::EMPTY, 0, 0, 0, false, TablePlan::Demanding},
                                    {TableState::EMPTY, 0, 0, 0, false, TablePlan::Strict}};

constexpr const char* names[] = {"Jade Garden",   "Red Lantern",  "Bamboo Grove", "Silver Moon",
                                 "Quiet Harbour", "Plum Blossom", "Morning Tea",  "North Wind",
                                 "Old Bridge",    "Paper Crane",  "Golden Carp"};

// Overrides what fill() has set before, so it must come after the defaults. Open changes nothing
// in the record.
void specialise(OnlineGameDTO& game, TablePlan::Speciality speciality)
{
    const bool isAmerican = GameTypeInfo::of(game.GameTypeId).isAmerican();
    if (speciality == TablePlan::ForTwo) {
        game.Name = "Bring a Friend";
    } else if (speciality == TablePlan::HostSeat) {
        game.Name = "By Invitation";
        game.HostSeat = true;
    } else if (speciality == TablePlan::Demanding) {
        game.Name = "High Hands";
        game.DeclarePoints = isAmerican ? 30 : 3;
    } else if (speciality == TablePlan::Strict) {
        game.Name = "Old School";
        game.DeclarePoints = isAmerican ? 0 : 1;
        game.EnableAutoPass = false;
        game.ShowWinHandOnly = true;
    }
}

}

Lobby::Lobby(Users& users, Orders& orders)
    : m_house{users, orders}
{
    for (const GameTypeInfo& type : Enum::GameType::All)
        fill(type);
    // The two timers share the work: live() handles tables without visitors, attend() those with a
    // stay.
    Scheduler::every(this, LifeMs, [this] { live(); });
    Scheduler::every(this, AttendMs, [this] { attend(); });
}

void Lobby::fill(const GameTypeInfo& type)
{
    const Variant* variant = Variant::of(type.id);
    int number = 0;
    for (const TablePlan& plan : tablePlans) {
        const auto game = std::make_shared<OnlineGameDTO>();
        game->GameTypeId = game->RoomId = type.id;
        if (type.tableNames.empty())
            game->Name = names[(number + type.id) % std::size(names)];
        else
            game->Name = type.tableNames[number % type.tableNames.size()];
        // At two seats, for instance, a fee of 100 makes a fund of 100 * (1 + 0.95) = 195.
        game->EntryFee = plan.fee;
        // The winner's own fee comes back, and those of the others without the house's share.
        game->PrizeFund = plan.fee * (1 + 0.95 * (type.seats - 1));
        game->IsMoney = plan.isMoney;
        game->PracticeLevel = plan.practiceLevel;
        game->StateId = TableState::EMPTY;
        // Repeats every three tables: 0, 2 and 4 rounds with limits of 10, 15 and 20. The third
        // thus plays 300 + 4 * 900 = 3900 seconds.
        game->RoundsCount = number % 3 * 2;
        game->TimeLimit = 10 + number % 3 * 5;
        game->PlayTimeSec = 300 + game->RoundsCount * 900;
        game->Spectators = number % 2 == 0 && !plan.practiceLevel;
        game->Flowers = !variant || variant->allowsFlowers || variant->isAmerican();
        game->IsRated = plan.practiceLevel == 0;
        game->EnableAutoPass = game->ShowGameHelper = true;
        game->WaitForReconnect = plan.fee > 0;
        game->ReplayReserveSeatTimeout = plan.isMoney && type.keepsSeat ? ReplaySeconds : 0;
        specialise(*game, plan.speciality);
        ++number;

        Table& table = add(game);
        table.isKeptOpen = plan.speciality != TablePlan::None;
        table.expectedPeople = plan.speciality == TablePlan::ForTwo ? 2 : 1;
        // The comparison counts as 1 while the planned state is before PLAYING, which keeps one
        // seat free for a person. A WAITING table with three planned players seats just two of
        // them in a game for three; a PLAYING one may fill up.
        for (int i = 0; i < plan.players && table.freeSeats() > (plan.state < TableState::PLAYING); ++i)
            table.sit(idleResident());
        // Sitting down has turned EMPTY into WAITING by itself, so the planned state is set at the
        // end.
        table.setState(plan.state);
    }
}

Table& Lobby::add(std::shared_ptr<OnlineGameDTO> game, bool isTemporary)
{
    game->GameId = game->PlayerChatId = game->SpecsChatId = ++m_lastId;
    // start() and replay() hold a reference to one table while they add another, so the container
    // must not move its tables when it grows.
    return m_tables.try_emplace(game->GameId, m_house, game, isTemporary).first->second;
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
        // Practice is asked first, so a practice table is never listed under Cash or Fun. A
        // gameType of 0 lets every type through, and tournament tables are left out.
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
        if (table.isSeated(user)) tables.append(&table);
    return tables;
}

void Lobby::checkAdmission(const User& user, const OnlineGameDTO& game) const
{
    // The fee is compared with chips or with money, depending on the table, and a balance equal to
    // the fee is enough.
    if (game.StateId >= TableState::PLAYING) throw Refusal(Refusal::NotNow, "The game has begun.");
    if (user.info->Rating->getRating(game.GameTypeId)->Belt < game.MinBelt)
        throw Refusal(Refusal::BeltTooLow, "This table is for players with a higher belt.");
    if (!game.IsMoney && user.account().Chips < game.EntryFee)
        throw Refusal(Refusal::NotEnoughChips, "The entry fee is higher than the player's balance.");
    if (game.IsMoney && user.account().MoneyAmt < game.EntryFee)
        throw Refusal(Refusal::NotNow, "The entry fee is higher than the player's balance.");
}

Table& Lobby::join(User& user, int id)
{
    // A pointer, because a practice table is only a pattern: whoever joins gets a temporary copy
    // to himself, and the table returned then has another id than the one asked for.
    Table* there = &table(id);
    // Someone who is seated already comes back without the checks, which would turn him away from
    // a running game.
    if (!there->isSeated(user)) {
        checkAdmission(user, there->game());
        if (there->game().PracticeLevel && !there->isTemporary) there = &add(there->emptyCopy(), true);
        seat(user, *there);
    }
    there->hear(user);
    // Creates the stay if there is none, and lets keepCompany() count its pause afresh from this
    // arrival.
    m_stays[there->id()].sinceArrivalMs = 0;
    return *there;
}

void Lobby::seat(User& user, Table& table)
{
    Orders& orders = m_house.orders;
    // The order is emptied as it is read, so it shapes this one table and not the next.
    table.change(std::exchange(orders.tableFields, {}));
    // The first to come is the host.
    if (table.game().HostSeat && table.game().OwnerId >= User::FirstId) return table.enter(user);

    // The server's own players make room for people.
    const QString side = std::exchange(orders.seat, {});
    // With a side asked for, whoever sits there is in the way; without one, it is the last
    // resident in seat order, and only when the table is full.
    const QList<User*> players = table.players();
    const auto last = std::find_if(players.rbegin(), players.rend(), std::mem_fn(&User::isResident));
    User* inTheWay = !side.isEmpty()                                ? table.playerAt(side)
                     : !table.freeSeats() && last != players.rend() ? *last
                                                                    : nullptr;
    const bool makesRoom = inTheWay && inTheWay->isResident();
    // He must go before sit(), which looks for a free seat. A person is not moved, so asking for
    // his side ends in a refusal.
    if (makesRoom) table.leave(*inTheWay);
    table.sit(user, side);
    // A tournament's players were listed before: the resident only changes chairs.
    if (makesRoom && table.game().TourId && table.freeSeats() > 0) table.sit(*inTheWay);
    if (table.game().PracticeLevel) seatResidents(table);
}

void Lobby::seatResidents(Table& table, int count)
{
    // The count is an upper limit; a full table ends the loop earlier.
    while (count-- > 0 && table.freeSeats() > 0)
        table.sit(idleResident());
}

Table& Lobby::watch(User& user, int id)
{
    Table& there = table(id);
    const OnlineGameDTO& game = there.game();
    if (!game.Spectators || game.StateId > TableState::PAUSED || !Variant::of(game.GameTypeId))
        throw Refusal(Refusal::NotNow, "This table has no room for spectators.");
    // A lobby table can show a running game without having a match. The first spectator makes it
    // real: back to WAITING so that seats can be filled, then a proper start.
    if (!there.isWaiting() && !there.match()) {
        there.setState(TableState::WAITING);
        seatResidents(there);
        there.start(true);
    }
    there.enter(user, Enum::GameUserStatus::SPECTATOR);
    m_stays[id].sinceArrivalMs = 0;
    return there;
}

void Lobby::start(const User& user, int id)
{
    Table& there = table(id);
    // Comes before any change, so that a refused start leaves the table as it was.
    there.checkStart(user);
    if (there.freeSeats() > 0) there.sitHidden(idleResident());
    there.start();
    // Residents who came in but got no seat, as happens when a host chooses his guests, are not
    // needed any more.
    for (User* resident : there.residents())
        if (!there.players().contains(resident)) there.leave(*resident);
    // The flag is cleared as it is read, so a table is replaced once at most. It becomes temporary
    // and vanishes after its last visitor, while an empty successor takes its place in the lobby.
    if (!std::exchange(there.isKeptOpen, false)) return;
    there.isTemporary = true;
    Table& successor = add(there.emptyCopy());
    // emptyCopy() copies the game record alone, so what the Table itself knows is carried over by
    // hand.
    successor.isKeptOpen = true;
    successor.expectedPeople = there.expectedPeople;
}

Table& Lobby::replay(User& user, int id)
{
    Table& before = table(id);
    if (!before.players().contains(&user) || before.game().TourId)
        throw Refusal(Refusal::NotNow, "This game cannot be played again.");
    // The first to ask creates the table and the others find it through nextId. If it has gone or
    // begun meanwhile, a new one is made.
    if (!m_tables.count(before.nextId) || !table(before.nextId).isWaiting()) {
        const auto game = before.emptyCopy();
        game->IsReplay = true;
        game->ReplayGameId = id;
        Table& next = add(game, true);
        const QList<User*> players = before.players();
        // Counts the people still present, so that keepCompany() holds seats for them. With two
        // people and two residents it is 2.
        next.expectedPeople = int(std::count_if(players.begin(), players.end(), [&](const User* player) {
            return !player->isResident() && before.has(*player);
        }));
        before.nextId = next.id();
        // Nobody is there yet; without a stay, attend() would not clear the table away if nobody
        // ever came.
        m_stays.insert(next.id(), {});
    }
    Table& next = table(before.nextId);
    // Comes last, because the departure may erase the old table and leave before dangling.
    leave(user, id);
    return next;
}

void Lobby::leave(User& user, int id)
{
    // Unlike table(), this passes over an unknown id in silence, so a second departure after the
    // table is gone does no harm.
    if (!m_tables.count(id) || !table(id).has(user)) return;
    Table& left = table(id);
    left.leave(user);
    if (!left.hasVisitors()) clearAway(left);
}

/// When the last person has gone.
void Lobby::clearAway(Table& table)
{
    const int id = table.id();
    // Kept for the decisions below, which come after dropMatch().
    const bool wasPlayed = table.match();
    m_stays.remove(id);
    // Others of a tournament wait for the winner.
    const QList<User*> players = table.players();
    if (table.game().TourId && wasPlayed && !table.match()->isOver() &&
        !std::ranges::all_of(players, &User::isResident))
        return;
    table.dropMatch();
    // A game that was only watched seems to go on.
    const bool goesOn = table.game().StateId == TableState::PLAYING && table.freeSeats() == 0;
    // A table that was only watched is still full and PLAYING, so it keeps its residents. One that
    // a person has left has a free seat, and is emptied.
    if (table.isTemporary || table.isKeptOpen || (wasPlayed && !goesOn)) sendHome(table);
    // After the erase the reference is dead, so callers must not touch the table once this method
    // returns.
    if (table.isTemporary)
        m_tables.erase(id);
    else if (wasPlayed && !goesOn && !table.game().TourId)
        table.setState(TableState::EMPTY);
}

void Lobby::attend()
{
    // keys() is a copy, so stays can be removed during the loop.
    for (const int id : m_stays.keys()) {
        Table& there = table(id);
        Stay& stay = m_stays[id];
        stay.totalMs += AttendMs;
        stay.sinceArrivalMs += AttendMs;
        if (!there.hasVisitors()) {
            // Such a table waits for people expected from replay(), at most about 30 seconds.
            if (stay.totalMs > PatienceMs) clearAway(there);
            continue;
        }
        if (there.isWaiting()) keepCompany(there, stay);
        // A departure may erase both the table and its stay, so neither is used after this loop.
        for (User* gone : there.missAfter(AttendMs))
            leave(*gone, id);
    }
}

void Lobby::keepCompany(Table& table, Stay& stay)
{
    if (stay.sinceArrivalMs < m_house.orders.companyMs) return;
    // Starts the next pause, so that residents arrive one at a time and the game begins a pause
    // after the last.
    stay.sinceArrivalMs = 0;
    const int people = int(table.visitors().size());
    // With two expected and one present, one seat stays free until 30 seconds have passed, then
    // none.
    const int reserved = stay.totalMs < PatienceMs ? std::max(0, table.expectedPeople - people) : 0;
    if (table.game().HostSeat) {
        // Stops when there are enough for all seats but the host's: three residents at a table for
        // four.
        if (table.residents().size() >= table.players().size() + table.freeSeats() - 1) return;
        User& guest = idleResident();
        table.enter(guest);
        table.request(guest);
    } else if (table.freeSeats() > reserved) {
        table.sit(idleResident());
    } else if (table.freeSeats() == 0 &&
               (table.game().TourId || table.residents().size() == table.players().size() ||
                table.isForsaken())) {
        // A player who is there starts the game, but a tournament begins by itself.
        table.start();
    }
}

User& Lobby::idleResident()
{
    QList<User*> idle = m_house.users.residents();
    idle.removeIf([](const User* user) { return !user->isIdle() || user->isAway; });
    // There is always somebody to return, as a new resident is made when all are busy or away. It
    // also keeps bounded() from being called with 0.
    if (idle.isEmpty()) return addResident(m_house.users);
    return *idle[m_chance.bounded(int(idle.size()))];
}

void Lobby::sendHome(Table& table)
{
    for (User* resident : table.residents())
        table.leave(*resident);
}

void Lobby::live()
{
    if (m_house.orders.isLobbyStill) return;
    // visit() must not add or erase tables, since this loop runs over the container itself.
    for (auto& [id, table] : m_tables)
        if (m_chance.bounded(OneIn) == 0 && !table.hasVisitors()) visit(table);
}

void Lobby::visit(Table& table)
{
    const OnlineGameDTO& game = table.game();
    // These tables stay as they are, so that people find them with the seats and rules they were
    // made for.
    if (game.TourId || game.PracticeLevel || table.isKeptOpen || table.isTemporary) return;
    if (game.StateId == TableState::EMPTY || game.StateId == TableState::WAITING) {
        const QList<User*> players = table.players();
        if (table.freeSeats() == 0) {
            // Changes the state alone; a match is made when somebody comes to watch().
            table.setState(TableState::PLAYING);
        } else if (!players.isEmpty() && m_chance.bounded(3) == 0) {
            // One time in three a player leaves, otherwise another arrives, so tables fill up in
            // the long run.
            table.leave(*players.first());
        } else {
            table.sit(idleResident());
        }
    } else if (game.StateId == TableState::PLAYING && m_chance.bounded(5) == 0) {
        // As the last one leaves, Table::leave() sets the state back to EMPTY and the round begins
        // anew. One chance in 5 * 40 every 3 seconds lets a game last about ten minutes on
        // average.
        sendHome(table);
    }
}

}
