/*
 * Builds one table of the record classes and their fields from Qt's property data, and does all
 * that goes over a record field by field: filling, copying, comparing. The table is made on first
 * use and only read afterwards. Values pass through their wire form: a field's read() makes it,
 * write() turns it back into the field's type, and put() hands that to the property.
 */
#include "remote/recordregistry.h"

#include "base/failure.h"

#include <QCoreApplication>
#include <QMetaProperty>

#include <algorithm>

namespace mj {

namespace {

// From the back up to the first separator: "Any.Where.GameIndexDTO" gives its last 12 characters.
// A name without a separator comes back whole.
QByteArrayView lastSegment(QByteArrayView name)
{
    const auto isBreak = [](char c) { return c == '.' || c == '+' || c == ':' || c == '/'; };
    const auto end = std::find_if(name.rbegin(), name.rend(), isBreak);
    return name.last(end - name.rbegin());
}

}

QVariant RecordField::read(const Record& record) const
{
    const QVariant value = record.metaObject()->property(index).read(&record);
    // A QVariant field isn't wrapped in a second QVariant, so its value is the variant itself and
    // not what is inside.
    return type.toWire(type.type == QMetaType::fromType<QVariant>() ? static_cast<const void*>(&value)
                                                                    : value.constData());
}

void RecordField::write(Record& record, const QVariant& wire) const
{
    if (type.type == QMetaType::fromType<QVariant>()) {
        QVariant value = wire;
        return put(record, &value);
    }
    QVariant value(type.type);
    type.fromWire(wire, value.data());
    put(record, value.data());
}

// Calls the property's setter directly by Qt's metacall convention. Nothing converts or checks the
// type: a value of another type would be misread.
void RecordField::put(Record& record, void* value) const
{
    int status = -1, flags = 0;
    void* arguments[] = {value, nullptr, &status, &flags};
    QMetaObject::metacall(&record, QMetaObject::WriteProperty, index, arguments);
}

const RecordField* RecordClass::field(QByteArrayView name) const
{
    const auto found = std::find_if(fields.begin(), fields.end(),
                                    [&](const RecordField& field) { return field.name == name; });
    return found == fields.end() ? nullptr : &*found;
}

const RecordRegistry& RecordRegistry::instance()
{
    static const RecordRegistry registry;
    return registry;
}

RecordRegistry::RecordRegistry()
{
    addType<int>();
    addType<uint>();
    addType<double>();
    addType<bool>();
    addType<QString>();
    addType<QByteArray>();
    addType<QDateTime>();
    addType<QVariant>();
    addType<QVariantMap>();
    addType<QVariantList>();
    addType<ListOf<int>>();
    addType<ListOf<double>>();
    addType<ListOf<QString>>();
    addType<ListOf<QVariant>>();
    addType<RecordPtr>();
    addType<ListOf<RecordPtr>>();
    addRecords();

    // The types must be registered by now. The maps keep pointers into m_classes, so no class may
    // be removed or copied elsewhere later.
    for (RecordClass& record : m_classes) {
        // Starts behind the properties of Record itself, such as QObject's objectName, which don't
        // travel.
        for (int i = Record::staticMetaObject.propertyCount(); i < record.meta->propertyCount(); ++i) {
            const QMetaProperty property = record.meta->property(i);
            const auto type = m_types.constFind(property.metaType().id());
            if (type == m_types.constEnd())
                throw Failure(QString("%1.%2 has a type that is missing in the table of records")
                                  .arg(record.meta->className(), property.name()));
            record.fields.push_back({property.name(), i, *type});
        }
        m_byMeta.insert(record.meta, &record);
        m_byName.insert(lastSegment(record.wireName).toByteArray(), &record);
    }
}

const RecordClass* RecordRegistry::find(QByteArrayView wireType) const
{
    const QByteArrayView name = lastSegment(wireType);
    // The key borrows the caller's bytes, which is enough for a lookup but not for storing.
    return m_byName.value(QByteArray::fromRawData(name.data(), name.size()));
}

const RecordClass& RecordRegistry::of(const Record& record) const
{
    // Looks for the exact class: a subclass that isn't in the table isn't found by its base.
    if (const RecordClass* found = m_byMeta.value(record.metaObject())) return *found;
    throw Failure(QString("%1 is missing in the table of records").arg(record.metaObject()->className()));
}

void wire::belongToTheUi(Record& record)
{
    // Qt lets an object be moved only from the thread it lives in, so this belongs on the thread
    // that made the record.
    if (const auto* application = QCoreApplication::instance()) record.moveToThread(application->thread());
}

void wire::fill(Record& record, const QVariantMap& fields)
{
    belongToTheUi(record);
    // Goes by the class's fields, not the map's: a field that wasn't sent keeps its value, and
    // unknown names are ignored.
    for (const RecordField& field : RecordRegistry::instance().of(record).fields)
        if (const auto value = fields.constFind(QString::fromLatin1(field.name)); value != fields.constEnd())
            field.write(record, *value);
}

RecordPtr Record::copy() const
{
    const RecordClass& mine = RecordRegistry::instance().of(*this);
    RecordPtr copy = mine.create();
    for (const RecordField& field : mine.fields)
        field.write(*copy, field.read(*this));
    return copy;
}

bool Record::equal(const RecordPtr& a, const RecordPtr& b)
{
    if (a == b) return true;
    // Two nulls were equal above; a single null equals nothing.
    if (!a || !b || a->metaObject() != b->metaObject()) return false;
    const RecordClass& both = RecordRegistry::instance().of(*a);
    return std::all_of(both.fields.begin(), both.fields.end(),
                       [&](const RecordField& field) { return wire::same(field.read(*a), field.read(*b)); });
}

}
