/*
 * Turns a run of sprites into the instances of one draw. A sprite becomes a matrix, a colour and a
 * part of the shared picture, and show() signals only what differs from the last run.
 */
#include "table/stage/effectlayer.h"

#include "table/stage/stagepose.h"

#include <QColor>

namespace mj {

static QQuick3DInstancing::InstanceTableEntry entryOf(const Sprite& sprite)
{
    // These become the columns of the matrix. The square runs from -1 to 1, so right and up reach
    // from the centre to its edges: they are half the sprite's sides.
    const QVector3D right = StagePose::of(sprite.right).position;
    const QVector3D up = StagePose::of(sprite.up).position;
    const QVector3D at = StagePose::of(sprite.centre).position;
    const QColor color(sprite.ink.color);
    const QRectF& part = sprite.part;
    // Colours are multiplied by their alpha, so one that covers nothing only adds its light.
    return {{right.x(), up.x(), 0, at.x()},
            {right.y(), up.y(), 0, at.y()},
            {right.z(), up.z(), 1, at.z()},
            QVector4D(color.redF(), color.greenF(), color.blueF(), float(1 - sprite.ink.glow)) *
                float(sprite.ink.opacity),
            {float(part.x()), float(part.y()), float(part.width()), float(part.height())}};
}

void EffectLayer::show(std::span<const Sprite> sprites, int order)
{
    const Sprite& first = sprites.front();
    // hide() leaves this as it is, so that served() still finds the layer that last drew a board.
    m_target = first.target;
    if (!holds(first.picture)) {
        m_picture = first.picture;
        Q_EMIT pictureChanged();
    }
    if (m_order != order || m_onTop != first.ink.onTop) {
        m_order = order;
        m_onTop = first.ink.onTop;
        Q_EMIT changed();
    }
    TileInstances::Entries entries;
    entries.reserve(qsizetype(sprites.size()));
    for (const Sprite& sprite : sprites)
        entries << entryOf(sprite);
    m_sprites.setEntries(entries);
}

}
