/*
 * Fits the rows on the screen to each new list of tables while keeping as many row objects in
 * place as it can. show() finds the place of each present row's table in the new list, keeps the
 * longest part that is already in order, takes the other rows out and fills the gaps. Rows taken
 * out wait in m_spare under their maker, where rowFor() looks before it makes a new one.
 */
#include "lobby/gameslist/gamerows.h"

#include <algorithm>

namespace mj {

namespace {

/// The longest rising subsequence of the numbers, skipping -1: its rows can stay where they are.
std::vector<bool> standing(const std::vector<int>& places)
{
    std::vector<int> ends; // of the best rising part of each length: which number it ends with
    std::vector<int> before(places.size(), -1);
    for (int i = 0; i < int(places.size()); ++i) {
        if (places[i] < 0) continue;
        // For places 2, 0, 1, -1, 3 the 0 takes the slot of the 2, then 1 and 3 are appended: rows
        // 1, 2 and 4 stand, row 0 goes. An equal place replaces the former one, so two rows with
        // one place never both stand.
        const auto end = std::lower_bound(ends.begin(), ends.end(), places[i],
                                          [&](int at, int place) { return places[at] < place; });
        if (end != ends.begin()) before[i] = *std::prev(end);
        if (end == ends.end())
            ends.push_back(i);
        else
            *end = i;
    }
    std::vector<bool> stands(places.size());
    for (int i = ends.empty() ? -1 : ends.back(); i >= 0; i = before[i])
        stands[i] = true;
    return stands;
}

}

GameRows::GameRows(View* list)
    : QAbstractListModel(list)
    , m_list(list)
{
}

QVariant GameRows::data(const QModelIndex& index, int role) const
{
    if (role != Qt::UserRole || !checkIndex(index, CheckIndexOption::IndexIsValid)) return {};
    return QVariant::fromValue<QObject*>(m_rows[index.row()]);
}

void GameRows::show(const QList<TablePtr>& tables, Maker makeRow)
{
    if (m_makeRow != makeRow) {
        // Empties the model under the old maker first, as remove() files the rows under m_makeRow
        // and they would else be handed out as the new kind.
        show({}, m_makeRow);
        m_makeRow = makeRow;
    }
    QHash<int, int> placeOf;
    placeOf.reserve(tables.size());
    for (int i = 0; i < tables.size(); ++i)
        placeOf.insert(tables[i]->gameID(), i);

    std::vector<int> places;
    places.reserve(m_rows.size());
    for (const GameDataRenderer* row : std::as_const(m_rows))
        places.push_back(placeOf.value(row->data()->gameID(), -1));
    const std::vector<bool> stays = standing(places);

    // From the end, so that places and stays still fit the rows not yet visited.
    for (int last = int(m_rows.size()) - 1; last >= 0; --last) {
        if (stays[last]) continue;
        int first = last;
        while (first > 0 && !stays[first - 1])
            --first;
        // A row whose table has gone becomes free for any other table; one that only moves keeps
        // its state.
        for (int i = first; i <= last; ++i)
            if (places[i] < 0) m_rows[i]->setState("normal");
        remove(first, last);
        last = first;
    }
    std::vector<bool> isThere(tables.size());
    for (const GameDataRenderer* row : std::as_const(m_rows))
        isThere[placeOf.value(row->data()->gameID())] = true;

    // Rows before i are final, so a kept row at i belongs to tables[i]. Neighbouring newcomers go
    // in as one block.
    for (int i = 0; i < tables.size(); ++i) {
        if (!isThere[i]) {
            int end = i + 1;
            while (end < tables.size() && !isThere[end])
                ++end;
            insert(i, tables.mid(i, end - i));
            i = end - 1;
        } else {
            m_rows[i]->refresh(tables[i]);
        }
    }
    for (int i = 0; i < m_rows.size(); ++i) {
        GameDataRenderer* row = m_rows[i];
        row->setSubject(QString("%1@%2").arg(row->data()->gameID()).arg(i));
        // A fresh list ends the wait of a tapped row, whether the join worked or not.
        if (row->state() == "clicked") row->setState("normal");
    }
}

void GameRows::moved(int first)
{
    for (int i = first; i < m_rows.size(); ++i)
        m_rows[i]->arrival.begin();
}

void GameRows::remove(int first, int last)
{
    // The subject holds the row's index, which ends here; show() sets it anew for all rows that
    // are in the list.
    for (int i = first; i <= last; ++i)
        m_rows[i]->setSubject({});
    beginRemoveRows({}, first, last);
    m_spare[m_makeRow] += m_rows.mid(first, last - first + 1);
    m_rows.remove(first, last - first + 1);
    endRemoveRows();
}

void GameRows::insert(int first, const QList<TablePtr>& tables)
{
    beginInsertRows({}, first, first + int(tables.size()) - 1);
    for (int i = 0; i < tables.size(); ++i)
        m_rows.insert(first + i, rowFor(tables[i]));
    endInsertRows();
}

GameDataRenderer* GameRows::rowFor(const TablePtr& table)
{
    QList<GameDataRenderer*>& spares = m_spare[m_makeRow];
    // A table that has only moved keeps its row, with the details that the player has opened.
    auto spare = std::find_if(spares.begin(), spares.end(), [&](const GameDataRenderer* row) {
        return row->data() && row->data()->gameID() == table->gameID();
    });
    // Such a row may still wait for its table: no other one gets it.
    if (spare == spares.end())
        spare = std::find_if(spares.begin(), spares.end(),
                             [](const GameDataRenderer* row) { return row->state() == "normal"; });
    GameDataRenderer* row = spare == spares.end() ? m_makeRow(m_list) : spares.takeAt(spare - spares.begin());
    row->setData(table);
    return row;
}

}
