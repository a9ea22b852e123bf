/*
 * Serves localized texts from one shared object that holds the current language's bundle, the
 * English bundle and the current formats. Most lookups end in getString, which tries the current
 * language, then English, then UNDEF, and fills marks; getAsset and getFormat read one bundle
 * without that fallback. A language change swaps the bundles first and dispatches its events
 * afterwards, so a listener that reads texts in its handler gets the new language.
 */
#include "settings/texts/res.h"

#include "base/log.h"
#include "settings/device/platform.h"
#include "settings/vocabulary/events.h"
#include "settings/vocabulary/gametypes.h"

namespace mj {

static constexpr Name Category{u"Resources"};

Res& Res::getInstance()
{
    static Res instance;
    return instance;
}

QString Res::getString(const QString& key, const QVariantList& arguments)
{
    const Res& resources = getInstance();
    QString text = resources.m_texts.value(key);
    // An entry that exists but is empty counts as missing here, so a blank translation shows the
    // English text.
    if (text.isEmpty()) text = resources.m_english.value(key);
    if (text.isEmpty()) return UNDEF;
    for (int i = 0; i < arguments.size(); ++i) {
        // The mark for i = 0 is "{0}". An argument whose mark the text lacks is passed over.
        const QString mark = '{' + QString::number(i) + '}';
        if (const qsizetype at = text.indexOf(mark); at >= 0)
            text.replace(at, mark.size(), StringUtil::inserted(arguments[i]));
    }
    return text;
}

QString Res::getStringP(const QString& key, const QList<StringUtil::Pair>& pairs)
{
    QString text = getString(key);
    // indexOf finds an empty mark at position 0, which would put the value in front of the text;
    // -1 skips such a pair.
    for (const auto& [mark, value] : pairs)
        if (const qsizetype at = mark.isEmpty() ? -1 : text.indexOf(mark); at >= 0)
            text.replace(at, mark.size(), StringUtil::inserted(value));
    return text;
}

QString Res::getValue(const QString& key)
{
    const QString text = getString(key);
    const QLatin1String typeNames("Enum.GameTypes.");
    // For "Enum.GameTypes.30" the tail "30" becomes the number 30, which decides the variant.
    // Other keys count as American when they contain the combinations mark.
    const bool american = key.startsWith(typeNames)
                              ? GameTypeInfo::of(key.mid(typeNames.size()).toInt()).isAmerican()
                              : key.contains(QLatin1String("Game.Combinations.r30_id"));
    // An unset version is an empty text here, not the word "null".
    return american ? StringUtil::replace2(text, {{"%%NMJLCardVersion%%", "" + NMJLCardVersion}}) : text;
}

QString Res::labelled(const QString& label, const QString& value)
{
    return getStringP("UI.Basic.Labelled", {{"%%label%%", label}, {"%%value%%", value}}).trimmed();
}

QString Res::translated(const QString& english, const QString& beginning)
{
    // Goes backwards from the English text to its key, then forwards from the key to the current
    // language. While no English bundle is loaded nothing matches, and the text comes back as it
    // was given.
    const QString key = getInstance().m_english.keyOf(english, beginning);
    return key.isNull() ? english : getValue(key);
}

QString Res::getFormat(const QString& key)
{
    return getInstance().m_formats.value(key);
}

QString Res::getAsset(const QString& key)
{
    return getInstance().m_texts.value(key);
}

QString Res::locale()
{
    return getInstance().m_locale;
}

void Res::setLoadedLang(const QString& locale)
{
    // For "en_US" and BUNDLE_NAME the path ends in "/texts/en_US/Resources.properties".
    const auto packaged = [&](const QString& bundle) {
        return TextBundle::load(Platform::instance().dataDir() + "/texts/" + locale + '/' + bundle +
                                ".properties");
    };
    m_locale = locale;
    // Texts added by addModule take precedence over the packaged file. The formats below come from
    // the package in either case.
    m_texts = m_modules.contains(locale) ? m_modules.value(locale) : packaged(BUNDLE_NAME);
    if (locale == QLatin1String("en_US")) m_english = m_texts;
    m_formats = packaged(FORMAT_BUNDLE_NAME);
    dispatch(Event(ResourcesEvent::EVENT_LANG_CHANGED_SUCCESS));
    Log::debug(Category, "onResourceLoadedCompleteHandler(): >>> Resources loaded: " + getString("Version"));
    if (m_texts.isEmpty())
        Log::error(Category,
                   "onResourceLoadedCompleteHandler(): Resource was loaded, but there are no needed bundle");
    dispatch(Event(ResourcesEvent::LOAD_SUCCESS));
}

void Res::loadResource(const QString& locale, const QString& path)
{
    dispatch(EventExt(ResourcesEvent::LOADING, locale));
    // Parsed before anything is replaced, so a failed load leaves the current language as it was.
    // A file without a single usable line fails too.
    const TextBundle texts = TextBundle::load(path);
    if (texts.isEmpty()) {
        dispatch(Event(ResourcesEvent::LOAD_FAILED));
        return;
    }
    // With `update` true, a locale that is already current would be loaded here and again by the
    // next call.
    addModule(locale, texts, false);
    setLoadedLang(locale);
}

void Res::addModule(const QString& locale, const TextBundle& texts, bool update)
{
    m_modules.insert(locale, texts);
    if (update && locale == m_locale) setLoadedLang(locale);
}

}
