/*
 * Turns the bytes of a properties file into a hash of texts: load reads the file as UTF-8, parse
 * splits it into lines, and unescaped resolves the backslashes in each value.
 */
#include "settings/texts/textbundle.h"

#include <QFile>

namespace mj {

// "\n" is a line break, "\u00a0" a character by its code, a backslash before anything else the thing itself.
static QString unescaped(QStringView value)
{
    QString text = value.toString();
    // The search resumes one past the last result, so a backslash produced from a doubled one does
    // not start another escape. A lone backslash at the end stays.
    for (qsizetype at = text.indexOf('\\'); at >= 0 && at + 1 < text.size();
         at = text.indexOf('\\', at + 1)) {
        if (text[at + 1] == 'n')
            text.replace(at, 2, '\n');
        else if (text[at + 1] == 'u' && at + 6 <= text.size())
            text.replace(at, 6, QChar(QStringView(text).mid(at + 2, 4).toUShort(nullptr, 16)));
        else
            text.remove(at, 1);
    }
    return text;
}

TextBundle TextBundle::parse(QStringView text)
{
    TextBundle bundle;
    bundle.m_texts.reserve(text.count('\n'));
    for (qsizetype start = 0; start < text.size();) {
        qsizetype end = text.indexOf('\n', start);
        if (end < 0) end = text.size();
        QStringView line = text.mid(start, end - start);
        start = end + 1;
        if (line.endsWith('\r')) line.chop(1);
        const qsizetype equals = line.indexOf('=');
        // Skips comments, lines without "=" and lines with an empty key. An empty line gives -1,
        // so front() is not reached for it.
        if (equals <= 0 || line.front() == '#') continue;
        // The first "=" splits the line; later ones belong to the value. A repeated key keeps its
        // last value.
        bundle.m_texts.insert(line.left(equals).toString(), unescaped(line.mid(equals + 1)));
    }
    return bundle;
}

QString TextBundle::keyOf(const QString& text, const QString& beginning) const
{
    // The hash has no fixed order, so among several matching keys the one returned can vary.
    for (const auto& [key, value] : m_texts.asKeyValueRange())
        if (value == text && key.startsWith(beginning)) return key;
    return {};
}

TextBundle TextBundle::load(const QString& path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? parse(QString::fromUtf8(file.readAll())) : TextBundle();
}

}
