#pragma once

#include "table/tiles/textureatlas.h"

#include <QFuture>

namespace mj {

/// The pictures of the table and its tiles.
class TexturePack
{
public:
    TexturePack() = delete;

    /// The tile atlas and its normal map, as the start-up has loaded them; the packaged ones unless it has.
    static inline QImage atfTexture;
    static inline QImage atfTexture_n;
    /// A null picture for bytes that are none.
    static QImage setTextureBytes(const QByteArray& bytes) { return QImage::fromData(bytes); }

    /// Begins to decode the pictures beside the running client, once a run. The bytes are the tile atlas and
    /// its normal map; the answer is what went wrong, else an empty text.
    static QFuture<QString> load(const QByteArray& atlas, const QByteArray& normalMap);
    /// What load() has begun.
    static QFuture<QString> loading() { return s_loading; }
    /// Before the first tile is made: waits for load(), and decodes the pictures itself without it.
    static void initTextures();

    /// The faces and backs of all tiles.
    static inline TextureAtlas fAtlas;
    static inline QImage boardTextureATF;
    static inline TextureAtlas middleTextureATF;
    /// The sides 1 to 3, and 4 to 6 under them.
    static inline QImage uvDice;
    /// As the user has chosen; all themes share one board.
    static inline int tableTheme = 0;
    static void setRandomTableTheme() { tableTheme = 0; }

private:
    static void decodeAtlas(const QByteArray& atlas, const QByteArray& normalMap, bool isHalved);
    static void decode(const QString& folder, bool isHalved);

    static inline QFuture<QString> s_loading;
    static inline QSize s_atlasSize;
};

}
