/*
 * Reads named rectangles from XML and hands them out in pixels or as fractions of the picture. The
 * fractions divide by the size that the description speaks of, so they also fit a texture that was
 * scaled down.
 */
#include "table/tiles/textureatlas.h"

#include "base/failure.h"

#include <QXmlStreamReader>

namespace mj {

TextureAtlas::TextureAtlas(const QByteArray& description, const QImage& texture,
                           const QImage& normalMapTexture, QSize described)
    : texture(texture)
    , normalMapTexture(normalMapTexture)
    , m_size(described.isValid() ? described : texture.size())
{
    QXmlStreamReader xml(description);
    while (!xml.atEnd()) {
        if (xml.readNext() != QXmlStreamReader::StartElement || xml.name() != u"SubTexture") continue;
        const auto number = [&](const char* name) {
            // A missing attribute reads as 0.
            return xml.attributes().value(QLatin1String(name)).toDouble();
        };
        m_regions.insert(xml.attributes().value("name").toString(),
                         QRectF(number("x"), number("y"), number("width"), number("height")));
    }
    // An error in the XML also makes atEnd() true, so the loop just ends and the failure shows
    // only here.
    if (xml.hasError()) throw Failure("atlas description: " + xml.errorString());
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
    const double width = m_size.width();
    const double height = m_size.height();
    // In a described size of 2000 by 1000, the area 500, 250, 100, 50 becomes 0.25, 0.25, 0.05,
    // 0.05.
    return {area.x() / width, area.y() / height, area.width() / width, area.height() / height};
}

}
