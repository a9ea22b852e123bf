/*
 * Keeps the players in memory, and all but the server's own in a JSON file. The constructor makes
 * the system user and the residents, then reads the file; save writes the whole list anew, so
 * whoever changes a user has to call it afterwards. Ids below User::FirstId mark the server's own
 * players, and addUnchecked hands out ids from the start it is given. Sessions map a key to an id
 * and end with the process. References and pointers to users stay valid, as the map neither moves
 * nor loses them.
 */
#include "localserver/users.h"

#include "base/clock.h"
#include "localserver/newplayer.h"
#include "localserver/password.h"
#include "localserver/recordjson.h"
#include "localserver/refusal.h"
#include "localserver/residents.h"
#include "settings/vocabulary/enum.h"

#include <QFile>
#include <QJsonArray>
#include <QJsonDocument>
#include <QRegularExpression>
#include <QSaveFile>
#include <QUuid>

#include <algorithm>

namespace mj::server {

namespace {

/// Of each item that a game has a use for.
constexpr int WelcomeItems = 3;

QJsonArray listOf(const QSet<int>& ids)
{
    QJsonArray list;
    for (const int id : ids)
        list.append(id);
    return list;
}

// A missing or malformed list gives an empty set, and repeated ids fall together.
QSet<int> idsOf(const QJsonValue& json)
{
    QSet<int> ids;
    for (const auto& id : json.toArray())
        ids.insert(id.toInt());
    return ids;
}

// The keys must match those in userFrom. Status, absence and connection speed are left out, so
// they start afresh with the server.
QJsonObject entryOf(const User& user)
{
    QJsonObject items;
    // JSON keys are text, so the kind of an item is written as a string and turned back into a
    // number in userFrom.
    for (auto item = user.items.begin(); item != user.items.end(); ++item)
        items.insert(QString::number(item.key()), *item);
    return {{"info", toJson(*user.info)},      {"password", user.passwordHash},
            {"device", user.device},           {"friends", listOf(user.friends)},
            {"ignored", listOf(user.ignored)}, {"items", items},
            {"hasPaid", user.hasPaid},         {"avatar", user.avatar}};
}

User userFrom(const QJsonValue& json)
{
    // A field that the file lacks is as for a new player.
    User user(newPlayer(0, {}, 0));
    // The id 0 above is only a start: id() reads the info record, so the real id comes from the
    // file with it.
    fromJson(*user.info, json["info"].toObject());
    user.passwordHash = json["password"].toString();
    user.device = json["device"].toString();
    user.friends = idsOf(json["friends"]);
    user.ignored = idsOf(json["ignored"]);
    user.hasPaid = json["hasPaid"].toBool();
    user.avatar = json["avatar"].toString();
    const QJsonObject items = json["items"].toObject();
    for (auto item = items.begin(); item != items.end(); ++item)
        user.items.insert(item.key().toInt(), item->toInt());
    return user;
}

}

Users::Users(const QString& name)
    : m_file(name)
{
    m_users.emplace(SystemId, newPlayer(SystemId, "System", Enum::Gender::Undefined));
    addResidents(*this);

    QFile file(name);
    // Without a readable file there are just the system user and the residents, as on a first
    // start.
    if (!file.open(QIODevice::ReadOnly)) return;
    QJsonParseError error;
    const QJsonDocument document = QJsonDocument::fromJson(file.readAll(), &error);
    // Going on would write over what can still be mended.
    if (error.error) throw Failure(QString("%1 cannot be read: %2").arg(name, error.errorString()));
    for (const auto& entry : document.array()) {
        const User user = userFrom(entry);
        // An id that is already taken keeps its player: of two entries with the same id, the first
        // counts.
        m_users.emplace(user.id(), user);
    }
}

void Users::save() const
{
    QJsonArray list;
    // Residents are made anew by the constructor, so they are not written.
    for (const auto& [id, user] : m_users)
        if (!user.isResident()) list.append(entryOf(user));
    // The text goes to a temporary file that replaces the old one on commit; if writing fails, the
    // old file remains whole.
    QSaveFile file(m_file);
    if (!file.open(QIODevice::WriteOnly)) throw Failure("cannot write " + m_file);
    // The file holds password hashes and mail addresses, so only its owner may read it, and this
    // is set before any content is written.
    file.setPermissions(QFile::ReadOwner | QFile::WriteOwner);
    file.write(QJsonDocument(list).toJson());
    if (!file.flush() || !file.commit()) throw Failure("cannot write " + m_file);
}

// Takes the name as it is; checking it is up to the caller. Does not save, either.
User& Users::addUnchecked(int firstId, const QString& name, int gender)
{
    int id = firstId;
    // The lowest free id from firstId on: with 1000, 1001 and 1003 taken, the new player gets
    // 1002.
    while (m_users.count(id))
        ++id;
    User& user = m_users.emplace(id, newPlayer(id, name, gender)).first->second;
    user.items = {{Enum::GameItem::COFFEE_BREAK, WelcomeItems}, {Enum::GameItem::OPEN_WALL, WelcomeItems}};
    return user;
}

User& Users::add(const QString& name, const QString& password, int gender, const QString& email)
{
    // With Unicode properties, letters and digits of any script match, and so does the underscore.
    static const QRegularExpression allowed("^[\\w.-]{2,20}$",
                                            QRegularExpression::UseUnicodePropertiesOption);
    if (!allowed.match(name).hasMatch())
        throw Refusal(Refusal::NameTaken, "A name has 2 to 20 letters, digits, dots or hyphens.");
    if (password.isEmpty()) throw Refusal(Refusal::WrongPassword, "The password is missing.");
    // The search ignores case and includes the server's own players, so "anna" is refused when
    // there is an "Anna", and so is "system".
    if (find(name)) throw Refusal(Refusal::NameTaken, "This name is taken.");
    User& user = addUnchecked(User::FirstId, name, gender);
    user.passwordHash = hashOf(password);
    user.info->Profile->Email = email;
    save();
    return user;
}

User& Users::guest(const QString& device, int gender)
{
    // An empty device matches nobody, so each such call makes a new guest.
    for (auto& [id, user] : m_users)
        if (!device.isEmpty() && user.device == device) return user;
    // The name is made from the id, which is known only after the player has been added: 1004
    // becomes "Guest1004". The password hash stays empty, so signIn refuses that name.
    User& user = addUnchecked(User::FirstId, {}, gender);
    user.info->Profile->UserName = "Guest" + QString::number(user.id());
    user.device = device;
    save();
    return user;
}

User& Users::signIn(const QString& name, const QString& password)
{
    User* user = find(name);
    // An unknown name and a wrong password get the same answer, which does not tell whether the
    // name exists.
    if (!user || user->passwordHash.isEmpty() || !isPassword(password, user->passwordHash))
        throw Refusal(Refusal::WrongPassword, "The name or the password is wrong.");
    return *user;
}

// A user may have several sessions at once, since older keys are kept.
QString Users::openSession(const User& user)
{
    const QString key = QUuid::createUuid().toString(QUuid::Id128);
    m_sessions.insert(key, user.id());
    return key;
}

User& Users::ofSession(const QString& key)
{
    // An unknown key yields 0, an id that is never handed out, so the search finds nobody.
    User* user = find(m_sessions.value(key));
    if (!user) throw Refusal(Refusal::NoSession, "The session has ended.");
    UserAccountDTO& account = user->account();
    // The end of a membership is noticed here, when the user next does something, and not by a
    // timer. The change reaches the file with the next save.
    if (account.MemEndDate.isValid() && account.MemEndDate <= Clock::dateTime())
        account.MemId = Enum::Membership::Free;
    return *user;
}

User* Users::find(int id)
{
    const auto user = m_users.find(id);
    return user == m_users.end() ? nullptr : &user->second;
}

// Goes through the players by rising id and ignores case.
User* Users::find(const QString& name)
{
    for (auto& [id, user] : m_users)
        if (user.name().compare(name, Qt::CaseInsensitive) == 0) return &user;
    return nullptr;
}

User& Users::resident(const QString& name)
{
    User* known = find(name);
    // Ids for residents start just above the system user's, and must stay below User::FirstId for
    // isResident to hold.
    return known ? *known : addUnchecked(SystemId + 1, name, Enum::Gender::Undefined);
}

QList<User*> Users::residents()
{
    QList<User*> users;
    for (auto& [id, user] : m_users)
        if (user.isResident() && id != SystemId) users.append(&user);
    return users;
}

QList<User*> Users::online()
{
    QList<User*> users = residents();
    users.removeIf([](const User* user) { return user->isAway; });
    // The set folds several sessions of one user into a single entry.
    for (const int id : QSet<int>(m_sessions.begin(), m_sessions.end()))
        users.append(find(id));
    return users;
}

}
