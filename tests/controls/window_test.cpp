#include "base/scheduler.h"
#include "controls/bubbletip.h"
#include "controls/homeview.h"
#include "controls/mapplication.h"
#include "controls/ui.h"
#include "controls/zalert.h"
#include "support/fakeplatform.h"
#include "support/windowdriver.h"

#include <QQmlEngine>
#include <QQuickView>
#include <gtest/gtest.h>

using namespace mj;

namespace {

TEST(WindowTest, ARealClickAnswersTheAlert)
{
    FakePlatform::install("phone");
    Ui::registerTypes();
    MApplication app;
    QQuickView window;
    window.engine()->addImportPath("qrc:/qml");
    window.resize(1136, 640);
    window.setResizeMode(QQuickView::SizeRootObjectToView);
    window.setInitialProperties({{"host", QVariant::fromValue<QObject*>(&app)}});
    window.setSource(app.skin());
    ASSERT_EQ(window.status(), QQuickView::Ready);
    window.show();
    WindowDriver driver(window);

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
    EXPECT_TRUE(driver.click("toastText"));
    EXPECT_TRUE(driver.waitUntil([&] { return BubbleTip::shown().isEmpty(); }));
}

}
