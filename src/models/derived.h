#pragma once

#include "base/failure.h"
#include "models/model.h"

namespace mj {

/// A member that the constructor works out from the record; later changes of the record don't reach it.
#define DERIVES(Type, name, ...)                                                                             \
    Q_PROPERTY(Type name READ name CONSTANT)                                                                 \
private:                                                                                                     \
    Type m_##name{__VA_ARGS__};                                                                              \
                                                                                                             \
public:                                                                                                      \
    Type name() const                                                                                        \
    {                                                                                                        \
        return m_##name;                                                                                     \
    }

/// For models that mean nothing without their record.
template <class Dto>
std::shared_ptr<Dto> required(std::shared_ptr<Dto> dto)
{
    if (!dto) throw Failure(QString("No %1 to build a model over").arg(Dto::staticMetaObject.className()));
    return dto;
}

}
