#pragma once

#include "base/ids.h"

#include <QByteArray>
#include <QVariantList>

namespace mj {

/// Look-ups in lists of values and of records ({field: value}); values compare as ids do.
class ArrayUtil
{
public:
    ArrayUtil() = delete;

    static bool hasObject(const QVariantList& list, const QString& field, const QVariant& value);
    static bool contain(const QVariantList& list, const QVariant& value);
    static bool containInt(const QList<int>& list, int value) { return list.contains(value); }
    /// One byte for each element: its low 8 bits as a whole number.
    static QByteArray convertToByteArray(const QVariantList& list);
    /// Only elements that have the field count; -1 when there is none.
    static int getIndex(const QVariantList& list, const QString& field, const QVariant& value);
};

}
