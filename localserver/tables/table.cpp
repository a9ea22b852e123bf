/*
 * Runs one table. The guest list says who is in the room, the seat fields of the record say who
 * sits where, and the two are joined by user id, so both must change together. A user enters and
 * sits, and start then creates the match; from there on a player who leaves is only marked and
 * keeps his seat, until dropMatch removes him. Changes are told through the stream, while gameFor
 * and stateFor give the whole picture along with the stream id from which to go on.
 */
#include "localserver/tables/table.h"

#include "localserver/game/match.h"
#include "localserver/refusal.h"
#include "localserver/users.h"
#include "settings/vocabulary/onlineplayerstatus.h"
#include "settings/vocabulary/states.h"

#include <algorithm>

namespace mj::server {

/// Spectators leave without a word. Players may read a result for long, and don't poll meanwhile.
static constexpr double SpectatorSilenceMs = 10000, LongestSilenceMs = 600000;
/// A client that has just come loads its screen before it polls.
static constexpr double ArrivalMs = 30000;

/// The record of a table has fields of their own for each seat.
struct Table::Seat {
    Name side;
    int OnlineGameDTO::* id;
    QString OnlineGameDTO::* name;
    int OnlineGameDTO::* gender;
    int OnlineGameDTO::* belt;
    bool OnlineGameDTO::* isHidden;
};
// A game type with fewer seats uses the first entries only. The order also decides in which order
// players() lists people, and so who becomes owner when several are equal.
const Table::Seat Table::Seats[4] = {
    {Enum::Side::EAST, &OnlineGameDTO::EastId, &OnlineGameDTO::EastName, &OnlineGameDTO::EastGender,
     &OnlineGameDTO::EastBelt, &OnlineGameDTO::EastIsHiddenBot},
    {Enum::Side::SOUTH, &OnlineGameDTO::SouthId, &OnlineGameDTO::SouthName, &OnlineGameDTO::SouthGender,
     &OnlineGameDTO::SouthBelt, &OnlineGameDTO::SouthIsHiddenBot},
    {Enum::Side::WEST, &OnlineGameDTO::WestId, &OnlineGameDTO::WestName, &OnlineGameDTO::WestGender,
     &OnlineGameDTO::WestBelt, &OnlineGameDTO::WestIsHiddenBot},
    {Enum::Side::NORTH, &OnlineGameDTO::NorthId, &OnlineGameDTO::NorthName, &OnlineGameDTO::NorthGender,
     &OnlineGameDTO::NorthBelt, &OnlineGameDTO::NorthIsHiddenBot},
};

// The stream reads its id from m_game, as the parameter has been moved from by then. This relies
// on m_game being declared before m_stream.
Table::Table(House& house, std::shared_ptr<OnlineGameDTO> game, bool isTemporary)
    : isTemporary(isTemporary)
    , m_house(house)
    , m_game(std::move(game))
    , m_stream(m_game->GameId)
{
}

// The header only declares Match, and the unique_ptr needs the complete type to delete it, so the
// destructor has to be defined here.
Table::~Table() = default;

// Fields are set one by one in the order of their names. When a name is refused, those before it
// have already been changed.
void Table::change(const QVariantMap& fields)
{
    for (auto field = fields.begin(); field != fields.end(); ++field)
        if (!m_game->setProperty(field.key().toUtf8(), *field))
            throw Failure("A table cannot have this " + field.key());
}

int Table::seatCount() const
{
    return GameTypeInfo::of(m_game->GameTypeId).seats;
}

bool Table::isWaiting() const
{
    return m_game->StateId < States::Game::PLAYING;
}

void Table::setState(int state)
{
    // Setting the same state again tells nothing, so callers need not compare first.
    if (std::exchange(m_game->StateId, state) == state) return;
    tell(MoveTypes::ID::GAME_STATE, 0, QString::number(state));
    updateStatus();
}

/// The server's own players show where they are; the others' clients do that themselves.
void Table::updateStatus() const
{
    // Four parts are joined by #: code, room, table id and table name. Residents who are in the
    // room without a seat are not reached, since players() lists only the seated.
    const Name code = isWaiting() ? OnlinePlayerStatus::WAITING : OnlinePlayerStatus::PLAYING;
    for (User* player : players())
        if (player->isResident())
            player->status =
                QString("%1#%2#%3#%4").arg(code.str()).arg(m_game->RoomId).arg(id()).arg(m_game->Name);
}

bool Table::has(const User& user) const
{
    return std::any_of(m_guests.begin(), m_guests.end(),
                       [&](const Guest& guest) { return guest.user == &user && !guest.hasLeft; });
}

bool Table::isSeated(const User& user) const
{
    // With a match the seat counts only until the match is over, even while the record still names
    // the player. Without one the record decides.
    return m_match ? m_match->isPlayedBy(user) && !m_match->isOver() : seatOf(user) != nullptr;
}

bool Table::isHidden(const User& user) const
{
    const Seat* seat = seatOf(user);
    return seat && (*m_game).*seat->isHidden;
}

// The pointer leads into m_guests, so it must not be kept across anything that adds or removes a
// guest.
Table::Guest* Table::guestOf(const User& user)
{
    const auto guest = std::find_if(m_guests.begin(), m_guests.end(),
                                    [&](const Guest& guest) { return guest.user == &user; });
    return guest == m_guests.end() ? nullptr : &*guest;
}

User* Table::playerAt(const QString& side) const
{
    // The record holds only ids, so the user is looked up among the guests. Those who have left a
    // running game are still listed and are found too.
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

QList<User*> Table::present(bool areResidents) const
{
    QList<User*> users;
    for (const Guest& guest : m_guests)
        if (!guest.hasLeft && guest.user->isResident() == areResidents) users.append(guest.user);
    return users;
}

QList<User*> Table::residents() const
{
    return present(true);
}

QList<User*> Table::visitors() const
{
    return present(false);
}

int Table::freeSeats() const
{
    // Only the seats that the game type uses are counted; with three of them, the empty fourth is
    // not free.
    return int(std::count_if(Seats, Seats + seatCount(),
                             [this](const Seat& seat) { return (*m_game).*seat.id == 0; }));
}

const Table::Seat* Table::seatOf(const User& user) const
{
    // A free seat has id 0, so the search makes sense only for users with another id.
    const auto seat = std::find_if(std::begin(Seats), std::end(Seats),
                                   [&](const Seat& seat) { return (*m_game).*seat.id == user.id(); });
    return seat == std::end(Seats) ? nullptr : seat;
}

static QString greeting(const User& user, const QString& label)
{
    return QStringList{QString::number(user.id()), user.name(), label}.join('|');
}

void Table::enter(User& user, int status)
{
    if (has(user)) return;
    // A guest who is listed but not present has left a running game. He cannot come in again until
    // dropMatch has removed him.
    if (guestOf(user)) throw Refusal(Refusal::NotNow, "This player has left the game.");
    const QString label = status == Enum::GameUserStatus::SPECTATOR ? Enum::GameUserStatusLabel::SPECTATOR
                                                                    : Enum::GameUserStatusLabel::PARTICIPANT;
    // Silence starts below zero to give time for loading: a spectator who never polls is missed
    // after more than 40 seconds, not 10. The first call of hear sets it to 0 and ends this grace.
    m_guests.append({&user, status, false, -ArrivalMs});
    if (user.isResident()) user.status = OnlinePlayerStatus::WAITING + QString("###");
    tell(MoveTypes::ID::JOIN, user.id(), greeting(user, label));
}

void Table::request(User& user)
{
    if (!has(user) || seatOf(user) || !isWaiting())
        throw Refusal(Refusal::NotNow, "No seat can be asked for.");
    guestOf(user)->status = Enum::GameUserStatus::REQUESTER;
    tell(MoveTypes::ID::CHANGE_STATE_GAME_USER, user.id(), QString::number(Enum::GameUserStatus::REQUESTER));
}

void Table::sitHidden(User& computer)
{
    // He is listed by hand so that his JOIN can carry the negated id. When sit calls enter
    // afterwards, he is in already and no second JOIN with his real id follows.
    m_guests.append({&computer, Enum::GameUserStatus::PARTICIPANT});
    tell(MoveTypes::ID::JOIN, -computer.id(), greeting(computer, Enum::GameUserStatusLabel::PARTICIPANT));
    sit(computer);
    (*m_game).*seatOf(computer)->isHidden = true;
}

QString Table::sit(User& user, const QString& side)
{
    // Whoever has a seat keeps it, even if he asks for another side.
    if (const Seat* seat = seatOf(user)) return seat->side;
    const auto seat = std::find_if(Seats, Seats + seatCount(), [&](const Seat& seat) {
        return (*m_game).*seat.id == 0 && (side.isEmpty() || side == seat.side);
    });
    // The refusal comes before enter, so that a failed try does not leave a newcomer in the room.
    if (seat == Seats + seatCount() || !isWaiting()) throw Refusal(Refusal::NotNow, "No such seat is free.");

    enter(user);
    guestOf(user)->status = Enum::GameUserStatus::PLAYER;
    const auto& profile = *user.info->Profile;
    const int belt = user.info->Rating->getRating(m_game->GameTypeId)->Belt;
    (*m_game).*seat->id = user.id();
    (*m_game).*seat->name = user.name();
    (*m_game).*seat->gender = profile.GenderId;
    (*m_game).*seat->belt = belt;
    // Must follow the writing of the seat fields, as the owner is chosen among those whom
    // players() finds there.
    chooseOwner();
    const auto number = [](int value) { return QString::number(value); };
    // The message has nine fields at fixed places. A player without a guild sends 0 and an empty
    // name, so that the chips stay in seventh place.
    tell(MoveTypes::ID::TAKE_SEAT, user.id(),
         QStringList{seat->side, number(belt), number(profile.GenderId), profile.Country,
                     number(profile.Guild ? profile.Guild->Id : 0), profile.Guild ? profile.Guild->Name : "",
                     number(user.account().Chips), "", ""}
             .join('|'));
    // Needed besides setState, which runs here only for the first to sit at an empty table.
    updateStatus();
    if (m_game->StateId == States::Game::EMPTY) setState(States::Game::WAITING);
    return seat->side;
}

/// A person comes before the server's own players.
void Table::chooseOwner()
{
    // Pairs compare by their first part, and false comes before true. If a resident owns the
    // table, he ranks (true, false) and a person who sits down (false, true), so the person takes
    // over. A second person cannot displace him, since (false, false) is lower still.
    const auto rank = [this](const User* player) {
        return std::pair(player->isResident(), player->id() != m_game->OwnerId);
    };
    const QList<User*> seated = players();
    const auto owner = std::min_element(seated.begin(), seated.end(),
                                        [&](const User* a, const User* b) { return rank(a) < rank(b); });
    m_game->OwnerId = seated.isEmpty() ? 0 : (*owner)->id();
    m_game->OwnerName = seated.isEmpty() ? QString() : (*owner)->name();
}

void Table::remove(const User& user)
{
    // The seat and the guest both go before chooseOwner looks, or the one who is leaving could be
    // chosen again.
    if (const Seat* seat = seatOf(user)) clear(*m_game, *seat);
    m_guests.removeIf([&](const Guest& guest) { return guest.user == &user; });
    chooseOwner();
}

void Table::leave(User& user, const QString& type)
{
    if (!has(user)) return;
    // In a match the seat fields stay as they are, so players() still counts him and the table
    // does not turn EMPTY below. A spectator, or anybody before the start, is removed altogether.
    if (m_match && seatOf(user)) {
        m_match->leave(user);
        guestOf(user)->hasLeft = true;
    } else {
        remove(user);
    }
    if (user.isResident()) user.status = "F###";
    tell(MoveTypes::ID::LEAVE_GAME_USER, user.id(), type);
    if (players().isEmpty() && m_game->StateId <= States::Game::PAUSED) setState(States::Game::EMPTY);
}

void Table::checkStart(const User& user) const
{
    // The owner may want to play with fewer.
    const bool isEnough =
        freeSeats() == 0 || (players().size() >= GameTypeInfo::of(m_game->GameTypeId).fewest &&
                             !m_game->IsMoney && m_game->OwnerId == user.id());
    if (!isWaiting() || !isEnough || !seatOf(user) || m_game->TourId)
        throw Refusal(Refusal::NotNow, "The game cannot be started now.");
}

void Table::start(bool isFoundRunning)
{
    // The match must exist before the state is told, and it begins only after clients can hear of
    // PLAYING and START_GAME.
    m_match = std::make_unique<Match>(*this, m_house);
    setState(States::Game::PLAYING);
    tell(MoveTypes::ID::START_GAME);
    m_match->begin(isFoundRunning);
    // The callback is optional; tournaments use it to learn that one of their tables has begun.
    if (m_house.gameBegun) m_house.gameBegun(*this);
}

void Table::dropMatch()
{
    // The match is moved out first, so the table has none while drop runs. It is destroyed at the
    // end of this statement, before any guest is removed.
    if (const std::unique_ptr<Match> match = std::move(m_match)) match->drop();
    // Goes through a copy, because remove changes m_guests.
    for (const Guest& guest : QList<Guest>(m_guests))
        if (guest.hasLeft) remove(*guest.user);
    // Only the entries go. The ids keep growing, so a client can ask on from the last one it
    // knows.
    m_stream.forget();
    nextId = 0;
}

void Table::hear(const User& user)
{
    if (!has(user)) throw Refusal(Refusal::NotNow, "This player is not at the table.");
    guestOf(user)->silenceMs = 0;
    if (m_match) m_match->hear(user);
}

QList<User*> Table::missAfter(double ms)
{
    QList<User*> gone;
    for (Guest& guest : m_guests) {
        if (guest.hasLeft || guest.user->isResident()) continue;
        // Only spectators of a game that is not yet completed are held to the short limit.
        const bool polls =
            guest.status == Enum::GameUserStatus::SPECTATOR && m_game->StateId < States::Game::COMPLETED;
        guest.silenceMs += ms;
        // The silence has been added by now, so isForsaken sees it even for those who wait in a
        // seat and are not reported here.
        if (isWaiting() && seatOf(*guest.user)) continue;
        if (guest.silenceMs > (polls ? SpectatorSilenceMs : LongestSilenceMs)) gone.append(guest.user);
    }
    return gone;
}

bool Table::isForsaken() const
{
    // Residents never hold a table, and one without any guests counts as forsaken too.
    return std::all_of(m_guests.begin(), m_guests.end(), [](const Guest& guest) {
        return guest.user->isResident() || guest.silenceMs > LongestSilenceMs;
    });
}

Deal& Table::deal() const
{
    if (!m_match) throw Refusal(Refusal::NotNow, "Nothing is played at this table.");
    return *m_match;
}

// Without visitors only the newest message is kept, so the stream does not grow while residents
// are among themselves. enter lists a visitor before it tells of him, so his JOIN clears nothing.
void Table::tell(int type, int userId, const QString& text)
{
    // A client that joins later begins with the state of the table.
    if (!hasVisitors()) m_stream.forget();
    m_stream.post(type, userId, text);
}

void Table::clear(OnlineGameDTO& game, const Seat& seat)
{
    game.*seat.id = game.*seat.gender = game.*seat.belt = 0;
    game.*seat.name = QString();
    game.*seat.isHidden = false;
}

std::shared_ptr<OnlineGameDTO> Table::emptyCopy() const
{
    const auto game = std::static_pointer_cast<OnlineGameDTO>(m_game->copy());
    for (const Seat& seat : Seats)
        clear(*game, seat);
    game->OwnerId = 0;
    game->OwnerName = QString();
    game->StateId = States::Game::EMPTY;
    return game;
}

std::shared_ptr<OnlineGameDTO> Table::gameFor(const User& user) const
{
    const auto game = std::static_pointer_cast<OnlineGameDTO>(m_game->copy());
    // Unlike isSeated, this stays true for a player when his match is over.
    game->IsMyGame = m_match ? m_match->isPlayedBy(user) : isSeated(user);
    game->LastPeak = m_stream.lastId();
    if (m_match) game->SecondsBeforeFirstMove = m_match->secondsBeforeFirstMove();
    return game;
}

std::shared_ptr<GameStateDTO> Table::stateFor(const User& user, bool withGame) const
{
    const auto state = std::make_shared<GameStateDTO>();
    state->StateId = m_game->StateId;
    state->LastPeak = m_stream.lastId();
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
        // Once there is a match, the side comes from its own seating and replaces the one in the
        // record.
        if (seat && m_match) entry->Side = windLetter(m_match->play().teller().seatOf(entry->UserId));
        // Players who have left a running game are still in the list, marked as neither in the
        // game nor online.
        entry->IsInGame = entry->IsOnline = !guest.hasLeft;
        entry->IsHiddenBot = isHidden(*guest.user);
        state->GameUsers.append(entry);
    }
    return state;
}

}
