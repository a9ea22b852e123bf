#pragma once

#include <QPair>
#include <QString>
#include <QVariantList>

namespace mj {

/// Null and empty texts are different values here; QString compares them equal.
inline bool sameText(const QString& a, const QString& b)
{
    return a.isNull() == b.isNull() && a == b;
}

class StringUtil
{
public:
    StringUtil() = delete;

    /// The text form of any value: whole numbers without a fraction, an unset value as "null".
    static QString text(const QVariant& value);
    /// The same to stand in a sentence: a Hebrew or Arabic name doesn't turn the words around it.
    static QString inserted(const QVariant& value);
    /// An index outside the text puts the insert at its nearer end.
    static QString insertAt(const QString& text, const QString& insert, int index);
    /// Fills the first "%%0", "%%1" ... with the arguments of those places.
    static QString replace(const QString& text, const QVariantList& arguments);
    /// Fills "%s%" after "%s%" from left to right.
    static QString insertArguments(const QString& text, const QVariantList& arguments);

    using Pair = QPair<QString, QVariant>;
    /// Fills named placeholders such as "%%playerName%%", every occurrence, at most 64 for each pair.
    static QString replace2(const QString& text, const QList<Pair>& pairs);
};

}
