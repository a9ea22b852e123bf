/*
 * Looks up guild pictures in two tables by id, raising an event for each one that must be fetched.
 */
#include "controls/badges/iconmanager.h"

#include "settings/vocabulary/events.h"

namespace mj {

IconManager& IconManager::getInstance()
{
    static IconManager instance;
    return instance;
}

IconManager::IconPtr IconManager::get(Table& table, int id, const QString& absent)
{
    IconPtr icon = table.value(id);
    // An icon marked lost falls through with its mark cleared, so this request raises the event
    // again and the next one doesn't.
    if (icon && !std::exchange(icon->isLost, false)) return icon;
    if (!icon) icon = table[id] = std::make_shared<IconContainer>(id);
    getInstance().dispatch(EventExt(absent, id));
    return icon;
}

void IconManager::lose(const Table& table, int id)
{
    if (const IconPtr icon = table.value(id)) icon->isLost = true;
}

void IconManager::remove(Table& table, int id)
{
    if (const IconPtr icon = table.take(id)) icon->destroy();
}

void IconManager::clearAllData()
{
    for (const IconPtr& icon : std::exchange(s_icons, {}))
        icon->destroy();
}

}
