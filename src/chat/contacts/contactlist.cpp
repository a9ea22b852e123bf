/*
 * Keeps the rows of one group in order for the views, and by id for quick lookup; both change
 * together. Friends are sorted by moving single rows, not by a reset.
 */
#include "chat/contacts/contactlist.h"

namespace mj {

void ContactList::append(const ContactPtr& row)
{
    beginInsertRows({}, rowCount(), rowCount());
    m_rows.append(row);
    m_byId[row->id()] = row;
    endInsertRows();
}

void ContactList::removeOutdated()
{
    // Backwards, so that a removal doesn't shift the rows still to be checked.
    for (int i = rowCount() - 1; i >= 0; --i) {
        if (!m_rows[i]->outdated) continue;
        beginRemoveRows({}, i, i);
        m_byId.remove(m_rows[i]->id());
        m_rows.removeAt(i);
        endRemoveRows();
    }
}

void ContactList::refresh()
{
    if (m_group == ContactGroup::FRIENDS) sortFriends();
    if (!m_rows.isEmpty()) Q_EMIT dataChanged(index(0), index(rowCount() - 1));
}

void ContactList::sortFriends()
{
    QList<ContactPtr> sorted = m_rows;
    std::stable_sort(sorted.begin(), sorted.end(), [](const ContactPtr& a, const ContactPtr& b) {
        // The greater status text comes first, then names regardless of case.
        if (a->status() != b->status()) return a->status() > b->status();
        return a->name().compare(b->name(), Qt::CaseInsensitive) < 0;
    });
    // Rows before "to" are final. For C A B, A moves from 1 to 0, then B from 2 to 1.
    for (int to = 0; to < rowCount(); ++to) {
        const int from = int(m_rows.indexOf(sorted[to], to));
        if (from == to) continue;
        beginMoveRows({}, from, from, {}, to);
        m_rows.move(from, to);
        endMoveRows();
    }
}

QVariant ContactList::data(const QModelIndex& index, int role) const
{
    if (role != Qt::UserRole) return {};
    // A row out of range yields null, and of() makes a placeholder of it.
    return QVariant::fromValue(ContactRow::of(m_rows.value(index.row()).get(), m_group));
}

}
