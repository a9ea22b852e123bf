#pragma once

#include "controls/frame/view.h"

namespace mj {

/// The row views of a list. They are given new data, never deleted: a list that is loaded again stands still
/// under the player's finger, and no skin loses its host.
template <class Row>
class RowPool
{
public:
    /// The rows are its children.
    explicit RowPool(View* list)
        : m_list(list)
    {
    }

    template <class Data>
    void show(const QList<Data>& items)
    {
        while (m_rows.size() < items.size())
            m_rows.append(new Row(m_list));
        for (qsizetype i = 0; i < m_rows.size(); ++i)
            m_rows[i]->setData(items.value(i));
    }
    /// Null for one that was never needed.
    Row* at(int index) const { return m_rows.value(index); }

private:
    View* m_list;
    QList<Row*> m_rows;
};

}
