/*
 * Pins down edge cases of the string, number and list helpers and of the log. The first three
 * tests only compare results. The last one changes state that the whole process shares, the log's
 * targets and the clock's source, and puts both back before it checks the lines it has kept.
 */
#include "base/arrayutil.h"
#include "base/log.h"
#include "base/mathutil.h"
#include "base/stringutil.h"

#include "base/clock.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

TEST(StringUtilTest, FillsPlaceholders)
{
    EXPECT_EQ(StringUtil::replace2("%%a%% and %%a%%, %%b%%", {{"%%a%%", 3.0}, {"%%b%%", {}}}),
              "3 and 3, null");
    EXPECT_TRUE(StringUtil::replace2("", {{"a", 1}}).isNull());
    // Each replacement adds one character, so 65 means 64 of them: a value that contains its own
    // placeholder doesn't loop forever.
    EXPECT_EQ(StringUtil::replace2("a", {{"a", "aa"}}).size(), 65);

    QVariantList eleven;
    for (int i = 0; i < 11; ++i)
        eleven << i * 10;
    // "%%10" takes item 10, which is 100, and isn't read as "%%1" and a zero. Only the first "%%1"
    // is filled.
    EXPECT_EQ(StringUtil::replace("%%10 %%1 %%1", eleven), "100 10 %%1");
    EXPECT_EQ(StringUtil::insertArguments("%s% of %s%", {1, "two"}), "1 of two");
    // Names in right-to-left scripts come wrapped in Unicode isolates, which keep the ": 3" after
    // them in its place.
    for (const char* name : {"שלום", "سلام"})
        EXPECT_EQ(StringUtil::replace2("%%a%%: 3 new", {{"%%a%%", name}}),
                  QString("\u2068%1\u2069: 3 new").arg(name));
    EXPECT_EQ(StringUtil::insertAt("http://x", "s", 4), "https://x");
    // A position out of range is clamped: -1 gives "cab" and 9 gives "abc".
    EXPECT_EQ(StringUtil::insertAt("ab", "c", -1) + StringUtil::insertAt("ab", "c", 9), "cababc");
}

TEST(MathUtilTest, TruncatesTowardsZeroAndCopesWithEdgeValues)
{
    EXPECT_TRUE(MathUtil::isPowerOf2(0) && MathUtil::isPowerOf2(std::numeric_limits<int>::min()));
    EXPECT_FALSE(MathUtil::isPowerOf2(6));
    EXPECT_EQ(MathUtil::floor(-2.5), -2);
    EXPECT_EQ(MathUtil::abs(-3.7), 3);
    EXPECT_EQ(MathUtil::abs(-2147483648.0), 2147483648.0);
    // This is 2^32 + 1.9; the fraction is cut off and the rest wraps around to 1.
    EXPECT_EQ(toInt(4294967297.9), 1);
    EXPECT_EQ(MathUtil::min(std::nan(""), 1), 1);
    EXPECT_TRUE(std::isnan(MathUtil::min(1, std::nan(""))) && std::isnan(MathUtil::maxMulti({})));
    // As unsigned, a negative number would be huge, so one comparison checks both ends.
    for (int i = 0; i < 200; ++i)
        EXPECT_LT(unsigned(MathUtil::randomInt(3)), 3u);
}

TEST(ArrayUtilTest, ComparesIdsByValue)
{
    const QVariantList list{QVariantMap{{"id", 5}}, QVariantMap{{"other", 1}}};
    EXPECT_TRUE(ArrayUtil::hasObject(list, "id", "5"));
    EXPECT_EQ(ArrayUtil::getIndex(list, "other", "1"), 1);
    // The second item has no "id", yet an invalid value doesn't match it.
    EXPECT_EQ(ArrayUtil::getIndex(list, "id", {}), -1);
    EXPECT_TRUE(ArrayUtil::contain({"5"}, 5));
    EXPECT_EQ(ArrayUtil::convertToByteArray({257, -1}), QByteArray("\x01\xff"));
}

TEST(LogTest, WritesDateTimeLevelCategoryAndMessage)
{
    expectCaught("C run(): bad");
    struct Keeper : LogTarget {
        QStringList lines;
        void write(const LogLine& line) override { lines << line.text(); }
    };
    const auto keeper = std::make_shared<Keeper>();
    Log::addTarget(keeper);
    Clock::setSource([] { return QDateTime({2026, 3, 9}, {7, 5, 4, 30}); });
    Log::warn("a.B", "x {1}{0} {0}", {1, "y"});
    Log::error({}, "lost");
    guarded("C", "run()", [] { throw Failure("bad"); });
    Clock::setSource({});
    Log::removeTarget(keeper);
    // value() gives an empty string for a missing line, so the test fails instead of crashing.
    EXPECT_EQ(keeper->lines.value(0), "3/9/2026 ► 07:05:04.030 ► [WARN] ► a.B ► x y1 1");
    EXPECT_EQ(keeper->lines.value(1), "3/9/2026 ► 07:05:04.030 ► [DEBUG] ►  ► lost");
    EXPECT_TRUE(keeper->lines.value(2).contains("Catch run(): bad\nDetails: "));
}

}
