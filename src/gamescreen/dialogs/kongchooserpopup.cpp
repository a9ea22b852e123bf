/*
 * Shows four tiles for each kong on offer and closes with the kind of kong and the id of the
 * chosen row. Self kongs and custom ones both go through show(), which replaces the former rows.
 */
#include "gamescreen/dialogs/kongchooserpopup.h"

#include "settings/texts/res.h"

namespace mj {

/// Added to an id, it has the tile drawn closed.
static constexpr int FaceDown = 8000;

KongChooserPopup::KongChooserPopup(View* parent)
    : TileChooser(parent)
{
    setTitle(Res::getValue("Game.Dialog.Kong.Title"));
    setShowCloseButton(true);
}

void KongChooserPopup::showSelfKongs(const QList<int>& ids)
{
    QList<Row> rows;
    // The outer two are closed: tile 25 is drawn as 8025, 25, 25, 8025, while the answer stays 25.
    for (int id : ids)
        rows << Row{id, {FaceDown + id, id, id, FaceDown + id}};
    show(KONG_SELF, rows);
}

void KongChooserPopup::show(const QString& type, const QList<Row>& rows)
{
    m_type = type;
    m_rows = rows;
    Q_EMIT rowsChanged();
}

QVariantList KongChooserPopup::tileSets() const
{
    QVariantList sets;
    for (const Row& row : m_rows)
        sets << QVariant(QVariantList(row.tset.begin(), row.tset.end()));
    return sets;
}

void KongChooserPopup::choose(int row)
{
    // Without this, a row of -1 or past the end would index outside the list.
    if (row < 0 || row >= m_rows.size()) return;
    close(true, QVariantMap{{"type", m_type}, {"tileId", m_rows[row].id}});
}

}
