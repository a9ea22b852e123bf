#pragma once

#include "localserver/deal.h"
#include "remote/records/gamemessagedto.h"
#include "remote/records/gamestatedto.h"
#include "settings/vocabulary/enum.h"

namespace mj::server {

/// A table with its room: who is there and what has happened so far.
class Table
{
public:
    /// One made for somebody is gone when he has left.
    explicit Table(std::shared_ptr<OnlineGameDTO> game, bool isTemporary = false)
        : isTemporary(isTemporary)
        , m_game(std::move(game))
    {
    }

    const bool isTemporary;
    /// The table for which those of this one meet again; 0 until one asks.
    int nextId = 0;

    const OnlineGameDTO& game() const { return *m_game; }
    int id() const { return m_game->GameId; }
    bool isWaiting() const;
    /// Changes the state and tells so.
    void setState(int state);

    /// Has no effect on who is in already.
    void enter(User& user, int status = Enum::GameUserStatus::PARTICIPANT);
    /// Takes a free seat, or that one; gives its side. Throws a Refusal when there is none.
    QString sit(User& user, const QString& side = {});
    void leave(User& user, const QString& type = Enum::LeaveType::EMPTY);
    void start(const User& user);

    bool has(const User& user) const;
    User* playerAt(const QString& side) const;
    QList<User*> players() const;
    /// Whether somebody is there who is no player of the server's own.
    bool hasVisitors() const;
    int freeSeats() const;

    /// Throws a Refusal while nothing is played.
    Deal& deal() const;

    /// A message to everybody at the table; see MoveTypes::ID.
    void tell(int type, int userId = 0, const QString& message = {});
    RecordList<GameMessageDTO> messagesAfter(int id) const;
    /// A table with the same rules and nobody there.
    std::shared_ptr<OnlineGameDTO> emptyCopy() const;
    std::shared_ptr<OnlineGameDTO> gameFor(const User& user) const;
    std::shared_ptr<GameStateDTO> stateFor(const User& user, bool withGame) const;

private:
    struct Guest {
        User* user;
        int status;
    };
    struct Seat;
    static const Seat Seats[4];

    int seatCount() const;
    const Seat* seatOf(const User& user) const;
    static void clear(OnlineGameDTO& game, const Seat& seat);
    void updateStatus() const;

    std::shared_ptr<OnlineGameDTO> m_game;
    QList<Guest> m_guests;
    QList<std::shared_ptr<GameMessageDTO>> m_messages;
    std::unique_ptr<Deal> m_deal;
};

}
