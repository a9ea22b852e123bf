/*
 * Writes QVariants in the form that Amf3Reader reads: value() puts down a marker and the content,
 * and calls itself for what is nested. Texts, records and classes are remembered with their index
 * and go out as references when they return. m_objects must also count the dates, bytes, lists and
 * maps, although these are never referred to, since the reader gives each a place; a missed count
 * would shift every later reference.
 */
#include "remote/amf/amfwriter.h"

#include "base/failure.h"
#include "remote/amf/amf3.h"

namespace mj {

using namespace amf3;

void AmfWriter::plainText(const QString& text)
{
    const QByteArray utf8 = text.toUtf8();
    number(quint16(utf8.size()));
    m_bytes.append(utf8);
}

void AmfWriter::whole(quint32 value)
{
    // In the long form the last byte carries eight bits, so the shifts are 22, 15 and 8 instead of
    // multiples of seven; byte() cuts off what is above. Shorter forms use seven bits each: 128
    // becomes 0x81 0x00.
    if (value >= 1 << 21) {
        byte(value >> 22 | 0x80);
        byte(value >> 15 | 0x80);
        byte(value >> 8 | 0x80);
        byte(value);
        return;
    }
    if (value >= 1 << 14) byte(value >> 14 | 0x80);
    if (value >= 1 << 7) byte(value >> 7 | 0x80);
    byte(value & 0x7f);
}

template <class Key>
bool AmfWriter::refer(QHash<Key, quint32>& known, const Key& key, quint32 index, int shift)
{
    if (const auto found = known.constFind(key); found != known.constEnd()) {
        // Texts and records need one clear bit below the index. A class needs the bits 01, an
        // object written out whose class is known: index 3 becomes 3 << 2 | 1 = 13.
        whole(*found << shift | (shift == 2 ? 1 : 0));
        return true;
    }
    known.insert(key, index);
    return false;
}

void AmfWriter::text(const QString& text)
{
    if (text.isEmpty()) return whole(1);
    // The index of a new text is the number of those before it.
    if (refer(m_texts, text, quint32(m_texts.size()), 1)) return;
    const QByteArray utf8 = text.toUtf8();
    whole(quint32(utf8.size()) << 1 | 1);
    m_bytes.append(utf8);
}

void AmfWriter::value(const QVariant& value)
{
    switch (value.typeId()) {
    case QMetaType::UnknownType:
    case QMetaType::Nullptr:
        return byte(Null);
    case QMetaType::Bool:
        return byte(value.toBool() ? True : False);
    case QMetaType::Int:
        if (const int number = value.toInt(); number >= MinInteger && number <= MaxInteger) {
            byte(Integer);
            // Keeps 29 bits of the two's complement: -1 goes out as 0x1fffffff. Numbers out of
            // range fall through and travel as reals.
            return whole(quint32(number) & 0x1fffffff);
        }
        [[fallthrough]];
    case QMetaType::Double:
        byte(Real);
        return number(value.toDouble());
    case QMetaType::QString:
        // A null text and an empty one stay distinct on the wire.
        if (value.toString().isNull()) return byte(Null);
        byte(Text);
        return text(value.toString());
    case QMetaType::QDateTime:
        byte(Date);
        ++m_objects;
        whole(1);
        return number(double(value.toDateTime().toMSecsSinceEpoch()));
    case QMetaType::QByteArray: {
        const QByteArray bytes = value.toByteArray();
        byte(Bytes);
        ++m_objects;
        whole(quint32(bytes.size()) << 1 | 1);
        m_bytes.append(bytes);
        return;
    }
    case QMetaType::QVariantList: {
        const QVariantList list = value.toList();
        byte(Array);
        ++m_objects;
        whole(quint32(list.size()) << 1 | 1);
        // Ends the named part of the array at once, as a list has none.
        text("");
        for (const QVariant& item : list)
            this->value(item);
        return;
    }
    case QMetaType::QVariantMap: {
        const QVariantMap map = value.toMap();
        byte(Object);
        ++m_objects;
        ++m_traits;
        whole(0x0b); // a class of its own: no name, no fixed members
        text("");
        for (auto member = map.begin(); member != map.end(); ++member) {
            if (member.key().isEmpty()) continue; // it would end the object
            text(member.key());
            this->value(*member);
        }
        return text("");
    }
    default:
        break;
    }
    const RecordPtr held = value.value<RecordPtr>();
    if (!held) throw Failure(QString("a %1 cannot travel").arg(value.typeName()));
    record(*held);
}

void AmfWriter::record(const Record& record)
{
    byte(Object);
    // Records are known by address, so equal ones are still written separately. Each is entered
    // before its fields, so one that holds itself ends in a reference.
    if (refer(m_records, &record, m_objects, 1)) return;
    ++m_objects;
    const RecordClass& mine = RecordRegistry::instance().of(record);
    if (!refer(m_classes, &mine, m_traits, 2)) {
        ++m_traits;
        // The low bits 11 mean that object and class are both written out, without dynamic
        // members: two fields give 0x23.
        whole(quint32(mine.fields.size()) << 4 | 3);
        text(QString::fromLatin1(m_names.value(&mine, mine.wireName)));
        for (const RecordField& field : mine.fields)
            text(QString::fromLatin1(field.name));
    }
    // The values carry no names, so they must keep the order in which the names went out.
    for (const RecordField& field : mine.fields)
        value(field.read(record));
}

}
