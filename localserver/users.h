#pragma once

#include "remote/records/userinfostoredto.h"

#include <QHash>
#include <QSet>

#include <map>

namespace mj::server {

/// A player, in or out.
struct User {
    explicit User(std::shared_ptr<UserInfoStoreDTO> info)
        : info(std::move(info))
    {
    }

    std::shared_ptr<UserInfoStoreDTO> info;
    /// Empty for a guest and for the server's own players: nobody can sign in with their names.
    QString passwordHash;
    /// The device of a guest.
    QString device;
    QSet<int> friends;
    QSet<int> ignored;
    /// "code#room#game#table name"
    QString status = "F###";
    /// A resident who is offline for a while.
    bool isAway = false;
    /// What the client told last about its connection.
    QVariantList speed;
    QString avatar;
    /// Game items by kind.
    QMap<int, int> items;
    /// He has bought something at the till.
    bool hasPaid = false;

    /// One of the server's own players.
    bool isResident() const { return id() < FirstId; }
    static constexpr int FirstId = 1000;

    /// At no table.
    bool isIdle() const { return status.startsWith('F'); }

    int id() const { return int(info->UserId); }
    const QString& name() const { return info->Profile->UserName; }
    UserAccountDTO& account() const { return *info->Account; }
};

/// All players, kept in a file but for the sessions.
class Users
{
public:
    explicit Users(const QString& file);

    static constexpr int SystemId = 1;
    /// Speaks for the server in private messages.
    const User& system() const { return m_users.at(SystemId); }

    /// A player of the server's own: the one of that name, or a new one.
    User& resident(const QString& name);
    QList<User*> residents();

    /// Throws a Refusal when the name cannot be had.
    User& add(const QString& name, const QString& password, int gender, const QString& email = {});
    /// The same guest for the same device.
    User& guest(const QString& device, int gender);
    /// Throws a Refusal.
    User& signIn(const QString& name, const QString& password);

    QString openSession(const User& user);
    void closeSession(const QString& key) { m_sessions.remove(key); }
    /// Throws a Refusal when the session is over. A membership whose days are up ends here.
    User& ofSession(const QString& key);

    User* find(int id);
    User* find(const QString& name);
    /// Those with a session, and the residents who are not away.
    QList<User*> online();

    /// Writes what has changed to the file.
    void save() const;

private:
    User& addUnchecked(int firstId, const QString& name, int gender);

    QString m_file;
    /// By id; users stay where they are.
    std::map<int, User> m_users;
    QHash<QString, int> m_sessions;
};

}
