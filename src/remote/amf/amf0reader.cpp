/*
 * Turns AMF0 bytes into QVariants by recursive descent: value() reads a marker and then what
 * belongs to it, and members() and lists call it again for their contents. All reading moves the
 * one shared input forward, so a value must be consumed to its last byte or the following ones are
 * misread. Objects and lists are entered in m_references, where later markers find them by number.
 * A switch to AMF3 is passed on to its own reader.
 */
#include "remote/amf/amf0reader.h"

#include "remote/amf/amf0.h"
#include "remote/foreign/foreigntext.h"

#include <cmath>

namespace mj {

QVariant Amf0Reader::value()
{
    const AmfInput::Level level(m_input);
    m_input.charge(100);
    switch (m_input.byte()) {
    case amf0::Number:
        return m_input.number<double>();
    case amf0::Boolean:
        return m_input.byte() != 0;
    case amf0::Text:
        return text(m_input);
    case amf0::LongText:
    case amf0::Xml:
        // Long texts and XML carry a length of 32 bits, ordinary ones of 16.
        return text(m_input, m_input.number<quint32>());
    case amf0::Null:
    case amf0::Undefined:
    case amf0::Unsupported:
        return {};
    case amf0::Date: {
        const double ms = m_input.number<double>();
        m_input.number<quint16>(); // a time zone that nobody fills
        return wire::dateOf(ms);
    }
    case amf0::Reference:
        // The number counts objects and lists in the order they were met, so all of them have to
        // go through add().
        return m_references.at(m_input.number<quint16>());
    case amf0::Object:
        return m_references.add([this] { return members({}); });
    case amf0::TypedObject:
        return m_references.add([this] { return members(text(m_input)); });
    case amf0::NamedArray:
        m_input.number<quint32>(); // its length, but its end is marked too
        return m_references.add([this] { return members({}); });
    case amf0::List:
        return m_references.add([this] {
            QVariantList list;
            for (quint32 count = m_input.number<quint32>(); count > 0; --count)
                list.append(value());
            return QVariant(list);
        });
    case amf0::Amf3:
        return m_amf3.value();
    default:
        throw Failure("the answer holds an unknown kind of value");
    }
}

QString Amf0Reader::text(AmfInput& input, qsizetype size)
{
    const QByteArrayView bytes = input.take(size);
    // A QString takes two bytes per character, so ten bytes of plain text are charged as 20.
    input.charge(2 * size);
    return foreignText(bytes);
}

QVariant Amf0Reader::members(const QString& className)
{
    m_input.charge(AmfInput::RecordWeight);
    QVariantMap members;
    // An empty name alone does not end the object; the end marker must follow it. An empty name
    // before any other marker is an ordinary member.
    for (QString name = text(m_input); !name.isEmpty() || m_input.peek() != amf0::ObjectEnd;
         name = text(m_input))
        members.insert(name, value());
    // Takes the end marker, which the loop has only peeked at.
    m_input.byte();
    const RecordClass* known = RecordRegistry::instance().find(className.toUtf8());
    // A class that is not registered, or no class name, leaves a plain map; a known one becomes a
    // filled record.
    if (!known) return members;
    m_input.names[known] = className.toUtf8();
    const RecordPtr record = known->create();
    wire::fill(*record, members);
    return QVariant::fromValue(record);
}

}
