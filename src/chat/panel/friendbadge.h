#pragma once

#include "chat/contacts/friendandchatmodel.h"
#include "controls/badges/museravatar.h"
#include "controls/badges/playerbelt.h"

namespace mj {

/// A card with one contact's picture, name, table and belts.
class FriendBadge : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::MUserAvatar* avatar MEMBER m_avatar CONSTANT)
    Q_PROPERTY(QString frName READ frName NOTIFY friendChanged)
    Q_PROPERTY(QString status READ status NOTIFY friendChanged)
    Q_PROPERTY(QVariantList belts READ beltCells NOTIFY friendChanged)
public:
    explicit FriendBadge(View* parent = nullptr);

    void setFriend(const FriendAndChatModel& contact);
    const QString& frName() const { return m_name; }
    /// Empty while he is at no table.
    const QString& status() const { return m_status; }
    /// Only friends have them.
    const QList<PlayerBelt*>& belts() const { return m_belts; }

Q_SIGNALS:
    void friendChanged();

private:
    QVariantList beltCells() const;

    MUserAvatar* m_avatar;
    QString m_name;
    QString m_status;
    QList<PlayerBelt*> m_belts;
};

}
