#pragma once

#include <QVariant>

namespace mj {

/// Ids compare by value across text and number: "10" and 10 are one id.
inline bool sameId(const QVariant& a, const QVariant& b)
{
    if (!a.isValid() || !b.isValid()) return a.isValid() == b.isValid();
    bool aIsNumber = false, bIsNumber = false;
    const double x = a.toDouble(&aIsNumber), y = b.toDouble(&bIsNumber);
    return aIsNumber && bIsNumber ? x == y : a == b;
}

}
