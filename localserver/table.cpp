/*
 * Keeps one table: its game record, the people in the room and the news of what has happened.
 * enter() makes a user a guest, and sit() also writes him into the record's fields for one side,
 * so seats are found in the record and people in the guest list. Arrivals, seats taken, departures
 * and changes of state go through tell(), which numbers the messages by the record's LastPeak. A
 * client gets the whole picture from stateFor() or gameFor() and then follows with
 * messagesAfter(). Seats must be asked for while the table is waiting, because start() ends that.
 */
#include "localserver/table.h"

#include "base/clock.h"
#include "localserver/refusal.h"
#include "localserver/users.h"
#include "settings/vocabulary/movetypes.h"
#include "settings/vocabulary/onlineplayerstatus.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj::server {

/// The record of a table has fields of their own for each seat.
struct Table::Seat {
    Name side;
    // Pointers to members, so that (*m_game).*seat.id reads or writes the field of whichever seat
    // a loop has reached.
    int OnlineGameDTO::*id;
    QString OnlineGameDTO::*name;
    int OnlineGameDTO::*gender;
    int OnlineGameDTO::*belt;
};
// The order matters: the first seatCount() entries are the seats in use, so a game for three never
// offers NORTH, and both players() and the choice of a new owner go from EAST onwards.
const Table::Seat Table::Seats[4] = {
    {Enum::Side::EAST, &OnlineGameDTO::EastId, &OnlineGameDTO::EastName, &OnlineGameDTO::EastGender,
     &OnlineGameDTO::EastBelt},
    {Enum::Side::SOUTH, &OnlineGameDTO::SouthId, &OnlineGameDTO::SouthName, &OnlineGameDTO::SouthGender,
     &OnlineGameDTO::SouthBelt},
    {Enum::Side::WEST, &OnlineGameDTO::WestId, &OnlineGameDTO::WestName, &OnlineGameDTO::WestGender,
     &OnlineGameDTO::WestBelt},
    {Enum::Side::NORTH, &OnlineGameDTO::NorthId, &OnlineGameDTO::NorthName, &OnlineGameDTO::NorthGender,
     &OnlineGameDTO::NorthBelt},
};

int Table::seatCount() const
{
    switch (m_game->GameTypeId) {
    case Enum::GameType::AS:
        return 2;
    case Enum::GameType::SM:
        return 3;
    default:
        return 4;
    }
}

bool Table::isWaiting() const
{
    // Rests on the numeric order of the states: whatever is below PLAYING still takes players.
    return m_game->StateId < States::Game::PLAYING;
}

void Table::setState(int state)
{
    // exchange() stores the new state and gives back the old one, so an unchanged state sends no
    // message.
    if (std::exchange(m_game->StateId, state) == state) return;
    tell(MoveTypes::ID::GAME_STATE, 0, QString::number(state));
    updateStatus();
}

/// The server's own players show where they are; the others' clients do that themselves.
void Table::updateStatus() const
{
    const Name code = isWaiting() ? OnlinePlayerStatus::WAITING : OnlinePlayerStatus::PLAYING;
    // The name is put in last, because a %1 inside it would otherwise be replaced by a later
    // arg().
    for (User* player : players())
        if (player->isResident())
            player->status =
                QString("%1#%2#%3#%4").arg(code.str()).arg(m_game->RoomId).arg(id()).arg(m_game->Name);
}

bool Table::has(const User& user) const
{
    return std::any_of(m_guests.begin(), m_guests.end(),
                       [&](const Guest& guest) { return guest.user == &user; });
}

User* Table::playerAt(const QString& side) const
{
    // Starts from the guests, as the record holds just an id: a seat whose user is not in the room
    // gives null.
    for (const Guest& guest : m_guests)
        if (const Seat* seat = seatOf(*guest.user); seat && side == seat->side) return guest.user;
    return nullptr;
}

QList<User*> Table::players() const
{
    QList<User*> players;
    for (const Seat& seat : Seats)
        if (User* player = playerAt(seat.side)) players.append(player);
    return players;
}

bool Table::hasVisitors() const
{
    return std::any_of(m_guests.begin(), m_guests.end(),
                       [](const Guest& guest) { return !guest.user->isResident(); });
}

