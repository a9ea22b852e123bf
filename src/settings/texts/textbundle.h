#pragma once

#include <QHash>
#include <QString>

namespace mj {

/// Texts by key, as one file of lines "key=value" holds them.
class TextBundle
{
public:
    TextBundle() = default;
    static TextBundle parse(QStringView text);
    /// Empty when there is no such file.
    static TextBundle load(const QString& path);

    bool isEmpty() const { return m_texts.isEmpty(); }
    /// Null for a missing key.
    QString value(const QString& key) const { return m_texts.value(key); }
    /// A key with that beginning and that text, null for none.
    QString keyOf(const QString& text, const QString& beginning) const;

private:
    QHash<QString, QString> m_texts;
};

}
