#pragma once

#include <QString>

#include <algorithm>
#include <string>

namespace mj {

/// Of a text in a record: nobody writes more, and a megabyte takes seconds to lay out.
inline constexpr qsizetype MostCharacters = 10000;
/// On one letter, as in Burmese: no language stacks more, and a pile runs over the lines above and below.
inline constexpr int MostAccents = 5;

/// A sign stands where nothing is to be seen: a row needs a name.
inline QString visible(const QString& text)
{
    constexpr std::u32string_view Blanks = U"\u115f\u1160\u2065\u2800\u3164\uffa0\U0001d159";
    const auto isBlank = [=](char32_t c) {
        return QChar::isSpace(c) || QChar::isMark(c) || QChar::category(c) == QChar::Other_Format ||
               QChar::category(c) == QChar::Other_Control || Blanks.find(c) != Blanks.npos;
    };
    return std::ranges::all_of(text.toStdU32String(), isBlank) ? QString("?") : text;
}

/// A text as it comes in. Names and words of others lose the marks that turn the direction of writing: one of
/// them also turns what we write around it. Letters know their direction without them. Nor do they keep signs
/// for private use: those are our icons, which only we may set.
inline QString foreignText(QByteArrayView utf8)
{
    const QString text = QString::fromUtf8(utf8);
    // Nearly all are plain ASCII, which keeps its length.
    if (text.size() == utf8.size()) return text;
    constexpr std::u32string_view Turning =
        U"\u061c\u200e\u200f\u202a\u202b\u202c\u202d\u202e\u2066\u2067\u2068\u2069";
    // Half of a pair says nothing about its sign.
    std::u32string signs = text.toStdU32String();
    int accents = 0;
    std::erase_if(signs, [&](char32_t c) {
        if (QChar::category(c) == QChar::Other_PrivateUse) return true;
        // A sign that isn't seen begins no new letter.
        if (QChar::category(c) != QChar::Other_Format) accents = QChar::isMark(c) ? accents + 1 : 0;
        return accents > MostAccents || Turning.find(c) != Turning.npos;
    });
    return visible(QString::fromStdU32String(signs));
}

/// Players choose their names and those of their tables, and a row has one line for them.
inline QString foreignName(QString name)
{
    for (const QChar end : QStringView(u"\n\r\u2028\u2029"))
        name.replace(end, u' ');
    return name.isEmpty() ? name : visible(name);
}

}
