#pragma once

#include "table/effects/effectcanvas.h"
#include "table/effects/igameresults.h"
#include "table/space/tableobject.h"

#include <QEasingCurve>

namespace mj {

/// An upright board with a picture of its own, which outlives what it was taken from.
class BdMesh : public QObject, public TableObject, public Touchable
{
public:
    BdMesh(double width, double height);

    double width;
    double height;
    double alpha = 1;
    /// The part of its height, from the top, that the picture fills.
    double filled = 1;
    /// It fades under a finger, to show what is behind it.
    bool hideOnOver = false;
    Rotation facing;
    std::function<void()> onTap;
    /// It has a new picture.
    std::function<void()> onPicture;

    void display(const Drawable& drawable);
    /// An empty picture changes nothing.
    void displayBitmapData(const QImage& picture);
    void clear();
    const QImage& picture() const { return m_picture; }
    /// The view or item that the stage has yet to copy; it is handed out once.
    QObject* takeOriginal() { return std::exchange(m_original, nullptr); }

    void show();
    void hide();
    void fadeIn();

    void pointerOver(bool over) override;
    void tap() override;
    void draw(EffectCanvas& canvas, double presence = 1);

private:
    void fadeTo(double opacity, double seconds, QEasingCurve::Type ease);

    QImage m_picture;
    QPointer<QObject> m_original;
};

/// The board of a seat.
class PlayerResult final : public BdMesh
{
public:
    explicit PlayerResult(const QString& side);
};

/// 1 toward a seat from the middle of the table; nothing for what is no side.
std::optional<Point3D> towardSeat(const QString& side);

}
