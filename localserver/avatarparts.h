#pragma once

#include <QStringList>
#include <QVariantList>

/// The few parts of which residents have put their avatars together.
namespace mj::server::AvatarParts {

enum class Format { Present, OldSingle, OldMulti };

/// An avatar of all parts, in colours that the number picks.
QString description(Format format, int number);
/// A ZIP archive with the drawings of those ids that are known.
QByteArray archive(const QStringList& ids);
/// {Id, Group}: in which order the kinds of parts are drawn.
QVariantList elementTable();

}
