/*
 * Describes rule variants by id, with their short and full names and a tool tip, and offers
 * lookups that cope with an id outside the list.
 */
#include "settings/collections/gametypesbasiccollection.h"

#include "base/arrayutil.h"

namespace mj {

GameTypesBasicCollection::GameTypesBasicCollection(const QString& ids)
    : IdListCollection(ids)
{
    // Has to be called here: while the base class is being constructed, makeItem() would not yet
    // reach this class.
    refreshData();
}

QVariantMap GameTypesBasicCollection::makeItem(const QVariant& id) const
{
    return {{"data", id},
            {"label", Res::getValue(EnumLabels::GameTypeShort.key(id.toInt()))},
            {"name", Res::getValue(EnumLabels::GameTypes.key(id.toInt()))},
            {"toolTip", Res::getValue("Lobby.MainTabs.Games.GameTypeTips." + id.toString())}};
}

QString GameTypesBasicCollection::getName(const QVariant& id) const
{
    return hasGameType(id) ? text(id, "name") : "UNK";
}

QVariantList GameTypesBasicCollection::excludeGameTypes(const QVariantList& ids) const
{
    QVariantList rest;
    // Keeps the order of the list. Ids that it lacks have no effect, and no ids at all give back
    // the full list.
    for (const QVariant& item : items())
        if (!ArrayUtil::contain(ids, item.toMap().value("data"))) rest << item;
    return rest;
}

}
