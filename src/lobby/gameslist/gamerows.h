#pragma once

#include "lobby/gameslist/gamedatarenderer.h"

#include <QAbstractListModel>
#include <QtQmlIntegration/qqmlintegration.h>

#include <map>

namespace mj {

/// The rows of the games list. A new list changes only the rows of tables that have come, gone, moved or
/// changed; the others stand still under the player's finger.
class GameRows : public QAbstractListModel
{
    Q_OBJECT
    QML_ANONYMOUS
public:
    using Maker = GameDataRenderer* (*)(View* parent);

    /// The rows are children of the list.
    explicit GameRows(View* list);

    /// Each kind of row has a maker of its own, and all rows are of one kind.
    void show(const QList<TablePtr>& tables, Maker makeRow);

    int rowCount(const QModelIndex& parent = {}) const override
    {
        return parent.isValid() ? 0 : int(m_rows.size());
    }
    /// They stand elsewhere since one above has opened or closed.
    Q_INVOKABLE void moved(int first);
    QVariant data(const QModelIndex& index, int role) const override;
    QHash<int, QByteArray> roleNames() const override { return {{Qt::UserRole, "row"}}; }

private:
    void remove(int first, int last);
    void insert(int first, const QList<TablePtr>& tables);
    GameDataRenderer* rowFor(const TablePtr& table);

    View* m_list;
    Maker m_makeRow = nullptr;
    QList<GameDataRenderer*> m_rows;
    /// Rows without a table: the screen may still be fading them out, so they are used again, not deleted.
    std::map<Maker, QList<GameDataRenderer*>> m_spare;
};

}
