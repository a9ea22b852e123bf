#include "avatars/xml/foreignxml.h"

#include <QXmlStreamReader>

namespace mj::ForeignXml {

/// Five avatars of forty parts take a tenth of that.
constexpr qsizetype MostBytes = 256 << 10;
/// The document tree is walked by recursion.
constexpr int MostDepth = 24;

std::optional<QDomDocument> parse(const QByteArray& text)
{
    if (text.trimmed().isEmpty()) return QDomDocument();
    if (text.size() > MostBytes) return {};
    QXmlStreamReader reader(text);
    for (int depth = 0; !reader.atEnd();) {
        reader.readNext();
        depth += int(reader.isStartElement()) - int(reader.isEndElement());
        if (reader.isDTD() || depth > MostDepth) return {};
    }
    QDomDocument document;
    if (reader.hasError() || !document.setContent(text)) return {};
    return document;
}

QList<QDomElement> children(const QDomElement& parent, const QString& name)
{
    QList<QDomElement> found;
    for (QDomElement child = parent.firstChildElement(name); !child.isNull();
         child = child.nextSiblingElement(name))
        found << child;
    return found;
}

}
