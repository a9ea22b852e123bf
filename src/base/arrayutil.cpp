/*
 * Searches variant lists for a value or for a record with a given field, comparing by sameId, and
 * packs a list of numbers into bytes.
 */
#include "base/arrayutil.h"

#include "base/mathutil.h"

#include <algorithm>

namespace mj {

bool ArrayUtil::hasObject(const QVariantList& list, const QString& field, const QVariant& value)
{
    // A record without the field isn't skipped: its invalid QVariant is compared as well, unlike
    // in getIndex.
    return std::any_of(list.begin(), list.end(),
                       [&](const QVariant& element) { return sameId(element.toMap().value(field), value); });
}

bool ArrayUtil::contain(const QVariantList& list, const QVariant& value)
{
    return std::any_of(list.begin(), list.end(),
                       [&](const QVariant& element) { return sameId(element, value); });
}

QByteArray ArrayUtil::convertToByteArray(const QVariantList& list)
{
    QByteArray bytes;
    bytes.reserve(list.size());
    // The cast to char drops the higher bits, so 300 becomes 44.
    for (const QVariant& element : list)
        bytes.append(char(toInt(element.toDouble())));
    return bytes;
}

int ArrayUtil::getIndex(const QVariantList& list, const QString& field, const QVariant& value)
{
    for (int i = 0; i < list.size(); ++i) {
        const QVariantMap record = list[i].toMap();
        if (record.contains(field) && sameId(record[field], value)) return i;
    }
    return -1;
}

}
