#pragma once

#include "controls/frame/steadyrows.h"
#include "controls/frame/view.h"

namespace mj {

/// The row views of a list. They are given new data, never deleted: a list that is loaded again stands still
/// under the player's finger, and no skin loses its host.
template <class Row>
class RowPool : public SteadyRows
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
        while (m_pool.size() < items.size())
            m_pool.append(new Row(m_list));
        for (qsizetype i = 0; i < m_pool.size(); ++i)
            m_pool[i]->setData(items.value(i));
        QVariantList shown;
        for (Row* row : m_pool.first(items.size()))
            shown << QVariant::fromValue<QObject*>(row);
        SteadyRows::show(shown);
    }
    /// Null for one that was never needed.
    Row* at(int index) const { return m_pool.value(index); }

private:
    View* m_list;
    QList<Row*> m_pool;
};

}
