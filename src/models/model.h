#pragma once

#include "remote/record.h"

#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// What the client knows about one thing: a wire record with its derived rules. The record may be missing.
///
///     class GuildModel : public Model<GuildDTO>
///     {
///         Q_OBJECT
///         READS(int, id, Id, -1)
///         EDITS(QString, name, setName, Name)
///         HOLDS(bool, isOpen, setIsOpen, true)
///     public:
///         using Model::Model;
///     };
template <class Dto>
class Model : public Observable
{
public:
    explicit Model(std::shared_ptr<Dto> dto = nullptr)
        : m_dto(std::move(dto))
    {
    }
    const std::shared_ptr<Dto>& dto() const { return m_dto; }

protected:
    const std::shared_ptr<Dto> m_dto;
};

template <class T>
using ModelList = ListOf<std::shared_ptr<T>>;

/// A model for each record, in their order; null for a list that is missing.
template <class T, class Dto>
ModelList<T> modelsOf(const RecordList<Dto>& records)
{
    if (records.isNull()) return {};
    ModelList<T> models = ModelList<T>::empty();
    models.reserve(records.size());
    for (const auto& record : records)
        models.append(std::make_shared<T>(record));
    return models;
}

/// A member that reads a field of the record; what follows the field is its value without a record.
#define READS(Type, name, Field, ...)                                                                        \
    Q_PROPERTY(Type name READ name NOTIFY changed)                                                           \
public:                                                                                                      \
    Type name() const                                                                                        \
    {                                                                                                        \
        return m_dto ? Type(m_dto->Field) : Type{__VA_ARGS__};                                               \
    }

/// Like READS, and writes too. Without a record a write is ignored.
#define EDITS(Type, name, setName, Field, ...)                                                               \
    Q_PROPERTY(Type name READ name WRITE setName NOTIFY changed)                                             \
public:                                                                                                      \
    Type name() const                                                                                        \
    {                                                                                                        \
        return m_dto ? Type(m_dto->Field) : Type{__VA_ARGS__};                                               \
    }                                                                                                        \
    void setName(const Type& value)                                                                          \
    {                                                                                                        \
        const Type before = name();                                                                          \
        if (!m_dto || same(before, value)) return;                                                           \
        m_dto->set(m_dto->Field, value, #Field);                                                             \
        tell(#name, QVariant::fromValue(before), QVariant::fromValue(value));                                \
    }

/// A member that the model itself holds.
#define HOLDS(Type, name, setName, ...)                                                                      \
    Q_PROPERTY(Type name READ name WRITE setName NOTIFY changed)                                             \
private:                                                                                                     \
    Type m_##name{__VA_ARGS__};                                                                              \
                                                                                                             \
public:                                                                                                      \
    Type name() const                                                                                        \
    {                                                                                                        \
        return m_##name;                                                                                     \
    }                                                                                                        \
    void setName(const Type& value)                                                                          \
    {                                                                                                        \
        set(m_##name, value, #name);                                                                         \
    }

/// A field of a value object that screens read too (Q_GADGET).
#define VALUE(Type, name, ...)                                                                               \
    Q_PROPERTY(Type name MEMBER name)                                                                        \
public:                                                                                                      \
    Type name{__VA_ARGS__};

}
