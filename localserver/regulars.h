#pragma once

#include <QObject>
#include <QRandomGenerator>

namespace mj::server {

class Chats;
class Orders;
class Users;
struct User;

/// The residents' social life: a few of them come, go and talk in the lobby, and all of them answer.
class Regulars : public QObject
{
public:
    /// How many of the residents, from the first on, lead this life.
    static constexpr int Count = 8;
    static constexpr int TalkMs = 35000;
    /// Longer than a client takes to ask who is online, so that it misses nobody's absence.
    static constexpr int ComeOrGoMs = 50000;
    /// As if he typed.
    static constexpr int AnswerMs = 1500;

    Regulars(Users& users, Chats& chats, const Orders& orders);

    void answer(const User& resident, const User& asker, const QString& message);
    /// So many things are said in the lobby at once.
    void talk(int lines = 1);

private:
    void comeOrGo();

    Users& m_users;
    Chats& m_chats;
    QRandomGenerator m_chance{11};
    size_t m_said = 0;
    size_t m_answered = 0;
};

}
