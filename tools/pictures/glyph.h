#pragma once

#include <QColor>
#include <QPainter>

namespace mj {

// Where the icon font's package keeps its single drawings; set once before any glyph is painted.
void setGlyphFolder(const QString& folder);

void paintGlyph(QPainter& painter, const QString& name, const QRectF& box, QColor colour);

}
