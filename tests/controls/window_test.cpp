#include "base/scheduler.h"
#include "controls/badges/playerbelt.h"
#include "controls/frame/mapplication.h"
#include "controls/frame/ui.h"
#include "controls/popups/bubbletip.h"
#include "controls/popups/zalert.h"
#include "controls/screens/homeview.h"
#include "support/fakeplatform.h"
#include "support/windowdriver.h"

#include <QQmlEngine>
#include <QQuickView>
#include <gtest/gtest.h>

using namespace mj;

namespace {

class WindowTest : public testing::Test
{
protected:
    WindowTest()
    {
        FakePlatform::install("phone");
        Ui::registerTypes();
        app = std::make_unique<MApplication>();
        window.engine()->addImportPath("qrc:/qml");
        window.resize(1136, 640);
        window.setResizeMode(QQuickView::SizeRootObjectToView);
        window.setInitialProperties({{"host", QVariant::fromValue<QObject*>(app.get())}});
        window.setSource(app->skin());
        window.show();
    }

    std::unique_ptr<MApplication> app;
    QQuickView window;
    WindowDriver driver{window};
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
    app->setNavArea(first.get());
    ASSERT_TRUE(driver.waitFor("beltLabel"));
    first.reset();
    EXPECT_TRUE(driver.waitUntil([&] { return !driver.find("beltLabel"); }));
    const auto second = badge();
    app->setNavArea(second.get());
    EXPECT_TRUE(driver.waitFor("beltLabel"));
}

TEST_F(WindowTest, ARealClickAnswersTheAlert)
{
    BubbleTip::setStartPosition(1136, 0);
    BubbleTip::show("Welcome <b>back</b>");
    unsigned answer = 0;
    ZAlert::show(
        "<b>Nobody</b> wants to leave, do you?", "Quit", ZAlert::YES | ZAlert::NO,
        [&](const ZAlertEvent& event) { answer = event.buttonClicked; }, {}, true);
    ASSERT_TRUE(driver.waitFor("alertButton2"));
    driver.savePicture("alert.png");
    // Other people's text is never read as markup.
    EXPECT_EQ(driver.find("message")->property("textFormat").toInt(), int(Qt::PlainText));
    EXPECT_TRUE(driver.click("alertButton2"));
    EXPECT_EQ(answer, ZAlert::NO);
    EXPECT_TRUE(driver.waitUntil([&] { return !driver.find("message"); }));

    // A box that fades away is no longer in the way of what lies beneath it.
    int answers = 0;
    const auto count = [&](const ZAlertEvent&) { ++answers; };
    ZAlert::show("beneath", {}, ZAlert::OK, count);
    ZAlert::show("on top", {}, ZAlert::OK, count);
    const QQuickItem* ok = driver.waitFor("alertButton4");
    ASSERT_TRUE(ok);
    const QPointF place = ok->mapToScene({ok->width() / 2, ok->height() / 2});
    driver.clickAt(place);
    driver.clickAt(place);
    EXPECT_EQ(answers, 2);

    EXPECT_TRUE(driver.click("toastText"));
    EXPECT_TRUE(driver.waitUntil([&] { return BubbleTip::shown().isEmpty(); }));
}

}
