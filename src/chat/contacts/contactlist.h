#pragma once

#include "chat/contacts/contactrow.h"

#include <QAbstractListModel>

namespace mj {

using ContactPtr = std::shared_ptr<FriendAndChatModel>;

/// One group of contacts. Screens follow its changes row by row, so a list keeps its place under the finger.
class ContactList : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
public:
    /// One of ContactGroup. Friends are kept sorted, the others in the order of their coming.
    explicit ContactList(QString group)
        : m_group(std::move(group))
    {
    }

    const QString& group() const { return m_group; }
    const QList<ContactPtr>& all() const { return m_rows; }
    /// None when he is not in this group.
    ContactPtr find(int userId) const { return m_byId.value(userId); }

    void append(const ContactPtr& row);
    void removeOutdated();
    /// Sorts, and has every row drawn anew.
    void refresh();

    int rowCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : int(m_rows.size());
    }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "contact"}}; }

private:
    void sortFriends();

    const QString m_group;
    QList<ContactPtr> m_rows;
    /// Any number of strangers may write to him at once, and each is looked up among all.
    QHash<int, ContactPtr> m_byId;
};

}
