/*
 * Holds the text font against the texts in the source tree. The first test looks in each
 * language's bundle for characters the font cannot draw, the second compares the glyphs that three
 * languages give to one shared character. Both go through fontOf(), which switches the application
 * to a language and then asks which family it writes in.
 */
#include "settings/datafolder.h"
#include "settings/device/platform.h"
#include "settings/texts/fonts.h"
#include "settings/texts/res.h"
#include "support/fixture.h"

#include <QFile>
#include <QFont>
#include <QRawFont>
#include <gtest/gtest.h>

using namespace mj;

namespace {

class FontsTest : public Fixture
{
protected:
    // textFamily() takes no language, so the language has to be loaded before it is asked.
    static QRawFont fontOf(const QString& locale)
    {
        DataFolder::use();
        Res::getInstance().setLoadedLang(locale);
        return QRawFont::fromFont(QFont(Fonts::textFamily()));
    }
};

TEST_F(FontsTest, EachLanguageIsWrittenInOneFont)
{
    for (const char* locale : {"zh_TW", "zh_CN", "ja_JP", "es_ES", "fr_FR", "ru_RU", "en_US"}) {
        const QRawFont font = fontOf(locale);
        QFile bundle(Platform::instance().dataDir() + "/texts/" + locale + "/Resources.properties");
        ASSERT_TRUE(bundle.open(QIODevice::ReadOnly)) << locale;
        // Gathers what the font lacks instead of stopping at the first sign, so that one failure
        // names the lot.
        QString lacking;
        for (const QString& line : QString::fromUtf8(bundle.readAll()).split('\n')) {
            // The languages name themselves in their own scripts.
            if (line.startsWith("Enum.Lang")) continue;
            // A mark that only lets a line break is never drawn.
            for (const QChar sign : line)
                if (sign.category() != QChar::Other_Format && !font.supportsCharacter(sign)) lacking += sign;
        }
        EXPECT_EQ(lacking.toStdString(), "") << locale;
    }
}

TEST_F(FontsTest, ASignHasTheFormOfItsRegion)
{
    // Unicode gives 骨 a single code point although its strokes differ by region, so only the
    // chosen font can make the difference, and it shows in the glyph indexes.
    const auto boneIn = [](const char* locale) { return fontOf(locale).glyphIndexesForString("骨"); };
    const auto japanese = boneIn("ja_JP"), simplified = boneIn("zh_CN"), traditional = boneIn("zh_TW");
    EXPECT_NE(japanese, simplified);
    EXPECT_NE(japanese, traditional);
    EXPECT_NE(simplified, traditional);
}

}
