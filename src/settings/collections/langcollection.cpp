/*
 * Makes the item of one language, whose id serves as text for the label keys and as a number for
 * the flag.
 */
#include "settings/collections/langcollection.h"

#include "settings/pictures/skinloader.h"

namespace mj {

QVariantMap LangCollection::makeItem(const QVariant& id) const
{
    return {{"data", id},
            {"code", Res::getValue(EnumLabels::LangCode.key(id.toString()))},
            {"label", Res::getValue(EnumLabels::Language.key(id.toString()))},
            {"icon", SkinLoader::getLangIconById(id.toInt())}};
}

}
