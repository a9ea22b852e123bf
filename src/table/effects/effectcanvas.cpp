/*
 * Collects what the effects draw as flat sprites in the table's frame. The helpers compute a
 * sprite's two half axes from the camera or the table's plane and pass through spark() to add(),
 * so the order of calls is the order of covering.
 */
#include "table/effects/effectcanvas.h"

namespace mj {

EffectCanvas::EffectCanvas(const Camera& camera, const Point3D& origin)
    : m_eye(camera.position() - origin)
    , m_right(cross(camera.up(), camera.forward()))
    , m_up(camera.up())
{
}

void EffectCanvas::add(const Sprite& sprite)
{
    // A target is kept even when fully transparent, as EffectPicker finds what can be touched
    // among these sprites.
    if (sprite.ink.opacity > 0 || sprite.target) m_sprites << sprite;
}

void EffectCanvas::spark(Spark picture, const Point3D& centre, const Point3D& right, const Point3D& up,
                         const Ink& ink)
{
    add({SparkPictures::sheet(), SparkPictures::part(picture), centre, right, up, ink});
}

void EffectCanvas::facing(Spark picture, const Point3D& centre, double size, const Ink& ink, double turn)
{
    const Point3D half = Rotation::aboutZ(turn) * Point3D{size / 2, 0, 0};
    // The second axis is the first turned by a quarter, so the picture stays square at any turn.
    spark(picture, centre, m_right * half.x + m_up * half.y, m_up * half.x - m_right * half.y, ink);
}

void EffectCanvas::lying(Spark picture, const Point3D& centre, double size, const Ink& ink, double turn)
{
    const Rotation rotation = Rotation::aboutY(turn);
    spark(picture, centre, rotation * Point3D{size / 2, 0, 0}, rotation * Point3D{0, 0, size / 2}, ink);
}

void EffectCanvas::streak(Spark picture, const Point3D& from, const Point3D& to, double width, const Ink& ink)
{
    const Point3D half = (to - from) * 0.5;
    // The width runs at right angles to both the band and the line of sight, so the band shows its
    // full breadth.
    spark(picture, from + half, normalized(cross(half, from - m_eye)) * (width / 2), half, ink);
}

Rotation turnToward(const Point3D& direction)
{
    // The reader looks against the direction, and the right axis comes from the same product as in
    // the constructor, so the picture isn't mirrored.
    Camera reader;
    reader.lookAt(direction * -1);
    return Rotation::ofAxes(cross(reader.up(), reader.forward()), reader.up(), reader.forward());
}

}
