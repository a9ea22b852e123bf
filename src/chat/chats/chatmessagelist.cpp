/*
 * Holds the messages of a chat as a list model and announces each insertion, removal and reset to
 * the views. Messages that leave the list are kept alive a little longer, since data() hands out
 * raw pointers that rows may still read.
 */
#include "chat/chats/chatmessagelist.h"

namespace mj {

/// Their rows on the screen, deleted by events posted now, read them to the end.
static void keepForRows(const QList<ChatMessagePtr>& gone)
{
    auto* keeper = new QObject;
    // The lambda's copy of the list lives as long as the connection, thus until the keeper is
    // deleted from the event loop.
    QObject::connect(keeper, &QObject::destroyed, [gone] {});
    keeper->deleteLater();
}

void ChatMessageList::append(const QList<ChatMessagePtr>& messages, int limit)
{
    if (messages.isEmpty()) return;
    beginInsertRows({}, count(), count() + int(messages.size()) - 1);
    m_messages.append(messages);
    endInsertRows();
    // Counted from the newest down for each chatId: with a limit of 96, a room's 97th newest goes
    // and other rooms keep theirs.
    QHash<int, int> kept;
    for (int row = count() - 1; row >= 0; --row)
        if (++kept[m_messages[row]->chatId()] > limit) remove(row, 1);
}

void ChatMessageList::removeIf(const std::function<bool(const IChatMsgModel&)>& isGone)
{
    for (int row = count() - 1; row >= 0; --row)
        if (isGone(*m_messages[row])) remove(row, 1);
}

void ChatMessageList::remove(int row, int number)
{
    const QList<ChatMessagePtr> gone = m_messages.mid(row, number);
    beginRemoveRows({}, row, row + number - 1);
    m_messages.remove(row, number);
    endRemoveRows();
    keepForRows(gone);
}

void ChatMessageList::replace(const QList<ChatMessagePtr>& messages)
{
    beginResetModel();
    const auto gone = std::exchange(m_messages, messages);
    endResetModel();
    keepForRows(gone);
}

QVariant ChatMessageList::data(const QModelIndex& index, int role) const
{
    if (role != Qt::UserRole || index.row() < 0 || index.row() >= count()) return {};
    return QVariant::fromValue<QObject*>(m_messages[index.row()].get());
}

}
