#pragma once

#include <QStringList>

/// The grammar of a game message's text: fields between "|", list items between "^", nothing escaped.
namespace mj::MessageText {

/// 0 for a text that is empty, absent or no number.
double real(const QString& text);
/// The same, cut toward zero.
int integer(const QString& text);

/// These three throw when the text is absent.
QStringList fields(const QString& text);
QStringList items(const QString& text);
/// An empty text lists no tile.
QList<int> tileIds(const QString& text);

}
