#pragma once

#include "table/effects/effectcanvas.h"
#include "table/stage/tileinstances.h"

#include <span>

namespace mj {

/// Sprites with one picture, in one draw.
class EffectLayer : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(mj::TileInstances* sprites READ sprites CONSTANT)
    Q_PROPERTY(int order READ order NOTIFY changed)
    Q_PROPERTY(bool onTop READ onTop NOTIFY changed)
public:
    using QObject::QObject;

    bool holds(const QImage& picture) const { return picture.cacheKey() == m_picture.cacheKey(); }
    /// Whether it has last drawn that word or board.
    bool served(const Touchable* target) const { return target && target == m_target; }
    /// At least one. A layer of a higher order covers it.
    void show(std::span<const Sprite> sprites, int order);
    void hide() { m_sprites.setEntries({}); }

    TileInstances* sprites() { return &m_sprites; }
    const QImage& picture() const { return m_picture; }
    int order() const { return m_order; }
    bool onTop() const { return m_onTop; }

Q_SIGNALS:
    void changed();
    void pictureChanged();

private:
    TileInstances m_sprites;
    QImage m_picture;
    const Touchable* m_target = nullptr;
    int m_order = 0;
    bool m_onTop = false;
};

}
