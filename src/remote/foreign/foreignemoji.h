#pragma once

#include <QSet>
#include <QTextBoundaryFinder>

#include <algorithm>

namespace mj {

/// The emoji in the words of others. Qt keeps the picture of each one that it has drawn, and for each new one
/// it may copy all of them: a thousand at once take seconds and gigabytes.
class ForeignEmoji
{
public:
    /// Once others have written more different ones than an evening needs, a sign stands for each new one.
    QString bounded(const QString& text)
    {
        if (isPlain(text)) return text;
        QString result;
        QTextBoundaryFinder end(QTextBoundaryFinder::Grapheme, text);
        for (qsizetype start = 0; end.toNextBoundary() > 0; start = end.position()) {
            const QString emoji = text.sliced(start, end.position() - start);
            result += isPlain(emoji) || isKnown(emoji) ? emoji : QStringLiteral(u"□");
        }
        return result;
    }

private:
    /// Emoji lie from 1F000 to 1FFFF, which their first halves tell. Older ones are too few to count.
    static bool isPlain(const QString& text)
    {
        return std::ranges::none_of(text, [](QChar c) { return c >= QChar(0xd83c) && c <= QChar(0xd83f); });
    }
    bool isKnown(const QString& emoji)
    {
        if (m_known.contains(emoji)) return true;
        if (emoji.size() > m_room) return false;
        m_room -= emoji.size();
        m_known.insert(emoji);
        return true;
    }

    QSet<QString> m_known;
    /// For 200 simple ones. One emoji may join many pictures, so its length counts.
    qsizetype m_room = 400;
};

}
