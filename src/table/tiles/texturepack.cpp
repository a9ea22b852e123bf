/*
 * Decodes the pictures of tiles and table into static fields, on a worker thread through load() or
 * on the caller's thread through initTextures(). Nothing locks these fields, so initTextures()
 * waits for the worker before it looks at them. fAtlas is filled last and thereby marks that the
 * rest is done.
 */
#include "table/tiles/texturepack.h"

#include "base/failure.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"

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

/// Up to this height of the screen no tile is shown as large as half its picture, and half the atlas takes a
/// quarter of the memory.
static bool isScreenSmall()
{
    return ScreenCore::screenHeight() <= 800;
}

/// In the form in which the stage hands it on without a copy.
static QImage forStage(QImage picture, bool isHalved = false)
{
    picture.convertTo(QImage::Format_RGBA8888_Premultiplied);
    if (!isHalved || picture.isNull()) return picture;
    // Smooth scaling may choose another format, hence the second conversion.
    return picture.scaled(picture.size() / 2, Qt::IgnoreAspectRatio, Qt::SmoothTransformation)
        .convertToFormat(picture.format());
}

QFuture<QString> TexturePack::load(const QByteArray& atlas, const QByteArray& normalMap)
{
    // A call during the work or after its success gets the same future. A failure leaves fAtlas
    // empty, so the next call tries again. Folder and screen size are read here, on the calling
    // thread.
    if (!s_loading.isRunning() && fAtlas.isEmpty())
        s_loading = QtConcurrent::run([atlas, normalMap, folder = folder(), isSmall = isScreenSmall()] {
            try {
                decodeAtlas(atlas, normalMap, isSmall);
                decode(folder, isSmall);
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
    // Also runs after a failed load(); a Failure then reaches the caller instead of becoming a
    // text.
    if (fAtlas.isEmpty()) decode(folder(), isScreenSmall());
}

void TexturePack::decodeAtlas(const QByteArray& atlas, const QByteArray& normalMap, bool isHalved)
{
    QImage whole = setTextureBytes(atlas);
    // Kept before halving, because the XML counts in pixels of the full picture.
    s_atlasSize = whole.size();
    atfTexture = forStage(std::move(whole), isHalved);
    atfTexture_n = forStage(setTextureBytes(normalMap), isHalved);
}

void TexturePack::decode(const QString& folder, bool isHalved)
{
    // If either picture is missing, both come from the package, so that atlas and normal map
    // belong together.
    if (atfTexture.isNull() || atfTexture_n.isNull())
        decodeAtlas(packaged(folder + "atf/TileAtlas.atf"), packaged(folder + "atf/TileAtlas_n.atf"),
                    isHalved);
    boardTextureATF = setTextureBytes(packaged(folder + "table/board.png"));
    const QImage middle = setTextureBytes(packaged(folder + "table/middle.png"));
    middleTextureATF =
        TextureAtlas(packaged(folder + "table/middle.xml"), forStage(middle, isHalved), {}, middle.size());
    uvDice = setTextureBytes(packaged(folder + "table/dice.png"));
    // Has to stay last: a filled fAtlas keeps load() and initTextures() from decoding again.
    fAtlas = TextureAtlas(packaged(folder + "atf/TileAtlas.xml"), atfTexture, atfTexture_n, s_atlasSize);
}

}
