#pragma once

#include "table/effects/effectcanvas.h"

namespace mj {

/// A line of text on the table, in any script, centred on its origin. Its picture is white with a dark edge,
/// so it takes any tint and can be read over tiles.
class TexturedText
{
public:
    /// Of the line, in its own units.
    static constexpr double Height = 100;

    enum class Ground { None, Plate };

    explicit TexturedText(const QString& text, unsigned tint = 0, Ground ground = Ground::None);

    const QString& text() const { return m_text; }
    void setText(const QString& text);
    /// In its own units.
    double width() const { return m_width; }

    /// 0xRRGGBB
    unsigned tint;
    double alpha = 1;

    /// The text with its own X axis along right, and the top of its letters toward up; their lengths scale
    /// it.
    Sprite sprite(const Point3D& centre, const Point3D& right, const Point3D& up) const;

private:
    QSizeF pictureSize() const;
    QImage paint() const;

    Ground m_ground;
    QString m_text;
    double m_width = 0;
    /// Painted when it is first seen.
    mutable QImage m_picture;
};

}
