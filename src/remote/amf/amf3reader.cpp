/*
 * Turns the bytes of an answer into QVariants by recursive descent: value() reads a marker and
 * passes on to the method for that kind, which calls value() again for what lies inside. Texts,
 * shared values and class descriptions each gather in a table, and later headers point into these
 * by position. So everything must be read once and in wire order, even what is then dropped, or
 * later references would hit the wrong entry. Memory is charged to the AmfInput along the way, and
 * bad input throws a Failure.
 */
#include "remote/amf/amf3reader.h"

#include "remote/amf/amf3.h"
#include "remote/foreign/foreigntext.h"

namespace mj {

using namespace amf3;

namespace {

/// About what the values take in memory.
constexpr qsizetype ValueWeight = 32, MemberWeight = 100;

}

QVariant Amf3Reader::value()
{
    const quint8 marker = m_input.byte();
    switch (marker) {
    case Undefined:
    case Null:
        return {};
    case False:
        return false;
    case True:
        return true;
    case Integer:
        return integer();
    case Real:
        return m_input.number<double>();
    case Text:
        return text();
    case XmlDocument:
    case Xml:
        // The header arrives with its low bit still set, so size >> 1 is the number of bytes. The
        // charge is twice that, as a QString holds two bytes for each character.
        return shared([this](quint32 size) {
            m_input.charge(2 * qsizetype(size >> 1));
            return QVariant(foreignText(m_input.take(size >> 1)));
        });
    case Date:
        // A date has no use for the rest of its header, but must go through shared() to take its
        // place among the references.
        return shared([this](quint32) { return wire::dateOf(m_input.number<double>()); });
    case Bytes:
        return shared([this](quint32 size) {
            m_input.charge(size >> 1);
            return QVariant(m_input.take(size >> 1).toByteArray());
        });
    case Array:
        return shared([this](quint32 header) { return array(header); });
    case Object:
        return shared([this](quint32 header) { return object(header); });
    case IntVector:
    case UIntVector:
    case RealVector:
    case ObjectVector:
        return shared([=, this](quint32 header) { return vector(header, marker); });
    case Dictionary:
        return shared([this](quint32 header) { return dictionary(header); });
    default:
        throw Failure("the answer holds an unknown kind of value");
    }
}

/// Up to four bytes, of which the last gives all its bits.
quint32 Amf3Reader::whole()
{
    // Seven bits come from each of the first three bytes while their high bit is set: 0x81 0x00
    // gives 1 << 7 | 0 = 128. A fourth byte adds eight, so no result exceeds 29 bits.
    quint32 value = 0;
    for (int i = 0; i < 3; ++i) {
        const quint8 byte = m_input.byte();
        value = value << 7 | (byte & 0x7f);
        if (!(byte & 0x80)) return value;
    }
    return value << 8 | m_input.byte();
}

int Amf3Reader::integer()
{
    // Moves bit 28, the sign, to the top of the int and back down, which spreads it: 0x1fffffff
    // becomes -8 and then -1.
    return int(whole() << 3) >> 3;
}

QString Amf3Reader::text()
{
    // A clear low bit means a reference: 6 is the text at index 3. A set one means that header >>
    // 1 bytes follow.
    const quint32 header = whole();
    if (!(header & 1)) {
        if (header >> 1 >= m_texts.size()) throw Failure("the answer refers to an unknown text");
        // It shares its memory, but whoever reads it does the work again.
        m_input.charge(2 * m_texts[header >> 1].size());
        return m_texts[header >> 1];
    }
    const QByteArrayView bytes = m_input.take(header >> 1);
    // An empty text takes no index; AmfWriter::text() leaves it out of its table too, and both
    // must agree.
    if (bytes.isEmpty()) return "";
    m_input.charge(2 * bytes.size());
    return m_texts.emplace_back(foreignText(bytes));
}

/// No list can have more items than there are bytes left.
qsizetype Amf3Reader::lengthOf(quint32 header, int itemSize) const
{
    // Called before anything is reserved for the items. Dividing what is left cannot overflow:
    // with 20 bytes left and items of 8, at most 2 pass.
    const qsizetype length = header >> 1;
    if (length > m_input.left() / itemSize) throw Failure("the answer ends too early");
    return length;
}

template <class Make>
QVariant Amf3Reader::shared(Make make)
{
    const quint32 header = whole();
    // A reference opens no level, as nothing nested is read for it; at() charges its weight.
    if (!(header & 1)) return m_references.at(header >> 1);
    const AmfInput::Level level(m_input);
    // The charge stands inside the callback because add() measures what is charged while it runs,
    // and that becomes the price of each later reference.
    return m_references.add([&] {
        m_input.charge(ValueWeight);
        return make(header);
    });
}

QVariant Amf3Reader::array(quint32 header)
{
    // The count is only of the unnamed items, which come after the named ones. Each takes at least
    // its marker, hence an item size of 1.
    const qsizetype length = lengthOf(header, 1);
    QVariantMap named;
    for (QString name = text(); !name.isEmpty(); name = text()) {
        m_input.charge(MemberWeight);
        named.insert(name, value());
    }
    m_input.charge(length * (named.isEmpty() ? ValueWeight : MemberWeight));
    // One named member turns the whole array into a map, with the unnamed items under their
    // positions: "a" and two items give the keys "0", "1" and "a".
    if (!named.isEmpty()) {
        m_input.charge(AmfInput::RecordWeight);
        for (qsizetype i = 0; i < length; ++i)
            named.insert(QString::number(i), value());
        return named;
    }
    QVariantList list;
    list.reserve(length);
    for (qsizetype i = 0; i < length; ++i)
        list.append(value());
    return list;
}

const Amf3Reader::Traits& Amf3Reader::traits(quint32 header)
{
    // Bit 0 was spent by shared(). Bit 1 tells a new description from a reference, bits 2 and 3
    // are the flags, and the rest counts the fixed members: 0x0b is a new, dynamic class with
    // none, 0x23 a plain one with two.
    if (!(header & 2)) {
        if (header >> 2 >= m_traits.size()) throw Failure("the answer refers to an unknown class");
        return m_traits[header >> 2];
    }
    Traits traits;
    traits.isExternalizable = header & 4;
    traits.isDynamic = header & 8;
    traits.className = text().toUtf8();
    traits.record = RecordRegistry::instance().find(traits.className);
    // AmfPacket::decode() hands these names on with the answer, and an AmfWriter given them writes
    // the class under the same name.
    if (traits.record) m_input.names[traits.record] = traits.className;
    const qsizetype count = header >> 4;
    if (count > m_input.left()) throw Failure("the answer ends too early");
    m_input.charge(count * MemberWeight);
    for (qsizetype i = 0; i < count; ++i) {
        traits.names.push_back(text());
        if (traits.record) traits.fields.push_back(traits.record->field(traits.names.back().toUtf8()));
    }
    // The deque matters: object() holds on to this reference while nested values add more classes,
    // which would move the elements of a vector.
    return m_traits.emplace_back(std::move(traits));
}

QVariant Amf3Reader::object(quint32 header)
{
    // Fixed members come first, without names and in the order of the description; a dynamic
    // object then adds pairs of name and value until an empty name.
    const Traits& traits = this->traits(header);
    if (traits.isExternalizable) return externalizable(traits);
    // An object without a type becomes a record too, wherever one is expected.
    m_input.charge(AmfInput::RecordWeight);
    if (traits.record) {
        const RecordPtr record = traits.record->create();
        wire::belongToTheUi(*record);
        for (const RecordField* known : traits.fields)
            field(*record, known);
        if (traits.isDynamic)
            for (QString name = text(); !name.isEmpty(); name = text())
                field(*record, traits.record->field(name.toUtf8()));
        return QVariant::fromValue(record);
    }
    QVariantMap members;
    for (const QString& name : traits.names) {
        m_input.charge(MemberWeight + 2 * name.size());
        members.insert(name, value());
    }
    if (traits.isDynamic)
        for (QString name = text(); !name.isEmpty(); name = text()) {
            m_input.charge(MemberWeight);
            members.insert(name, value());
        }
    return members;
}

/// The plain types go straight into their fields.
void Amf3Reader::field(Record& record, const RecordField* field)
{
    // A member that the record lacks is still read, to get past its bytes and to enter its texts
    // and objects in the tables.
    if (!field) {
        value();
        return;
    }
    // Only a look: when the marker does not suit the field, nothing has been taken and value()
    // below can read it from the start.
    const quint8 marker = m_input.peek();
    switch (field->type.type.id()) {
    case QMetaType::Int:
        if (marker == Integer) {
            m_input.byte();
            int number = integer();
            return field->put(record, &number);
        }
        break;
    case QMetaType::Bool:
        if (marker == False || marker == True) {
            // The marker is the value itself here; no more bytes follow.
            bool flag = m_input.byte() == True;
            return field->put(record, &flag);
        }
        break;
    case QMetaType::Double:
        if (marker == Real || marker == Integer) {
            m_input.byte();
            double number = marker == Real ? m_input.number<double>() : integer();
            return field->put(record, &number);
        }
        break;
    case QMetaType::QString:
        if (marker == Text) {
            m_input.byte();
            // The cut applies to this field alone. The table keeps the full text for later
            // references.
            QString characters = text().left(MostCharacters);
            // A State tells the table's as well. These two are shown nowhere, and go back as they came.
            const bool isHisOwn = field->name == "FirstName" || field->name == "LastName";
            if ((field->name.endsWith("Name") && !isHisOwn) || field->name == "State")
                characters = foreignName(characters);
            return field->put(record, &characters);
        }
        break;
    default:
        break;
    }
    field->write(record, value());
}

/// The collections of the usual gateways wrap one plain value; what others hold only they know.
QVariant Amf3Reader::externalizable(const Traits& traits)
{
    // Comparing the end lets a package name stand in front. An unknown form must throw, as nobody
    // could tell where its bytes end.
    for (const char* wrapper : {"ArrayCollection", "ArrayList", "ObjectProxy"})
        if (traits.className.endsWith(wrapper)) return value();
    throw Failure("the answer holds an object of an unknown form");
}

QVariant Amf3Reader::vector(quint32 header, unsigned char marker)
{
    // The least bytes an item can take: a marker for an object, 8 for a real, 4 for either whole
    // number.
    const qsizetype length = lengthOf(header, marker == ObjectVector ? 1 : marker == RealVector ? 8 : 4);
    m_input.byte(); // whether its length is fixed
    // The name of the item type is not needed, but it may claim an index among the texts.
    if (marker == ObjectVector) text();
    m_input.charge(length * ValueWeight);
    QVariantList list;
    list.reserve(length);
    for (qsizetype i = 0; i < length; ++i) {
        switch (marker) {
        case IntVector:
            list.append(m_input.number<qint32>());
            break;
        case UIntVector:
            list.append(wire::Convert<uint>::to(m_input.number<quint32>()));
            break;
        case RealVector:
            list.append(m_input.number<double>());
            break;
        default:
            list.append(value());
        }
    }
    return list;
}

QVariant Amf3Reader::dictionary(quint32 header)
{
    // Each entry takes at least two markers, one for its key and one for its value.
    const qsizetype length = lengthOf(header, 2);
    m_input.byte(); // whether its keys are held weakly
    m_input.charge(AmfInput::RecordWeight + length * MemberWeight);
    QVariantMap members;
    for (qsizetype i = 0; i < length; ++i) {
        // The key has a statement of its own because C++ does not fix the order in which arguments
        // are evaluated. Of keys with the same text, the last one wins.
        const QString key = wire::toText(value());
        members.insert(key, value());
    }
    return members;
}

}
