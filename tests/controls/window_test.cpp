#include "base/scheduler.h"
#include "controls/badges/playerbelt.h"
#include "controls/frame/mapplication.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/zalert.h"
#include "controls/screens/homeview.h"
#include "support/testwindow.h"

#include <gtest/gtest.h>

using namespace mj;

namespace {

class WindowTest : public Fixture
{
protected:
    MApplication app;
    TestWindow window{app};
};

TEST_F(WindowTest, AViewTakesThePlaceOfOneThatHasEnded)
{
    const auto badge = [] {
        const auto belt = makeView<PlayerBelt>();
        belt->setStyleName("header");
        belt->setGameTypeId(10);
        return belt;
    };
    auto first = badge();
    app.setNavArea(first.get());
    ASSERT_TRUE(window.waitFor("beltLabel"));
    first.reset();
    EXPECT_TRUE(until([&] { return !window.find("beltLabel"); }));
    const auto second = badge();
    app.setNavArea(second.get());
    EXPECT_TRUE(window.waitFor("beltLabel"));
}

TEST_F(WindowTest, ARealClickAnswersTheAlert)
{
    BubbleTip::setStartPosition(1136, 0);
    BubbleTip::show("Welcome <b>back</b>");
    unsigned answer = 0;
    ZAlert::show(
        "<b>Nobody</b> wants to leave, do you?", "Quit", ZAlert::YES | ZAlert::NO,
        [&](const ZAlertEvent& event) { answer = event.buttonClicked; }, {}, true);
    ASSERT_TRUE(window.waitFor("alertButton2"));
    window.savePicture("alert.png");
    // Other people's text is never read as markup.
    EXPECT_EQ(window.find("message")->property("textFormat").toInt(), int(Qt::PlainText));
    EXPECT_TRUE(window.click("alertButton2"));
    EXPECT_EQ(answer, ZAlert::NO);
    EXPECT_TRUE(until([&] { return !window.find("message"); }));

    // A box that fades away is no longer in the way of what lies beneath it.
    int answers = 0;
    const auto count = [&](const ZAlertEvent&) { ++answers; };
    ZAlert::show("beneath", {}, ZAlert::OK, count);
    ZAlert::show("on top", {}, ZAlert::OK, count);
    const QQuickItem* ok = window.waitFor("alertButton4");
    ASSERT_TRUE(ok);
    const QPointF place = ok->mapToScene({ok->width() / 2, ok->height() / 2});
    window.clickAt(place);
    window.clickAt(place);
    EXPECT_EQ(answers, 2);

    EXPECT_TRUE(window.click("toastText"));
    EXPECT_TRUE(until([&] { return BubbleTip::shown().isEmpty(); }));
}

}
