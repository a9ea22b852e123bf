/*
 * Paints tiles as flat cards, and floats such a card over a tile amid glows and stars.
 * setIsShown() starts and stops the run; drawAt() derives the motion from its age. The card is
 * painted again only when the face changes.
 */
#include "table/effects/tilepointer.h"

#include "table/tiles/texturepack.h"

#include <QPainter>

namespace mj {

/// Above the tile, and on the screen above the words.
static constexpr double CardHeight = 72;
static constexpr double CardScale = 1.5;

QImage tileCard(const QRectF& face)
{
    const QImage& atlas = TexturePack::fAtlas.texture;
    QImage card(132, 165, QImage::Format_RGBA8888_Premultiplied);
    card.fill(Qt::transparent);
    QPainter painter(&card);
    painter.setRenderHints(QPainter::Antialiasing | QPainter::SmoothPixmapTransform);
    painter.setPen(Qt::NoPen);
    painter.setBrush(QColor(0xFAF5E6));
    painter.drawRoundedRect(card.rect().adjusted(1, 1, -1, -1), 14, 14);
    if (!face.isEmpty())
        painter.drawImage(
            card.rect().adjusted(6, 6, -6, -6),
            atlas.copy(QTransform::fromScale(atlas.width(), atlas.height()).mapRect(face).toRect()));
    painter.end();
    return card;
}

void TilePointer::setIsShown(bool on)
{
    // start() leaves a running effect alone, so showing it twice does not make the card rise
    // again.
    setVisible(on);
    on ? start() : stop();
}

void TilePointer::drawAt(EffectCanvas& canvas, double age, Scatter random) const
{
    // Quick at first, then slower: after 0.2 seconds it is 1 - 0.5³ = 0.875, and the card stands
    // at 63 of 72.
    const double risen = 1 - std::pow(1 - std::min(age / 0.4, 1.0), 3);
    const Point3D above = position + Point3D{0, CardHeight * risen, 0};
    canvas.streak(Spark::Ray, above, position, 12, {Glint::Gold, 0.8, 0.5});
    for (int i = 0; i < 12; ++i) {
        // Negative until the glow's own start, where along() gives 0 and hides it; then it repeats
        // every 2 seconds.
        const double time = std::fmod(age - random(0, 2), 2);
        const Point3D at = position + canvas.right() * random(-10, 10) + Point3D{0, 60 + 8 * time * time, 0};
        canvas.facing(Spark::Glow, at, 60 * (1 + time / 4),
                      {Glint::Amber, along(time / 2, {{0, 0}, {0.2, 0.2}, {1, 0}}), 1});
    }
    for (int i = 0; i < 4; ++i) {
        const double life = std::fmod((age - 1) / random(1, 2), 1);
        canvas.facing(Spark::Star, above, 90, {Glint::Pale, along(life, {{0, 0}, {0.5, 0.6}, {1, 0}}), 1},
                      22.5 * i + 20 * life);
    }

    if (m_card.second.isNull() || m_card.first != m_face) m_card = {m_face, tileCard(m_face)};
    const auto card = [&](const Point3D& at, double size, const Ink& ink) {
        canvas.add({.picture = m_card.second,
                    .centre = at,
                    .right = canvas.right() * (Tile3D::WIDTH * size / 2),
                    .up = canvas.up() * (Tile3D::HEIGHT * size / 2),
                    .ink = ink});
    };
    // The one picture serves as shadow, gold rim and card. The order matters: the card must cover
    // the larger gold one up to its rim.
    card(above + canvas.right() * 1.5 - canvas.up() * 2, CardScale * 1.1, {0x000000, 0.5 * risen, 0, true});
    card(above, CardScale * 1.12, {Glint::Gold, risen, 0, true});
    card(above, CardScale, {0xFFFFFF, risen, 0, true});
}

}
