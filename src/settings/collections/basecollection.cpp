/*
 * Keeps the items of a list and finds them by id. The lookups run through the virtual getIndex(),
 * so a class that overrides it also changes what item() and text() find.
 */
#include "settings/collections/basecollection.h"

#include "base/arrayutil.h"

namespace mj {

void BaseCollection::updateSource(const QVariantList& items)
{
    m_items = items;
    Q_EMIT itemsChanged();
}

int BaseCollection::getIndex(const QVariant& id) const
{
    return ArrayUtil::getIndex(m_items, "data", id);
}
QVariantMap BaseCollection::item(const QVariant& id) const
{
    // For an unknown id the index is -1, for which value() gives an invalid variant, and that
    // turns into an empty map.
    return m_items.value(getIndex(id)).toMap();
}

QString BaseCollection::text(const QVariant& id, const QString& field) const
{
    const QString text = item(id).value(field).toString();
    return text.isNull() ? "" : text;
}

}