int Table::freeSeats() const
{
    // An id of 0 marks a free seat, so no user may have that id. Seats beyond seatCount() hold 0
    // as well but are not counted.
    return int(std::count_if(Seats, Seats + seatCount(),
                             [this](const Seat& seat) { return (*m_game).*seat.id == 0; }));
}

const Table::Seat* Table::seatOf(const User& user) const
{
    const auto seat = std::find_if(std::begin(Seats), std::end(Seats),
                                   [&](const Seat& seat) { return (*m_game).*seat.id == user.id(); });
    return seat == std::end(Seats) ? nullptr : seat;
}

void Table::enter(User& user, int status)
{
    if (has(user)) return;
    const QString label = status == Enum::GameUserStatus::SPECTATOR ? Enum::GameUserStatusLabel::SPECTATOR
                                                                    : Enum::GameUserStatusLabel::PARTICIPANT;
    // He is in the list before the message is told, since tell() empties the history as long as no
    // visitor is present.
    m_guests.append({&user, status});
    tell(MoveTypes::ID::JOIN, user.id(),
         QStringList{QString::number(user.id()), user.name(), label}.join('|'));
}

QString Table::sit(User& user, const QString& side)
{
    // A seated user keeps his seat whatever side he asks for, even when the game is running.
    if (const Seat* seat = seatOf(user)) return seat->side;
    const auto seat = std::find_if(Seats, Seats + seatCount(), [&](const Seat& seat) {
        return (*m_game).*seat.id == 0 && (side.isEmpty() || side == seat.side);
    });
    // Checked before anything changes, so a refused user is neither entered nor seated.
    if (seat == Seats + seatCount() || !isWaiting()) throw Refusal(Refusal::NotNow, "No such seat is free.");

    // Does nothing for someone already in the room, such as a spectator, so the loop below sets
    // the status to PLAYER in either case.
    enter(user);
    for (Guest& guest : m_guests)
        if (guest.user == &user) guest.status = Enum::GameUserStatus::PLAYER;
    const auto& profile = *user.info->Profile;
    const int belt = user.info->Rating->getRating(m_game->GameTypeId)->Belt;
    (*m_game).*seat->id = user.id();
    (*m_game).*seat->name = user.name();
    (*m_game).*seat->gender = profile.GenderId;
    (*m_game).*seat->belt = belt;
    if (!m_game->OwnerId) {
        m_game->OwnerId = user.id();
        m_game->OwnerName = user.name();
    }
    const auto number = [](int value) { return QString::number(value); };
    // The parts are told apart by position alone, so without a guild a 0 and an empty text still
    // fill their places.
    tell(MoveTypes::ID::TAKE_SEAT, user.id(),
         QStringList{seat->side, number(belt), number(profile.GenderId), profile.Country,
                     number(profile.Guild ? profile.Guild->Id : 0), profile.Guild ? profile.Guild->Name : "",
                     number(user.account().Chips), "", ""}
             .join('|'));
    // Needed here as well, because setState() does this just when the state changes, as it does
    // for the first to sit down at an EMPTY table.
    updateStatus();
    if (m_game->StateId == States::Game::EMPTY) setState(States::Game::WAITING);
    return seat->side;
}

void Table::leave(User& user, const QString& type)
{
    if (!has(user)) return;
    // The deal hears of it while he still has his seat and his place among the guests.
    if (m_deal) m_deal->leave(user);
    if (const Seat* seat = seatOf(user)) clear(*m_game, *seat);
    m_guests.removeIf([&](const Guest& guest) { return guest.user == &user; });
    if (user.isResident()) user.status = "F###";
    // His seat is cleared by now, so players() no longer contains him, and the table passes to the
    // next one in the order of Seats or to nobody.
    if (m_game->OwnerId == user.id()) {
        const QList<User*> rest = players();
        m_game->OwnerId = rest.isEmpty() ? 0 : rest.first()->id();
        m_game->OwnerName = rest.isEmpty() ? QString() : rest.first()->name();
    }
    // Told after he is gone: if he was the last visitor, tell() drops the older messages and keeps
    // this one alone.
    tell(MoveTypes::ID::LEAVE_GAME_USER, user.id(), type);
    if (players().isEmpty() && m_game->StateId <= States::Game::PAUSED) setState(States::Game::EMPTY);
}

