#pragma once

#include "remote/recordregistry.h"

#include <QtEndian>

namespace mj {

/// Writes values in AMF3, and the envelope around them.
class AmfWriter
{
public:
    explicit AmfWriter(WireNames names = {})
        : m_names(std::move(names))
    {
    }
    const QByteArray& bytes() const { return m_bytes; }

    void byte(quint8 value) { m_bytes.append(char(value)); }
    template <class T>
    void number(T value)
    {
        const T swapped = qToBigEndian(value);
        m_bytes.append(reinterpret_cast<const char*>(&swapped), sizeof(T));
    }
    /// A text of the envelope: its length, then its characters.
    void plainText(const QString& text);
    /// A wire value in AMF3. Texts, classes and records that came before are only referred to.
    void value(const QVariant& value);

private:
    void whole(quint32 value);
    void text(const QString& text);
    /// Writes a reference when the key is known; else remembers it.
    template <class Key>
    bool refer(QHash<Key, quint32>& known, const Key& key, quint32 index, int shift);
    void record(const Record& record);

    const WireNames m_names;
    QByteArray m_bytes;
    QHash<QString, quint32> m_texts;
    QHash<const Record*, quint32> m_records;
    QHash<const RecordClass*, quint32> m_classes;
    quint32 m_objects = 0;
    quint32 m_traits = 0;
};

}
