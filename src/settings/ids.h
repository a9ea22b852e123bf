#pragma once

#include "base/stringutil.h"

#include <QVariant>

namespace mj
{

/// Ids come as numbers from the server and as texts from the configuration: "10" and 10 are one id.
inline bool sameId(const QVariant& a, const QVariant& b)
{
    const auto isText = [](const QVariant& id) { return id.typeId() == QMetaType::QString; };
    if (isText(a) && isText(b)) return sameText(a.toString(), b.toString());
    bool aIsNumber = false;
    bool bIsNumber = false;
    const bool equal = a.toDouble(&aIsNumber) == b.toDouble(&bIsNumber);
    if (aIsNumber && bIsNumber) return equal;
    return !a.isValid() && !b.isValid();
}

}
