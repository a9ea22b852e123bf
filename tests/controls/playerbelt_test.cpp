/*
 * Checks how a PlayerBelt gathers its changes and what its QML skins show of them. Setters take
 * effect for listeners and skins once a scheduler frame has passed, so a test sets values, commits
 * and then reads items of the drawn skin by object name. The skin may be drawn before or after the
 * values are set, because it follows the belt through its host property.
 */
#include "controls/badges/playerbelt.h"

#include "base/scheduler.h"
#include "controls/frame/ui.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "support/fixture.h"

#include <QQmlComponent>
#include <QQmlEngine>
#include <QQuickItem>
#include <gtest/gtest.h>

#include <limits>

using namespace mj;

namespace {

class BeltTest : public Fixture
{
protected:
    BeltTest()
    {
        Ui::registerTypes();
        engine.addImportPath("qrc:/qml");
    }

    void draw(const QString& form)
    {
        // The form decides which component skin() returns, so it is set first. Passing the host as
        // an initial property makes it available while the skin's bindings are first evaluated.
        belt.setStyleName(form);
        QQmlComponent component(&engine, belt.skin());
        skin.reset(component.createWithInitialProperties({{"host", QVariant::fromValue<QObject*>(&belt)}}));
        ASSERT_TRUE(skin) << qPrintable(component.errorString());
    }
    QVariant read(const char* item, const char* property) const
    {
        const auto* found = skin->findChild<QObject*>(item);
        // The text makes a mistyped or missing item show up in the failure message.
        return found ? found->property(property) : QVariant("no such item");
    }
    static void commit() { Scheduler::advance(Scheduler::FrameMs); }

    QQmlEngine engine;
    PlayerBelt belt;
    // Declared last so that it is destroyed first, while the belt and the engine it uses still
    // exist.
    std::unique_ptr<QObject> skin;
};

TEST_F(BeltTest, TellsOnceOfAnyNumberOfChanges)
{
    int told = 0;
    belt.listen(PlayerBelt::PROPERTIES_UPDATED, &belt, [&](Event&) { ++told; });
    // Two setters within one frame give one event, and a frame without changes gives none. Setting
    // rank 12 again still counts as a change, which brings the total to 2.
    belt.setRank(12);
    belt.setBelt2(70);
    EXPECT_EQ(told, 0);
    commit();
    EXPECT_EQ(told, 1);
    EXPECT_EQ(belt.cashMode(), 10);
    EXPECT_EQ(belt.rank(), 12);
    commit();
    EXPECT_EQ(told, 1);
    belt.setRank(12);
    commit();
    EXPECT_EQ(told, 2);
}

TEST_F(BeltTest, HasAPictureForEachGradeAndForm)
{
    // The picture depends on form as well as grade: with isPs, grade 40 is a black belt in the
    // full and compact forms but a green one in the other two. Grade 15 has no full picture, so
    // both name and source stay empty.
    const struct {
        int grade;
        bool isPs;
        QString full, compact, friendly, header;
    } cases[] = {
        {30, false, "beltWhiteTwoGreenStripes", "beltWhiteTwoGreenStripesIconNew",
         "beltWhiteTwoGreenStripesIcon", "beltWhiteTwoGreenStripesIconNew"},
        {100, false, "beltBlack", "beltBlackIconNew", "beltBlackIcon", "beltBlackIconNew"},
        {40, true, "beltBlack", "beltBlack", "beltGreenIcon", "beltGreenIconNew"},
        {15, false, "", "beltWhiteIconNew", "beltWhiteIcon", "beltWhiteIconNew"},
    };
    for (const auto& c : cases) {
        belt.setBelt2(c.grade, Enum::GameType::HK, false, c.isPs);
        commit();
        for (const auto& [form, picture] :
             {std::pair(QString(), c.full), std::pair(QString("compact"), c.compact),
              std::pair(QString("friend"), c.friendly), std::pair(QString("header"), c.header)}) {
            draw(form);
            EXPECT_EQ(read("beltIcon", "name"), picture) << qPrintable(form);
            EXPECT_EQ(read("beltIcon", "source").toString().isEmpty(), picture.isEmpty());
        }
    }
}

TEST_F(BeltTest, TheFullFormShowsMoneyAndTheGameType)
{
    draw("");
    for (const int cash : {10, 20, 30}) {
        belt.setBelt2(30, -1, true, false, cash);
        commit();
        EXPECT_EQ(read("dollarIcon", "visible"), cash != 30);
        EXPECT_EQ(read("beltLabel", "text"), "");
    }
    belt.setBelt2(40, Enum::GameType::HK);
    commit();
    EXPECT_EQ(read("beltLabel", "text"), "HK");
    EXPECT_EQ(read("beltLabel", "color").toString(), "#ffffff");
    // In setBelt2 a game type of -1 keeps the earlier one, so HK remains; setGameTypeId(-1) in the
    // next test does clear it.
    belt.setBelt2(10, -1);
    commit();
    EXPECT_EQ(read("beltLabel", "text"), "HK");
    EXPECT_EQ(read("dollarIcon", "visible"), false);
}

TEST_F(BeltTest, TheHeaderExplainsRatingAndRank)
{
    belt.setGameTypeId(Enum::GameType::HK);
    belt.setRating(1532);
    belt.setRank(1001);
    commit();
    draw("header");
    EXPECT_EQ(read("beltToolTip", "text"), "Hong Kong\nRating: 1,532.00\nRank: 999+");
    // The largest double stands for no rating and drops that line. Rank 1000 is still written out,
    // whereas 1001 became 999+.
    belt.setRating(std::numeric_limits<double>::max());
    belt.setRank(1000);
    commit();
    EXPECT_EQ(read("beltToolTip", "text"), "Hong Kong\nRank: 1000");

    draw("friend");
    EXPECT_EQ(read("beltToolTip", "text"), "Hong Kong");
    belt.setGameTypeId(-1);
    commit();
    EXPECT_EQ(read("beltToolTip", "text"), "");
    EXPECT_EQ(read("beltIcon", "visible"), false);
}

}
