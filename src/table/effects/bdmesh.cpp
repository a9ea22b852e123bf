/*
 * Shows a picture on an upright board that can fade, be tapped and give way to a pointer. A
 * picture arrives either at once as an image, or as an object that is kept until takeOriginal()
 * hands it out to be copied. The opacity belongs to the fades, and hide() resets it for the next
 * show().
 */
#include "table/effects/bdmesh.h"

#include "base/tween.h"
#include "settings/vocabulary/enum.h"
#include "table/space/repaint.h"

#include <utility>

namespace mj {

std::optional<Point3D> towardSeat(const QString& side)
{
    if (Enum::Side::SOUTH == side) return Point3D{0, 0, -1};
    if (Enum::Side::WEST == side) return Point3D{-1, 0, 0};
    if (Enum::Side::NORTH == side) return Point3D{0, 0, 1};
    if (Enum::Side::EAST == side) return Point3D{1, 0, 0};
    return {};
}

BdMesh::BdMesh(double width, double height)
    : width(width)
    , height(height)
{
    visible = false;
}

void BdMesh::display(const Drawable& drawable)
{
    if (const auto* picture = std::get_if<QImage>(&drawable)) {
        // An object still waiting to be copied must not replace this newer picture later.
        m_original = nullptr;
        return displayBitmapData(*picture);
    }
    m_original = std::get<QObject*>(drawable);
    Repaint::request();
}

void BdMesh::displayBitmapData(const QImage& picture)
{
    if (picture.isNull()) return;
    m_picture = picture;
    if (onPicture) onPicture();
    if (visible) Repaint::request();
}

void BdMesh::clear()
{
    m_picture = {};
    m_original = nullptr;
    if (visible) Repaint::request();
}

void BdMesh::show()
{
    // Showing a board that is already visible doesn't begin its arrival again.
    if (!std::exchange(visible, true)) arrival.begin();
    Repaint::request();
}

void BdMesh::hide()
{
    // The fade has to end first, or it would go on changing the opacity that is reset here.
    Tween::killAll(&alpha);
    alpha = 1;
    if (std::exchange(visible, false)) Repaint::request();
}

void BdMesh::fadeIn()
{
    alpha = 0;
    show();
    fadeTo(1, 1, QEasingCurve::InCubic);
}

void BdMesh::fadeTo(double opacity, double seconds, QEasingCurve::Type ease)
{
    Tween::to({this, &alpha}, seconds, {{&alpha, opacity}},
              {.ease = ease, .overwrite = Overwrite::All, .onUpdate = Repaint::request});
}

void BdMesh::pointerOver(bool over)
{
    // A hidden board starts no fade, so the opacity of 1 left by hide() holds until it is shown.
    if (hideOnOver && visible) fadeTo(over ? 0.16 : 1, 0.5, QEasingCurve::OutQuad);
}

void BdMesh::tap()
{
    if (onTap) onTap();
}

void BdMesh::draw(EffectCanvas& canvas, double presence)
{
    if (!visible) return;
    // The upper edge stays put while the picture is cut short: at height 100 and filled 0.6 the
    // centre rises by 20 and half the height is 30, which covers from 50 above the middle to 10
    // below it.
    const Point3D up = facing * Point3D{0, height / 2, 0};
    canvas.add({.picture = m_picture,
                .centre = position + up * (1 - filled),
                .right = facing * Point3D{width / 2, 0, 0},
                .up = up * filled,
                .ink = {.opacity = alpha * presence, .onTop = true},
                .target = this});
}

PlayerResult::PlayerResult(const QString& side)
    : BdMesh(170, 106)
{
    // What is no side puts the board over the middle of the table.
    position = towardSeat(side).value_or(Point3D()) * 180 + Point3D{0, 72, 0};
    hideOnOver = true;
}

}
