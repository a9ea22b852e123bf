/*
 * Builds the crown choices from a fixed table that sets their order, from copper up, and pairs
 * each id with the name of its picture. A new crown appears only once it has a row there.
 */
#include "settings/collections/crowncollection.h"

#include "settings/pictures/skinloader.h"

namespace mj {

QVariantList CrownCollection::generateSource() const
{
    static constexpr std::pair<int, Name> crowns[] = {{Enum::Crown::COPPER, u"CrownCopper"},
                                                      {Enum::Crown::BRONZE, u"CrownBronze"},
                                                      {Enum::Crown::SILVER, u"CrownSilver"},
                                                      {Enum::Crown::GOLD, u"CrownGold"},
                                                      {Enum::Crown::DIAMAND, u"CrownDiamand"}};
    QVariantList items;
    // The id is stored as text. A lookup by number, as through getIcon(), still finds it, since
    // ids compare by value.
    for (const auto& [id, icon] : crowns)
        items << QVariantMap{{"data", QString::number(id)},
                             {"label", Res::getValue(EnumLabels::Crown.key(id))},
                             {"icon", SkinLoader::getSkinItem(icon)}};
    return items;
}

}
