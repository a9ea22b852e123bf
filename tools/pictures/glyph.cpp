/*
 * Paints a named SVG in one colour, centred in a box with its proportions kept; setGlyphFolder()
 * has to run first.
 */
#include "glyph.h"

#include <QFile>
#include <QSvgRenderer>

namespace mj {

static QString glyphFolder;

void setGlyphFolder(const QString& folder)
{
    glyphFolder = folder;
}

void paintGlyph(QPainter& painter, const QString& name, const QRectF& box, QColor colour)
{
    QFile file(glyphFolder + "/" + name + ".svg");
    if (!file.open(QIODevice::ReadOnly)) qFatal("no glyph %s", qPrintable(file.fileName()));
    // Only elements written as "path" and a space receive the colour.
    QSvgRenderer svg(file.readAll().replace("<path ", "<path fill=\"" + colour.name().toLatin1() + "\" "));
    QRectF target(QPointF(), svg.viewBoxF().size().scaled(box.size(), Qt::KeepAspectRatio));
    target.moveCenter(box.center());
    svg.render(&painter, target);
}

}
