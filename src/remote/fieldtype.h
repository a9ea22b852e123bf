#pragma once

#include "remote/record.h"

namespace mj {

/// How a field's C++ type becomes a wire value and comes back. Wire values are QVariants: an invalid one for
/// null, bool, int, double, QString, QDateTime, QByteArray, QVariantList, QVariantMap for a record without a
/// type, and RecordPtr.
struct FieldType {
    QMetaType type;
    QVariant (*toWire)(const void* field);
    void (*fromWire)(const QVariant& wire, void* field);

    template <class T>
    static FieldType of();
};

namespace wire {

int toWhole(const QVariant& wire);
double toReal(const QVariant& wire);
bool toFlag(const QVariant& wire);
QString toText(const QVariant& wire);
/// Invalid for a time that no date can hold.
QVariant dateOf(double msSince1970);
/// Whether two wire values are the same, records compared field by field.
bool same(const QVariant& a, const QVariant& b);
/// Takes over the fields that the record has.
void fill(Record& record, const QVariantMap& fields);

template <class T>
struct Convert;

template <class T, T (*From)(const QVariant&)>
struct Plain {
    static QVariant to(const T& value) { return value; }
    static T from(const QVariant& wire) { return From(wire); }
};
template <>
struct Convert<int> : Plain<int, toWhole> {
};
template <>
struct Convert<double> : Plain<double, toReal> {
};
template <>
struct Convert<bool> : Plain<bool, toFlag> {
};
template <>
struct Convert<uint> {
    static QVariant to(uint value)
    {
        return value <= uint(INT_MAX) ? QVariant(int(value)) : QVariant(double(value));
    }
    static uint from(const QVariant& wire) { return uint(toWhole(wire)); }
};
template <>
struct Convert<QString> {
    static QVariant to(const QString& text) { return text.isNull() ? QVariant() : QVariant(text); }
    static QString from(const QVariant& wire) { return toText(wire); }
};
template <>
struct Convert<QByteArray> {
    static QVariant to(const QByteArray& bytes) { return bytes.isNull() ? QVariant() : QVariant(bytes); }
    static QByteArray from(const QVariant& wire) { return wire.toByteArray(); }
};
template <>
struct Convert<QDateTime> {
    static QVariant to(const QDateTime& date) { return date.isValid() ? QVariant(date) : QVariant(); }
    static QDateTime from(const QVariant& wire) { return wire.toDateTime(); }
};
template <>
struct Convert<QVariant> {
    static QVariant to(const QVariant& value) { return value; }
    static QVariant from(const QVariant& wire) { return wire; }
};
template <>
struct Convert<QVariantMap> {
    static QVariant to(const QVariantMap& map) { return map; }
    static QVariantMap from(const QVariant& wire) { return wire.toMap(); }
};
/// A record that came without a type, or with an unknown one, becomes what the field expects. One of another
/// class is left out, unless T has a standIn() for it.
template <class T>
struct Convert<std::shared_ptr<T>> {
    static QVariant to(const std::shared_ptr<T>& record)
    {
        return record ? QVariant::fromValue<RecordPtr>(record) : QVariant();
    }
    static std::shared_ptr<T> from(const QVariant& wire)
    {
        if (wire.metaType() == QMetaType::fromType<std::shared_ptr<T>>())
            return wire.value<std::shared_ptr<T>>();
        if constexpr (!std::is_same_v<T, Record>)
            if (wire.typeId() == QMetaType::QVariantMap) {
                auto record = std::make_shared<T>();
                fill(*record, wire.toMap());
                return record;
            }
        auto record = std::dynamic_pointer_cast<T>(wire.value<RecordPtr>());
        if constexpr (requires { T::standIn(wire); })
            if (!record && wire.isValid()) record = T::standIn(wire);
        return record;
    }
};
template <class T>
struct Convert<QList<T>> {
    static QVariant to(const QList<T>& list)
    {
        QVariantList out;
        out.reserve(list.size());
        for (const T& item : list)
            out.append(Convert<T>::to(item));
        return out;
    }
    static QList<T> from(const QVariant& wire)
    {
        QList<T> out;
        const QVariantList list = wire.toList();
        out.reserve(list.size());
        for (const QVariant& item : list)
            out.append(Convert<T>::from(item));
        return out;
    }
};
template <class T>
struct Convert<ListOf<T>> {
    static QVariant to(const ListOf<T>& list)
    {
        return list.isNull() ? QVariant() : Convert<QList<T>>::to(list);
    }
    static ListOf<T> from(const QVariant& wire)
    {
        return wire.metaType() == QMetaType::fromType<QVariantList>()
                   ? ListOf<T>(Convert<QList<T>>::from(wire))
                   : ListOf<T>();
    }
};

}

template <class T>
FieldType FieldType::of()
{
    return {
        QMetaType::fromType<T>(),
        [](const void* field) { return wire::Convert<T>::to(*static_cast<const T*>(field)); },
        [](const QVariant& wire, void* field) { *static_cast<T*>(field) = wire::Convert<T>::from(wire); }};
}

/// The record of class T in a value of the bus or of an answer; none when it holds something else.
template <class T>
std::shared_ptr<T> recordOf(const QVariant& value)
{
    return wire::Convert<std::shared_ptr<T>>::from(value);
}

/// The records of class T in an answer that is a list; null when it is none.
template <class T>
RecordList<T> recordsOf(const QVariant& value)
{
    if (value.metaType() == QMetaType::fromType<RecordList<T>>()) return value.value<RecordList<T>>();
    return wire::Convert<RecordList<T>>::from(value);
}

}
