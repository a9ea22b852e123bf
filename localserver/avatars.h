#pragma once

#include <QByteArray>
#include <QString>

namespace mj::server {

struct User;

/// The pictures of players. Each player has an XML text that lists his avatars; those of people are
/// pictures, and some of the residents' are put together from parts.
class Avatars
{
public:
    explicit Avatars(const QString& folder)
        : m_folder(folder)
    {
    }

    /// The text for the resident of that number: most have a picture, one in eight has parts, and a few have
    /// none.
    static QString ofResident(int number);

    /// Keeps a picture for a slot of the list and shows it from now on. Throws a Refusal when it is none.
    void upload(User& user, int slot, const QString& avatars, const QByteArray& picture);
    /// The picture of a slot as it was uploaded, else one that fits the user.
    QByteArray picture(const User* user, int slot) const;

private:
    QString fileOf(const User& user, int slot) const;

    QString m_folder;
};

}
