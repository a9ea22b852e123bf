/*
 * Reads the tile names from one text of "kind:name" entries separated by "|" and finds a name by
 * its kind.
 */
#include "settings/collections/tilenamescollection.h"

#include "base/arrayutil.h"

namespace mj {

static constexpr int AnyFlower = 60;

QVariantList TileNamesCollection::generateSource() const
{
    QVariantList items;
    for (const QString& entry : Res::getValue(EnumLabels::tileNames).split('|'))
        items << QVariantMap{{"id", entry.section(':', 0, 0).toInt()}, {"name", entry.section(':', 1, 1)}};
    return items;
}

QString TileNamesCollection::getTileName(int kind, bool american) const
{
    // Kinds 61 to 79 are flowers. In an American game kind 65 is looked up as 60.
    const bool isFlower = kind > AnyFlower && kind < 80;
    const int at = ArrayUtil::getIndex(items(), "id", american && isFlower ? AnyFlower : kind);
    return at < 0 ? "" : items()[at].toMap().value("name").toString();
}

}
