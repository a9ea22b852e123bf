#pragma once

#include "remote/fieldtype.h"

#include <QHash>

#include <deque>
#include <vector>

namespace mj {

/// One field of a record class.
struct RecordField {
    QByteArray name;
    int index;
    FieldType type;

    QVariant read(const Record& record) const;
    void write(Record& record, const QVariant& wire) const;
    /// Writes a value of exactly the field's type.
    void put(Record& record, void* value) const;
};

struct RecordClass {
    QByteArray wireName;
    const QMetaObject* meta;
    RecordPtr (*create)();
    std::vector<RecordField> fields;

    const RecordField* field(QByteArrayView name) const;
};

namespace wire {
/// Long answers are read beside the UI thread, and their records are used on it.
void belongToTheUi(Record& record);
}

/// The names under which a server knows the classes, where it has told others than ours.
using WireNames = QHash<const RecordClass*, QByteArray>;

/// Every record class that travels. The list stands in recordtable.cpp.
class RecordRegistry
{
public:
    static const RecordRegistry& instance();

    /// Only the last segment of a type name counts: "Any.Where.GameIndexDTO" is a GameIndexDTO. None if
    /// unknown.
    const RecordClass* find(QByteArrayView wireType) const;
    /// Throws when the class of the record is missing in the table.
    const RecordClass& of(const Record& record) const;

private:
    RecordRegistry();
    void addRecords();
    /// A record travels under its own class name unless another is given here.
    template <class T>
    void add(const char* wireName = nullptr)
    {
        const QByteArray own = QByteArray(T::staticMetaObject.className()).split(':').last();
        m_classes.push_back({wireName ? QByteArray(wireName) : own,
                             &T::staticMetaObject,
                             [] { return RecordPtr(std::make_shared<T>()); },
                             {}});
    }
    template <class T>
    void addType()
    {
        m_types.insert(QMetaType::fromType<T>().id(), FieldType::of<T>());
    }

    std::deque<RecordClass> m_classes;
    QHash<QByteArray, const RecordClass*> m_byName;
    QHash<const QMetaObject*, const RecordClass*> m_byMeta;
    QHash<int, FieldType> m_types;
};

}