void Table::start(const User& user)
{
    const int missing = freeSeats();
    // The American game can be played by three when the owner wants it.
    const bool isEnough = missing == 0 || (missing == 1 && m_game->GameTypeId == Enum::GameType::AM &&
                                           !m_game->IsMoney && m_game->OwnerId == user.id());
    // Somebody who merely watches cannot start the game, and a second start is refused because the
    // first has ended the waiting.
    if (!isWaiting() || !isEnough || !seatOf(user))
        throw Refusal(Refusal::NotNow, "The game cannot be started now.");
    setState(States::Game::PLAYING);
    tell(MoveTypes::ID::START_GAME);
    // The first deal begins here, as soon as there is a Deal to put into m_deal.
}

Deal& Table::deal() const
{
    if (!m_deal) throw Refusal(Refusal::NotNow, "Nothing is played at this table.");
    return *m_deal;
}

void Table::tell(int type, int userId, const QString& text)
{
    // Whoever comes later begins with the state of the table.
    if (!hasVisitors()) m_messages.clear();
    const auto message = std::make_shared<GameMessageDTO>();
    // The number goes up with every message, including those dropped later, so LastPeak is the Id
    // of the newest one and m_messages stays in ascending order.
    message->Id = ++m_game->LastPeak;
    message->GameId = id();
    message->UserId = userId;
    message->Type = type;
    message->Message = text;
    message->PostTime = Clock::dateTime();
    m_messages.append(message);
}

RecordList<GameMessageDTO> Table::messagesAfter(int id) const
{
    // The first larger Id is enough, as the list ascends. With 5, 6 and 7 kept, asking after 5
    // gives 6 and 7, and asking after 7 gives an empty list.
    const auto first = std::find_if(m_messages.begin(), m_messages.end(),
                                    [=](const auto& message) { return message->Id > id; });
    return m_messages.mid(first - m_messages.begin());
}

void Table::clear(OnlineGameDTO& game, const Seat& seat)
{
    game.*seat.id = game.*seat.gender = game.*seat.belt = 0;
    game.*seat.name = QString();
}

std::shared_ptr<OnlineGameDTO> Table::emptyCopy() const
{
    const auto game = std::static_pointer_cast<OnlineGameDTO>(m_game->copy());
    for (const Seat& seat : Seats)
        clear(*game, seat);
    // A new table counts its messages from 1 again. GameId is still that of the original until
    // Lobby::add() assigns another.
    game->OwnerId = game->LastPeak = 0;
    game->OwnerName = QString();
    game->StateId = States::Game::EMPTY;
    return game;
}

std::shared_ptr<OnlineGameDTO> Table::gameFor(const User& user) const
{
    const auto game = std::static_pointer_cast<OnlineGameDTO>(m_game->copy());
    // Set in the copy, since it differs from user to user while m_game serves them all.
    game->IsMyGame = seatOf(user);
    return game;
}

std::shared_ptr<GameStateDTO> Table::stateFor(const User& user, bool withGame) const
{
    const auto state = std::make_shared<GameStateDTO>();
    state->StateId = m_game->StateId;
    state->LastPeak = m_game->LastPeak;
    state->RoomId = m_game->RoomId;
    state->GameId = m_game->GameId;
    state->GameUsers = RecordList<GameUserInfoDTO>::empty();
    if (withGame) state->Settings = gameFor(user);
    for (const Guest& guest : m_guests) {
        const UserInfoStoreDTO& info = *guest.user->info;
        const Seat* seat = seatOf(*guest.user);
        const auto rating = info.Rating->getRating(m_game->GameTypeId);
        const auto entry = std::make_shared<GameUserInfoDTO>();
        entry->UserId = guest.user->id();
        entry->Name = guest.user->name();
        entry->Belt = rating->Belt;
        entry->Rating = rating->Rating;
        entry->Gender = info.Profile->GenderId;
        entry->Country = info.Profile->Country;
        entry->Guild = info.Profile->Guild;
        entry->Chips = info.Account->Chips;
        entry->StateId = guest.status;
        entry->Side = seat ? QString(seat->side) : "";
        entry->IsInGame = entry->IsOnline = true;
        state->GameUsers.append(entry);
    }
    return state;
}

}
