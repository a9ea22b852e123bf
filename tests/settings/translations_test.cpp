/*
 * Compares each translated bundle with the English one, key by key. Both are read as written,
 * without Res, because its fallback to English would hide a gap. The comparison returns its
 * findings as a list of texts, so the first test can try it on small made-up bundles before the
 * second applies it to the packaged ones.
 */
#include "support/sourcepath.h"

#include <QFile>
#include <QMap>
#include <QRegularExpression>

#include <gtest/gtest.h>

using namespace mj;

namespace {

/// The lines of a bundle as they are written: a key that is there twice shows twice.
using WrittenTexts = QMultiMap<QString, QString>;

// A file that can't be opened gives no texts. For a translation every English key then counts as
// missing; for English the test itself stops.
WrittenTexts writtenTexts(const QString& locale, const QString& bundle)
{
    QFile file(sourcePath("assets/texts") + '/' + locale + '/' + bundle + ".properties");
    WrittenTexts texts;
    if (!file.open(QIODevice::ReadOnly)) return texts;
    for (const QString& line : QString::fromUtf8(file.readAll()).split('\n'))
        if (!line.startsWith('#') && line.contains('='))
            texts.insert(line.section('=', 0, 0), line.section('=', 1));
    return texts;
}

/// What the client fills in or interprets: placeholders, tags, and the numbers of the list of tile names.
QStringList marksOf(const QString& text)
{
    // The longer forms stand first, so %%name%% is taken whole and differs from %name%, and a
    // stray percent sign still counts. A number with a colon counts only at the start or after a
    // bar, as in 11:Bam|12:Dot.
    static const QRegularExpression mark(R"(%%\w+%%|%\w+%|%|\{\d+\}|<[^>]*>|(?:^|\|)\d+:)");
    QStringList marks;
    for (auto found = mark.globalMatch(text); found.hasNext();)
        marks << found.next().captured();
    // Sorted because a translation may put its marks in another order, but needs the same ones
    // equally often.
    marks.sort();
    return marks;
}

QStringList faultsOf(const WrittenTexts& translated, const WrittenTexts& english)
{
    QStringList faults;
    // An empty text counts as missing too, since value() gives an empty one for an unknown key.
    for (const QString& key : english.uniqueKeys())
        if (translated.value(key).isEmpty()) faults << "missing " + key;
    for (const QString& key : translated.uniqueKeys()) {
        if (!english.contains(key))
            faults << "unknown " + key;
        else if (translated.count(key) > 1)
            faults << "twice " + key;
        else if (marksOf(translated.value(key)) != marksOf(english.value(key)))
            faults << "other marks in " + key;
    }
    return faults;
}

}

TEST(Translations, TheCheckSeesEachKindOfFault)
{
    const struct {
        const char* english;
        QStringList translated;
        const char* fault;
    } cases[] = {
        {"%%a%% <b>of</b> %%b%%", {"<b>%%b%%</b> : %%a%%"}, ""},
        {"Yes", {}, "missing A"},
        {"Yes", {""}, "missing A"},
        {"Yes", {"Oui", "Si"}, "twice A"},
        {"%%name%% wins", {"%%nom%% gagne"}, "other marks in A"},
        {"%%name%% wins", {"%name% gagne"}, "other marks in A"},
        {"{0} of {1}", {"{0} sur {0}"}, "other marks in A"},
        {"<a href=\"event:terms\">Terms</a>",
         {"<a href=\"event:conditions\">Conditions</a>"},
         "other marks in A"},
        {"11:Bam|12:Dot", {"11:Bambou|12 :Cercle"}, "other marks in A"},
    };
    for (const auto& [english, lines, fault] : cases) {
        WrittenTexts translated;
        for (const QString& line : lines)
            translated.insert("A", line);
        EXPECT_EQ(faultsOf(translated, {{"A", english}}).join(',').toStdString(), fault) << english;
    }
    EXPECT_EQ(faultsOf({{"B", "Non"}}, {}), QStringList{"unknown B"});
}

TEST(Translations, EveryLanguageHasTheEnglishKeysWithTheirMarks)
{
    for (const char* bundle : {"Resources", "Formatters"}) {
        const WrittenTexts english = writtenTexts("en_US", bundle);
        // If a bundle's name were wrong, both sides would be empty and every comparison would
        // pass.
        ASSERT_FALSE(english.isEmpty()) << bundle;
        for (const char* locale : {"es_ES", "fr_FR", "ja_JP", "ru_RU", "zh_CN", "zh_TW"})
            EXPECT_EQ(faultsOf(writtenTexts(locale, bundle), english).join('\n').toStdString(), "")
                << locale << '/' << bundle;
    }
}
