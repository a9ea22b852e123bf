/*
 * Turns a line of text into a picture and hands it out as a sprite. setText() measures the line
 * and drops the old picture; sprite() paints a new one when it is needed and keeps it. Without a
 * ground the letters are white and take the tint when drawn. On a plate the tint is painted in, so
 * it must be set before the first sprite().
 */
#include "table/effects/texturedtext.h"

#include "settings/texts/fonts.h"
#include <QFontMetricsF>
#include <QPainter>
#include <QPainterPath>

namespace mj {

/// Around the line. At the scale of the action menu two plates still leave a gap between them.
static constexpr QSizeF TextMargin{21, 7};
/// Pixels of the picture for a unit of the text.
static constexpr double TextSharpness = 1.5;
/// A Chinese call is a single sign, too narrow for a finger.
static constexpr double NarrowestPlate = 128;

static QFont tableFont()
{
    QFont font(Fonts::textFamily());
    font.setPixelSize(76);
    font.setWeight(QFont::Bold);
    font.setHintingPreference(QFont::PreferNoHinting);
    return font;
}

TexturedText::TexturedText(const QString& text, unsigned tint, Ground ground)
    : tint(tint)
    , m_ground(ground)
{
    setText(text);
}

void TexturedText::setText(const QString& text)
{
    if (m_text == text) return;
    m_text = text;
    m_width = QFontMetricsF(tableFont()).horizontalAdvance(text);
    if (m_ground == Ground::Plate) m_width = std::max(m_width, NarrowestPlate);
    m_picture = {};
}

// The margin counts on both sides: the narrowest plate is 128 + 42 by 100 + 14, or 170 by 114
// units, painted at 255 by 171 pixels.
QSizeF TexturedText::pictureSize() const
{
    return QSizeF(m_width, Height) + 2 * TextMargin;
}

QImage TexturedText::paint() const
{
    const QRectF area({}, pictureSize());
    QImage picture((area.size() * TextSharpness).toSize(), QImage::Format_RGBA8888_Premultiplied);
    picture.fill(Qt::transparent);
    QPainter painter(&picture);
    painter.setRenderHint(QPainter::Antialiasing);
    painter.scale(TextSharpness, TextSharpness);

    const QFont font = tableFont();
    QPainterPath letters;
    const QFontMetricsF metrics(font);
    // Starts half the advance left of the middle, with the baseline half a capital below it. The
    // advance is measured again because m_width may have been widened for a plate.
    letters.addText(area.center() + QPointF(-metrics.horizontalAdvance(m_text), metrics.capHeight()) / 2,
                    font, m_text);
    if (m_ground == Ground::Plate) {
        painter.setPen(QPen(QColor(170, 170, 170), 3));
        painter.setBrush(QColor(14, 14, 14, 240));
        painter.drawRoundedRect(area.adjusted(2.5, 2.5, -2.5, -2.5), 24, 24);
        // Blue and red are too dark for it.
        if (qGray(tint) < 110)
            painter.strokePath(letters, QPen(Qt::white, 7, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    } else
        painter.strokePath(letters, QPen(QColor(16, 16, 16), 11, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
    painter.fillPath(letters, m_ground == Ground::Plate ? QColor(QRgb(tint)) : QColor(Qt::white));
    painter.end();
    return picture;
}

Sprite TexturedText::sprite(const Point3D& centre, const Point3D& right, const Point3D& up) const
{
    if (m_picture.isNull()) m_picture = paint();
    const QSizeF half = pictureSize() / 2;
    // The sprite takes half extents, so a vector right of length 1 draws one unit of text as one
    // unit of the table.
    return {.picture = m_picture,
            .centre = centre,
            .right = right * half.width(),
            .up = up * half.height(),
            .ink = {.color = m_ground == Ground::Plate ? 0xFFFFFF : tint & 0xFFFFFF,
                    .opacity = alpha,
                    .onTop = true}};
}

}
