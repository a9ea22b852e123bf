/*
 * Checks the text, icon and state that a field for fees and prizes works out from its currency,
 * tour and value. The properties are set by name and the scheduler is then advanced by a frame,
 * since the field works its text out only then. The description is checked by the alerts it opens.
 */
#include "controls/forms/feefield.h"

#include "base/scheduler.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "support/fixture.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class FeeFieldTest : public Fixture
{
protected:
    FeeFieldTest() { device.setScreen("tablet"); }
    static void nextFrame() { Scheduler::advance(Scheduler::FrameMs); }

    MApplication app;
    // Declared after app, so it is destroyed first.
    FeeField fee;
};

TEST_F(FeeFieldTest, WritesEachCurrencyItsOwnWay)
{
    using namespace Enum::CurrencyTypes;
    // One field goes through all the rows, so nothing of the row before may remain. An official
    // tour writes 2500 without a separator, while 10000 outside one becomes "10,000"; with a value
    // of 0 the tour shows the prize heading.
    const struct {
        int currency, officialTour;
        double value;
        QString label, icon, state;
    } cases[] = {
        {NoCurrency, 0, 12, "-", "", "Simple_Text"},
        {ReradeVuze, 0, 10000, "10,000", "reradeVuze", "Simple_TextWithIcon"},
        {GoldenCoin, 0, 1, "1", "goldenCoin", "Simple_TextWithIcon"},
        {Usd, 0, 2.5, "$2.50", "", "Simple_Text"},
        {5, 0, 1, "UNK(5)", "", "Simple_TextWithIcon"},
        {GoldenCoin, 12, 2500, "2500", "goldenCoin", "Official_TextWithIcon"},
        {Usd, 12, 2500, "2500", "", "Official_TextWithIcon"},
        {GoldenCoin, 12, 0, "Trophy", "", "Official_Text"},
    };
    fee.setProperty("prizeHeading", "Trophy");
    for (const auto& c : cases) {
        fee.setProperty("currencyType", c.currency);
        fee.setProperty("officialTourId", c.officialTour);
        fee.setProperty("value", c.value);
        nextFrame();
        EXPECT_EQ(fee.feeLabel(), c.label);
        EXPECT_EQ(fee.feeIcon(), c.icon) << c.label.toStdString();
        EXPECT_EQ(fee.state(), c.state) << c.label.toStdString();
    }
}

TEST_F(FeeFieldTest, WorksItsTextOutOnceAFrame)
{
    int commits = 0;
    QObject::connect(&fee, &FeeField::committed, &fee, [&] { ++commits; });
    fee.setProperty("value", 7);
    fee.setProperty("currencyType", Enum::CurrencyTypes::GoldenCoin);
    EXPECT_EQ(fee.feeLabel(), "");
    nextFrame();
    EXPECT_EQ(fee.feeLabel(), "7");
    // The value is the same as before, so this frame commits nothing and the count stays at 1 for
    // the two changes above.
    fee.setProperty("value", 7);
    nextFrame();
    EXPECT_EQ(commits, 1);
}

TEST_F(FeeFieldTest, TellsWhatAPrizeIs)
{
    // No description is set yet, so this alert shows "DESCR" in its place.
    fee.showDescription();
    fee.setProperty("description", "A trip to Kyoto");
    fee.showDescription();
    const auto alerts = ZAlert::openAlerts();
    ASSERT_EQ(alerts.size(), 2);
    EXPECT_EQ(alerts[0]->message(), "DESCR");
    EXPECT_EQ(alerts[1]->message(), "A trip to Kyoto");
    EXPECT_EQ(alerts[1]->title(), "Prize fund");
}

}
