/*
 * Makes the mesh of a disc with a number on it. showCounter() drops the cached shape, and mesh()
 * builds it anew when it is missing or when the digits come or go.
 */
#include "table/furniture/tilescounter.h"

#include "table/furniture/meshbuilder.h"
#include "table/space/repaint.h"
#include "table/tiles/texturepack.h"

namespace mj {

void TilesCounter::showCounter(int count)
{
    // Two digits are kept: 134 shows as 34, and a negative count as 00.
    m_shown = std::max(count, 0) % 100;
    m_shape.reset();
    Repaint::request();
}

MeshData TilesCounter::mesh(bool hasWall) const
{
    // The exchange stands first because || would skip it when there is no shape, and m_hasDigits
    // would then be out of date.
    if (std::exchange(m_hasDigits, hasWall) != hasWall || !m_shape) {
        const TextureAtlas& pictures = TexturePack::middleTextureATF;
        MeshBuilder builder;
        builder.skin({MeshBuilder::outline(31.6, 31.6, 31.6, 0), MeshBuilder::outline(0, 0, 0, 0)},
                     pictures.part("disc"));
        for (const auto& [x, digit] : {std::pair(-10, tens()), std::pair(10, units())})
            if (hasWall)
                builder.flat({double(x), 0.2, 0}, 20, 30, 0,
                             pictures.part("digit_" + QString::number(digit)));
        m_shape = builder.take();
    }
    return MeshData::of(*this, m_shape);
}

}
