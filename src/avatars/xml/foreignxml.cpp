#include "avatars/xml/foreignxml.h"

#include <QXmlStreamReader>

namespace mj::ForeignXml {

/// Five avatars of forty parts take a fifth of that.
constexpr qsizetype MostBytes = 128 << 10;
/// The document tree is walked by recursion.
constexpr int MostDepth = 24;
/// The parser compares each with all others of its element.
constexpr int MostAttributes = 64;

static bool isSlow(const QByteArray& text)
{
    int inElement = 0;
    return text.contains("<!DOCTYPE") || std::any_of(text.begin(), text.end(), [&](char c) {
               if (c == '<') inElement = 0;
               return !c || (c == '=' && ++inElement > MostAttributes);
           });
}

std::optional<QDomDocument> parse(const QByteArray& text)
{
    if (text.trimmed().isEmpty()) return QDomDocument();
    if (text.size() > MostBytes || isSlow(text)) return {};
    // As it was looked at above: in the encoding that it names it may say something else.
    const QString decoded = QString::fromUtf8(text);
    QXmlStreamReader reader(decoded);
    for (int depth = 0; !reader.atEnd();) {
        reader.readNext();
        depth += int(reader.isStartElement()) - int(reader.isEndElement());
        if (depth > MostDepth) return {};
    }
    QDomDocument document;
    if (reader.hasError() || !document.setContent(decoded)) return {};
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
