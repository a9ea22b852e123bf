/*
 * Shows an enlarged tile as a box with a card on its face or back. showTile() prepares the cards,
 * places the box and runs the fades, and draw() paints the sides turned to the eye. A regular body
 * stays solid while its face fades; a washizu body fades along.
 */
#include "table/effects/tilefacehint.h"

#include "table/effects/tilepointer.h"
#include "table/seats/player.h"
#include "table/space/repaint.h"
#include "table/tiles/texturepack.h"
#include "table/wall/wall.h"

namespace mj {

void TileFaceHint::setGeometryType(int type)
{
    // The new type is stored before the others are called, and an unchanged one costs nothing.
    if (std::exchange(s_geometryType, type) == type) return;
    Tile3D::fit(type);
    Player::updateDimensions();
    Wall::updateDimensions();
}

TileFaceHint::TileFaceHint()
{
    visible = false;
    scale = 1.8;
}

void TileFaceHint::hide()
{
    Tween::killAll(this);
    if (std::exchange(visible, false)) Repaint::request();
}

void TileFaceHint::changeTile(const TileData& tile)
{
    const QString face = TileMesh::faceRegion(tile, tileStyle);
    // With an empty atlas the old cards stay. A face that the atlas lacks throws here, before the
    // hint has changed.
    if (const TextureAtlas& atlas = TexturePack::fAtlas; !atlas.isEmpty()) {
        m_faceCard = tileCard(atlas.part(face));
        m_backCard = tileCard(atlas.part(m_back));
    }
    m_face = face;
    m_washizu = tile.isWashizu();
    if (visible) Repaint::request();
}

void TileFaceHint::showTile(const TileData& tile, const QString& where)
{
    changeTile(tile);
    // Ends the tweens of the last hint, or its fade would hide this one.
    hide();
    visible = true;
    alpha = 0;
    // Adds to the position, so the caller must set it anew before each call.
    position = position + (where == "slot" ? Point3D{0, 60, 0} : Point3D{where == "w" ? 40.0 : -40.0, 0, 0});
    const auto fadeOut = [this] {
        Tween::to(this, 0.6, {{&alpha, 0}},
                  {.ease = QEasingCurve::OutQuint,
                   .delay = 1.2,
                   .onUpdate = Repaint::request,
                   .onComplete = [this] { hide(); }});
    };
    // In for 0.4 seconds, held for 1.2 and out for 0.6: gone after 2.2.
    Tween::to(this, 0.4, {{&alpha, 0.8}},
              {.ease = QEasingCurve::InOutQuint, .onUpdate = Repaint::request, .onComplete = fadeOut});
}

void TileFaceHint::draw(EffectCanvas& canvas) const
{
    if (!visible) return;
    const Point3D x{Tile3D::WIDTH * scale / 2, 0, 0};
    const Point3D y{0, Tile3D::HEIGHT * scale / 2, 0};
    const Point3D z{0, 0, Tile3D::DEPTH * scale / 2};
    // True when the eye is in front of the side's plane. Seen sides of a box do not cover each
    // other, so they need no sorting.
    const auto isSeen = [&](const Point3D& out) { return dot(out, canvas.eye() - position - out) > 0; };
    const double body = m_washizu ? alpha / 2 : 1;
    const auto side = [&](const Point3D& out, const Point3D& right, const Point3D& up, unsigned shade) {
        if (isSeen(out)) canvas.spark(Spark::Plain, position + out, right, up, {shade, body, 0, true});
    };
    side(y, x, z, 0xFFFBEE);
    side(x, z, y, 0xD8D2C0);
    side(x * -1, z, y, 0xD8D2C0);
    side(z, x, y, 0xEDE7D6);
    side(z * -1, x, y, 0xEDE7D6);
    // The face of a washizu tile shows through its body, even from behind.
    const bool showsFace = m_washizu || isSeen(z * -1);
    canvas.add({.picture = showsFace ? m_faceCard : m_backCard,
                .centre = showsFace ? position - z : position + z,
                .right = x,
                .up = y,
                .ink = {.opacity = showsFace ? alpha : 1, .onTop = true}});
}

}
