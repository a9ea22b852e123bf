#pragma once

#include "lobby/gameslist/gamedatarenderer.h"

#include <QAbstractListModel>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// The rows of the games list. A new list changes only the rows of tables that have come, gone, moved or
/// changed; the others stand still under the player's finger.
class GameRows : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
public:
    using Maker = std::function<GameDataRenderer*(View* parent)>;

    /// The rows are children of the list.
    GameRows(View* list, Maker makeRow);

    void show(const QList<TablePtr>& tables);

    int rowCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : int(m_rows.size());
    }
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "row"}}; }

private:
    void remove(int first, int last);
    void insert(int first, const QList<TablePtr>& tables);
    GameDataRenderer* rowFor(const TablePtr& table);

    View* m_list;
    Maker m_makeRow;
    QList<GameDataRenderer*> m_rows;
    /// Rows without a table: the screen may still be fading them out, so they are used again, not deleted.
    QList<GameDataRenderer*> m_spare;
};

}
