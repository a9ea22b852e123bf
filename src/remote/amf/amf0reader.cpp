#include "remote/amf/amf0reader.h"

#include "remote/amf/amf0.h"

#include <cmath>

namespace mj {

using namespace amf0;

QVariant Amf0Reader::value()
{
    const AmfInput::Level level(m_input);
    m_input.charge(100);
    switch (m_input.byte()) {
    case Number:
        return m_input.number<double>();
    case Boolean:
        return m_input.byte() != 0;
    case Text:
        return text(m_input);
    case LongText:
    case Xml:
        return QString::fromUtf8(m_input.take(m_input.number<quint32>()));
    case Null:
    case Undefined:
    case Unsupported:
        return {};
    case Date: {
        const double ms = m_input.number<double>();
        m_input.number<quint16>(); // a time zone that nobody fills
        return wire::dateOf(ms);
    }
    case Reference:
        return m_references.at(m_input.number<quint16>());
    case Object:
        return m_references.add([this] { return members({}); });
    case TypedObject:
        return m_references.add([this] { return members(text(m_input)); });
    case NamedArray:
        m_input.number<quint32>(); // its length, but its end is marked too
        return m_references.add([this] { return members({}); });
    case List:
        return m_references.add([this] {
            QVariantList list;
            for (quint32 count = m_input.number<quint32>(); count > 0; --count)
                list.append(value());
            return QVariant(list);
        });
    case Amf3:
        return m_amf3.value();
    default:
        throw Failure("the answer holds an unknown kind of value");
    }
}

QVariant Amf0Reader::members(const QString& className)
{
    QVariantMap members;
    for (QString name = text(m_input); !name.isEmpty() || m_input.peek() != ObjectEnd; name = text(m_input))
        members.insert(name, value());
    m_input.byte();
    const RecordClass* known = RecordRegistry::instance().find(className.toUtf8());
    if (!known) return members;
    m_input.charge(AmfInput::RecordWeight);
    const RecordPtr record = known->create();
    wire::fill(*record, members);
    return QVariant::fromValue(record);
}

}
