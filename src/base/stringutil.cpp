/*
 * Turns values into text and fills them into sentences. The three methods that fill placeholders
 * work on a copy and take each value through inserted(), which builds on text(). They differ in
 * how a mark finds its value: by number, by order or by name.
 */
#include "base/stringutil.h"

#include <QLocale>

#include <algorithm>
#include <cmath>

namespace mj {

QString StringUtil::text(const QVariant& value)
{
    if (!value.isValid() || (value.typeId() == QMetaType::QString && value.toString().isNull()))
        return "null";
    if (value.typeId() == QMetaType::Double || value.typeId() == QMetaType::Float) {
        const double number = value.toDouble();
        if (std::isnan(number)) return "NaN";
        if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
        // The way through qint64 gives plain digits: 3.0 becomes "3". Other numbers get the fewest
        // digits that read back as the same double.
        return std::trunc(number) == number && std::abs(number) < 1e15
                   ? QString::number(qint64(number))
                   : QString::number(number, 'g', QLocale::FloatingPointShortest);
    }
    return value.toString();
}

QString StringUtil::inserted(const QVariant& value)
{
    const QString text = StringUtil::text(value);
    const bool isFromRight = std::any_of(text.begin(), text.end(), [](QChar c) {
        return c.direction() == QChar::DirR || c.direction() == QChar::DirAL;
    });
    // A first-strong isolate and its end mark; one right-to-left character anywhere in the text is
    // enough to call for them.
    return isFromRight ? u'\u2068' + text + u'\u2069' : text;
}

QString StringUtil::insertAt(const QString& text, const QString& insert, int index)
{
    // QString::insert() would pad with spaces beyond the end; clamped, index 9 in "abc" becomes 3.
    return QString(text).insert(std::clamp<qsizetype>(index, 0, text.size()), insert);
}

QString StringUtil::replace(const QString& text, const QVariantList& arguments)
{
    if (text.isEmpty()) return {};
    QString result = text;
    for (qsizetype i = 0; i < arguments.size(); ++i) {
        const QString mark = "%%" + QString::number(i);
        // For "%%1" in "%%10 %%1" the hit at 0 is followed by a digit, so the search goes on from
        // 3 and settles on 5.
        qsizetype at = result.indexOf(mark);
        // "%%1" is also the head of "%%10".
        while (at >= 0 && at + mark.size() < result.size() && result[at + mark.size()].isDigit())
            at = result.indexOf(mark, at + mark.size());
        if (at >= 0) result.replace(at, mark.size(), inserted(arguments[i]));
    }
    return result;
}

QString StringUtil::insertArguments(const QString& text, const QVariantList& arguments)
{
    QString result = text;
    for (const QVariant& argument : arguments) {
        const qsizetype at = result.indexOf("%s%");
        // Arguments left over are dropped; marks left over stay in the text.
        if (at < 0) break;
        result.replace(at, 3, inserted(argument));
    }
    return result;
}

QString StringUtil::replace2(const QString& text, const QList<Pair>& pairs)
{
    if (text.isEmpty()) return {};
    QString result = text;
    for (const auto& [mark, value] : pairs) {
        // An empty mark would be found at 0 in every round.
        if (mark.isEmpty()) continue;
        const QString filled = inserted(value);
        // Each round searches from the start, so a value that contains its own mark would never
        // run out of hits; the limit ends that.
        for (int i = 0; i < 64; ++i) {
            const qsizetype at = result.indexOf(mark);
            if (at < 0) break;
            result.replace(at, mark.size(), filled);
        }
    }
    return result;
}

}
