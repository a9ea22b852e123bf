#pragma once

#include "base/eventdispatcher.h"
#include "base/name.h"
#include "base/stringutil.h"
#include "settings/texts/textbundle.h"

namespace mj {

namespace ResourcesEvent {
inline constexpr Name EVENT_LANG_CHANGED_SUCCESS{u"EVENT_LANG_CHANGED_SUCCESS"};
inline constexpr Name EVENT_LANG_CHANGED_FAILED{u"EVENT_LANG_CHANGED_FAILED"};
inline constexpr Name LOADING{u"Resources.Loading"};
inline constexpr Name LOAD_FAILED{u"Resources.LoadFailed"};
inline constexpr Name LOAD_SUCCESS{u"Resources.LoadSuccess"};
}

/// A label without line breaks draws the first of the two for which it is wide enough.
inline QString longestThatFits(const QString& full, const QString& brief)
{
    return full + QChar(0x9C) + brief;
}

/// The texts and formats of the current language; a text that it lacks is taken from the English ones.
class Res final : public EventDispatcher
{
public:
    /// What a text reads that no language has.
    static constexpr Name UNDEF{u"undef"};
    static constexpr Name BUNDLE_NAME{u"Resources"};
    static constexpr Name FORMAT_BUNDLE_NAME{u"Formatters"};

    static Res& getInstance();

    /// The version of the American card, inserted into the American texts.
    inline static QString NMJLCardVersion;

    /// The lookup that every screen uses. Placeholders stay in the text.
    static QString getValue(const QString& key);
    /// Fills the first "{0}", the first "{1}" ... with the arguments.
    static QString getString(const QString& key, const QVariantList& arguments = {});
    /// Replaces the first occurrence of each pair's mark.
    static QString getStringP(const QString& key, const QList<StringUtil::Pair>& pairs);
    /// "Players: Ann, Bob" as the current language writes it. Without a value the colon ends the text.
    static QString labelled(const QString& label, const QString& value);
    /// What the current language has for an English text that came from elsewhere, if that stands in the
    /// bundle under a key with this beginning; else the text as it came.
    static QString translated(const QString& english, const QString& beginning);
    /// A value of the format bundle, null when the language has none.
    static QString getFormat(const QString& key);
    /// The value as the current language has it, without the English fallback; null when it has none.
    static QString getAsset(const QString& key);
    /// The locale code of the current language, such as "en_US".
    static QString locale();

    /// Makes a locale the current language. English comes first: it is what the others fall back to.
    void setLoadedLang(const QString& locale);
    /// Takes a locale's texts from a file that did not come with the application, and makes it the current
    /// language. LOADING is followed by LOAD_SUCCESS or LOAD_FAILED.
    void loadResource(const QString& locale, const QString& path);
    /// From now on these are the locale's texts. With `update`, at once if it is the current language.
    void addModule(const QString& locale, const TextBundle& texts, bool update);

private:
    Res() = default;

    QString m_locale;
    TextBundle m_english;
    TextBundle m_texts;
    TextBundle m_formats;
    QHash<QString, TextBundle> m_modules;
};

}
