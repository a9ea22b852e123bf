/*
 * Gives the tile dialogs their style and the pictures for faces and backs. An id of 0 or less gets
 * an empty URL without a lookup.
 */
#include "gamescreen/dialogs/tilechooser.h"

#include "settings/pictures/skinloader.h"
#include "table/tiles/tilemesh.h"

namespace mj {

void TileChooser::setTileStyle(int style)
{
    if (std::exchange(m_tileStyle, style) != style) Q_EMIT tileStyleChanged();
}

QString TileChooser::tileBack() const
{
    return "tileBack_" + QString::number(TileMesh::tileTheme);
}

QUrl TileChooser::tileFace(int tileId, int style) const
{
    return tileId > 0 ? SkinLoader::getTileBitmapData(tileId, style) : QUrl();
}

}
