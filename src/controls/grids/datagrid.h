#pragma once

#include "controls/frame/view.h"

#include <QColor>

namespace mj {

/// Records in rows and columns. A tap on a header sorts by its column, a second one the other way round.
/// Under the style name "gradient" it is drawn in its `styleColor`.
class DataGrid : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// Maps of {headerText, dataField}.
    Q_PROPERTY(QVariantList columns MEMBER m_columns WRITE setColumns NOTIFY columnsChanged)
    /// Maps with a value for each column's field.
    Q_PROPERTY(QVariantList dataProvider MEMBER m_records WRITE setDataProvider NOTIFY rowsChanged)
    Q_PROPERTY(QVariantList rows READ rows NOTIFY rowsChanged)
    /// -1 while the records stand in their own order.
    Q_PROPERTY(int sortColumn READ sortColumn NOTIFY rowsChanged)
    Q_PROPERTY(bool sortDescending READ sortDescending NOTIFY rowsChanged)
    /// A row, or -1.
    Q_PROPERTY(int selectedIndex READ selectedIndex WRITE setSelectedIndex NOTIFY selectionChanged)

    Q_PROPERTY(QColor styleColor MEMBER styleColor NOTIFY lookChanged)
    /// Of the sort arrow.
    Q_PROPERTY(QColor symbolColor MEMBER symbolColor NOTIFY lookChanged)
    /// Colours or their names; the rows take them in turn.
    Q_PROPERTY(QVariantList alternatingRowColors MEMBER alternatingRowColors NOTIFY lookChanged)

public:
    using View::View;

    QColor styleColor = Qt::black;
    QColor symbolColor = Qt::black;
    QVariantList alternatingRowColors;

    void setColumns(const QVariantList& columns);
    void setDataProvider(const QVariantList& records);
    /// The records as they are shown.
    QVariantList rows() const;

    Q_INVOKABLE void sortBy(int column);
    int sortColumn() const { return m_sortColumn; }
    bool sortDescending() const { return m_sortDescending; }

    /// The selection stays with its record when the rows are sorted.
    int selectedIndex() const { return int(m_order.indexOf(m_selectedRecord)); }
    void setSelectedIndex(int row);

Q_SIGNALS:
    void columnsChanged();
    void rowsChanged();
    void selectionChanged();
    void lookChanged();

private:
    void arrange();

    QVariantList m_columns;
    QVariantList m_records;
    /// The record of each row.
    QList<int> m_order;
    int m_sortColumn = -1;
    bool m_sortDescending = false;
    int m_selectedRecord = -1;
};

}
