/*
 * Shows records in a sorted order without moving them: arrange() sorts a list of their indices,
 * and rows and selection are read through it. A change of columns, records or sorting therefore
 * ends in arrange(), which rebuilds the order and signals.
 */
#include "controls/grids/datagrid.h"

#include <algorithm>
#include <numeric>

namespace mj {

void DataGrid::setColumns(const QVariantList& columns)
{
    m_columns = columns;
    m_sortColumn = -1;
    Q_EMIT columnsChanged();
    arrange();
}

void DataGrid::setDataProvider(const QVariantList& records)
{
    if (m_records == records) return;
    m_records = records;
    m_selectedRecord = -1;
    arrange();
}

QVariantList DataGrid::rows() const
{
    QVariantList rows;
    for (int record : m_order)
        rows << m_records[record];
    return rows;
}

void DataGrid::sortBy(int column)
{
    if (column < 0 || column >= m_columns.size()) return;
    // exchange() stores the new column and returns the old one. With column 2 ascending, sortBy(2)
    // turns it descending; sortBy(1) then starts ascending.
    m_sortDescending = std::exchange(m_sortColumn, column) == column && !m_sortDescending;
    arrange();
}

void DataGrid::setSelectedIndex(int row)
{
    // A row outside the list gives -1, which clears the selection.
    m_selectedRecord = m_order.value(row, -1);
    Q_EMIT selectionChanged();
}

void DataGrid::arrange()
{
    m_order.resize(m_records.size());
    std::iota(m_order.begin(), m_order.end(), 0);
    if (m_sortColumn >= 0) {
        const QString field = m_columns[m_sortColumn].toMap().value("dataField").toString();
        const auto cell = [&](int record) { return m_records.at(record).toMap().value(field); };
        const auto wanted = m_sortDescending ? QPartialOrdering::Greater : QPartialOrdering::Less;
        std::stable_sort(m_order.begin(), m_order.end(),
                         [&](int a, int b) { return QVariant::compare(cell(a), cell(b)) == wanted; });
    }
    Q_EMIT rowsChanged();
    Q_EMIT selectionChanged();
}

}
