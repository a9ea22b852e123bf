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
    if (const IconPtr icon = table.value(id)) return icon;
    const auto icon = std::make_shared<IconContainer>(id);
    table.insert(id, icon);
    getInstance().dispatch(EventExt(absent, id));
    return icon;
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
