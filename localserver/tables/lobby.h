#pragma once

#include "localserver/tables/table.h"

#include <QRandomGenerator>

#include <map>

namespace mj::server {

class Users;

/// All tables, at which the server's own players come and go.
class Lobby : public QObject
{
    Q_OBJECT
public:
    Lobby(Users& users, Orders& orders);

    House& house() { return m_house; }

    /// The tables of a game mode and game type; 0 for all types. Those of tournaments are not among them.
    QList<const Table*> tables(int mode, int gameType) const;
    /// The tables at which a player has a seat.
    QList<const Table*> tablesOf(const User& user) const;
    /// Throws a Refusal when there is none.
    Table& table(int id);
    Table& add(std::shared_ptr<OnlineGameDTO> game, bool isTemporary = false);

    /// Brings a player to a table and onto a seat, unless the owner gives those. Whoever wants to practise
    /// gets a table of his own, with everybody seated.
    Table& join(User& user, int id);
    /// Tables that the lobby shows as running begin to play when somebody looks.
    Table& watch(User& user, int id);
    /// So many of the server's own players sit down, as far as there are seats.
    void seatResidents(Table& table, int count = 4);
    void start(const User& user, int id);
    void leave(User& user, int id);
    /// Frees his seat at a table and gives the one at which all who ask meet again.
    Table& replay(User& user, int id);

    /// What happens in a few seconds: people sit down, get up, begin a game and end it.
    void live();

private:
    /// How long things have lasted at a table that people have come to.
    struct Stay {
        double totalMs = 0;
        double sinceArrivalMs = 0;
    };

    void fill(const GameTypeInfo& type);
    void checkAdmission(const User& user, const OnlineGameDTO& game) const;
    void seat(User& user, Table& table);
    void attend();
    void keepCompany(Table& table, Stay& stay);
    void clearAway(Table& table);
    void visit(Table& table);
    User& idleResident();
    void sendHome(Table& table);

    House m_house;
    std::map<int, Table> m_tables;
    /// By table.
    QMap<int, Stay> m_stays;
    QRandomGenerator m_chance{11};
    int m_lastId = 500000;
};

}
