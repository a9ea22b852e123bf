#include "settings/datafolder.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

#include <limits>

using namespace mj;

namespace {

class Formatters : public Fixture
{
protected:
    void SetUp() override { speak("en_US"); }
    static void speak(const QString& locale)
    {
        DataFolder::use();
        Res::getInstance().setLoadedLang(locale);
        FormattersLib::update();
    }
};

const QDateTime evening(QDate(2024, 3, 9), QTime(18, 5, 7));
const QDateTime midnight(QDate(2024, 3, 10), QTime(0, 0));

}

TEST_F(Formatters, CutAndNeverRound)
{
    const struct {
        double number;
        const char* money;
        const char* chips;
    } cases[] = {
        {1234.567, "1,234.56", "1,234"},
        {12.9, "12.90", "12"},
        {1.999, "1.99", "1"},
        {999999.999, "999,999.99", "999,999"},
        // Their binary fractions lie just beside the number meant.
        {0.29 * 100, "29.00", "29"},
        {1.1 * 3, "3.30", "3"},
        {1.15 * 100, "115.00", "115"},
        {0.1 + 0.7, "0.80", "0"},
        {8.2 - 0.2, "8.00", "8"},
        {4.35, "4.35", "4"},
        {0, "0.00", "0"},
        {0.05, "0.05", "0"},
        {-0.001, "0.00", "0"},
        {-1234.5, "-1,234.50", "-1,234"},
        {1e12 + 0.25, "1,000,000,000,000.25", "1,000,000,000,000"},
        {9007199254740991.0, "9,007,199,254,740,991.00", "9,007,199,254,740,991"},
        {std::numeric_limits<double>::quiet_NaN(), "", ""},
    };
    for (const auto& [number, money, chips] : cases) {
        EXPECT_EQ(FormattersLib::moneyFormatterNoSymbol().format(number), money) << number;
        EXPECT_EQ(FormattersLib::ratingFormatter().format(number), money) << number;
        EXPECT_EQ(FormattersLib::chipsFormatter().format(number), chips) << number;
    }
    EXPECT_EQ(FormattersLib::moneyFormatter().format(-4.95), "-$4.95");
}

TEST_F(Formatters, FollowTheLanguageButRatingsDoNot)
{
    speak("es_ES");
    EXPECT_EQ(FormattersLib::moneyFormatter().format(1234.5), "$1.234,50");
    EXPECT_EQ(FormattersLib::chipsFormatter().format(1234567), "1.234.567");
    EXPECT_EQ(FormattersLib::ratingFormatter().format(1234.567), "1,234.56");
    speak("fr_FR");
    EXPECT_EQ(FormattersLib::chipsFormatter().format(1234567), QString::fromUtf8("1\u202f234\u202f567"));
}

TEST_F(Formatters, Patterns)
{
    const struct {
        const char* pattern;
        const char* evening;
        const char* midnight;
    } cases[] = {
        {"JJ:NN:SS.", "18:05:07.", "00:00:00."},
        {"J H K L A", "18 18 6 6 PM", "0 24 0 12 AM"},
        {"JJ HH KK LL", "18 18 06 06", "00 24 00 12"},
        {"YYYY-MM-DD, YY/M/D", "2024-03-09, 24/3/9", "2024-03-10, 24/3/10"},
        {"EEE, D MMM; EEEE, MMMM", "Sat, 9 Mar; Saturday, March", "Sun, 10 Mar; Sunday, March"},
    };
    for (const auto& [pattern, atSix, atMidnight] : cases) {
        const DateFormatter formatter{pattern};
        EXPECT_EQ(formatter.format(evening), atSix);
        EXPECT_EQ(formatter.format(midnight), atMidnight);
    }
}

TEST_F(Formatters, SpansAreTimesOfDay)
{
    EXPECT_EQ(FormattersLib::dateFormatter2("TIME_FORMAT2").format(599), "0:09:59");
    EXPECT_EQ(FormattersLib::dateFormatter2("TIME_TOUR_START_COUNTDOWN").format(0), "0:00:00");
    EXPECT_EQ(FormattersLib::playTimeFormatter().format(86400 + 3600), "01:00");
    EXPECT_EQ(FormattersLib::playTimeFormatter().format(-5), "00:00");
}

TEST_F(Formatters, EveryLanguageHasAllFormats)
{
    for (const char* locale : {"en_US", "zh_TW", "zh_CN", "es_ES", "fr_FR", "ru_RU", "ja_JP"}) {
        Res::getInstance().setLoadedLang(locale);
        for (const char* key :
             {"CURRENCY_PRECISION", "CURRENCY_SYMBOL", "THOUSANDS_SEPARATOR", "DECIMAL_SEPARATOR",
              "DATE_FORMAT", "TIME_FORMAT", "TIME_FORMAT2", "TIME_SHORT_FORMAT", "TIME_SHORT_FORMAT_24",
              "TIME_SHORT_STR_FORMAT_24", "TIME_TOUR_START_COUNTDOWN"})
            EXPECT_FALSE(Res::getFormat(key).isEmpty()) << locale << ' ' << key;
    }
}
