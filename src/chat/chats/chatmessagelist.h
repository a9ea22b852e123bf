#pragma once

#include "models/social/ichatmsgmodel.h"

#include <QAbstractListModel>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

using ChatMessagePtr = std::shared_ptr<IChatMsgModel>;

/// The messages of one chat, oldest first. Screens follow its changes row by row.
class ChatMessageList : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
public:
    using QAbstractListModel::QAbstractListModel;

    const QList<ChatMessagePtr>& all() const { return m_messages; }
    bool isEmpty() const { return m_messages.isEmpty(); }
    int count() const { return int(m_messages.size()); }
    /// Drops the oldest ones of each room beyond the limit.
    void append(const QList<ChatMessagePtr>& messages, int limit);
    void removeIf(const std::function<bool(const IChatMsgModel&)>& isGone);
    void replace(const QList<ChatMessagePtr>& messages);

    int rowCount(const QModelIndex& parent = {}) const override { return parent.isValid() ? 0 : count(); }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "message"}}; }

private:
    void remove(int row, int number);

    QList<ChatMessagePtr> m_messages;
};

}
