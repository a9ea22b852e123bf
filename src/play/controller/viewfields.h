#pragma once

#include "controls/frame/view.h"
#include "models/model.h"

/// Lets a view declare its fields with HOLDS. The class has a signal changed(), which every real change of
/// one of them emits.
#define VIEW_WITH_FIELDS                                                                                     \
protected:                                                                                                   \
    template <class T>                                                                                       \
    bool set(T& field, const std::type_identity_t<T>& value, const char* = nullptr)                          \
    {                                                                                                        \
        if (field == value) return false;                                                                    \
        field = value;                                                                                       \
        Q_EMIT changed();                                                                                    \
        return true;                                                                                         \
    }                                                                                                        \
                                                                                                             \
private:
