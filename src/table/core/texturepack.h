#pragma once

#include "table/core/textureatlas.h"

namespace mj {

/// The pictures of the table.
struct TexturePack {
    TexturePack() = delete;

    /// The faces and backs of all tiles. Without it tiles have no pictures.
    static inline TextureAtlas fAtlas;
    static inline QString normalMap;
};

}
