#pragma once

#include "table/effects/particles.h"
#include "table/tiles/gametile.h"

namespace mj {

/// Lifts the face of a slot tile above the action menu, which may hide the tile itself.
class TilePointer : public Particles
{
public:
    TilePointer() { visible = false; }

    bool isShown() const { return visible; }
    void setIsShown(bool on);
    /// Takes the tile's face.
    void syncTile(const GameTile* tile) { m_face = tile->tile3D.faceArea(); }

protected:
    void drawAt(EffectCanvas& canvas, double age, Scatter random) const override;

private:
    /// In the tile atlas.
    QRectF m_face;
    /// A cache: the picture of the face last drawn.
    mutable std::pair<QRectF, QImage> m_card;
};

/// A part of the tile atlas on an ivory card.
QImage tileCard(const QRectF& face);

}
