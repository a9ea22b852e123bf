#include "gamescreen/dialogs/tilechooser.h"

#include "settings/pictures/skinloader.h"

namespace mj {

void TileChooser::setTileStyle(int style)
{
    if (std::exchange(m_tileStyle, style) != style) Q_EMIT tileStyleChanged();
}

QUrl TileChooser::tileFace(int tileId, int style) const
{
    return tileId > 0 ? SkinLoader::getTileBitmapData(tileId, style) : QUrl();
}

}
