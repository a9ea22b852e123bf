#pragma once

#include <QStringList>

/// The grammar of a game message's text: fields between "|", list items between "^", nothing escaped.
namespace mj::MessageText {

/// 0 for a text that is empty, absent or no number.
double real(const QString& text);
/// The same, cut toward zero.
int integer(const QString& text);

/// These throw when the text is absent.
QStringList fields(const QString& text);
QStringList items(const QString& text);
/// An empty text lists no tile.
QList<int> tileIds(const QString& text);

struct Joined {
    int userId = 0;
    QString userName;
    /// One of Enum::GameUserStatusLabel.
    QString status;
};
/// What tells that somebody joins. The name is his own choice and may hold a "|", too.
Joined joined(const QString& text);

}
