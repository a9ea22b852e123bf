/*
 * Fills the static pictures and atlases of the table from packaged files, but keeps tile pictures
 * that were set before.
 */
#include "table/core/texturepack.h"

#include "base/failure.h"
#include "settings/platform.h"

#include <QFile>

namespace mj {

static QByteArray packaged(const QString& name)
{
    QFile file(Platform::instance().dataDir() + "/assets/" + name);
    if (!file.open(QIODevice::ReadOnly)) throw Failure("cannot read " + file.fileName());
    return file.readAll();
}

void TexturePack::initTextures()
{
    // A filled fAtlas marks the work as done. It is set after the pictures, so when a file is
    // missing a later call loads again.
    if (!fAtlas.isEmpty()) return;
    if (atfTexture.isNull()) atfTexture = setTextureBytes(packaged("atf/TileAtlas.atf"));
    if (atfTexture_n.isNull()) atfTexture_n = setTextureBytes(packaged("atf/TileAtlas_n.atf"));
    boardTextureATF = setTextureBytes(packaged("table/board.png"));
    middleTextureATF =
        TextureAtlas(packaged("table/middle.xml"), setTextureBytes(packaged("table/middle.png")));
    uvDice = setTextureBytes(packaged("table/dice.png"));
    fAtlas = TextureAtlas(packaged("atf/TileAtlas.xml"), atfTexture, atfTexture_n);
    tableTheme = 0;
}

}
