/*
 * Checks how numbers, dates and durations are written, mostly against exact expected strings. The
 * fixture starts in en_US; speak() loads a language and then has FormattersLib renew its shared
 * formatters, which the tests fetch and apply. The tables run one value through several
 * formatters, or one formatter through several languages. The last test goes past the formatters
 * and asks Res for the format strings themselves.
 */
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
    // The update has to follow the loading, because the formatters are rebuilt from the language
    // that is loaded at that moment.
    static void speak(const QString& locale)
    {
        DataFolder::use();
        Res::getInstance().setLoadedLang(locale);
        FormattersLib::update();
    }
};

// Month, day, minute and second have one digit, so a pattern that pads with zeros differs from one
// that does not.
const QDateTime evening(QDate(2024, 3, 9), QTime(18, 5, 7));
// Hour 0 tells apart the ways of counting hours, which may write it as 0, 12 or 24.
const QDateTime midnight(QDate(2024, 3, 10), QTime(0, 0));

}

TEST_F(Formatters, CutAndNeverRound)
{
    // Surplus digits are dropped, so 1.999 gives 1.99. Yet 0.29 * 100 is stored as
    // 28.999999999999996 and must still give 29.00, so a plain truncation of the binary value
    // would fail here. An amount that is cut to nothing loses its minus sign: -0.001 gives 0.00.
    // NaN gives an empty text. 9007199254740991 is 2^53 - 1, near the end of the range in which a
    // double holds whole numbers exactly.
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
    // The minus sign stands before the currency symbol, not between symbol and digits.
    EXPECT_EQ(FormattersLib::moneyFormatter().format(-4.95), "-$4.95");
}

TEST_F(Formatters, FollowTheLanguage)
{
    // The escapes are no-break spaces: U+00A0, and the narrow U+202F that French puts between
    // thousands. They look like plain spaces in a failure message but do not compare equal to
    // them.
    const struct {
        const char *locale, *money, *chips, *rating, *time, *shortly, *aWhile;
    } cases[] = {
        {"en_US", "-$1,234.50", "1,234,567", "1,234.56", "6:05 PM", "59 sec", "1 h 30 min"},
        {"es_ES", "-1.234,50\u00a0$", "1.234.567", "1.234,56", "18:05", "59\u00a0s", "1\u00a0h 30\u00a0min"},
        {"fr_FR", "-1\u202f234,50\u00a0$", "1\u202f234\u202f567", "1\u202f234,56", "18:05", "59\u00a0s",
         "1\u00a0h 30\u00a0min"},
        {"ru_RU", "-1\u00a0234,50\u00a0$", "1\u00a0234\u00a0567", "1\u00a0234,56", "18:05", "59\u00a0с",
         "1\u00a0ч 30\u00a0мин"},
        {"ja_JP", "-$1,234.50", "1,234,567", "1,234.56", "18:05", "59秒", "1時間30分"},
    };
    for (const auto& [locale, money, chips, rating, time, shortly, aWhile] : cases) {
        speak(locale);
        EXPECT_EQ(FormattersLib::moneyFormatter().format(-1234.5), money);
        EXPECT_EQ(FormattersLib::chipsFormatter().format(1234567), chips);
        EXPECT_EQ(FormattersLib::ratingFormatter().format(1234.567), rating);
        EXPECT_EQ(FormattersLib::timeShortFormatter().format(evening), time);
        EXPECT_EQ(FormattersLib::duration(59), shortly);
        // 5400 seconds are one hour and 1800 seconds, hence 1 h 30 min.
        EXPECT_EQ(FormattersLib::duration(5400), aWhile);
    }
}

TEST_F(Formatters, ADurationHasTwoUnitsAtMost)
{
    // The rest is cut, not rounded: 119 seconds give 1 min. The second unit is the one right below
    // the first and is left out when it is zero: 86400 + 120 seconds are 1 d 0 h 2 min and give
    // just 1 d, since the minutes do not move up. Zero and negative spans give 0 min.
    const std::pair<int, const char*> cases[] = {
        {-5, "0 min"},      {0, "0 min"},        {119, "1 min"},      {3659, "1 h"},
        {90061, "1 d 1 h"}, {86400 + 59, "1 d"}, {360000, "4 d 4 h"}, {86400 + 120, "1 d"}};
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(FormattersLib::duration(seconds), text) << seconds;
}

TEST_F(Formatters, Patterns)
{
    // The letters count hours differently: J from 0 to 23, H from 1 to 24, K from 0 to 11 and L
    // from 1 to 12. Midnight is therefore 0, 24, 0 and 12. A doubled letter pads to two digits.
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
    // A plain number is taken as seconds: 599 is 9 minutes and 59 seconds.
    EXPECT_EQ(FormattersLib::dateFormatter2("TIME_FORMAT2").format(599), "0:09:59");
    EXPECT_EQ(FormattersLib::dateFormatter2("TIME_TOUR_START_COUNTDOWN").format(0), "0:00:00");
    // A span longer than a day starts again at zero, so 25 hours read 01:00. A negative one counts
    // as zero.
    EXPECT_EQ(FormattersLib::playTimeFormatter().format(86400 + 3600), "01:00");
    EXPECT_EQ(FormattersLib::playTimeFormatter().format(-5), "00:00");
}

TEST_F(Formatters, EveryLanguageHasAllFormats)
{
    for (const char* locale : {"en_US", "zh_TW", "zh_CN", "es_ES", "fr_FR", "ru_RU", "ja_JP"}) {
        // No update of the formatters is needed here, since the formats are read from Res
        // directly.
        Res::getInstance().setLoadedLang(locale);
        for (const char* key :
             {"CURRENCY_PRECISION", "CURRENCY_SYMBOL", "THOUSANDS_SEPARATOR", "DECIMAL_SEPARATOR",
              "DATE_FORMAT", "TIME_FORMAT", "TIME_FORMAT2", "TIME_SHORT_FORMAT", "TIME_SHORT_FORMAT_24",
              "TIME_SHORT_STR_FORMAT_24", "TIME_TOUR_START_COUNTDOWN"})
            EXPECT_FALSE(Res::getFormat(key).isEmpty()) << locale << ' ' << key;
    }
}
