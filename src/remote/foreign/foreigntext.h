#pragma once

#include <QString>

#include <algorithm>

namespace mj {

/// Of a text in a record: nobody writes more, and a megabyte takes seconds to lay out.
inline constexpr qsizetype MostCharacters = 10000;
/// On one letter: no language stacks more, and a pile of them runs over the lines above and below.
inline constexpr int MostAccents = 4;

/// A sign stands where nothing is to be seen: a row needs a name.
inline QString visible(const QString& text)
{
    const auto isBlank = [](QChar c) {
        return c.isSpace() || c.isMark() || c.category() == QChar::Other_Format ||
               c.category() == QChar::Other_Control ||
               QStringView(u"\u115f\u1160\u2800\u3164\uffa0").contains(c);
    };
    return std::ranges::all_of(text, isBlank) ? QString("?") : text;
}

/// A text as it comes in. Names and words of others lose the marks that turn the direction of writing: one of
/// them also turns what we write around it. Letters know their direction without them. Nor do they keep signs
/// for private use: those are our icons, which only we may set.
inline QString foreignText(QByteArrayView utf8)
{
    QString text = QString::fromUtf8(utf8);
    // Nearly all are plain ASCII, which keeps its length.
    if (text.size() != utf8.size()) {
        int accents = 0;
        text.removeIf([&](QChar c) {
            if (c.category() == QChar::Other_PrivateUse) return true;
            // A sign that isn't seen begins no new letter.
            if (c.category() != QChar::Other_Format) accents = c.isMark() ? accents + 1 : 0;
            return accents > MostAccents ||
                   QStringView(u"\u061c\u200e\u200f\u202a\u202b\u202c\u202d\u202e\u2066\u2067\u2068\u2069")
                       .contains(c);
        });
        return visible(text);
    }
    return text;
}

/// Players choose their names and those of their tables, and a row has one line for them.
inline QString foreignName(QString name)
{
    for (const QChar end : QStringView(u"\n\r\u2028\u2029"))
        name.replace(end, u' ');
    return name.isEmpty() ? name : visible(name);
}

}
