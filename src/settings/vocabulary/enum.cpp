/*
 * Translates between language ids and locale codes by walking one small table in either direction.
 */
#include "settings/vocabulary/enum.h"

namespace mj::Enum {

namespace {

// Both lookups read these rows, so a new locale needs a row here to be found either way.
constexpr std::pair<int, Name> locales[] = {
    {Locale2Id::en_US, LangCode::Code10}, {Locale2Id::zh_TW, LangCode::Code20},
    {Locale2Id::zh_CN, LangCode::Code30}, {Locale2Id::es_ES, LangCode::Code40},
    {Locale2Id::fr_FR, LangCode::Code50}, {Locale2Id::ru_RU, LangCode::Code70},
    {Locale2Id::ja_JP, LangCode::Code80},
};

}

QString LangCode::ofLanguage(int languageId)
{
    for (const auto& [id, code] : locales)
        if (id == languageId) return code;
    return {};
}

int Locale2Id::ofLocale(const QString& locale)
{
    for (const auto& [id, code] : locales)
        if (code == locale) return id;
    return 0;
}

}
