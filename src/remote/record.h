#pragma once

#include "base/observable.h"

#include <QDateTime>

#include <memory>

namespace mj {

class Record;
using RecordPtr = std::shared_ptr<Record>;

/// A list that may be absent: null and empty are different values on the wire.
template <class T>
class ListOf : public QList<T>
{
public:
    ListOf() = default;
    ListOf(std::nullptr_t) {}
    ListOf(std::initializer_list<T> items)
        : QList<T>(items)
        , m_null(false)
    {
    }
    ListOf(const QList<T>& items)
        : QList<T>(items)
        , m_null(false)
    {
    }

    bool isNull() const { return m_null && this->isEmpty(); }
    static ListOf empty() { return ListOf(QList<T>()); }
    friend bool operator==(const ListOf& a, const ListOf& b)
    {
        return a.isNull() == b.isNull() && static_cast<const QList<T>&>(a) == static_cast<const QList<T>&>(b);
    }
    friend bool operator!=(const ListOf& a, const ListOf& b) { return !(a == b); }

private:
    bool m_null = true;
};

template <class T>
using RecordList = ListOf<std::shared_ptr<T>>;

/// A wire record: what travels between server and client, declared once as fields:
///
///     class GameIndexDTO : public Record
///     {
///         Q_OBJECT
///         FIELD(int, RoomId)
///         FIELD(double, Rate, 1.5)
///         FIELD(std::shared_ptr<mj::OnlineGameDTO>, Settings)
///         FIELD(mj::RecordList<mj::GameUserInfoDTO>, GameUsers)
///     };
///
/// Fields have the wire's names and are read and written directly; set() and the properties also tell the
/// listeners. Codec, copying and comparing go over the same declaration.
class Record : public Observable
{
    Q_OBJECT
public:
    /// A new record of the same class with the same field values; records in fields are shared.
    RecordPtr copy() const;
    /// Whether both have the same class and equal fields, records in them compared likewise.
    static bool equal(const RecordPtr& a, const RecordPtr& b);
};

/// A field of a record with the value that it has when nothing was sent: none given means 0, false or null.
#define FIELD(Type, Name, ...)                                                                               \
    Q_PROPERTY(Type Name MEMBER Name WRITE write##Name NOTIFY changed)                                       \
public:                                                                                                      \
    void write##Name(const Type& now)                                                                        \
    {                                                                                                        \
        writeField(Name, now, #Name);                                                                        \
    }                                                                                                        \
    Type Name{__VA_ARGS__};

}
