/*
 * Wraps a UTF-16 literal as pointer and length and lends it out as a QString or a QStringView over
 * the same characters.
 */
#pragma once

#include <QHash>
#include <QString>

namespace mj {

/// A text constant that costs nothing at start-up and turns into a QString without copying.
class Name
{
public:
    // N counts the closing zero: u"abc" has N = 4 and size 3.
    template <size_t N>
    constexpr Name(const char16_t (&text)[N])
        : m_text(text)
        , m_size(N - 1)
    {
    }

    // The QString doesn't own the characters, so they must outlive it and its copies, as a literal
    // does.
    operator QString() const { return QString::fromRawData(reinterpret_cast<const QChar*>(m_text), m_size); }
    constexpr operator QStringView() const { return QStringView(m_text, m_size); }
    QString str() const { return *this; }

    friend bool operator==(Name a, Name b) { return QStringView(a) == QStringView(b); }
    friend bool operator==(Name a, const QString& b) { return QStringView(a) == QStringView(b); }
    friend QString operator+(Name a, QString b) { return a.str() + b; }
    friend QString operator+(QString a, Name b) { return a + b.str(); }

private:
    const char16_t* m_text;
    qsizetype m_size;
};

}
