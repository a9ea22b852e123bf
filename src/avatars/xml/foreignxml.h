#pragma once

#include <QDomDocument>
#include <QList>

#include <optional>

/// XML that another player may have written.
namespace mj::ForeignXml {

/// None for what is malformed, has a DTD, or is larger, deeper or fuller than any avatar. An empty text is a
/// document without a root.
std::optional<QDomDocument> parse(const QByteArray& text);

/// The child elements of a name, or all of them.
QList<QDomElement> children(const QDomElement& parent, const QString& name = {});

}
