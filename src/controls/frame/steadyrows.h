#pragma once

#include <QAbstractListModel>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// The rows of a list that changes while the player looks at it. A view whose model is a number or an array
/// makes all of them anew then, and goes back to its top; with these it stays where it is. Its delegate has
/// each as `row`.
class SteadyRows : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
public:
    const QVariantList& all() const { return m_rows; }
    void show(const QVariantList& rows)
    {
        if (rows == m_rows) return;
        const int before = rowCount(), now = int(rows.size());
        if (now > before) beginInsertRows({}, before, now - 1);
        if (now < before) beginRemoveRows({}, now, before - 1);
        m_rows = rows;
        if (now > before) endInsertRows();
        if (now < before) endRemoveRows();
        if (const int kept = std::min(before, now)) Q_EMIT dataChanged(index(0), index(kept - 1));
    }

    int rowCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : int(m_rows.size());
    }
    QVariant data(const QModelIndex& index, int role) const override
    {
        return role == Qt::UserRole ? m_rows.value(index.row()) : QVariant();
    }
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "row"}}; }

private:
    QVariantList m_rows;
};

}
