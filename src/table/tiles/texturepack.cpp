#include "table/tiles/texturepack.h"

#include "base/failure.h"
#include "settings/device/platform.h"

#include <QFile>
#include <QtConcurrent>

namespace mj {

static QByteArray packaged(const QString& path)
{
    QFile file(path);
    if (!file.open(QIODevice::ReadOnly)) throw Failure("cannot read " + file.fileName());
    return file.readAll();
}

static QString folder()
{
    return Platform::instance().dataDir() + "/assets/";
}

QFuture<QString> TexturePack::load(const QByteArray& atlas, const QByteArray& normalMap)
{
    if (!s_loading.isRunning() && fAtlas.isEmpty())
        s_loading = QtConcurrent::run([atlas, normalMap, folder = folder()] {
            try {
                atfTexture = setTextureBytes(atlas);
                atfTexture_n = setTextureBytes(normalMap);
                decode(folder);
                return QString();
            } catch (const std::exception& e) {
                return QString(e.what());
            }
        });
    return s_loading;
}

void TexturePack::initTextures()
{
    s_loading.waitForFinished();
    if (fAtlas.isEmpty()) decode(folder());
}

void TexturePack::decode(const QString& folder)
{
    if (atfTexture.isNull()) atfTexture = setTextureBytes(packaged(folder + "atf/TileAtlas.atf"));
    if (atfTexture_n.isNull()) atfTexture_n = setTextureBytes(packaged(folder + "atf/TileAtlas_n.atf"));
    boardTextureATF = setTextureBytes(packaged(folder + "table/board.png"));
    middleTextureATF = TextureAtlas(packaged(folder + "table/middle.xml"),
                                    setTextureBytes(packaged(folder + "table/middle.png")));
    uvDice = setTextureBytes(packaged(folder + "table/dice.png"));
    fAtlas = TextureAtlas(packaged(folder + "atf/TileAtlas.xml"), atfTexture, atfTexture_n);
}

}
