#pragma once

#include "localserver/game/deal.h"
#include "localserver/tables/house.h"
#include "localserver/tables/stream.h"
#include "remote/records/gamestatedto.h"
#include "settings/vocabulary/gametypes.h"

namespace mj::server {

class Match;

/// A table with its room: who is there and what has happened so far.
class Table
{
public:
    Table(House& house, std::shared_ptr<OnlineGameDTO> game, bool isTemporary);
    ~Table();
    Q_DISABLE_COPY_MOVE(Table)

    /// One made for somebody is gone when he has left.
    bool isTemporary;
    /// It is always to be had: computers come only for people, and another opens when its game begins.
    bool isKeptOpen = false;
    /// For a while computers leave seats free for so many people.
    int expectedPeople = 1;
    /// The table for which those of this one meet again; 0 until one asks.
    int nextId = 0;

    const OnlineGameDTO& game() const { return *m_game; }
    /// Sets fields of the game by their names. Throws a Failure for a name that is none.
    void change(const QVariantMap& fields);
    int id() const { return m_game->GameId; }
    bool isWaiting() const;
    /// Changes the state and tells so.
    void setState(int state);

    /// Has no effect on who is in already.
    void enter(User& user, int status = Enum::GameUserStatus::PARTICIPANT);
    /// Asks the owner for a seat.
    void request(User& user);
    /// Takes a free seat, or that one; gives its side. Throws a Refusal when there is none.
    QString sit(User& user, const QString& side = {});
    /// Fills a seat with a computer that clients do not list.
    void sitHidden(User& computer);
    /// Once the game has begun the seat stays his, and a computer plays it.
    void leave(User& user, const QString& type = Enum::LeaveType::EMPTY);
    /// Throws a Refusal when he may not start the game now.
    void checkStart(const User& user) const;
    /// With all seats taken.
    void start(bool isFoundRunning = false);
    /// Forgets the game that was played here, and those who have left it.
    void dropMatch();

    /// He has come and has not left.
    bool has(const User& user) const;
    /// He has a seat that he can come back to.
    bool isSeated(const User& user) const;
    bool isHidden(const User& user) const;
    User* playerAt(const QString& side) const;
    QList<User*> players() const;
    /// Those who are there: the server's own players, and all others.
    QList<User*> residents() const;
    QList<User*> visitors() const;
    bool hasVisitors() const { return !visitors().isEmpty(); }
    int freeSeats() const;

    /// Notes that his client is still there. Throws a Refusal when he is not at the table.
    void hear(const User& user);
    /// Lets time pass, and gives the visitors who have been silent for so long that they must have gone. A
    /// seat is kept until its player leaves it.
    QList<User*> missAfter(double ms);
    /// All its people have been silent for as long.
    bool isForsaken() const;

    /// Throws a Refusal while nothing is played.
    Deal& deal() const;
    /// Null until the game starts.
    const Match* match() const { return m_match.get(); }

    Stream& stream() { return m_stream; }
    /// A message to everybody at the table; see MoveTypes::ID.
    void tell(int type, int userId = 0, const QString& message = {});
    RecordList<GameMessageDTO> messagesAfter(int id, int viewer = 0) const
    {
        return m_stream.after(id, viewer);
    }
    /// A table with the same rules and nobody there.
    std::shared_ptr<OnlineGameDTO> emptyCopy() const;
    std::shared_ptr<OnlineGameDTO> gameFor(const User& user) const;
    std::shared_ptr<GameStateDTO> stateFor(const User& user, bool withGame) const;

private:
    struct Guest {
        User* user;
        int status;
        /// Only a player of a game that has begun is still listed then.
        bool hasLeft = false;
        double silenceMs = 0;
    };
    struct Seat;
    static const Seat Seats[4];

    int seatCount() const;
    const Seat* seatOf(const User& user) const;
    Guest* guestOf(const User& user);
    QList<User*> present(bool areResidents) const;
    static void clear(OnlineGameDTO& game, const Seat& seat);
    void remove(const User& user);
    void chooseOwner();
    void updateStatus() const;

    House& m_house;
    std::shared_ptr<OnlineGameDTO> m_game;
    QList<Guest> m_guests;
    Stream m_stream;
    std::unique_ptr<Match> m_match;
};

}
