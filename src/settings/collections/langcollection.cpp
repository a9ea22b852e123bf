#include "settings/collections/langcollection.h"

#include "settings/skinloader.h"

namespace mj {

QString LangCollection::flagOf(int language)
{
    using namespace Enum::Language;
    constexpr int German = 60;
    switch (language) {
    case ENGLISH:
        return "US";
    case CHINESE_TRAD:
    case CHINESE_SIMPLE:
        return "CN";
    case SPANISH:
        return "ES";
    case FRENCH:
        return "FR";
    case German:
        return "DE";
    case RUSSIAN:
        return "RU";
    case JAPANESE:
        return "JP";
    case ROMAN:
        return "RO";
    case KOREAN:
        return "KR";
    default:
        return {};
    }
}

QVariantMap LangCollection::makeItem(const QVariant& id) const
{
    return {{"data", id},
            {"code", Res::getValue(EnumLabels::LangCode.key(id.toString()))},
            {"label", Res::getValue(EnumLabels::Language.key(id.toString()))},
            {"icon", SkinLoader::getLangIconById(id.toInt())}};
}

}
