#pragma once

#include "base/arrival.h"
#include "table/camera/camera.h"
#include "table/effects/sparkpictures.h"

#include <QList>

namespace mj {

/// A word or a board on the table that answers to a finger.
class Touchable
{
public:
    Arrival arrival;
    virtual void pointerOver(bool over) = 0;
    virtual void tap() = 0;

protected:
    ~Touchable() = default;
};

/// How a picture is laid over what is behind it.
struct Ink {
    /// 0xRRGGBB, multiplied into the picture.
    unsigned color = 0xFFFFFF;
    double opacity = 1;
    /// 0 covers what is behind it, 1 only adds light.
    double glow = 0;
    /// Else a tile before it hides it.
    bool onTop = false;
};

/// A flat rectangle with a picture, seen from both sides.
struct Sprite {
    QImage picture;
    /// 0 to 1 from the picture's upper left corner.
    QRectF part{0, 0, 1, 1};
    Point3D centre;
    /// From the centre to the picture's right and upper edge.
    Point3D right;
    Point3D up;
    Ink ink = {};
    Touchable* target = nullptr;
};

/// All that the effects show at one moment, in the table's frame. What is added later covers what was before.
class EffectCanvas
{
public:
    /// The origin is where the table's frame lies in that of the camera.
    explicit EffectCanvas(const Camera& camera, const Point3D& origin = {});

    const Point3D& eye() const { return m_eye; }
    /// Of the screen; of length 1.
    const Point3D& right() const { return m_right; }
    const Point3D& up() const { return m_up; }

    const QList<Sprite>& sprites() const { return m_sprites; }
    void add(const Sprite& sprite);

    void spark(Spark picture, const Point3D& centre, const Point3D& right, const Point3D& up, const Ink& ink);
    /// A square that faces the eye, turned by degrees.
    void facing(Spark picture, const Point3D& centre, double size, const Ink& ink, double turn = 0);
    /// A square in the plane of the table.
    void lying(Spark picture, const Point3D& centre, double size, const Ink& ink, double turn = 0);
    /// A band that faces the eye; the picture's lower edge is at its start.
    void streak(Spark picture, const Point3D& from, const Point3D& to, double width, const Ink& ink);

private:
    Point3D m_eye;
    Point3D m_right;
    Point3D m_up;
    QList<Sprite> m_sprites;
};

/// The turn of an upright rectangle whose picture is read from that direction.
Rotation turnToward(const Point3D& direction);

}
