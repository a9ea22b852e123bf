/*
 * Reads a picture's size and an XML list of named rectangles, then answers lookups by name. Only
 * the size is asked of the picture; part() divides by it to turn pixels into fractions. Broken
 * input and unknown names are thrown as Failure.
 */
#include "table/core/textureatlas.h"

#include "base/failure.h"

#include <QImageReader>
#include <QXmlStreamReader>

namespace mj {

TextureAtlas::TextureAtlas(const QString& texture, const QByteArray& description)
    : m_texture(texture)
    , m_size(QImageReader(texture).size())
{
    if (m_size.isEmpty()) throw Failure("no picture: " + texture);
    QXmlStreamReader xml(description);
    while (!xml.atEnd()) {
        if (xml.readNext() != QXmlStreamReader::StartElement || xml.name() != u"SubTexture") continue;
        const auto number = [&](const char* name) {
            return xml.attributes().value(QLatin1String(name)).toDouble();
        };
        // A missing attribute counts as 0, and a repeated name keeps its last rectangle.
        m_regions.insert(xml.attributes().value("name").toString(),
                         QRectF(number("x"), number("y"), number("width"), number("height")));
    }
    // atEnd() also turns true on malformed XML, so only this check tells a broken description from
    // a complete one.
    if (xml.hasError()) throw Failure("atlas of " + texture + ": " + xml.errorString());
}

QRectF TextureAtlas::region(const QString& name) const
{
    const auto found = m_regions.constFind(name);
    if (found == m_regions.constEnd()) throw Failure("given region does not exist: " + name);
    return *found;
}

QRectF TextureAtlas::part(const QString& name) const
{
    const QRectF area = region(name);
    return {area.x() / m_size.width(), area.y() / m_size.height(), area.width() / m_size.width(),
            area.height() / m_size.height()};
}

}
