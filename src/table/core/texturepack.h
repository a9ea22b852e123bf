#pragma once

#include "table/core/textureatlas.h"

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

    /// Once a run, before the first tile is made.
    static void initTextures();

    /// The faces and backs of all tiles.
    static inline TextureAtlas fAtlas;
    static inline QImage boardTextureATF;
    static inline TextureAtlas middleTextureATF;
    /// The sides 1 to 3, and 4 to 6 under them.
    static inline QImage uvDice;
    /// As the user has chosen; all themes share one board.
    static inline int tableTheme = -1;
};

}
