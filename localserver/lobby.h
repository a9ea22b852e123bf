#pragma once

#include "localserver/table.h"

#include <QRandomGenerator>

#include <map>

namespace mj::server {

class Users;

/// All tables, at which the server's own players come and go.
class Lobby : public QObject
{
    Q_OBJECT
public:
    explicit Lobby(Users& users);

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
    void leave(User& user, int id);
    /// Another table like this one, for all who ask.
    Table& again(int id);

    /// What happens in a few seconds: people sit down, get up, begin a game and end it.
    void live();

private:
    void fill(int gameType);
    void visit(Table& table);
    User& idleResident();
    void sendHome(Table& table);

    Users& m_users;
    std::map<int, Table> m_tables;
    QRandomGenerator m_chance{11};
    int m_lastId = 500000;
};

}
