/*
 * Paints players' pictures on white canvases, either from one finished picture or from stacked
 * parts. For parts, each child and each back becomes a Layer with its own transform and tint. A
 * layer is rendered on a transparent image of its own, so that its tint can't touch what lies
 * below, and then painted on the common canvas. Nothing is kept between calls.
 */
#include "avatars/picture/avatarcanvas.h"

#include <QPainter>
#include <QSvgRenderer>

#include <cmath>
#include <span>

namespace mj::AvatarCanvas {

namespace {

constexpr double OldEnlargement = 1.8;
constexpr QPointF OldShift{3, 10};
constexpr int Background = 0;
constexpr double FarOff = 10000;

struct Layer {
    QByteArray drawing;
    QRectF bounds;
    /// From the part's own units to the canvas.
    QTransform place;
    // None leaves the pixels as drawn, while a tint of 0 turns them black.
    std::optional<quint32> tint;
};

// Applied from left to right: scaled around the part's origin, moved on the stage, then shrunk to
// the canvas. A pos of (180, 225) puts the origin at (35, 45), the middle of the canvas.
QTransform onStage(const AvatarPart& part)
{
    return QTransform::fromScale(part.scale.x(), part.scale.y()) *
           QTransform::fromTranslate(part.pos.x(), part.pos.y()) *
           QTransform::fromScale(double(Size.width()) / SWH.width(), double(Size.height()) / SWH.height());
}

QTransform placeOf(const AvatarPart& part, bool isOld)
{
    // A background is stretched to the canvas's size by its bounds alone; its pos and scale count
    // for nothing.
    if (part.group == Background)
        return QTransform::fromScale(Size.width() / part.bounds.width(),
                                     Size.height() / part.bounds.height());
    if (!isOld) return onStage(part);
    // Enlarged from the canvas's corner after being placed, then shifted: (20, 30) becomes (39,
    // 64).
    return onStage(part) * QTransform::fromScale(OldEnlargement, OldEnlargement) *
           QTransform::fromTranslate(OldShift.x(), OldShift.y());
}

QImage blank(QSize size, Qt::GlobalColor colour)
{
    QImage image(size, QImage::Format_ARGB32_Premultiplied);
    image.fill(colour);
    return image;
}

QImage drawn(const Layer& layer)
{
    QImage image = blank(Size * Density, Qt::transparent);
    const QRectF area = layer.place.mapRect(layer.bounds);
    // Also true for a place that is no number.
    if (!(std::abs(area.x()) + std::abs(area.y()) + area.width() + area.height() < FarOff)) return image;
    {
        // The block ends the painter before the tinting below writes to the same image.
        QPainter painter(&image);
        painter.setTransform(layer.place * QTransform::fromScale(Density, Density));
        QSvgRenderer(layer.drawing).render(&painter, layer.bounds);
    }
    if (!layer.tint) return image;
    const QRgb tint = *layer.tint;
    // The pixels are premultiplied, and a factor of at most 1 keeps each colour within its alpha,
    // so alpha stays as it is. A red of 128 under a tint of 200 becomes 100. Four bytes for a
    // pixel leave no padding between rows, so one span covers the image.
    for (QRgb& pixel :
         std::span(reinterpret_cast<QRgb*>(image.bits()), size_t(image.sizeInBytes()) / sizeof(QRgb)))
        pixel = qRgba(qRed(pixel) * qRed(tint) / 255, qGreen(pixel) * qGreen(tint) / 255,
                      qBlue(pixel) * qBlue(tint) / 255, qAlpha(pixel));
    return image;
}

}

// The size is fitted into the picture to find the cut: for 70 by 90, a picture of 300 by 100 gives
// its middle 77 by 100. At least one pixel is cut, even where rounding would leave a side of 0.
QImage portrait(const QImage& picture, const QSize& size)
{
    // Cut out before it is scaled: a thin one would fill the memory.
    QRect middle({}, size.scaled(picture.size(), Qt::KeepAspectRatio).expandedTo({1, 1}));
    middle.moveCenter(picture.rect().center());
    QImage canvas = blank(size, Qt::white);
    QPainter(&canvas).drawImage(
        0, 0, picture.copy(middle).scaled(size, Qt::IgnoreAspectRatio, Qt::SmoothTransformation));
    return canvas;
}

QImage ofPicture(const QImage& picture)
{
    // One side too large is enough: 60 by 100 is cut and scaled to 210 by 270.
    if (picture.size().boundedTo(Size) != picture.size()) return portrait(picture, Size * Density);
    QImage canvas = blank(Size, Qt::white);
    QPainter(&canvas).drawImage(0, 0, picture);
    return canvas;
}

QImage ofParts(QList<AvatarPart> parts, bool isOld)
{
    // Stable, so parts of the same group keep the order they were given in.
    std::stable_sort(parts.begin(), parts.end(),
                     [](const auto& a, const auto& b) { return a.group < b.group; });
    QList<Layer> layers;
    // Each back goes directly above the lowest part, so the later ones lie lower.
    QList<Layer> backs;
    qsizetype lowestPartsLayers = 0;
    for (const AvatarPart& part : parts) {
        qsizetype piece = 0;
        for (const AvatarPartChild& child : part.childs) {
            // Only pieces use up a colour, so other children between them don't shift the colours
            // of later ones.
            const auto tint = child.isPiece ? std::optional(part.colorObject.value(piece++)) : std::nullopt;
            layers.append({child.drawing, part.bounds, placeOf(part, isOld), tint});
            if (!child.back.isEmpty()) backs.prepend({child.back, part.bounds, onStage(part), tint});
        }
        if (&part == &parts.constFirst()) lowestPartsLayers = layers.size();
    }
    QImage canvas = blank(Size * Density, Qt::white);
    QPainter painter(&canvas);
    // With parts A, B and C that each have a back, the order from the bottom is A, back of C, back
    // of B, back of A, B, C.
    for (const Layer& layer : layers.mid(0, lowestPartsLayers) + backs + layers.mid(lowestPartsLayers))
        painter.drawImage(0, 0, drawn(layer));
    painter.end();
    return canvas;
}

}
